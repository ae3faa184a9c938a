/*
 * Declares the question view, which keeps the right place and the picked one and announces the
 * pick after the right answer has been shown.
 */
#pragma once
// One question, and three answers to pick from.
#include "game/manager/view.hpp"
#include "game/screens/partners.hpp"
#include "message/rules/partners.hpp"

class CardFriendAsk : public BaseView {
public:
    void init() override;

private:
    void setData(const PartnerQuestion& question);
    void pick(std::int32_t option);
    void reveal();
    void answer();
    Node* option(std::int32_t place) { return find(text("option_", place)); }

    std::int32_t right_{}, picked_{};
};
