#pragma once

#include <functional>
#include <string>

namespace HalvoGameCommon
{

// Speaks texts for the kit.
class TTSManager
{
public:
    static TTSManager* getInstance();

    // Plain text or SSML. `done` hears whether it was spoken to its end; before that an alert
    // tells of a missing connection, if wanted.
    void play(const std::string& text, bool showAlert, std::function<void(bool spoken)> done);
    void stop();
    std::string convertToSSMLCardinal(const std::string& number) const; // read as a number

private:
    TTSManager() = default;
};

} // namespace HalvoGameCommon
