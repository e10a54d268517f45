/*
 * Fades the music out, plays the fanfare and lets the board drop. The counter and the stars come
 * only once the drop has ended, each star a tenth of a second after the one before.
 */
#include "rewards/earlier/complete_scene_practice.h"

#include "audio/music_manager_cc.h"
#include "audio/play_sound.h"

void CompleteScenePractice::onEnter()
{
    Node::onEnter();
    MusicManagerCC::getInstance()->fadeOutBGM();
    playSound("CommonSounds/SFX_LEVELCOMPLETE.mp3");
    board->runAction(act::sequence({createDrop(), act::call([this] { collectStars(); })}));
}

void CompleteScenePractice::collectStars()
{
    constexpr float kEach = 0.1f, kCounterHeight = 140;
    addCounter(kCounterHeight);
    for (size_t i = 0; i < stars.size(); ++i)
        stars[i]->runAction(act::sequence({act::delay(kEach * float(i)), createPop(i), createChime()}));
}
