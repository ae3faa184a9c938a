// A card that covers a scripted battle: some words, then a picture. It stays until the battle is left.
#include "game/manager/view.hpp"
#include "game/screens/guide.hpp"
#include "platform/widgets.hpp"

namespace {

class GuideView2 : public BaseView {
public:
    void init() override;
    void beginFade(const std::function<void()>& then);  // which goes on after the words
};

}  // namespace

VIEW(GUIDE_VIEW2, GuideView2)

void GuideView2::init() {
    showtype = view_show_type::GUIDE;
    addSelfView();
    takes(&GuideView2::beginFade);
}

void GuideView2::beginFade(const std::function<void()>& then) {
    using namespace action;
    Node *cover = find("cover"), *caption = find("caption"), *picture = find("picture");
    cover->setOpacity(0);
    cover->run(sequence(fadeIn(1), call([caption] {
                            caption->setVisible(true);
                            caption->run(forever(sequence(fadeTo(1, 100), fadeTo(1, 255))));
                        }),
                        delay(3), call([caption, then] {
                            caption->setVisible(false);
                            then();
                        }),
                        delay(1), call([picture] {
                            picture->setOpacity(0);
                            picture->setVisible(true);
                            picture->run(fadeIn(0.5F));
                        })));
}
