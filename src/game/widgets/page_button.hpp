#pragma once
// Buttons that are tabs: at most one is selected. Belongs to the screen that shows them.
#include <functional>
#include <vector>

#include "game/widgets/badge.hpp"
#include "platform/widgets.hpp"

class PageButton {
public:
    using Callback = std::function<bool(int page, bool isInit)>;

    PageButton() = default;
    ~PageButton() { clear(); }
    PageButton(const PageButton&) = delete;
    PageButton& operator=(const PageButton&) = delete;

    void addButton(Button* button);  // pages count from 1, in the order of adding
    // Those that the layout calls `tab_1`, `tab_2` and so on: one for each title.
    void addTabs(Node& layout, const Value& titles, std::string_view name = "tab_");
    void addButtonByTags(const Node& parent, std::initializer_list<int> tags);
    void clear();                                                                // for other buttons
    void setBtnCallBack(Callback callback) { callback_ = std::move(callback); }  // false: the old tab stays
    void setKeepsTouch(bool keeps) { keepsTouch_ = keeps; }                      // the selected tab can be tapped, too

    void initClick(int page) { click(page, true); }  // as a tap, for the first page
    void setSelectButton(int page);                  // without asking; 0: no tab is selected
    int getSelectedIndex() const { return selected_ > 0 ? selected_ : -1; }
    Button* button(int page) const;                      // none for an unknown page
    void setNumber(int page, std::int64_t count) const;  // its badge, see `setBadge`

private:
    void click(int page, bool isInit);
    void mark(int page, bool on) const;

    std::vector<Ref<Button>> buttons_;
    Callback callback_;
    int selected_{};
    bool keepsTouch_{};
};
