#pragma once

#include "gamekit/halvo_game_scene.h"
#include "games/counting/domino_math/zoduzo_vizi_problems.h"

namespace HalvoGameCommon
{
class HalvoGameLabel;
class Onlooker;
} // namespace HalvoGameCommon

namespace HalvoGameCommon::ZoduzoVizi
{

class ZoduzoViziObject;

// Domino Math: a card asks for a number. The child drags the domino that shows it, or the pieces that make it, onto the
// card.
class ZoduzoViziScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    void handleQuit() override;
    bool showHint() override;
    void hideHint() override;

    bool isOpen() const { return isOpen_; }
    const std::vector<ZoduzoViziObject*>& getPieces() const { return pieces_; }
    bool fits(const ZoduzoViziObject* piece) const;
    Vec2 getNextZone() const { return zones_.front().middle; }

private:
    struct Zone {
        Vec2 middle;
        int z;
    };

    void addCard();
    void addSlots();
    void listen();

    void setProblem();
    void layPieces();
    void moveCard(bool in, std::function<void()> done);
    const Problem& getProblem() const { return level_.problems[problem_]; }
    ZoduzoViziObject* addPiece(Domino domino, Vec2 position, int z);
    int getPlacedSum() const;
    float getOutsideX() const;

    bool pickUp(Vec2 point);
    void carry(Vec2 point);
    void letGo(bool isMiss);
    void settle();
    void clearStage();

    Level level_;
    size_t problem_ = 0;
    bool isOpen_ = false, isTouching_ = false;
    std::vector<Zone> zones_; // that are still empty

    Node *table_ = nullptr, *card_ = nullptr;
    HalvoGameLabel* question_ = nullptr;
    Onlooker* onlooker_ = nullptr;
    SpeakerButton* questionSpeaker_ = nullptr; // only with speech
    std::vector<Node*> slots_, hints_;
    std::vector<ZoduzoViziObject*> pieces_; // the guide first
    ZoduzoViziObject* held_ = nullptr;
};

} // namespace HalvoGameCommon::ZoduzoVizi
