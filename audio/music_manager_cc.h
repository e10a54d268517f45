#pragma once

#include <string>

enum class BGMTypeEnum {
    none = 0,
    title = 1,
    daily,
    mission,
    freeChoice,
    thinkingList,
    monsterCollection,
    game1,
    game2,
    thinkingGame,
    monsterLevel,
    farm,
    modeSelect,
    practiceLab,
    regularPractice,
    timedPractice,
    trueFalsePractice,
    levelComplete,
    lockScreen
};

// Which music belongs to which screen.
class MusicManagerCC
{
public:
    static MusicManagerCC* getInstance();

    static std::string getBGMFileName(BGMTypeEnum type);
    void playBGM(BGMTypeEnum type);
    void fadeInBGM(BGMTypeEnum type);
    void fadeOutBGM();

    std::string currentBGMFile; // the last one asked for

private:
    MusicManagerCC() = default;
};
