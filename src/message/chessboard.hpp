#pragma once
// A board of 28 squares (1049). Recharges bring throws, prizes lie on the way.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t { CHESSBOARD_RP = 40923 };  // chessboard activity (1049): draws left
}

struct ChessSquareRow {
    static constexpr auto table = "act_checkerboard_grid";
    enum Type : std::int32_t { plain = 1, moves };
    std::int32_t id{}, grid_type{plain};
    std::int64_t amount{};  // of the prize; or how many squares he goes on
    std::int32_t mid{};     // the prize; 0: none
    std::string scr;        // a pictogram
    FIELDS(ChessSquareRow, id, grid_type, amount, mid, scr);
};
struct ChessTierRow {
    static constexpr auto table = "act_checkerboard_dbcz";
    std::int32_t id{};
    std::int64_t gold{};  // diamonds of a single recharge
    std::int32_t times{};
    FIELDS(ChessTierRow, id, gold, times);
};
inline constexpr std::int32_t chessSquares = 28, chessThrow = 6;  // the last square, and the most at once

struct ChessAsk {
    static constexpr int id = 116235;
    enum Type : std::int32_t { state = 1, draw };
    std::int32_t type{state};
    FIELDS(ChessAsk, type);
};
struct ChessReply {
    static constexpr int id = 516235;
    std::int32_t curChessNum{}, curStep{}, times{};  // what was thrown, where that leads, and how many throws are left
    std::int64_t actLastTime{};
    ItemEntries items;
    FIELDS(ChessReply, curChessNum, curStep, times, actLastTime, items);
};
