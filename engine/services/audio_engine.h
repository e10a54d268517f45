#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace engine
{

// Plays sound files and the events of sound banks. Every sound that starts also
// ends and says so, with or without a device; only stop() ends one silently.
class AudioEngine
{
public:
    static constexpr int kNone = -1;

    static AudioEngine* getInstance();

    // kNone when the file is missing or 32 sounds already play.
    int play(const std::string& file, bool loop = false, float volume = 1, float pitch = 1);
    // Once, on the engine thread; also when the sound has ended before.
    void setFinishCallback(int id, std::function<void(int id, const std::string& file)> callback);
    void stop(int id);
    void cut(int id); // it ends now, and says so
    void pause(int id);
    void resume(int id);
    void setVolume(int id, float volume);
    float getDuration(int id) const; // seconds; -1 when unknown
    bool isPlaying(int id) const;
    struct Heard {
        std::string file; // its full path
        float volume;
    };
    std::map<int, Heard> getHeard() const; // all files that play now

    void preload(const std::string& file, std::function<void(bool)> done = {}); // reports later
    void uncache(const std::string& file);                                      // stops what plays from it

    void stopAll();
    void pauseAll();
    void resumeAll();
    void end();

    // Banks: one file with the sounds of a game (engine/sound/sound_bank.h), listed as
    // "event:/name" and played as "name".
    void loadBank(const std::string& file);
    void unloadBank(const std::string& file);
    void unloadAllBanks();
    std::vector<std::string> getBankEvents(const std::string& file) const;
    int playEvent(const std::string& path, float volume = 1, float pitch = 1,
                  const std::map<std::string, float>& parameters = {});

    void update(); // by the frame loop: reports the ends

private:
    AudioEngine();
    ~AudioEngine();
    struct State;
    std::unique_ptr<State> state_;
};

} // namespace engine
