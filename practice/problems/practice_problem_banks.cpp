/*
 * Reads the practice files of a key and reshapes them into the level that a game plays. For
 * regular practice, tables of members drive convert(), which renames and types the fields; the
 * results go into parallel lists, where one index joins a problem's answers, topics, images and
 * choices. Timed facts and true-or-false problems need no renaming: they go through createLevel(),
 * which leaves the pick to shuffleProblems().
 */
#include "practice/problems/practice_problem_banks.h"

#include "foundation/fields.h"
#include "foundation/format_text.h"
#include "foundation/vesk_util.h"
#include "practice/problems/practice_files.h"

using namespace PracticeFiles;

namespace
{

// A member in a file, and what the scene calls it.
struct Member {
    const char *inFile, *inLevel;
    enum { text, number, flag } kind = text;
    const char* whenAbsent = "";
};
using Members = std::vector<Member>;

const Members kProblem = {{"Grade", "gradeName"},
                          {"Problem_Format", "problemFormat"},
                          {"Difficulty", "difficulty"},
                          {"MainCategory", "mainCategory"},
                          {"SubCategory", "subCategory"},
                          {"CCSS_Number", "CCSSNumber"},
                          {"Question_Body", "questionBody"},
                          {"Question_Directive", "questionDirective"},
                          {"UseImage_Problem", "useImageBody", Member::flag},
                          {"randomlyDisplayedImage", "randomlyDisplayedImage", Member::flag},
                          {"mainImgOrientation", "mainImgOrientation", Member::text, "Vertical"}};
const Members kWithChoices = {{"UseImage_Choice", "useImageChoice", Member::flag},
                              {"Can_Reorder_Choice", "canReorderChoice", Member::flag},
                              {"choiceImgOrientation", "choiceImgOrientation", Member::text, "vertical"}};
// Only a problem without cards carries its answer here; with cards, IsCorrect marks the right
// choice in kChoice.
const Members kWithoutChoices = {{"Correct_Answer", "correctAnswer"}};
const Members kImage = {{"Filename", "fileName"},
                        {"Category", "category"},
                        {"Nickname", "nickName"},
                        {"Repeat", "repeat", Member::number},
                        {"Size", "size"},
                        {"Color", "color"},
                        {"Width", "width"},
                        {"Height", "height"},
                        {"Rotation", "rotation", Member::text, "0"},
                        {"items", "items"},
                        {"display", "display"}};
const Members kChoice = {{"Num", "numberValue", Member::number},
                         {"Text", "text"},
                         {"HasImage", "hasImage", Member::flag},
                         {"IsCorrect", "isCorrect", Member::flag}};
const Members kBar = {{"name", "name"}, {"value", "value", Member::number}};

// Adds to `target` and returns it, so calls can be nested to gather several tables in one flat
// object.
Json::Value convert(const Json::Value& source, const Members& members, Json::Value target = {})
{
    for (const Member& member : members) {
        std::string text = getText(source, member.inFile, member.whenAbsent);
        // Runs for texts as well as numbers, so VeskUtil::stoi() is also handed plain words. An
        // empty text counts as 0 without reaching it.
        int number = text.empty() ? 0 : VeskUtil::stoi(text);
        // A flag is on for exactly "true" or for a number other than 0, so true, "true" and 1 in a
        // file all work.
        target[member.inLevel] = member.kind == Member::text     ? Json::Value(text)
                                 : member.kind == Member::number ? Json::Value(number)
                                                                 : Json::Value(text == "true" || number != 0);
    }
    return target;
}

// Elements that aren't objects are dropped, and a member that is no list gives an empty vector.
// The result holds copies, which lets generateParametersWithKey() loop over a file that readJson()
// returned as a temporary.
std::vector<Json::Value> getObjects(const Json::Value& source, const char* key)
{
    std::vector<Json::Value> objects;
    if (fields::get(source, key).isArray())
        for (const Json::Value& element : source[key])
            if (element.isObject()) objects.push_back(element);
    return objects;
}

Json::Value convertChoice(const Json::Value& source)
{
    // The members of "Image" land beside the choice's own, so that fileName sits next to text and
    // isCorrect.
    Json::Value choice = convert(source["Image"], kImage, convert(source, kChoice));
    // Set before the loop, so a choice without bars still has an empty list.
    choice["graph"] = Json::arrayValue;
    for (const Json::Value& bar : getObjects(source, "GraphList")) choice["graph"].append(convert(bar, kBar));
    return choice;
}

Json::Value createLevel(const std::string& key, const Json::Value& problems)
{
    Json::Value level;
    level["key"] = key;
    level["problems"] = shuffleProblems(problems);
    return level;
}

} // namespace

Json::Value PracticeProblemView_ProblemBank::generateParameters(int level)
{
    return readJson(std::to_string(level));
}

// Keeps the problems in the order of the file and makes no pick among them, unlike the other two
// banks.
Json::Value PracticeProblemView_ProblemBank::generateParametersWithKey(const std::string& key)
{
    Json::Value level;
    level["key"] = key;
    int index = 0;
    for (const Json::Value& source : getObjects(readJson(key), "Problems")) {
        bool hasChoices = getText(source, "Problem_Format").find("Multiple") != std::string::npos;
        // The inner call fills in what all problems share, and the outer one adds the members that
        // depend on having choices.
        level["answers"][index] =
            convert(source, hasChoices ? kWithChoices : kWithoutChoices, convert(source, kProblem));
        for (const std::string& topic : VeskUtil::split(getText(source, "Topics"), ','))
            level["topics"][index].append(topic);
        // A problem without images adds nothing here. If problem 0 has none and problem 1 has two,
        // place 0 reads as null; if the last has none, the list is shorter than "numProblem".
        // Topics and choices behave the same way.
        for (const Json::Value& image : getObjects(source, "ImageLists"))
            level["images"][index].append(convert(image, kImage));
        if (hasChoices)
            for (const Json::Value& choice : getObjects(source, "ChoiceLists"))
                level["choices"][index].append(convertChoice(choice));
        // Counts the problem and moves to the next place in one step, so the lists above must be
        // filled before it. After three problems it holds 3; with none it is never set.
        level["numProblem"] = ++index;
        level["level"] = 1;
    }
    return level;
}

Json::Value TimedPractice_ProblemBank::generateParameters(int level)
{
    // Pads to two digits: level 3 reads the key "timed_set03", level 12 "timed_set12".
    return generateParametersWithKey(formatText("timed_set%02d", level));
}

Json::Value TimedPractice_ProblemBank::generateParametersWithKey(const std::string& key)
{
    Json::Value facts;
    for (const std::string& line :
         VeskUtil::splitWithMultipleDelim(Files::getInstance()->getString(kFolder + key + ".tsv"), "\r\n")) {
        // Trimmed before the test, so a line of nothing but blanks doesn't become a fact, and an
        // indented "#" still starts a comment.
        std::string fact = VeskUtil::trim(line);
        if (!fact.empty() && fact[0] != '#') facts.append(fact);
    }
    return createLevel(key, facts);
}

Json::Value TrueFalsePractice_ProblemBank::generateParametersWithKey(const std::string& key)
{
    // If "problems" is no list, the level still has its key, with an empty list beside it.
    return createLevel(key, fields::get(readJson(key), "problems"));
}
