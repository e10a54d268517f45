#pragma once

#include "gamekit/problems/problem_sheet.h"

namespace HalvoGameCommon::MathStudyGame
{

// Texts in these records are keys of the string table, or plain.
struct ConceptCardData {
    std::string cardId; // also says where its texts are pinned
    std::string title;
    std::string description; // a part in braces is highlighted
    std::string text1, text2, text3;
    std::string skeletonFile, atlasFile;
    std::vector<std::string> animationNames;
    std::string effectSound;
};

enum class KeypadProblemType { row, steps, columnSteps, jumps, columns, gems, longDivision, edges, faces, vertices };

struct KeypadProblemData {
    std::string problemId;
    KeypadProblemType problemType = KeypadProblemType::row;
    std::string question; // a formula, or a shape's picture
    std::string answer;   // for a shape
    std::string direction, caption;

    bool showsShape() const { return problemType >= KeypadProblemType::edges; }
};

enum class MultipleChoiceProblemType { faces, edges, vertices, attributes };

struct MultipleChoiceProblemData {
    std::string problemId;
    MultipleChoiceProblemType problemType = MultipleChoiceProblemType::faces;
    std::string picture, correctChoice;
    std::vector<std::string> choices; // texts; for attributes, pictures
    std::string question, attributeKey, attributeValue;
};

struct ProblemStruct {
    std::string problemId, conceptCardId;
};

// The three study games' common tables, and a level's problems.
struct StudyData {
    std::vector<ConceptCardData> conceptCards;
    std::vector<KeypadProblemData> keypadProblems;
    std::vector<MultipleChoiceProblemData> multipleChoiceProblems;
    std::vector<ProblemStruct> problems;
    std::vector<std::string> mainConceptCardIds;

    void loadTables(const std::string& folder);
    void loadProblems(int level); // without those that no table has

    const ConceptCardData* findConceptCardData(const std::string& id) const;
    const KeypadProblemData* findKeypadProblemData(const std::string& id) const;
    const MultipleChoiceProblemData* findMultipleChoiceProblemData(const std::string& id) const;
};

} // namespace HalvoGameCommon::MathStudyGame
