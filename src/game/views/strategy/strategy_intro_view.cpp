// An introduction of the strategy book: sections of short lines.
#include "game/conf/strategy_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/strategy.hpp"

namespace {

// Fills a list from the topic that the view is opened with, one section for each group of lines in
// pro_desc.
class StrategyIntroView : public BaseView {
public:
    void init() override;

private:
    void setData(const StrategyRow& topic);
};

}  // namespace

VIEW(STRATEGY_INTRO, StrategyIntroView)

void StrategyIntroView::init() {
    showtype = view_show_type::TIPS;
    addSelfView();
    takes(&StrategyIntroView::setData);
}

void StrategyIntroView::setData(const StrategyRow& topic) {
    auto* list = find<ListView>("list");
    for (std::size_t i = 0; i < topic.pro_desc.size(); ++i) {
        Node* section = addCopy(*find("section"), *list);
        // Headings are matched by index and may be fewer: with three groups and two headings, the
        // third stays empty.
        section->find<Label>("heading")->setText(i < topic.img_font.size() ? topic.img_font[i] : "");
        for (const std::string& line : topic.pro_desc[i])
            addCopy(*section->find("line"), *section)->find<Label>("words")->setText(line);
    }
    // Comes last, when each section has all its lines.
    list->arrange();
}
