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
    std::string atkRoleName, defRoleName;       // of a replay
    std::any reply;                             // for the result screen of the mode
};

class FightCache : public BaseCache {
public:
    FightCache();
    void init() override;

    // Takes over those of the fields above that the mode's reply has.
    template <class Reply>
    void setData(const Reply& reply, fight_vs_type type);
    const FightData* getData() const { return data_ ? &*data_ : nullptr; }  // none before the first battle
    fight_vs_type getType() const { return data_ ? data_->type : fight_vs_type::newer; }
    const FightReport* getFightReport() const { return data_ ? data_->report.get() : nullptr; }
    // A scripted battle is seen in place of the one that is held, and won with three stars. What else the reply says
    // stays.
    void setScript(const std::string& name, fight_vs_type type);
    const FightReport& newerGuideFightData();  // the tutorial's, which is then the battle

    // A battle or a sweep is asked for, until the answer comes or the line is lost.
    void ask(int reply, std::int32_t state);
    bool isAsked() const { return asked_ != 0; }

    // --- what screens set around a fight request ---
    std::int32_t fightState{};     // until it is over: 1 in the campaign, 2 in the arena
    std::int32_t fightLevelUp{};   // the state in which a new level came; 0: none did
    LevelUp fightLevelParams;      // which is shown when the battle is over
    bool canJump{};                // the stage has three stars already
    bool isFightPlot{};            // the stage has no star yet: its plots are played
    std::int32_t curFightIndex{};  // the stage's or opponent's place in its list, to go back to
    std::int32_t curCopyFightId{};
    Id64 curFightId;
    std::string curFightName, self_name;
    std::int32_t curFightSex{}, curFightRank{};
    std::int32_t self_sex{};  // 0: the player's

private:
    void onLevelUp(const LevelUp& change);
    void endAsking(bool nothingComes);

    std::optional<FightData> data_;
    int asked_{};  // the id of the reply; 0: nothing is
};

// A report that the client holds itself: plotfight/<name>.json.
FightReport scriptedFight(const std::string& name);

template <class Reply>
void FightCache::setData(const Reply& reply, fight_vs_type type) {
    FightData data{.type = type, .reply = reply};
    if constexpr (requires { reply.fightReport; }) data.report = std::make_shared<FightReport>(reply.fightReport);
    if constexpr (requires { reply.fightResultList; })
        if (!reply.fightResultList.empty())
            data.report = std::make_shared<FightReport>(reply.fightResultList.front().fightReport);
    if constexpr (requires { reply.sId; }) data.sId = reply.sId;
    if constexpr (requires { reply.isJump; }) data.isJump = reply.isJump;
    if constexpr (requires { reply.atkRoleName; }) data.atkRoleName = reply.atkRoleName;
    if constexpr (requires { reply.defRoleName; }) data.defRoleName = reply.defRoleName;
    data_ = std::move(data);
}

namespace cache {
FightCache& Fight();
}
