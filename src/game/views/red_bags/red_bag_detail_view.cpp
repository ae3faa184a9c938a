// Who has got how much out of a red bag.
#include "game/cache/player_cache.hpp"
#include "game/common/format.hpp"
#include "game/conf/item_conf.hpp"
#include "game/screens/red_bags.hpp"
#include "game/views/red_bags/red_bag_screen.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/portrait.hpp"
#include "message/player.hpp"

namespace {

// Two kinds of data lead here: the record of a grabbed bag and a guild's bag. Both setters turn
// their shares into shares_, from which the table draws, and end in showAll, so fill needn't know
// which kind it was.
class RedBagDetailView : public RedBagScreen {
public:
    void init() override {
        addRedBag();
        takes(&RedBagDetailView::setData1);
        takes(&RedBagDetailView::setData);
        find<TableView>("shares")->setList(shares_, [this](Node& row, const auto& one) { fill(row, one); });
    }

private:
    struct Share {
        std::string name;
        std::int32_t head{};
        std::string money;  // its picture
        std::int64_t amount{};
        bool best{};
        // Stays at its default for guild bags, whose shares are listed without an id.
        Id64 who{};
    };

    void setData1(const RedBagRecord& record) {
        showSender(record);
        shares_.clear();
        for (const RedBagShare& one : record.got.awards)
            shares_.push_back({one.roleName, one.roleIcon, moneyOf(record, 26), one.moneyZs,
                               one.flag == RedBagShare::luckiest, one.roleId});
        // Count and total come from the item's row; both are 0 if the table has none.
        const ItemRow* row = conf::Item().getItemConf(record.got.mId);
        showAll(row ? row->ext01 : 0, row ? row->ext02 : 0, moneyOf(record, 30));
    }

    // The player's own share first, then the luckiest.
    void setData(const GuildRedBag& redBag) {
        const GuildBag& bag = redBag.redbagInfo;
        // bag is held by reference, so this helper must not outlive the call.
        const auto picture = [&bag](int size) { return text("money:", guild::moneyIn(bag.type), "?size=", size); };
        showPortrait(*find("head"), bag.sendRedBagPlayerIcon);
        find<Label>("sender")->setText(bag.sendRedBagPlayerName);
        // No words are taken from a guild bag, and those of a record shown earlier would otherwise
        // stay.
        find<RichText>("blessing")->setRuns({});
        shares_.clear();
        for (const GuildBagShare& one : redBag.awards)
            shares_.push_back({one.playerName, one.playerIcon, picture(26), one.money, one.isBest == 1});
        // Stable, so that equals keep the order they came in: A, B (best), the player, C becomes
        // the player, B, A, C. The player is recognised by name, as these shares carry no id.
        std::ranges::stable_sort(shares_, {}, [](const Share& one) {
            return one.name == cache::Player().getName() ? 0 : one.best ? 1 : 2;
        });
        showAll(bag.count, bag.totalMoney, picture(30));
    }

    // To be called last: the reload draws from shares_, which must be complete by then.
    void showAll(std::int64_t count, std::int64_t total, const std::string& picture) {
        find<Label>("total")->setText(uiText("HSUI_DESC28", {count, total}));
        find<Image>("money")->setPicture(picture);
        find<TableView>("shares")->reload();
    }

    static void fill(Node& row, const Share& share) {
        showPortrait(*row.find("face"), share.head);
        greet(*row.find("face"), share.who);
        row.find<Label>("name")->setText(share.name);
        row.find<Label>("amount")->setText(toText(share.amount));
        row.find<Image>("coin")->setPicture(share.money);
        showIf(share.best, *row.find("best"));
    }

    std::vector<Share> shares_;
};

}  // namespace

VIEW(REDBAG_DETAIL, RedBagDetailView)
