#include "audio/tts_cloud_v2.h"

#include "engine/services/audio_engine.h"
#include "tests/audio/speech_test.h"

class TTSCloudV2Test : public SpeechTest
{
protected:
    ~TTSCloudV2Test() override { speech->setCallbackEnable(false); }

    TTSCloudV2* speech = TTSCloudV2::getInstance();
};

TEST_F(TTSCloudV2Test, WhatTheStoreLacksIsSpokenFirst)
{
    speech->play("five apples", tell());
    EXPECT_FALSE(speech->isCached("five apples"));
    frames(0.5);
    EXPECT_EQ(takeRequests(), "get speak get ");
    EXPECT_TRUE(speech->isCached("five apples"));
    EXPECT_EQ(told, "") << "it is still heard";
    frames(1);
    EXPECT_EQ(told, "+");

    speech->play("five apples", tell());
    frames(1.5);
    EXPECT_EQ(takeRequests(), "");
    EXPECT_EQ(told, "++");
}

TEST_F(TTSCloudV2Test, EveryFailureIsToldOnceAndSoon)
{
    struct {
        const char* what;
        std::function<void()> arrange;
    } cases[] = {
        {"nobody can say it", [this] { speaks = false; }},
        {"no sound", [this] { knows = true, sound = "<html>"; }},
        {"no connection", [this] { answers = false; }},
        {"no store", [] { setenv("DAVADADE_DOWNLOAD_ROOTS", "", 1); }},
    };
    for (auto& [what, arrange] : cases) {
        endSilence();
        arrange();
        speech->play(what, tell());
        EXPECT_EQ(told, "") << what;
        frames(0.1);
        EXPECT_EQ(std::exchange(told, ""), "-") << what;
        frames(10);
        EXPECT_EQ(told, "") << what;
        EXPECT_FALSE(speech->isCached(what));
    }
}

TEST_F(TTSCloudV2Test, ASlowServerIsAwaitedOnce)
{
    slow = true;
    speech->play("late", tell());
    frames(4.9);
    EXPECT_EQ(told, "");
    frames(0.2);
    EXPECT_EQ(told, "-");
    speech->play("next", tell());
    frames(0.1);
    EXPECT_EQ(told, "--");
    slow = false;
    frames(3);
    EXPECT_EQ(told, "--");
    EXPECT_TRUE(speech->isCached("late")) << "for the next time";
    speech->play("now", tell());
    frames(1.5);
    EXPECT_EQ(told, "--+");
}

TEST_F(TTSCloudV2Test, FilesOfEarlierRunsDoWithoutAConnection)
{
    files->createDirectory(writable("tts"));
    files->writeString(makeWave(1), writable("tts/149603e6c03516362a8da23f624db945.mp3")); // "old"
    answers = false;
    speech->play("old", tell());
    speech->play("new", tell());
    frames(0.1);
    EXPECT_EQ(told, "-");
    frames(1.2);
    EXPECT_EQ(told, "-+");
    answers = true;
    speech->play("new", tell());
    frames(0.1);
    EXPECT_EQ(told, "-+-") << "nobody waits to see whether it is back";
    speech->play("new", tell());
    frames(1.5);
    EXPECT_EQ(told, "-+-+");
}

TEST_F(TTSCloudV2Test, WhatIsStoppedIsNotReported)
{
    speech->play("one", tell());
    frames(0.5);
    slow = true;
    speech->play("two", tell());
    speech->stop();
    frames(0.1);
    slow = false;
    frames(7);
    EXPECT_EQ(told, "");
}

TEST_F(TTSCloudV2Test, AnOwnerThatGoesHearsNothing)
{
    speech->play("heard", tell());
    frames(0.5);
    speech->play("awaited", tell());
    speech->preloadV({"loaded"}, tell());
    speech->setCallbackEnable(false);
    speech->play("next", tell());
    frames(3);
    EXPECT_EQ(told, "+");
}

TEST_F(TTSCloudV2Test, PreloadsTellWhetherAllAreThere)
{
    speech->preloadV({"a", "b"}, tell());
    speech->preloadV({"c"}, tell());
    speech->preloadV({}, tell());
    EXPECT_EQ(told, "");
    frames(1);
    EXPECT_EQ(told, "+++");
    knows = speaks = false;
    speech->preloadV({"a", "d"}, tell());
    frames(1);
    EXPECT_EQ(told, "+++-");
}

TEST_F(TTSCloudV2Test, NumbersSoundDifferentInEachLanguage)
{
    std::string seven = "<speak><say-as interpret-as=\"cardinal\">7</say-as></speak>";
    speech->preloadV({seven}, tell());
    frames(0.1);
    setLanguage("ko");
    EXPECT_FALSE(speech->isCached(seven));
    speech->preloadV({seven}, tell());
    frames(0.1);
    EXPECT_EQ(files->listFiles(writable("tts")).size(), 2u);
}
