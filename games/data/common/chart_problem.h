#pragma once

#include <string>
#include <vector>

#include "gamekit/problems/problem_sheet.h"

namespace HalvoGameCommon
{

// A column of a chart. Here and below all texts are keys.
struct GraphItem {
    std::string name, image;
    std::string objectImage; // what is sorted into it
    int count = 0;
};

struct KeypadQuestionInfo {
    std::string question;
    int answer = 0;
};

struct MultipleQuestionInfo {
    std::string question;
    std::vector<std::string> choices, answers;
};

struct ChartProblem {
    std::string title;
    std::vector<GraphItem> graphItems;
    int rowCount = 10;
    std::string questionText; // what is to be marked, a line up to each "#"
    std::string lineColumns;  // the columns that each of those lines tells of: "1/21/-"
    std::vector<KeypadQuestionInfo> keypadQuestions;
    MultipleQuestionInfo multipleQuestion;

    // From seven cells: two questions with their numbers, then a question, its choices and the right ones.
    void readQuestions(const SheetRow& row, size_t firstCell);
    bool isPlayable() const;
};

SheetRow trimCells(SheetRow row);

} // namespace HalvoGameCommon
