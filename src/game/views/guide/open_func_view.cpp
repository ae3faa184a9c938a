// Presents a function that the player's level has just opened. Its other panel shows a present that has to wait.
#include "game/cache/pack_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/conf/guide_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/pack_proxy.hpp"
#include "game/screens/guide.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/rules/constants.hpp"

namespace {

// Two calls registered with takes() lead in, and the type of the argument picks the panel: an
// OpenFuncRow goes to present(), a TimedThing to showTimed(). The label "left" doubles as state,
// since wait() empties it when the time is over and useThing() reads that.
class OpenFuncView : public BaseView {
public:
    void init() override;

private:
    void present(const OpenFuncRow& opened);
    void showTimed(const TimedThing&);
    void showFeatured();
    void wait(std::int64_t seconds);
    void useThing(const PackItem& thing);
};

// Until it can be used. Without a word about its age it is old enough.
std::int64_t secondsToWait(const PackItem& thing) {
    // The second entry of tool_time is the whole wait, and HELD is what has passed of it. With
    // 3600 and 3000 there are 600 seconds left; with 3600 and 4000 the result is held at 0 instead
    // of turning negative.
    const std::int64_t whole = constant("tool_time")[1].integer();
    const auto held = thing.propertys.find(item_property::HELD);
    return held == thing.propertys.end() ? 0 : std::max<std::int64_t>(0, whole - held->second);
}

// Splits into hours, minutes and seconds: 3725 becomes 1, 2 and 5.
std::string leftText(std::int64_t seconds) {
    return uiText("SYS_DEC3", {seconds / 3600, seconds / 60 % 60, seconds % 60});
}

}  // namespace

VIEW(OPEN_FUNC, OpenFuncView)

void OpenFuncView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    // Both panels have a button of this name, so it is looked up inside its own panel.
    for (const char* panel : {"opening", "timed"})
        find(panel)->find("Button_close")->onTap([this] { closeSelfView(); });
    find("rays")->run(action::forever(action::rotateBy(24, 360)));
    takes(&OpenFuncView::present);
    takes(&OpenFuncView::showTimed);
}

// --- a new function ---

void OpenFuncView::present(const OpenFuncRow& opened) {
    find("opening")->setVisible(true);
    // Without an img_id the picture of the layout stays.
    if (!opened.img_id.empty()) find<Image>("place")->setPicture(text("background:", opened.img_id, "?size=468x250"));
    find<Image>("title")->setPicture(text("word:", opened.font, "?font=brush&size=76"));
    Node* go = find("go");
    showEffect(*go, "404816", 0, 1)->setPosition({go->size().width * 0.7F, go->size().height * 0.5F});
    // The step is copied into the handler, so a tap does not depend on the row. Zero means that no
    // guide follows.
    go->onTap([step = opened.guid_id] {
        if (step) mgr::Guide().setGuideId(step);
        G_mainView();  // which closes this, and where the step begins
    });
}

// --- a present that has to wait ---

void OpenFuncView::showTimed(const TimedThing&) {
    // Without the present in the pack there is nothing to show, so the view closes before a panel
    // becomes visible.
    const auto thing = cache::Pack().getIteminfoByMid(pack_type::PRO, item_id::NEIGHBOURS_GIFT);
    if (!thing) return closeSelfView();
    find("timed")->setVisible(true);
    showItem(*find("thing"), conf::Item().look(thing->mId));
    const ItemRow* row = conf::Item().getItemConf(thing->mId);
    find<Label>("thingName")->setText(row ? row->name : "");
    showStars(*find("stars"), row ? row->color : 0);
    showFeatured();
    wait(secondsToWait(*thing));
    find("recharge")->onTap([this] {
        // Going to the recharge screen may take this view away, so the reference is tested before
        // the view is closed.
        const Ref<OpenFuncView> self = this;
        G_GoReCharge();
        if (self) closeSelfView();
    });
    find("use")->onTap([this, thing] { useThing(*thing); });
}

// The layout decides how many places there are. One whose entry is empty is hidden; the others
// read an item id and an amount from theirs.
void OpenFuncView::showFeatured() {
    const Value& featured = constant("first_cz_zaixian");
    const auto places = find("featured")->children();
    for (std::size_t i = 0; i < places.size(); ++i) {
        const Value& award = featured[i];
        places[i]->setVisible(static_cast<bool>(award));
        if (award) showItem(*places[i], conf::Item().look(static_cast<ItemId>(award[0].integer()), award[1].integer()));
    }
}

// With one second or less the button is ready at once. Otherwise the countdown starts one lower,
// so 10 seconds begin at 9, and ready() runs at its end.
void OpenFuncView::wait(std::int64_t seconds) {
    const auto ready = [this] {
        find<Label>("left")->setText("");
        find<Button>("use")->setTitle(uiText("DEC_ERR_18"));
    };
    if (seconds <= 1) return ready();
    find<Button>("use")->setTitle(uiText("DEC_ERR_19"));
    countDown(*find<Label>("left"), {.seconds = seconds - 1, .over = ready, .write = leftText});
}

// The age in the given thing may still be that of the moment the panel opened, so an emptied label
// counts as ready too. If neither holds, nothing is asked for, but the view closes all the same.
// The request names the whole amount of the stack.
void OpenFuncView::useThing(const PackItem& thing) {
    if (secondsToWait(thing) == 0 || find<Label>("left")->text().empty())
        proxy::pack().reqGetPack(
            {.index = thing.index, .amount = static_cast<std::int32_t>(thing.amount), .mId = thing.mId});
    closeSelfView();
}
