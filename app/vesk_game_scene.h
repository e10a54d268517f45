#pragma once

#include <json/value.h>
#include <string>

#include "app/game_controller.h"
#include "app/problem_bank.h"
#include "engine/engine.h"

// One of the app's own games. Derive from it, give it a ProblemBank and tell the app of both
// (app/app_game.h). Then this happens, in this order:
//
//   init()                            made: setContentSize({2048, 1440}), the background
//   prepareNewGameWithLevel(params)   what the bank's generateParameters(level) returned
//   handleStart()                     still off the stage: responder()->onBeginWithTotalProblems(5)
//   onEnter()                         the title card is over it
//   onEnterTransitionDidFinish()      it is seen whole: show the first problem
//     responder()->onReady()          the problem stands, the child can answer
//     responder()->onMiss()           a wrong answer; the problem stays
//     responder()->onSolve()          the right one; show the next problem ...
//     responder()->onNextProblem()    ... which may also come without a right answer
//   responder()->onGameComplete()     after the last problem; the app takes over
//   handleQuit()                      only when the child leaves before the end
//   onExit()                          off the stage, at its end or before
//
// The app scales the scene to the room below the title bar, draws that bar, counts, praises
// and shows the result. tests/app/small_games.h has the smallest one. What else there is for games:
//
//   room, options, language   game_controller.h
//   problems                  gamekit/problems/; app/level_bank.h where the scene finds them itself
//   texts                     ui/text/vesk_label.h, foundation/vesk_font_manager.h
//   sounds                    audio/game_sound_manager.h
//   touching                  ui/buttons/vesk_control.h, gamekit/dragging/draggable.h
//
// Where the catalogue says that a game needs the answer pad, it is there and enabled from
// onReady() on; responder()->setCorrectAnswer(7) is for its hint.
class VeskGameScene : public Layer
{
public:
    bool init() override = 0; // first of all call Layer::init()
    virtual void prepareNewGameWithLevel(const Json::Value& parameters) = 0;
    virtual void handleStart() = 0;
    virtual void handlePause() {} // the app goes to the background
    virtual void handleResume() {}
    virtual void handleQuit();                                   // ends the scene's actions and callbacks
    virtual void handleAnswerEntered(std::string& /*answer*/) {} // on the answer pad
    // While the title bar's hint button is held: true once there is something to see. Asked again in each frame until
    // then, so a game at work only has to wait.
    virtual bool showHint() { return false; }
    virtual void hideHint() {}
    virtual void onCorrect() {} // for developers: takes the problem as solved

    void onExit() override; // frees the game's sounds, pictures and skeletons

    bool usesAnswerPad = false; // set by the app
    // What a wide screen shows beside a 4:3 scene: pictures of 800 x 1440, or half as fine, with "left.png" and
    // "right.png" behind this.
    std::string sides = "menu_ui/common_image_frame_foriphone_";
    bool coversSides = false; // they go on without an edge, so that things which leave the scene lie on them

protected:
    bool initScreen(const std::string& name); // for init(): as large as the play area, and logged
    // Reports how many there are. Without any the game ends at once, and this is false.
    bool beginWithProblems(size_t count);
    Rect getScreenArea() const; // the whole screen in the scene's own points: it begins to the left of a 4:3 scene
    static GameControllerResponder* responder() { return GameController::getInstance()->responder; }
};
