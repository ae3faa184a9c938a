#pragma once
// Creates every screen by its key and knows those that are open or hidden.
#include <any>
#include <map>
#include <memory>
#include <string>

#include "game/base/features.hpp"
#include "game/base/view_name.hpp"
#include "platform/node.hpp"
#include "platform/value.hpp"

class BaseView;

struct ViewOptions {
    static constexpr int topmost = 8;
    int layer{};
    bool duplicate{};  // a second instance beside an open one
    Value argument{};  // for the view's `init`
};

class ViewMgr : public Feature {
public:
    ViewMgr();
    // An open or hidden view is shown again as it is. A screen that is not built opens as nothing, with a console line.
    BaseView* showView(const ViewName& name, const std::any& data = {}, const ViewOptions& options = {});
    BaseView* showTipsView(const ViewName& name, const std::any& data = {});  // anew, also when one is open
    // For replies: fills the screen that is open, and opens it only where that was the question. Who has closed it
    // meanwhile doesn't want it back.
    BaseView* showAnswer(const ViewName& name, bool opens, const std::any& data = {});
    BaseView* createView(const ViewName& name, const ViewOptions& options = {});  // without a parent
    BaseView* get(const ViewName& name) const;
    template <class View>
    View* get(const ViewName& name) const {
        return dynamic_cast<View*>(get(name));
    }
    bool isOpen(const ViewName& name) const { return get(name) != nullptr; }  // or hidden
    bool isBuilt(const ViewName& name) const;

    void hideView(std::string_view key);
    void closeView(std::string_view key);
    void closeView(const ViewName& name) { closeView(name.key); }
    void closeOpen(std::initializer_list<ViewName> names);  // those of them that are open
    void closeAllView();
    void setallLayerCansee(bool visible, const ViewName& spared);  // but for the login and the guide

    // Navigation from texts in data: the constant, the key or the class name.
    BaseView* showNamed(std::string_view name, const std::any& data = {});

    // By the view itself, when a scene has it. True: this screen comes back after a new day or a lost line that nobody
    // could tell it of.
    bool entered(BaseView& view);

private:
    struct Open {
        Ref<BaseView> view;
        std::shared_ptr<BaseView> kept;  // not yet shown, hidden, or meant to outlive its scene
        bool isBehind{};                 // there was news while a battle had its place, or it was hidden
    };
    BaseView* find(std::string_view key) const;
    void tellGuide(BaseView& view);

    std::map<std::string, Open, std::less<>> views_;
};

namespace mgr {
::ViewMgr& ViewMgr();
}
