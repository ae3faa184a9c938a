// Where the client starts and where every logout leads: first the update check, then the login screen.
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/login.hpp"
#include "game/screens/main.hpp"
#include "game/sdk/sdk.hpp"

namespace {

class LoginScene : public BaseScene {
public:
    void checkLoginUpdate() override { show(view::UPDATE_VIEW); }
    void createLoginView() override;

private:
    void show(const ViewName& name);

    Ref<BaseView> view_;
};

}  // namespace

SCENE(LOGIN, LoginScene)

void LoginScene::show(const ViewName& name) {
    if (view_) mgr::ViewMgr().closeView(view_->getPathName());
    view_ = mgr::ViewMgr().createView(name);
    if (view_) getRootLayer()->addChild(view_.lock(), -1);  // dialogs stand above it
}

void LoginScene::createLoginView() {
    show(view::LOGIN);
    const bool hasNews = !inReview() && vars().g_open_news == 1;
    if (BaseView* news = hasNews ? mgr::ViewMgr().createView(view::NEWS_VIEW) : nullptr)
        getRootLayer()->addChild(news->shared_from_this(), 10);  // the platform's login comes when it is closed
    else mgr::sdk().login();
}
