#include "tests/tools/localserver/served.h"

class AccountRoutesTest : public Served
{
protected:
    struct Step {
        const char *path, *members, *outcome;
    };
    void walk(std::initializer_list<Step> steps)
    {
        for (const Step& step : steps)
            EXPECT_EQ(ask(step.path, step.members), step.outcome) << step.path << " " << step.members;
    }
    void signUp() { signIn("account/signup", "'email':'kim@home.example','password':'secret'"); }
};

TEST_F(AccountRoutesTest, AFamilySignsUpOnceAndInWithItsPassword)
{
    ask("account/check", "'email':'kim@home.example','accountType':'personal'");
    EXPECT_EQ(data["status"], "AccountNotFound");
    signUp();
    for (auto [type, status] : {std::pair("personal", "OK"), {"vesk", "OK"}, {"school", "AccountNotFound"}}) {
        ask("account/check", std::string("'email':'KIM@home.example','accountType':'") + type + "'");
        EXPECT_EQ(data["status"], status) << type;
    }
    walk({{"account/signup", "'email':'Kim@home.example','password':'another'", "CA04"},
          {"account/signup", "'email':'lee@home','password':'another'", "CA10"},
          {"account/signup", "'email':'lee@home.example','password':'一二三四五'", "CA27"},
          {"account/updatePassword", "'email':'kim@home.example','password':'stolen','accountType':'personal'", "CA08"},
          {"account/signin", "'email':'lee@home.example','password':'secret','accountType':'personal'", "CA01"},
          {"account/signin", "'email':'kim@home.example','password':'stolen','accountType':'personal'", "CA06"},
          {"account/signin", "'email':'kim@home.example','password':'secret','accountType':'personal'", "ok"}});
    EXPECT_EQ(data["accountId"], account["accountId"]);
    EXPECT_EQ(data["passwordExpired"], false);
}

TEST_F(AccountRoutesTest, ChangesNeedThePassword)
{
    signIn("account/signin", "'email':'expired@family.test','password':'spring123','accountType':'personal'");
    EXPECT_EQ(data["passwordExpired"], true);
    walk({{"account/changePassword", "'password':'wrong','newPassword':'summer123'", "CA06"},
          {"account/changePassword", "'password':'spring123','newPassword':'short'", "CA27"},
          {"account/changePassword", "'password':'spring123','newPassword':'summer123'", "ok"},
          {"account/changeEmail", "'password':'spring123','newEmail':'new@family.test'", "CA06"},
          {"account/changeEmail", "'password':'summer123','newEmail':'rivera@maple.test'", "CA04"},
          {"account/changeEmail", "'password':'summer123','newEmail':'new@family.test'", "ok"},
          {"account/signin", "'email':'new@family.test','password':'summer123','accountType':'personal'", "ok"}});
    EXPECT_EQ(data["passwordExpired"], false);
}

TEST_F(AccountRoutesTest, APinLastsFromItsRequestToTheNewPassword)
{
    signUp();
    walk({{"account/signinWithPin", "'email':'kim@home.example','pinCode':'123456'", "CA38"},
          {"account/requestPin", "'email':'lee@home.example'", "CA01"},
          {"account/requestPin", "'email':'kim@home.example'", "ok"},
          {"account/signinWithPin", "'email':'kim@home.example','pinCode':'000000'", "CA38"},
          {"account/signinWithPin", "'email':'kim@home.example','pinCode':'123456'", "ok"},
          {"account/changePasswordWithPin", "'email':'kim@home.example','pinCode':'123456','newPassword':'second'",
           "ok"},
          {"account/changePasswordWithPin", "'email':'kim@home.example','pinCode':'123456','newPassword':'thirdly'",
           "CA38"},
          {"account/signin", "'email':'kim@home.example','password':'second','accountType':'personal'", "ok"}});
}

TEST_F(AccountRoutesTest, APhoneSignsUpWhereItsCodeWasTyped)
{
    const char* signUp = "'phoneNumber':'13800138000','password':'secret'";
    const char* coded = "'phoneNumber':'13800138000','verifyCode':'123456'";
    walk({{"account/requestSMS", "'phoneNumber':'138'", "CA32"},
          {"account/verifySMS", coded, "CA38"},
          {"account/requestSMS", coded, "ok"},
          {"account/signupPhoneNumber", signUp, "CA38"},
          {"account/verifySMS", coded, "ok"}});
    install = "b";
    walk({{"account/signupPhoneNumber", signUp, "CA38"}, {"account/signinPhoneNumber", signUp, "CA01"}});
    install = "a";
    signIn("account/signupPhoneNumber", signUp);
    walk({{"account/signupPhoneNumber", signUp, "CA33"},
          {"account/signinPhoneNumber", "'phoneNumber':'13800138000','password':'stolen'", "CA06"},
          {"account/signinPhoneNumber", signUp, "ok"},
          {"account/signinPhoneNumberWithSMS", coded, "CA38"},
          {"account/requestSMS", coded, "ok"},
          {"account/signinPhoneNumberWithSMS", coded, "ok"}});
    EXPECT_EQ(data["accountId"], account["accountId"]);
    ask("account/checkPhoneNumberConnection", coded);
    EXPECT_EQ(data["connected"], true);

    signUpFamily("lee");
    walk({{"account/requestSMS", coded, "ok"}, {"account/connectPhoneNumber", coded, "CA33"}});
}

TEST_F(AccountRoutesTest, AProvidersIdLeadsToItsOwnAccountOnly)
{
    signUp();
    Json::Value kim = account["accountId"];
    EXPECT_EQ(ask("account/connectKakao", "'kakaoUserId':'7'"), "ok");
    signIn("account/signinKakao", "'kakaoId':'kakao_7','email':'none'");
    EXPECT_EQ(data["accountId"], kim);
    EXPECT_EQ(data["isSignUp"], false);

    EXPECT_EQ(ask("account/checkId", "'accountId':'apple_7'"), "ok");
    EXPECT_EQ(data["status"], false);
    signIn("account/signinApple", "'appleId':'apple_7','email':'kim@home.example'");
    EXPECT_NE(data["accountId"], kim);
    EXPECT_EQ(data["isSignUp"], true);
    EXPECT_EQ(data["needEmail"], true);
    EXPECT_EQ(ask("account/signin", "'email':'','password':'','accountType':'personal'"), "CA01");
    ask("account/checkId", "'accountId':'apple_7'");
    EXPECT_EQ(data, json("{'status':true,'email':'','phoneNumber':'','appleId':'7','kakaoConnected':false}"));
}

TEST_F(AccountRoutesTest, OnlyAnAccountKnownAsDeletedIsToldSo)
{
    signUp();
    walk({{"user/create", "'user':[{'userId':'c','name':'Ada'}]", "ok"},
          {"account/deregisterAccountWithPin", "'pinCode':'123456'", "CA38"},
          {"account/requestDeregisterPin", "", "ok"},
          {"account/deregisterAccountWithPin", "'pinCode':'135790'", "CA38"}, // the fixed one of phone accounts
          {"account/deregisterAccountWithPin", "'pinCode':'123456'", "ok"},
          {"user/download", "", "CA99"}});
    account["accountId"] = "of another store";
    walk({{"user/download", "", "CA00"}, {"user/upload", "'user':[{'userId':'d'}]", "CA00"}});
    signUp();
    EXPECT_EQ(ask("user/sync", "'userId':'c'"), "CU02");
}

TEST_F(AccountRoutesTest, TheSeededSchoolOpensToItsCodesOnly)
{
    EXPECT_EQ(ask("classroom/site/info", "'siteCodeName':'MAPLE'"), "ok");
    EXPECT_EQ(data["siteCodeName"], "maple");
    EXPECT_EQ(data["classroom"][1], json("{'classId':2,'name':'Owls','codeName':'owls','status':1}"));
    walk({{"classroom/site/info", "'siteCodeName':'oak'", "CLS31"},
          {"classroom/class/signin", "'email':'bees@maple','password':'night123'", "CLS31"},
          {"classroom/class/signin", "'email':'rivera@maple.test','password':'chalk123'", "CLS31"},
          {"classroom/class/signin", "'email':'bees@maple','password':'honey123'", "ok"},
          {"classroom/class/pincode/davadade", "'accountEmail':'bees@maple','classId':2,'pincode':'2222'", "CLS31"},
          {"classroom/class/pincode/davadade", "'accountEmail':'owls@maple','classId':2,'pincode':'1111'", "CLS31"},
          {"classroom/class/pincode/davadade", "'accountEmail':'owls@maple','classId':2,'pincode':'2222'", "ok"},
          {"cart/classCode", "'email':'expired@family.test','classCode':'4444'", "CC02"},
          {"cart/classCode", "'email':'rivera@maple.test','classCode':''", "CC02"},
          {"cart/classCode", "'email':'rivera@maple.test','classCode':'4444'", "CC02"},
          {"classroom/class/signinWithRemoteAccessCode", "'remoteAccessCode':'BEESADA123'", "ok"},
          {"account/signinMathRemoteAccess", "'userCode':'NOBODY12'", "CA21"},
          {"account/signinMathRemoteAccess", "'userCode':'GUS12345'", "CA22"}});
    signIn("account/signinMathRemoteAccess", "'userCode':'FAY12345'");
    EXPECT_EQ(account["teacher"], "Ms Rivera");
    EXPECT_EQ(downloadNames(), "Fay,Gus");
    EXPECT_EQ(data["user"][0]["userId"], account["userId"]);
}
