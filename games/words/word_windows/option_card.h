#pragma once

#include "engine/engine.h"
#include "games/words/word_windows/mcwp_problem.h"

namespace MultipleChoiceWP
{

// An answer: a number above the word for what is counted, or the word alone.
class OptionCard : public Node
{
public:
    static OptionCard* create(const MQMC_objectInfo& option, const std::string& word, bool showsNumber);
    using Node::init;
    bool init(const MQMC_objectInfo& option, const std::string& word, bool showsNumber);

    std::function<bool()> onTouched; // false: not now; none while the card slides

    bool isCorrect() const { return isCorrect_; }
    void showCorrectAnswer();
    void showFailAnimation();
    void showNotCorrectAnimation(float seconds); // a wrong one turns its back

private:
    void addText(const std::string& text, float size, Size box, bool numerals, float y);

    bool isCorrect_ = false;
    Sprite *front_ = nullptr, *back_ = nullptr;
};

} // namespace MultipleChoiceWP
