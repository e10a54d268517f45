#pragma once

#include "gamekit/halvo_game_scene.h"
#include "gamekit/input/halvo_number_pad_mini.h"
#include "games/columns/common/column_problems.h"
#include "games/columns/common/column_sheet.h"

namespace HalvoGameCommon
{
class Onlooker;
class SimpleJotPlane;
} // namespace HalvoGameCommon

namespace HalvoGameCommon::StackedOperation
{

// What the four column games share. A problem is laid out and comes in; the game leads the child from box to box with
// askFor(); each is tapped and filled in on the small pad, as often as it takes; finish() cheers and goes on to the
// next. The child may scribble anywhere.
class ColumnScene : public HalvoGameScene
{
public:
    void prepareStart() override;
    void handleStart() override;

    const ColumnProblem& getProblem() const { return problems_[problem_]; }
    ColumnSheet* getSheet() const { return sheet_; }
    StackedAnswerObject* getAskedBox() const { return asked_; } // null while nothing is to be typed
    bool isTyping() const { return pad_->isShown(); }

protected:
    bool initWithBackground(const std::string& picture);

    virtual std::vector<ColumnProblem> loadProblems() = 0;
    virtual void setProblem() = 0; // still hidden
    virtual void showProblemAnimation() = 0;
    virtual void correctAnswerAnimation() = 0;
    virtual bool touch(Vec2) { return false; } // anywhere but on the asked box; whether it is taken
    virtual void fadeOutProblem();
    virtual void showNumberPad();

    ColumnSheet::Look getLook(const std::string& sign) const;
    void setSheet(ColumnSheet* sheet); // in the middle, as large as there is room for
    void askFor(StackedAnswerObject* box);
    void openPad(Rect targetInSheet, bool topsInLine);
    void finish();

    Node* holder_ = nullptr;
    ColumnSheet* sheet_ = nullptr;
    size_t column_ = 0; // the one that is worked

private:
    bool onTouchBegan(Vec2 point);
    void submit(const std::string& typed);
    void waitForTap(StackedAnswerObject* box);
    void startProblem();
    void nextProblem();

    std::vector<ColumnProblem> problems_;
    size_t problem_ = 0;
    bool isSignRight_ = false;
    StackedAnswerObject* asked_ = nullptr;
    Onlooker* onlooker_ = nullptr;
    SimpleJotPlane* scratch_ = nullptr;
    HalvoNumberPadMini* pad_ = nullptr;
};

} // namespace HalvoGameCommon::StackedOperation
