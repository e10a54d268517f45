#include "school/carts/manage_cart_view.h"

#include "tests/school/at_school.h"

class Carts : public AtSchool
{
protected:
    static constexpr char kRivera[] = "rivera@maple.test", kOkafor[] = "okafor@maple.test";

    void SetUp() override
    {
        Json::Value data =
            ask("account/signin", {{"email", kRivera}, {"password", "chalk123"}, {"accountType", "school"}})["data"];
        accounts()->signIn(kRivera, data["accountId"].asString(), data["groupId"].asString(), "school", false);
    }
    void openWithBoth()
    {
        carts->add(kRivera, "Rivera");
        carts->add(kOkafor, "Okafor");
        open(ManageCartView::createScene());
    }
    void enter(const std::string& field, const std::string& text)
    {
        fill(field, text + "\n");
        driver->wait(0.5f); // the form slides back
    }
    std::string submit(const std::string& name, const std::string& email, const std::string& password)
    {
        enter("#name", name);
        enter("#email", email);
        enter("#password", password);
        tap("#submit");
        return readAlert();
    }

    SchoolManagerCC* carts = SchoolManagerCC::getInstance();
};

TEST_F(Carts, TheFirstIsTheDevicesOwnAndNoneComesTwice)
{
    open(ManageCartView::createScene());
    tap("#add");
    EXPECT_EQ(readAlert(), getAppText("[teacher]cart"));
    tap("#email");
    EXPECT_FALSE(TextInput::getInstance()->isAttached());
    enter("#name", "Rivera");
    enter("#password", "chalk123");
    tap("#submit");
    EXPECT_EQ(carts->getName(kRivera), "Rivera");

    tap("#add");
    EXPECT_EQ(submit("", kOkafor, "board123"), getAppText("[msg]enter_name"));
    EXPECT_EQ(submit("Okafor", kOkafor, "chalk123"), getAppText("[msg]wrong password"));
    EXPECT_EQ(submit("Twin", std::string(kRivera) + " ", "chalk123"), "");
    EXPECT_FALSE(sees("#submit"));
    EXPECT_EQ(carts->getCarts().size(), 1u);
}

TEST_F(Carts, OnlyOneThatIsNotInUseCanBeRemoved)
{
    auto remove = [this](const std::string& email, const std::string& text, const std::string& answer) {
        tap("#remove-" + email);
        EXPECT_TRUE(sees(text)) << text;
        tap(answer);
    };
    openWithBoth();
    accounts()->changeGroup("group", kOkafor);
    tap("#remove");
    tap("Okafor");
    EXPECT_TRUE(sees("#key4")) << "only the mark removes";
    driver->pressBack();
    driver->wait(0.5f);
    remove(kRivera, getAppText("[cart]removing_original"), "OK");
    remove(kOkafor, getAppText("[cart]removing_current"), "OK");
    accounts()->changeGroup("group", kRivera);
    remove(kOkafor, "Remove Okafor from this device?", "Cancel");
    EXPECT_EQ(carts->getCarts().size(), 2u);

    remove(kOkafor, "Remove Okafor from this device?", "OK");
    EXPECT_EQ(carts->getName(kOkafor), "");
    EXPECT_TRUE(sees("Rivera"));
    EXPECT_FALSE(sees("Okafor") || sees("#remove-" + std::string(kRivera)));
}

TEST_F(Carts, ACodeThatCannotBeCheckedSaysSoAndStays)
{
    openWithBoth();
    tap("Okafor");
    for (const char* key : {"#clear", "#key4", "#key4", "#key4", "#key4"}) tap(key);
    goOffline();
    tap("#submit");
    tap("OK");
    EXPECT_EQ(accounts()->currentGroupEmail, kRivera);

    turnTo(server);
    tap("#submit");
    expectHome();
    EXPECT_EQ(accounts()->currentGroupEmail, kOkafor);
}
