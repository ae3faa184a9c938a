// What has come out of an egg: once, and a second time for those who have recharged.
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/hatching.hpp"
#include "game/widgets/item_cell.hpp"
#include "platform/text.hpp"

namespace {

// Splits an item written as id, underscore, amount: "1203_5" becomes item 1203 with amount 5.
// Without an underscore the entry stays empty, and a half that isn't a number counts as 0.
ItemEntry entryOf(const std::string& item) {
    const std::size_t end = item.find('_');
    if (end == item.npos) return {};
    const std::int64_t id = parseInteger(item.substr(0, end)).value_or(0);
    return {.mId = static_cast<ItemId>(id), .amount = parseInteger(item.substr(end + 1)).value_or(0)};
}

class HatchResultView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CENTER_TO_CENTER;
        addSelfView();
        takes(&HatchResultView::show);
        mgr::Sound().playGetGood();
    }

private:
    void show(const HatchClaimReply& reply) {
        const bool isDouble = reply.doubleReward != 0;
        // Both rows show the same items. The second is grey unless the reward was doubled, so the
        // player sees what a recharge would have added.
        list("once", reply.itemList, false);
        list("again", reply.itemList, !isDouble);
        find<Label>("why")->setText(uiText(isDouble ? "ACT_HATCH_DOUBLE" : "ACT_HATCH_SINGLE"));
    }
    void list(const char* row, const std::vector<std::string>& items, bool isGrey) {
        std::size_t at = 0;
        for (const auto& place : find(row)->children()) {
            // The places are fixed in the screen. Spare ones are hidden, and items beyond the last
            // place aren't shown; the index moves on only for a visible place.
            place->setVisible(at < items.size());
            if (!place->visible()) continue;
            ItemLook look = rewardLook(entryOf(items[at++]));
            look.grey = isGrey;
            showItem(*place, look);
        }
        rearrangeAround(*find(row)->children().front());
    }
};

}  // namespace

VIEW(ACTIVITYHATCHAWARD, HatchResultView)
