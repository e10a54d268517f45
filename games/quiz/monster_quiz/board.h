#pragma once

#include "foundation/localization_manager.h"
#include "gamekit/figures/places.h"
#include "games/quiz/monster_quiz/drag_button.h"
#include "games/quiz/monster_quiz/problem.h"
#include "games/quiz/monster_quiz/push_button.h"
#include "games/quiz/monster_quiz/submit_button.h"

namespace HalvoGameCommon
{
class SpeakerButton;
}

namespace MonsterQuiz
{

using HalvoGameCommon::spread;

// One problem as the child sees it. A layout fills it; it takes one answer and can show the right one.
class Board : public Node
{
public:
    Problem problem;
    bool isLeftHanded = false;
    float enterDelay = 0; // longer for the first problem
    Rect screen;          // all of it
    std::string correctAnswer, userAnswer;
    std::function<void(bool right)> onAnswer;

    std::vector<Slot*> slotList; // in the answer's order
    std::vector<PushButton*> pushButtonList, checkButtonList;
    std::vector<Node*> revealNodes;
    std::vector<DragButton*> dragButtonList; // blocks that the reveal lays into the slots
    std::function<void()> revealCallback;

    // For layouts
    template <class T>
    T* add(T* node, Vec2 position)
    {
        return place(this, node, position);
    }
    void addQuestion(const std::string& text, float y = 1310, float fontSize = 100);
    void addSpeaker(const std::string& text, Vec2 position);
    PushButton* addOption(const std::string& value, Node* normal, Node* checked, Vec2 position);
    void slideIn(Node* node, float wait = 0, bool fromRight = false);
    void createEnter(float y = 200);
    void enterReady(bool ready)
    {
        if (submit_) submit_->setReady(ready);
    }
    void startLog(const std::string& question);
    int getAnswerNumber() const { return toNumber(correctAnswer); }
    float getHalfLeft() const { return isLeftHanded ? kMiddle : 0; } // of the half beside the keypad
    float getHalfMiddle() const { return getHalfLeft() + kMiddle / 2; }

    void appear(std::function<void()> then);
    void checkAnswer();
    void reveal();
    void stopSpeech();
    bool isJudged() const { return isJudged_; }

private:
    void awaitRest(const std::function<void()>& then);
    void closeGaps();

    HalvoGameCommon::SpeakerButton* speaker_ = nullptr;
    SubmitButton* submit_ = nullptr;
    bool isJudged_ = false;
};

} // namespace MonsterQuiz
