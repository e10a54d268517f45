// How the driver comes by a signed-in child: by the app's own requests, without its forms.

#include <json/value.h>

#include "app/app_controller.h"
#include "daily/daily_v2_manager.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "tools/play/driver.h"
#include "users/sync_manager_cc.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

// A family at the local server
static constexpr char kEmail[] = "parent@family.test", kPassword[] = "spring123", kChildName[] = "Mia";
static constexpr int kChildAge = 6;

bool Driver::ask(const std::function<void(Answered)>& request)
{
    auto answer = std::make_shared<std::optional<bool>>();
    request([answer](bool succeeded) { *answer = succeeded; });
    waitUntil([&] { return answer->has_value(); }, "the server doesn't answer");
    return **answer;
}

void Driver::signIn()
{
    auto* network = NetworkManagerCC::getInstance();
    auto adopt = [](Answered answered, bool isSignup) {
        return [=](bool succeeded, Json::Value& reply) {
            if (succeeded)
                AccountManagerCC::getInstance()->signIn(kEmail, reply["accountId"].asString(),
                                                        reply["groupId"].asString(), "personal", isSignup);
            answered(succeeded);
        };
    };
    if (!ask([&](Answered answered) { network->accountSignup(kEmail, kPassword, false, adopt(answered, true)); }) &&
        !ask([&](Answered answered) { network->accountSignIn(kEmail, kPassword, "personal", adopt(answered, false)); }))
        throw Failure("the server doesn't let the parent sign in");
}

void Driver::bindChild(UserInfoCC* child)
{
    if (!ask([&](Answered answered) {
            SyncManagerCC::getInstance()->userSync(child,
                                                   [=](bool succeeded, const std::string&) { answered(succeeded); });
        }))
        throw Failure("the server doesn't take the child");
    child->user.name = kChildName;
    child->user.birthYear = std::atoi(options_.date.c_str()) - kChildAge;
    child->user.birthMonth = 1;
}

// Its records stay marked, so the app's next exchange takes them to the server.
void Driver::signInChild(int level)
{
    auto* users = UserManagerCC::getInstance();
    goHome();
    if (!AccountManagerCC::getInstance()->isSignedIn()) signIn();
    if (!users->getCurrentUserInfo()) users->createDefaultUser();
    if (!users->isSync()) bindChild(users->getCurrentUserInfo());
    users->refreshNumUsers();
    if (!DailyV2Manager::getInstance()->setLevel(level)) throw Failure("daily levels go from 1 to 8");
    applyChildOptions();
    users->saveCurrentUserInfo(true);
    AppController::getInstance()->handleBackToTitle();
    frame();
    goHome();
}
