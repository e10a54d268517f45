#include "games/quiz/monster_quiz/pictures.h"

#include <gtest/gtest.h>

TEST(MonsterQuizTexts, HaveTheKoreanParticleOfWhatIsFilledIn)
{
    EXPECT_EQ(MonsterQuiz::fillIn("%@을(를) 만드세요.", {"10"}), "10을 만드세요.");
    EXPECT_EQ(MonsterQuiz::fillIn("%d을(를) %d개 찾으세요.", {"세모", "3"}), "세모를 3개 찾으세요.");
}
