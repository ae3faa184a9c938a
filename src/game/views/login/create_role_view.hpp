#pragma once
// Who sets out: a boy or a girl, and a name.
#include "game/manager/view.hpp"

class CreateRoleView : public BaseView {
public:
    void init() override;

private:
    enum Sex { boy = 1, girl };

    void showHero(Sex sex);
    void tochangemodel(Sex sex);
    void RoleChangeAction();
    void onName(TextField::Event event);
    void onbtnRandomcallbcak();
    void createAccount();

    Sex roleSex{boy};
    TextField* lab_name{};
    Label* label{};
};
