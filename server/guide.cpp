// How far a new player has been led, and what the stories that he answers are worth.
#include "message/guide.hpp"

#include "server/server.hpp"

namespace {

struct Led {
    std::int32_t guideId{};
    std::vector<std::int32_t> answeredPlots;
    FIELDS(Led, guideId, answeredPlots);
};

const RoleLogins position{[](Player& player, RoleLoginReply& reply) { reply.guideId = player.state<Led>().guideId; }};
const SeasonedPlayers knowsTheWay{[](Player& player) { player.state<Led>().guideId = guideFinished; }};

void save(Session& s, const GuideSaveAsk& ask) {
    // Zero and negative steps are ignored, and no reply is sent in either case.
    if (ask.guideId > 0) s.player().state<Led>().guideId = ask.guideId;
}

// --- stories ---

struct Stories {
    Table<PlotContextRow> plots;
    Table<PlotDialogRow> lines;
    Table<PlotRewardRow> answers;

    // A plot may hold several questions, and the answer counts if it belongs to one of them.
    bool canBeSaid(const PlotContextRow& plot, std::int32_t answer) const {
        return std::ranges::any_of(plot.question, [&](std::int32_t question) {
            const PlotDialogRow* line = lines.find(question);
            return line && std::ranges::count(line->answer, answer) > 0;
        });
    }
    const PlotContextRow* begunBy(std::int32_t condition, std::int32_t answer) const {
        // Follow-ups are skipped, so a conversation cannot be entered in the middle. The first
        // plot that fits wins.
        for (const PlotContextRow& plot : plots)
            if (plot.type != PlotContextRow::followUp && plot.condition == condition && canBeSaid(plot, answer))
                return &plot;
        return nullptr;
    }
    // Nothing, unless each answer belongs to the question that the one before has led to.
    std::optional<ItemEntries> worthOf(const PlotContextRow* plot, const std::vector<std::int32_t>& said) const {
        ItemEntries all;
        // Each answer must fit the current plot, and its yd_id then picks the next. If that leads
        // nowhere, plot becomes null, and one more answer voids the whole sum, not just its own
        // part.
        for (const std::int32_t id : said) {
            const PlotRewardRow* answer = answers.find(id);
            if (!plot || !answer || !canBeSaid(*plot, id)) return {};
            all.insert(all.end(), answer->reward.begin(), answer->reward.end());
            plot = plots.find(answer->yd_id);
        }
        return all;
    }
};

void rewardAnswers(Session& s, const PlotAnswersAsk& ask) {
    const Stories stories;
    // The empty list is caught first, as there would be no first answer to read.
    const PlotContextRow* plot = ask.plotDialog.empty() ? nullptr : stories.begunBy(ask.fbId, ask.plotDialog[0]);
    const auto gained = stories.worthOf(plot, ask.plotDialog);
    auto& before = s.player().state<Led>().answeredPlots;
    // Remembered by the opening plot, so going through the same story again with other answers
    // brings no second reward.
    if (!plot || !gained || std::ranges::count(before, plot->id)) return s.refuse<PlotAnswersReply>(status::notUsable);
    before.push_back(plot->id);
    s.player().give(*gained);
    s.reply(PlotAnswersReply{*gained});
}

const Handlers guide{on<GuideSaveAsk>(save), on<PlotAnswersAsk>(rewardAnswers)};

}  // namespace
