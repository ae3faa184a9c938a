#pragma once
// A part of a battle: the intro, an entrance, a bout. It ends once, and the battle goes on: when the phase says so, or
// by itself when nothing has happened for too long. So no battle can hang, whatever is missing.
#include "platform/node.hpp"

class FightPhase : public Node {
public:
    explicit FightPhase(std::function<void()> then) : then_(std::move(then)) {}

    void end();
    void progress();                   // something happened: its patience begins anew
    void rest() { patience_.stop(); }  // it is the player's turn, who may take as long as he likes
    virtual void settle() {}           // the battle is skipped: what must not be lost happens now

    // For whatever calls back: it does nothing once the phase is over.
    template <class Callback>
    auto mine(Callback callback) {
        return [self = Ref<FightPhase>(this), callback = std::move(callback)](const auto&... arguments) {
            if (self && !self->over_) callback(arguments...);
        };
    }
    auto ending() {
        return mine([this] { end(); });
    }

    void entered() override { progress(); }
    void left() override { over_ = true; }

protected:
    virtual void giveUp() { end(); }

private:
    std::function<void()> then_;
    bool over_{};
    Timer patience_;
};
