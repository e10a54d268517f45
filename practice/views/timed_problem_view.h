#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/engine.h"

class PracticeSubviewNumpad;
class PracticeSubviewQuickFacts;
class ScratchPad;

// Up to six quick facts beside a keypad, to be answered from the top.
class TimedProblemView : public Node
{
public:
    static constexpr size_t kMostRows = 6;
    static TimedProblemView* create() { return make<TimedProblemView>(); }
    bool init() override;

    void setProblem(const std::vector<std::string>& facts); // the first is asked
    void setCurrentIndex(size_t index);
    PracticeSubviewQuickFacts* getCurrentRow() const { return current_ < rows_.size() ? rows_[current_] : nullptr; }

    void showAnswer(); // in the current row, until another is

    std::function<void(bool correct)> answeredCallback;

private:
    void check(int typed);

    std::vector<PracticeSubviewQuickFacts*> rows_;
    size_t current_ = 0;
    PracticeSubviewNumpad* pad_ = nullptr;
    ScratchPad* scratchPad_ = nullptr;
};
