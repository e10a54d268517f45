#include <gmock/gmock.h>

#include "practice/subviews/practice_subview_image.h"
#include "practice/subviews/practice_subview_tenframe.h"
#include "tests/menus/running_app.h"

using PracticeSubviewsTest = RunningApp;

TEST_F(PracticeSubviewsTest, EachTenFrameHasItsOwnDots)
{
    for (auto [text, expected] : {std::pair<std::string, std::vector<int>>{"13", {10, 3}},
                                  {"3,7", {3, 7}},
                                  {"5 + 7 = ?", {10, 2}},
                                  {"9-4", {9}},
                                  {"0", {0}}}) {
        auto* figure = make<PracticeSubviewTenframe>();
        figure->displayTenFrame(text, 5, false);
        std::vector<int> dots;
        for (const Node* group : figure->getChildren())
            for (const Node* frame : group->getChildren()) dots.push_back(frame->getChildrenCount());
        EXPECT_EQ(dots, expected) << text;
    }
}

TEST_F(PracticeSubviewsTest, PicturesNeverMeetAndStayInTheirRoom)
{
    PracticeProblemUnit problem;
    problem.mainImgOrientation = "Vertical";
    problem.images.emplace_back().fileName = "practice_apple.png";
    problem.images[0].repeat = 13;
    for (bool scattered : {false, true})
        for (Size room : {Size(1800, 600), Size(100, 900)}) {
            problem.randomlyDisplayedImage = scattered;
            auto* figure = make<PracticeSubviewImage>();
            figure->setImageInfo(problem, room, 10);
            figure->fitInto({{}, room});
            ASSERT_EQ(figure->getChildrenCount(), 13);
            for (const Node* one : figure->getChildren()) {
                EXPECT_TRUE(Rect({}, room).contains(figure->convertToWorldSpace(one->getPosition())));
                for (const Node* other : figure->getChildren())
                    EXPECT_EQ(one->getBoundingBox().intersects(other->getBoundingBox()), one == other);
            }
        }
}
