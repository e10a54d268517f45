#include <fstream>

#include "art/workshop/files.h"
#include "tests/tools/localserver/served.h"

namespace fs = std::filesystem;

class StoreTest : public Served
{
protected:
    StoreTest()
    {
        api.emplace(file);
        signIn("account/signup", "'email':'kim@home.example','password':'open sesame'");
        ask("user/create", "'user':[{'userId':'c','name':'Ada'}]");
    }
    ~StoreTest() override { fs::remove_all(folder); }

    fs::path folder = fs::temp_directory_path() / localserver::makeId(), file = folder / "server.db";
};

TEST_F(StoreTest, WhatHasSucceededIsOnTheDiskForItsUserAlone)
{
    fs::copy_file(file, folder / "as a kill leaves it");
    api.emplace(folder / "as a kill leaves it");
    EXPECT_EQ(downloadNames(), "Ada");
    EXPECT_EQ(fs::status(file).permissions(), fs::perms::owner_read | fs::perms::owner_write);
    for (const char* secret : {"open sesame", "honey123", "BEESADA123"})
        EXPECT_EQ(art::readFile(file).find(secret), std::string::npos);
}

TEST_F(StoreTest, AFileFromBeforeTheVersionsKeepsItsAccounts)
{
    localserver::Database(file).runAll("PRAGMA user_version = 0");
    api.emplace(file);
    EXPECT_EQ(downloadNames(), "Ada");
    EXPECT_EQ(localserver::Database(file).run("PRAGMA user_version"), (std::vector<localserver::Database::Row>{{"1"}}));
}

TEST_F(StoreTest, ADamagedOrLostFileNeverLooksLikeAnAccountWithoutChildren)
{
    std::string whole = art::readFile(file);
    for (std::string damaged : {std::string("no database at all"), whole.substr(0, whole.size() / 2)}) {
        api.emplace(file);
        std::ofstream(file, std::ios::binary) << damaged;
        EXPECT_EQ(ask("user/download"), "CA00");
        EXPECT_EQ(ask("account/signinGoogle", "'googleId':'google_1'"), "CA00");
        EXPECT_EQ(ask("service/time"), "ok");
        EXPECT_TRUE(art::readFile(file) == damaged);
    }
    fs::remove(file);
    api.emplace(file);
    EXPECT_EQ(ask("user/download"), "CA00");
}
