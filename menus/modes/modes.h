#pragma once

#include <string>

// The ways from a menu into the app's modes. Each is logged, sets the game mode and replaces the
// menu, which takes no touches from then on.
namespace modes
{

void openDaily();
void openFreeChoice();
void openCollection();
void openBrainPower();
void openAIPractice();
void openMissions();
void openMissionsAndChallenges();
void openChallenges();
void pushChallenges(); // the menu stays beneath

void backToMainMenu();

bool isAIPracticeUnlocked();
bool isChallengeUnlocked();

std::string getLockLanguage(); // as the pictures of locks are named: "en", "zh"

} // namespace modes
