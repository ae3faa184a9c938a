/*
 * Plays a card's change of form on a dark layer as large as the screen. `begin` puts the old and
 * the new form in the same spot with the new one hidden, and events of the main animation drive
 * the rest: one starts the cover, one swaps the forms, one ends the show. `end` can be reached in
 * several ways and makes up for a swap that has not happened, so the new form is seen in either
 * case. Only after it does a tap remove the layer and call `closed`.
 */
#include "game/common/evolution.hpp"

#include "game/base/client.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/effect_mgr.hpp"
#include "game/manager/player_action_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/things/pet_ui.hpp"
#include "platform/engine.hpp"
#include "platform/tones.hpp"

namespace {

using namespace action;

constexpr std::int32_t change = 404813;
enum Animation : std::size_t { whole, shine, cover };
constexpr float zoom = 1.5F;
// The rays lie with the main animation behind the forms; cover, shine, strip and name go in front.
enum Depth { behind = 500, form = 600, inFront = 800 };

Action leap(const Node& form) {
    // Without a readable script the steps are built from an empty value.
    const Value script = engine().files().readJson("action/1018.json").value_or(Value());
    return inOrder(actionSteps(script, {.home = form.position(), .zoom = zoom, .moveTime = 1 / 3.0F}));
}

class EvolutionShow : public ColorLayer {
public:
    explicit EvolutionShow(std::function<void()> closed) : ColorLayer(tone::black, 180), closed_(std::move(closed)) {
        setCascades(false);
        setSize(engine().screen());
        onTap([this] { close(); });
    }

    void begin(const PackItem& before, const PackItem& after) {
        name_ = conf::Item().getName(after);
        old_ = addForm(before);
        new_ = addForm(after);
        new_->setVisible(false);
        // `leap` takes the current position as home, so the form has to be placed first, as
        // `addForm` does.
        old_->run(leap(*old_));
        mgr::Sound().playVeldoShouJinHua();
        const auto shown = play(
            whole, behind, [this](const std::string& event) { follow(event); }, [this] { end(); });
        // If no animation came back, nothing is waited for: the new form appears at once and the
        // layer can be closed.
        if (!shown) end();
    }

private:
    PetUi* addForm(const PackItem& card) {
        auto* made = put(add<PetUi>(card.mId, card.propertys), 0, form);
        made->setScale(zoom);
        return made;
    }
    Point middle() const { return {size().width / 2, size().height / 2}; }

    Ref<Armature> play(Animation animation, int depth, std::function<void(const std::string&)> heard = {},
                       std::function<void()> over = {}) {
        return mgr::effect().playEffect({.id = change,
                                         .addTo = this,
                                         .at = middle(),
                                         .depth = depth,
                                         .playIndex = animation,
                                         .addName = animation == whole ? "effofname1" : "",
                                         .retain = animation == whole,
                                         .triggerFun = std::move(heard),
                                         .endCallFunc = std::move(over)});
    }
    void follow(const std::string& event) {
        if (event == "a1_run3") covering_ = play(cover, inFront);
        if (event == "a2_run2") transform();
        if (event == "end") end();
    }
    void transform() {
        // Both the swap event and `end` come here. The new form being visible marks the swap as
        // done, so rays and name are not added twice.
        if (new_->visible()) return;
        old_->setVisible(false);
        new_->setVisible(true);
        new_->run(leap(*new_));
        // The cover has its own event and may not have been started.
        if (covering_) covering_->remove();
        play(shine, inFront);
        praise();
    }
    // In rays of light, with its name.
    void praise() {
        auto* rays = put(add<Image>("theme:rays?size=620"), 0, behind);
        rays->setScale(0.4F);
        rays->run(spawn(scaleTo(0.5F, 1.5F, backOut), forever(rotateBy(30, 360))));
        auto* strip = put(add<Image>("theme:strip"), 312, inFront);
        strip->fit({560, 128});
        strip->setOpacity(0);
        strip->run(sequence(delay(0.2F), fadeIn(0.3F)));
        auto* name = put(add<Image>(text("word:", name_, "?look=gold&size=46")), 290, inFront);
        name->setScale(0.1F);
        name->run(sequence(delay(0.3F), scaleTo(0.35F, 1, backOut)));
    }
    template <class T>
    T* put(T* part, float below, int depth) {
        part->setPosition(middle() - Point{0, below});
        part->setDepth(depth);
        return part;
    }
    // Also where the art is missing.
    void end() {
        // The event, the animation's end callback and a failed start all lead here, and only the
        // first call adds the line of text.
        if (std::exchange(over_, true)) return;
        transform();
        const TextStyle small{.size = 20, .color = tone::title, .outline = 1};
        put(add<Label>(uiText("LEVEL_UP_GO_ON"), small), 350, inFront);
    }
    void close() {
        // Taps before the end do nothing, and a layer already removed has no parent, so `closed_`
        // is not called a second time.
        if (!over_ || !parent()) return;
        remove();
        if (closed_) closed_();
    }

    std::function<void()> closed_;
    std::string name_;
    PetUi *old_{}, *new_{};
    Ref<Armature> covering_;
    bool over_{};
};

}  // namespace

void G_playerJingjie(const PackItem& before, const PackItem& after, Node& in, std::function<void()> closed) {
    auto* show = in.add<EvolutionShow>(std::move(closed));
    show->setDepth(100);
    show->begin(before, after);
}
