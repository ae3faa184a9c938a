#pragma once
// A guessing game: three signs, each beats one of the others. The cards run past; a touch stops them.
#include "game/manager/view.hpp"
#include "game/screens/islands.hpp"

class DigHelpView : public BaseView {
public:
    void init() override;

private:
    // Cards that run past in a circle.
    struct Strip {
        Ref<Node> panel;
        std::vector<Ref<Node>> cards;
        float speed{}, offset{};
    };

    void setData(const GuessingGame& game);
    void fillStrip(Strip& strip, std::string_view panel, float speed, bool faces);
    void place(Strip& strip) const;
    void roll(float seconds);

    static float centre(Strip& strip, std::size_t card);  // how long it takes
    static std::size_t middleOne(const Strip& strip);
    void turn(std::size_t card);
    void showDown(int own, Node& theirs);
    void again();
    void end();

    GuessingGame game_;
    Strip theirs_, own_;
    bool stopped_{};
};
