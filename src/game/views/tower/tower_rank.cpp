// Who has gathered the most stars in the tower.
#include "game/cache/tower_cache.hpp"
#include "game/conf/title_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/tower.hpp"
#include "game/widgets/rank_place.hpp"
#include "message/rules/tower.hpp"
#include "platform/layout.hpp"
#include "platform/tones.hpp"

namespace {

class TowerRank : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        find<Label>("Text_bonus")->setText(text(uiText("CLIMB_DESC54"), bonusOfTheFirst()));
        hear(&TowerRank::rTowerAward);
    }

private:
    // What the title adds: from 200 on, a percentage of the property a hundred below.
    static std::string bonusOfTheFirst() {
        constexpr std::int32_t percentages = 200;
        std::string line;
        const TitleRow* title = conf::Title().getDataById(title_id::closestToTheSun);
        for (const auto& [property, value] : title ? title->att : PropertyMap()) {
            const bool isPercentage = property / 100 == percentages / 100;
            const double shown = static_cast<double>(value) / (property > percentages ? 100 : 1);
            line += text(blessingName(isPercentage ? property - 100 : property), "+", shown, isPercentage ? "% " : " ");
        }
        return line;
    }

    void rTowerAward(const TowerRankReply& reply) {
        const auto& entries = reply.rankInfos;
        auto& list = *find<ListView>("ranks");
        list.clear();
        std::size_t ownPlace = 0;
        for (std::size_t place = 1; place <= towerRanks; ++place) {
            const TowerRankEntry* entry = place <= entries.size() ? &entries[place - 1] : nullptr;
            const bool ranked = entry && entry->index != TowerRankEntry::noPlace;
            if (ranked && entry->isSelf) ownPlace = place;
            fill(*addCopy(*find("rank"), list), ranked ? entry : nullptr, place);
        }
        const TowerRankEntry* own = ownPlace ? &entries[ownPlace - 1] : entries.empty() ? nullptr : &entries.back();
        fill(*find("own"), own, ownPlace);
    }

    static void fill(Node& row, const TowerRankEntry* entry, std::size_t place) {
        showRank(row, static_cast<std::int64_t>(place));
        auto* name = row.find<Label>("name");
        name->setText(entry ? entry->uName : uiText("CLIMB_DESC31"));
        name->setColor(place >= 1 && place <= 3 ? tone::gold : tone::pale);
        row.find<Label>("guild")->setText(guildOf(entry));
        row.find<Label>("stars")->setText(toText(entry ? entry->totalStart : 0));
    }
    static std::string guildOf(const TowerRankEntry* entry) {
        if (!entry) return "----";
        if (entry->guildName.empty()) return uiText("COPY_DESC_GHW");
        return text(uiTexts("CLIMB_DLG_STR")[8][0].text(), entry->guildName, ")");
    }
};

}  // namespace

VIEW(TOWER_AWARD, TowerRank)
