#include "ui/popups/parental_gate_view.h"

#include <set>

#include "app/app_controller.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_util.h"
#include "host/test_host.h"
#include "tests/ui/app_screen.h"
#include "ui/buttons/rounded_button.h"

class ParentalGateTest : public AppScreen
{
protected:
    static constexpr float kSlide = 0.25f, kHold = 2.3f;
    static constexpr Vec2 kClose{1454, 1450};

    void TearDown() override
    {
        gate = nullptr;
        AppController::getInstance()->setIsInGame(false);
        AppScreen::TearDown();
    }

    void show(bool hard = false)
    {
        results.clear();
        AppKVSManager::setParentalGateHardEnabled(hard);
        gate = ParentalGateView::create();
        gate->showWithCompletionBlock(layer, [this](bool passed) { results.push_back(passed); });
    }
    void open(bool hard = false)
    {
        show(hard);
        frames(0.5f);
    }

    // Everything of a kind that the gate shows, by its text.
    template <class T>
    void collect(Node* node, std::map<std::string, T*>& found)
    {
        for (auto& child : node->getChildren()) {
            if (auto* match = dynamic_cast<T*>(child.get())) found[getText(match)] = match;
            collect(child.get(), found);
        }
    }
    static std::string getText(RoundedButton* key) { return key->getTitleString(); }
    static std::string getText(VeskLabelV2* label) { return label->getString(); }

    Vec2 getKey(const std::string& title)
    {
        std::map<std::string, RoundedButton*> keys;
        collect(gate.get(), keys);
        EXPECT_EQ(keys.size(), 6u);
        if (!keys.contains(title)) return {};
        return keys[title]->convertToWorldSpace(Vec2(keys[title]->getContentSize()) / 2);
    }

    int getNamedNumber()
    {
        std::map<std::string, VeskLabelV2*> labels;
        collect(gate.get(), labels);
        std::string sentence = labels.begin()->first;
        const char* words[] = {"Zero", "One", "Two", "Three", "Four", "Five", "Six", "Seven", "Eight", "Nine", "Ten"};
        for (int i = 0; i <= 10; ++i)
            if (sentence.find("{" + LocalizationManager::getInstance()->getStringForKey(words[i]) + "}") !=
                std::string::npos)
                return i;
        ADD_FAILURE() << sentence;
        return -1;
    }
    Vec2 getRightKey() { return getKey(std::to_string(getNamedNumber())); }
    Vec2 getWrongKey()
    {
        std::map<std::string, RoundedButton*> keys;
        collect(gate.get(), keys);
        keys.erase(std::to_string(getNamedNumber()));
        return getKey(keys.begin()->first);
    }

    std::pair<int, int> getProblem()
    {
        std::map<std::string, VeskLabelV2*> labels;
        collect(gate.get(), labels);
        int a = 0, b = 0;
        for (auto& [text, label] : labels)
            if (std::sscanf(text.c_str(), "%d x %d", &a, &b) == 2) return {a, b};
        ADD_FAILURE() << "no problem";
        return {};
    }
    void type(const std::string& digits)
    {
        for (char digit : digits) tap(getKey({digit}));
    }

    Ref<ParentalGateView> gate;
    std::vector<bool> results;
    const std::vector<bool> passed{true}, failed{false}, open_{};
};

TEST_F(ParentalGateTest, OpensByHoldingTheNamedNumberLongEnough)
{
    open();
    for (int i = 0; i < 3; ++i) {
        press(getRightKey());
        frames(1.9f);
        lift();
        frames(0.5f);
    }
    EXPECT_EQ(results, open_);
    press(getRightKey());
    frames(kHold + kSlide);
    lift();
    frames(1);
    EXPECT_EQ(results, passed);
    EXPECT_EQ(gate->getParent(), nullptr);
    pressBack();
    EXPECT_EQ(layer->backKeys, 1);
}

TEST_F(ParentalGateTest, FailsByEveryOtherWayOut)
{
    const std::function<void()> ways[] = {
        [&] { press(getWrongKey(), 1); },
        [&] { pressBack(); },
        [&] { press(kClose, 1); },
    };
    for (auto& way : ways)
        for (bool holding : {false, true}) {
            open();
            if (holding) {
                press(getRightKey());
                frames(2.1f);
            }
            way();
            frames(kHold);
            EXPECT_EQ(results, failed);
        }
}

TEST_F(ParentalGateTest, TheSecondTapOnWhatOpenedItDoesntCloseIt)
{
    show();
    frames(0.3f);
    tap(kClose);
    frames(1);
    EXPECT_EQ(results, open_);
}

TEST_F(ParentalGateTest, WhoHoldsTheNumberAtOnceNeedntHoldItAgain)
{
    show();
    frames(kSlide);
    press(getRightKey());
    frames(kHold + kSlide);
    EXPECT_EQ(results, passed);
}

TEST_F(ParentalGateTest, ASecondTapOnItsCloseButtonReachesNothingBelow)
{
    open();
    tap(kClose);
    frames(0.3f);
    EXPECT_TRUE(isBlocked());
    frames(0.3f);
    EXPECT_FALSE(isBlocked());
    EXPECT_EQ(results, failed);
}

TEST_F(ParentalGateTest, NeverOpensByItself)
{
    const std::function<void()> interruptions[] = {
        [&] { comeToForeground(); },
        [&] {
            moveTo({1024, 1250});
        },
        [&] { cancel(); },
        [&] { // a second finger
            press(getRightKey(), 1);
            lift(0);
            lift(1);
        },
        [&] { // while a request is on its way
            VeskUtil::setTouchEnabledAll(scene, false);
            lift();
            VeskUtil::setTouchEnabledAll(scene, true);
        },
        [&] {
            Ref<Scene> covered = scene;
            director()->pushScene(Scene::create());
            frames(0.1f);
            director()->popScene();
        },
    };
    for (auto& interrupt : interruptions) {
        open();
        press(getRightKey());
        frames(1);
        interrupt();
        frames(3);
        EXPECT_EQ(results, open_);
        gate->removeFromParent();
    }
}

TEST_F(ParentalGateTest, ATapDoesntOpenItAfterALongFrame)
{
    open();
    press(getRightKey());
    frame(3);
    lift();
    frames(1);
    EXPECT_EQ(results, open_);
}

TEST_F(ParentalGateTest, ItsTasksNeedAGrownUp)
{
    setLanguage("ja");
    std::set<int> named;
    for (int i = 0; i < 100; ++i) {
        gate = ParentalGateView::create();
        named.insert(getNamedNumber());
    }
    EXPECT_EQ(named, std::set({4, 5, 6, 7, 8, 9, 10}));

    AppKVSManager::setParentalGateHardEnabled(true);
    for (int i = 0; i < 100; ++i) {
        gate = ParentalGateView::create();
        auto [a, b] = getProblem();
        EXPECT_TRUE(a * b > 100 && a * b < 300 && a % 10 >= 1 && a % 10 <= 3 && b <= 3) << a << " x " << b;
        for (char digit : std::to_string(a * b)) EXPECT_NE(getKey({digit}), Vec2());
    }
}

TEST_F(ParentalGateTest, AWrongProductGivesANewProblem)
{
    seedRandom(1); // else it may be the same once in a while
    open(true);
    auto [a, b] = getProblem();
    std::string product = std::to_string(a * b), wrong(3, product[0] == product[1] ? product[2] : product[1]);
    type(wrong);
    frames(0.1f);
    type(product); // is ignored while the gate shakes
    frames(0.5f);
    EXPECT_EQ(results, open_);
    EXPECT_NE(getProblem(), std::pair(a, b));

    std::tie(a, b) = getProblem();
    type(std::to_string(a * b));
    frames(kSlide);
    EXPECT_EQ(results, passed);
}

TEST_F(ParentalGateTest, BackKeyDoesNothingDuringAGame)
{
    open();
    AppController::getInstance()->setIsInGame(true);
    pressBack();
    frames(1);
    EXPECT_EQ(results, open_);
}

TEST_F(ParentalGateTest, DevelopersPassUnasked)
{
    auto host = std::make_unique<TestHost>();
    host->debug = true;
    Host::setInstance(std::move(host));
    open();
    EXPECT_EQ(results, passed);
    EXPECT_EQ(gate->getParent(), nullptr);
    Host::setInstance(nullptr);
}
