/*
 * Fills the list twice if there are stages among the ways: at once without numbers, and again when
 * the server has told the attempts left. Both passes go through `fill`, which reads the ways and
 * the list kept by `show`, so a new `show` replaces what a late answer works on.
 */
#include "game/widgets/way_rows.hpp"

#include "game/manager/net_mgr.hpp"
#include "game/widgets/parts.hpp"
#include "platform/layout.hpp"
#include "platform/widgets.hpp"

std::size_t WayRows::show(ListView& list, ItemId thing, std::function<void()> leave) {
    // While `inReview()` holds, the list stays empty and the count is 0.
    show(list, inReview() ? std::vector<ItemWay>() : waysTo(thing), std::move(leave));
    return ways_.size();
}

void WayRows::show(ListView& list, std::vector<ItemWay> ways, std::function<void()> leave) {
    list_ = &list;
    leave_ = std::move(leave);
    ways_ = std::move(ways);
    fill(nullptr);
    StageTimesAsk stages;
    for (const ItemWay& way : ways_)
        if (way.stage) stages.fbIds.push_back(way.stageId());
    if (!stages.fbIds.empty()) {
        // Listens before it asks. Without stages nothing is sent.
        times_ = hear<StageTimesReply>([this](const StageTimesReply& reply) { fill(&reply.fbSureCount); });
        mgr::NetMgr().send(stages);
    }
}

// A stage that the answer leaves out has no attempts left.
void WayRows::fill(const std::map<std::int32_t, std::int32_t>* timesLeft) {
    // The answer may come when the list is already gone.
    if (!list_) return;
    // Found before the list is cleared; the template has to outlast `clear`, as the rows are
    // copied from it afterwards.
    const Node* model = list_->find("way");
    list_->clear();
    for (const ItemWay& way : ways_) {
        Node* row = addCopy(*model, *list_);
        row->find<Label>("title")->setText(way.title);
        auto* mark = row->find<Image>("mark");
        showIf(way.mark > 0, *mark);
        // Marks count from 1, the texts from 0; 0 is no mark.
        if (way.mark > 0)
            mark->setPicture(text("word:", uiTexts("HELPER_MARKS")[way.mark - 1].text(),
                                  way.mark == 1 ? "?look=gold&size=20" : "?look=violet&size=20"));
        row->find<Label>("desc")->setText(way.desc);
        std::string left;
        if (timesLeft) {
            const auto times = timesLeft->find(way.stageId());
            left = text(uiText("COPY_DESC22"), times == timesLeft->end() ? 0 : times->second);
        }
        // Nothing for other ways, a fixed text for a stage not yet reached, else the number, which
        // is empty until the answer.
        row->find<Label>("times")->setText(!way.stage ? "" : way.isReached() ? left : uiText("FRUIT_DESC19"));
        // The way is copied, since `ways_` may be replaced; `leave_` is read at the tap.
        row->onTap([this, way] { follow(way, leave_); });
    }
}
