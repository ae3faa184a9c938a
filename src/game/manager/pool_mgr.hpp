#pragma once
// Nodes that outlive their screen, because they are dear to build: the stage cells of the dungeon map.
#include <map>
#include <memory>

#include "game/base/features.hpp"
#include "platform/node.hpp"

class PoolMgr : public Feature {
public:
    using Cells = std::map<int, std::shared_ptr<Node>>;  // by stage position, from 1
    const Cells& getFbCells() const { return fbCells_; }
    void addFbCell(int position, std::shared_ptr<Node> cell) { fbCells_[position] = std::move(cell); }
    void clearPool() { fbCells_.clear(); }

private:
    Cells fbCells_;
};

namespace mgr {
PoolMgr& Pool();
}
