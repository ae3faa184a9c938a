#pragma once
// The publisher's page of news, read before the login.
#include "game/manager/view.hpp"
#include "platform/net.hpp"

class NewsView : public BaseView {
public:
    void init() override;

private:
    void loadPage();
    void onBtnClose();

    HttpRequest page_;
};
