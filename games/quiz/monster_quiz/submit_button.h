#pragma once

#include "games/quiz/monster_quiz/pictures.h"
#include "ui/buttons/tap_area.h"

namespace MonsterQuiz
{

// Stands at the screen's edge and lights up when there is something to hand in.
class SubmitButton : public TapArea
{
public:
    using TapArea::init;
    bool init(bool isLeftHanded, std::function<void()> onSubmit);
    void setReady(bool ready); // after each change: what pressed it before only rests there

private:
    bool canPress() const override { return active_->isVisible(); }
    void onTap() override;

    Node *inactive_ = nullptr, *active_ = nullptr, *touched_ = nullptr;
    std::function<void()> onSubmit_;
};

} // namespace MonsterQuiz
