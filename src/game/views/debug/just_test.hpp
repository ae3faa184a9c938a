#pragma once
// Tries out the world map as bare tiles. No screen leads here.
#include "game/manager/view.hpp"
#include "game/widgets/coordinate_pad.hpp"

class BareField;

class Just_test : public BaseView {
public:
    void init() override;

private:
    void setData(const MapReply& map);
    void look() const;
    static void touch(Tile tile);

    BareField* field_{};
    CoordinatePad pad_;
};
