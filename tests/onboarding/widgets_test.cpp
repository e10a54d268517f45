#include "onboarding/check_box.h"
#include "onboarding/multiline_label.h"
#include "tests/ui/app_screen.h"

using namespace Onboarding201910;
using OnboardingWidgets = AppScreen;

TEST_F(OnboardingWidgets, ACheckBoxTellsOnlyOfTaps)
{
    std::string told;
    auto* box = put(CheckBox::create(), {500, 500});
    box->initWithImage("button-check-normal.png", "button-check-selected.png",
                       [&](bool on) { told += on ? "+" : "-"; });
    EXPECT_FALSE(box->isEnable());
    for (int i = 0; i < 2; ++i) tap({500, 500});
    tap({300, 500});
    box->setEnable(true);
    EXPECT_TRUE(box->isEnable());
    EXPECT_EQ(told, "+-");
}

TEST_F(OnboardingWidgets, EachPieceOfALabelHasItsPlace)
{
    MultilineLabel::Property look{.fontSize = 40, .highlightFontSize = 50, .textColor = Color::black};
    look.underlineHighlight = true;
    look.lineSpacing = 1.2f;
    auto* label = MultilineLabel::create();
    label->initWithInfo("ab{cd}ef\n{}gh", look);

    Rect before = label->getTouchArea(0), marked = label->getTouchArea(1), after = label->getTouchArea(2);
    EXPECT_FLOAT_EQ(before.maxX(), marked.minX());
    EXPECT_FLOAT_EQ(marked.maxX(), after.minX());
    EXPECT_GT(marked.size.height, after.size.height);
    EXPECT_LT(label->getTouchArea(4).midY(), after.midY()); // the empty piece counts
    EXPECT_FLOAT_EQ(label->getContentSize().width, after.maxX());
    EXPECT_FLOAT_EQ(label->getContentSize().height, 120);
    for (int none : {-1, 5}) EXPECT_EQ(label->getTouchArea(none).size, Size());
}

TEST_F(OnboardingWidgets, ABraceWithoutItsPartnerIsALetter)
{
    for (const char* text : {"a{b", "a}b", "}{"}) {
        auto* label = MultilineLabel::create();
        label->initWithInfo(text, {.fontSize = 40, .textColor = Color::black});
        EXPECT_GT(label->getTouchArea(0).size.width, 0) << text;
        EXPECT_EQ(label->getTouchArea(1).size, Size()) << text;
    }
}

TEST_F(OnboardingWidgets, NothingIsScaledUp)
{
    auto* node = Node::create();
    node->setContentSize({1000, 400});
    MultilineLabel::scaleToWidth(node, 500);
    EXPECT_EQ(node->getScale(), 0.5f);
    MultilineLabel::scaleToHeight(node, 500);
    EXPECT_EQ(node->getScale(), 1);
}
