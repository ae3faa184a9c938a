#pragma once
// The six sockets of a piece that somebody wears.
#include "game/manager/view.hpp"
#include "game/screens/gems.hpp"

class GemsView : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    void setData(const WornPlace& place);
    void leaf(int way);
    void showPiece(const PackItem& piece);
    void showSocket(std::int32_t hole);
    void touchSocket(std::int32_t hole);
    void changeStone();

    GemPlace socket(std::int32_t hole) const { return {place_.slot, place_.part, hole}; }
    void set(const std::vector<std::pair<std::int32_t, GemPlace>>& gems) const;  // slots of the bag

    WornPlace place_;
};
