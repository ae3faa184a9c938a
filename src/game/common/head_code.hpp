#pragma once
// The head code: nine digits that tell how a player is drawn. From the left: sex, VIP level (2), rank badge (2),
// portrait frame (2), head icon (2).
#include <cstdint>
#include <string>

#include "platform/geometry.hpp"

struct HeadCode {
    int sex{};  // 1 or 2; 0: unknown
    int vip{};
    int dw{};     // rank badge, drawn above `min_dw`
    int power{};  // frame
    int icon{};
    std::string icon_img{}, frame_img{};

    static constexpr int min_dw = 15;
    static constexpr Point dw_pos{99, 107}, vip_pos{25, 100};  // on the frame
};

// Codes with too few digits belong to players without a portrait: they get the plain head of their sex.
HeadCode G_Split_Back(std::int64_t code);
std::string G_GetHeadIcon(std::int64_t code);
int G_GetPlayerSex(std::int64_t code);

std::int64_t packHead(const HeadCode& head);  // pictures play no part
// Where only the sex is told, the name chooses the hat, so that a ladder isn't full of twins. The player wears his own.
std::int64_t headByName(const std::string& name, int sex);

struct HeadRow;
std::string wayToHead(const HeadRow& head);  // for who doesn't have it yet

std::string G_GetRoleFrameByPower(std::int64_t power);  // the frame that a player's strength earns
