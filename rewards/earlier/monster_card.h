#pragma once

#include <string>

#include "engine/engine.h"
#include "engine/widgets/widget.h"

class MonsterAnimationView;
class MonsterInformationCC;
class VeskPopupViewCC;

// The card of the capture popup. It reads the child's progress by itself; a touch turns it over,
// and its back starts the monster's quiz.
class MonsterCard : public Widget
{
public:
    static MonsterCard* create(MonsterInformationCC* monster);
    void initWithMonsterInfo(MonsterInformationCC* monster);

    void refresh(); // shows the front, as the child's record is now
    void flip(bool toFront);
    void showFlipCard(); // the back
    void setHidden(bool hidden);

private:
    struct Status {
        bool captured = false, met = false;
        std::string captureDate;
        bool operator==(const Status&) const = default;
    };

    Status checkStatus() const;
    Node* addPanel(Node*& side, Color color);
    void createFrontView();
    void addPicture(Node* panel);
    void addTexts(Node* panel);
    void addDebugButtons(Node* panel);
    void createBackView();
    void addCollected(Node* panel);
    void addChallenge(Node* panel);
    void onPressed();

    MonsterInformationCC* monster_ = nullptr;
    Status status;
    bool showingFront = true;
    Node *content = nullptr, *front = nullptr, *back = nullptr;
    MonsterAnimationView* animationView = nullptr; // of one that was met but not caught
};

// "Caught!", with the card of the app's current monster.
VeskPopupViewCC* createCapturePopup();
