#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{

class Sound;

// The sounds of a game in one archive. Each sound file is an event named after it.
// "events.json" may add events that say several sounds in turn, chosen by parameters:
//     {"voice/sum": {"sounds": ["number/{num1}.mp3", "plus.mp3", "number/{num2}.mp3"]},
//      "music": {"sounds": ["song.mp3"], "loop": true}}
class SoundBank
{
public:
    struct Event {
        std::vector<std::string> sounds;
        bool loop = false; // a single sound only
    };

    static std::unique_ptr<SoundBank> read(std::string_view bytes); // null when they are no bank

    const std::map<std::string, Event>& getEvents() const { return events_; } // lower case
    // The sounds to play in turn; those that the bank lacks are left out.
    std::vector<std::shared_ptr<Sound>> getSounds(const Event& event, const std::map<std::string, float>& parameters);

private:
    void addEvents(const std::string& json);

    std::map<std::string, Event> events_;
    std::map<std::string, std::string> files_;
    std::map<std::string, std::shared_ptr<Sound>> sounds_;
};

// ASCII letters only.
std::string toLower(std::string text);

} // namespace engine
