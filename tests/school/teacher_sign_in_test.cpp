#include "tests/school/at_school.h"

struct Form {
    std::string scene, way, button;
    bool checks;
};

class TeacherForm : public AtSchool, public testing::WithParamInterface<Form>
{
protected:
    std::string submit(const std::string& email, const std::string& password)
    {
        fill("#email", email);
        fill("#password", password);
        tap(GetParam().button);
        return readAlert();
    }
};

TEST_P(TeacherForm, RefusesWhatIsWrongAndThenSignsIn)
{
    driver->openScene(GetParam().scene);
    driver->wait(1);
    if (!GetParam().way.empty()) tap(GetParam().way);
    if (GetParam().checks) {
        EXPECT_EQ(submit("rivera", "abc"), getAppText("[description]warningwrongemail"));
        EXPECT_EQ(submit("rivera@maple.test", "abc"), getAppText("[msg]password too short"));
    }
    EXPECT_EQ(submit("rivera@maple.test", GetParam().checks ? "abcd" : "abc"), getAppText("[msg]wrong password"));
    EXPECT_FALSE(accounts()->isSignedIn());

    EXPECT_EQ(submit(GetParam().checks ? " rivera@maple.test " : "rivera@maple.test", "chalk123"), "");
    tap("OK");
    EXPECT_TRUE(accounts()->isUsedInSchool());
    EXPECT_EQ(accounts()->getEmail(), "rivera@maple.test");
    expectHome();
}

INSTANTIATE_TEST_SUITE_P(Each, TeacherForm,
                         testing::Values(Form{"Classroom", "#emailChoice", "#signIn", true},
                                         Form{"SchoolPopup", "", "#signIn", true},
                                         Form{"SchoolWelcomeView", "", "#signIn", true},
                                         Form{"SchoolLoginView", "", "#submit", true},
                                         Form{"SchoolLoginPopup", "", "#signIn", false}),
                         [](const auto& each) { return each.param.scene; });

using SchoolSignUp = AtSchool;

TEST_F(SchoolSignUp, KoreansGetTheStartPage)
{
    for (auto [scene, language] : {std::pair{"SchoolPopup", "en"}, {"SchoolWelcomeView", "ko"}}) {
        setLanguage(language);
        driver->openScene(scene);
        driver->wait(1);
        tap("#signUp");
        tap("#close");
        expectHome();
    }
    EXPECT_EQ(
        driver->getHost().openedAddresses,
        (std::vector<std::string>{"https://www.davadade.example/classroom/signup", "https://www.davadade.example"}));
}
