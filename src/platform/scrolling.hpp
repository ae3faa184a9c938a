#pragma once
// Areas whose content moves under the finger: free areas, lists of unlike rows, tables with reused cells, pages.
#include <functional>
#include <memory>
#include <vector>

#include "platform/node.hpp"

enum class Direction { vertical, horizontal, both };

class ScrollArea : public Node {
public:
    ScrollArea();
    void setDirection(Direction direction) { direction_ = direction; }
    void setScrolling(bool on) { scrolling_ = on; }
    void setBounces(bool bounces) { bounces_ = bounces; }
    Node* inner() const { return inner_; }  // content goes in here
    Size innerSize() const;
    void setInnerSize(Size size);
    Point offset() const;  // of the inner node; y: most negative at the start, 0 at the end
    void setOffset(Point offset);
    void scrollTo(float percent, float seconds = 0);  // 0: the start (top or left), 100: the end
    void onScroll(std::function<void()> callback) { onScroll_ = std::move(callback); }
    void onDrag(std::function<void(TouchPhase, Point offset)> callback) { onDrag_ = std::move(callback); }

    void touched(TouchPhase phase, const Touch& touch) override;
    bool takesOver(const Touch& touch) override;
    CLONES(ScrollArea)

protected:
    void cloned() override;
    void resized() override;
    virtual void scrolled();
    virtual void settled() {}
    virtual void released(Point speed);
    Point limited(Point offset) const;
    void glideTo(Point offset, float seconds);

    Direction direction_{Direction::vertical};
    bool scrolling_{true}, bounces_{true}, dragging_{};
    Node* inner_{};

private:
    std::function<void()> onScroll_;
    std::function<void(TouchPhase, Point)> onDrag_;
    Point speed_;
};

// Rows of any height, one below the other (or side by side).
class ListView : public ScrollArea {
public:
    void append(std::shared_ptr<Node> row);
    void insert(std::shared_ptr<Node> row, std::size_t index);
    void removeRow(std::size_t index);
    void clear();
    std::size_t count() const;
    Node* row(std::size_t index) const;
    void setGap(float gap) { gap_ = gap; }
    void setPadding(float padding) { padding_ = padding; }
    void arrange();  // after a row changed its size; the visible part stays in place
    CLONES(ListView)

private:
    float gap_{6}, padding_{0};
};

// Only the visible cells exist; they are filled anew as they are reused.
class TableView : public ScrollArea {
public:
    struct Source {
        std::function<std::size_t()> count;
        std::function<std::shared_ptr<Node>()> make;                 // an empty cell
        std::function<void(Node& cell, std::size_t index)> fill;     // must set everything it shows
        std::function<void(Node& cell, std::size_t index)> tapped{};  // optional
    };
    void setSource(Source source, Size cell, int columns = 1, float gap = 6);
    void reload(bool keepOffset = false);  // otherwise from the start
    void refresh(std::size_t index);       // one cell, if it is visible
    void refreshVisible();
    Node* cell(std::size_t index) const;   // if it is visible
    CLONES(TableView)

private:
    void scrolled() override;
    void cloned() override;
    struct Shown {
        std::size_t index;
        Node* node;
    };
    Source source_;
    Size cellSize_;
    int columns_{1};
    float gap_{};
    std::vector<Shown> shown_;
    std::vector<std::shared_ptr<Node>> spare_;
};

class PageView : public ScrollArea {
public:
    PageView();
    void addPage(std::shared_ptr<Node> page);
    void clearPages();
    std::size_t count() const;
    std::size_t page() const { return page_; }
    void showPage(std::size_t page, float seconds = 0.3F);
    // Once at the end of every move, also a programmed one, also when the page is shown already.
    void onSettled(std::function<void(std::size_t page)> callback) { onSettled_ = std::move(callback); }
    CLONES(PageView)

private:
    void released(Point speed) override;
    void settled() override;
    std::size_t page_{};
    std::function<void(std::size_t)> onSettled_;
};
