#pragma once
// Artifacts, and the level at which their shrine opens.
#include "game/base/conf.hpp"
#include "message/artifacts.hpp"

struct ArtifactGlobalRow {
    std::int32_t id{};
    std::string name;
    std::int32_t value{};
    FIELDS(ArtifactGlobalRow, id, name, value);
};

class WuQiConf : public BaseConf {
public:
    static constexpr std::int32_t open_lev = 1;

    WuQiConf() : BaseConf("WuQiConf") {}
    const ArtifactRow* getItemById(std::int32_t id) const { return get(artifacts_, id); }
    const Table<ArtifactRow>& getAllItem() const { return artifacts_; }
    const ArtifactGlobalRow* getValue(std::int32_t id) const { return get(settings_, id); }

private:
    Table<ArtifactRow> artifacts_;
    Table<ArtifactGlobalRow> settings_{"artifact_global"};
};

namespace conf {
WuQiConf& WuQi();
}
