// The player's duels of this season, and those to which others have challenged him.
#include <ranges>

#include "game/common/abroad.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/duels.hpp"
#include "game/widgets/match_row.hpp"
#include "message/duels.hpp"
#include "message/lines.hpp"

namespace {

// Lists past duels as rows with both towns, both names, the winner and the score gained. Each
// record arrives as one line of text; read splits it into a Duel or gives nothing, setData
// collects what could be read, and fill draws it.
struct Duel {
    std::string one, other;
    bool won{};  // by the one
    std::int64_t score{};
};
std::optional<Duel> read(std::string_view record) {
    const std::vector<std::string> parts = fieldsOf(record);
    // Exactly five fields make a duel; a line of any other length is dropped.
    if (parts.size() != 5) return {};
    const auto number = [&](std::size_t part) { return parseInteger(parts[part]).value_or(0); };
    // The first field is not used. A number that can't be parsed counts as 0, so such a duel reads
    // as lost or without score: 1 and 12 in the last two fields mean won, with 12 gained.
    return Duel{parts[1], parts[2], number(3) > 0, number(4)};
}

void fill(Node& row, const Duel& duel) {
    const NameAbroad one = partsOf(duel.one), other = partsOf(duel.other);
    const std::string towns = uiText("ABROAD_TOWNS", {one.town, other.town});
    row.find<Label>("title")->setText(duel.score > 0 ? text(towns, "  ", uiText("DUEL_GAINED", {duel.score})) : towns);
    showMatch(row, one.name, other.name, duel.won, {});
}

class CrossRecordView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        find<TableView>("records")->setList(duels_, fill);
        hear(&CrossRecordView::setData);
        ask(DuelRecordsAsk{});
    }

private:
    void setData(const DuelRecordsReply& reply) {
        duels_.clear();
        // Turned round, so the record that comes last in the reply stands at the top.
        for (const std::string& record : reply.records | std::views::reverse)
            if (auto duel = read(record)) duels_.push_back(std::move(*duel));
        find("frame")->setVisible(true);
        find("nothing")->setVisible(duels_.empty());
        find<TableView>("records")->reload();
    }

    std::vector<Duel> duels_;
};

VIEW(CROSS_RECORD, CrossRecordView)

}  // namespace
