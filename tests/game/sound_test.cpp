/*
 * Runs the sound manager inside a whole client and judges it from outside: by whether music plays,
 * by the numbers kept in the stored settings, and by the cue names that the console reports. A tap
 * on the console collects those names in a list. A name is reported just once, so each cue that is
 * played here has a name of its own.
 */
#include "game/manager/sound_mgr.hpp"

#include <gmock/gmock.h>

#include "game/utils/user_default.hpp"
#include "support/running.hpp"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using namespace user_default_keys;

// Cues without a file: the console tells of each that is tried for the first time.
struct Sound : testing::Test {
    Running client;
    std::vector<std::string> tried;
    ConsoleTap tap{[this](std::string_view line) {
        constexpr std::string_view start = "Sound sound/";
        // The position of ".wav" counts from the start of the line, so the length of the prefix is
        // taken off: in "Sound sound/on.wav" that is 14 - 12 = 2, which leaves "on".
        if (line.starts_with(start)) tried.emplace_back(line.substr(start.size(), line.find(".wav") - start.size()));
    }};
    SoundMgr& sound = mgr::Sound();
};

TEST_F(Sound, MusicFollowsTheSwitch) {
    sound.playMainMusic();
    EXPECT_TRUE(client.app.audio.musicPlaying());
    sound.openMusic(false);
    EXPECT_FALSE(client.app.audio.musicPlaying());
    EXPECT_EQ(MyUserDefault::getIntegerForKey(OPEN_MUSIC), 2);

    sound.playMusic("later", true);  // remembered, not played
    EXPECT_THAT(tried, IsEmpty());
    sound.openMusic(true);
    EXPECT_THAT(tried, ElementsAre("later"));
    EXPECT_EQ(MyUserDefault::getIntegerForKey(OPEN_MUSIC), 1);
}

TEST_F(Sound, AJingleLeadsBackToTheTuneOfThePlace) {
    sound.playMainMusic();
    const std::string town = sound.music();
    sound.playRoleLevelUp();
    // The place changes while the jingle still plays, so its end must lead to the new tune and not
    // to the one it interrupted.
    sound.enterPlace("bg_map");
    EXPECT_NE(sound.music(), town);
    client.run(1);
    EXPECT_EQ(sound.music(), "bg_map");
    EXPECT_TRUE(client.app.audio.musicPlaying());

    sound.playRoleLevelUp();
    sound.openMusic(false);
    client.run(1);
    EXPECT_FALSE(client.app.audio.musicPlaying());
}

TEST_F(Sound, EffectsFollowTheSwitch) {
    sound.openSound(false);
    sound.playSound("off");
    sound.openSound(true);
    sound.playSound("on");
    EXPECT_THAT(tried, ElementsAre("on"));
}

TEST_F(Sound, ThePhonesSwitchRespectsThePlayers) {
    struct Case {
        int music, effects;  // as stored: 0 never, 1 on, 2 off
        bool phone, musicOn, effectsOn;
    };
    for (const auto& [music, effects, phone, musicOn, effectsOn] :
         {Case{0, 0, true, true, true}, Case{0, 0, false, false, false}, Case{2, 1, true, false, true},
          Case{1, 2, true, true, false}, Case{1, 1, false, false, false}}) {
        MyUserDefault::setIntegerForKey(OPEN_MUSIC, music);
        MyUserDefault::setIntegerForKey(OPEN_SOUND, effects);
        // The phone can mute what the player left on, but not turn on what he switched off: with 2
        // and 1 stored and the phone on, music stays off and effects play.
        sound.sdkSound(phone);
        EXPECT_EQ(sound.isOpenMusic(), musicOn) << music << effects << phone;
        EXPECT_EQ(sound.isOpenSound(), effectsOn) << music << effects << phone;
        sound.init();  // the login screen comes later
        EXPECT_EQ(sound.isOpenMusic(), musicOn) << music << effects << phone;
        EXPECT_EQ(sound.isOpenSound(), effectsOn) << music << effects << phone;
    }
}

TEST_F(Sound, AMutedPhoneStaysMutedInANewClient) {
    sound.sdkSound(false);
    client.app.restart();
    client.run(0.2);
    mgr::Sound().init();
    EXPECT_FALSE(mgr::Sound().isOpenMusic() || mgr::Sound().isOpenSound());
}

TEST_F(Sound, CooledCuesDoNotPileUp) {
    client.run(0.1);
    sound.playCoolSound("first");
    sound.playCoolSound("second");
    sound.playSound("plain");
    client.run(1);
    // The pause holds between different cues, and a cue that comes too early is dropped, not
    // queued: fourth falls 1.5 seconds into the three of third, fifth comes when they are over.
    sound.playCoolSound("third", 3);
    client.run(1.5);
    sound.playCoolSound("fourth");
    client.run(1.5);
    sound.playCoolSound("fifth");
    EXPECT_THAT(tried, ElementsAre("first", "plain", "third", "fifth"));
}

}  // namespace
