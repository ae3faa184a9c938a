// For an account without a role on the chosen server.
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/screens/login.hpp"

namespace {

class CreateRoleScene : public BaseScene {
public:
    void loading(const std::function<void()>& done) override;
};

}  // namespace

SCENE(ROLE, CreateRoleScene)

void CreateRoleScene::loading(const std::function<void()>& done) {
    addNew(view::CREATE_ROLE);
    done();
}
