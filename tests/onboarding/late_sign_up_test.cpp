#include "onboarding/check_agreement_popup.h"
#include "tests/menus/running_app.h"

class LateSignUp : public RunningApp
{
};

TEST_F(LateSignUp, DoesntEndTheGameThatAChildHasBegunMeanwhile)
{
    reply("account/signupPhoneNumber", R"({"result":true,"data":{"accountId":"new","groupId":"g","email":""}})");
    auto* agreement = Onboarding201910::CheckAgreementPopup::create(nullptr);
    agreement->_signupType = "phone";
    agreement->show(nullptr, false);
    driver->wait(0.5f);
    setSilent(true);
    driver->tap("#agree");
    goHome(); // by the back key, and without waiting for the connection there
    driver->startGame("Counting", 1);
    setSilent(false);
    driver->wait(2);
    EXPECT_EQ(account->getAccountId(), "new");
    EXPECT_TRUE(app->getIsInGame());
}
