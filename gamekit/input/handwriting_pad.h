#pragma once

#include <array>

#include "gamekit/input/halvo_number_pad_base_cc.h"

class WritingField;

namespace HalvoGameCommon
{

class HalvoPadNumberCard;
class RoundedButton;
class VeskButtonCC;

// What both handwriting pads have in common. Below lies the field to write in. Above it are
// ten digit cards that can be dragged into the answer instead; with the first stroke two
// buttons take their place: one to clear, one that shows the number read and hands it over.
class HandwritingPad : public HalvoNumberPadBaseCC
{
public:
    void clear() override;
    void setCorrectAnswer(int answer) override;
    void showHint() override;
    void hideHint() override;
    void clearAnswerLabel() override {}
    std::string getAnswer() override { return answer_; }
    void setEnabled(bool enabled) override;
    void runTutorial(TutorialMaskCC* mask) override;
    void onExit() override;

protected:
    static constexpr Size kPadSize{1024, 1440}, kFieldSize{1024, 986};

    // `waitingSign` stands where the number will, until the field has been read.
    bool initWithField(WritingField* field, Node* waitingSign);
    void showReading(const std::string& number); // "" is unreadable
    const std::string& getCorrectAnswer() const { return correctAnswer_; }

private:
    static constexpr int kMostDigits = 4;

    void addCards();
    void addButtons(Node* waitingSign);
    void addGuide();
    HalvoPadNumberCard* addCard(int number);
    void beginStroke();
    void endStroke();
    void finish(const std::string& answer);
    void updateField();
    void stopPencil();

    bool beginDrag(Touch* touch);
    void takeTurn(Touch* touch);
    void drag(Touch* touch, bool lifted);
    void endDrag();
    void drop(HalvoPadNumberCard* slot, int digit);
    void layOutSlots();
    void hideSlots();
    std::string getDigitsInSlots() const;
    void placeLikeSlot(HalvoPadNumberCard* card, int index) const;
    bool isWritingTaught() const { return tutorialMask_ && correctAnswer_ == "1"; }
    bool areCardsTaught() const { return tutorialMask_ && correctAnswer_ != "1"; }
    void pointAtNextCard();

    std::string correctAnswer_, answer_;
    WritingField* field_ = nullptr;
    Node* guide_ = nullptr;
    VeskButtonCC *clearButton_ = nullptr, *checkButton_ = nullptr;
    RoundedButton* waitingCover_ = nullptr; // over the check button until something is read
    Label* answerLabel_ = nullptr;

    std::array<HalvoPadNumberCard*, 10> cards_{};
    std::array<HalvoPadNumberCard*, kMostDigits> slots_{}, hints_{}; // a slot's tag is the digit in it
    HalvoPadNumberCard* draggedCard_ = nullptr;
    HalvoPadNumberCard* reachedSlot_ = nullptr; // the last one that it came to
    int finger_ = -1;                           // that drags
    int nextFinger_ = -1;                       // of the other hand, on a card: has its turn when it leaves the cards

    bool strokeTaken_ = false; // the writing tutorial is for one stroke
    int pencilSound_ = -1;
};

} // namespace HalvoGameCommon
