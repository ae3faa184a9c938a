#pragma once
// Music and effects by cue id, and the player's switches for them. Music replaces the music before it, and what plays
// once is followed by the tune of the place; effects play side by side, but the cues of opening screens are cooled:
// they do not pile up.
#include <cstdint>
#include <map>
#include <string>

#include "game/base/features.hpp"
#include "platform/timers.hpp"

class SoundMgr : public Feature {
public:
    void init();              // takes over the switches that this player has stored
    void openMusic(bool on);  // the switches of the settings screen, which are stored
    void openSound(bool on);
    void sdkSound(bool on);  // the phone's own switch
    bool isOpenMusic() const { return isOpenMusic_; }
    bool isOpenSound() const { return isOpenSound_; }

    // The music that plays already goes on undisturbed. While music is off, this is what starts when it is switched on.
    void playMusic(const std::string& cue, bool loop = false);
    const std::string& music() const { return curMusic_.cue; }
    void enterPlace(const std::string& cue);  // which has music of its own; "": back to the town
    void stopMusic();
    void pauseMusic();
    void resumeMusic();

    void playSound(const std::string& cue, bool loop = false);
    void stopSound(const std::string& cue);
    void pauseSound(const std::string& cue);
    // Nothing while an earlier cue cools down; else it takes the place of that cue.
    void playCoolSound(const std::string& cue, double seconds = 1);

    void setMusicVolume(float volume);  // 0 to 1
    void setSoundVolume(float volume);

    // --- cues by name ---
    void playLoginMusic() { playMusic("bg_login", true); }
    void playMainMusic() { playMusic(place_, true); }  // of the place where the player is
    void playFightMusic() { playMusic("bg_zhandoubeijingyinyue", true); }
    void playFightHardMusic() { playMusic("bg_zhandou_hard", true); }
    void playFightSuccess() { playMusic("ui_guanqiashengli"); }
    void playFightFailture() { playMusic("ui_guanqiashibai"); }
    void playRoleLevelUp() { playMusic("ui_shengji"); }
    void playVeldoShouJinHua() { playMusic("ui_veldojinhua"); }

    void playGetGood() { playSound("ui_huodewuping"); }
    void playQianghua() { playSound("ui_qianghua"); }
    void playTanxian();  // one of two
    void playFightPrepare() { playSound("fight_zhunbei"); }
    void playViewZhaoCai() { playSound("view_zaocai"); }
    void playDice() { playSound("ui_touzi"); }
    void playHop() { playSound("ui_tiaoge"); }
    void playXingXing() { playSound("view_win_xingxing"); }
    void playViewTVX() { playSound("view_torvalix"); }
    void playLoginDaoGuang() { playSound("denglujiemiandaoguangyin1"); }
    void playNpcSpeak(const std::string& cue) { playSound(cue); }

    void playChoujiang() { playCoolSound("ui_choujiang"); }
    void playViewVip() { playCoolSound("view_vip"); }
    void playViewCZ() { playCoolSound("view_chongzhi"); }
    void playViewHY() { playCoolSound("view_haoyou"); }
    void playViewRW() { playCoolSound("view_renwu"); }
    void playViewQianghua() { playCoolSound("view_qianghua"); }
    void playViewJJC() { playCoolSound("view_jingjichang"); }
    void playViewShenYuan() { playCoolSound("view_shenyuan"); }
    void playViewGonghui() { playCoolSound("view_gonghui"); }
    void playViewGonghuiFuben() { playCoolSound("view_gonghuifuben"); }
    void playViewGonghuiShangdian() { playCoolSound("view_gonghuishangdian"); }
    void playViewXunshoushidasai() { playCoolSound("view_xunshoushidasai"); }
    void playViewXunshoushizhiwang() { playCoolSound("view_xunshoushizhiwang"); }
    void playViewZhaocaiShuohua() { playCoolSound("view_zhaocai_shuohua"); }
    void playViewDL() { playCoolSound("view_denglu"); }
    void playViewHC() { playCoolSound("view_hecheng"); }
    void playViewTX() { playCoolSound("view_tanxian"); }
    void playViewZY() { playCoolSound("view_zhanyi"); }
    void playViewDuiXing() { playCoolSound("view_duixing"); }
    void playViewChengjiu() { playCoolSound("view_chengjiu"); }
    void playViewDaojushangdian() { playCoolSound("view_daojushangdian"); }
    void playViewGonghuiPvp() { playCoolSound("view_gonghui_pvp"); }
    void playViewGonghuiKeji() { playCoolSound("view_gonghuikeji"); }
    void playViewGonghuiYanfa() { playCoolSound("view_gonghuiyanfa"); }
    void playViewShenmishangdian() { playCoolSound("view_shenmishangdian"); }

private:
    struct Music {
        std::string cue;
        bool loop{};
    };
    static constexpr const char* town = "bg_zhuchengbeijingyinyue";
    void start();
    void leadBack();

    bool isOpenMusic_{true}, isOpenSound_{true};
    Music curMusic_;
    std::string place_{town};
    Timer leadingBack_;                   // from what plays once
    std::map<std::string, int> playing_;  // the last play of each cue
    std::string viewSound_;               // the last cooled cue
    double coolUntil_{};                  // in beats of the clock, which are a second long
};

// The sound of a screen that opens, by its row in the table.
void G_PlaySoundByid(std::int32_t row);

namespace mgr {
SoundMgr& Sound();
}
