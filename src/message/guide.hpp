#pragma once
// How far a new player has been led, and the stories that he answers.
#include "message/item.hpp"

inline constexpr std::int32_t guideFinished = 9999;  // in place of a step

struct GuideSaveAsk {
    static constexpr int id = 101010, reply = 0;
    std::int32_t guideId{};
    FIELDS(GuideSaveAsk, guideId);
};
struct GuideSaveReply {  // nobody waits for it
    static constexpr int id = 501010;
    FIELDS(GuideSaveReply);
};

struct PlotAnswersAsk {
    static constexpr int id = 107011;
    std::int32_t fbId{};  // what began the story: a chapter, a stage, or the player's level
    std::vector<std::int32_t> plotDialog;
    FIELDS(PlotAnswersAsk, fbId, plotDialog);
};
struct PlotAnswersReply {
    static constexpr int id = 507011;
    ItemEntries itemList;
    FIELDS(PlotAnswersReply, itemList);
};

// --- stories, as client and server read them ---

struct PlotContextRow {
    static constexpr auto table = "plot_context";
    static constexpr std::int32_t followUp = 99;  // it begins with an answer

    std::int32_t id{};
    std::int32_t type{};                            // what begins it, see plot_condition
    std::int32_t condition{};                       // which chapter, stage or level
    std::vector<std::vector<std::int32_t>> dialog;  // by the player's sex
    std::vector<std::int32_t> question;             // likewise: the line that asks, after all others
    FIELDS(PlotContextRow, id, type, condition, dialog, question);

    // Whoever has nothing of his own has the first.
    template <class Entry>
    static const Entry* ofSex(const std::vector<Entry>& entries, std::int32_t sex) {
        const auto own = static_cast<std::size_t>(sex - 1);
        return entries.empty() ? nullptr : &entries[own < entries.size() ? own : 0];
    }
};

struct PlotSpeaker {
    std::string name;
    std::int32_t picture{};  // a card
    double scale{};
    FIELDS(PlotSpeaker, name, picture, scale);
};
struct PlotDialogRow {
    static constexpr auto table = "plot_dialog";
    std::int32_t id{};
    std::string context;
    std::string target;  // who speaks: a on the left, b on the right
    std::optional<PlotSpeaker> role_a, role_b;
    std::string bg_Image, mood;
    std::vector<std::int32_t> answer;  // what can be said to it
    FIELDS(PlotDialogRow, id, context, target, role_a, role_b, bg_Image, mood, answer);
};

struct PlotRewardRow {
    static constexpr auto table = "plot_reward";
    std::int32_t id{};
    std::string context;
    std::int32_t yd_id{};     // the story goes on with this one
    std::int32_t speak_id{};  // a line right behind the answer
    ItemEntries reward;
    FIELDS(PlotRewardRow, id, context, yd_id, speak_id, reward);
};

struct OpenFuncRow {  // what opens with a level
    static constexpr auto table = "open_func";
    static constexpr std::int32_t timedThing = 4000;  // never opens: the popup's other panel

    std::int32_t id{}, index{}, level{};
    std::string win_name;    // the key of its screen
    std::int32_t guid_id{};  // the step that leads there
    std::string img_id, font, dec;
    FIELDS(OpenFuncRow, id, index, level, win_name, guid_id, img_id, font, dec);
};
