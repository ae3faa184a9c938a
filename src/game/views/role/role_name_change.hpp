#pragma once
// The player takes another name: for free, for a renaming card, or for diamonds.
#include "game/manager/view.hpp"

class RoleNameChange : public BaseView {
public:
    void init() override;

private:
    void setData();
    void confirm();
    void offerDiamonds(const std::string& name);
};
