#pragma once
// The page of gems among those of the masters: how far the gems of one card have come.
#include "game/manager/view.hpp"
#include "game/screens/gems.hpp"
#include "message/gear_tables.hpp"

class GemMasterView : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    void setData(const MasterPage& page);
    void showLevel(std::string_view panel, const MasterRow* row, bool reached);
    void showPart(std::int32_t part, std::int64_t wanted);
    void openSockets(std::int32_t part);

    std::int32_t slot_{1};
};
