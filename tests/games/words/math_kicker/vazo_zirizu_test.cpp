#include <sstream>

#include "games/words/math_kicker/word_kicker_scene.h"
#include "tests/gamekit/played_game.h"

namespace WordKicker
{

struct Kicker : PlayedGame {
    // Two problems alike.
    void play(const std::string& text, const std::string& sound, int seconds, const Driver::Options& screen = {})
    {
        launch(screen);
        std::string row = "k\t1\t\t\t" + text + "\t" + sound + "\t1\t2\t3\t" + std::to_string(seconds) + "\n";
        replace("exp_Vazozirizu/stage/vazozirizu_stages.tsv", row + row);
        replace("exp_Vazozirizu/Sound/Durations.tsv", "help.mp3\t00:00:07.20\n");
        driver->startGame("VazoZirizu", 1);
        scene = all<WordKickerScene>()[0];
        while (!scene->isInputEnabled()) driver->wait(0.1f);
        driver->wait(0.1f);
    }
    std::string getBalloonText()
    {
        std::string text;
        for (Label* label : Finger::findAll<Label>(all<Balloon>()[0])) text += label->getString() + "|";
        return text;
    }
    void tapCard(bool right)
    {
        for (Node* card : scene->getCards()->getCards())
            if ((card == scene->getCards()->getCorrectCard()) == right) return driver->tap(at(card));
    }

    WordKickerScene* scene = nullptr;
};

static bool isTrue(const std::string& equation)
{
    std::istringstream words(equation);
    int a = 0, b = 0, c = 0;
    std::string sign, equals;
    words >> a >> sign >> b >> equals >> c;
    return sign == "+" ? a + b == c : sign == "−" ? a - b == c : sign == "×" ? a * b == c : sign == "÷" && a == b * c;
}

TEST_F(Kicker, OnlyTheAnswerMakesAProblemTrue)
{
    launch();
    for (int level = 1; level <= 10; ++level) {
        EXPECT_GE(readProblems(level).size(), 5u);
        for (const auto& problem : readProblems(level)) {
            auto choices = problem.drawChoices();
            EXPECT_EQ(std::set(choices.begin(), choices.end()).size(), 4u) << problem.text;
            for (const std::string& choice : choices) {
                std::string filled = std::string(problem.text).replace(problem.blankPos, problem.answer.size(), choice);
                EXPECT_EQ(isTrue(filled), choice == problem.answer) << filled;
            }
        }
    }
}

TEST(KickerRules, TextsWithoutAnAnswerInBracketsAreDropped)
{
    for (const char* text : {"", "3 + 4 = 7", "]7[", "[7", "7]"})
        EXPECT_FALSE(WordKickerProblemStruct::parse(text)) << text;
}

TEST(KickerRules, OnlyStraightShotsReachTheNet)
{
    for (auto [shot, x] : {std::pair{Shot::miss, 400}, {Shot::timeOver, 300}, {Shot::lob, 1270}, {Shot::last, 1520}}) {
        EXPECT_EQ(getBallMoment(shot, 0.25f).foot, Vec2());
        BallMoment end = getBallMoment(shot, 5);
        EXPECT_NEAR(end.foot.x, x, 0.1);
        EXPECT_EQ(end.opacity, 0);
        EXPECT_FALSE(end.hasTrail);
    }
}

TEST_F(Kicker, TimeThatRunsOutDuringAMissShowsTheAnswerAfterIt)
{
    play("3 + [4] = 7", "", 2);
    tapCard(false);
    driver->wait(2.5);
    EXPECT_EQ(getBalloonText(), "3 + | = 7|");
    driver->wait(1);
    EXPECT_EQ(getBalloonText(), "3 + |4| = 7|");
    EXPECT_FALSE(scene->isInputEnabled());
    driver->wait(4.2f);
    EXPECT_TRUE(scene->isInputEnabled());
    EXPECT_EQ(getBalloonText(), "3 + | = 7|");
}

TEST_F(Kicker, TheNextProblemWaitsForTheEndOfTheReading)
{
    play("Three and four@are [7].", "help.mp3", 0);
    EXPECT_EQ(getBalloonText(), "Three and four|are |.|");
    tapCard(true);
    driver->wait(5.5);
    EXPECT_EQ(getBalloonText(), "Three and four|are |7|.|");
    driver->wait(2);
    EXPECT_TRUE(scene->isInputEnabled());
}

TEST_F(Kicker, CardsThatAreNotTakenDuringAMissLookIt)
{
    play("3 + [4] = 7", "", 0);
    auto* right = static_cast<const NineSlice*>(scene->getCards()->getCorrectCard());
    auto* ready = right->getSpriteFrame()->getTexture();
    tapCard(false);
    EXPECT_NE(right->getSpriteFrame()->getTexture(), ready);
    while (!scene->isInputEnabled()) driver->wait(0.1f);
    EXPECT_EQ(right->getSpriteFrame()->getTexture(), ready);
}

TEST_F(Kicker, ATapAtACardsEdgeMaySlipOffIt)
{
    play("3 + [4] = 7", "", 0);
    const Node* card = scene->getCards()->getCorrectCard();
    Vec2 edge = card->convertToWorldSpace({card->getContentSize().width / 2, 10});
    driver->drag(edge, edge - Vec2(0, 35), 0.1f);
    EXPECT_EQ(getBalloonText(), "3 + |4| = 7|");
}

TEST_F(Kicker, OnAPhoneAFingerALittleAboveANumberTakesNoOther)
{
    constexpr float kThreeMillimeters = 80;
    play("3 + [4] = 7", "", 0, {.size = {1280, 720}, .dpi = 320});
    for (Label* number : Finger::findAll<Label>(all<AnswerCards>()[0]))
        for (Node* card : scene->getCards()->getCards()) {
            bool isIts = card->getPosition().distance(number->getPosition()) < 50;
            EXPECT_FALSE(!isIts && card->getBoundingBox().contains(number->getPosition() + Vec2(0, kThreeMillimeters)));
        }
}

TEST_F(Kicker, TheHintDimsTheWrongCards)
{
    play("3 + 4 = [7]", "", 0);
    auto countLikeTheRightOne = [&] {
        auto getTexture = [](const NineSlice* card) { return card->getSpriteFrame()->getTexture(); };
        auto* right = static_cast<const NineSlice*>(scene->getCards()->getCorrectCard());
        return std::ranges::count(scene->getCards()->getCards(), getTexture(right), getTexture);
    };
    AppController::getInstance()->showHint();
    EXPECT_EQ(countLikeTheRightOne(), 1);
    AppController::getInstance()->hideHint();
    EXPECT_EQ(countLikeTheRightOne(), 4);
}

} // namespace WordKicker
