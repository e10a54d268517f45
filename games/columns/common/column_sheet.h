#pragma once

#include <optional>

#include "games/columns/common/column_problems.h"
#include "games/columns/common/stacked_answer_object.h"
#include "games/columns/common/stacked_number_object.h"

namespace HalvoGameCommon::StackedOperation
{

// A problem set out in columns: two rows of digits, the sign, a line, and below it the boxes to fill in.
// All is hidden at first.
class ColumnSheet : public Node
{
public:
    struct Look {
        std::string sign; // "plus" or "minus"
        bool isSignRight = false;
        float answersHeight = kCell;
        std::optional<BoxColor> firstColor = {}, secondColor = {}; // else each column has its own
    };
    enum Row { kFirst, kSecond, kResult };
    static constexpr float kLineRoom = 44;

    static ColumnSheet* create(const ColumnProblem& problem, const Look& look);
    bool init(const ColumnProblem& problem, const Look& look);

    bool isSignRight() const { return look_.isSignRight; }
    float getRightEdge(size_t column) const { return onesEdge_ - kCell * float(column); }
    float getMiddleX(size_t column) const { return getRightEdge(column) - kCell / 2; }

    Node* addLine(float bottom);
    StackedAnswerObject* addBox(int expected, BoxColor color, size_t column, float y);
    void addResultBox(int expected, size_t column); // in the last row

    void appear(); // the digits, the sign and the line
    void setDigitsState(NumberState state);
    void focusColumn(size_t column); // and dims the other digits
    void dimResultBefore(size_t column);
    void showSolved();
    void popRow(Row row);

    // The sign in the column's colour, for a moment.
    void flashSign(size_t column, float y);
    void removeFlashes();

    // From the ones on
    std::vector<StackedNumberObject*> first, second;
    std::vector<StackedAnswerObject*> result;

private:
    void addDigits(std::vector<StackedNumberObject*>& row, int number, std::optional<BoxColor> color, float y);

    Look look_;
    float lineWidth_ = 0, onesEdge_ = 0;
    Node *line_ = nullptr, *sign_ = nullptr, *flashes_ = nullptr;
};

} // namespace HalvoGameCommon::StackedOperation
