#include "menus/titlebar.h"

#include <gmock/gmock.h>

#include "engine/drawing/label.h"
#include "tests/menus/menu_screen.h"

using testing::ElementsAre;

class TitlebarTest : public MenuScreen
{
protected:
    static void visit(Node* node, const std::function<void(Label*)>& onLabel)
    {
        if (!node->isVisible()) return;
        if (auto* label = dynamic_cast<Label*>(node)) onLabel(label);
        for (Node* child : node->getDrawnChildren()) visit(child, onLabel);
    }
    std::vector<std::string> getTexts(const std::string& title, int level)
    {
        bar = put(make<Titlebar>(), {});
        bar->setGameName(title, level, true);
        std::vector<std::string> texts;
        visit(bar, [&](Label* label) { texts.push_back(label->getString()); });
        return texts;
    }

    Titlebar* bar = nullptr;
};

TEST_F(TitlebarTest, NamesTheWayInTheGameAndItsLevel)
{
    app->setCurrentGameMode(GameModeEnum::freeChoice);
    EXPECT_THAT(getTexts("Cookies", 7), ElementsAre("Free Choice", "Cookies", "7"));
    app->setCurrentGameMode(GameModeEnum::daily);
    EXPECT_THAT(getTexts("Cookies", 123), ElementsAre("Daily Practice", "Cookies", "123"));
    app->setCurrentGameMode(GameModeEnum::brainPower);
    EXPECT_THAT(getTexts("Cookies", 7), ElementsAre("", "Cookies", "7"));
    game.gameName = "DaysAndWeeks";
    EXPECT_THAT(getTexts("Days", 7), ElementsAre("", "Days"));
    game.isMonsterGame = true;
    EXPECT_THAT(getTexts("Quiz", 7), ElementsAre("", testing::StartsWith("Monster Quiz ")));
}

TEST_F(TitlebarTest, LongNamesShrink)
{
    auto getWidth = [this](const std::string& title) {
        float width = 0;
        getTexts(title, 1);
        visit(bar, [&](Label* label) {
            if (label->getString() == title) width = label->getTextSize().width;
        });
        return width;
    };
    EXPECT_LT(getWidth("A game with a name that goes on and on and on and on"), 400);
    game.gameName = "DaysAndWeeks";
    EXPECT_LT(getWidth("Days of the week and months of the year"), 270);
}
