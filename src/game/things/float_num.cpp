/*
 * Builds the numbers, words and buff names that rise over a figure and runs their motion as one
 * sequence. A FloatNum first fills itself with children for the kind of text, then takes its leap
 * and sideways drift from wayOf(). It starts tiny, overshoots, settles and drifts away; then it
 * calls back and removes itself. A BuffFloat follows a shorter, fixed path and calls nobody.
 */
#include "game/things/float_num.hpp"

#include "game/conf/skill_conf.hpp"

namespace {

using namespace action;

// --- what is written ---

Node* addDigits(Node& to, std::int64_t number, const std::string& look, int height) {
    // Whole numbers: a height of 38 gives cells 25 wide.
    const int width = height * 2 / 3;
    return to.add<DigitLabel>(text("digits:", look, "?cell=", width, "x", height),
                              Size{static_cast<float>(width), static_cast<float>(height)}, '.', toText(number));
}

struct WordLook {
    const char *word, *look;
    int size;
    const char* digits;
    int digitHeight;
};

WordLook wordLook(std::string_view name) {
    if (name == "baoji") return {"暴击", "red", 54, "gold", 48};
    if (name == "baoji2") return {"妙手", "green", 48, "green", 44};
    if (name == "gedang") return {"格挡", "blue", 44, "blue", 36};
    // Any name but the three above is written as this one.
    return {"闪避", "white", 48, "white", 40};
}

Image* addBuffName(Node& to, std::int32_t showId) {
    // An id that isn't in this list is written in green.
    enum { weaker = 4, softer = 5, calmer = 103, stunned = 104, burning = 105, poisoned = 110 };
    const bool harms = showId == weaker || showId == softer || showId == calmer || showId == stunned ||
                       showId == burning || showId == poisoned;
    return to.add<Image>(
        text("word:", conf::Skill().getBuffLabel(showId), "?look=", harms ? "violet" : "green", "&size=28"));
}

// --- how it moves ---

// It pops up, swings into its own size, stays, and drops or drifts away: a second in all. Several at once fan out: each
// leaves the others readable.
struct Way {
    Point leap;
    float aside;  // points a second
};

Way wayOf(const FloatText& text) {
    // Tested before the flag, so damage with a buff's name beside it leaps only 5, whatever its
    // flag says.
    if (text.type == FloatText::buffDamage && text.value2) return {{0, 5}, 0};
    switch (text.floatFlag) {
        case 1: return {{0, 5}, 0};
        case 2: return {{66, 32}, 30};
        case 3: return {{-66, 38}, -30};
        case 4: return {{62, 98}, 30};
        // Without a second value, flag 5 goes straight up as the default does.
        case 5: return text.value2 ? Way{{-62, 84}, -30} : Way{{0, 46}, 0};
        default: return {{0, 46}, 0};
    }
}

Action drift(float seconds, float aside) {
    constexpr float rise = 70, fall = 170;
    // Each frame adds only the change since the last one, so the drift starts from wherever the
    // leap has left the node. With aside 30 over 0.8 seconds it peaks about 14.4 up after 0.41
    // seconds, and ends 24 to the side and 1.6 up. With aside 0 it just climbs 16.
    return each(seconds, [=, last = Point{}](Node& node, float part) mutable {
        const float t = part * seconds;
        const Point now = aside == 0 ? Point{0, 16 * part} : Point{aside * t, rise * t - fall * t * t / 2};
        node.setPosition(node.position() + now - last);
        last = now;
    });
}

}  // namespace

FloatNum::FloatNum(const FloatText& text) {
    switch (text.type) {
        // Where there is a second value, it is written instead of the first.
        case FloatText::damage: addDigits(*this, text.value2.value_or(text.value), "orange", 38); break;
        case FloatText::heal: addDigits(*this, text.value, "green", 38); break;
        case FloatText::word: addWord(text); break;
        case FloatText::anger:
            add<Image>(::text("word:怒气", text.value > 0 ? "+" : "-", std::abs(text.value),
                              "?look=", text.value > 0 ? "gold" : "grey", "&size=28"));
            break;
        case FloatText::buffDamage: addBuffDamage(text); break;
    }

    const auto [leap, aside] = wayOf(text);
    const bool punches = text.type == FloatText::word && text.name == "baoji";
    const float size = text.floatFlag > 1 ? 0.84F : 1;
    setScale(0.07F);
    // The last 0.2 seconds of the drift are the fade: 0.6 of waiting and 0.2 of shrinking fill its
    // 0.8.
    run(sequence(spawn(moveBy(0.08F, leap, sineOut), scaleTo(0.08F, size * (punches ? 1.9F : 1.35F))),
                 spawn(moveBy(0.08F, {0, 8}), scaleTo(0.08F, size * 0.92F)),
                 spawn(moveBy(0.1F, {0, -8}), scaleTo(0.05F, size)),
                 spawn(drift(0.8F, aside), sequence(delay(0.6F), spawn(scaleTo(0.2F, 0.4F, sineIn), fadeOut(0.2F)))),
                 call([done = text.completeCall] {
                     // The callback was copied into the action, because the text is only borrowed
                     // while the constructor runs. It is called before the node removes itself.
                     if (done) done();
                 }),
                 removeSelf()));
}

void FloatNum::addWord(const FloatText& text) {
    const WordLook look = wordLook(text.name);
    Image* word = add<Image>(::text("word:", look.word, "?font=brush&look=", look.look, "&size=", look.size));
    if (!text.value2) return;
    // The second value decides whether there is a number at all; the third, if present, is the one
    // written.
    Node* number = addDigits(*this, text.value3.value_or(*text.value2), look.digits, look.digitHeight);
    // For heights of 60 and 48 the word goes up by 54 - 8 = 46.
    word->setPosition({0, (word->size().height + number->size().height) / 2 - 8});
}

void FloatNum::addBuffDamage(const FloatText& text) {
    if (!text.value2) return;
    // For this type the second value is the buff's id, and the number to show is in value.
    Node* name = addBuffName(*this, static_cast<std::int32_t>(*text.value2));
    Node* number = addDigits(*this, text.value, "violet", 36);
    // Centres name and number as one row: widths of 60 and 40 give left = -50, so the name stands
    // at -20 and the number at 30.
    const float left = -(name->size().width + number->size().width) / 2;
    name->setPosition({left + name->size().width / 2, 0});
    number->setPosition({-left - number->size().width / 2, 0});
}

BuffFloat::BuffFloat(std::int32_t showId) {
    addBuffName(*this, showId);
    setScale(0.1F);
    // It lasts 0.75 seconds. The hops add up to 13, and the final drift brings it to 58 above its
    // start.
    run(sequence(spawn(moveBy(0.08F, {0, 21}), scaleTo(0.08F, 1)), spawn(moveBy(0.08F, {0, 8}), scaleTo(0.08F, 1.25F)),
                 spawn(moveBy(0.05F, {0, -8}), scaleTo(0.05F, 1.05F)), spawn(moveBy(0.04F, {0, -8}), scaleTo(0.04F, 1)),
                 delay(0.2F), spawn(moveBy(0.3F, {0, 45}), fadeOut(0.3F)), removeSelf()));
}
