#include "tests/parents/parents_area.h"
#include "tests/school/at_school.h"

using SchoolSignIn = AtSchool;

TEST_F(SchoolSignIn, AClassNeedsTheSchoolsCodeAndItsOwnPassword)
{
    open(Classroom::createScene(Classroom::SigninClassroom, Classroom::Title));
    auto expectAlert = [this](const std::string& text) {
        EXPECT_TRUE(sees(text)) << text;
        tap("OK");
    };
    tap("#confirm");
    tap("Choose a class");
    EXPECT_FALSE(sees("#closeClasses"));
    tap("#signIn");
    expectAlert("Please enter the school code.");
    fill("#schoolCode", "  ");
    tap("#confirm");
    expectAlert("Please enter the school code.");
    fill("#schoolCode", "birch");
    tap("#confirm");
    expectAlert("We don't know this school code. Please check it.");

    fill("#schoolCode", " maple ");
    tap("#signIn"); // asks for the classes first
    tap("#schoolCode");
    EXPECT_FALSE(TextInput::getInstance()->isAttached()) << "the code is settled";
    tap("Bees");
    tap("Owls");
    fill("#password", "honey123");
    tap("#signIn");
    expectAlert(describeError("CLS31"));
    EXPECT_FALSE(accounts()->isSignedIn());

    fill("#password", "night123");
    tap("#signIn");
    expectHome();
    EXPECT_TRUE(accounts()->isUsedInClassroom());
    EXPECT_EQ(accounts()->getEmail(), "owls@maple");
    EXPECT_EQ(classes->getCurrentClassroomName(), "Owls");
}

TEST_F(SchoolSignIn, OnlyTheArrowLeadsBack)
{
    open("selectAccountType");
    tap("#to-selectAccountType");
    tap("#buttonTeacher");
    for (const char* choice : {"#emailChoice", "#schoolChoice"}) {
        tap(choice);
        driver->pressBack();
        driver->wait(1);
        EXPECT_TRUE(sees("#signIn"));
        tap("#back");
    }
    tap("#back");
    EXPECT_TRUE(sees("#to-selectAccountType"));

    signInClass("Bees", "honey123");
    open(Classroom::createScene(Classroom::SigninClassroom, Classroom::Title));
    tap("#back");
    EXPECT_TRUE(sees("#signOut-bees"));
}

using SchoolCode = ParentsArea;

TEST_F(SchoolCode, ASchoolWithoutClassesShowsNoOtherSchools)
{
    auto* classes = ClassroomManager::getInstance();
    classes->addClassroom({1, "Bees", "bees", "", 0, false});
    classes->setCurrentSiteCode("maple");
    for (auto [site, showsStored] : {std::pair<std::string, bool>{"maple", true}, {"birch", false}}) {
        accept("classroom/site/info", R"({"siteCodeName":")" + site + R"(","classroom":[]})");
        open([] { return Classroom::createScene(Classroom::SigninClassroom, Classroom::Title); });
        touch("#schoolCode");
        driver->type("typed");
        touch("#confirm");
        EXPECT_EQ(sees("Bees"), showsStored) << site;
        EXPECT_EQ(sees("#confirmed"), showsStored) << site;
    }
}

TEST_F(SchoolCode, ManyClassesScrollUnderTheFinger)
{
    std::string classes;
    for (int i = 1; i <= 9; ++i)
        classes += std::string(i > 1 ? "," : "") + R"({"name":"Class )" + std::to_string(i) + R"("})";
    accept("classroom/site/info", R"({"siteCodeName":"maple","classroom":[)" + classes + "]}");
    open([] { return Classroom::createScene(Classroom::SigninClassroom, Classroom::Title); });
    touch("#schoolCode");
    driver->type("maple");
    touch("#confirm");
    touch("Class 1");
    EXPECT_FALSE(sees("Class 9"));
    driver->drag(driver->getPointOf("Class 5"), driver->getPointOf("Class 1"), 0.2f);
    driver->wait(1);
    touch("Class 9");
    EXPECT_TRUE(sees("Class 9") && sees("#signIn"));
}
