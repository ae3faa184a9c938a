#pragma once
// What the screens about worn equipment are opened with: EQUIPMENT, to choose what is worn there, EQUIPMENT_MESSAGE and
// LINGTIMSG, to read about what is, take a `WornPlace`. EQUIPMENT_QH takes a `GrowingItem`.
#include "game/base/view_name.hpp"
#include "game/screens/shared.hpp"
#include "message/worn.hpp"

VIEW_NAME(EQUIPMENT, "equipmentpromote.EquitmentListView")
VIEW_NAME(EQUIPMENT_MESSAGE, "equipmentpromote.EquipmentMessageView")
VIEW_NAME(EQUIPMENT_QH, "equipmentpromote.StrengthenView")
VIEW_NAME(EQUITMENT, "equipmentpromote.EquitmentLvUpView")
VIEW_NAME(LINGTIMSG, "equipmentpromote.EquipmenJingLingView")
VIEW_NAME(SELECT_EQUIPMENT, "equipmentpromote.EquitmentJhListView")
VIEW_NAME(SURPASS_SOULV, "equipmentpromote.surpassSoulView")

struct MasterPage {  // EQUITMENT, and STONE_MOSAIC inside it
    static constexpr int gems = 5;
    std::int32_t slot{1};  // of the line-up
    int page{1};
};

struct SparesWanted {  // SELECT_EQUIPMENT: what the growth of a piece uses up
    PackItem piece;
    std::shared_ptr<PackItems> chosen;  // the picker writes into it
    std::size_t most{1};
};
struct GiftsWanted {  // SURPASS_SOULV: what a piece has from certain levels on
    PackItem piece;
    bool ofBreakthrough{};  // otherwise of refining
};
