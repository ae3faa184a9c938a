// What the first purchases bring, offered on the second and the third day.
#include "game/common/navigation.hpp"
#include "game/conf/recharge_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/recharge.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/speech_bubble.hpp"
#include "message/rules/constants.hpp"

class ActiveFirstTop : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        constexpr ItemId captain = 231004002;
        find("captain")->add<StandingFigure>(captain, PropertyMap(), 210);
        find("words")->add<SpeechBubble>(270.0F, true)->sayInTurn(uiTexts("FIRST_TOP_SAYS"), 5);
        find<DigitLabel>("worth")->setText(toText(constant("active_first_cz_value").integer()));
        find("Button_charge")->onTap([] {
            // Closes that view first if it is open, then leaves for the recharge.
            mgr::ViewMgr().closeOpen({view::HONORVIEWTIP});
            G_GoReCharge();
        });
        // One entry for each gift, holding the time and then the description, in the order of the
        // gifts.
        const Value& words = uiTexts("ACTIVE_FIRST_1");
        // Gifts count from 1 and the words from 0, so gift 2 goes into Panel_2 with words[1]. The
        // table must have rows 1 to 3, since the result of find is followed unchecked.
        for (std::int32_t gift = 1; gift <= shown; ++gift)
            setData(*find(text("Panel_", gift)), words[gift - 1], *conf::Recharge().getAllFirstAward().find(gift));
    }

private:
    static constexpr std::int32_t shown = 3;  // gifts, and things of each

    static void setData(Node& cargo, const Value& words, const FirstGiftRow& gift) {
        cargo.find<Label>("time")->setText(words[0].text());
        cargo.find<Label>("info")->setText(words[1].text());
        // Copies the first three things and leaves out the rest, so a gift needs at least three:
        // the end of the range is not checked against the size.
        showRewards(*cargo.find("gifts"), {gift.gifts.begin(), gift.gifts.begin() + shown});
    }
};

VIEW(FIRST_TOP_R, ActiveFirstTop)
