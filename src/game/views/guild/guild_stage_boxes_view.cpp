// The boxes of a stage that the guild has got past: one for each member, and nobody knows what is in which.
#include "game/cache/player_cache.hpp"
#include "game/common/show_effect.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/guild.hpp"
#include "game/views/guild/guild_dungeon.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/rules/guild.hpp"
#include "platform/tones.hpp"

namespace {

// Shows the numbered boxes of one guild stage, who opened which, and how much of each kind of loot
// remains. The data the view takes, the reply to asking and the reply to opening a box all go
// through show, which rebuilds loot_ and boxes_ from the whole state and then reloads the table. A
// tap on a closed box sends its number, and the reply brings the new state. The countdown and
// askAgain ask anew for the stage kept in stage_.
class GuildFBAward : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&GuildFBAward::show);
        table_ = find<TableView>("boxes");
        table_->setSource({.count = [this] { return boxes_.size(); },
                           .fill = [this](Node& cell, std::size_t at) { fill(cell, at); }});
        hear<GuildBoxesReply>([this](const GuildBoxesReply& reply) { show(reply.boxes); });
        hear<OpenGuildBoxReply>([this](const OpenGuildBoxReply& reply) { show(reply.boxes); });
        askAgain([this] { request(GuildBoxesAsk{stage_}); });
    }

private:
    void show(const BoxesOfStage& boxes) {
        const GuildStageRow* row = getGuildFb(boxes.fbId, inReview());
        // A stage without a table row leaves what is shown as it was.
        if (!row) return;
        const bool isNew = std::exchange(stage_, boxes.fbId) != stage_;
        loot_ = row->awards;
        std::int32_t number = 0;
        // There is a box for each piece of loot to be had: kinds with 1, 3 and 6 boxes make 10.
        // They start blank, and the opened ones are laid over them.
        for (const GuildLoot& loot : loot_) number += loot.boxes;
        boxes_.assign(static_cast<std::size_t>(number), {});
        for (const OpenedBox& opened : boxes.gotInfoList)
            if (opened.showIndex > 0 && opened.showIndex <= number)
                boxes_[static_cast<std::size_t>(opened.showIndex) - 1] = opened;
        for (std::size_t at = 0; at < loot_.size(); ++at) showLoot(*find(text("loot_", at + 1)), boxes, at);
        showTime(boxes);
        table_->reload(!isNew);
    }

    void showTime(const BoxesOfStage& boxes) {
        // A stage that was passed but has no time left shows neither the time nor the closed sign.
        const bool isCounted = boxes.isPass && boxes.leftRestTime > 0;
        showIf(isCounted, *find("left"));
        showIf(!boxes.isPass, *find("closed"));
        if (isCounted)
            countDown(*find<Label>("time"),
                      {boxes.leftRestTime, [this] { request(GuildBoxesAsk{stage_}); }, leftInWords});
        else stopCountDown(*find<Label>("time"));
    }

    // What there was, and how much of it is left.
    void showLoot(Node& place, const BoxesOfStage& boxes, std::size_t at) const {
        const GuildLoot& loot = loot_[at];
        // The map counts kinds of loot from 1, whereas OpenedBox::index counts them from 0. A kind
        // missing from the map has not been drawn yet: with 5 boxes and 2 taken the label reads
        // 3/5.
        const auto opened = boxes.gotCountMap.find(static_cast<std::int32_t>(at) + 1);
        showItem(*place.find("item"), rewardLook({loot.item, loot.amount}));
        const std::int32_t left = loot.boxes - (opened == boxes.gotCountMap.end() ? 0 : opened->second);
        place.find<Label>("left")->setText(text(left, "/", loot.boxes));
    }

    void fill(Node& cell, std::size_t at) const {
        const OpenedBox& box = boxes_[at];
        // Both tests are needed: a blank box has no number, and an index outside loot_ would read
        // past its end. Such a box is drawn closed.
        const bool isOpen = box.showIndex > 0 && box.index >= 0 && box.index < std::ssize(loot_);
        cell.find<Image>("chest")->setPicture(isOpen ? "room/cellar-opened.png" : "room/cellar-chest.png");
        cell.find("glow")->setVisible(isOpen && box.index == 0);
        showText(cell, "who", isOpen ? box.name : "");
        cell.find<Label>("who")->setColor(box.name == cache::Player().getName() ? tone::good : tone::plain);
        // The cell may have shown another box before, so its item and its tap are cleared before
        // either branch sets its own.
        cell.find("item")->removeChildren();
        cell.onTap({});
        if (isOpen) {
            const GuildLoot& loot = loot_[static_cast<std::size_t>(box.index)];
            ItemLook look = rewardLook({loot.item, loot.amount});
            look.amount = loot.amount;
            look.caption.clear();
            showItem(*cell.find("item"), look);
            if (box.index == 0) showEffect(*cell.find("item"), "404847");
        } else {
            // Stage and number are copied, so the tap still names this box if the view turns to
            // another stage. The number is the place plus 1, as show expects it back in showIndex.
            cell.onTap([stage = stage_, number = static_cast<std::int32_t>(at) + 1] {
                request(OpenGuildBoxAsk{stage, number});
            });
        }
    }

    std::int32_t stage_{};
    // The order matters: OpenedBox::index and the loot_1, loot_2 nodes both refer to a place in
    // it.
    std::vector<GuildLoot> loot_;
    std::vector<OpenedBox> boxes_;  // by number; a closed one is blank
    TableView* table_{};
};

VIEW(GUILD_FB_AWARD, GuildFBAward)

}  // namespace
