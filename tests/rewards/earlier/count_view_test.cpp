#include "rewards/earlier/count_view.h"

#include "tests/rewards/running_game.h"

using CountViewTest = RunningGame;

TEST_F(CountViewTest, DrawsEveryDigitFromItsOrigin)
{
    using enum CountViewAlign;
    struct Case {
        CountViewAlign align;
        int count;
        std::vector<int> rightEdges; // of digits 100 wide
    };
    driver->goHome();
    for (const auto& [align, count, rightEdges] :
         {Case{center, 40, {0, 90}}, {left, 11, {90, 180}}, {right, 0, {0}}, {right, -5, {}}}) {
        auto* view = CountView::create(align);
        view->setCount(777);
        view->setCount(count);
        std::vector<int> edges;
        for (const auto& digit : view->getChildren()[0]->getChildren())
            edges.push_back(int(std::lround(digit->convertToWorldSpace({100, 0}).x)));
        EXPECT_EQ(edges, rightEdges) << count;
    }
}
