/*
 * Builds a portrait as one named child of the place: face, frame, medal and VIP mark, added in
 * that order. The old child is removed first, so a repeated call replaces the portrait instead of
 * piling up another. Positions and widths are given for a frame of 120 and scaled to the place.
 */
#include "game/widgets/portrait.hpp"

#include "game/base/client.hpp"
#include "game/common/head_code.hpp"
#include "platform/widgets.hpp"

namespace {

constexpr const char* portraitName = "portrait";
constexpr float frameWidth = 120;  // of the frame on which the marks have their places

// The higher a rank, the nobler its medal.
std::string medalOf(int rank) { return text("theme:medal-", std::clamp((30 - rank) / 5 + 1, 1, 3)); }

}  // namespace

void showPortrait(Node& place, std::int64_t headCode, std::int32_t vip, std::optional<std::int64_t> power) {
    if (Node* before = place.child(portraitName)) before->remove();
    auto* portrait = place.add<Node>();
    portrait->setName(portraitName);
    portrait->setSize(place.size());

    const HeadCode head = G_Split_Back(headCode);
    const float scale = place.size().width / frameWidth;
    const auto put = [&](const std::string& picture, Point at, float width) {
        auto* image = portrait->add<Image>(picture);
        // A picture without a width keeps its size, as the division would fail. In a place of 60
        // the scale is 0.5, and the face of 104 becomes 52 wide.
        if (const Size own = image->size(); own.width > 0)
            image->fit({width * scale, own.height * width * scale / own.width});
        image->setPosition(at * scale);
    };
    constexpr Point middle{frameWidth / 2, frameWidth / 2};
    put(head.icon_img, middle, 104);
    put(power ? G_GetRoleFrameByPower(*power) : head.frame_img, middle, frameWidth);
    // `medalOf` gives medal 1 from 26 up, 2 from 21 to 25, and 3 below that.
    if (head.dw > HeadCode::min_dw) put(medalOf(head.dw), HeadCode::dw_pos, 34);
    if (vip > 1 && !inReview()) {  // it can be read on a small frame, too
        auto* mark = portrait->add<Image>(text("word:VIP", vip, "?look=gold&size=20"));
        // This mark keeps its own size, so on a small frame its centre is pushed right until at
        // most 6 of its width stick out.
        mark->setPosition(
            {std::max(HeadCode::vip_pos.x * scale, mark->size().width / 2 - 6), HeadCode::vip_pos.y * scale});
    }
}
