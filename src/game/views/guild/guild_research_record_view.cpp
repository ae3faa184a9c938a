// What the player has found below the guild's cups.
#include "game/common/show_effect.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/guild.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/guild_research.hpp"
#include "message/rules/guild.hpp"

namespace {

// Lists the player's past rounds, highest round first, as soon as the server has answered.
// setData() sorts and cuts the records and makes one row for each, and fill() puts the prizes into
// the row's fixed places. The great prize is known by its item id alone, whatever the amount, and
// gets a light.
bool isGreat(ItemId item) {
    const auto& all = getAllTechList();
    const auto great = std::ranges::find(all, true, &ResearchPrize::isGrand);
    return great != all.end() && great->item == item;
}

class GuildTecRecord : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CENTER_TO_CENTER;
        addSelfView();
        hear(&GuildTecRecord::setData);
        ask(ResearchRecordsAsk{});
    }

private:
    void setData(const ResearchRecordsReply& reply) {
        std::vector<ResearchRecord> records = reply.guildRecords;
        std::ranges::sort(records, std::greater(), &ResearchRecord::round);
        // Cut after sorting, so the oldest go: of 12 rounds with a limit of 10, the two lowest are
        // dropped.
        const auto most = static_cast<std::size_t>(getTechVar(guild_setting::records).integer());
        if (records.size() > most) records.resize(most);
        find("frame")->setVisible(true);
        find("none")->setVisible(records.empty());
        auto* list = find<ListView>("rounds");
        // Emptied first, or a second reply would add its rows below the old ones.
        list->clear();
        for (const ResearchRecord& record : records) fill(*addCopy(*find("round"), *list), record);
        list->arrange();
    }

    static void fill(Node& row, const ResearchRecord& record) {
        row.find<Label>("title")->setText(uiText("GUILD_DEC_72", {record.round}));
        const auto& places = row.find("prizes")->children();
        // Walks the places, not the prizes: places left over are hidden, and prizes beyond the
        // last place are not shown.
        for (std::size_t at = 0; at < places.size(); ++at) {
            Node& place = *places[at];
            // An entry has to give an item and an amount; with fewer than two numbers its place
            // stays hidden.
            const auto numbers = at < record.itemList.size() ? numbersIn(record.itemList[at]) : std::vector<int>();
            showIf(numbers.size() > 1, place);
            if (numbers.size() < 2) continue;
            showItem(place, conf::Item().look(numbers[0], numbers[1]));
            if (isGreat(numbers[0])) showEffect(place, "404847", 0, 1);
        }
    }
};

VIEW(GUILD_TEC_RECORD, GuildTecRecord)

}  // namespace
