/*
 * Builds the common part of the message dialogs, while a derived class supplies the text and the
 * two answers. open() must come first, because it finds the parts that the other methods use. Then
 * come write() in one of its two forms and writeButtons(), and last arrange(), which sizes the
 * boxes to their content.
 */
#include "game/widgets/base_tips_view.hpp"

namespace {

// In seconds: buttons answer from 0.25 on, before the fade has ended at 0.5.
constexpr float fadesIn = 0.5F, settles = 0.3F, listens = 0.25F;

std::string labelOr(const std::string& label, const char* key) { return label.empty() ? uiText(key) : label; }

}  // namespace

void BaseTipsView::open(view_show_type layer) {
    showtype = layer;
    addSelfView("test_tips");
    panel_ = find("panel");
    title_ = find("title");
    message_ = find<Label>("message");
    pieces_ = find<RichText>("pieces");
    sure_ = find<Button>("sure");
    cancel_ = find<Button>("cancel");
    sure_->onTap([this] { onCallBack(); });
    cancel_->onTap([this] { oncancelCallBack(); });
    // One tap too many on the dialog before is no answer to this one.
    takeAnswers(false);
    after(listens, [this] { takeAnswers(true); });
    // Hidden by default; a dialog that needs them has to show them after open().
    for (const char* name : {"diamonds", "check"}) find(name)->setVisible(false);

    widget()->setOpacity(0);
    widget()->run(action::fadeTo(fadesIn, 255, action::sineOut));
    panel_->setScale(0.9F);
    panel_->run(action::scaleTo(settles, 1, action::backOut));
}

void BaseTipsView::takeAnswers(bool taken) {
    for (Button* button : {sure_, cancel_}) button->setTouchable(taken);
}

void BaseTipsView::writeButtons(const std::string& surestr, const std::string& cancelstr, bool cancels) {
    // An empty label stands for the usual word, so callers pass "" when they have no wish of their
    // own.
    sure_->setTitle(labelOr(surestr, "SURE"));
    cancel_->setTitle(labelOr(cancelstr, "CANCEL"));
    cancel_->setVisible(cancels);
}

void BaseTipsView::write(const std::string& message) {
    message_->setVisible(true);
    pieces_->setVisible(false);
    message_->setText(message);
    // A few lines stand in the middle, a story begins at the left.
    TextStyle style = message_->style();
    // The height is known only after the text is set. With a size of 20, text up to 80 high is
    // centred and anything higher is aligned left.
    style.align = message_->size().height > 4 * style.size ? Align::left : Align::centre;
    message_->setStyle(style);
}

void BaseTipsView::write(std::vector<RichText::Run> pieces) {
    // Each write() hides the label of the other, so the last call decides what is seen.
    message_->setVisible(false);
    pieces_->setVisible(true);
    pieces_->setRuns(std::move(pieces));
}

// From the inside out: each box fits what it holds.
void BaseTipsView::arrange() {
    // Climbs from the box around the message up to this view, which is left out itself. The
    // message must therefore lie somewhere below this view.
    for (Node* box = message_->parent(); box != this; box = box->parent()) placeChildren(*box);
}
