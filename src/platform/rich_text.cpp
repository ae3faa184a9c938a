/*
 * Breaks runs of text and pictures into lines that fit a width, and places each piece as a child
 * node. The setters lead to `build`, which removes the old children, feeds the runs to a
 * `RichTextLines` in order and has it arrange the result. `finish` closes the last line, so it has
 * to come before `arrange`. Centred text of two or more lines is cut again, to a width that keeps
 * the number of lines.
 */
#include "platform/skin.hpp"
#include "platform/widgets.hpp"

namespace {

TextStyle styleOf(const RichText::Run& run) { return {.size = run.size, .color = run.color, .outline = run.outline}; }

}  // namespace

// Puts pieces side by side and lines one below the other. The pieces are children, counted from the top until the
// height is known.
class RichTextLines {
public:
    // A width of 0 or less sets no limit, so lines end only at a '\n'.
    RichTextLines(Node& parent, float width, float gap)
        : parent_(parent), width_(width > 0 ? width : 1e9F), gap_(gap) {}

    // A run with a picture ignores its text. Text is cut at each '\n': "a\n\nb" gives "a", an
    // empty paragraph and "b".
    void add(const RichText::Run& run) {
        if (!run.picture.empty()) return addPicture(run);
        std::string_view rest = run.text;
        while (true) {
            const std::string_view paragraph = rest.substr(0, rest.find('\n'));
            addText(paragraph, run);
            if (paragraph.size() == rest.size()) return;
            // An empty paragraph adds no piece, so without this a blank line would have no height.
            lineHeight_ = std::max(lineHeight_, measureText("", styleOf(run)).height);
            endLine();
            rest.remove_prefix(paragraph.size() + 1);
        }
    }

    std::size_t finish() {
        if (!line_.empty()) endLine();
        return lines_.size();
    }

    Size arrange(float room, Align align) {
        // Each ended line has added a gap, the last one too, so one is taken off. Without lines
        // the height is 0, not negative.
        const float height = std::max(0.0F, top_ - gap_), width = room > 0 ? room : widest_;
        for (const Line& line : lines_)
            for (Node* piece : line.pieces) {
                const float free = width - line.width;
                const float shift = align == Align::left ? 0 : align == Align::right ? free : free / 2;
                // Turns y from below the top into y above the bottom. Two lines of 20 with a gap
                // of 6 are 46 high; their centres go from -10 and -36 to 36 and 10. As it adds to
                // the present position, it may run only once per cut.
                piece->setPosition({std::round(piece->position().x + shift), height + piece->position().y});
            }
        return {width, height};
    }

private:
    struct Line {
        std::vector<Node*> pieces;
        float width;
    };

    void addText(std::string_view text, const RichText::Run& run) {
        const TextStyle style = styleOf(run);
        while (!text.empty()) {
            // No characters may fit behind what the line already holds; then the line ends and the
            // text tries again on an empty one. There at least one has to fit, or the loop would
            // not end.
            const std::string part =
                firstCharacters(text, charactersOnLine(text, style, width_ - pen_, !line_.empty()));
            if (!part.empty()) put(parent_.add<Label>(part, style), penWidth(part, style), run.opacity);
            text.remove_prefix(part.size());
            if (!text.empty()) endLine();
        }
    }

    void addPicture(const RichText::Run& run) {
        auto* image = parent_.add<Image>(run.picture);
        const Size size = image->size();
        image->fit({size.width * run.scale, size.height * run.scale});
        // An empty line is not ended, so a picture wider than the limit still gets placed.
        if (pen_ + image->size().width > width_ && !line_.empty()) endLine();
        put(image, image->size().width, run.opacity);
    }

    void put(Node* piece, float width, float opacity) {
        piece->setAnchor({0, 0.5F});
        piece->setOpacity(opacity);
        piece->setPosition({pen_, 0});
        pen_ += width;
        lineHeight_ = std::max(lineHeight_, piece->size().height);
        line_.push_back(piece);
    }

    void endLine() {
        // Only now is the line's height known. The anchor is at half the height of each piece, so
        // small and tall ones share one middle.
        for (Node* piece : line_) piece->setPosition({piece->position().x, -top_ - lineHeight_ / 2});
        widest_ = std::max(widest_, pen_);
        top_ += lineHeight_ + gap_;
        lines_.push_back({std::move(line_), pen_});
        line_.clear();
        pen_ = lineHeight_ = 0;
    }

    Node& parent_;
    const float width_, gap_;
    float pen_{}, lineHeight_{}, top_{}, widest_{};
    std::vector<Node*> line_;
    std::vector<Line> lines_;
};

void RichText::setRuns(std::vector<Run> runs, float width) {
    runs_ = std::move(runs);
    width_ = width;
    takeSize(build());
}

void RichText::setLineGap(float gap) {
    lineGap_ = gap;
    takeSize(build());
}

void RichText::setAlign(Align align) {
    align_ = align;
    takeSize(build());
}

void RichText::setRoom(float width, bool) {
    if (width == width_) return;
    width_ = width;
    setSize(build());
}

Size RichText::build() {
    const auto cut = [this](float width) {
        removeChildren();
        RichTextLines lines(*this, width, lineGap_);
        for (const Run& run : runs_) lines.add(run);
        return lines;
    };
    RichTextLines lines = cut(width_);
    const std::size_t count = lines.finish();
    if (align_ != Align::centre || width_ == 0 || count < 2) return lines.arrange(width_, align_);
    // Each cut removes the children of the one before, so only the pieces of the latest cut may be
    // arranged.
    RichTextLines balanced = cut(narrowest(width_, [&](float width) { return cut(width).finish() == count; }));
    balanced.finish();
    return balanced.arrange(width_, align_);
}
