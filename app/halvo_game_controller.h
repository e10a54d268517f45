#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/geometry.h"

namespace engine
{
class Scene;
}
namespace HalvoGameCommon
{
struct HalvoGameVariantInfo;
}

// What the mini-game kit asks of the app and tells it.
class HalvoGameController
{
public:
    static HalvoGameController* getInstance();

    std::string getStringForKey(const std::string& key) const;
    // One or two arguments; with any other number the key itself.
    std::string getStringWithFormat(const std::string& key, const std::vector<std::string>& arguments) const;
    // "3+2=5"; operations: 0 plus, 1 minus, 2 times, 3 divided by.
    std::string makeMathSentence(int a, int operation, int b, int result) const;

    bool isPhone() const;
    engine::Size getPlayAreaSize() const;
    int getTitleBarHeight() const;

    // Whether this device can read handwriting from pictures decides which pad children get.
    void startPictureReader();
    void setupHalvoFont(); // the kit's fonts follow the app's
    // Points the kit at the game that is about to be built.
    void setGameParams(HalvoGameCommon::HalvoGameVariantInfo* variant);

    // How the running kit game gets on; the app's game responder hears it.
    std::function<void(int total)> onBeginHook;
    std::function<void()> onReadyHook, onSolveHook, onMissHook;
    void handleAnswerEntered(std::string& answer);
    void handleRightAnswer(); // whose praise comes first
    void handleGameComplete();
    void handleGameQuit() {}
    engine::Scene* getGameRootScene() const; // with the game's title bar

    HalvoGameCommon::HalvoGameVariantInfo* currentVariant = nullptr; // the last one started
    bool completed = false;                                          // the running kit game has reported its end

private:
    HalvoGameController();
};
