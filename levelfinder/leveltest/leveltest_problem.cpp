#include "levelfinder/leveltest/leveltest_problem.h"

#include <json/value.h>

static LevelTestFormat findFormat(const std::string& name)
{
    // clang-format off
    static constexpr std::array kNames = {
        "keypad", "keypad-dots", "keypad-rightimage", "keypad-vertical-op", "keypad-fillin", "keypad-wordproblem",
        "keypad-placevalue", "keypad-operation", "click", "click-withoutbutton", "click-button", "drag", "multiple",
        "multiple-operation", "multiple-sentence", "multiple-image", "multiple-list"};
    // clang-format on
    auto found = std::ranges::find(kNames, name);
    return LevelTestFormat(found == kNames.end() ? 0 : found - kNames.begin());
}

// What is absent, or of another kind, leaves the field as it is.
template <class T>
static void read(const Json::Value& record, const char* key, T& field)
{
    if (record.isObject() && record[key].is<T>()) field = record[key].as<T>();
}

static std::vector<leveltest_object_info> readObjects(const Json::Value& records)
{
    std::vector<leveltest_object_info> objects;
    for (const Json::Value& record : records) {
        leveltest_object_info& object = objects.emplace_back();
        read(record, "name", object.name);
        read(record, "displayTarget", object.displayTarget);
        read(record, "displayFormat", object.displayFormat);
        read(record, "size", object.size);
        read(record, "mathSymbol", object.mathSymbol);
        read(record, "numberValue", object.numberValue);
        read(record, "maxColumn", object.maxColumn);
        read(record, "isShow", object.isShow);
        read(record, "isCorrect", object.isCorrect);
        double width = 0, height = 0;
        read(record, "width", width);
        read(record, "height", height);
        object.width = float(width);
        object.height = float(height);
    }
    return objects;
}

std::vector<leveltest_problemunit_info> readLevelTestProblems(const Json::Value& file)
{
    std::vector<leveltest_problemunit_info> problems;
    if (!file.isObject()) return problems;
    for (const Json::Value& record : file["problemList"]) {
        if (!record.isObject()) continue;
        leveltest_problemunit_info& problem = problems.emplace_back();
        std::string format;
        read(record, "problemFormat", format);
        problem.format = findFormat(format);
        read(record, "levelName", problem.levelName);
        read(record, "problemQuestion", problem.problemQuestion);
        read(record, "problemDescription", problem.problemDescription);
        read(record, "correctAnswer", problem.correctAnswer);
        problem.mains = readObjects(record["mainobjects"]);
        problem.options = readObjects(record["optionobjects"]);
    }
    return problems;
}
