/*
 * Turns a level's JSON into problem records. readAll goes through "answers" and takes the pictures
 * and choices of problem i from element i of "images" and "choices", so the three arrays must keep
 * one order. readImage and readChoice build the nested records on the way, and a choice uses
 * readImage for its own picture.
 */
#include "practice/problems/practice_problem_unit.h"

#include <json/value.h>

static PracticeImageUnitInfo readImage(const Json::Value& json)
{
    auto text = [&](const char* key) { return json[key].asString(); };
    // Filled by position, in the order of the struct's fields. As nearly all are strings, two that
    // change places would still compile.
    return {text("category"), text("fileName"), text("nickName"), text("height"),  text("width"),         text("color"),
            text("size"),     text("rotation"), text("items"),    text("display"), json["repeat"].asInt()};
}

static PracticeChoiceUnitInfo readChoice(const Json::Value& json)
{
    // The picture's keys lie in the same object as the choice's own, so the whole of it goes to
    // readImage.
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
        // A missing key or a place past the end reads as null, which loops zero times: the problem
        // then has no pictures.
        for (const Json::Value& image : level["images"][index]) problem.images.push_back(readImage(image));
        for (const Json::Value& choice : level["choices"][index]) problem.choices.push_back(readChoice(choice));
    }
    return problems;
}
