#pragma once

#include <fstream>
#include <map>
#include <random>
#include <string>
#include <vector>

#include "engine/engine.h"

class Driver;

// Plays as a toddler does: taps what shows and what doesn't, drags, holds, lays down the whole hand, and meets the back
// key, the background, new days and lost connections at any moment. Sometimes the game's player helps it on, or a
// grown-up passes the gate. It fails on a screen that nothing to be seen leads home from, and in the parents' area
// without a grown-up.
class RoughHands
{
public:
    explicit RoughHands(Driver& driver);

    // Ends early when the app is ended by its own buttons. Each step is a line of rough.txt beside the shots.
    void play(int steps);
    std::string describePlaces() const; // where it was, and for how many steps

private:
    struct Habit;
    static const std::vector<Habit> kHabits;

    void step();
    void checkGate();
    void wantHome(); // and get there
    void signInAgain();
    Node* drawWayBack(std::vector<Ref<Node>>& seen);

    // --- Habits
    void tap();
    void tapAnywhere();
    void hold();
    void drag();
    void layHandDown();
    void pressBack();
    void goAway();
    void awaitNewDay();
    void changeConnection();
    void write();
    void playOn();
    void passGate();

    int draw(int most) { return std::uniform_int_distribution(0, most)(random_); }
    Vec2 drawPoint();
    Node* drawThing(std::vector<Node*> things); // rather one that it knows less
    void touch(Node* thing);                    // null: anywhere
    void note(const std::string& line);

    Driver& driver_;
    std::mt19937 random_;
    std::ofstream diary_;
    int step_ = 0, gatePassed_ = 0; // at that step
    bool isOnline_ = true, hasGrownUp_ = false;
    std::map<std::string, int> places_, touched_;
};
