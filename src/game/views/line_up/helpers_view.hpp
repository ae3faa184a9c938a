#pragma once
// The helpers: they don't fight, but their friends in the line-up know that they are there.
#include "game/manager/view.hpp"
#include "game/proxy/cards_proxy.hpp"

class CardFriendView : public BaseView {
public:
    void init() override;
    void updateUi() override;  // from the bag

private:
    void showFighters();
    void showHelper(std::int32_t slot);
    void touchHelper(std::int32_t slot);
    void updateInfo(const HelperPlaced& placed);
    void addBanner(const std::string& friendsName, const std::string& tie, std::size_t place);

    std::map<std::int32_t, std::shared_ptr<PackItem>> helpers_;  // by slot
};
