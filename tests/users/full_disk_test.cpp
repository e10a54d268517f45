#include <sys/resource.h>

#include <csignal>

#include "daily/daily_v2_manager.h"
#include "net/classroom_manager.h"
#include "net/school_manager_cc.h"
#include "tests/users/children.h"

namespace
{

// While it lives nothing more can be written to any file.
class FullDisk
{
public:
    FullDisk()
    {
        getrlimit(RLIMIT_FSIZE, &before_);
        rlimit none{0, before_.rlim_max};
        setrlimit(RLIMIT_FSIZE, &none);
    }
    ~FullDisk()
    {
        setrlimit(RLIMIT_FSIZE, &before_);
        std::signal(SIGXFSZ, signalBefore_);
    }

private:
    rlimit before_{};
    void (*signalBefore_)(int) = std::signal(SIGXFSZ, SIG_IGN);
};

} // namespace

class FullDiskTest : public Children
{
protected:
    std::map<std::string, std::string> readAll() const
    {
        std::map<std::string, std::string> contents;
        std::string folder = files->getWritablePath();
        for (const std::string& file : files->listFiles(folder)) contents[file] = files->getString(folder + file);
        return contents;
    }
};

TEST_F(FullDiskTest, IsToldAndHarmsNoEarlierRecord)
{
    auto* account = AccountManagerCC::getInstance();
    auto* school = SchoolManagerCC::getInstance();
    signIn();
    play("Counting", 1, 3);
    school->add("a@example.org", "Al");
    KeyValueStore::getInstance()->setInt("kept", 1);
    KeyValueStore::getInstance()->flush();
    auto before = readAll();

    const std::vector<std::pair<std::function<void()>, std::string>> kSaves{
        {[&] { children->saveCurrentUserInfo(true); }, "Saving user data failed"},
        {[&] { children->save(); }, "Saving user data failed"},
        {[&] { child()->savePlan(); }, "Saving user data failed"},
        {[&] { HistoryManager::getInstance()->addGameHistory("Counting", 1, true); }, "Saving user data failed"},
        {[&] { account->save(); }, "Saving account data failed"},
        {[&] { account->saveCurrentAccountInfo(); }, "Saving account data failed"},
        {[&] { school->add("b@example.org", "Bea"); }, "Saving account data failed"},
        {[&] { ClassroomManager::getInstance()->save(); }, ""},
        {[&] { KeyValueStore::getInstance()->setInt("kept", 2), KeyValueStore::getInstance()->flush(); }, ""},
    };
    double hour = 0;
    for (const auto& [save, complaint] : kSaves) {
        setTime(++hour);
        {
            FullDisk full;
            save();
            FileWriter::getInstance()->finish();
            EXPECT_EQ(readAll(), before);
        }
        std::string told;
        for (const AlertView::Alert& alert : AlertView::getAlerts()) told += alert.texts.message;
        EXPECT_EQ(told, complaint);
        while (!AlertView::getAlerts().empty()) AlertView::press(AlertView::getAlerts().back().id, 0);
    }
    KeyValueStore::getInstance()->flush(); // with space again
    KeyValueStore::getInstance()->reload();
    EXPECT_EQ(KeyValueStore::getInstance()->getInt("kept"), 2);
    EXPECT_EQ(school->getCarts().size(), 2u);
    school->empty();
}

TEST_F(FullDiskTest, WhatWasWonMeanwhileIsKeptOnceThereIsSpace)
{
    {
        FullDisk full;
        play("Counting", 1, 3);
        DailyV2Manager::getInstance()->itemCleared();
        FileWriter::getInstance()->finish();
    }
    FileWriter::getInstance()->finish(); // the app is put away
    restart();
    EXPECT_EQ(child()->user.numStars, 3);
    EXPECT_EQ(child()->ext.gameHistory.size(), 1u);
    EXPECT_EQ(child()->plan.unitRawM.size(), 1u);
}

TEST_F(FullDiskTest, DoesNotBuryAChildInAlerts)
{
    signIn();
    FullDisk full;
    play("Counting", 1, 3);
    AccountManagerCC::getInstance()->save();
    FileWriter::getInstance()->finish();
    ASSERT_EQ(AlertView::getAlerts().size(), 1u);
    AlertView::press(AlertView::getAlerts().front().id, 0);
    children->save();
    FileWriter::getInstance()->finish();
    EXPECT_TRUE(AlertView::getAlerts().empty());

    Clock::getInstance()->advance(61);
    children->save();
    FileWriter::getInstance()->finish();
    EXPECT_EQ(AlertView::getAlerts().size(), 1u) << "the parent may be back";
}
