#include "games/shapes/study_game/study_data.h"

#include "engine/engine.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::MathStudyGame
{

namespace
{

enum LevelColumn { kProblemId = 2, kMainCards, kCard, kLevelColumns };

const std::vector<std::string> kKeypadTypes = {"keypad_3operation",
                                               "keypad_3operation_step",
                                               "keypad_3operation_vertical",
                                               "keypad_3operation_jump",
                                               "keypad_3digit_operation_vertical",
                                               "keypad_division_object",
                                               "keypad_division_vertical",
                                               "keypad_3dshape_edge",
                                               "keypad_3dshape_face",
                                               "keypad_3dshape_vertex"};
const std::vector<std::string> kChoiceTypes = {"multiplechoice_3dshape_face", "multiplechoice_3dshape_edge",
                                               "multiplechoice_3dshape_vertex", "multiplechoice_3dshape_attributes"};

SheetRow tidy(SheetRow row, size_t cells)
{
    row.resize(cells);
    for (std::string& cell : row) cell = SimpleUtil::trim(cell);
    return row;
}

std::vector<SheetRow> readTable(const std::string& file, size_t cells)
{
    std::vector<SheetRow> rows;
    for (const SheetRow& written : SimpleUtil::readTSV(Files::getInstance()->getString(file)))
        if (SheetRow row = tidy(written, cells); !row[0].empty()) rows.push_back(row);
    return rows;
}

std::vector<std::string> readList(const std::string& cell)
{
    auto items = SimpleUtil::splitWithTrim(cell, ',');
    std::erase(items, "");
    return items;
}

// The first for an unknown name.
template <class Type>
Type readType(const std::vector<std::string>& names, const std::string& name)
{
    return Type(size_t(std::ranges::find(names, name) - names.begin()) % names.size());
}

template <class Record>
const Record* findRecord(const std::vector<Record>& table, std::string Record::*key, const std::string& id)
{
    auto found = std::ranges::find(table, id, key);
    return found == table.end() ? nullptr : &*found;
}

} // namespace

void StudyData::loadTables(const std::string& folder)
{
    *this = {};
    for (const SheetRow& c : readTable(folder + "conceptcard.tsv", 11))
        conceptCards.push_back({c[1], c[2], c[3], c[4], c[5], c[6], c[7], c[8], readList(c[9]), c[10]});
    for (const SheetRow& c : readTable(folder + "keypad_problems.tsv", 6))
        keypadProblems.push_back({c[0], readType<KeypadProblemType>(kKeypadTypes, c[1]), c[2], c[3], c[4], c[5]});
    for (const SheetRow& c : readTable(folder + "multiplechoice_problems.tsv", 11)) {
        std::vector choices = {c[4], c[5], c[6], c[7]};
        std::erase(choices, "");
        shuffle(choices);
        multipleChoiceProblems.push_back(
            {c[0], readType<MultipleChoiceProblemType>(kChoiceTypes, c[1]), c[2], c[3], choices, c[8], c[9], c[10]});
    }
}

void StudyData::loadProblems(int level)
{
    problems.clear();
    mainConceptCardIds.clear();
    for (const SheetRow& row : readLevelRows(level))
        for (const std::string& id : readList(tidy(row, kLevelColumns)[kMainCards])) mainConceptCardIds.push_back(id);
    for (const SheetProblem& alternatives : readProblems(level)) {
        SheetRow row = tidy(pick(alternatives.rows), kLevelColumns);
        if (findKeypadProblemData(row[kProblemId]) || findMultipleChoiceProblemData(row[kProblemId]))
            problems.push_back({row[kProblemId], row[kCard]});
        else
            reportMissing("problem", "Study game: " + row[kProblemId]);
    }
}

const ConceptCardData* StudyData::findConceptCardData(const std::string& id) const
{
    return findRecord(conceptCards, &ConceptCardData::cardId, id);
}

const KeypadProblemData* StudyData::findKeypadProblemData(const std::string& id) const
{
    return findRecord(keypadProblems, &KeypadProblemData::problemId, id);
}

const MultipleChoiceProblemData* StudyData::findMultipleChoiceProblemData(const std::string& id) const
{
    return findRecord(multipleChoiceProblems, &MultipleChoiceProblemData::problemId, id);
}

} // namespace HalvoGameCommon::MathStudyGame
