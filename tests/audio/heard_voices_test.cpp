// Plays games by finger, mixes what the app plays, and listens from a tablet: there a voice needs 6 dB above all else.

#include <gtest/gtest.h>

#include <array>
#include <cmath>

#include "app/davadade_application.h"
#include "art/sounds/core/ear_curve.h"
#include "engine/scene/director.h"
#include "engine/scene/scheduler.h"
#include "engine/services/audio_engine.h"
#include "engine/services/files.h"
#include "engine/sound/sound.h"
#include "net/network_manager_cc.h"
#include "tools/localserver/stand_in_server.h"
#include "tools/play/driver.h"
#include "tools/play/solver.h"

// hearFrame() takes this many samples from each sound, so the mix keeps time as long as it is
// called 60 times a second.
static constexpr size_t kFrame = SoundDecoder::kRate / 60; // samples

// A small speaker has nothing to say below 500 Hz.
class SmallSpeaker
{
public:
    double getPower(double sample) { return ear_.getPower(speaker_.pass(sample)); }

private:
    art::sound::Filter speaker_{0.95477403, -1.90954806, 0.95477403, -1.90750163, 0.9115945};
    art::sound::EarCurve ear_;
};

// Mixes again, frame by frame, what the engine is playing, with voices and all other sounds apart.
// A voice is judged once the engine no longer plays it; one that is still playing when the Ear
// goes is never judged. It hangs on the director's scheduler, so it has to be made after the
// Driver and go before it.
class Ear
{
public:
    Ear()
    {
        scheduler()->scheduleUpdate([this](float) { hearFrame(); }, this);
    }
    // The scheduled function holds this object and must not be called after it.
    ~Ear() { scheduler()->unscheduleAll(this); }

    std::vector<std::pair<std::string, double>> voices; // that have ended, and their decibels above the rest

private:
    struct Playing {
        // Must stay first: sound and isVoice are worked out from it.
        std::string file;
        std::shared_ptr<Sound> sound = load(file);
        bool isVoice = isVoiceFile(file);
        size_t place = 0;
        std::vector<std::pair<double, double>> powers{}; // of all voices and of the rest, a frame each
    };

    static Scheduler* scheduler() { return Director::getInstance()->getScheduler(); }

    static bool isVoiceFile(const std::string& file)
    {
        for (const char* part :
             {"/voice/", "_voc_", "/game_prompt/", "/sounds_multiplication_table", "/speech/", "/tts/"})
            if (file.find(part) != std::string::npos) return true;
        return false;
    }

    void hearFrame()
    {
        auto heard = AudioEngine::getInstance()->getHeard();
        // Judges a voice before its entry and the powers in it are erased.
        std::erase_if(playing_, [&](auto& entry) {
            if (heard.contains(entry.first)) return false;
            if (entry.second.isVoice) judge(entry.second);
            return true;
        });
        // Index 0 is for the rest and 1 for voices, so isVoice can serve as the index.
        std::array<double, kFrame> mixed[2] = {};
        for (auto& [id, one] : heard) {
            // try_emplace leaves a known sound as it is, with its place and powers. The Playing
            // built for the call is then thrown away, which is cheap because load() keeps what it
            // has decoded.
            Playing& playing = playing_.try_emplace(id, Playing{one.file}).first->second;
            // Samples come in pairs, so this counts pairs, and the loop below takes the first of
            // each. The remainder makes a looping sound start over: with 100 pairs, place 205
            // reads pair 5, which is sample 10.
            size_t length = playing.sound->getReady() / 2;
            for (double& sample : mixed[playing.isVoice])
                sample += one.volume * playing.sound->getSamples()[playing.place++ % length * 2] / 32768;
        }
        double powers[2] = {};
        for (int kind : {0, 1})
            for (double sample : mixed[kind]) powers[kind] += speakers_[kind].getPower(sample);
        // Every voice gets the power of all voices together, so two that overlap do not count as
        // noise to each other.
        for (auto& [id, playing] : playing_)
            if (playing.isVoice) playing.powers.emplace_back(powers[1], powers[0]);
    }

    void judge(const Playing& playing)
    {
        // The tiny rest avoids a division by zero when a voice was alone.
        double loudest = 0, voice = 0, rest = 1e-9;
        for (auto [power, other] : playing.powers) loudest = std::max(loudest, power);
        // Frames with a hundredth of the loudest power or less, 20 dB down, are pauses and would
        // count the rest against a silent voice. Powers are added up first and compared
        // afterwards: a voice with 4 times the power of the rest gets 10 * log10(4), about 6 dB.
        for (auto [power, other] : playing.powers)
            if (power > loudest / 100) voice += power, rest += other;
        voices.emplace_back(playing.file, 10 * std::log10(voice / rest));
    }

    static std::shared_ptr<Sound> load(const std::string& file)
    {
        static std::map<std::string, std::shared_ptr<Sound>> sounds;
        // A reference into the map, so the assignment below also stores the sound for later calls,
        // in this game and the next.
        auto& sound = sounds[file];
        if (sound) return sound;
        sound = Sound::create(Files::getInstance()->getString(file));
        sound->prepareSamples();
        // Decodes to the end, so that getReady() gives the whole length when hearFrame() wraps
        // around.
        while (sound->decodeMore()) {
        }
        return sound;
    }

    std::map<int, Playing> playing_;
    // Kept from frame to frame because a filter depends on the samples before, and kept apart
    // because each mix is a stream of its own.
    SmallSpeaker speakers_[2]; // one for the voices
};

TEST(HeardVoices, StandAboveAllElseOnASmallSpeaker)
{
    // Nine voices in ten have to stand 6 dB above the rest: of 20, two may be covered.
    constexpr double kClear = 6, kShare = 0.9;
    constexpr int kProblems = 3;
    const std::tuple<const char*, int, const char*> games[] = {
        {"CountingMC", 3, "en"}, {"QuickAdd", 2, "ko"}, {"FallingBlocks", 2, "en"}, {"NumberBlocks", 2, "fr"}};
    size_t count = 0, clear = 0;
    std::string covered;
    for (auto [game, level, language] : games) {
        StandInServer server;
        server.serve();
        NetworkManagerCC::getInstance()->setServerAddress(server.getAddress());
        Driver::Options options;
        options.language = language;
        options.consented = true;
        Driver driver(std::make_unique<DavaDadeApplication>(), options);
        driver.goHome();
        // Declared after the driver, so it stops listening before the app goes, and made after
        // goHome(), so it hears the game and not the way there.
        Ear ear;
        driver.startGame(game, level);
        driver.wait(4);
        for (int i = 0; i < kProblems; ++i) driver.getSolver().solve();
        // Gives the last voices time to end, since they are judged only then.
        driver.wait(2);
        // Without this a silent game would pass, because no voices at all also satisfy the share.
        ASSERT_GE(ear.voices.size(), size_t(kProblems)) << game;
        for (auto& [file, decibels] : ear.voices) {
            ++count;
            if (decibels >= kClear)
                ++clear;
            else
                covered += std::string(game) + ": " + file + " " + std::to_string(decibels) + " dB\n";
        }
    }
    EXPECT_GE(double(clear), kShare * double(count)) << "covered of " << count << ":\n" << covered;
}
