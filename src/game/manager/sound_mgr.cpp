/*
 * Plays music and effects through app().audio, as far as the switches allow. curMusic_ is kept
 * even while music is off, so that openMusic and sdkSound can start it later. place_ names the
 * tune that leadBack returns to once a tune without loop has ended.
 */
#include "game/manager/sound_mgr.hpp"

#include <cmath>

#include "game/conf/sys_conf.hpp"
#include "game/manager/app.hpp"
#include "game/utils/user_default.hpp"
#include "platform/chance.hpp"

FEATURE(mgr, Sound, SoundMgr)

namespace {

using namespace user_default_keys;

std::string fileOf(const std::string& cue) { return text("sound/", cue, ".wav"); }
void storeVolume(const char* key, float volume) { MyUserDefault::setIntegerForKey(key, std::lround(volume * 100)); }
// Whole seconds, so a cooldown counts beats of the clock: a cue at 10.9 s with 1 second sets
// coolUntil_ to 11, and the next may sound at 11.0, a tenth of a second later.
double beat() { return std::floor(engine().realTime().now()); }

}  // namespace

void SoundMgr::init() {
    if (!MyUserDefault::isOn(OPEN_MUSIC)) openMusic(false);
    else isOpenMusic_ = app().nous.hasSound;
    isOpenSound_ = app().nous.hasSound && MyUserDefault::isOn(OPEN_SOUND);
    app().audio.setEffectVolume(MyUserDefault::isOn(SOUND_VOLUME) ? 1 : 0);
}

void SoundMgr::openMusic(bool isOn) {
    isOpenMusic_ = isOn;
    MyUserDefault::setOn(OPEN_MUSIC, isOn);
    if (!isOn) stopMusic();
    else if (!app().audio.musicPlaying()) start();
}

void SoundMgr::openSound(bool isOn) {
    isOpenSound_ = isOn;
    MyUserDefault::setOn(OPEN_SOUND, isOn);
    MyUserDefault::setOn(SOUND_VOLUME, isOn);
    app().audio.setEffectVolume(isOn ? 1 : 0);
}

void SoundMgr::sdkSound(bool isOn) {
    app().nous.hasSound = isOn;
    isOpenSound_ = isOn && MyUserDefault::isOn(OPEN_SOUND);
    if (isOn && MyUserDefault::isOn(OPEN_MUSIC)) return openMusic(true);
    // The stored switch stays untouched, unlike in openMusic(false), so the player's choice holds
    // again once the phone's sound is back.
    isOpenMusic_ = false;
    stopMusic();
}

// --- music ---

void SoundMgr::start() {
    if (curMusic_.cue.empty()) return;
    app().audio.playMusic(fileOf(curMusic_.cue), curMusic_.loop);
    leadBack();
}

void SoundMgr::leadBack() {
    constexpr double pause = 0.5;
    leadingBack_.stop();
    if (curMusic_.loop) return;
    // playMainMusic plays a loop, and through start and leadBack that stops this timer.
    leadingBack_ = engine().realTime().every(pause, [this] {
        if (!app().audio.musicPlaying()) playMainMusic();
    });
}

void SoundMgr::playMusic(const std::string& cue, bool loop) {
    if (curMusic_.cue == cue && app().audio.musicPlaying()) return;
    curMusic_ = {cue, loop};
    if (isOpenMusic_) start();
}

// A battle that has begun there goes on undisturbed.
void SoundMgr::enterPlace(const std::string& cue) {
    // Asked before place_ changes: the new tune starts now only if the old place's tune is the
    // current one. During other music just place_ changes, for the next playMainMusic.
    const bool isHeard = curMusic_.cue == place_;
    place_ = cue.empty() ? town : cue;
    if (isHeard) playMainMusic();
}

void SoundMgr::stopMusic() {
    leadingBack_.stop();
    app().audio.stopMusic();
}
void SoundMgr::pauseMusic() {
    if (!isOpenMusic_) return;
    // Otherwise the timer could take the pause for the end of the tune; resumeMusic starts it
    // again.
    leadingBack_.stop();
    app().audio.pauseMusic();
}
void SoundMgr::resumeMusic() {
    if (!isOpenMusic_) return;
    app().audio.resumeMusic();
    leadBack();
}

// --- effects ---

void SoundMgr::playSound(const std::string& cue, bool loop) {
    // A second play of the same cue overwrites the number of the first, so stopSound and
    // pauseSound reach only the latest.
    if (isOpenSound_) playing_[cue] = app().audio.playEffect(fileOf(cue), loop);
}

void SoundMgr::stopSound(const std::string& cue) {
    if (const auto playing = playing_.extract(cue)) app().audio.stopEffect(playing.mapped());
}

void SoundMgr::pauseSound(const std::string& cue) {
    if (const auto playing = playing_.find(cue); playing != playing_.end()) app().audio.pauseEffect(playing->second);
}

void SoundMgr::playCoolSound(const std::string& cue, double seconds) {
    if (beat() < coolUntil_) return;
    stopSound(viewSound_);
    playSound(cue);
    viewSound_ = cue;
    coolUntil_ = beat() + seconds;
}

void SoundMgr::playTanxian() { playSound(chance(2) ? "ui_tangxian_1" : "ui_tangxian_2"); }

// --- volumes ---

void SoundMgr::setMusicVolume(float volume) {
    app().audio.setMusicVolume(volume);
    storeVolume(MUSIC_VOLUME, volume);
}

void SoundMgr::setSoundVolume(float volume) {
    app().audio.setEffectVolume(volume);
    storeVolume(SOUND_VOLUME, volume);
}

void G_PlaySoundByid(std::int32_t id) {
    const SysSoudRow* row = conf::Sys().getItemById(id);
    if (!row) return;
    switch (row->value) {
        case 1: return mgr::Sound().playSound(row->name);
        case 2: return mgr::Sound().playCoolSound(row->name);
        // Music from the table doesn't loop, so the tune of the place follows it.
        default: return mgr::Sound().playMusic(row->name);
    }
}
