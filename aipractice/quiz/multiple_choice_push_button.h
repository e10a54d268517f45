#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"
#include "engine/widgets/widget.h"

namespace AIPracticeQuiz
{

// A choice that comes out of its hole like a mole.
class MultipleChoicePushButton : public Widget
{
public:
    static MultipleChoicePushButton* create(const std::string& text, Size size, Color color)
    {
        return make<MultipleChoicePushButton>(text, size, color);
    }
    using Widget::init;
    bool init(const std::string& text, Size size, Color color);
    static Node* createHole(float width); // alone where there is no choice

    const std::string& getText() const { return text_; }
    void show(std::function<void()> done);

    // Only the first of these counts.
    void hide();
    void wrongAnimation();
    void correctAnimation();

private:
    void onPressStateChangedToNormal() override;
    void onPressStateChangedToPressed() override;
    Vec2 getFacePosition(float shown) const; // at which that share of the button's height is filled
    Action* moveFace(float seconds, float shown) const { return act::moveTo(seconds, getFacePosition(shown)); }

    std::string text_;
    bool active_ = true;
    Node *face_ = nullptr, *pressShade_ = nullptr;
};

} // namespace AIPracticeQuiz
