#include "aipractice/quiz/ai_practice_problem_view.h"

#include "tests/ui/screen.h"

using namespace AIPracticeQuiz;

class AIProblemView : public Screen
{
protected:
    std::vector<Node*> layBlocks(const std::string& sum)
    {
        AIProblemInfo problem = *AIProblemInfo::parse("operation_objects^" + sum + "=?|1|1,2,3");
        auto* view = put(make<AIPracticeProblemView>(Size(1024, 1440), problem), {});
        std::vector<Node*> blocks;
        content = view->getChildByName("contentView");
        for (auto& child : content->getChildren())
            if (child->getName() == "blocks") blocks.push_back(child);
        return blocks;
    }

    Node* content = nullptr;
};

TEST_F(AIProblemView, BlocksOfBothNumbersCanBeCompared)
{
    for (const char* sum : {"1+2", "34+12", "37+25", "88+11", "11+88", "99-68"}) {
        std::vector<Node*> blocks = layBlocks(sum);
        ASSERT_EQ(blocks.size(), std::string(sum).find('+') != std::string::npos ? 2u : 1u);
        for (Node* each : blocks) {
            Rect box = each->getBoundingBox();
            EXPECT_TRUE(box.minX() >= 0 && box.maxX() <= content->getContentSize().width && box.minY() >= 0) << sum;
            EXPECT_EQ(each->getScale(), blocks[0]->getScale()) << sum;
        }
        if (blocks.size() < 2) continue;
        EXPECT_LT(blocks[0]->getBoundingBox().maxX(), blocks[1]->getBoundingBox().minX()) << sum;
    }
}
