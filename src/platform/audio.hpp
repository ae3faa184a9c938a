#pragma once
// One music track and overlapping effects. Without a window, a sound device or a file everything is silent.
#include <memory>
#include <string>

class Audio {
public:
    Audio();
    ~Audio();
    Audio(const Audio&) = delete;
    Audio& operator=(const Audio&) = delete;

    void playMusic(const std::string& file, bool loop);
    void stopMusic();
    void pauseMusic();
    void resumeMusic();
    bool musicPlaying() const;
    void setMusicVolume(float volume);  // 0 to 1

    int playEffect(const std::string& file, bool loop = false);  // a handle; 0: none
    void stopEffect(int handle);
    void pauseEffect(int handle);
    void setEffectVolume(float volume);

private:
    struct State;
    std::unique_ptr<State> state_;
};
