#include <json/json.h>

#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"
#include "games/data/data_mark/data_mark_problems.h"
#include "games/data/data_sort/data_sort_problems.h"
#include "tests/gamekit/played_game.h"

using namespace HalvoGameCommon;

class ChartSheetsTest : public PlayedGame
{
protected:
    // Every row of the sheet
    std::vector<ChartProblem> readAll(const std::string& game, std::vector<ChartProblem> (*draw)(int))
    {
        start(game, 1, 0);
        auto* params = ParamManager::getInstance();
        params->debugEnabled = params->worksheetTest = true;
        std::vector<ChartProblem> problems;
        for (int level = 1; level <= 4; ++level) {
            EXPECT_EQ(draw(level).size(), readLevelRows(level).size()) << "a row can't be played";
            std::ranges::copy(draw(level), std::back_inserter(problems));
        }
        params->debugEnabled = params->worksheetTest = false;
        return problems;
    }

    // A question's key tells what it asks: "[chart]more_apple_pear".
    static void expectTrueAnswers(const ChartProblem& problem)
    {
        std::map<std::string, int> counts;
        int total = 0, most = 0, fewest = problem.rowCount;
        for (const GraphItem& item : problem.graphItems) {
            counts[item.name] = item.count;
            total += item.count, most = std::max(most, item.count), fewest = std::min(fewest, item.count);
        }
        for (const auto& [question, answer] : problem.keypadQuestions) {
            auto words = SimpleUtil::split(question, '_');
            auto count = [&](size_t word) { return counts.at("[chart]" + words.at(word)); };
            int expected = words[0] == "[chart]in"     ? total
                           : words[0] == "[chart]how"  ? count(2)
                           : words[0] == "[chart]both" ? count(1) + count(2)
                                                       : count(1) - count(2);
            EXPECT_EQ(answer, expected) << question;
        }
        const auto& [question, choices, answers] = problem.multipleQuestion;
        for (const std::string& choice : choices) {
            int count = counts.at(choice);
            bool right = question.starts_with("[chart]over_")
                             ? count > std::stoi(question.substr(question.find('_') + 1))
                         : question.starts_with("[chart]few") ? count == fewest
                                                              : count == most;
            EXPECT_EQ(SimpleUtil::vectorIn(answers, choice), right) << question << choice;
        }
    }
};

TEST_F(ChartSheetsTest, DataSortAsksWhatItsChartsShow)
{
    for (const ChartProblem& problem : readAll("DataSort", DataSort::drawProblems)) {
        expectTrueAnswers(problem);
        EXPECT_TRUE(problem.graphItems.size() == 3 || problem.rowCount == 5);
    }
}

TEST_F(ChartSheetsTest, DataMarksNotesTellItsCountsInEveryLanguage)
{
    auto problems = readAll("DataMark", DataMark::drawProblems);
    for (const ChartProblem& problem : problems) expectTrueAnswers(problem);
    for (std::string language : {"en", "zh-Hans", "ko", "ja", "fr", "de", "es", "pt"}) {
        Json::Value texts = SimpleUtil::readJson("localization/" + language + ".json");
        for (const ChartProblem& problem : problems) {
            auto lines = SimpleUtil::split(texts[problem.questionText].asString(), '#');
            auto links = SimpleUtil::split(problem.lineColumns, '/');
            ASSERT_EQ(lines.size(), problem.graphItems.size()) << language << problem.questionText;
            for (size_t i = 0; i < lines.size(); ++i) {
                auto count = [&](size_t link) { return problem.graphItems.at(size_t(links[i][link] - '1')).count; };
                int told = std::stoi(lines[i].substr(lines[i].find_first_of("0123456789")));
                EXPECT_EQ(told, links.at(i).size() == 1 ? count(0) : std::abs(count(0) - count(1))) << lines[i];
                if (language != "en" || links[i].size() == 1) continue;
                EXPECT_EQ(SimpleUtil::contains(lines[i], " more "), count(0) > count(1)) << lines[i];
            }
        }
    }
}
