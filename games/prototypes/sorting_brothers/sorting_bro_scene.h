#pragma once

#include <list>

#include "app/vesk_game_scene.h"
#include "games/prototypes/sorting_brothers/sorting_bro_brother_object.h"

namespace SortingBrothers
{

// A thing on the belt. Its shadow rides on while its picture is dragged.
struct SortingBroObject {
    Thing thing;
    Sprite *picture = nullptr, *shadow = nullptr;
};

// Things ride past on a belt, and the child drags them to the brother who wants them. Each brother is a problem.
class SortingBroScene : public VeskGameScene
{
public:
    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& parameters) override;
    void handleStart() override;
    void handleAnswerEntered(std::string&) override { responder()->onGameComplete(); }
    bool showHint() override;
    void hideHint() override;

    const std::list<SortingBroObject>& getBelt() const { return belt_; }
    const std::vector<SortingBroBrotherObject*>& getBrothers() const { return brothers_; }
    SortingBroBrotherObject* findTaker(const Thing& thing) const; // who still wants it

private:
    std::vector<SortingBroBrotherObject*> getPlaying() const;
    bool isOnOffer(const SortingBroObject& object) const;
    bool hasLeft(const SortingBroObject& object) const;
    void beltAnimation();
    Thing drawThing() const;
    void makeObject();
    void forget(SortingBroObject& object); // all but its picture

    bool pickUp(Vec2 point);
    void drop(SortingBroObject& object);
    void goalObject(SortingBroBrotherObject* brother, SortingBroObject& object);
    void bombObject(SortingBroObject& object);
    void outObject(SortingBroObject& object);

    void drawHint();
    void dimOthers(int opacity);

    Level level_;
    float beltHeight_ = 0;
    bool isReady_ = false;
    std::vector<SortingBroBrotherObject*> brothers_;
    std::list<SortingBroObject> belt_; // the oldest first
    Thing lastMade_;
    SortingBroObject *held_ = nullptr, *hinted_ = nullptr;
};

} // namespace SortingBrothers
