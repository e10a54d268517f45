#include "menus/progress_indicator_cc.h"

#include <gmock/gmock.h>

#include "menus/challenge_progress_indicator.h"
#include "tests/menus/menu_screen.h"
#include "users/vesk_game_state_cc.h"

class ProgressIndicatorTest : public MenuScreen
{
protected:
    static void solve(VeskGameStateCC* state, int misses, int hints)
    {
        state->onReady();
        for (; misses > 0; --misses) state->onMiss();
        for (; hints > 0; --hints) state->onHint();
        state->onCorrect();
        state->onNextProblem();
    }

    // Solved at first go, after a miss, after a hint, and not at all; the fifth of six is at hand.
    std::string play()
    {
        state->clear();
        state->setTotalProblem(6);
        auto* progress = put(make<ProgressIndicatorCC>(), {});
        progress->setGameState(state);
        std::string looks = getLooks(progress) + " ";
        solve(state, 0, 0);
        solve(state, 1, 0);
        solve(state, 0, 1);
        state->onReady();
        state->onMiss();
        state->onNextProblem();
        state->onReady();
        progress->update();
        return looks + getLooks(progress);
    }

    // A letter a ball
    std::string getLooks(ProgressIndicatorCC* progress)
    {
        std::string looks;
        for (auto& ball : progress->getChildren()[0]->getChildren()) {
            auto* picture = static_cast<NineSlice*>(static_cast<Widget*>(ball.get())->getRenderer());
            for (auto [look, name] : {std::pair('-', "progress_before"), std::pair('?', "progress_doing"),
                                      std::pair('*', "progress_complete"), std::pair('h', "progress_help")})
                if (picture->getSpriteFrame()->getTexture() ==
                    load("Titlebar/ingame_image_topbar_" + std::string(name)))
                    looks += look;
            for (auto [look, name] : {std::pair('-', "before"), std::pair('?', "doing"), std::pair('*', "done")})
                if (picture->getSpriteFrame()->getTexture() ==
                    load("MonsterSystem/Titlebar/monster_gem_" + std::string(name)))
                    looks += look;
        }
        return looks;
    }
    static Texture* load(const std::string& name) { return TextureCache::getInstance()->load(name + ".png"); }

    Ref<VeskGameStateCC> state = VeskGameStateCC::create();
};

TEST_F(ProgressIndicatorTest, TellsHowEachProblemWent)
{
    EXPECT_EQ(play(), "------ **hh?-");
    game.isLearningReadiness = true;
    EXPECT_EQ(play(), "------ *h*h?-") << "these games offer no help";
    game = {};
    game.isMonsterGame = true;
    EXPECT_EQ(play(), "------ ***-?-");
}

TEST_F(ProgressIndicatorTest, KnowsWhereTheStarFlies)
{
    state->setTotalProblem(2);
    auto* progress = put(make<ProgressIndicatorCC>(), {});
    EXPECT_EQ(progress->getCurrentBallSize(), Size());
    progress->setGameState(state);
    solve(state, 0, 0);
    EXPECT_EQ(progress->getCurrentBallPos(), Vec2(35, 0));
    EXPECT_EQ(progress->getCurrentBallSize(), Size(35, 34));
    EXPECT_EQ(progress->getContentSize(), Size(105, 34));
    solve(state, 0, 0);
    EXPECT_EQ(progress->getCurrentBallPos(), Vec2());
}

TEST_F(ProgressIndicatorTest, TheGaugeOfAQuizGrowsWithTheRightAnswers)
{
    state->setTotalProblem(30);
    auto* progress = put(make<ChallengeProgressIndicator>(), {});
    Node* gauge = nullptr;
    for (auto& child : progress->getChildren())
        if (!child->getChildren().empty()) gauge = child->getChildren()[0];
    progress->setGameState(state);
    ASSERT_TRUE(gauge);
    EXPECT_FALSE(gauge->isVisible());

    std::vector<float> widths;
    for (int i = 0; i < 10; ++i) {
        solve(state, 0, 0);
        progress->update();
        widths.push_back(gauge->getContentSize().width);
    }
    EXPECT_TRUE(gauge->isVisible());
    EXPECT_FLOAT_EQ(widths[0], 38) << "never narrower than its ends";
    EXPECT_FLOAT_EQ(widths[9], 256);
}
