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
    speech->play("five apples", false, tell());
    EXPECT_FALSE(speech->isCached("five apples"));
    frames(0.5);
    EXPECT_EQ(takeRequests(), "get speak get ");
    EXPECT_TRUE(speech->isCached("five apples"));
    EXPECT_EQ(told, "") << "it is still heard";
    frames(1);
    EXPECT_EQ(told, "+");

    speech->play("five apples", false, tell());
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
        speech->play(what, false, tell());
        EXPECT_EQ(told, "") << what;
        frames(0.1);
        EXPECT_EQ(std::exchange(told, ""), "-") << what;
        frames(10);
        EXPECT_EQ(told, "") << what;
        EXPECT_FALSE(speech->isCached(what));
    }
}

TEST_F(TTSCloudV2Test, OnlyWhatWasAskedForIsAwaitedForLong)
{
    slow = true;
    speech->play("by itself", false, tell());
    frames(4.9);
    EXPECT_EQ(told, "");
    frames(0.2);
    EXPECT_EQ(told, "-");
    EXPECT_FALSE(speech->isWaiting());
    speech->play("asked for", true, tell());
    frames(20);
    EXPECT_EQ(told, "-");
    EXPECT_TRUE(speech->isWaiting());
    slow = false;
    frames(0.1);
    EXPECT_FALSE(speech->isWaiting());
    frames(2);
    EXPECT_EQ(told, "-+");
    EXPECT_TRUE(speech->isCached("by itself")) << "for the next time";
}

TEST_F(TTSCloudV2Test, FilesOfEarlierRunsDoWithoutAConnection)
{
    files->createDirectory(writable("tts"));
    files->writeString(makeWave(1), SpeechStore::getInstance()->getPath("old"));
    answers = false;
    speech->play("old", false, tell());
    speech->play("new", false, tell());
    frames(0.1);
    EXPECT_EQ(told, "-");
    frames(1.2);
    EXPECT_EQ(told, "-+");
    answers = true;
    speech->play("new", false, tell());
    frames(0.1);
    EXPECT_EQ(told, "-+-") << "nobody waits to see whether it is back";
    speech->play("new", false, tell());
    frames(1.5);
    EXPECT_EQ(told, "-+-+");
    answers = false;
    speech->play("lost", false, tell());
    frames(0.1);
    answers = true;
    speech->play("asked for", true, tell());
    frames(1.5);
    EXPECT_EQ(told, "-+-+-+") << "but who asked for it";
}

TEST_F(TTSCloudV2Test, WhatIsStoppedIsNotReported)
{
    speech->play("one", false, tell());
    frames(0.5);
    slow = true;
    speech->play("two", false, tell());
    speech->stop();
    frames(0.1);
    slow = false;
    frames(7);
    EXPECT_EQ(told, "");
}

TEST_F(TTSCloudV2Test, AnOwnerThatGoesHearsNothing)
{
    speech->play("heard", false, tell());
    frames(0.5);
    speech->play("awaited", false, tell());
    speech->preloadV({"loaded"}, tell());
    speech->setCallbackEnable(false);
    speech->play("next", false, tell());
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

TEST_F(TTSCloudV2Test, AWordSoundsDifferentInEachLanguage)
{
    speech->preloadV({"triangle", "7 < 8"}, tell());
    frames(0.1);
    setLanguage("fr");
    EXPECT_FALSE(speech->isCached("triangle"));
    speech->preloadV({"triangle"}, tell());
    frames(0.1);
    EXPECT_EQ(files->listFiles(writable("tts")).size(), 3u);
}
