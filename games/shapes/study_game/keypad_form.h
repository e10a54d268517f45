#pragma once

#include "gamekit/input/halvo_number_pad_mini.h"
#include "gamekit/problems/formula.h"
#include "games/shapes/study_game/study_data.h"

namespace HalvoGameCommon
{
class HalvoAnswerBox;
}

namespace HalvoGameCommon::MathStudyGame
{

// A problem as it is written down, with empty boxes. It only shows; KeypadProblemView takes the answers.
class KeypadForm : public Node
{
public:
    struct Blank {
        HalvoAnswerBox* box;
        int value;
        Color ink;
        HalvoNumberPadMini::Direction padDirection;
    };

    static KeypadForm* create(Size size, const KeypadProblemData& data);
    using Node::init;
    bool init(Size size, const KeypadProblemData& data);

    const std::vector<Blank>& getBlanks() const { return blanks_; }
    bool isInSteps() const { return stepMode_; } // the boxes open one after another
    Node* createOperationNode() const;           // "12 + 5 = ?"

private:
    using Direction = HalvoNumberPadMini::Direction;
    static constexpr Size kBox{256, 144}, kDigit{80, 144};
    static constexpr float kGap = 24, kWide = 2400; // from there on is room beside a formula

    Node* createRow(Node* last) const; // the formula, "=" and that; a child a cell
    Node* createOperationWithAnswerBox(Direction padDirection);
    Node* createAnswerBox(int value, Color ink, Direction padDirection, Size size = kBox);
    static Node* createCell(const std::string& token, float width = 0); // 0: as wide as it needs
    static Node* createDigits(const std::string& number);
    int getValue(size_t tokens = SIZE_MAX) const; // of so many from the left

    void addSharing();
    void addGems();
    void addShapeQuestion(const KeypadProblemData& data);

    // keypad_worked_forms.cpp
    void addSteps();
    Node* createBracket(int step, float width, int value);
    void addColumnSteps();
    Node* createColumn(bool isSecond);
    void addJumps();
    void addColumns();
    void addLongDivision();

    Formula formula_;
    std::vector<Blank> blanks_;
    bool stepMode_ = false;
};

} // namespace HalvoGameCommon::MathStudyGame
