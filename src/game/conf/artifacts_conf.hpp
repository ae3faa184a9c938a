/*
 * Gives read access to the artifact rows, one by id or the whole table, through the single object
 * behind conf::WuQi().
 */
#pragma once
// Artifacts.
#include "game/base/conf.hpp"
#include "message/artifacts.hpp"

class WuQiConf : public BaseConf {
public:
    WuQiConf() : BaseConf("WuQiConf") {}
    const ArtifactRow* getItemById(std::int32_t id) const { return get(artifacts_, id); }
    const Table<ArtifactRow>& getAllItem() const { return artifacts_; }

private:
    Table<ArtifactRow> artifacts_;
};

namespace conf {
WuQiConf& WuQi();
}
