#pragma once

#include "levelfinder/leveltest/board.h"

class leveltest_option_object;

namespace LevelTest
{

// The first card that is tapped is the answer. Cards are named "card0", "card1", ...
class TapBoard : public Board
{
protected:
    void showMainView() override;
    void showOptionView() override;

private:
    void displayGroups();
    void displayMainCards();
    void showClickOption();
    void showMultipleOption();
    void showLongOptions();
    void showSentenceOption();

    leveltest_option_object* createCard(const std::string& face, const std::string& pressedFace, bool isCorrect);
    Node* createOptionCard(const leveltest_object_info& object);

    int cards_ = 0;
    bool optionSelected_ = true; // none can be chosen, yet or any more
};

} // namespace LevelTest
