// A question with two good answers; its close mark takes neither.
#include "game/manager/view.hpp"
#include "game/screens/workshop.hpp"
#include "game/views/workshop/workshop.hpp"
#include "game/widgets/parts.hpp"

namespace {

// Shows the texts of an EitherWay and runs the callback of the button that is tapped, after
// closing itself.
class FenjieOneKey : public BaseView {
public:
    void init() override;

private:
    void setData(const EitherWay& question);
    void answer(const std::function<void()>& with);

    EitherWay question_;
};

}  // namespace

VIEW(FENJIE_ONE_KEY, FenjieOneKey)

void FenjieOneKey::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&FenjieOneKey::setData);
    find("sure")->onTap([this] { answer(question_.sure); });
    find("cancel")->onTap([this] { answer(question_.cancel); });
}

void FenjieOneKey::setData(const EitherWay& question) {
    question_ = question;
    find<Label>("Text_title")->setText(question.title);
    find<Label>("question")->setText(question.question);
    // An empty text leaves the button with the title it already has.
    if (!question.surestr.empty()) find<Button>("sure")->setTitle(question.surestr);
    if (!question.cancelstr.empty()) find<Button>("cancel")->setTitle(question.cancelstr);
    // Without a second callback there is no second button.
    showIf(question.cancel != nullptr, *find("cancel"));
}

void FenjieOneKey::answer(const std::function<void()>& with) {
    // The argument refers to a member of question_, so it is copied before closing can take the
    // view and the callback with it.
    const std::function<void()> act = with;
    closeSelfView();
    // Calling an empty std::function would throw.
    if (act) act();
}
