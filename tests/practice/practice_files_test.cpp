// The problems that art/practice/ writes, as the app reads them.

#include "practice/problems/practice_files.h"

#include <regex>

#include "foundation/language_manager.h"
#include "foundation/sentence_table.h"
#include "foundation/vesk_util.h"
#include "practice/problems/practice_format.h"
#include "practice/problems/practice_problem_banks.h"
#include "practice/problems/practice_problem_unit.h"
#include "practice/problems/quick_fact.h"
#include "practice/subviews/practice_subview_text.h"
#include "tables/practice_collection_cc.h"
#include "tests/menus/running_app.h"

using testing::AllOf;
using testing::Contains;
using testing::Field;
using testing::Ge;
using testing::Le;
using testing::MatchesRegex;

namespace
{

class PracticeFilesTest : public RunningApp
{
protected:
    PracticeFilesTest() { PracticeFiles::setPlaysAll(true); }

    static std::vector<std::string> getUnits(const std::string& kind)
    {
        std::vector<std::string> ids;
        for (int course = 1; course <= 8; ++course)
            for (const PracticeUnit& unit : PracticeCollectionCC::collection()->getCourse(course)->units)
                if (unit.practiceName == kind) ids.push_back(unit.id);
        return ids;
    }
    static std::vector<PracticeProblemUnit> read(const std::string& id)
    {
        return PracticeProblemUnit::readAll(PracticeProblemView_ProblemBank().generateParametersWithKey(id));
    }
};

// Nothing where it is no equation or comparison of plain numbers
std::optional<bool> isTrue(std::string text)
{
    for (auto [printed, typed] : {std::pair{"−", "-"}, {"×", "*"}, {"÷", "/"}})
        VeskUtil::replaceAll(text, printed, typed);
    static const std::regex kStatement(R"((\d+)(?: ([-+*/]) (\d+))? ([=<>]) (\d+))");
    std::smatch parts;
    if (!std::regex_match(text, parts, kStatement)) return {};
    double left = std::stod(parts[1]), b = parts[3].matched ? std::stod(parts[3]) : 0, right = std::stod(parts[5]);
    left = parts[2] == "-" ? left - b : parts[2] == "*" ? left * b : parts[2] == "/" ? left / b : left + b;
    return parts[4] == "<" ? left < right : parts[4] == ">" ? left > right : left == right;
}

// "75 ? 57", as far as pictures show it
std::string readNumerals(const PracticeProblemUnit& problem)
{
    static const std::regex kNumeral(R"(practice_number_(\w+)\.png)");
    std::string sum;
    std::smatch shown;
    for (const PracticeImageUnitInfo& image : problem.images)
        if (std::regex_match(image.fileName, shown, kNumeral))
            sum += (sum.empty() ? "" : " ") + (shown[1] == "gap" ? "?" : shown.str(1));
    return sum;
}

std::optional<bool> fits(const std::string& body, const std::string& answer)
{
    static const std::regex kGap(R"(\( +\)|\?)");
    std::string sum = body.substr(0, body.find("##"));
    return isTrue(std::regex_search(sum, kGap) ? std::regex_replace(sum, kGap, answer) : sum + " = " + answer);
}

} // namespace

TEST_F(PracticeFilesTest, RegularProblemsHaveTheirAnswersPicturesAndSentences)
{
    std::vector<SentenceTable> tables;
    for (const std::string& code : LanguageManager::getInstance()->languageCodes)
        tables.emplace_back().load(PracticeFiles::kFolder + "PracticeQuiz_sentences_" + code + ".json");
    auto checkSentence = [&](const std::string& key) {
        if (!PracticeSubviewText::isSentenceKey(key)) return;
        for (const SentenceTable& table : tables) {
            std::string sentence = table.getLocalizedSentence(key.substr(key.find('(')));
            EXPECT_TRUE(PracticeSubview::check_it_is_wording(sentence)) << "not read out: " << sentence;
            EXPECT_EQ(sentence.find_first_of("({["), sentence.npos) << sentence;
        }
    };
    auto checkPicture = [](const PracticeImageUnitInfo& image) {
        EXPECT_TRUE(Files::getInstance()->exists(PracticeSubview::getArt(image.fileName))) << image.fileName;
    };

    std::set<PracticeFormat> formats;
    int sums = 0;
    auto ids = getUnits("RegularPractice");
    ids.push_back("practiceProblem_Grade1_fullproblemFormat");
    for (const std::string& id : ids) {
        auto problems = read(id);
        EXPECT_GE(problems.size(), 24u) << id;
        for (const PracticeProblemUnit& problem : problems) {
            SCOPED_TRACE(id + ": " + problem.questionDirective + " " + problem.questionBody);
            PracticeFormat format = *formats.insert(getProblemTypeEnum(problem.problemFormat)).first;
            checkSentence(problem.questionDirective);
            checkSentence(problem.questionBody);
            std::ranges::for_each(problem.images, checkPicture);

            if (problem.questionBody.find("find_part") != std::string::npos) {
                std::string end = std::string("_") + problem.questionBody.back() + ".png";
                auto isCutAlike = [&](const auto& choice) { return choice.image.fileName.ends_with(end); };
                EXPECT_EQ(std::ranges::count_if(problem.choices, isCutAlike), 1) << "the white part fits, too";
            }

            std::map<std::string, bool> answers;
            if (format < PracticeFormat::keypadRightImage) {
                EXPECT_THAT(problem.choices, Contains(Field(&PracticeChoiceUnitInfo::isCorrect, true)));
                EXPECT_THAT(problem.choices, Contains(Field(&PracticeChoiceUnitInfo::isCorrect, false)));
            } else if (format < PracticeFormat::fillTable) {
                EXPECT_THAT(problem.correctAnswer, MatchesRegex("[0-9]{1,4}"));
                answers[problem.correctAnswer] = true;
            }
            for (const PracticeChoiceUnitInfo& choice : problem.choices) {
                checkSentence(choice.text);
                if (choice.hasImage && choice.graph.empty()) checkPicture(choice.image);
                if (!choice.hasImage && choice.graph.empty()) {
                    EXPECT_TRUE(answers.emplace(choice.text, choice.isCorrect).second) << "twice: " << choice.text;
                }
            }
            std::string sum = readNumerals(problem);
            if (sum.empty()) sum = problem.questionBody;
            if (sum.find(' ') == std::string::npos) continue;
            for (const auto& [answer, isRight] : answers) {
                auto fitting = fits(sum, answer);
                sums += fitting.has_value();
                EXPECT_EQ(fitting.value_or(isRight), isRight) << answer;
            }
        }
    }
    EXPECT_GT(sums, 300);
    EXPECT_EQ(int(formats.size()), kPracticeFormats);
    EXPECT_EQ(int(read(ids.back()).size()), kPracticeFormats);
}

TEST_F(PracticeFilesTest, StatementsAreWhatTheyAreSaidToBeAndTrueOnceMended)
{
    int sums = 0;
    for (const std::string& id : getUnits("TrueFalsePractice")) {
        Json::Value problems = TrueFalsePractice_ProblemBank().generateParametersWithKey(id)["problems"];
        EXPECT_GE(problems.size(), 15u) << id;
        for (const Json::Value& problem : problems)
            for (std::string line : {"Question_Body1", "Question_Body4"}) {
                auto judge = [&](const char* value) {
                    std::string text = problem[line].asString();
                    return isTrue(VeskUtil::replaceString(text, "[Value]", problem[line + value].asString()));
                };
                if (!judge("_Replace")) continue;
                ++sums;
                EXPECT_EQ(judge("_Replace"), problem["Correct_Answer"] == "1") << problem.toStyledString();
                EXPECT_EQ(judge("_Correct"), true) << problem.toStyledString();
            }
    }
    EXPECT_GT(sums, 80);
}

TEST_F(PracticeFilesTest, QuickFactsCanBeTyped)
{
    for (const std::string& id : getUnits("TimedPractice")) {
        Json::Value facts = TimedPractice_ProblemBank().generateParametersWithKey(id)["problems"];
        EXPECT_GE(facts.size(), 15u) << id;
        for (const Json::Value& fact : facts) {
            EXPECT_THAT(fact.asString(), MatchesRegex("[-+=0-9 ]*[?][-+=0-9 ]*"));
            EXPECT_THAT(QuickFact(fact.asString()).answer, AllOf(Ge(0), Le(100))) << fact.asString();
        }
    }
}
