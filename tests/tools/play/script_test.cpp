#include "tools/play/script.h"

#include <gmock/gmock.h>

#include <sstream>

#include "engine/engine.h"
#include "engine/widgets/layout.h"
#include "net/network_manager_cc.h"
#include "tools/play/driver.h"

using testing::HasSubstr;

// A greeting, a box behind it, and something hidden.
class SmallApplication : public Application
{
public:
    bool applicationDidFinishLaunching() override
    {
        Director* director = Director::getInstance();
        director->setView(createView("test"));
        if (!director->getView()) return false;
        Scene* scene = Scene::create();
        auto add = [&](const std::string& text, float y) {
            auto label = Label::createWithSystemFont(text, "Helvetica", 100);
            label->setPosition(500, y);
            scene->addChild(label);
            return label;
        };
        add("Hello you", 900);
        add("Secret", 500)->setVisible(false);
        auto box = ColorLayer::create(Color::white, {1000, 200});
        box->setPosition(0, 100);
        add("Covered", 200);
        scene->addChild(box);
        add("Outside", 5000);
        auto* list = Layout::create();
        list->setContentSize({1000, 100});
        list->setPosition(0, 1400);
        list->setClippingEnabled(true);
        auto* row = Label::createWithSystemFont("Scrolled away", "Helvetica", 100);
        row->setPosition(500, -100);
        list->addChild(row);
        scene->addChild(list);
        director->runScene(scene);
        return true;
    }
    void applicationDidEnterBackground() override { Director::getInstance()->stopLoop(); }
    void applicationWillEnterForeground() override { Director::getInstance()->startLoop(); }
};

static std::string complain(const std::function<void()>& part)
{
    try {
        part();
    } catch (const Driver::Failure& failure) {
        return failure.what();
    }
    return "";
}

TEST(Script, TellsWhatItDoesNotUnderstandBeforeItBegins)
{
    for (auto& [line, complaint] : {std::pair("jump", "there is no command \"jump\""),
                                    {"wait", "missing at the end"},
                                    {"wait soon", "\"soon\" is no number"},
                                    {"wait -", "\"-\" is no number"},
                                    {"wait 1e99", "\"1e99\" is no number"},
                                    {"tap Hello you", "\"you\" is too much"},
                                    {"tap \"Hello you", "a quote is missing"},
                                    {"drag 1 2", "missing at the end"},
                                    {"draw 1 2", "missing at the end"},
                                    {"key enter", "the only key"},
                                    {"see \"a\" b", "\"b\" is no number"}}) {
        std::istringstream lines(std::string("# first\n\nwait 1 # a while\n") + line + "\nwait 2\n");
        Script script(lines, "some.play");
        std::string said = complain([&] { script.check(); });
        EXPECT_THAT(said, HasSubstr(complaint));
        EXPECT_THAT(said, testing::StartsWith("some.play:4: "));
    }
}

TEST(Script, TellsWhatCanBeSeenInstead)
{
    Driver driver(std::make_unique<SmallApplication>(), {});
    for (auto& [line, complaint] : {std::pair("see \"Hello\" 0", "\"Hello\" isn't there; there is \"Hello you\""),
                                    {"see #name 0", "#name isn't there"},
                                    {"see \"Secret\" 0", "\"Secret\" is hidden"},
                                    {"see \"Covered\" 0", "\"Covered\" is behind ColorLayer"},
                                    {"see \"Outside\" 0", "\"Outside\" is off the screen"},
                                    {"see \"Scrolled away\" 0", "\"Scrolled away\" is off the screen"},
                                    {"gone \"Hello you\" 0", "\"Hello you\" is still there"},
                                    {"tap 5000 20", "off the screen"},
                                    {"type \"a\"", "nothing takes text"},
                                    {"date tomorrow", "\"tomorrow\""},
                                    {"date \"2026-13-01 09:00\"", "2026-13-01"}}) {
        std::istringstream lines(std::string(line) + "\nsee \"Hello you\"\n");
        Script script(lines, "-");
        EXPECT_THAT(complain([&] { script.play(driver); }), HasSubstr(complaint));
        EXPECT_EQ(complain([&] { script.play(driver); }), "") << "it goes on behind";
    }
    EXPECT_THAT(driver.getTree("Secret"), HasSubstr("hidden"));
    EXPECT_THAT(driver.getTree(), HasSubstr("Covered"));
}

TEST(Script, GoesOnlineAtTheServerThatItLeft)
{
    NetworkManagerCC* network = NetworkManagerCC::getInstance();
    for (std::string address : {"http://localhost:2/", "http://localhost:3/"})
        for (std::string rest : {"online", "offline", ""}) {
            network->setServerAddress(address);
            {
                Driver driver(std::make_unique<SmallApplication>(), {});
                std::istringstream lines("offline\n" + rest);
                Script(lines, "-").play(driver);
                EXPECT_EQ(network->getServerAddress() == address, rest == "online");
            }
            EXPECT_EQ(network->getServerAddress(), address) << "the next driver finds it";
        }
}

TEST(Script, SaysWhenTheAppHasEnded)
{
    Driver driver(std::make_unique<SmallApplication>(), {});
    Director::getInstance()->end();
    std::istringstream lines("see \"Hello you\"");
    EXPECT_EQ(complain([&] { Script(lines, "-").play(driver); }), "-:1: the app has ended");
}
