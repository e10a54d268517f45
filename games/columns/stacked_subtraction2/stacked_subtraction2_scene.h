#pragma once

#include "games/columns/common/column_scene.h"

namespace HalvoGameCommon::StackedOperation
{

// Column Subtraction: borrowing. The child crosses out the tens digit, writes what is left of it above, and with the
// ten that has gone to the ones works column by column.
class StackedSubtraction2Scene : public ColumnScene
{
public:
    bool init() override { return initWithBackground("bg_minus.png"); }
    StackedNumberObject* getLendingDigit() const { return lending_; } // while it waits for its tap

private:
    std::vector<ColumnProblem> loadProblems() override { return loadSubtractions(getLevel(), 3); }
    void setProblem() override;
    void showProblemAnimation() override;

    bool touch(Vec2 point) override;
    void regroupingStep1Animation();
    void showRegroupingBox();
    StackedAnswerObject* addSmallBox(int number, Vec2 middle);

    void setFocus();
    void showNumberPad() override;
    void correctAnswerAnimation() override;
    void nextDigit();

    bool isRegrouping_ = true;
    StackedNumberObject* lending_ = nullptr;
    StackedAnswerObject *regroupingBox_ = nullptr, *tenBox_ = nullptr;
};

} // namespace HalvoGameCommon::StackedOperation
