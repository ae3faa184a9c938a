#pragma once
// The battle that is played or has just been played, and what waits for its end.
#include <any>

#include "game/base/cache.hpp"
#include "game/base/player_events.hpp"
#include "message/fight.hpp"

enum class fight_vs_type {
    newer,  // the tutorial
    copy,
    athletics,
    tower,
    guildCopy,
    contestVideo,
    dig,
    digRob,
    campVideo,
    dayFuben,
    cross,
    crossVideo,
    boss,
    kingVideo,
    bigWorldVideo,
    plunder,
    rebels,
    artifact,  // its introduction
    towerElite,
    cityWar = 20,
    encounter,
    contest,  // its introduction
};

// What a battle's reply says, whatever the mode.
struct FightData {
    fight_vs_type type{};
    std::shared_ptr<const FightReport> report;  // none where there was nobody to fight
    std::int32_t sId{};                         // stage
    bool isJump{};                              // a scripted battle: it can always be skipped
    std::optional<std::int64_t> tarLeftLl;      // what is left of an attacked city
    std::string atkRoleName, defRoleName;       // of a replay
    std::any reply;                             // for the result screen of the mode
};

// What a mode adds to its battle, from its own tables.
struct FightSetting {
    std::string map{};                   // the landscape behind it
    std::vector<std::int32_t> bosses{};  // cards that stand in a size of their own
    bool greatFigures{};                 // opponents fill their side: the armatures of their cards
    bool isHard{};                       // plays the grave music
    std::optional<bool> won{};           // for the screen that follows, whatever the report says
};

class FightCache : public BaseCache {
public:
    FightCache();
    void init() override;

    // Takes over those of the fields above that the mode's reply has.
    template <class Reply>
    void setData(const Reply& reply, fight_vs_type type, FightSetting ofMode = {});
    const FightData* getData() const { return data_ ? &*data_ : nullptr; }  // none before the first battle
    template <class Reply>
    const Reply* getReply() const {
        return data_ ? std::any_cast<Reply>(&data_->reply) : nullptr;
    }
    fight_vs_type getType() const { return data_ ? data_->type : fight_vs_type::newer; }
    const FightReport* getFightReport() const { return data_ ? data_->report.get() : nullptr; }
    // A scripted battle is seen in place of the one that is held, and won with three stars. What else the reply says
    // stays.
    void setScript(const std::string& name, fight_vs_type type, FightSetting ofMode = {});
    const FightReport& newerGuideFightData();  // the tutorial's, which is then the battle

    FightSetting setting;

    // --- what screens set around a fight request ---
    bool isClickFight{};           // a battle was asked for: further taps ask for no other
    std::int32_t fightState{};     // of a battle or sweep: 1 in the campaign, 2 in the arena
    std::int32_t fightLevelUp{};   // the state in which a new level came; 0: none did
    LevelUp fightLevelParams;      // which is shown when the battle is over
    bool canJump{};                // the stage has three stars already
    bool isFightPlot{};            // the stage has no star yet: its plots are played
    std::int32_t curFightIndex{};  // the stage's or opponent's place in its list, to go back to
    std::int32_t curCopyFightId{};
    Id64 curFightId;
    std::string curFightName, self_name;
    std::int32_t curFightSex{}, curFightRank{};

private:
    void onLevelUp(const LevelUp& change);

    std::optional<FightData> data_;
};

// A report that the client holds itself: plotfight/<name>.json.
FightReport scriptedFight(const std::string& name);

template <class Reply>
void FightCache::setData(const Reply& reply, fight_vs_type type, FightSetting ofMode) {
    setting = std::move(ofMode);
    FightData data{.type = type, .reply = reply};
    if constexpr (requires { reply.fightReport; }) data.report = std::make_shared<FightReport>(reply.fightReport);
    if constexpr (requires { reply.fightResultList; })
        if (!reply.fightResultList.empty())
            data.report = std::make_shared<FightReport>(reply.fightResultList.front().fightReport);
    if constexpr (requires { reply.sId; }) data.sId = reply.sId;
    if constexpr (requires { reply.isJump; }) data.isJump = reply.isJump;
    if constexpr (requires { reply.tarLeftLl; }) data.tarLeftLl = reply.tarLeftLl;
    if constexpr (requires { reply.atkRoleName; }) data.atkRoleName = reply.atkRoleName;
    if constexpr (requires { reply.defRoleName; }) data.defRoleName = reply.defRoleName;
    data_ = std::move(data);
}

namespace cache {
FightCache& Fight();
}
