// The faces for the chat.
#include "game/common/writing.hpp"
#include "game/manager/view.hpp"
#include "game/screens/people.hpp"

namespace {

// Offers the faces in its own window and hands the tapped one to the callback that setDelegate
// stored; if there is none, a tap just closes the window.
class FacialsView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        addSelfView();
        takes(&FacialsView::setDelegate);
        offerFaces(*find("faces"), [this](const std::string& face) {
            // Copied before closeSelfView, so that the call afterwards doesn't reach into a closed
            // view.
            const auto chosen = wanted_.chosen;
            closeSelfView();
            if (chosen) chosen(face);
        });
    }

private:
    void setDelegate(const FaceWanted& wanted) { wanted_ = wanted; }
    FaceWanted wanted_;
};

}  // namespace

VIEW(FACIALS, FacialsView)
