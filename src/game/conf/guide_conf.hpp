#pragma once
// Tables that lead the player: so far the functions that open at a level, the steps, and what is said in them.
#include "game/base/conf.hpp"

struct OpenFuncRow {
    std::int32_t id{}, index{}, level{};
    std::string win_name;  // the key of its screen
    std::int32_t guid_id{};
    std::string img_id, font, dec;
    FIELDS(OpenFuncRow, id, index, level, win_name, guid_id, img_id, font, dec);
};

struct GuideRow {
    std::int32_t id{};
    std::vector<std::int32_t> dialogues;  // what is said first
    std::vector<std::int32_t> rect;       // what to touch then: mode, x, y, width, height. None: nothing
    std::int32_t effect{};

    // Of scripted battles: a step is the first of these that it has, lines before all.
    std::int32_t model{};  // who takes the place of the fighter whose turn it is
    Value info;            // its army entry; or the cards of an evolution
    std::string movie, bgUrl;
    FIELDS(GuideRow, id, dialogues, rect, effect, model, info, movie, bgUrl);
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

private:
    Table<OpenFuncRow> openFunc_{"open_func"};
    Table<GuideRow> guides_{"guide_config"};
    Table<DialogueRow> dialogues_{"dialogue_config"};
};

namespace conf {
GuideConf& guide();
}
