#pragma once

// Which way the child came into a game.
enum class GameModeEnum {
    none = 0,
    freeChoice = 1,
    mission = 2,
    monsterCollection = 3,
    daily = 4,
    parents = 5,
    practice = 6,
    aiPractice = 7,
    practiceChoice = 8,
    levelTest = 9,
    levelFinder = 10,
    brainPower = 11
};
