/*
 * Turns one championship battle into a match row with both towns in its title and a replay behind
 * its button.
 */
#include "game/views/championship/video_row.hpp"

#include "game/common/abroad.hpp"
#include "game/common/battles.hpp"
#include "game/widgets/match_row.hpp"

void showVideo(Node& row, const ChampionshipVideo& video, const std::string& title, std::function<void()> before) {
    const NameAbroad one = partsOf(video.preRoleNameA), other = partsOf(video.preRoleNameB);
    row.find<Label>("title")->setText(text(title, "  ", uiText("ABROAD_TOWNS", {one.town, other.town})));
    const auto play = [id = video.frId, before = std::move(before)] {
        before();
        startBattle(ChampionshipReplayAsk{id});
    };
    // A video without frId gets no play handler. Otherwise before() runs ahead of startBattle().
    showMatch(row, one.name, other.name, video.hasWonA(), video.frId ? std::function<void()>(play) : nullptr);
}
