#pragma once

#include <functional>
#include <vector>

#include "engine/engine.h"
#include "games/counting/number_line_up/number_line_up_problems.h"

namespace HalvoGameCommon::NumberLineUp
{

// The four best of the wrong numbers, the best one nearest to where the answer will stand.
class NumberLineUpAnswerRecordBox : public Node
{
public:
    bool init(QuestionType mode, int digitCount);
    void addRecord(int number, std::function<void()> done);

private:
    struct Record {
        int number;
        Label* label;
    };

    Label* addLabel(int number, size_t row);
    Action* moveToRow(const Label* label, int row) const;
    float getRowY(int row) const;
    void showAndDrop(int number, std::function<void()> done);

    QuestionType mode_ = QuestionType::smallest;
    int digitCount_ = 2;
    Size digit_;
    Node* clip_ = nullptr;
    std::vector<Record> records_; // the best first
};

} // namespace HalvoGameCommon::NumberLineUp
