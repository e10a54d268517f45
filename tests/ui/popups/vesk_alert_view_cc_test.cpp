#include "ui/popups/vesk_alert_view_cc.h"

#include "tests/ui/app_screen.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/text/vesk_label_v2.h"

class AlertTest : public AppScreen
{
protected:
    VeskAlertViewCC* show(const std::string& message, int buttons, std::function<void(int)> pressed = {})
    {
        auto* alert = VeskAlertViewCC::create(nullptr, message, std::vector<std::string>(size_t(buttons), "Yes"),
                                              std::move(pressed));
        alert->show(layer);
        frames(0.3f);
        return alert;
    }
    template <class T>
    static std::vector<Rect> getBoxes(Node* alert)
    {
        std::vector<Rect> boxes;
        for (auto& child : alert->getChildren())
            if (dynamic_cast<T*>(child.get())) boxes.push_back(child->getBoundingBox());
        return boxes;
    }
};

TEST_F(AlertTest, TellsWhichButtonWasPressedOnce)
{
    std::vector<int> pressed;
    Ref<VeskAlertViewCC> alert = show("Really?", 2, [&](int index) { pressed.push_back(index); });
    auto buttons = getBoxes<VeskShiftButtonCC>(alert);
    auto getMiddle = [&](int i) {
        return alert->convertToWorldSpace({buttons[size_t(i)].midX(), buttons[size_t(i)].midY()});
    };
    press(getMiddle(0), 1);
    press(getMiddle(1), 2);
    lift(2);
    lift(1);
    EXPECT_EQ(pressed, std::vector{1});
    EXPECT_EQ(alert->getParent(), nullptr);

    show("Well", 1, [&](int index) { pressed.push_back(index); });
    pressBack();
    frames(0.3f);
    EXPECT_EQ(pressed.size(), 1u);
    pressBack();
    EXPECT_EQ(layer->backKeys, 1);
}

TEST_F(AlertTest, NothingCoversItsNeighbour)
{
    std::string longText;
    for (int i = 0; i < 200; ++i) longText += "many words ";
    Rect window(Vec2(), director()->getWinSize());
    for (int count : {1, 2, 4, 7}) {
        auto* alert = show(longText, count);
        Rect panel = alert->getBoundingBox(), text = getBoxes<VeskLabelV2>(alert).at(0);
        EXPECT_TRUE(window.contains(panel.origin) && window.contains({panel.maxX(), panel.maxY()}));
        EXPECT_LE(text.maxY(), panel.size.height);
        auto buttons = getBoxes<VeskShiftButtonCC>(alert);
        ASSERT_EQ(int(buttons.size()), count);
        for (size_t i = 0; i < buttons.size(); ++i) {
            EXPECT_LE(buttons[i].maxY(), text.minY());
            EXPECT_LE(buttons[i].maxX(), i + 1 < buttons.size() ? buttons[i + 1].minX() : panel.size.width);
        }
        alert->dismiss(false);
    }
}
