#pragma once
// Areas whose content moves under the finger: free areas, lists of unlike rows, tables with reused cells, pages.
#include <functional>
#include <memory>
#include <vector>

#include "platform/callback.hpp"
#include "platform/node.hpp"

enum class Direction { vertical, horizontal, both };

class ScrollArea : public Node {
public:
    ScrollArea();
    void setDirection(Direction direction) { direction_ = direction; }
    Direction direction() const { return direction_; }
    void setScrolling(bool on) { scrolling_ = on; }
    void setBounces(bool bounces) { bounces_ = bounces; }

    Node* inner() const { return inner_.get(); }  // content goes in here
    Size innerSize() const { return inner_->size(); }
    void setInnerSize(Size size) { inner_->setSize(size); }  // the distance from the start is kept
    Point offset() const { return inner_->position(); }      // y: most negative at the start, 0 at the end
    void setOffset(Point offset);                            // no further than the content reaches
    void scrollTo(float percent, float seconds = 0);         // 0: the start (top or left), 100: the end
    void onScroll(std::function<void()> callback) { onScroll_ = std::move(callback); }
    void onDrag(std::function<void(TouchPhase, Point offset)> callback) { onDrag_ = std::move(callback); }

    void touched(TouchPhase phase, const Touch& touch) override;
    bool takesOver(const Touch& touch) override;
    CLONES(ScrollArea)

protected:
    void cloned() override;
    void resized() override { keepPlace(); }
    virtual void scrolled() {}
    virtual void settled() {}  // a move has ended
    virtual void released(Point speed) { glide(speed); }
    virtual void tapped(Point) {}
    void glideTo(Point offset, float seconds);
    void follow(Point way);  // the content has moved in itself: what is seen stays in its place

private:
    class Content;
    struct Moment {
        double time;
        Point finger;
    };

    Point start() const;
    Point limited(Point offset) const;
    bool follows(Point way) const;
    void keepPlace();
    void move(Point offset);
    void glide(Point speed);
    void eachFrameWhileGliding(std::function<bool(float seconds)> advance);
    void stopGliding();
    bool slides() const;
    bool slide(float seconds);
    Point speedOfFinger() const;

    Ref<Node> inner_;
    Point start_;
    Direction direction_{Direction::vertical};
    bool scrolling_{true}, bounces_{true}, gliding_{};
    int finger_{-1};  // the touch that drags
    Point grip_;      // the offset less the finger's place
    Point speed_;
    std::vector<Moment> lately_;
    Callback<> onScroll_;
    Callback<TouchPhase, Point> onDrag_;
};

// Rows of any height, one below the other (or side by side).
class ListView : public ScrollArea {
public:
    ListView() { arrange(); }
    Node* append(std::shared_ptr<Node> row);  // shows it, also when it is a copy of a hidden template
    void insert(std::shared_ptr<Node> row, std::size_t index);
    void removeRow(std::size_t index);
    void clear() {
        inner()->removeChildren();
        arrange();
    }
    std::size_t count() const { return inner()->children().size(); }
    Node* row(std::size_t index) const;  // none beyond the last
    void setGap(float gap) {
        gap_ = gap;
        arrange();
    }
    void setPadding(float padding) {
        padding_ = padding;
        arrange();
    }
    // After a row was hidden, shown or changed its size. What the player sees stays where it is, unless he sees the
    // start.
    void arrange();
    CLONES(ListView)

private:
    Node* firstSeen() const;

    float gap_{6}, padding_{0};
};

// Only the visible cells exist; they are filled anew as they are reused.
class TableView : public ScrollArea {
public:
    struct Source {
        std::function<std::size_t()> count{};
        std::function<void(Node& cell, std::size_t index)> fill{};    // must set everything it shows
        std::function<void(Node& cell, std::size_t index)> tapped{};  // optional
        std::function<std::shared_ptr<Node>()> make{};  // an empty cell; without it, a copy of the layout's template
    };
    TableView();
    void setSource(Source source);  // cells as the layout says
    void setSource(Source source, Size cell, int columns = 1, float gap = 6);
    // A cell for each entry of a list that lives as long as the table. `reload` shows what has changed in it.
    template <class List, class Fill>
    void setList(const List& list, Fill fill) {
        setSource({.count = [&list] { return list.size(); },
                   .fill = [&list, fill](Node& cell, std::size_t at) { fill(cell, list[at]); }});
    }
    void setGrid(int columns, float gap) {
        columns_ = std::max(1, columns);
        gap_ = gap;
    }
    void reload(bool keepOffset = false);  // otherwise from the start
    void refresh(std::size_t index);       // one cell, if it is visible
    void refreshVisible();
    Node* cell(std::size_t index) const;  // if it is visible
    Size cellSize() const { return cellSize_; }
    void scrollToCell(std::size_t index, float part = 0);  // to the upper (left) edge; 1: to the lower (right) one
    CLONES(TableView)

private:
    struct Shown {
        std::size_t index;
        Ref<Node> node;
    };

    void scrolled() override { update(); }
    void cloned() override;
    void resized() override;
    void tapped(Point world) override;
    Node* model() const;
    void measure();
    void layOut(bool keepOffset);
    void update();
    void show(std::size_t index);
    void fill(Node& cell, std::size_t index);
    std::pair<std::size_t, std::size_t> visible() const;  // the first, and the one behind the last
    Rect slot(std::size_t index) const;

    Source source_;
    Size cellSize_, givenSize_;
    int columns_{1};
    float gap_{6};
    std::size_t count_{};
    std::vector<Shown> shown_;
    std::vector<Ref<Node>> spare_;
    bool updating_{};
};

class PageView : public ScrollArea {
public:
    PageView();
    Node* addPage(std::shared_ptr<Node> page);
    void clearPages();
    std::size_t count() const { return inner()->children().size(); }
    std::size_t page() const { return page_; }  // the one that is shown, or that it moves to
    void showPage(std::size_t page, float seconds = 0.3F);
    // Once at the end of every move, also a programmed one, also when the page is shown already.
    void onSettled(std::function<void(std::size_t page)> callback) { onSettled_ = std::move(callback); }
    CLONES(PageView)

private:
    void released(Point speed) override;
    void settled() override { onSettled_(page_); }
    void resized() override;
    void placePages();

    std::size_t page_{};
    Callback<std::size_t> onSettled_;
};
