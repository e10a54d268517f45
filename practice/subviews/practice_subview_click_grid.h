#pragma once

#include "practice/subviews/practice_subview.h"

// A row of cells for each kind of picture, which the child fills and empties with two buttons.
class PracticeSubviewClickGrid : public PracticeSubview
{
public:
    void displayTableWithClickButton(const PracticeProblemUnit& problem, float roomWidth); // hangs from its origin

    int getFilledCells(size_t row) const { return rows_[row].filled; }
    bool checkAllcorrect() const;
    void showAnswer();

private:
    struct Row {
        std::vector<Sprite*> cells;
        int filled, asked;
    };
    void addButton(const std::string& name, size_t row, int change, Vec2 position);
    static void fill(Row& row, int cells);

    std::vector<Row> rows_;
};
