// A white flag above the own door: for one hour, or for eight.
#include "game/cache/pack_cache.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/plunder.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/page_button.hpp"
#include "message/plunder.hpp"
#include "message/rules/constants.hpp"
#include "platform/calendar.hpp"

namespace {

// Offers peace for one of two durations, paid with flags or, if too few are held, with money.
// priceOf reads the Price of an option from the settings for each drawing and again for the
// question, and isPaidWithFlag decides both times how it is paid. confirm asks about the chosen
// option, and only consent sends PeaceAsk. The reply closes the window; a changed bag redraws it.
struct Price {  // a flag, for those who have one
    ItemEntry flag;
    std::int32_t money{};
    std::int64_t amount{};

    std::int64_t flagsHeld() const { return cache::Pack().getItemAmountByMid(pack_type::PRO, flag.mId); }
    // The whole price must be there: with one flag held and a price of two, the player pays with
    // money.
    bool isPaidWithFlag() const { return flagsHeld() >= flag.amount; }
};

class QdMianZhanView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CENTER_TO_CENTER;
        addSelfView();
        // Options count from 1 here and in the names of the buttons, while the rows of the
        // settings and PeaceAsk count from 0.
        for (int option = 1; option <= options; ++option) {
            auto* button = find<Button>(text("option_", option));
            button->find<Label>("hours")->setText(uiText(option == 1 ? "RES_TEAM_96" : "RES_TEAM_97", {hours(option)}));
            options_.addButton(button);
        }
        options_.setBtnCallBack([](int, bool) { return true; });
        find("Button_sure")->onTap([this] { confirm(); });
        hear<PeaceReply>([this](const auto&) { closeSelfView(); });
        redrawOn<BagChanged>();
        endWithLine();
        // redrawOn covers only later changes of the bag, so the first drawing is done by hand.
        updateUi();
    }
    void updateUi() override {
        for (int option = 1; option <= options; ++option) {
            Node& panel = *find(text("option_", option));
            const Price price = priceOf(option);
            showItem(*panel.find("flag"), stillLook(price.flag.mId));
            // One decision for the diamonds and the held text, so they can't contradict each
            // other: three flags against a price of one hide the diamonds and tell the three.
            const bool isFlag = price.isPaidWithFlag();
            panel.find("diamonds")->setVisible(!isFlag);
            panel.find<Label>("amount")->setText(toText(price.amount));
            panel.find<Label>("held")->setText(isFlag ? uiText("RES_TEAM_106", {price.flagsHeld()}) : "");
        }
    }

private:
    static constexpr int options = 2;

    // The setting has the unit of anHour: a value of eight times anHour comes out as 8.
    static std::int64_t hours(int option) {
        constexpr std::int32_t times = 10;
        return setting("soul_global", times)[option - 1].integer() / anHour;
    }
    // A row holds two pairs: the flag with its amount, then the kind of money with its amount.
    // Option 2 reads row 1.
    static Price priceOf(int option) {
        constexpr std::int32_t prices = 2;
        const Value &row = setting("soul_global", prices)[option - 1], &flag = row[0], &money = row[1];
        return {{static_cast<ItemId>(flag[0].integer()), flag[1].integer()},
                static_cast<std::int32_t>(money[0].integer()),
                money[1].integer()};
    }
    static ItemLook stillLook(ItemId item) {
        ItemLook look = conf::Item().look(item);
        look.still = true;
        return look;
    }

    void confirm() {
        const int option = options_.getSelectedIndex();
        // Without a choice the index is below 1, and priceOf would look for a row before the
        // first.
        if (option < 1) return G_TipsOfstr(uiText("RES_TEAM_118"));
        const Price price = priceOf(option);
        // The option is captured as a copy, since the answer comes after this method has returned.
        // Option 2 is sent as 1.
        TipsData tips{.pieces = {{.text = uiText("GUILD_DEC24") + " "}},
                      .sure = [option] { request(PeaceAsk{option - 1}); },
                      .cancels = true};
        if (price.isPaidWithFlag()) {
            tips.pieces.push_back({.text = text(conf::Item().getName(price.flag.mId), "×", price.flag.amount)});
        } else {
            tips.pieces.push_back({.img = text("money:", price.money, "?size=30")});
            tips.pieces.push_back({.text = toText(price.amount)});
        }
        // The text comes in parts: the first stands before the hours, the rest after them. It
        // needs at least that first part.
        const Value& words = uiTexts("RES_TEAM_107");
        tips.pieces.push_back({.text = words[0].text()});
        tips.pieces.push_back({.text = toText(hours(option))});
        for (std::size_t piece = 1; piece < words.size(); ++piece) tips.pieces.push_back({.text = words[piece].text()});
        showTips(std::move(tips));
    }

    PageButton options_;
};

VIEW(QD_MIANZHAN, QdMianZhanView)

}  // namespace
