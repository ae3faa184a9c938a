/*
 * Checks music and sound effects with silent WAV files made on the spot. One test runs without SDL
 * video, where nothing sounds but the state of the music is still kept; the other uses SDL's dummy
 * drivers, so no screen or sound card is needed. Console lines are gathered to see that a bad file
 * is reported once.
 */
#include "platform/audio.hpp"

#include <SDL2/SDL.h>
#include <gmock/gmock.h>

#include "platform/console.hpp"
#include "platform/engine.hpp"
#include "platform/files.hpp"
#include "support/folder.hpp"
#include "support/waiting.hpp"

namespace {

// Builds a WAV file of 16-bit mono samples at 44100 Hz. Numbers are written lowest byte first, as
// the format demands; 2205 samples give 4410 data bytes and a RIFF size of 4446.
std::string silence(std::uint32_t samples) {
    const auto little = [](std::uint32_t number, int bytes) {
        std::string text;
        for (int i = 0; i < bytes; ++i) text += static_cast<char>(number >> (8 * i));
        return text;
    };
    return "RIFF" + little(36 + samples * 2, 4) + "WAVEfmt " + little(16, 4) + little(1, 2) + little(1, 2) +
           little(44100, 4) + little(88200, 4) + little(2, 2) + little(16, 2) + "data" + little(samples * 2, 4) +
           std::string(samples * 2, '\0');
}

class Sound : public ::testing::Test {
protected:
    static EngineOptions in(const TestFolder& folder) {
        EngineOptions options;
        options.writable = folder.path();
        return options;
    }

    TestFolder folder;
    Engine engine{in(folder)};
    // A member so that both files exist before a test body starts: 441000 samples last 10 s, 2205
    // last 0.05 s.
    bool written =
        writeFileSafely(folder / "long.wav", silence(441000)) && writeFileSafely(folder / "short.wav", silence(2205));
    std::vector<std::string> lines;
    ConsoleTap tap{[this](std::string_view line) { lines.emplace_back(line); }};
};

TEST_F(Sound, WithoutAWindowAllIsSilentAndTheMusicStillKnown) {
    Audio audio;
    audio.playMusic("long.wav", true);
    EXPECT_TRUE(audio.musicPlaying());
    audio.pauseMusic();
    EXPECT_FALSE(audio.musicPlaying());
    audio.resumeMusic();
    EXPECT_TRUE(audio.musicPlaying());
    // A missing file ends the music that was playing, and asking twice yields one line.
    for (int i = 0; i < 2; ++i) audio.playMusic("none.wav", true);
    EXPECT_FALSE(audio.musicPlaying());
    EXPECT_EQ(audio.playEffect("short.wav"), 0);
    EXPECT_THAT(lines, ::testing::ElementsAre(::testing::HasSubstr("none.wav")));
}

TEST_F(Sound, MusicAndEffectsPlaySideBySide) {
    ::setenv("SDL_VIDEODRIVER", "dummy", 1);
    ::setenv("SDL_AUDIODRIVER", "dummy", 1);
    // SDL reads the driver variables when it starts a subsystem, so they are set before this.
    ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_VIDEO), 0);
    Audio audio;
    audio.setEffectVolume(0.5F);
    audio.playMusic("short.wav", false);
    EXPECT_TRUE(audio.musicPlaying());
    const int first = audio.playEffect("long.wav"), second = audio.playEffect("long.wav", true);
    EXPECT_GT(first, 0);
    EXPECT_GT(second, first);
    audio.stopEffect(first);
    // Stopping an effect that is already stopped must do no harm.
    audio.stopEffect(first);
    // The short music isn't looped and ends by itself, so the test waits for it.
    EXPECT_TRUE(happens([&] { return !audio.musicPlaying(); }));
    audio.playMusic("long.wav", true);
    audio.pauseMusic();
    EXPECT_FALSE(audio.musicPlaying());
    writeFileSafely(folder / "broken.wav", "not a sound");
    audio.playMusic("broken.wav", true);
    EXPECT_FALSE(audio.musicPlaying());
    EXPECT_EQ(audio.playEffect("broken.wav"), 0);
    // Music and effect both failed on the same file, which is reported once.
    EXPECT_EQ(lines.size(), 1u);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

}  // namespace
