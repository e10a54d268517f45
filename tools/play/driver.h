#pragma once

#include <functional>
#include <map>
#include <memory>
#include <stdexcept>
#include <string>

#include "engine/application.h"
#include "engine/scene/touch_screen.h"
#include "tools/play/stage_view.h"

class FrameMeter;
class Habits;
class Solver;
class TestHost;
class UserInfoCC;

// Runs the app without a window on simulated time and drives it as a finger would.
// The same seed gives the same run.
class Driver
{
public:
    struct Options {
        unsigned seed = 1;
        std::string home{};            // the writable folder; a fresh one when empty
        engine::Size size{2048, 1536}; // pixels
        int dpi = 264;
        std::string language{}; // the app's, as its code; "": as stored, Chinese at first
        std::string date = "2026-03-02 09:00";
        int child = 0; // 1 to 8: consent is given, and a child at that daily level is signed in at the server
        bool debug = false;
        bool consented = false;                                    // the privacy policy has been agreed to
        bool keypad = false, leftHanded = false, dyslexic = false; // the child's options
        bool neat = false;                                         // the players make no touch to be on the safe side
        bool films = false;                                        // games begin with the film that explains them
        std::string habits{};                                      // of the player's hand (habits.h)
        std::string shots = "build/shots";
        FrameMeter* meter = nullptr; // has each frame drawn
    };

    // What a person would have complained about.
    struct Failure : std::runtime_error {
        using std::runtime_error::runtime_error;
    };

    Driver(std::unique_ptr<engine::Application> app, const Options& options);
    virtual ~Driver();

    void wait(float seconds);
    float getSeconds() const; // since the launch
    float getSecondsSinceTouch() const;
    const Options& getOptions() const { return options_; }
    bool isEnded() const;

    void goHome(); // waits for the home scene, or leaves what runs for it
    // From there into a game (entries.h), until it is seen whole. The same seed
    // gives the same game, whatever came before.
    void startGame(const std::string& name, int level = 1);
    void openScene(const std::string& name);
    Solver& getSolver() { return *solver_; }
    Habits& getHabits() { return *habits_; }

    // A text that is shown, or "#name".
    void tap(const std::string& what);
    void tap(engine::Vec2 point);
    // Before a touch. True: that took time, and what is to be touched may have moved on.
    virtual bool approach(engine::Vec2) { return false; }
    virtual void press(engine::Vec2 point, int finger = 0);
    virtual void moveTo(engine::Vec2 point, int finger = 0);
    virtual void release(int finger = 0);
    void drag(engine::Vec2 from, engine::Vec2 to, float seconds = 0.5f);
    engine::Vec2 getPointOf(const std::string& what); // fails when it can't be seen
    void type(const std::string& text);
    void pressBack();

    // Wait until it is so, and fail when it takes too long.
    engine::Node* see(const std::string& what, float seconds = 10);
    void gone(const std::string& what, float seconds = 10);

    std::string shot(const std::string& name); // the path of NAME.png
    std::string getTree(const std::string& what = "");

    void background();
    void foreground();
    void setDate(const std::string& date); // "YYYY-MM-DD hh:mm"
    void setOnline(bool online);           // whether the server can be reached
    void setServerSilent(bool silent);     // it is meant to take requests and not to answer: time goes on

    TestHost& getHost() { return *host_; }

    // At home, a child at that daily level of a family at the server: a new one, unless it is there.
    void signInChild(int level);

protected:
    virtual void frame();

private:
    using Answered = std::function<void(bool succeeded)>;
    bool ask(const std::function<void(Answered)>& request); // waits for its answer
    void signIn();
    void bindChild(UserInfoCC* child);
    void applyChildOptions();

    void end();
    void act(const std::function<void()>& work); // what the app does in the next frame
    bool isWorking() const;
    void waitForThreads();
    void answerAll();
    std::string listSeenTexts() const;
    void waitUntil(const std::function<bool()>& isSo, const std::string& complaint);

    std::unique_ptr<engine::Application> app_;
    Options options_;
    bool ownsHome_ = false, hasBeenHome_ = false;
    int patience_; // milliseconds
    bool isServerSilent_ = false;
    std::string addressWhileOffline_; // the server's, for later
    TestHost* host_ = nullptr;
    long frames_ = 0, touchFrame_ = 0; // the latter: when a finger last landed, moved or left
    std::unique_ptr<Habits> habits_;
    std::unique_ptr<Solver> solver_;
    StageView stage_;
    engine::TouchScreen fingers_;
    std::map<int, engine::Vec2> points_; // where each finger is, or was last
};
