#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"

namespace engine
{
class Button;
}

namespace HalvoGameCommon
{

class HalvoNumberPadBaseCC;
class ProgressIndicator;
class SpeakerButton;
class VeskSchoolBackButton;

// The scene of a kit game. Derive from it and tell the app of it (kit_game.h), as the game in
// games/counting/counting/ does. Then this happens:
//
//   init()                    made for getLevel(): the background
//   prepareStart()            it enters the stage: read the problems, setTotalProblems(5)
//   handleStart()             it is seen whole: show the first problem
//     controlReady()          the problem stands, the child can answer
//     controlMiss()           a wrong answer; the problem stays
//     controlSolve()          the right one; show the next problem
//   controlGameComplete()     after the last problem; the app takes over
//   handleQuit()              it leaves the stage, at its end or before
//
// The app draws the title bar, counts, praises and shows the result. It ends the game's sounds,
// actions and callbacks. What else there is for games:
//
//   problems                  problem_sheet.h, bounded_draw.h
//   texts                     halvo_game_label.h in ParamManager's fontPath
//   sounds, speech            halvo_game_sound_manager.h, speaker_button.h
//   touching                  vesk_control.h, vesk_push_button_v2.h
//   dragging                  item_drag_control.h; vesk_drag_button.h with vesk_slot.h
//   the child's options       param_manager.h
//   level 0, which shows how  tutorial_mask_cc.h
class HalvoGameScene : public Layer
{
public:
    // --- To override
    bool init() override; // first of all call this one
    virtual void prepareStart() {}
    virtual void handleStart() {}
    virtual void handleQuit() {}
    virtual void handlePause() {}
    virtual void handleResume() {}
    virtual bool showHint() { return false; } // the child asks for help; asked again in each frame until it has some
    virtual void hideHint() {}

    // --- To call. Problems count from 1; without a number the scene counts them.
    void setTotalProblems(int total);
    void controlReady(int problem = kCounted);
    void controlMiss();
    void controlSolve(int problem = kCounted);
    void controlGameComplete(float delay = 1.5f);

    int getLevel() const { return level_; }
    // A sound bank in the game's sound folder, until the scene leaves the stage. For plain sound
    // files there is nothing to load.
    void loadBank(const std::string& name);
    // Where the game is played: in the middle of the window, however wide that is.
    Node* addGameRoot(Size size = {2048, 1536});
    // The same below the title bar, 2048 x 1440. One half may be an answer pad's, which lies at the
    // child's writing hand.
    Node* addGameArea();
    HalvoNumberPadBaseCC* addAnswerPad(Node* gameArea, std::function<void(const std::string& answer)> answered);
    // Reads a number to the child, by its clip or, where the game's settings say "useTTS", as speech.
    void sayNumber(int number, std::function<void()> done);
    // For developers: solves the problem at hand. Null for everybody else.
    Button* addSkipButton(std::function<void()> skip);

    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExitTransitionDidStart() override;
    void onExit() override;

    // --- An app that doesn't show the progress leaves that and the way back to the scene.
    // Before setTotalProblems():
    void setAutoSuccessAnimation(bool on) { starsFly_ = on; }
    void setProgressIndicatorEnabled(bool on) { showsProgress_ = on; }
    void setBackButtonEnabled(bool on) { showsBackButton_ = on; }
    // After it:
    void setBackButtonListener(std::function<void()> listener);

private:
    template <class Game>
    friend Game* createGame(const std::string& levelID);
    static constexpr int kCounted = -1;

    int level_ = 0, problem_ = 0;
    std::string bank_;
    bool starsFly_ = true, showsProgress_ = true, showsBackButton_ = true;
    ProgressIndicator* progress_ = nullptr;
    SpeakerButton* speaker_ = nullptr; // never seen
    VeskSchoolBackButton* backButton_ = nullptr;
};

// The running game's own files, in the folders that its settings name.
std::string getImagePath(const std::string& name);
std::string getSoundPath(const std::string& name);
std::string getEffectPath(const std::string& name);
std::string getVoicePath(const std::string& name);
// Another of its settings.
std::string getSetting(const std::string& key, const std::string& otherwise = "");
bool isSettingOn(const std::string& key); // "useTTS" and others that are TRUE

// For the game's HalvoGameInfo.
template <class Game>
Game* createGame(const std::string& levelID)
{
    auto* game = new Game;
    static_cast<HalvoGameScene*>(game)->level_ = std::atoi(levelID.c_str());
    game->autorelease();
    return game->init() ? game : nullptr;
}

} // namespace HalvoGameCommon
