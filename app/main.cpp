/*
 * Chooses between three applications: SecondStart when another process holds the lock on the
 * writable folder, GameApplication for --game with a name, and otherwise the plain app.
 * GameApplication starts up like the app and then asks ten times a second whether DirectStart is
 * ready.
 */
#include <cstdio>
#include <string>

#include "app/davadade_application.h"
#include "app/direct_start.h"
#include "app/second_start.h"
#include "engine/engine.h"
#include "engine/services/folder_lock.h"

static const char kUsage[] = R"(davadade                       the app
davadade --game NAME [LEVEL]   starts that game once the home scene stands, e.g. Counting 3
)";

// The app, but one that goes straight into a game.
class GameApplication : public DavaDadeApplication
{
public:
    GameApplication(std::string game, int level) : game_(std::move(game)), level_(level) {}

    bool applicationDidFinishLaunching() override
    {
        if (!DavaDadeApplication::applicationDidFinishLaunching()) return false;
        Director::getInstance()->getScheduler()->schedule([this](float) { start(); }, this, "start", 0.1f);
        return true;
    }

private:
    void start()
    {
        if (!DirectStart::isReady()) return;
        // Ends the polling before the one attempt, so a game that can't be played isn't tried
        // again.
        Director::getInstance()->getScheduler()->unscheduleAll(this);
        if (!DirectStart::start(game_, level_)) std::fprintf(stderr, "%s can't be played yet\n", game_.c_str());
    }

    std::string game_;
    int level_;
};

int main(int count, char** words)
{
    bool isGame = count > 2 && std::string(words[1]) == "--game";
    if (count > 1 && !isGame) {
        std::fputs(kUsage, stderr);
        return 2;
    }
    // A named local, so that it lives until run() has returned.
    FolderLock lock(Files::getInstance()->getWritablePath());
    if (lock.isTakenByAnother()) return SecondStart().run();
    // Without LEVEL the game starts at level 1.
    if (isGame) return GameApplication(words[2], count > 3 ? std::atoi(words[3]) : 1).run();
    return DavaDadeApplication().run();
}
