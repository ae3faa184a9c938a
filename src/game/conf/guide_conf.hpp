#pragma once
// Tables that lead the player: steps and what is said in them, stories, and the functions that open at a level.
#include "game/base/conf.hpp"
#include "message/guide.hpp"

// One table for the chain of the first evenings, for guides that a screen or a reply triggers, and for what is said in
// battles.
struct GuideRow {
    static constexpr auto table = "guide_config";
    enum Pause : std::int32_t { none, untilCalled, last };
    enum NoMulti : std::int32_t { always, once, never };  // whether it is shown: also again after a new start

    std::int32_t id{};
    std::vector<std::int32_t> dialogues;  // what is said first
    std::vector<std::int32_t> rect;       // what to touch then: mode, x, y, width, height. None: nothing
    std::string control;                  // the element that is there. Out of reach, it holds nobody up
    std::int32_t real_pos{};              // which of several: the screen knows where it stands
    std::optional<std::int32_t> next;
    std::int32_t pause{};

    // Of the chain.
    std::int32_t start{};  // where it begins again for a player who left at this step
    std::int32_t no_multi{};
    std::string guideIds;  // the event that leads on
    std::int32_t stage{};  // or the victory

    // Of triggered guides: a screen's class, an event, or the id of a reply.
    std::string trigger_c;
    Value complete_c;  // without one it is over as soon as it is seen

    // Of scripted battles: a step is the first of these that it has, lines before all.
    std::int32_t model{};  // who takes the place of the fighter whose turn it is
    Value info;            // its army entry; or the cards of an evolution
    std::int32_t effect{};
    std::string movie, bgUrl;
    FIELDS(GuideRow, id, dialogues, rect, control, real_pos, next, pause, start, no_multi, guideIds, stage, trigger_c,
           complete_c, model, info, effect, movie, bgUrl);
};

// What somebody says, in pieces of their own look.
struct SaidPiece {
    std::string text;
    std::vector<std::int32_t> color;  // red, green, blue
    double size{};
    FIELDS(SaidPiece, text, color, size);
};
struct DialogueRow {
    static constexpr std::int32_t player = 1;  // as a picture: the player's own hero

    std::int32_t id{};
    std::int32_t img_id{};  // who says it: a card
    std::vector<SaidPiece> dec;
    std::string sound;
    std::optional<std::int32_t> yanchi;  // seconds before another line may sound
    FIELDS(DialogueRow, id, img_id, dec, sound, yanchi);
};

class GuideConf : public BaseConf {
public:
    GuideConf() : BaseConf("GuideConf") {}
    const Table<OpenFuncRow>& getOpenFunc() const { return openFunc_; }
    const GuideRow* getGuideById(std::int32_t id) const { return guides_.find(id); }
    const DialogueRow* getDialogueById(std::int32_t id) const { return dialogues_.find(id); }
    const Table<PlotContextRow>& getPlotContext() const { return plots_; }
    const PlotContextRow* getPlotContextById(std::int32_t id) const { return plots_.find(id); }
    const PlotDialogRow* getPlotDialog(std::int32_t id) const { return plotLines_.find(id); }
    const PlotRewardRow* getplotreward(std::int32_t id) const { return answers_.find(id); }

private:
    Table<OpenFuncRow> openFunc_;
    Table<GuideRow> guides_;
    Table<DialogueRow> dialogues_{"dialogue_config"};
    Table<PlotContextRow> plots_;
    Table<PlotDialogRow> plotLines_;
    Table<PlotRewardRow> answers_;
};

namespace conf {
GuideConf& guide();
}
