#pragma once
// What somebody has written, in a bubble whose tip points at him: to the left, or mirrored to the right.
#include "platform/widgets.hpp"

class MessageItem : public Image {
public:
    explicit MessageItem(bool mirrored = false);
    void turn(bool mirrored);                                            // before it gets its words
    void setRuns(const std::vector<RichText::Run>& runs, float widest);  // and takes the size that they need

private:
    RichText* words_;
    bool mirrored_{};
};
