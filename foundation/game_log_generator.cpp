#include "foundation/game_log_generator.h"

#include <json/value.h>
#include <utility>

#include "foundation/json_text.h"
#include "foundation/uuid_generator.h"

static double now()
{
    return Clock::getInstance()->getSeconds();
}

static Json::Int64 toMilliseconds(double seconds)
{
    return Json::Int64(seconds * 1000);
}

GameLogGenerator* GameLogGenerator::getInstance()
{
    static GameLogGenerator generator;
    return &generator;
}

void GameLogGenerator::init()
{
    problems_.clear();
    sessionId = UUIDGenerator::randomUUID();
}

void GameLogGenerator::startProblem(const std::string& problemId, const std::string& correctAnswer, double startDelay)
{
    problem_ = {};
    problem_.id = problemId;
    problem_.correctAnswer = correctAnswer;
    startTime_ = now() + (problems_.empty() ? startDelay : 0);
    paused_ = 0;
}

void GameLogGenerator::soundPlay()
{
    if (haveSession()) ++problem_.soundPlayCount;
}

void GameLogGenerator::pause()
{
    if (haveSession()) pauseTime_ = now();
}

void GameLogGenerator::resume()
{
    if (haveSession() && pauseTime_) paused_ += now() - *std::exchange(pauseTime_, std::nullopt);
}

double GameLogGenerator::getProblemTimeLapse() const
{
    return now() - startTime_ - paused_;
}

void GameLogGenerator::checkAnswerForTimeLimit(const std::string& answer, bool timeOver)
{
    if (!haveSession()) return;
    bool correct = answer == problem_.correctAnswer;
    ++problem_.responseCount;
    problem_.duration = getProblemTimeLapse();
    Response* response = problem_.first.answer.empty()    ? &problem_.first
                         : problem_.second.answer.empty() ? &problem_.second
                                                          : nullptr;
    if (response) *response = {answer, problem_.duration, correct};
    if (correct && !timeOver) problem_.finalCorrect = true;
}

void GameLogGenerator::record()
{
    if (!haveSession() || problem_.id.empty()) return;
    problems_.push_back(problem_);
    problem_.id = "";
}

std::string GameLogGenerator::getJsonString()
{
    if (problems_.empty()) record();
    Json::Value list(Json::arrayValue);
    for (const Problem& problem : problems_) {
        Json::Value& json = list.append({});
        json["problemId"] = problem.id;
        json["correctAnswer"] = problem.correctAnswer;
        json["isDummy"] = problem.dummy;
        json["requiredInputNumber"] = 1;
        json["optionNumber"] = problem.optionNumber;
        json["soundPlayCount"] = problem.soundPlayCount;
        for (auto& [name, response] : {std::pair("first", &problem.first), std::pair("second", &problem.second)}) {
            if (response->answer.empty()) continue;
            json[std::string(name) + "UserResponse"] = response->answer;
            json[std::string(name) + "ResponseTime"] = toMilliseconds(response->time);
            json[std::string(name) + "Correct"] = response->correct;
        }
        json["totalUserResponseCount"] = problem.responseCount;
        json["totalResponseDuration"] = toMilliseconds(problem.duration);
        json["finalCorrect"] = problem.finalCorrect;
        json["extraInfo"] = problem.extraInfo;
    }
    problems_.clear();
    sessionId = "";
    return list.empty() ? "" : writeJson(list);
}
