#include "games/words/math_kicker/word_kicker_problems.h"

#include "foundation/vesk_util.h"
#include "games/words/math_kicker/resources.h"

namespace WordKicker
{

static constexpr size_t kProblemsPerGame = 5;
enum Column { kKey, kLevel, kText = 4, kSound, kFirstWrong, kTimeLimit = 9, kColumns };

static std::vector<std::vector<std::string>> readSheet(const std::string& name)
{
    auto* files = Files::getInstance();
    auto rows = VeskUtil::readTSV(files->exists(kFolder + name) ? files->getString(kFolder + name) : "");
    std::erase_if(rows, [](const auto& row) { return row.size() < 2 || VeskUtil::trim(row[kKey]).empty(); });
    return rows;
}

std::optional<WordKickerProblemStruct> WordKickerProblemStruct::parse(std::string text)
{
    size_t open = text.find('['), close = text.find(']');
    if (close == std::string::npos || open > close) return {};
    WordKickerProblemStruct problem;
    problem.answer = text.substr(open + 1, close - open - 1);
    problem.blankPos = open;
    text.erase(close, 1).erase(open, 1);
    if (size_t lineBreak = text.find('@'); lineBreak != std::string::npos) {
        text.erase(lineBreak, 1);
        problem.lineBreakPos = lineBreak;
        if (problem.blankPos > lineBreak) --problem.blankPos;
    }
    problem.text = text;
    return problem;
}

std::vector<std::string> WordKickerProblemStruct::drawChoices() const
{
    std::vector<std::string> choices = wrongChoices;
    choices.push_back(answer);
    shuffle(choices);
    return choices;
}

std::vector<WordKickerProblemStruct> readProblems(int level)
{
    std::vector<WordKickerProblemStruct> problems;
    for (auto& row : readSheet("stage/vazozirizu_stages.tsv")) {
        row.resize(kColumns);
        auto problem = WordKickerProblemStruct::parse(row[kText]);
        if (!problem || VeskUtil::stoi(row[kLevel]) != level) continue;
        problem->sound = row[kSound];
        problem->wrongChoices.assign(row.begin() + kFirstWrong, row.begin() + kTimeLimit);
        problem->timeLimit = VeskUtil::stoi(row[kTimeLimit]);
        problems.push_back(*problem);
    }
    return problems;
}

std::vector<WordKickerProblemStruct> drawProblems(int level)
{
    auto problems = readProblems(level);
    shuffle(problems);
    problems.resize(std::min(problems.size(), kProblemsPerGame));
    return problems;
}

// A length is written "00:00:02.35". The language's own sheet has the last word.
std::map<std::string, float> loadDurationsheet()
{
    std::map<std::string, float> durations;
    for (const std::string& folder : {std::string("Sound/"), "Sound/" + getLanguage() + "/"})
        for (const auto& row : readSheet(folder + "Durations.tsv"))
            if (auto fields = VeskUtil::split(row[1], ':'); fields.size() >= 3)
                durations[row[kKey]] = float(VeskUtil::stod(fields[2]));
    return durations;
}

} // namespace WordKicker
