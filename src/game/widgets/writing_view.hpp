#pragma once
// A dialog with a few lines to write, and faces to put between them.
#include "game/manager/view.hpp"

class WritingView : public BaseView {
protected:
    void addWriting(std::function<void(const std::string& words)> send);
    void write(const std::string& words) { field_->setText(words); }

private:
    TextField* field_{};
};
