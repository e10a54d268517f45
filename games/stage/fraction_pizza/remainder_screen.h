#pragma once

#include "gamekit/input/halvo_number_pad_mini.h"
#include "gamekit/speech/speaker_button.h"
#include "games/stage/common/stage_button.h"
#include "games/stage/fraction_pizza/pizza.h"

namespace HalvoGameCommon::FractionPizza
{

// What is left of the pizza, and its fraction with one or both numbers to key.
class RemainderScreen : public Node
{
public:
    bool init(const Problem& problem, const Pizza* served, Size size);
    void start_game(std::function<void()> solved, std::function<void()> missed);

    bool isAsking() const { return numberPad_->isShown(); }
    int getAskedNumber() const { return edited_->expected; } // while it is asking
    StageButton* findOpenBox() const;                        // or null

private:
    struct Box {
        StageButton* button;
        Label* label;
        int expected;
        std::string entry = {};
        bool isRight() const { return entry == std::to_string(expected); }
    };

    void addQuestion();
    void addPizza(const Problem& problem, const Pizza* served);
    void addNumber(int number, bool isAsked, float side);
    void showKeypad(Box& box);
    void showBox(const Box& box, bool isEdited);
    void checkAnswer();

    SpeakerButton* speaker_ = nullptr;
    HalvoNumberPadMini* numberPad_ = nullptr;
    std::vector<Box> boxes_;
    Box* edited_ = nullptr;
    bool isJudged_ = false; // its digit was wrong, and no key was pressed since
    std::function<void()> solved_, missed_;
};

} // namespace HalvoGameCommon::FractionPizza
