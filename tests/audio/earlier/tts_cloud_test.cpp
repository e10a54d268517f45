/*
 * Checks when TTSCloud tells its caller how a speech ended. Each callback from tell() adds to
 * told, "+" for a good end and "-" for a bad one, so the string shows both the results and their
 * order. The switches speaks and slow change how the server answers.
 */
#include "audio/earlier/tts_cloud.h"

#include "host/alert_view.h"
#include "tests/audio/speech_test.h"

class TTSCloudTest : public SpeechTest
{
protected:
    ~TTSCloudTest() override { speech->stopSpeech(); }

    TTSCloud* speech = TTSCloud::getInstance();
};

TEST_F(TTSCloudTest, OneSpeechAtATime)
{
    speech->playSpeech("one", tell());
    frames(0.2);
    speech->playSpeech("two", tell());
    // The second speech ends the first with a "-" at once, while stopSpeech() below ends one
    // without a word.
    EXPECT_EQ(told, "-");
    frames(2);
    EXPECT_EQ(told, "-+");
    speech->playSpeech("three", tell());
    speech->stopSpeech();
    frames(2);
    EXPECT_EQ(told, "-+");
}

TEST_F(TTSCloudTest, OnlyWhoAskedIsToldOfTheConnection)
{
    speaks = false;
    // Autoplay reports a good end and shows no alert when there is no speech; playSpeech reports a
    // bad one and shows an alert.
    speech->autoplaySpeech("one", tell());
    frames(0.1);
    EXPECT_EQ(told, "+");
    EXPECT_EQ(AlertView::getAlerts().size(), 0u);
    speech->playSpeech("one", tell());
    frames(0.1);
    EXPECT_EQ(told, "+-");
    EXPECT_EQ(AlertView::getAlerts().size(), 1u);
}

TEST_F(TTSCloudTest, OnlyWhoAskedWaitsForASlowServer)
{
    slow = true;
    speech->autoplaySpeech("one", tell());
    // Autoplay gives up after about two seconds, playSpeech still waits after ten.
    frames(1.9);
    EXPECT_EQ(told, "");
    frames(0.2);
    EXPECT_EQ(told, "+");
    speech->playSpeech("two", tell());
    frames(10);
    EXPECT_EQ(told, "+");
    slow = false;
    frames(2);
    EXPECT_EQ(told, "++");
}

TEST_F(TTSCloudTest, ANumberHasAFileInEachLanguage)
{
    for (const char* language : {"en", "ko"}) {
        setLanguage(language);
        speech->preload("1,200");
        frames(0.1);
    }
    EXPECT_EQ(files->listFiles(writable("tts")).size(), 2u);
    // Empties the list of requests, so that the check at the end proves the speech came from the
    // preloaded file.
    takeRequests();
    speech->playSpeech("1,200", tell());
    frames(1.2);
    EXPECT_EQ(told, "+");
    EXPECT_EQ(takeRequests(), "");
}
