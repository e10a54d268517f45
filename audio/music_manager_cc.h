#pragma once

#include <string>

namespace engine
{
class Node;
}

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
    void playBGMV2(engine::Node* node, BGMTypeEnum type); // after the other music, while the node runs
    void fadeInBGM(BGMTypeEnum type);
    void fadeInBGM(const std::string& file);
    void fadeOutBGM();

    // One music to come back to.
    void setCurrentBGM(BGMTypeEnum type) { currentBGM_ = type; }
    BGMTypeEnum getCurrentBGM() const { return currentBGM_; }
    void pauseBGM();
    void resumeBGM();

    std::string currentBGMFile; // the last one asked for

private:
    MusicManagerCC() = default;

    BGMTypeEnum currentBGM_ = BGMTypeEnum::none;
};
