#pragma once
// One question at a time: from the request until its answer, or the loss of the line.
#include "game/base/client.hpp"
#include "game/base/events.hpp"

template <class Reply>
class Question {
public:
    bool begin() { return !std::exchange(open_, true); }
    bool isOpen() const { return open_; }

private:
    bool open_{};
    Hearing done_ = hear<Reply>([this](const auto&) { open_ = false; });
    Hearing refused_ = hear<Refused<Reply>>([this](const auto&) { open_ = false; });
    Hearing lost_ = hear<ConnectionTrouble>([this](const auto&) { open_ = false; });
};
