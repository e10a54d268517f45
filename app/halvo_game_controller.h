#pragma once

#include <functional>
#include <string>
#include <vector>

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

    void setupHalvoFont(); // the kit's fonts follow the app's
    // Points the kit at the game that is about to be built.
    void setGameParams(HalvoGameCommon::HalvoGameVariantInfo* variant);

    // How the running kit game gets on.
    std::function<void(int total)> onBeginHook;
    std::function<void()> onReadyHook, onSolveHook, onMissHook;
    void handleGameComplete();
    void handleGameQuit() {}

    HalvoGameCommon::HalvoGameVariantInfo* currentVariant = nullptr;
    bool completed = false; // the running kit game has reported its end

private:
    HalvoGameController();
};
