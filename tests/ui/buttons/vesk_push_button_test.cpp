#include "ui/buttons/vesk_push_button.h"

#include "engine/widgets/scroll_view.h"
#include "tests/ui/screen.h"

class VeskPushButtonTest : public Screen
{
protected:
    void SetUp() override
    {
        Screen::SetUp();
        property.normalImage = picture(200, 100);
        property.activeImage = picture(200, 101);
        property.disabledImage = picture(200, 102);
        property.activeFontColor = Color::red;
        property.disabledFontColor = Color::gray;
        draw("OK");
        auto* icon = Node::create();
        icon->setPosition(20, 50);
        button->addChild(icon, 0, "extension");
    }

    void draw(const std::string& title)
    {
        button = put(VeskPushButton::create(), {500, 500});
        button->drawWithProperty(title, property, [this](const std::string& text) { tapped += text; });
        button->pressBeganBlock = [this] { tapped += "("; };
        button->pressEndedBlock = [this] { tapped += ")"; };
    }

    // The picture, the icon's height and the title's colour.
    std::string getLook() const
    {
        const Node *title = nullptr, *icon = nullptr;
        const NineSlice* image = nullptr;
        for (auto& child : button->getChildren()) {
            if (auto* slice = dynamic_cast<NineSlice*>(child.get())) image = slice;
            if (child->getName() == "extension") (child->getChildrenCount() ? title : icon) = child;
        }
        Color color = static_cast<Label*>(title->getChildren()[0].get())->getTextColor();
        return std::to_string(int(image->getOriginalSize().height) - 100) + " " +
               std::to_string(int(icon->getPositionY())) +
               (color == Color::red    ? " red"
                : color == Color::gray ? " gray"
                                       : " black");
    }

    VeskPushButton::Property property;
    VeskPushButton* button = nullptr;
    std::string tapped;
};

TEST_F(VeskPushButtonTest, HowFarTheFingerMayWander)
{
    struct {
        std::vector<Vec2> way;
        const char* tapped;
    } cases[] = {
        {{{500, 500}}, "()OK"},
        {{{450, 500}, {550, 500}}, "()OK"},
        {{{450, 500}, {551, 500}, {450, 500}}, "()"},
        {{{500, 500}, {500, 560}}, "()"},
        {{{500, 545}, {500, 575}}, "()OK"},
        {{{500, 560}, {500, 500}}, ""},
    };
    for (auto& c : cases) {
        tapped.clear();
        press(c.way[0]);
        for (size_t i = 1; i < c.way.size(); ++i) moveTo(c.way[i]);
        lift();
        EXPECT_EQ(tapped, c.tapped);
        EXPECT_EQ(getLook(), "0 50 black");
    }
}

TEST_F(VeskPushButtonTest, ItMayShrinkAwayFromUnderTheFinger)
{
    button->pressBeganBlock = [this] { button->setScale(0.8f); };
    tap({405, 500});
    EXPECT_EQ(tapped, ")OK");
}

TEST_F(VeskPushButtonTest, ATouchOnARunningListOnlyStopsIt)
{
    constexpr Size kInner{400, 4000};
    auto* list = ScrollView::create();
    list->setContentSize({400, 400});
    list->setInnerContainerSize(kInner);
    put(list, {300, 300});
    auto* area = VeskPushButton::create();
    area->drawWithBlank(
        kInner, [this](auto) { tapped += "tap"; }, false);
    area->setPosition(Vec2(kInner) / 2);
    list->addChild(area);

    list->scrollToPercent(100, 0.5f, false);
    frames(0.25f);
    tap({500, 500});
    EXPECT_EQ(tapped, "");
    EXPECT_FALSE(list->isAutoScrolling());
    frames(0.1f);
    tap({500, 500});
    EXPECT_EQ(tapped, "tap");
    press({500, 500});
    moveTo({500, 535}, 48);
    lift();
    EXPECT_EQ(tapped, "tap") << "a slow finger drags the list";
}

TEST_F(VeskPushButtonTest, LooksLikeItsState)
{
    press({500, 500});
    EXPECT_EQ(getLook(), "1 44 red");
    button->setEnable(false);
    EXPECT_EQ(getLook(), "2 50 gray");
    lift();
    tap({500, 500});
    EXPECT_EQ(tapped, "()");
    button->setEnable(true);
    EXPECT_EQ(getLook(), "0 50 black");
}

TEST_F(VeskPushButtonTest, AnotherTitleTakesTheStateOfTheOld)
{
    press({500, 500});
    button->setTitle("Again");
    EXPECT_EQ(getLook(), "1 44 red");
    lift();
    EXPECT_EQ(getLook(), "0 50 black");
    EXPECT_EQ(tapped, "()Again");
}

TEST_F(VeskPushButtonTest, EveryInterruptedPressEnds)
{
    Ref<VeskPushButton> keep = button;
    std::function<void()> interruptions[] = {
        [this] { cancel(); },
        [this] {
            press({480, 500}, 1), lift(1), lift(0);
        },
        [this] {
            button->removeFromParent();
            lift();
            scene->addChild(button);
        },
    };
    for (auto& interrupt : interruptions) {
        press({500, 500});
        interrupt();
        EXPECT_EQ(getLook(), "0 50 black");
    }
}

TEST_F(VeskPushButtonTest, TitleStaysOnTheButton)
{
    for (float width : {200.f, 500.f}) {
        button->removeFromParent();
        draw("Please ask a grown-up to enter your date of birth");
        button->setPreferedSize({width, 150});
        EXPECT_EQ(button->getContentSize(), Size(width, 150));
        Node* title = button->getChildByName("extension");
        EXPECT_LE(title->getBoundingBox().size.width, 0.8f * width + 0.1f);
        EXPECT_NEAR(title->getBoundingBox().midX(), width / 2, 0.1f);
        EXPECT_EQ(title->getPositionY(), 78);
    }
}

TEST_F(VeskPushButtonTest, BlankAreas)
{
    auto taps = [this](bool tall) {
        auto* area = put(VeskPushButton::create(), {1000, 100});
        std::string heights;
        area->drawWithBlank(
            {100, 50}, [&](const std::string& text) { heights += text.empty() ? "#" : "?"; }, true, tall);
        for (float y : {45.f, 55.f, 125.f, 195.f, 205.f}) {
            heights += ".";
            tap({1050, y});
        }
        area->removeFromParent();
        return heights;
    };
    EXPECT_EQ(taps(false), "...#..");
    EXPECT_EQ(taps(true), "..#.#.#.");
}
