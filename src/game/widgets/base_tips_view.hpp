#pragma once
// The dialogs that share the layout `test_tips`: a message and one or two buttons.
#include "game/manager/view.hpp"

class BaseTipsView : public BaseView {
protected:
    void open(view_show_type layer);
    void writeButtons(const std::string& surestr, const std::string& cancelstr, bool cancels);
    void write(const std::string& message);
    void write(std::vector<RichText::Run> pieces);
    void showTitle(bool shown) { title_->setVisible(shown); }
    void arrange();  // when everything is written
    Node* panel() const { return panel_; }

    virtual void onCallBack() = 0;        // the confirm button
    virtual void oncancelCallBack() = 0;  // the other one

private:
    void takeAnswers(bool taken);

    Node *panel_{}, *title_{};
    Label* message_{};
    RichText* pieces_{};
    Button *sure_{}, *cancel_{};
};
