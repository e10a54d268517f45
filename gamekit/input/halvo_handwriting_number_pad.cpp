/*
 * Puts a sketch that the device reads into the handwriting pad, along with three hopping dots.
 * Each reading arrives as a list of candidates; choose makes one text of it, which showReading
 * gets.
 */
#include "gamekit/input/halvo_handwriting_number_pad.h"

#include "gamekit/input/halvo_handwriting_sketch.h"

namespace HalvoGameCommon
{

static const std::string kPictures = "halvogamecommon/controls/inputsystem/numberpad/handwriting_numberpad_";

// They hop one after another.
static Node* createHoppingDots()
{
    constexpr int kDots = 3;
    constexpr float kApart = 70, kHeight = 30, kTurn = 0.2f;
    auto* dots = Node::create();
    for (int i = 0; i < kDots; ++i) {
        auto* dot = Sprite::create(kPictures + "dot.png");
        dot->setPosition(kApart * float(i - 1), 0);
        dots->addChild(dot);
        // The waits before and after a hop always add up to the same, so each dot's round takes
        // 1.25 seconds and the dots stay in step.
        dot->runAction(act::repeatForever(act::sequence(
            {act::delay(0.3f + kTurn * float(i)), ease::sineIn(act::moveBy(0.3f, {0, kHeight})),
             ease::sineOut(act::moveBy(0.25f, {0, -kHeight})), act::delay(kTurn * float(kDots - 1 - i))})));
    }
    return dots;
}

bool HalvoHandwritingNumberPad::init()
{
    auto* sketch = HalvoHandwritingSketch::create(
        {.size = kFieldSize, .brush = kPictures + "writing_brush.png", .brushScale = 2, .color = Color::white});
    if (!sketch) return false;
    sketch->onRead = [this](const HandWriteTensorFlow::Candidates& candidates) { showReading(choose(candidates)); };
    return initWithField(sketch, createHoppingDots());
}

// When in doubt, the child is right.
std::string HalvoHandwritingNumberPad::choose(const HandWriteTensorFlow::Candidates& candidates) const
{
    constexpr float kLeast = 0.1f;
    // With 7 as the correct answer, "1" at 0.8 and "7" at 0.15 give "7"; were "7" at 0.05, the
    // first candidate, "1", would be taken.
    for (auto& [label, confidence] : candidates)
        if (label == getCorrectAnswer() && confidence > kLeast) return label;
    return candidates.empty() ? "" : candidates[0].label;
}

} // namespace HalvoGameCommon
