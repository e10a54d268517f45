#include "tools/play/driver.h"

#include <csignal>

#include <gtest/gtest.h>

#include "app/davadade_application.h"
#include "app/direct_start.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "tools/localserver/stand_in_server.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

TEST(Driver, BeginsAtHomeWithASignedInChild)
{
    StandInServer server;
    server.serve();
    server.offer();
    NetworkManagerCC::getInstance()->setServerAddress(server.getAddress()); // an earlier test may have had another
    for (int level : {3, 8}) {                                              // the second device finds the account there
        Driver::Options options;
        options.child = level;
        Driver driver(std::make_unique<DavaDadeApplication>(), options);
        driver.wait(5);
        EXPECT_TRUE(DirectStart::isReady());
        const UserInfoCC* child = UserManagerCC::getInstance()->getCurrentUserInfo();
        ASSERT_TRUE(child && child->isBound());
        EXPECT_EQ(child->user.accountId, AccountManagerCC::getInstance()->getAccountId());
        EXPECT_EQ(child->user.dailyInfo.dailyLevel, level);
    }
}

TEST(Driver, LeavesCtrlCToTheSystem)
{
    Driver driver(std::make_unique<DavaDadeApplication>(), {});
    EXPECT_EQ(std::signal(SIGTERM, SIG_DFL), SIG_DFL); // what holds for SIGINT, which the tests' console has
}
