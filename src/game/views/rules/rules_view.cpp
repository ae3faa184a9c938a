// The rules of a feature, line by line.
#include "game/common/dialogs.hpp"
#include "game/common/markup.hpp"
#include "game/conf/rules_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/rules.hpp"
#include "platform/tones.hpp"

namespace {

// Shows the numbered rules of one feature in a window that fits their length. The window opens
// empty; showByName receives the key of the rules, fills the list and then sizes the frame.
class GuizeView : public BaseView {
public:
    void init() override;

private:
    void showByName(const Rules& rules);
};

}  // namespace

VIEW(GUIZE, GuizeView)

void GuizeView::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CLICK_TO_CENTER;
    bBackGround = true;
    addSelfView();
    find<Button>("Button_1")->onTap([this] { onCloseSelfView(); });
    takes(&GuizeView::showByName);
}

void GuizeView::showByName(const Rules& rules) {
    auto* list = find<ListView>("ListView_1");
    list->clear();
    int number = 0;
    // Each line is a copy, so the replacement of the signs does not change the table.
    for (std::string line : conf::Guize().getTextById(rules.rule)) {
        std::ranges::replace(line, '=', ':');
        list->append(G_Split_Mail(text(++number, "、", line),
                                  {.width = list->size().width - 15, .size = 24, .color = tone::cool}));
    }
    // As high as the rules need, up to a limit.
    constexpr float highest = 720, least = 260;
    Node* frame = find("Image_bg");
    // What the frame needs besides the list is kept and the full height of the text added: a frame
    // of 500 with a list of 400 and 700 of text needs 100 + 700 = 800 and is cut to 720.
    const float around = frame->size().height - list->size().height, needed = around + list->innerSize().height;
    frame->setSize({frame->size().width, std::clamp(needed, least, highest)});
    list->scrollTo(0);
}
