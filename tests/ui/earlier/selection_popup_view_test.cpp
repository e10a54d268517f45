#include "ui/earlier/selection_popup_view.h"

#include "tests/ui/app_screen.h"
#include "ui/buttons/vesk_button_cc.h"

class SelectionTest : public AppScreen
{
protected:
    SelectionPopupView* show(int count)
    {
        std::vector<std::string> items;
        for (int i = 1; i <= count; ++i) items.push_back(std::to_string(i));
        auto* popup = SelectionPopupView::create(nullptr, "Choose", items);
        popup->show(layer, true);
        frames(0.3f);
        return popup;
    }
    static void collect(Node* node, std::vector<VeskButtonCC*>& buttons)
    {
        for (auto& child : node->getChildren()) {
            if (auto* button = dynamic_cast<VeskButtonCC*>(child.get())) buttons.push_back(button);
            collect(child.get(), buttons);
        }
    }
    static std::vector<VeskButtonCC*> getButtons(Node* popup)
    {
        std::vector<VeskButtonCC*> buttons;
        collect(popup, buttons);
        return buttons;
    }
    static std::string getMarked(Node* popup)
    {
        std::string marked;
        for (auto* button : getButtons(popup))
            if (button->isSelected()) marked += button->getTitleText();
        return marked;
    }
};

TEST_F(SelectionTest, StandsInUpToTwoColumns)
{
    for (auto [items, shown, columns] : {std::tuple(5, 5u, 1u), {8, 8u, 2u}, {13, 12u, 2u}}) {
        auto* popup = show(items);
        std::vector<float> xs;
        auto buttons = getButtons(popup);
        EXPECT_EQ(buttons.size(), shown);
        for (auto* button : buttons)
            if (std::ranges::find(xs, button->getPositionX()) == xs.end()) xs.push_back(button->getPositionX());
        EXPECT_EQ(xs.size(), columns);
        popup->dismiss(false);
    }
}

TEST_F(SelectionTest, MarksTheChoice)
{
    Ref<SelectionPopupView> popup = show(8);
    for (auto [choice, marked] : {std::pair(5, "5"), {2, "2"}, {0, ""}, {9, ""}, {1, "1"}}) {
        popup->setChoice(choice);
        EXPECT_EQ(getMarked(popup), marked);
    }
    auto tapThird = [&] {
        auto* third = getButtons(popup)[2];
        tap(third->convertToWorldSpace(Vec2(third->getContentSize()) / 2));
        frames(0.3f);
    };
    int selections = 0;
    popup->onSelected = [&] { ++selections; };
    tapThird();
    EXPECT_EQ(selections, 1);
    EXPECT_EQ(popup->getChoice(), 3);
    EXPECT_EQ(getMarked(popup), "3");
    EXPECT_NE(popup->getParent(), nullptr);
    popup->onSelected = nullptr;
    tapThird();
    EXPECT_EQ(popup->getParent(), nullptr);
}
