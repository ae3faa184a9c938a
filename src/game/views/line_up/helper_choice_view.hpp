#pragma once
// Who could help: those with most friends in the line-up first.
#include "game/manager/view.hpp"
#include "game/screens/partners.hpp"

class CardFriendList : public BaseView {
public:
    void init() override;

private:
    struct Candidate {
        std::shared_ptr<PackItem> card;
        int ties{};
    };

    void setPos(const HelperWanted& wanted);
    void fill(Node& row, const Candidate& candidate);
    void send_shang(const PackItem& card);

    std::int32_t slot_{};
    bool taken_{};
    std::vector<Candidate> candidates_;
};
