/*
 * Plays music and effects through SDL_mixer and remembers what was asked for when there is no
 * sound. `State::audible` opens the device on first need, and the volumes kept in `State` are
 * applied then and at each change. Effects are known outside by handles that count up, not by
 * channels, which the mixer uses again. Trouble with a file is printed once and otherwise leads to
 * silence.
 */
#include "platform/audio.hpp"

#include <SDL.h>
#include <SDL_mixer.h>

#include <array>
#include <set>

#include "platform/console.hpp"
#include "platform/engine.hpp"
#include "platform/owned.hpp"

namespace {

using Music = Owned<Mix_Music, Mix_FreeMusic>;
using Effect = Owned<Mix_Chunk, Mix_FreeChunk>;

// The mixer counts repeats: -1 is without end, 0 plays once.
int loops(bool loop) { return loop ? -1 : 0; }
// 0.5 becomes 64 of 128; the clamp comes first, so values outside 0 to 1 are harmless to the
// mixer.
int mixerVolume(float volume) { return static_cast<int>(std::lround(std::clamp(volume, 0.0F, 1.0F) * MIX_MAX_VOLUME)); }

}  // namespace

struct Audio::State {
    enum class Device { untried, open, none } device{};
    float musicVolume{1}, effectVolume{1};
    Music music;
    bool imagined{};  // music that would play if anybody listened
    bool paused{};
    std::map<std::string, Effect> effects;
    // 0 marks a channel not used so far.
    std::array<int, 32> handles{};  // of the effects, by channel
    int lastHandle{};
    std::set<std::string> reported;

    ~State() {
        if (device != Device::open) return;
        // Music and effects must be freed while the mixer is still open; as members they would go
        // only after this body.
        music.reset();
        effects.clear();
        Mix_CloseAudio();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }

    // The device is opened for the first sound. Without a window nobody listens.
    bool audible() {
        // Without video the device stays `untried`, so a window opened later still brings sound.
        if (device == Device::untried && SDL_WasInit(SDL_INIT_VIDEO)) {
            const bool opened =
                SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 2048) == 0;
            device = opened ? Device::open : Device::none;
            // As many channels as `handles` has places, so a channel number is a valid index
            // there.
            if (opened) Mix_AllocateChannels(static_cast<int>(handles.size()));
            else print("No sound: ", SDL_GetError());
            applyVolumes();
        }
        return device == Device::open;
    }

    void applyVolumes() const {
        if (device != Device::open) return;
        Mix_VolumeMusic(mixerVolume(musicVolume));
        Mix_Volume(-1, mixerVolume(effectVolume));
    }

    std::optional<std::string> find(const std::string& file) {
        const auto path = engine().files().find(file);
        if (!path) report(file, "not there");
        return path ? std::optional(path->string()) : std::nullopt;
    }

    void report(const std::string& file, std::string_view why) {
        // `insert` tells whether the file is new here; a second reason for the same file is not
        // printed.
        if (reported.insert(file).second) print("Sound ", file, ": ", why);
    }

    Mix_Chunk* effect(const std::string& file) {
        const auto path = find(file);
        // The file is sought first, so a missing one is reported even when nobody listens.
        if (!path || !audible()) return nullptr;
        auto& effect = effects[file];
        if (!effect) {
            const Owned<SDL_RWops, SDL_RWclose> opened(SDL_RWFromFile(path->c_str(), "rb"));
            // The 0 leaves closing the file to `opened`. The loaded effect stays in the map
            // because the mixer plays from it without a copy.
            effect.reset(Mix_LoadWAV_RW(opened.get(), 0));
        }
        if (!effect) report(file, Mix_GetError());
        return effect.get();
    }

    void withChannel(int handle, auto change) {
        const auto channel = std::ranges::find(handles, handle);
        // If handle 5 had channel 2 and handle 9 plays there now, 5 is not found and the newer
        // sound goes on. Handle 0 would match unused channels, hence the test.
        if (handle != 0 && channel != handles.end()) change(static_cast<int>(channel - handles.begin()));
    }
};

Audio::Audio() : state_(std::make_unique<State>()) {}
Audio::~Audio() = default;

void Audio::playMusic(const std::string& file, bool loop) {
    stopMusic();
    const auto path = state_->find(file);
    if (path && state_->audible()) {
        state_->music.reset(Mix_LoadMUS(path->c_str()));
        if (!state_->music || Mix_PlayMusic(state_->music.get(), loops(loop)) != 0)
            state_->report(file, Mix_GetError());
    } else {
        // Only a loop is imagined: when music played once would have ended is not known here.
        state_->imagined = path && loop;
    }
}

void Audio::stopMusic() {
    state_->music.reset();  // ends it, too
    state_->imagined = state_->paused = false;
}

void Audio::pauseMusic() {
    state_->paused = true;
    if (state_->music) Mix_PauseMusic();
}

void Audio::resumeMusic() {
    state_->paused = false;
    if (state_->music) Mix_ResumeMusic();
}

bool Audio::musicPlaying() const {
    const bool begun = state_->music ? Mix_PlayingMusic() != 0 : state_->imagined;
    // The mixer counts paused music as playing, so the flag has to decide.
    return begun && !state_->paused;
}

void Audio::setMusicVolume(float volume) {
    state_->musicVolume = volume;
    state_->applyVolumes();
}

int Audio::playEffect(const std::string& file, bool loop) {
    Mix_Chunk* effect = state_->effect(file);
    const int channel = effect ? Mix_PlayChannel(-1, effect, loops(loop)) : -1;
    // No channel is given when all 32 are busy or the effect could not be loaded; the handle is
    // then 0.
    return channel < 0 ? 0 : state_->handles.at(static_cast<std::size_t>(channel)) = ++state_->lastHandle;
}

void Audio::stopEffect(int handle) { state_->withChannel(handle, Mix_HaltChannel); }

void Audio::pauseEffect(int handle) { state_->withChannel(handle, Mix_Pause); }

void Audio::setEffectVolume(float volume) {
    state_->effectVolume = volume;
    state_->applyVolumes();
}
