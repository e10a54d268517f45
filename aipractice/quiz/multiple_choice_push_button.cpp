/*
 * Builds a button whose face slides up and down behind a clip, as if out of a hole. init() leaves
 * the face hidden below the edge and show() brings it up. After that hide(), wrongAnimation() and
 * correctAnimation() compete for active_: whichever comes first clears it and decides how the face
 * ends, down or up.
 */
#include "aipractice/quiz/multiple_choice_push_button.h"

#include "aipractice/quiz/quiz_art.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

namespace AIPracticeQuiz
{

static constexpr float kHeadroom = 100, kFaceMargins = 56, kTextMargins = 30, kTextDrop = 12, kFontSize = 140;
// Shares of the button's height at which the top of the face stands. In a button 200 high, kUp is
// at 200, kJump at 220 and kStub at 48.
static constexpr float kJump = 1.1f, kUp = 1, kDip = 0.47f, kStub = 0.24f, kDown = 0.15f;

bool MultipleChoicePushButton::init(const std::string& text, Size size, Color color)
{
    constexpr int kShade = 51;
    if (!Widget::init()) return false;
    text_ = text;
    setName("choice" + text);
    setIgnoreContentAdaptWithSize(false);
    setContentSize(size);

    // The face is taller than the button by the headroom, so its foot stays out of sight even in
    // the jump: at a height of 200 the face is 300 tall, and with its top at 220 its foot is at
    // -80.
    Size room(size.width, size.height + kHeadroom), face(room.width - kFaceMargins, room.height);
    auto* clip = place(this, ClippingNode::create(ColorLayer::create(Color::white, room)), {}, anchor::bottomLeft);
    face_ = place(clip, createStretched("btn_bg_random_white", face), getFacePosition(0), anchor::top);
    face_->setColor(color);
    face_->setVisible(false);
    // At rest the foot of the face lies kHeadroom below the button. Adding that much brings the
    // text back to the button's middle, less the small drop.
    place(face_, createLineLabel(text, kFontSize, kPadColor, face.width - kTextMargins, getNumberFont()),
          {face.width / 2, size.height / 2 + kHeadroom - kTextDrop});
    place(face_, Sprite::create(getPicture("img_mole_eyes")), {face.width / 2, face.height}, anchor::top);

    pressShade_ = place(face_, createStretched("btn_bg_random_white", face), getMiddle(face_));
    pressShade_->setColor(Color::black);
    pressShade_->setOpacity(kShade);
    pressShade_->setVisible(false);

    // Added after the clip and outside it, so the hole's edge is drawn over the face.
    place(this, createHole(size.width), {size.width / 2, 0}, anchor::bottom);
    return true;
}

Node* MultipleChoicePushButton::createHole(float width)
{
    return createStretched("img_line_black", {width, 0});
}

void MultipleChoicePushButton::onPressStateChangedToNormal()
{
    // The shade is null until init() has built it.
    if (pressShade_) pressShade_->setVisible(false);
}

void MultipleChoicePushButton::onPressStateChangedToPressed()
{
    pressShade_->setVisible(true);
}

// --- The face

Vec2 MultipleChoicePushButton::getFacePosition(float shown) const
{
    return {getContentSize().width / 2, getContentSize().height * shown};
}

void MultipleChoicePushButton::show(std::function<void()> done)
{
    face_->setVisible(true);
    // `done` runs after both moves, 0.47 seconds from the start.
    face_->runAction(act::sequence(
        {ease::sineIn(moveFace(0.35f, kJump)), ease::sineOut(moveFace(0.12f, kUp)), act::call(std::move(done))}));
}

void MultipleChoicePushButton::hide()
{
    if (!std::exchange(active_, false)) return;
    // The face sinks a little too far and comes back to the stub, so a strip of it stays in view.
    face_->runAction(act::sequence({ease::sineIn(moveFace(0.3f, kDown)), ease::sineOut(moveFace(0.12f, kStub))}));
}

void MultipleChoicePushButton::wrongAnimation()
{
    if (!std::exchange(active_, false)) return;
    playSound("se_mole_button_wrong");
    face_->runAction(act::sequence({ease::sineOut(moveFace(0.15f, kDown)), ease::sineIn(moveFace(0.12f, kStub))}));
}

void MultipleChoicePushButton::correctAnimation()
{
    if (!std::exchange(active_, false)) return;
    // The burst comes at the top of the jump, 0.16 seconds in, and the face then settles at full
    // height and stays up.
    face_->runAction(act::sequence({ease::sineOut(moveFace(0.08f, kDip)), ease::sineIn(moveFace(0.08f, kJump)),
                                    act::call([this] { addBurst(this, getMiddle(this), getContentSize().width); }),
                                    ease::sineOut(moveFace(0.06f, kUp))}));
}

} // namespace AIPracticeQuiz
