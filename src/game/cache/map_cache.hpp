#pragma once
// The player on the world map: his base, his time machine and what he collects, and what he has seen around him.
#include "game/base/cache.hpp"
#include "message/rules/map.hpp"

struct MapChanged {};   // something of the player's own
struct MachineLanded {  // his own
    Tile tile;
    bool isHome{};
};

class BigWorldcache : public BaseCache {
public:
    void init() override;

    // --- what is seen ---
    void setData(const MapReply& reply);
    void setWindow(const MapWindowReply& window);
    bool isKnown() const { return home_.gridId > 0; }  // he has been there
    const MapGrid* gridAt(Tile tile) const;            // none: nothing stands there
    const std::map<std::int32_t, MapGrid>& getGrids() const { return grids_; }
    const std::vector<MapFlight>& getFlights() const { return flights_; }  // of others
    const std::vector<MapBoss>& getBossList() const { return bosses_; }

    // --- the own base ---
    const MapGrid& getSelfGrild() const { return home_; }
    Tile getBirth() const { return worldGrid().tileOf(home_.gridId); }
    void updateBirth(const MoveBaseReply& moved);
    void updateRoleImageid(std::int32_t image);

    // --- the own machine ---
    const MachineRow& getPlan() const { return machineOf(planId_); }
    std::int32_t getPlanId() const { return planId_; }
    void setPlanId(std::int32_t planId);
    std::int32_t getFlyCount() const { return flightsLeft_; }  // that he can make
    std::int64_t getleftRecTime() const { return untilFlight_; }
    void setFlights(std::int32_t left, std::int64_t untilNext);
    std::int32_t getBuyCount() const { return bought_; }
    void _setBuyCount(std::int32_t bought) { bought_ = bought; }
    const MapFlight* getFly() const { return fly_ ? &*fly_ : nullptr; }  // on its way; none: it is at home
    std::int64_t getFlytimes() const;                                    // seconds until it lands
    void replaceFly(const std::vector<MapFlight>& own);
    void landOnTime();

    // --- what he collects ---
    const std::vector<MapTask>& getMineTasks() const { return tasks_; }
    std::int64_t getCountTask() const;  // also where the machine is flying to
    void updateTaskData(const MapTasksReply& reply);
    void setMyTask(Tile left);  // he has given it up
    std::size_t removeDone();   // gives how many were done

    // --- bosses and notices ---
    const FieldBossReply& getBossValue() const { return boss_; }
    void setBossValue(const FieldBossReply& boss) { boss_ = boss; }
    std::int32_t getBossId() const { return fieldBossKey(boss_.bossModel, boss_.bossLev); }
    const MapNoticesReply& getNotice() const { return notices_; }
    void setNotice(const MapNoticesReply& notices) { notices_ = notices; }
    std::int32_t getPage() const { return page_; }
    void setPage(std::int32_t page) { page_ = page; }

private:
    void setGrids(const std::vector<MapGrid>& grids);
    void setFlying(std::vector<MapFlight> flights);
    void setFly(const MapFlight& flight);

    std::map<std::int32_t, MapGrid> grids_;
    std::vector<MapFlight> flights_;
    std::vector<MapBoss> bosses_;
    std::vector<MapTask> tasks_;
    MapGrid home_;
    std::int32_t planId_{MachineRow::first}, flightsLeft_{}, bought_{}, page_{2};
    std::int64_t untilFlight_{}, landsAt_{};  // seconds; server time
    std::optional<MapFlight> fly_;
    FieldBossReply boss_;
    MapNoticesReply notices_;
};

namespace cache {
BigWorldcache& BigWorld();
}
