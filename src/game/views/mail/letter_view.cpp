// A long letter, word for word.
#include "game/manager/view.hpp"
#include "game/screens/mail.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/mail.hpp"
#include "platform/layout.hpp"
#include "platform/scrolling.hpp"
#include "platform/tones.hpp"

namespace {

// Shows one mail in full. The mail comes in through setData(), which init() registers with
// takes(); it fills the title, the gifts and the scrolling text.
class MainBackView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&MainBackView::setData);
    }

private:
    void setData(const MailRecord& mail) {
        find<Label>("Text_title")->setText(mail.titleStr);
        find("gifts")->setVisible(!mail.items.empty());
        // There are three places, gift_1 to gift_3. With one item the last two are hidden, with
        // five the first three items are shown. The test before showReward() keeps the index
        // inside mail.items.
        for (std::size_t place = 0; place < 3; ++place) {
            Node* gift = find(text("gift_", place + 1));
            gift->setVisible(place < mail.items.size());
            if (gift->visible()) showReward(*gift, mail.items[place]);
        }
        rearrangeAround(*find("gifts"));
        write(*find<ScrollArea>("words"), mail.contentStr);
    }

    static void write(ScrollArea& area, const std::string& words) {
        const Size room = area.size();
        auto* letter = area.inner()->add<Label>(words, TextStyle{.size = 20, .color = tone::plain});
        // The wrap width has to be set before the height is read, since the height follows from
        // it.
        letter->setWrapWidth(0.9F * room.width);
        // Never lower than the area: in a room 400 high, a text of 120 gets an inner height of 400
        // and hangs from the top, and one of 900 gets 900.
        const float height = std::max(room.height, letter->size().height);
        area.setInnerSize({room.width, height});
        letter->setAnchor({0, 1});
        letter->setPosition({0.05F * room.width, height});
        area.scrollTo(0);
    }
};

}  // namespace

VIEW(MAILVIEWBACK, MainBackView)
