#include "gamekit/input/halvo_number_pad_mini.h"

#include <gmock/gmock.h>

#include "tests/ui/screen.h"

using namespace HalvoGameCommon;
using testing::ElementsAre;
using Pad = HalvoNumberPadMini;

class HalvoNumberPadMiniTest : public Screen
{
protected:
    void SetUp() override
    {
        Screen::SetUp();
        pad = Pad::create({2048, 1536});
        scene->addChild(pad);
        pad->_onTextChanged = [this](const std::string& text) { return text.size() > 2 ? pad->_text : text; };
        pad->_onConfirm = [this](const std::string& text) { heard.push_back("confirm " + text); };
        pad->_onDismiss = [this](const std::string& text) { heard.push_back("dismiss " + text); };
    }

    Rect open(Rect target = {900, 700, 300, 100}, Pad::Direction direction = Pad::BELOW)
    {
        pad->show(target, {{}, pad->getContentSize()}, direction);
        frames(0.3f);
        return pad->getChildren()[0]->getBoundingBox();
    }

    // "<" deletes, "=" confirms.
    void type(Rect body, const std::string& keys)
    {
        const std::string places = "<0=123456789";
        for (char key : keys) {
            auto place = float(places.find(key));
            tap(body.origin + Vec2(93 + 160 * std::fmod(place, 3.f), 71 + 116 * std::floor(place / 3)));
            frame();
        }
    }

    Pad* pad = nullptr;
    std::vector<std::string> heard;
};

TEST_F(HalvoNumberPadMiniTest, EditsWithTheOwnersConsent)
{
    const std::pair<const char*, const char*> cases[] = {
        {"=7", "7"}, {"123", "12"}, {"00", "0"}, {"04", "4"}, {"50", "50"}, {"12<", "1"}, {"1<<", ""}, {"1<=", ""},
    };
    for (auto& [keys, text] : cases) {
        pad->_text = "";
        type(open(), keys);
        EXPECT_EQ(pad->_text, text) << keys;
        EXPECT_TRUE(pad->isShown());
    }
    EXPECT_TRUE(heard.empty());
}

TEST_F(HalvoNumberPadMiniTest, ClosesByItsKeyOrATouchBesideIt)
{
    int beneath = 0;
    auto* listener = TouchListener::create();
    listener->onTouchBegan = [&](Touch*) { return ++beneath > 0; };
    director()->getEventDispatcher()->addListener(listener, scene);

    Rect body = open();
    tap(body.origin + Vec2(4, 4));
    type(body, "42=");
    EXPECT_FALSE(pad->isShown());
    EXPECT_EQ(beneath, 0);
    open();
    tap({10, 10});
    EXPECT_FALSE(pad->isShown());
    EXPECT_EQ(beneath, 1);
    open();
    pad->dismiss();
    EXPECT_THAT(heard, ElementsAre("confirm 42", "dismiss 42"));
}

TEST_F(HalvoNumberPadMiniTest, StaysForAHandThatRestsAndForItsBoxButNotForADrag)
{
    int beneath = 0;
    auto* listener = TouchListener::create();
    listener->onTouchBegan = [&](Touch*) { return true; };
    listener->onTouchMoved = [&](Touch*) { ++beneath; };
    director()->getEventDispatcher()->addListener(listener, scene);

    open({900, 700, 300, 100});
    press({10, 10}, 1);
    frames(1.1f);
    moveTo({90, 10}, 2, 1);
    lift(1);
    tap({1000, 750});
    EXPECT_TRUE(pad->isShown());
    press({10, 10});
    moveTo({130, 10}, 6);
    EXPECT_FALSE(pad->isShown());
    EXPECT_THAT(heard, ElementsAre("dismiss "));
    EXPECT_EQ(beneath, 2);
}

TEST_F(HalvoNumberPadMiniTest, OpensForTheNextBoxFromWithin)
{
    pad->_onConfirm = [this](const std::string&) { pad->show({}, {{}, pad->getContentSize()}, Pad::ABOVE); };
    type(open(), "1=");
    EXPECT_TRUE(pad->isShown());
}

TEST_F(HalvoNumberPadMiniTest, StandsWhereItIsTold)
{
    const Rect target{900, 700, 300, 100};
    auto lineUp = [&](Rect body, int how, bool sideways) { // 0: middles, 1: left or lower edges, 2: the others
        if (how == 0) return sideways ? body.midY() - target.midY() : body.midX() - target.midX();
        if (how == 1) return sideways ? body.minY() - target.minY() : body.minX() - target.minX();
        return sideways ? body.maxY() - target.maxY() : body.maxX() - target.maxX();
    };
    for (float margin : {30.f, 0.f})
        for (int direction = Pad::ABOVE; direction <= Pad::LEFT_TOP; ++direction) {
            pad->setMargin(margin);
            Rect body = open(target, Pad::Direction(direction));
            int side = (direction - Pad::ABOVE) / 3;
            float gaps[] = {body.minY() - target.maxY(), target.minY() - body.maxY(), body.minX() - target.maxX(),
                            target.minX() - body.maxX()};
            EXPECT_NEAR(gaps[side], margin, 0.01f) << direction;
            EXPECT_NEAR(lineUp(body, (direction - Pad::ABOVE) % 3, side >= 2), 0, 0.01f) << direction;
        }
}

TEST_F(HalvoNumberPadMiniTest, StaysOnTheScreenAndOffItsBox)
{
    for (float y : {0.f, 300.f, 540.f, 600.f, 900.f}) {
        Rect target{0, y, 300, 100};
        Rect body = open(target, Pad::BELOW_OR_ABOVE);
        EXPECT_FALSE(body.intersects(target)) << y;
        EXPECT_GE(body.minY(), 82);
        EXPECT_LE(body.maxY(), 1536 - 82);
        EXPECT_NEAR(body.minX(), 82, 0.01f);
        EXPECT_FALSE(open(target, Pad::BELOW).intersects(target)) << y;
    }
}
