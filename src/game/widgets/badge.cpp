/*
 * Puts at most one mark on a node: setBadge() finds an earlier one by its name among the children
 * and updates it, or adds one when there is something to show.
 */
#include "game/widgets/badge.hpp"

#include "platform/widgets.hpp"

namespace {

constexpr const char* badgeName = "badge";
constexpr float height = 26;

// Wide enough for its number.
class Mark : public Image {
public:
    Mark() {
        // setBadge() looks the mark up by this name, so another child of the node must not bear
        // it.
        setName(badgeName);
        setDepth(100);
        number_ = add<Label>("", TextStyle{.size = 19, .bold = true});
    }
    void show(std::int64_t count, const std::string& picture) {
        const bool dot = count < 0;
        // At 0 the mark is hidden, not removed, and serves again for the next count.
        setVisible(count != 0);
        number_->setVisible(!dot);
        number_->setText(text(std::min<std::int64_t>(count, 99)));
        setPicture(!picture.empty() ? picture : dot ? "theme:dot" : "theme:badge");
        if (dot || !picture.empty()) fitOwnSize();
        else fit({std::max(height, number_->size().width + 14), height});
        number_->setPosition({size().width / 2, size().height / 2});
    }

private:
    Label* number_;
};

}  // namespace

void setBadge(Node& node, std::int64_t count, const Badge& badge) {
    auto* mark = dynamic_cast<Mark*>(node.child(badgeName));
    if (!mark) {
        if (count == 0) return;
        mark = node.add<Mark>();
    }
    mark->show(count, badge.ImagePath);
    // Positions count from the lower left, the inset from the upper right: on a node of 100 x 80
    // the inset 10, 10 puts the centre at 90, 70.
    mark->setPosition({node.size().width - badge.inset.x, node.size().height - badge.inset.y});
}
