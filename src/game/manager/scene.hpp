#pragma once
// The base of the scenes: a root layer that fills the screen, the back key, and a place for dialogues above all.
#include "game/manager/view.hpp"

class BaseScene : public Node, public Hearer {
public:
    BaseScene();
    virtual void loading(const std::function<void()>& done) { done(); }
    virtual void addView(std::shared_ptr<BaseView> view, int layer = 0);
    virtual BaseView* addLoading(bool quiet);
    // Of the login scene: its two screens.
    virtual void checkLoginUpdate() {}
    virtual void createLoginView() {}
    // Of the main scene: opens a page of its tab list, or a screen in place of the pages.
    virtual BaseView* changeView(int, const ViewName* = nullptr) { return nullptr; }
    virtual void changePageView(int) {}

    // A screen for this scene, also while the scene is being prepared.
    BaseView* addNew(const ViewName& name, int layer = 0);
    Node* getRootLayer() const { return rootLayer_; }
    BaseView* addDialogView();
    void changeSceneCompleteCall(std::function<void()> callback);

    void entered() override;
    void left() override;

private:
    Node* rootLayer_{};
    std::function<void()> changeComplete_;
};
