/*
 * Sets up the field, a panel of faces that closes after each choice, and the button that hands the
 * text to `send`. `addWriting` must run before `write`, which needs the field it finds.
 */
#include "game/widgets/writing_view.hpp"

#include "game/common/writing.hpp"

void WritingView::addWriting(std::function<void(const std::string& words)> send) {
    showtype = view_show_type::TOP;
    addSelfView("WritingView");
    field_ = find<TextField>("message");
    Node* faces = find("face_panel");
    faces->setVisible(false);
    find("Button_face")->onTap([faces] { faces->setVisible(!faces->visible()); });
    offerFaces(*find("faces"), [this, faces](const std::string& face) {
        faces->setVisible(false);
        addFace(*field_, face);
    });
    find("Button_send")->onTap([this, send = std::move(send)] { send(field_->text()); });
}
