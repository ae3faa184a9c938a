/*
 * Keeps a set of buttons of which one at most is highlighted. A tap and `initClick` both go
 * through `click`, which asks the callback and moves the selection if it answers true;
 * `setSelectButton` moves it without asking. The tap handlers hold `this`, so `clear` takes them
 * off again, also from the destructor.
 */
#include "game/widgets/page_button.hpp"

void PageButton::addButton(Button* button) {
    buttons_.emplace_back(button);
    const int page = static_cast<int>(buttons_.size());
    button->onTap([this, page] { click(page, false); });
}

void PageButton::addTabs(Node& layout, const Value& titles, std::string_view name) {
    for (const Value& title : titles.list()) {
        auto* tab = layout.find<Button>(text(name, buttons_.size() + 1));
        tab->setTitle(title.text());
        addButton(tab);
    }
}

void PageButton::addButtonByTags(const Node& parent, std::initializer_list<int> tags) {
    for (const int tag : tags)
        if (auto* button = dynamic_cast<Button*>(parent.child(tag))) addButton(button);
}

void PageButton::clear() {
    for (const auto& button : buttons_)
        if (button) button->onTap({});
    buttons_.clear();
    selected_ = 0;
}

Button* PageButton::button(int page) const {
    // Page 0 wraps round to the largest size, so the one comparison below turns it away together
    // with pages past the end.
    const auto place = static_cast<std::size_t>(page - 1);
    return place < buttons_.size() ? buttons_[place].get() : nullptr;
}

void PageButton::click(int page, bool isInit) {
    if (!button(page) || !callback_) return;
    // The copy keeps the function alive even if it sets another callback while it runs.
    const Callback ask = callback_;
    if (ask(page, isInit)) setSelectButton(page);
}

void PageButton::setSelectButton(int page) {
    // Off before on: choosing the selected page again leaves it highlighted.
    mark(selected_, false);
    mark(page, true);
    selected_ = button(page) ? page : 0;
}

void PageButton::mark(int page, bool on) const {
    Button* tab = button(page);
    if (!tab) return;
    tab->setHighlighted(on);
    tab->setTouchable(!on || keepsTouch_);
}

void PageButton::setNumber(int page, std::int64_t count) const {
    if (Button* tab = button(page)) setBadge(*tab, count);
}
