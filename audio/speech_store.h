#pragma once

#include <functional>
#include <set>
#include <string>
#include <vector>

// The texts that can be heard, a sound file each. They come from a store on the net; what it
// lacks the server speaks into it first. Texts are plain or SSML.
class SpeechStore
{
public:
    static SpeechStore* getInstance();

    // As it is to be spoken: signs in words, by "data/tts.csv".
    std::string tune(const std::string& text);

    // Loads the text's file. `done` hears later whether it is there. Without a connection a
    // file of an earlier run does. Once there was none, only the patient wait until a text has come again.
    void load(const std::string& text, bool isPatient, std::function<void(bool)> done);
    bool isLoaded(const std::string& text) const; // in this run
    void forget(const std::string& text);
    std::string getPath(const std::string& text) const;

private:
    // One text in the language that it was asked for in. Many words are written alike in two.
    struct Speech {
        explicit Speech(const std::string& text);
        std::string text, key, file;
    };

    SpeechStore() = default;
    void fetch(const Speech& speech, std::function<void(bool)> done);
    void get(const Speech& speech, const std::string& store, bool canBeSpoken, std::function<void(bool)> done);
    void speak(const Speech& speech, const std::string& store, std::function<void(bool)> done);

    bool silent_ = false, retrying_ = false;
    std::set<std::string> loaded_;
    std::vector<std::vector<std::string>> replacements_;
};
