#include "game/scenes/create_role_scene.hpp"

#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"

SCENE(ROLE, CreateRoleScene)

void CreateRoleScene::loading(const std::function<void()>& done) {
    if (BaseView* createRole = mgr::ViewMgr().createView(view::CREATE_ROLE))
        addView(std::static_pointer_cast<BaseView>(createRole->shared_from_this()));
    done();
}
