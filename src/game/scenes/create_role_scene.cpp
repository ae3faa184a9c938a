#include "game/scenes/create_role_scene.hpp"

#include "game/manager/scene_mgr.hpp"
#include "game/screens/login.hpp"

SCENE(ROLE, CreateRoleScene)

void CreateRoleScene::loading(const std::function<void()>& done) {
    addNew(view::CREATE_ROLE);
    done();
}
