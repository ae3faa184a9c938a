// The skills of a card, one at a time: what it does, what its level is worth, and what the next one costs.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/name_color.hpp"
#include "game/common/skill_words.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/conf/path_mgr.hpp"
#include "game/conf/skill_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/cards_proxy.hpp"
#include "game/proxy/pack_proxy.hpp"
#include "game/screens/cards.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/card_growth.hpp"
#include "message/cards.hpp"
#include "message/pack.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/skills.hpp"
#include "platform/engine.hpp"
#include "platform/layout.hpp"
#include "platform/tones.hpp"

namespace {

// Cards come in through setCards, select asks for one card's detail, and setSkillData stores the
// reply and draws from it. Whatever is drawn of a skill depends on detail_, skills_ and chosen_,
// so a raise patches nothing here: its reply asks for the detail again, and the new detail redraws
// the view.
class PetSkillView : public BaseView {
public:
    void init() override;
    void updateUi() override { Upadate(); }
    void closeSelfView() override;

private:
    void setCards(const CardsToRead& wish);
    void select(int place);
    void askForDetail();
    void setSkillData(const CardDetailReply& reply);
    void headListview();
    void choose(std::size_t skill);

    void Upadate();  // of the chosen skill
    void showCells();
    void showLevels(const CardSkill& skill, std::int32_t level);
    void showPrice(const CardSkill& skill, std::int32_t level);
    void showInspiration(const CardSkill& skill, std::int32_t level);
    void raise(RaiseSkillAsk::Extent extent);

    PackItem card() const { return {.index = detail_.index, .mId = detail_.mId, .propertys = detail_.propertys}; }

    // The cards whose quality reaches the gate "card_skill", not the whole list that was handed
    // in.
    PackItems cards_;
    // Counts from 1, while cards_ is indexed from 0.
    int place_{1};
    CardDetail detail_;  // of the shown card, once it has come
    // Taken anew from each accepted detail. Position i here belongs to the node named cell_(i +
    // 1).
    std::vector<CardSkill> skills_;
    std::size_t chosen_{};
    // What a tap on a raise button leads to. showPrice settles it and raise acts on it, so it is
    // as fresh as the last redraw.
    enum class Verdict { may, tooLittleGold, atCard } verdict_{};
    // Far enough below zero that the first tap passes the pause in raise even when the clock has
    // just started at 0.
    double lastTap_{-10};
};

struct Line {
    std::string caption;
    std::int64_t value{};
};

// "额外伤害", or "攻击#生命" for two values.
std::vector<Line> linesOf(std::int32_t skill, const SkillValues& values) {
    const std::string captions = conf::Skill().getSkillDec_Value(skill);
    // Without a '#', find gives npos, which is cut down to the length, so the first line takes the
    // whole caption and no second line follows.
    const std::size_t between = std::min(captions.find('#'), captions.size());
    std::vector<Line> lines{{captions.substr(0, between), values.first}};
    if (values.second && between < captions.size()) lines.push_back({captions.substr(between + 1), *values.second});
    return lines;
}

void showSide(Node& side, std::int64_t level, const std::vector<Line>& lines, const std::string& need = "") {
    side.find<Label>("level")->setText(uiText("SKILL_LEVEL", {level}));
    side.find<Label>("need")->setText(need);
    showIf(!need.empty(), *side.find("need"));
    // The layout has two rows, line_1 and line_2. A row without a line is hidden, because the same
    // side is filled again for other skills.
    for (std::size_t i = 0; i < 2; ++i) {
        Node* row = side.find(text("line_", i + 1));
        showIf(i < lines.size(), *row);
        if (i >= lines.size()) continue;
        row->find<Label>("caption")->setText(lines[i].caption);
        row->find<Label>("value")->setText(text("+", lines[i].value));
    }
}

// What the level alone gives.
SkillValues levelValues(const CardSkill& skill, std::int64_t level) {
    SkillValues values = valuesOf(skill, level);
    // The worth of the inspiration is taken out of the first value because showInspiration lists
    // it by itself. The second value stays as it is.
    values.first -= valueOf(skill.inspiredAt(level));
    return values;
}

}  // namespace

VIEW(PETSKILL, PetSkillView)

void PetSkillView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&PetSkillView::setCards);
    const auto turn = [this](int by) {
        // Steps round in a circle. With 5 cards at place 1, going back gives (0 - 1 + 5) % 5 + 1 =
        // 5. Adding count keeps the left side of % from going negative, and an empty list must not
        // reach it.
        const int count = static_cast<int>(cards_.size());
        if (count > 0) select((place_ - 1 + by + count) % count + 1);
    };
    find("previous")->onTap([turn] { turn(-1); });
    find("next")->onTap([turn] { turn(1); });
    find("Button_15_0")->onTap([this] { raise(RaiseSkillAsk::oneLevel); });
    find("Button_15")->onTap([this] { raise(RaiseSkillAsk::all); });
    // Stays hidden until headListview has the first card to show.
    find("ListView_1")->setVisible(false);

    hear(&PetSkillView::setSkillData);
    hear<RaiseSkillReply>([this](const auto&) {
        G_TipsOfstr(uiText("RES_BIG_17"));
        askForDetail();
    });
    askAgain([this] { askForDetail(); });
    // The gold in hand decides the badges, the colour of the price and verdict_, so all three
    // would be stale after a change without a redraw.
    redrawOn<MoneyChanged>();
}

void PetSkillView::closeSelfView() {
    BaseView::closeSelfView();
    mgr::Guide().continueGuide__("petproaddview");
}

// --- the card ---

void PetSkillView::setCards(const CardsToRead& wish) {
    const auto learns = [](const auto& card) {
        return conf::Item().getItemQuality(card->mId) >= gate("card_skill").integer();
    };
    cards_.clear();
    std::ranges::copy_if(wish.cards, std::back_inserter(cards_), learns);
    // The wished place counts from 1 in the unfiltered list, and anything below 1 is taken as 1.
    const auto wanted = static_cast<std::size_t>(std::max(1, wish.place)) - 1;
    // Filtering shifts the places, so the card itself is looked up again. If the first of three
    // cards is dropped, wished place 3 is found at position 1 and becomes place 2.
    const auto place = wanted < wish.cards.size() ? std::ranges::find(cards_, wish.cards[wanted]) : cards_.end();
    // A card that was filtered out, or a place past the end, falls back to the first card. With no
    // cards left, select(1) returns without doing anything.
    select(place == cards_.end() ? 1 : static_cast<int>(place - cards_.begin()) + 1);
}

void PetSkillView::select(int place) {
    if (place < 1 || place > static_cast<int>(cards_.size())) return;
    place_ = place;
    chosen_ = 0;
    // detail_ still belongs to the card before, and raise would send that card's index.
    // setSkillData turns the buttons on again.
    for (const char* button : {"Button_15_0", "Button_15"}) find<Button>(button)->setEnabled(false);
    askForDetail();
}

// Until it has come, the skills of the card before are seen, and nothing can be raised.
void PetSkillView::askForDetail() {
    if (const auto at = static_cast<std::size_t>(place_ - 1); at < cards_.size())
        proxy::pack().reqDetailed(cards_[at]->index);
}

void PetSkillView::setSkillData(const CardDetailReply& reply) {
    const auto at = static_cast<std::size_t>(place_ - 1);
    // A reply for a card that has been left by paging on is dropped, or it would be drawn under
    // the wrong place.
    if (at >= cards_.size() || cards_[at]->index != reply.itemInfo.index) return;
    // After a raise the same card comes back. Then the cells and the figure are kept, and so is
    // the chosen skill.
    const bool isNew = detail_.index != reply.itemInfo.index || detail_.mId != reply.itemInfo.mId;
    detail_ = reply.itemInfo;
    // card() reads detail_, so detail_ must be replaced before this.
    skills_ = skillsOf(card());
    // raise reads skills_[chosen_] without a check of its own, so the buttons stay off while
    // chosen_ lies outside the list. A tap on an old cell during the wait can have moved it there.
    for (const char* button : {"Button_15_0", "Button_15"}) find<Button>(button)->setEnabled(chosen_ < skills_.size());
    // Must come before Upadate, which looks up the cells by the names given here.
    if (isNew) headListview();
    Upadate();
}

void PetSkillView::headListview() {
    // The quality becomes part of picture names, so it is held within 1 to 8.
    const std::int32_t quality = std::clamp(conf::Item().getItemQuality(detail_.mId), 1, 8);
    find<Image>("landscape")->setPicture(text("background:card-", quality, "?size=640x560"));
    showItemName(*find<Label>("Text_name"), card());
    Node* figures = find("figures");
    figures->removeChildren();
    figures->add<StandingFigure>(detail_.mId, detail_.propertys, 190)->setPosition({figures->size().width / 2, 52});

    Node &bar = *find("ListView_skill"), &model = *find("Panel_skill_1");
    // The model stays in the bar because the new cells are copied from it. The loop walks its own
    // Children, as remove() changes the bar's list meanwhile.
    for (const auto& old : Children(bar.children()))
        if (old.get() != &model) old->remove();
    for (std::size_t i = 0; i < skills_.size(); ++i) {
        Node* cell = addCopy(model, bar);
        cell->setName(text("cell_", i + 1));
        // A skill without a row in the tables still gets its cell, with an empty pictogram name.
        const SkillRow* row = conf::Skill().getInfoById(skills_[i].id);
        cell->find<Image>("Image_4_0")->setPicture(PathMgr::getItemImagePath(row ? row->pictogram : "", quality, 88));
        cell->find<Label>("Text_1")->setText(conf::Skill().getSkillName(skills_[i].id));
        cell->find<Label>("Text_1")->setColor(nameColor(quality));
        cell->onTap([this, i] { choose(i); });
    }
    showIf(true, *find("ListView_1"));
}

void PetSkillView::choose(std::size_t skill) {
    chosen_ = skill;
    Upadate();
}

// --- a skill ---

void PetSkillView::Upadate() {
    // A redraw can come before any detail has arrived, when skills_ is still empty.
    if (chosen_ >= skills_.size()) return;
    showCells();
    const CardSkill& skill = skills_[chosen_];
    const std::int32_t level = levelIn(detail_.skillInfo, skill.id);
    find<Label>("title")->setText(conf::Skill().getSkillName(skill.id));
    find<Label>("own_level")->setText(uiText("SKILL_LEVEL", {level}));
    // Level 0 means not learnt. The words are then made without values.
    const std::optional<SkillValues> values = level > 0 ? std::optional(valuesOf(skill, level)) : std::nullopt;
    find<RichText>("Text_5")->setRuns(skillWords(skill.id, values, tone::plain, 20));
    showLevels(skill, level);
    showPrice(skill, level);
    showInspiration(skill, level);
}

void PetSkillView::showCells() {
    const std::int64_t gold = cache::Fortune().getMoneyByType(money::gold);
    for (std::size_t i = 0; i < skills_.size(); ++i) {
        Node* cell = find(text("cell_", i + 1));
        const std::int32_t level = levelIn(detail_.skillInfo, skills_[i].id);
        // The badge promises a raise that can go through: the skill is learnt, it is below both
        // the card's level and Maxlevel, and the gold covers one more level. At card level 30, a
        // skill at 30 gets none, while one at 29 with a price of 500 gets it from 500 gold on.
        const bool rises = level > 0 && level < std::min<std::int64_t>(levelOf(card()), Maxlevel) &&
                           skills_[i].price(level, level + 1) <= gold;
        cell->find("Image_4_1")->setVisible(i == chosen_);
        cell->find("Image_4_0_0")->setVisible(level == 0);
        setBadge(*cell, rises ? -1 : 0, {.inset = {18, 14}});
    }
}

void PetSkillView::showLevels(const CardSkill& skill, std::int32_t level) {
    const bool learnt = level > 0, ends = level >= Maxlevel;
    showIf(learnt, *find("Panel_39"));
    showIf(!learnt, *find("Panel_39_0"));
    // Tells which skill after the active ones this is. If activeSkills were 2, the fourth skill
    // (chosen_ 3) would give 3 + 1 - 2 = 2.
    find<Label>("Panel_39_0")->setText(uiText("PET_DEC_35", {static_cast<int>(chosen_ + 1 - activeSkills)}));
    showIf(!ends, *find("next_level"));
    showIf(!ends, *find("arrow"));
    showIf(ends, *find("full"));
    if (learnt) showSide(*find("Panel_39"), level, linesOf(skill.id, levelValues(skill, level)));
    // Also runs for a skill not yet learnt, which then shows what level 1 would give.
    if (!ends) showSide(*find("next_level"), level + 1, linesOf(skill.id, levelValues(skill, level + 1)));
}

void PetSkillView::showPrice(const CardSkill& skill, std::int32_t level) {
    const std::int64_t price = skill.price(level, level + 1), own = levelOf(card());
    const bool affordable = price <= cache::Fortune().getMoneyByType(money::gold);
    showIf(level > 0 && level < Maxlevel, *find("Panel_2"));
    find<Label>("Text_71")->setText(toText(price));
    find<Label>("Text_71")->setColor(affordable ? tone::good : tone::bad);
    // The card's level is tested before the gold, so the tip names the limit that more gold would
    // not lift. Skill 30, card 30 and player 35 give atCard. With the player at 30 too, the card
    // cannot be named as the obstacle, and the gold decides.
    verdict_ = level == own && own < cache::Player().getLevel() ? Verdict::atCard
               : affordable                                     ? Verdict::may
                                                                : Verdict::tooLittleGold;
}

void PetSkillView::showInspiration(const CardSkill& skill, std::int32_t level) {
    // Either row may be null: now before the first inspiration is reached, next after the last
    // one. With neither, the whole part is hidden.
    const SkillLevelRow *now = skill.inspiredAt(level), *next = skill.nextInspired(level);
    const std::string name = conf::Skill().getSkillName(skill.id);
    const auto show = [&](const char* side, const SkillLevelRow& row) {
        // The text gets the last three digits of the row's id, so 12003 would give 3.
        showSide(*find(side), row.level, {{row.dec_value, valueOf(&row)}},
                 text(name, uiText("PET_DEC_36", {row.id % 1000})));
    };
    showIf(now != nullptr, *find("Panel_39_43"));
    showIf(now == nullptr, *find("Panel_39_0_45"));
    showIf(next != nullptr, *find("Image_42_126"));
    showIf(next != nullptr, *find("next_inspiration"));
    showIf(now || next, *find("inspiration"));
    if (now) show("Panel_39_43", *now);
    if (!next) return;
    show("next_inspiration", *next);
    std::string intro = uiText("PET_DEC_33");
    // The first '#' of the text gives way to the caption of the coming inspiration. A text without
    // one is shown unchanged.
    if (const std::size_t mark = intro.find('#'); mark != intro.npos) intro.replace(mark, 1, next->dec_value);
    find<Label>("intro")->setText(intro);
}

void PetSkillView::raise(RaiseSkillAsk::Extent extent) {
    constexpr double pause = 0.8;
    const double now = engine().realTime().now();
    // A refused tap does not move lastTap_, so the pause runs from the last accepted one. Of taps
    // at 10.0, 10.5 and 10.9 seconds, the second is refused and the third passes.
    if (now - lastTap_ < pause) return G_TipsOfstr(uiText("EQUIPMENT_DEC28"));
    lastTap_ = now;
    // Both buttons share this verdict, which is reckoned from the price of a single level, also
    // when the request is for as many as possible.
    switch (verdict_) {
        case Verdict::may:
            return proxy::card().send_104013({.index = detail_.index, .type = extent, .skillId = skills_[chosen_].id});
        case Verdict::tooLittleGold: return G_TipsOfstr(uiText("NO_ENOUGH_JB"));
        case Verdict::atCard: return G_TipsOfstr(uiText("PET_DEC_34"));
    }
}
