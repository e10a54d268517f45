#pragma once

#include "aipractice/quiz/multiple_choice_push_button.h"

namespace AIPracticeQuiz
{

// Six holes, with the choices in some of them. Disabled at first.
class AIPracticeMultipleChoicePad : public Node
{
public:
    // The first choice is the right one, and is never left out.
    static AIPracticeMultipleChoicePad* create(const std::vector<std::string>& choices)
    {
        return make<AIPracticeMultipleChoicePad>(choices);
    }
    using Node::init;
    bool init(const std::vector<std::string>& choices);

    void showButtons(std::function<void()> done);
    void setEnabled(bool enabled);

    std::function<void(MultipleChoicePushButton*)> onChoiceSelected;
    std::vector<MultipleChoicePushButton*> choiceButtons;

private:
    MultipleChoicePushButton* createButton(const std::string& text, Size size, Color color);
};

} // namespace AIPracticeQuiz
