#pragma once

#include "practice/views/practice_choice_card.h"
#include "practice/views/practice_problem_view_base.h"

// The question above, cards below. One right card is judged at a touch; where several are right,
// the child ticks them and confirms.
class PracticeProblemViewMC : public PracticeProblemViewBase
{
public:
    void showAnswer() override;
    void disappear(std::function<void()> done) override;

private:
    enum class Cards { squares, rectangles, charts };

    void layOut() override;
    float addQuestion();        // the height that is left below it
    void addHint(float bottom); // that several are right
    void drawFigure(const Rect& room);

    Cards chooseCards() const;
    std::string getCardText(const std::string& text) const;
    void createCards(Cards kind);
    float placeCards(Cards kind, bool leavesRoomToConfirm); // their line

    std::vector<Ref<PracticeChoiceCard>> cards_;
};
