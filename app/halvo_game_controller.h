#pragma once

#include <string>
#include <vector>

// What the mini-game kit asks of the app and tells it.
class HalvoGameController
{
public:
    static HalvoGameController* getInstance();

    std::string getStringForKey(const std::string& key) const;
    // One or two arguments; with any other number the key itself.
    std::string getStringWithFormat(const std::string& key, const std::vector<std::string>& arguments) const;

    void handleGameQuit() {}

    bool completed = false; // the running kit game has reported its end

private:
    HalvoGameController() = default;
};
