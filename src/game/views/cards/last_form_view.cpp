// A card takes its last form: another card, that begins anew.
#include "game/cache/pack_cache.hpp"
#include "game/common/card_checks.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/evolution.hpp"
#include "game/common/item_details.hpp"
#include "game/conf/campaign_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/cards_proxy.hpp"
#include "game/screens/cards.hpp"
#include "game/widgets/fighter.hpp"
#include "game/widgets/growth_show.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/card_growth.hpp"

namespace {

// Shows a card beside its last form. Both sides are drawn from local copies, card_ as it was and
// form_ as it will be; the change itself is asked for in start and shown by play once the reply is
// there.
class Sprite7sView : public BaseView {
public:
    void init() override;

private:
    void setData(const LastForm& wanted);
    void showSide(const char* side, const PackItem& card);
    std::string conditions() const;
    void start();
    void play();
    void evolveOn();

    PackItem card_, form_;
};

}  // namespace

VIEW(SPRITE7SCAD, Sprite7sView)

void Sprite7sView::init() {
    constexpr std::int32_t rules = 17;
    showtype = view_show_type::UI;
    withHead = true;
    addSelfView();
    takes(&Sprite7sView::setData);
    find("Button_rules")->onTap([] { showRules(rules); });
    find("Button_preview")->onTap([this] { G_OpenCard(form_.mId); });
    find("Button_start")->onTap([this] { start(); });
    // The reply is matched by the index in its question, so the evolution of another card does not
    // start this show.
    hear<EvolveReply>([this](const auto& reply) {
        if (questionOf<EvolveAsk>(reply).index == card_.index) play();
    });
    // Starts with the first card in the pack that G_isNextCard accepts. If there is none, the view
    // keeps its empty cards until setData is called.
    for (const auto& [index, card] : cache::Pack().getTypePackInfo(pack_type::SPRITE))
        if (G_isNextCard(*card)) return setData(LastForm{*card});
}

void Sprite7sView::setData(const LastForm& wanted) {
    // The new form is a copy with another id and with stage and evolution set to 0; index and
    // other properties carry over. Nothing in the pack is touched.
    card_ = form_ = wanted.card;
    form_.mId = lastFormOf(card_.mId);
    form_.propertys[item_property::STAGE] = form_.propertys[item_property::EVOLUTION] = 0;
    showPlace(*find("Image_bg"), conf::Item().getItemQuality(form_.mId));
    showSide("before", card_);
    showSide("after", form_);
    const std::string before = conditions();
    find<Label>("Text_conditions")->setText(before);
    showIf(!before.empty(), *find("Panel_conditions"));
}

void Sprite7sView::showSide(const char* side, const PackItem& card) {
    Node* panel = find(side);
    placeFighter(*panel->find("fighter"), card);
    showItemName(*panel->find<Label>("Text_name"), card);
    panel->find("mark")->setVisible(G_is7sCard(card.mId));
}

// Only stages that must have been won are told.
std::string Sprite7sView::conditions() const {
    constexpr std::int32_t stageWon = 1, stagesOfChapter = 100;
    std::string all;
    const ItemRow* row = conf::Item().getItemConf(form_.mId);
    // A card without a row walks an empty list, so the text stays empty and setData hides the
    // panel.
    for (const auto& condition : row ? row->conditions : decltype(row->conditions)()) {
        if (condition.size() < 2 || condition[0] != stageWon) continue;
        // Chapter and stage share one number: 1205 means chapter 12, stage 5. An unknown chapter
        // leaves its name blank.
        const ChapterRow* chapter = conf::Copy().getChapterInfo(condition[1] / stagesOfChapter);
        if (!all.empty()) all += "\n";
        all += uiText("DUI_DEC_85", {chapter ? chapter->name : "", condition[1] % stagesOfChapter});
    }
    return all;
}

// Where the answer was lost, it has begun already.
void Sprite7sView::start() {
    // If the pack already holds the new id under this index, the show plays without another
    // request. Otherwise the EvolveReply heard in init leads to play.
    const auto now = cache::Pack().isKey(pack_type::SPRITE, card_.index);
    if (now && now->mId == form_.mId) play();
    else proxy::card().reqJINHUA(card_.index, {});
}

// The old form passes over into the new one, which stays alone.
void Sprite7sView::play() {
    using namespace action;
    cover(growthTime + 1);
    for (const char* gone : {"Panel_conditions", "Button_preview", "arrow"}) showIf(false, *find(gone));
    find<Button>("Button_start")->setTitle(uiText("RES_RES_03"));
    // The same button now leads on to the evolution page. Replacing its handler keeps a later tap
    // from calling start again.
    find("Button_start")->onTap([this] { evolveOn(); });
    Node *before = find("before"), *after = find("after");
    passStrength(*find("shows"), *before, *after);
    before->run(fadeOut(0.3F));
    // The strength arrives at `arrival`, and the second delay covers only the rest, so the closing
    // part begins at growthTime counted from the start.
    run(sequence(delay(arrival), call([this, after] { takeStrength(*find("shows"), *after->find("fighter")); }),
                 delay(growthTime - arrival), call([this, after] {
                     uncover();
                     // The old form has faded by now, so the new one slides to the middle at its
                     // own height.
                     after->run(moveTo(0.3F, {size().width / 2, after->position().y}, sineOut));
                     // Both copies are passed because the pack no longer has the old form. The
                     // callback brings the main music back.
                     G_playerJingjie(card_, form_, *mgr::SceneMgr().getNowShowScene(),
                                     [] { mgr::Sound().playMainMusic(); });
                 })));
}

void Sprite7sView::evolveOn() {
    // Read anew from the pack, since card_ still describes the old form. A card without a team
    // slot gets a message and this view stays open.
    const auto card = cache::Pack().isKey(pack_type::SPRITE, card_.index);
    if (!card || card->property(item_property::TEAM_SLOT) <= 0) return print("没有出战数据");
    // Page 2 is the evolution page, where the new form can go on from stage 0.
    mgr::ViewMgr().showView(view::PROMOTE_LV, GrowingItem{card, 2});
    closeSelfView();
}
