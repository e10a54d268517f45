/*
 * Shared geometry and drawing for the pizza: directions that count clockwise from the top, points
 * on the rim, dashed lines and the fraction label. getRim builds on getClockDirection, so cuts and
 * the pieces' edges follow the same angles.
 */
#include "games/stage/fraction_pizza/pizza_look.h"

#include <numbers>

#include "games/stage/common/number_label.h"

namespace HalvoGameCommon::FractionPizza
{

Vec2 getClockDirection(float degrees)
{
    float radians = degrees * std::numbers::pi_v<float> / 180;
    // Sine and cosine trade places so that 0 degrees points up and 90 to the right.
    return {std::sin(radians), std::cos(radians)};
}

Vec2 getRim(const PizzaCuts& cuts, int line)
{
    // The even lines of a square run at 45 degrees and the like, where the corner is 350 * 1.414,
    // about 495, away.
    bool toCorner = cuts.getShape() == Shape::square && line % 2 == 0;
    return getClockDirection(cuts.getLineAngle(line)) * kPizzaRadius * (toCorner ? std::numbers::sqrt2_v<float> : 1);
}

Node* addDashes(Node* parent, Vec2 from, Vec2 to, Color color)
{
    constexpr float kStep = 44;
    Node* line = addGroup(parent, {}, {});
    // Rounded down, then spread evenly: a length of 350 gets 7 dashes, 50 apart. Less than 44 gets
    // none.
    int count = int(from.distance(to) / kStep);
    for (int i = 0; i < count; ++i) {
        Sprite* dash = addPicture(line, "dash.png", from.lerp(to, (float(i) + 0.5f) / float(count)));
        // Negated because the angle counts counterclockwise and the rotation clockwise.
        dash->setRotation(-(to - from).angle() * 180 / std::numbers::pi_v<float>);
        dash->setColor(color);
    }
    return line;
}

bool FractionLabel::init(float fontSize)
{
    constexpr float kAbove = 0.56f, kBelow = -0.62f, kDyslexicLift = 0.06f;
    float lift = HalvoFontManager::getInstance()->isDyslexic() ? kDyslexicLift : 0;
    setCascadeOpacity(true);
    numerator_ = place(this, createNumberLabel("", fontSize, Color::white), {0, fontSize * (kAbove + lift)});
    denominator_ = place(this, createNumberLabel("", fontSize, Color::white), {0, fontSize * (kBelow + lift)});
    bar_ = addPicture(this, "fraction_bar.png", {});
    bar_->setScale(fontSize / bar_->getContentSize().width);
    return true;
}

void FractionLabel::show(int numerator, int denominator, Color color)
{
    numerator_->setString(std::to_string(numerator));
    denominator_->setString(std::to_string(denominator));
    // The children are both numbers and the bar, so all take the colour.
    for (Node* part : getChildren()) part->setColor(color);
}

} // namespace HalvoGameCommon::FractionPizza
