#include "tables/monster_collection_cc.h"

#include <gmock/gmock.h>

#include "tests/foundation/device.h"

using testing::ElementsAre;

class MonsterCollectionTest : public Device
{
protected:
    static std::vector<std::string> ids(const MonsterCollectionCC::Monsters& monsters)
    {
        std::vector<std::string> list;
        for (const auto* monster : monsters) list.push_back(monster->monsterId);
        return list;
    }
};

TEST_F(MonsterCollectionTest, ReadsMonstersAndTheirQuizzes)
{
    pack("data/_monster.csv", "Category,course,monster\n"
                              "Daily,1,T.M.0,,t,,,T,monster_quiz,click,100,number,1,1,,\n"
                              "Daily,1,A.M.1,,a1,,,1,monster_quiz,drag,101,place,2,3,,\n"
                              "Daily,2,B.M.3,,b3,,,3,monster_quiz,form,203,number,2,4,,\n"
                              "Daily,2,B.M.3,,b3b,,a1,3,monster_quiz,form,204,number,5,6,,\n"
                              "Mission,0,M.M.1,\"x, A.M.2,D.M.5\",m1,,nowhere,1,monster_quiz,keypad,1,number,9,1,,\n");
    MonsterCollectionCC monsters;
    EXPECT_THAT(ids(monsters.getMonsterAll()), ElementsAre("T.M.0", "A.M.1", "B.M.3", "M.M.1"));
    EXPECT_THAT(ids(monsters.getMonsterV(MonsterCategoryEnum::daily)), ElementsAre("A.M.1", "B.M.3"));
    EXPECT_FALSE(monsters.getFirstMonsterInformationCC("A.M.2"));
    EXPECT_THAT(monsters.getAssessmentsForMonsterID("A.M.2"), ElementsAre());

    const auto* first = monsters.getFirstMonsterInformationCC("A.M.1");
    EXPECT_EQ(first->nameKey, "monster_A.M.1.A.SHORT");
    EXPECT_EQ(first->indexInLevel, 1);
    EXPECT_EQ(monsters.getFirstMonsterInformationCC("T.M.0")->descKey, "monster_A.M.0.A.DESC");
    EXPECT_EQ(monsters.getFirstMonsterInformationCC("M.M.1")->nameKey, "monster_D.M.5.SHORT");

    auto quizzes = monsters.getAssessmentsForMonsterID("B.M.3");
    ASSERT_EQ(quizzes.size(), 2u);
    EXPECT_EQ(quizzes[0]->levelIndex, 1);
    EXPECT_EQ(quizzes[0]->indexInLevel, 0);
    // Like the quiz of A.M.1, with a picture of its own.
    EXPECT_EQ(quizzes[1]->quizKey, "drag");
    EXPECT_EQ(quizzes[1]->gameLevel, 101);
    EXPECT_EQ(quizzes[1]->nameKey, "monster_A.M.1.A.SHORT");
    EXPECT_EQ(quizzes[1]->pictureNumber, 5);
}

TEST_F(MonsterCollectionTest, ListsMonstersOfACourse)
{
    std::string rows;
    for (const char* monster : {"1,T.M.0", "1,A.M.1", "2,B.M.1", "3,C.M.1"})
        rows += std::string("Daily,") + monster + ",,q,,,1,monster_quiz,click,1,number,1,1,,\n";
    pack("data/_monster.csv", rows + "Mission,0,M.M.1,,q,,,1,monster_quiz,click,1,number,1,1,,\n");
    MonsterCollectionCC monsters;
    auto list = [&](const char* met) {
        return ids(monsters.getMonsters(MonsterCategoryEnum::daily, 1, [met](auto& id) { return id == met; }));
    };
    EXPECT_THAT(ids(monsters.getMonsters(MonsterCategoryEnum::daily, 1)), ElementsAre("T.M.0", "B.M.1"));
    EXPECT_THAT(list("none"), ElementsAre("T.M.0", "B.M.1", "C.M.1"));
    EXPECT_THAT(list("A.M.1"), ElementsAre("T.M.0", "A.M.1", "B.M.1", "C.M.1"));
    EXPECT_THAT(ids(monsters.getMonsters(MonsterCategoryEnum::mission, 5)), ElementsAre("M.M.1"));
}
