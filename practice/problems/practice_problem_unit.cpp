#include "practice/problems/practice_problem_unit.h"

#include <json/value.h>
#include <set>

#include "foundation/vesk_util.h"
#include "gamekit/problems/bounded_draw.h"
#include "practice/problems/practice_files.h"

static PracticeImageUnitInfo readImage(const Json::Value& json)
{
    auto text = [&](const char* key) { return json[key].asString(); };
    return {text("category"), text("fileName"), text("nickName"), text("height"),  text("width"),         text("color"),
            text("size"),     text("rotation"), text("items"),    text("display"), json["repeat"].asInt()};
}

static PracticeChoiceUnitInfo readChoice(const Json::Value& json)
{
    PracticeChoiceUnitInfo choice{json["numberValue"].asInt(), json["text"].asString(), json["hasImage"].asBool(),
                                  json["isCorrect"].asBool(),  readImage(json),         {}};
    for (const Json::Value& bar : json["graph"]) choice.graph.push_back({bar["name"].asString(), bar["value"].asInt()});
    return choice;
}

std::vector<PracticeProblemUnit> PracticeProblemUnit::readAll(const Json::Value& level)
{
    std::vector<PracticeProblemUnit> problems;
    for (Json::ArrayIndex index = 0; index < level["answers"].size(); ++index) {
        const Json::Value& json = level["answers"][index];
        PracticeProblemUnit& problem = problems.emplace_back();
        problem.gradeName = json["gradeName"].asString();
        problem.difficulty = json["difficulty"].asString();
        problem.mainCategory = json["mainCategory"].asString();
        problem.subCategory = json["subCategory"].asString();
        problem.ccssNumber = json["CCSSNumber"].asString();
        problem.problemFormat = json["problemFormat"].asString();
        problem.questionBody = json["questionBody"].asString();
        problem.questionDirective = json["questionDirective"].asString();
        problem.useImageBody = json["useImageBody"].asBool();
        problem.useImageChoice = json["useImageChoice"].asBool();
        problem.canReorderChoice = json["canReorderChoice"].asBool();
        problem.mainImgOrientation = json["mainImgOrientation"].asString();
        problem.choiceImgOrientation = json["choiceImgOrientation"].asString();
        problem.correctAnswer = json["correctAnswer"].asString();
        problem.randomlyDisplayedImage = json["randomlyDisplayedImage"].asBool();
        for (const Json::Value& image : level["images"][index]) problem.images.push_back(readImage(image));
        for (const Json::Value& choice : level["choices"][index]) problem.choices.push_back(readChoice(choice));
    }
    return problems;
}

std::string PracticeProblemUnit::getAnswer() const
{
    auto getName = [](const PracticeChoiceUnitInfo& choice) {
        return choice.hasImage ? choice.image.fileName : choice.text;
    };
    std::set<std::string> names, right;
    for (const PracticeChoiceUnitInfo& choice : choices) names.insert(getName(choice));
    for (const PracticeChoiceUnitInfo& choice : choices)
        if (choice.isCorrect) right.insert(names.size() == 1 ? choice.image.color : getName(choice));
    return right.empty() ? correctAnswer
                         : VeskUtil::getJoinString(std::vector<std::string>(right.begin(), right.end()), "|");
}

std::vector<PracticeProblemUnit> PracticeProblemUnit::chooseForGame(const std::vector<PracticeProblemUnit>& all)
{
    if (all.size() <= PracticeFiles::kProblemsAGame) return all;
    std::vector<std::string> answers;
    for (const PracticeProblemUnit& problem : all) answers.push_back(problem.getAnswer());
    auto choose = [&] {
        auto places = PracticeFiles::chooseProblems(all.size());
        std::ranges::sort(places);
        return places;
    };
    auto countThirdTimes = [&](const std::vector<size_t>& places) {
        int count = 0;
        for (size_t i = 2; i < places.size(); ++i) {
            const std::string &answer = answers[places[i]], &before = answers[places[i - 1]];
            count += !answer.empty() && answer == before && answer == answers[places[i - 2]];
        }
        return count;
    };
    std::vector<PracticeProblemUnit> chosen;
    for (size_t place : HalvoGameCommon::drawBounded("a practice", choose, countThirdTimes))
        chosen.push_back(all[place]);
    return chosen;
}
