/*
 * Drives problem nodes through real taps on a screen and counts how often they report being
 * solved. The fixture puts one number pad on the scene and builds each node from a shared style,
 * with a callback that raises the count. Tests then look up the buttons and answer boxes inside a
 * node by type, act on them, and compare the count, the texts or the layout.
 */
#include "gamekit/input/problem_sub_node.h"

#include "engine/widgets/button.h"
#include "gamekit/input/answer_box.h"
#include "gamekit/input/halvo_number_pad_mini.h"
#include "tests/ui/screen.h"

using HalvoGameCommon::HalvoNumberPadMini;

class ProblemSubNodeTest : public Screen
{
protected:
    void SetUp() override
    {
        Screen::SetUp();
        pad = HalvoNumberPadMini::create({2048, 1536});
        scene->addChild(pad, 1);
        style.buttonImage = picture(376, 176).substr(0, 7);
        style.fontName = "fonts/OpenSans-Bold.ttf";
        node = create();
        scene->addChild(node);
    }

    // The style is handed over here, so a test that changes it must do so before the call.
    ProblemSubNode* create()
    {
        auto* made = ProblemSubNode::create(1500, style);
        made->_solvedCallback = [this] { ++solved; };
        return made;
    }

    // Goes depth first in child order and leaves out the starting node. The tests depend on that
    // order, taking choices[0] for the first choice they added.
    template <class T>
    static std::vector<T*> findAll(Node* below)
    {
        std::vector<T*> found;
        for (auto& child : below->getChildren()) {
            if (auto* wanted = dynamic_cast<T*>(child.get())) found.push_back(wanted);
            auto deeper = findAll<T>(child);
            found.insert(found.end(), deeper.begin(), deeper.end());
        }
        return found;
    }
    void tap(Node* target)
    {
        // The base class is named because this overload hides its tap; the point is the middle of
        // the target, turned from its own coordinates into those of the world.
        Screen::tap(target->convertToWorldSpace(Vec2(target->getContentSize()) / 2));
        frames(0.3f);
    }

    ProblemSubNode::Style style;
    HalvoNumberPadMini* pad = nullptr;
    ProblemSubNode* node = nullptr;
    int solved = 0;
};

TEST_F(ProblemSubNodeTest, IsSolvedByAllRightChoices)
{
    node->addProblemString("Which are larger than 5?");
    float height = node->getContentSize().height;
    node->addChoices({"9", "7", "4"}, {"7", "9"});
    // One row of choices adds just the height of the button picture, 176.
    EXPECT_EQ(node->getContentSize().height, height + 176);
    auto choices = findAll<Button>(node);
    // The right 9 and the wrong 4 are tapped twice each. That must not pass for two right choices,
    // as the 7 is still to be found.
    for (int choice : {0, 0, 2, 2}) tap(choices[size_t(choice)]);
    EXPECT_EQ(solved, 0);
    tap(choices[1]);
    // Further taps after the last right choice must not report a second solution.
    for (Button* choice : choices) tap(choice);
    EXPECT_EQ(solved, 1);
}

TEST_F(ProblemSubNodeTest, HasABoxForEachMark)
{
    // Marks may stand at the start, in the middle, at the end or side by side; a text with no mark
    // gets no box.
    const std::pair<const char*, size_t> cases[] = {
        {"#", 1}, {"3 + 4 = #", 1}, {"# + 4 = 7", 1}, {"7 is # more than 4", 1}, {"# and #", 2}, {"##", 2}, {"7", 0}};
    for (auto& [text, boxes] : cases) {
        auto* line = create();
        line->addStringWithAnswerBox(text, 3, pad);
        EXPECT_EQ(findAll<AnswerBox>(line).size(), boxes) << text;
    }
}

TEST_F(ProblemSubNodeTest, ChecksWhatIsTyped)
{
    node->addAnswerBox(12, pad);
    auto* box = findAll<AnswerBox>(node)[0];
    // Takes the pad's own path: the text goes through _onTextChanged, which may alter it, and what
    // it returns is confirmed. The final frames let the box react before the test looks.
    auto type = [&](const std::string& text) {
        tap(box);
        ASSERT_TRUE(pad->isShown());
        pad->_text = pad->_onTextChanged(text);
        pad->dismiss();
        pad->_onConfirm(pad->_text);
        frames(0.3f);
    };
    // Neither an empty answer nor a wrong one stays in the box or solves the node.
    type("");
    type("13");
    EXPECT_EQ(box->getAnswerString(), "");
    EXPECT_EQ(solved, 0);
    type("12");
    EXPECT_EQ(solved, 1);
    // A solved box no longer opens the pad, so its answer can't be changed.
    tap(box);
    EXPECT_FALSE(pad->isShown());
    EXPECT_EQ(box->getAnswerString(), "12");
}

TEST_F(ProblemSubNodeTest, SeveralShareAContainer)
{
    for (bool spread : {false, true})
        for (int count : {1, 3, 9}) {
            auto* container = Node::create();
            container->setContentSize({1600, 1000});
            std::vector<ProblemSubNode*> nodes;
            for (int i = 0; i < count; ++i) {
                nodes.push_back(create());
                nodes.back()->addAnswerBox(1, pad);
            }
            ProblemSubNode::arrangeSubNodes(container, nodes, spread);
            // Runs down the container from its height of 1000, with a little room for rounding.
            // Each node must end below the bottom of the one before, and the last must not reach
            // below 0, so even nine nodes have to fit without overlap.
            float top = 1000.01f;
            for (Node* each : nodes) {
                Rect place = each->getBoundingBox();
                EXPECT_LE(place.maxY(), top);
                EXPECT_NEAR(place.midX(), 800, 0.01f);
                top = place.minY();
            }
            EXPECT_GE(top, -0.01f) << count << spread;
        }
}

TEST_F(ProblemSubNodeTest, LongTextsStayWithinItsWidth)
{
    const std::string words = "There are more apples than pears and bananas together, and even more plums. ";
    style.wrapsChoices = true;
    style.buttonSize = {1500, 128};
    style.sentenceMargin = 200;
    auto* list = create();
    list->addChoices({words + words, "No"}, {"No"});
    auto choices = findAll<Button>(list);
    // The doubled sentence is too long for one line, so the button grows beyond its 128 in height
    // and keeps its width of 1500.
    EXPECT_GT(choices[0]->getContentSize().height, 128);
    EXPECT_EQ(choices[0]->getContentSize().width, 1500);
    // With y pointing up, the second choice lies wholly below the grown first one.
    EXPECT_LT(choices[1]->getBoundingBox().maxY(), choices[0]->getBoundingBox().minY());

    style.buttonSize = {260, 160};
    auto* sentence = create();
    sentence->addStringWithAnswerBox(words + "#", 3, pad);
    // The node's width of 1500 less the sentence margin of 200 leaves 1300 for the text.
    EXPECT_NEAR(sentence->getContentNode(0)->getContentSize().width, 1300, 1);
}
