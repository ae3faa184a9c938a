// What scripted battles put before an action: dialogues, transformations, sights and films.
#include "game/common/evolution.hpp"
#include "game/conf/guide_conf.hpp"
#include "game/manager/fight/bout.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guide.hpp"
#include "message/item_kinds.hpp"
#include "platform/engine.hpp"
#include "platform/video.hpp"

namespace {

constexpr std::int32_t evolution = 99, film = 999;  // of the column `effect`
// On win32 `playsFilms` is false and this sight runs instead of a film that stands alone in its
// row.
constexpr std::int32_t beforeFilm = 404866, inPlaceOfFilm = 404146;

bool playsFilms() { return vars().platform != "win32"; }

// For what can report its end more than once.
template <class Then>
Then onlyOnce(const Then& next) {
    // The flag is shared by all copies of the returned callable, so a sight that gets it both as
    // event and as end handler still goes on one time in total.
    return [next, done = std::make_shared<bool>()] {
        if (!std::exchange(*done, true)) next();
    };
}

}  // namespace

// Walks the guide ids one by one: each `next` calls this again with the following place, and past
// the last one the fight itself starts. An id without a row is skipped.
void Bout::guideStep(std::size_t place) {
    progress();
    if (place >= record_.guide.size()) return combatStep();
    const Then next = mine([this, place] { guideStep(place + 1); });
    if (const GuideRow* row = conf::guide().getGuideById(record_.guide[place])) playGuide(*row, next);
    else next();
}

// The columns are tried in this order and the first filled one decides, so a row with dialogues
// never shows its model or film. Each branch has to lead to `next`, or the battle stops at this
// row.
void Bout::playGuide(const GuideRow& row, const Then& next) {
    if (!row.dialogues.empty()) {
        // Reading may take longer than the phase's patience, which would end the bout. The
        // `progress` in guideStep starts it again afterwards.
        rest();
        mgr::Guide().startFightPlot({.id = row.id, .endPlotCall = next});
    } else if (row.model) {
        ArmyEntry entry = fromValue<ArmyEntry>(row.info);
        // The figure comes in at the slot of this bout, whatever index the row's own entry
        // carries, and replaces the one standing there.
        entry.index = slot_;
        stage_.updatePlate(entry);
        fighters_.enter(entry, Fighters::modelOf(row.model), next);
    } else if (row.effect == evolution) {
        playEvolution(row.info, next);
    } else if (row.effect == film) {
        // `row` is held by reference until the sight is over, so the table must keep its rows in
        // place that long.
        playSight(beforeFilm, [this, &row, next] { playsFilms() ? playFilm(row.movie, next) : next(); });
    } else if (row.effect) {
        playSight(row.effect, next);
    } else if (!row.movie.empty()) {
        playsFilms() ? playFilm(row.movie, next) : playSight(inPlaceOfFilm, next);
    } else if (row.bgUrl.empty() || !mgr::ViewMgr().showView(view::GUIDE_VIEW2, next)) {
        next();
    }
}

// From the card as it begins to its third form. The player closes the show.
void Bout::playEvolution(const Value& cards, const Then& next) {
    const auto form = [&](int place, std::int64_t stage) {
        return PackItem{.mId = static_cast<ItemId>(cards[place].integer()),
                        .propertys = {{item_property::STAGE, stage}}};
    };
    rest();
    G_playerJingjie(form(0, 0), form(1, 2), *stage_.getCoverLayer(), [next] {
        next();
        mgr::Sound().playFightHardMusic();
    });
}

// On with its first event, or at its end where it has none.
void Bout::playSight(std::int32_t effect, const Then& next) {
    const Then once = onlyOnce(next);
    const Size screen = engine().screen();
    const EffectRequest sight{.id = effect,
                              .addTo = &stage_,
                              .at = Point{screen.width / 2, screen.height / 2},
                              .depth = 100000,
                              .triggerFun = [once](const std::string&) { once(); },
                              .endCallFunc = once};
    // A sight that did not start will report neither event nor end, so the bout goes on from here.
    if (!stage_.playEffect(sight)) once();
}

void Bout::playFilm(const std::string& movie, const Then& next) {
    rest();
    auto* player = stage_.getTopLayer()->add<VideoPlayer>();
    player->setSize(engine().screen());
    player->onEvent([player, once = onlyOnce(next)](VideoPlayer::Event event) {
        // A pause closes the film just as its completion does, and as both may be reported, `next`
        // is guarded by `onlyOnce`.
        if (event != VideoPlayer::Event::paused && event != VideoPlayer::Event::completed) return;
        player->remove();
        once();
    });
    player->play(text("video/", movie, ".mp4"));
}
