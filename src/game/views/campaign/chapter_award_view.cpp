// What one of a chapter's boxes holds.
#include "game/conf/campaign_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/campaign.hpp"
#include "game/widgets/item_cell.hpp"

// Dressed for a single box by setData, which takes() registers to receive the ChapterBox.
class CopyAwardView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        actionType = openWinAction::CLICK_TO_CENTER;
        addSelfView();
        takes(&CopyAwardView::setData);
    }

private:
    void setData(const ChapterBox& box) {
        const ChapterRow* row = conf::Copy().getChapterInfo(box.chapter);
        // Boxes count from 1, the row's lists from 0. A number of 0 becomes a huge index here, and
        // the size checks below turn it away.
        const auto at = static_cast<std::size_t>(box.number - 1);
        if (!row || at >= row->award.size() || at >= row->cstars.size()) return;
        showRewards(*find("items"), row->award[at]);
        find<Label>("Text_needed")->setText(uiText("COPY_BOX_NEEDS", {row->cstars[at]}));
        auto* claim = find<Button>("Button_get");
        claim->setEnabled(box.state == ChapterBox::waiting);
        claim->setTitle(uiText(box.state == ChapterBox::opened ? "MAILVIEW_GET_OVER" : "HSUI_DESC1"));
        // The box is captured by value, because the tap comes long after the parameter is gone.
        claim->onTap([this, box] {
            // The message counts boxes from 0, and the view closes without waiting for a reply.
            mgr::NetMgr().send(BoxAsk{box.chapter, box.number - 1});
            closeSelfView();
        });
    }
};

VIEW(CHAPTER_AWARD, CopyAwardView)
