#include "onboarding/forms/credential_checks.h"

TEST(GeneratedPassword, DoesNotRepeatWithTheGamesSeed)
{
    seedRandom(1);
    std::string first = generatePassword();
    seedRandom(1);
    EXPECT_NE(generatePassword(), first);
    EXPECT_THAT(first, testing::MatchesRegex("P1[A-HJ-NP-Z2-79]{14}"));
}
