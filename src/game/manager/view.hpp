#pragma once
// The base of every screen, page and popup.
#include <any>
#include <span>
#include <typeindex>

#include "game/base/client.hpp"
#include "game/base/events.hpp"
#include "game/base/view_name.hpp"
#include "platform/layout.hpp"
#include "platform/scrolling.hpp"
#include "platform/widgets.hpp"

// The layer of the main scene that receives a view. Layer 7 is the topmost.
enum class view_show_type { none, UI, TIPS, OTHER, TOP, GUIDE, NET };
enum class openWinAction { NONE, CENTER_TO_CENTER, BOTTOM_TO_CENTER, CLICK_TO_CENTER };
enum class view_close_type { CLOSE, HIDE };

class BaseView : public Node, public Hearer {
public:
    BaseView();
    ~BaseView() override;
    // Called once by the view manager. A screen loads its layout here, finds its elements and says what it hears.
    virtual void init() = 0;
    // What callers hand over after showing the view; reaches the function that `takes` names for its type.
    void setData(const std::any& data);
    template <class Data>
    bool takesData() const {
        return std::ranges::any_of(takers_, [](const auto& taker) { return taker.first == typeid(Data); });
    }
    // What it is opened with to be as it is now. None: nobody comes back to it after a trip for something that is
    // missing here.
    virtual std::any asSeen() const { return {}; }
    virtual void updateUi() {}
    void redrawSoon();  // `updateUi` in the next frame, once for all that changes in this one
    template <class... Events>
    void redrawOn() {
        (hear<Events>([this](const auto&) { redrawSoon(); }), ...);
    }

    const ViewName& viewName() const { return *viewName_; }
    std::string_view getClassName() const { return viewName_->className; }
    const std::string& getPathName() const { return key_; }

    virtual void onCloseSelfView() { closeSelfView(); }  // the close button; a place for tidying up
    virtual void closeSelfView();
    void close();                     // by the view manager
    virtual void onCloseHandler() {}  // however it was closed
    void onHide();                    // likewise: out of the scene, alive and registered
    void setColseAction(Action action) { closeAction_ = std::move(action); }  // played before it goes
    void entered() override;
    void left() override { uncover(); }

    // For the time of a show, no touch reaches anything. It ends by itself: after so many seconds, with this screen,
    // and when the line is lost.
    void cover(float atMost = 5);
    void uncover();
    // A show that he may cut short: `end` comes after so many seconds, or as soon as he touches the screen or the line
    // is lost. It has to put everything where it belongs, whatever still moves.
    void watch(float seconds, std::function<void()> end);

    view_show_type showtype{view_show_type::none};
    openWinAction actionType{openWinAction::NONE};
    bool bBackGround{};  // a backdrop that does not dim
    view_close_type ColseType{view_close_type::CLOSE};
    bool viewSave{};        // outlives its scene
    bool ShowAll{};         // without the head view and the notice that runs below it
    bool withHead{};        // brings the head view along, also over a page that does without
    bool ShowBottom{};      // without the page bar
    int bottomType{};       // 2: with the guild bar in place of the page buttons; 1: with neither
    bool mustBeAnswered{};  // a dialog whose place no other takes: the next one stands before it
    Value argument;         // what the caller opened it with: the page, in most cases

protected:
    // Loads the layout named after the declared class and plays the open animation. Its `Button_close` and its
    // `Button_cancel` close the view, and so does a touch on what it calls `outside`. Its `fireflies` drift.
    Node* addSelfView() { return addSelfView(std::string(getClassName())); }
    Node* addSelfView(const std::string& layout);
    Node* widget() const { return widget_.get(); }

    template <class View, class Data>
    void takes(void (View::*fill)(const Data&)) {
        takers_.emplace_back(std::type_index(typeid(Data)), [this, fill](const std::any& data) {
            (static_cast<View*>(this)->*fill)(std::any_cast<const Data&>(data));
        });
    }
    // Asks the server at once, and again after each lost line, for what was told meanwhile went nowhere, after each
    // sleep and with each new day; what a battle or another screen keeps away asks when it is back:
    //     ask(TowerAsk{});        ask([this] { request(MaterialAsk{page_}); });        (net_mgr.hpp)
    template <class Ask>
    requires requires { Ask::id; }
    void ask(const Ask& question) {
        ask([question] { request(question); });
    }
    void ask(std::function<void()> question);
    void askAgain(std::function<void()> question);  // not at once: the answer has opened this screen
    void hideWhile(const ViewName& other);          // is open, which would lie below
    // For what others keep and call later, as the dialog that asks whether it is meant: nothing, once this screen is
    // gone.
    //     .sure = whileOpen([this] { send(); })
    template <class Callback>
    auto whileOpen(Callback callback) {
        return [screen = Ref<BaseView>(this), callback = std::move(callback)]<class... Told>(const Told&... told) {
            if (screen) tell(callback, told...);
        };
    }
    // For a dialog: what it offers may have been taken already when the line was lost. It closes when the line is back.
    void endWithLine();

private:
    friend class ViewMgr;
    template <class Callback, class... Told>
    static void tell(const Callback& callback, const Told&... told) {  // who wants to know nothing is only called
        if constexpr (std::invocable<const Callback&, const Told&...>) callback(told...);
        else callback();
    }
    void addWinAction(Node& layout);
    void askAnew() const;

    const ViewName* viewName_{};
    std::string key_;
    Ref<> widget_, cover_;
    Action closeAction_;
    bool redrawing_{};
    std::vector<std::function<void()>> questions_;
    std::vector<std::pair<std::type_index, std::function<void(const std::any&)>>> takers_;
};

using ViewMaker = std::shared_ptr<BaseView> (*)();
// Gives the maker whose place it takes. None: the screen is not built.
ViewMaker registerView(const ViewName& name, ViewMaker make);

std::span<const ViewName> allViewNames();
const ViewName* findView(std::string_view constantOrKey);  // none for an unknown name

// In the view's source file:  VIEW(PACK, PackView)
#define VIEW(constant, Class)         \
    static const bool viewOf##Class = \
        registerView(view::constant, [] { return std::shared_ptr<BaseView>(static_cast<BaseView*>(new Class)); });
