#include <regex>
#include <set>

#include "foundation/json_text.h"
#include "games/words/word_to_equation/word_to_equation_scene.h"
#include "tests/gamekit/played_game.h"

namespace WordToEquation
{

using testing::UnorderedElementsAre;

// Lays the panels in every order that is accepted; "stuck" where that leads nowhere.
static void layAll(const Equation& equation, const std::vector<int>& panels, std::set<std::string>& found)
{
    if (equation.isComplete()) {
        std::string text;
        for (size_t i = 0; i < equation.size(); ++i) {
            int value = equation.getAnswer(i);
            text += isSign(value) ? std::string(1, "+-*="[value - kPlus]) : std::to_string(value);
        }
        found.insert(text);
        return;
    }
    bool goesOn = false;
    for (size_t slot = 0; slot < equation.size(); ++slot) {
        if (slot >= equation.size() - 2 && slot != equation.getFirstOpenSlot()) continue;
        for (size_t i = 0; i < panels.size(); ++i) {
            Equation next = equation;
            if (!next.fill(slot, panels[i])) continue;
            std::vector<int> rest = panels;
            rest.erase(rest.begin() + long(i));
            layAll(next, rest, found);
            goesOn = true;
        }
    }
    if (!goesOn) found.insert("stuck");
}

static std::set<std::string> getAccepted(const std::string& problem, int level)
{
    std::set<std::string> found;
    Equation equation(problem, level);
    layAll(equation, equation.deal(level < 7 ? 5 : 9), found);
    return found;
}

TEST(EquationRules, OtherOrdersAreAcceptedWhereTheyAreTrue)
{
    EXPECT_THAT(getAccepted("3+4", 6), UnorderedElementsAre("3+4=7"));
    EXPECT_THAT(getAccepted("3*4", 7), UnorderedElementsAre("3*4=12", "4*3=12"));
    EXPECT_THAT(getAccepted("7-2", 7), UnorderedElementsAre("7-2=5"));
    EXPECT_THAT(getAccepted("2+2+4", 12), UnorderedElementsAre("2+2+4=8", "2+4+2=8", "4+2+2=8"));
    EXPECT_THAT(getAccepted("9-3+2", 13), UnorderedElementsAre("9-3+2=8", "9+2-3=8"));
    EXPECT_THAT(getAccepted("9-3-2", 13), UnorderedElementsAre("9-3-2=4", "9-2-3=4"));
    EXPECT_THAT(getAccepted("3+3-3", 13), UnorderedElementsAre("3+3-3=3", "3-3+3=3"));
}

TEST(EquationRules, AWrongResultAndAWrongSignAreDealtWhereThereIsRoom)
{
    EXPECT_THAT(Equation("3+4", 3).deal(5), UnorderedElementsAre(kPlus, 4, kEquals, 7));
    EXPECT_THAT(Equation("6-2", 9).deal(7), UnorderedElementsAre(6, kMinus, 2, kEquals, 4, 5, kPlus));
    EXPECT_EQ(Equation("6-2+1", 13).deal(7).size(), 7u);
}

struct WordToEquationGame : PlayedGame {
    void play(const std::string& problem, int level = 3)
    {
        launch();
        replace("WordToEquation/WTE_" + std::to_string(level) + ".json",
                R"({"Problems": [{"problem": ")" + problem + R"("}, {"problem": "+"}]})");
        driver->startGame("WordToEquation", level);
        driver->wait(3);
        scene = all<WordToEquationScene>()[0];
    }
    Node* getPanel(int type) { return *std::ranges::find(scene->getPanels(), type, &WordToEquationObject::getType); }

    WordToEquationScene* scene = nullptr;
};

static std::vector<std::string> getNumbers(const std::string& text)
{
    static const std::regex number("[0-9]+(?!ふくろに)");
    return {std::sregex_token_iterator(text.begin(), text.end(), number), {}};
}

TEST_F(WordToEquationGame, StoriesNameTheNumbersInTheOrderOfTheirEquation)
{
    launch();
    for (std::string language : {"en", "ja", "ko", "zh-Hans"}) {
        FixedSentenceLocalizer sentences;
        sentences.setVariables("WordToEquation/WTE_sentence_" + language + ".json");
        for (int level = 1; level <= 16; ++level) {
            Json::Value file;
            parseJson(Files::getInstance()->getString("WordToEquation/WTE_" + std::to_string(level) + ".json"), file);
            EXPECT_GE(file["Problems"].size(), 5u);
            for (const Json::Value& row : file["Problems"]) {
                std::string problem = row["problem"].asString();
                SCOPED_TRACE(language + " " + problem);
                EXPECT_EQ(getNumbers(sentences.getLocalizedSentence(row["descriptionKey"].asString())),
                          getNumbers(problem));
                EXPECT_NE(sentences.getLocalizedSentence(row["questionKey"].asString()), "");
                Equation equation(problem, level);
                ASSERT_TRUE(equation.size() == 5 || (level > 6 && equation.size() == 7));
                EXPECT_TRUE(equation.size() == 5 || problem.find('*') == std::string::npos);
                int result = equation.getAnswer(equation.size() - 1);
                EXPECT_TRUE(result > 0 && result + 1 < kPlus);
            }
        }
    }
}

TEST_F(WordToEquationGame, ARefusedPanelIsAMissAtItsReleaseButNotWhenTheTouchIsCancelled)
{
    play("3+4");
    Vec2 home = at(getPanel(7)), slot = at(scene->getSlots()[2]);
    interruptDrag(home, slot);
    EXPECT_EQ(misses(), 0);
    driver->press(home);
    driver->moveTo(slot);
    driver->moveTo(home);
    driver->release();
    driver->wait(0.5);
    EXPECT_EQ(misses(), 1);
    EXPECT_NEAR(at(getPanel(7)).x, home.x, 1);
}

TEST_F(WordToEquationGame, APanelLiesWhereItIsLetGoAndNotWhereItPasses)
{
    play("4+7+10", 12);
    driver->press(at(getPanel(4)));
    for (size_t slot : {4, 2, 0}) driver->moveTo(at(scene->getSlots()[slot]));
    driver->release();
    EXPECT_TRUE(scene->getEquation().isFilled(0));
    EXPECT_EQ(scene->getEquation().getFirstOpenSlot(), 1u);
    EXPECT_EQ(misses(), 0);
}

TEST_F(WordToEquationGame, APanelThatIsLetGoJustBeyondItsSlotLiesInIt)
{
    play("12+7", 9);
    Node* panel = getPanel(7);
    Vec2 home = at(panel), slot = at(scene->getSlots()[0]), sign = at(scene->getSlots()[1]);
    driver->press(home);
    for (Vec2 point : {slot, slot + Vec2(0, 150), sign, home}) driver->moveTo(point);
    driver->release();
    driver->wait(0.5f);
    EXPECT_FALSE(scene->getEquation().isFilled(0)) << "taken back";
    EXPECT_EQ(misses(), 0) << "on its way back over another one";

    driver->press(home);
    for (Vec2 point : {slot, slot + Vec2(0, 150)}) driver->moveTo(point);
    driver->release();
    EXPECT_TRUE(scene->getEquation().isFilled(0));
}

TEST_F(WordToEquationGame, TheHintShowsWhatTheFirstOpenSlotWants)
{
    play("5-2");
    auto inSecondSlot = [&] {
        std::vector<int> types;
        for (auto* panel : all<WordToEquationObject>())
            if (at(panel).distance(at(scene->getSlots()[1])) < 20) types.push_back(panel->getType());
        return types;
    };
    AppController::getInstance()->showHint();
    EXPECT_THAT(inSecondSlot(), UnorderedElementsAre(kMinus));
    AppController::getInstance()->hideHint();
    EXPECT_THAT(inSecondSlot(), UnorderedElementsAre());
}

} // namespace WordToEquation
