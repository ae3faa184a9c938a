#pragma once
// Requests of the workshop: things are melted down, and five of a kind become a better one. What comes of them is
// pushed before the reply.
#include "message/record.hpp"

namespace craft {
enum Kind : std::int32_t { cards = 1, gear, spiritGear };
}

// The slots of what is melted, each with all that lies in it.
struct MeltShardsAsk {  // of cards
    static constexpr int id = 104012;
    std::vector<std::int32_t> indexs;
    FIELDS(MeltShardsAsk, indexs);
};
struct MeltShardsReply {
    static constexpr int id = 504012;
    FIELDS(MeltShardsReply);
};
struct MeltGearAsk {
    static constexpr int id = 108010;
    std::vector<std::int32_t> indexs;
    FIELDS(MeltGearAsk, indexs);
};
struct MeltGearReply {
    static constexpr int id = 508010;
    FIELDS(MeltGearReply);
};
struct MeltSpiritGearAsk {
    static constexpr int id = 108011;
    std::vector<std::int32_t> indexs;
    FIELDS(MeltSpiritGearAsk, indexs);
};
struct MeltSpiritGearReply {
    static constexpr int id = 508011;
    FIELDS(MeltSpiritGearReply);
};

struct FuseAsk {
    static constexpr int id = 108004;
    static constexpr std::size_t needed = 5;
    std::vector<std::int32_t> indexs;
    FIELDS(FuseAsk, indexs);
};
struct FuseReply {
    static constexpr int id = 508004;
    std::int32_t index{};  // where the new thing lies
    FIELDS(FuseReply, index);
};

namespace workshop_status {
enum Code : int { wrongThings = 21040001 };
}
