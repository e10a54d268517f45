/*
 * Stacks three pictures of one button and uses their visibility as its state. The active face lies
 * over the inactive one, and canPress asks whether it is showing, so setReady decides both the
 * look and whether a tap counts.
 */
#include "games/quiz/monster_quiz/submit_button.h"

#include "audio/play_sound.h"
#include "foundation/localization_manager.h"

namespace MonsterQuiz
{

bool SubmitButton::init(bool isLeftHanded, std::function<void()> onSubmit)
{
    if (!TapArea::init()) return false;
    onSubmit_ = std::move(onSubmit);
    setName("submit");
    // The left-handed text position mirrors the other one: 305 from the right edge instead of 305
    // from the left.
    auto addFace = [&](const std::string& look, float textY, bool visible) {
        Sprite* face = createPicture("MQD_submit" + look + (isLeftHanded ? "_left" : ""));
        Size size = face->getContentSize();
        setContentSize(size);
        place(face, createText(getAppText("Enter"), 80, colorLightGrey, {size.width * 0.7f, size.height * 0.7f}),
              {isLeftHanded ? size.width - 305 : 305, textY});
        face->setVisible(visible);
        return place(this, face, getMiddle(this));
    };
    inactive_ = addFace("Inactive", 109, true);
    active_ = addFace("Active", 118, false);
    touched_ = addFace("TouchedImage", 109, false);
    listen();
    return true;
}

void SubmitButton::setReady(bool ready)
{
    giveUpTouch();
    active_->setVisible(ready);
}

void SubmitButton::onTap()
{
    if (!canPress()) return;
    playCommonSound("Train_Pickup");
    // Hiding the active face before onSubmit_ runs makes canPress false, so a second tap cannot
    // submit again.
    setReady(false);
    inactive_->setVisible(false); // it is higher
    touched_->setVisible(true);
    onSubmit_();
}

} // namespace MonsterQuiz
