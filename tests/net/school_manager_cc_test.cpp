#include "tests/net/scripted_server.h"

using SchoolManagerTest = ScriptedServer;

TEST_F(SchoolManagerTest, KeepsEachCartOnceInTheOrderOfTheirComing)
{
    EXPECT_TRUE(school->add("b@example.org", "Bea"));
    EXPECT_TRUE(school->add("a@example.org", "Al"));
    EXPECT_FALSE(school->add("a@example.org", "Other"));
    EXPECT_TRUE(school->add("A@example.org", "Big Al"));
    school->delete_("b@example.org");
    restart();
    ASSERT_EQ(school->getCarts().size(), 2u);
    EXPECT_EQ(school->getCarts()[0].name, "Al");
    EXPECT_EQ(school->getName("A@example.org"), "Big Al");
    EXPECT_EQ(school->getName("b@example.org"), "");
}

TEST_F(SchoolManagerTest, ATurnIsTenMinutes)
{
    Clock::getInstance()->simulate(1000000000);
    school->startTimer();
    for (auto [passing, left] : {std::pair{0, "10:00"}, {61, "08:59"}, {539, "00:00"}, {5, "00:00"}}) {
        Clock::getInstance()->advance(passing);
        EXPECT_EQ(school->getCurrentSecond(), left);
    }
}
