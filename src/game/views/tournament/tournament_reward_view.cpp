// What each place of the tournament earns, and what a bet brings.
#include "game/cache/player_cache.hpp"
#include "game/common/attributes.hpp"
#include "game/common/head_code.hpp"
#include "game/conf/invitations_conf.hpp"
#include "game/conf/title_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/tournament.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/portrait.hpp"
#include "message/rules/tournament.hpp"

namespace {

class ContestRewardView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        ShowAll = true;
        addSelfView();
        // Leagues count from 1, and lastLeague itself gets no row. Each number in between needs a
        // node "league_N" in the layout, since showLeague uses it unchecked.
        for (std::int32_t league = 1; league < lastLeague; ++league) showLeague(league);
        constexpr std::int32_t lost = 100102, won = 100101;
        // The names are those of the rows in the layout, each paired with the message whose items
        // it shows. If the message isn't found, its row stays as the layout has it.
        for (const auto& [row, mail] : {std::pair("won", won), std::pair("lost", lost)})
            if (const auto* gifts = conf::Invitate().getMsgByid(mail))
                showRewards(*find(row)->find("items"), gifts->items);
    }

private:
    void showLeague(std::int32_t league) {
        constexpr std::size_t most = 7;
        constexpr int championsHead = 11;
        Node& row = *find(text("league_", league));
        // The texts count from 0 and the leagues from 1, so league 1 reads entry 0.
        row.find<Label>("place")->setText(uiTexts("CONTEST_LEAGUES")[static_cast<std::size_t>(league - 1)].text());
        const TitleRow* title = conf::Title().getDataById(tournamentTitle(league));
        // Without a title row only the place is written; icon, gifts and head stay untouched.
        if (!title) return;
        row.find<Image>("icon")->setPicture(conf::Title().getIcon(title->id));
        row.find<Label>("title")->setText(title->name);
        showAttributes(*row.find("gifts"), attributeLines(title->att, most), true);
        row.find("head")->setVisible(league == 1);
        row.find("headCaption")->setVisible(league == 1);
        // Only the first league shows a head, drawn with the player's own sex and the champion's
        // icon.
        if (league == 1)
            showPortrait(*row.find("head"), packHead({.sex = cache::Player().getRoleSex(), .icon = championsHead}));
    }
};

}  // namespace

VIEW(CONTEST_REWARD, ContestRewardView)
