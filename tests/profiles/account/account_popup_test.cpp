#include "profiles/account/account_popup.h"

#include "engine/services/files.h"
#include "foundation/app_kvs_manager.h"
#include "tests/onboarding/parent.h"
#include "users/history_manager.h"

class AccountScreens : public Parent
{
protected:
    void adopt(const Json::Value& reply, const std::string& type)
    {
        const Json::Value& ids = reply["data"];
        accounts()->signIn(ids["email"].asString(), ids["accountId"].asString(), ids["groupId"].asString(), type,
                           false);
        accountId = ids["accountId"].asString();
        awaitReplies();
    }
    void signInByEmail() { adopt(ask("account/signup", {{"email", kEmail}, {"password", kPassword}}), "personal"); }
    void signInByPhone()
    {
        makePhoneAccount();
        adopt(ask("account/signinPhoneNumber", {{"phoneNumber", kNumber}, {"password", kPassword}}), "phone");
    }
    void signInWithoutAddress()
    {
        adopt(ask("account/signinKakao", {{"kakaoId", "kakao_7"}, {"email", "none"}}), "kakao");
    }
    Json::Value lookUp() { return ask("account/checkId", {{"accountId", accountId}})["data"]; }

    void show(AccountPopup::Type type)
    {
        open(Scene::create());
        popup = AccountPopup::create();
        popup->draw(type);
        popup->completion = [this](const std::string& result) { results.push_back(result); };
        Director::getInstance()->getRunningScene()->addChild(popup);
        driver->wait(0.5f);
    }
    bool isClosed() const { return !popup->getParent(); }
    void typePasswords(const std::string& proofBox, const std::string& proof, const std::string& password)
    {
        fill(proofBox, proof);
        fill("#password", password);
        fill("#repeat", password);
        tap("#submit");
    }
    // One that has played offline. Gives its id.
    std::string addUnsentChild(const std::string& owner)
    {
        auto* users = UserManagerCC::getInstance();
        users->chooseNewUser();
        child()->user.name = "Child " + std::to_string(++children);
        child()->user.accountId = owner;
        child()->user.needToUpload = true;
        EXPECT_EQ(users->registerUser(child(), false, true), 0);
        child()->savePlan();
        goOffline();
        HistoryManager::getInstance()->addGameHistory("Counting", 1, true);
        awaitReplies();
        turnTo(server);
        return child()->id;
    }
    // In the name of a file, or in the games that wait.
    static bool isLeft(const std::string& id)
    {
        auto* files = Files::getInstance();
        return !HistoryManager::getInstance()->getJsonAll(id)["gameHistory"].empty() ||
               std::ranges::any_of(files->listFiles(files->getWritablePath()),
                                   [&](const std::string& file) { return file.ends_with(id); });
    }
    void confirmDeletion()
    {
        show(AccountPopup::CancelWarning);
        tap("#understood");
        tap("#delete");
    }

    Ref<AccountPopup> popup;
    int children = 0;
    std::string accountId;
    std::vector<std::string> results;
};

TEST_F(AccountScreens, TheOverviewOffersWhatFitsTheAccount)
{
    auto offers = [this] {
        show(AccountPopup::ManageAccount);
        std::string names;
        for (std::string name : {"changeEmail", "changePassword", "changePhone", "signOut", "deleteAccount"})
            if (sees("#" + name)) names += name + " ";
        return names;
    };
    signInByEmail();
    EXPECT_EQ(offers(), "changeEmail changePassword signOut deleteAccount ");
    signInWithoutAddress();
    EXPECT_EQ(offers(), "changeEmail signOut deleteAccount ");
    signInByPhone();
    EXPECT_EQ(offers(), "changePhone signOut deleteAccount ");
    EXPECT_TRUE(sees(std::string("+86)") + kNumber));
    adopt(ask("account/signin", {{"email", "rivera@maple.test"}, {"password", "chalk123"}, {"accountType", "school"}}),
          "school");
    EXPECT_EQ(offers(), "signOut ");
    tap("#signOut");
    EXPECT_FALSE(accounts()->isSignedIn());
}

TEST_F(AccountScreens, WhoSignsOutHearsOfGamesThatHaveNotArrived)
{
    signInByEmail();
    addUnsentChild(accountId);
    child()->user.isSync = true;
    show(AccountPopup::ManageAccount);
    const std::string question = getAppText("[account]signout_unsaved");
    goOffline();
    tap("#signOut");
    EXPECT_TRUE(sees(question));
    tap("Cancel");
    EXPECT_TRUE(accounts()->isSignedIn());

    StandInServer silent;
    turnTo(silent, true);
    tap("#signOut");
    driver->wait(3);
    tap("Cancel");
    EXPECT_TRUE(sees(question)) << "who gives up on the server would be held by it";
    tap("OK");
    EXPECT_FALSE(accounts()->isSignedIn());
}

TEST_F(AccountScreens, ANewDayTakesTheQuestionOfSigningOutAlong)
{
    signInByEmail();
    addUnsentChild(accountId);
    child()->user.isSync = true;
    show(AccountPopup::ManageAccount);
    StandInServer silent;
    turnTo(silent, true);
    tap("#signOut");
    driver->background();
    driver->setDate("2031-01-01 09:00");
    driver->foreground();
    driver->see("#parents");
    driver->wait(3);
    tap("Cancel");
    EXPECT_FALSE(sees(getAppText("[account]signout_unsaved"))) << "a child signs out, and is in the parents' area";
    EXPECT_TRUE(sees("#go"));
}

TEST_F(AccountScreens, ARequiredAddressMustBeFree)
{
    makeEmailAccount();
    auto offer = [this](const std::string& email) {
        fill("#newEmail", email);
        tap("#submit");
    };
    show(AccountPopup::EmailRequired);
    EXPECT_FALSE(sees("#close"));
    fill("#newEmail", "ann@post.o");
    EXPECT_FALSE(isEnabled("#submit"));
    offer(kEmail);
    tap("#changeEmail");
    offer(" bo@post.org ");
    EXPECT_TRUE(isClosed());

    show(AccountPopup::EmailRequired);
    offer(kEmail);
    tap("#later");
    EXPECT_TRUE(isClosed());
    EXPECT_THAT(results, testing::ElementsAre("bo@post.org", "none"));
}

TEST_F(AccountScreens, AnAccountGetsItsFirstAddress)
{
    signInWithoutAddress();
    confirmDeletion();
    EXPECT_EQ(readAlert(), getAppText("[signin]email_change_desc1"));
    tap("#keep");
    tap("#changeEmail");
    fill("#newEmail", kEmail);
    tap("#submit");
    EXPECT_TRUE(sees("#changePassword"));
    EXPECT_EQ(accounts()->getEmail(), kEmail);
}

TEST_F(AccountScreens, RefusedChangesKeepTheScreenAndTheAccount)
{
    signInByEmail();
    show(AccountPopup::ChangeEmail);
    fill("#newEmail", "bo@post.org");
    fill("#password", "wrong");
    tap("#submit");
    EXPECT_EQ(readAlert(), describeError("CA06"));
    EXPECT_EQ(accounts()->getEmail(), kEmail);

    show(AccountPopup::ChangePassword);
    typePasswords("#current", "wrong", "summer123");
    EXPECT_EQ(readAlert(), describeError("CA06"));
    EXPECT_TRUE(isMarkedWrong("#current") && !isMarkedWrong("#repeat"));
    typePasswords("#current", kPassword, "short");
    EXPECT_EQ(readAlert(), describeError("CA27"));
    EXPECT_TRUE(!isMarkedWrong("#current") && isMarkedWrong("#repeat"));
    fill("#password", "summer123");
    tap("#submit");
    EXPECT_EQ(readAlert(), getAppText("[msg]passwords do not match"));
    EXPECT_TRUE(takesPassword(kEmail, kPassword));
}

TEST_F(AccountScreens, AForgottenPasswordIsReplacedByPin)
{
    signInByEmail();
    show(AccountPopup::ChangePassword);
    tap("#forgot");
    tap("#noticeOk");
    typePasswords("#pin", "123456", "summer123");
    EXPECT_EQ(readAlert(), getAppText("[msg]password_changed"));
    EXPECT_TRUE(isClosed());
    EXPECT_TRUE(takesPassword(kEmail, "summer123"));
}

TEST_F(AccountScreens, AnotherNumberNeedsItsCode)
{
    signInByPhone();
    show(AccountPopup::ConnectPhone);
    fill("#phone", kNumber);
    tap("#ask");
    EXPECT_EQ(readAlert(), getAppText("[err]CA33"));
    fill("#phone", "+86 139 0000 0000");
    tap("#ask");
    readAlert();
    fill("#code", "000000");
    tap("#ok");
    EXPECT_EQ(readAlert(), describeError("CA38"));
    EXPECT_TRUE(isMarkedWrong("#code"));
    fill("#code", "123456");
    tap("#ok");
    EXPECT_TRUE(sees("+86)13900000000"));
    EXPECT_EQ(AppKVSManager::getCurrentPhoneNumber(), "13900000000");
}

TEST_F(AccountScreens, DeletingNeedsTheTickAndTheCode)
{
    signInByEmail();
    show(AccountPopup::CancelWarning);
    for (const char* way : {"#understood", "#keep", "#deleteAccount", "#delete"}) tap(way);
    EXPECT_EQ(readAlert(), getAppText("[account]cancel_service_unchecked"));
    tap("#understood");
    tap("#delete");
    fill("#pin", "000000");
    tap("#delete");
    EXPECT_EQ(readAlert(), describeError("CA38"));
    EXPECT_TRUE(accounts()->isSignedIn() && lookUp()["status"].asBool());

    fill("#pin", "123456");
    tap("#delete");
    EXPECT_EQ(readAlert(), getAppText("DONE"));
    EXPECT_FALSE(accounts()->isSignedIn() || lookUp()["status"].asBool());
    expectHome();
}

TEST_F(AccountScreens, WhatChildrenHaveNotSentGoesWithTheirAccount)
{
    signInByEmail();
    std::string neighbour = addUnsentChild("another account"), unlisted = addUnsentChild(accountId);
    for (const std::string& id : {neighbour, unlisted}) UserManagerCC::getInstance()->removeUser(id);
    std::string listed = addUnsentChild(accountId);
    ASSERT_TRUE(isLeft(unlisted) && isLeft(listed) && isLeft(accountId));

    confirmDeletion();
    fill("#pin", "123456");
    tap("#delete");
    EXPECT_EQ(readAlert(), getAppText("DONE"));
    for (const std::string& id : {unlisted, listed, accountId}) EXPECT_FALSE(isLeft(id)) << id;
    EXPECT_EQ(UserInfoCC(neighbour).user.accountId, "another account");
}

TEST_F(AccountScreens, APhoneAccountIsDeletedWithTheFixedPin)
{
    signInByPhone();
    setenv("DAVADADE_DELETION_PIN", "123456", 1);
    confirmDeletion();
    EXPECT_EQ(readAlert(), describeError("CA38"));
    server.offer();
    tap("#delete");
    EXPECT_EQ(readAlert(), getAppText("DONE"));
    EXPECT_FALSE(accounts()->isSignedIn() || lookUp()["status"].asBool());
}

TEST_F(AccountScreens, AnAccountDeletedElsewhereIsToldOfAtHome)
{
    signInByEmail();
    std::string unsent = addUnsentChild(accountId);
    ask("account/requestDeregisterPin", {{"accountId", accountId}});
    ask("account/deregisterAccountWithPin", {{"accountId", accountId}, {"pinCode", "123456"}});
    AppController::getInstance()->handleBackToTitle();
    driver->see(getAppText("Account not found"));
    tap("#noticeOk");
    EXPECT_FALSE(accounts()->isSignedIn() || isLeft(unsent));
    expectHome();
}

TEST_F(AccountScreens, OfflineEveryScreenSaysSoAndCanBeLeft)
{
    struct Visit {
        AccountPopup::Type type;
        std::vector<std::pair<const char*, const char*>> typed;
        std::vector<const char*> asking, leaving;
    };
    const Visit visits[] = {
        {AccountPopup::EmailRequired, {{"#newEmail", "bo@post.org"}}, {"#submit"}, {"#close"}},
        {AccountPopup::AddEmail, {{"#newEmail", "bo@post.org"}}, {"#submit"}, {"#close"}},
        {AccountPopup::ChangeEmail, {{"#newEmail", "bo@post.org"}, {"#password", "a"}}, {"#submit"}, {"#close"}},
        {AccountPopup::ChangePassword, {{"#password", "a"}, {"#repeat", "a"}}, {"#submit"}, {"#close"}},
        {AccountPopup::ChangePassword, {}, {"#forgot"}, {"#close"}},
        {AccountPopup::PinPassword, {{"#password", "a"}, {"#repeat", "a"}}, {"#submit"}, {"#close"}},
        {AccountPopup::ConnectPhone, {{"#phone", kNumber}}, {"#ask"}, {"#close"}},
        {AccountPopup::CancelWarning, {}, {"#understood", "#delete"}, {"#keep", "#noticeOk"}},
        {AccountPopup::CancelCode, {}, {"#delete"}, {"#keep", "#noticeOk"}},
    };
    signInByEmail();
    goOffline();
    for (const Visit& visit : visits) {
        SCOPED_TRACE(visit.type);
        show(visit.type);
        for (auto [box, text] : visit.typed) fill(box, text);
        for (const char* way : visit.asking) tap(way);
        EXPECT_THAT(readAlert(), testing::HasSubstr("connection"));
        for (const char* way : visit.leaving) tap(way);
        EXPECT_TRUE(isClosed());
    }
    EXPECT_THAT(results, testing::ElementsAre("none"));
    EXPECT_EQ(accounts()->getEmail(), kEmail);
}

TEST_F(AccountScreens, AFirstAddressCanStillBeDeclined)
{
    signInByEmail();
    show(AccountPopup::AddEmail);
    tap("#close");
    EXPECT_TRUE(isClosed());
    show(AccountPopup::EmailRequired);
    EXPECT_FALSE(sees("#close"));
}

TEST_F(AccountScreens, AReplyToAnEarlierScreenIsDropped)
{
    signInByEmail();
    show(AccountPopup::NoConnection);
    popup->draw(AccountPopup::ManageAccount);
    popup->draw(AccountPopup::AccountMissing);
    awaitReplies();
    EXPECT_FALSE(sees("#signOut"));
    tap("#noticeOk");
    EXPECT_THAT(results, testing::ElementsAre(""));
}
