#include <algorithm>
#include <array>

#include "foundation/vesk_util.h"
#include "tools/localserver/merging/child_record.h"
#include "tools/localserver/practice/practice_problems.h"
#include "tools/localserver/routes/routes.h"

namespace localserver
{

static constexpr char kQuick = 'O', kSlow = 'S', kWrong = 'X';

static AIOperationType getOperation(const std::string& mode)
{
    for (auto operation : {AIOperationType::addSub, AIOperationType::multiplication, AIOperationType::division})
        if (mode == AIPracticeManager::getModeString(operation)) return operation;
    throw refusal::trouble;
}

// Where a child of each course begins; sums of 11 to 15 are level 3, those of two digits level 8.
static int getFirstLevel(const std::string& mode, int course)
{
    constexpr std::array kSums{1, 1, 1, 1, 3, 4, 5, 8}, kProducts{1, 1, 1, 1, 1, 1, 1, 2};
    const auto& levels = getOperation(mode) == AIOperationType::addSub ? kSums : kProducts;
    return levels[size_t(std::clamp(course, 1, int(levels.size())) - 1)];
}

// A child may practise before its record is uploaded.
static Practice getPractice(const Exchange& it)
{
    std::string childId = it.get("userId"), mode = it.get("mode");
    require(!childId.empty() && !it.store->wasRemoved(childId), refusal::noChild);
    Practice practice = it.store->getPractice(childId, mode);
    if (practice.level > 0) return practice;
    auto child = it.store->findChild(childId);
    practice.level = getFirstLevel(mode, child ? ChildRecord(child->record).getCourse() : 0);
    return practice;
}

// Other ones each time, but the same in the same run of a script.
static PracticeProblems getProblems(Practice& practice, int level)
{
    std::seed_seq seed{++practice.draws, level};
    return {getOperation(practice.mode), level, seed};
}

static char judge(const std::string& problemId, const std::string& answer)
{
    std::string right = need(AIProblemInfo::parse(problemId), refusal::trouble).answer;
    return answer == right ? kQuick : answer == right + ".TL" ? kSlow : kWrong;
}

// Up after three quick right answers in a row, down after two wrong ones of three.
static void count(Practice& practice, char verdict)
{
    constexpr size_t kRemembered = 3;
    std::string& answers = practice.answers;
    answers += verdict;
    if (answers.size() > kRemembered) answers.erase(0, 1);
    int step = answers == std::string(kRemembered, kQuick) ? 1 : std::ranges::count(answers, kWrong) >= 2 ? -1 : 0;
    if (step == 0) return;
    practice.level = std::clamp(practice.level + step, 1, AIPracticeManager::kTopLevel);
    answers.clear();
}

static void giveNextProblem(Exchange& it)
{
    Practice practice = getPractice(it);
    std::string problemId = it.get("problemId"), answer = it.get("answer");
    bool isLast = getMember(it.fields, "checkAnswerOnly", &Json::Value::isBool).asBool();

    // After a lost reply the app sends the same again.
    std::string request = problemId + "\n" + answer + "\n" + (isLast ? "last" : "next");
    if (std::exchange(practice.lastRequest, request) != request) {
        if (!problemId.empty()) count(practice, judge(problemId, answer));
        PracticeProblems problems = getProblems(practice, practice.level);
        if (problemId.empty()) practice.problems.clear(); // a new game
        auto earlier = VeskUtil::split(practice.problems, '\n');
        if (!isLast) practice.problems += problems.draw(earlier) + "\n";
        it.store->save(practice);
    }
    it.data["calculatedLevel"] = it.data["problemLevel"] = practice.level;
    it.data["problemId"] = isLast ? "" : VeskUtil::split(practice.problems, '\n').back();
    it.data["dump"].append("all-" + std::to_string(practice.level) + "-" + practice.answers);
}

static void giveTimedProblems(Exchange& it)
{
    constexpr int kBatch = 80; // more than the longest game has seconds
    Practice practice = getPractice(it);
    PracticeProblems problems = getProblems(practice, getInt(it.fields, "level"));
    std::vector<std::string> drawn;
    for (int i = 0; i < kBatch; ++i) it.data["problemV"].append(drawn.emplace_back(problems.draw(drawn)));
    it.store->save(practice);
}

Routes getPracticeRoutes()
{
    return {{"math/practiceAI/getV1", giveNextProblem}, {"math/practiceAI/getTimeLimitV1", giveTimedProblems}};
}

} // namespace localserver
