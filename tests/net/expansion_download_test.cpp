#include <zip.h>

#include "foundation/vesk_device_data_cc.h"
#include "menus/home/expansion_download_popup.h"
#include "net/earlier/expansion_download_manager_v2.h"
#include "net/expansion_download_manager.h"
#include "tests/net/scripted_server.h"

using Popup = ExpansionDownloadPopup;

// The manifest names two bundles that are wanted in English, and two that aren't.
class ExpansionDownloadTest : public ScriptedServer
{
protected:
    void SetUp() override
    {
        ScriptedServer::SetUp();
        setenv("DAVADADE_DOWNLOAD_ROOTS", server.url("").c_str(), 1);
        VeskDeviceDataCC::getInstance()->localeCountry = "DE";
        files->addSearchPath(files->getWritablePath(), true);
        ExpansionDownloadManager::cancel();
        readManifest("1");
        for (const char* key : {"exp_Matrix", "exp_MoneyGame"}) serve(key + std::string("_"), makeArchive(key));
    }
    void TearDown() override
    {
        unsetenv("DAVADADE_DOWNLOAD_ROOTS");
        files->removeSearchPath(files->getWritablePath());
        ScriptedServer::TearDown();
        ExpansionDownloadManager::cancel();
    }

    void readManifest(const std::string& matrixTag)
    {
        files->createDirectory(files->getWritablePath() + "data");
        files->writeString(R"({"bundle": [{"key": "exp_Matrix", "size": 2097152, "cksum": ")" + matrixTag + R"("},
            {"key": "exp_MoneyGame", "cksum": "1", "size": 12345678}, {"key": "fonts2112_ja", "cksum": "1", "size": 1048576},
            {"key": "../other", "cksum": "1", "size": 5}]})",
                           files->getWritablePath() + "data/asset_info.json");
        downloads->getAssetInfo();
    }
    std::string makeArchive(const std::string& key)
    {
        std::string path = files->getWritablePath() + "made.zip";
        zip_t* archive = zip_open(path.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
        zip_file_add(archive, (key + ".txt").c_str(), zip_source_buffer(archive, key.data(), key.size(), 0), 0);
        zip_close(archive);
        return files->getString(path);
    }
    void show(Popup::State state)
    {
        auto* popup = Popup::create(layer);
        popup->onFinished = [this] { ++finished; };
        popup->setState(state);
        popup->show(layer, false);
        frame();
    }
    void agree()
    {
        touch("#ok");
        settle();
    }
    bool fetch()
    {
        bool succeeded = false;
        downloads->selectRegion([&](bool) {
            downloads->sync([] { VeskFontManager::getInstance()->getVeskFontName(); },
                            [&](bool ok) { succeeded = ok; });
        });
        settle();
        return succeeded;
    }

    ExpansionDownloadManager* downloads = ExpansionDownloadManager::getInstance();
    int finished = 0;
};

TEST_F(ExpansionDownloadTest, AfterAFailureOnlyWhatIsMissingComesAgain)
{
    serve("exp_Matrix_", "", 404);
    show(Popup::AskDownload);
    pressBack();
    EXPECT_TRUE(find("13.7MB"));
    agree();
    EXPECT_TRUE(find(getAppText("data_download_fail")));
    EXPECT_EQ(files->getString("exp_MoneyGame.txt"), "exp_MoneyGame");

    ExpansionDownloadManager::cancel();
    serve("exp_Matrix_", makeArchive("exp_Matrix"));
    agree();
    EXPECT_TRUE(find("2MB"));
    agree();
    frames(1);
    EXPECT_EQ(files->getString("exp_Matrix.txt"), "exp_Matrix");
    EXPECT_EQ(takeRequests("exp_MoneyGame_").size(), 1u);
    EXPECT_EQ(takeRequests("exp_Matrix_").size(), 2u);
    EXPECT_EQ(takeRequests("user/download").size(), 1u);
    EXPECT_EQ(finished, 1);
    EXPECT_FALSE(isBlocked());
}

TEST_F(ExpansionDownloadTest, LookingUpAFontDoesNotDisturbTheRun)
{
    EXPECT_TRUE(fetch());
    EXPECT_EQ(takeRequests("exp_MoneyGame_").size() + takeRequests("exp_Matrix_").size(), 2u);
    EXPECT_FALSE(downloads->checkDownloadRequired());
}

TEST_F(ExpansionDownloadTest, WhatIsNoArchiveStaysMissing)
{
    serve("exp_MoneyGame_", "<html>");
    EXPECT_FALSE(fetch());
    downloads->checkDownloadRequired();
    EXPECT_EQ(downloads->getTotalSize(), "13.7");
}

TEST_F(ExpansionDownloadTest, ANewTagOrLanguageAsksForMore)
{
    fetch();
    readManifest("1");
    EXPECT_FALSE(downloads->checkDownloadRequired());
    readManifest("2");
    setLanguage("ja");
    EXPECT_TRUE(downloads->checkDownloadRequired());
    EXPECT_EQ(downloads->getTotalSize(), "3");
}

TEST_F(ExpansionDownloadTest, EverythingCanBeFetchedAgain)
{
    fetch();
    show(Popup::ConfirmRedownload);
    touch("#cancel");
    EXPECT_FALSE(downloads->checkDownloadRequired());
    show(Popup::ConfirmRedownload);
    agree();
    EXPECT_TRUE(find("13.7MB"));
}

TEST_F(ExpansionDownloadTest, WhatCameWithTheAppIsNotSaidToBeDownloaded)
{
    files->writeString(R"({"bundle": []})", files->getWritablePath() + "data/asset_info.json");
    downloads->getAssetInfo();
    show(Popup::ConfirmRedownload);
    agree();
    EXPECT_TRUE(find(getAppText("data_download_nothing")));
    agree();
    EXPECT_FALSE(find("#ok"));
}

TEST_F(ExpansionDownloadTest, WithoutARegionItLeadsBackToTheQuestion)
{
    serve("asset_info.json", "", 500);
    show(Popup::AskDownload);
    agree();
    EXPECT_TRUE(find(getAppText("data_download_fail")));
    agree();
    EXPECT_TRUE(find("13.7MB"));
}

TEST_F(ExpansionDownloadTest, APopupThatTakesAnothersPlaceSeesTheRunToItsEnd)
{
    downloads->selectRegion({});
    settle();
    held = true;
    for (int i = 0; i < 2; ++i) {
        layer->removeAllChildren(); // as when a new day has begun
        show(Popup::AskDownload);
        touch("#ok");
    }
    settle();
    frames(1);
    EXPECT_EQ(takeRequests("exp_Matrix_").size(), 1u);
    EXPECT_EQ(finished, 1);
}

TEST_F(ExpansionDownloadTest, ItEndsAlsoWhenTheChildrenAreNotWaitedFor)
{
    held = true;
    show(Popup::Completed);
    cancelBlocker();
    frames(1);
    EXPECT_EQ(finished, 1);
}

TEST_F(ExpansionDownloadTest, TheSecondManagerSeesWhatTheFirstHasStored)
{
    auto* second = ExpansionDownloadManagerV2::getInstance();
    second->restore(false);
    EXPECT_TRUE(second->checkDownloadRequired());
    fetch();
    second->restore(false);
    bool succeeded = false;
    second->sync({}, [&](bool ok) { succeeded = ok; });
    EXPECT_TRUE(succeeded);
}
