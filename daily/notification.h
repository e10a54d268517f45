#pragma once

#include <functional>

#include "daily/map_art.h"
#include "ui/palette.h"

class VeskShiftButtonCC;

namespace Daily
{

// Announces what has happened, over a map. Showing it is what gives the level, the stars,
// the costume or the vehicle: the child keeps them however the popup goes.
class Notification : public Node
{
public:
    enum Type { LevelUp, BreakTime, TryAgain, MonsterHide, NewMonster, Trophy, Star, Costume, Vehicle };

    // `onClose` follows OK. TryAgain then stays, for its callback to leave the scene.
    static void show(Node* map, Type type, std::function<void()> onClose);

private:
    void open(Type type);
    Node* createText(const std::string& text, float fontSize, Color color, float width = 1218.6f) const;
    VeskShiftButtonCC* createButton(const std::string& key, Color face, std::function<void()> pressed);
    VeskShiftButtonCC* createOkButton(std::function<void()> pressed);
    void close(bool confirmed);

    // On a panel
    void drawPanel(const std::string& picture);
    void drawYellowPanel(const std::string& title, const std::string& body);
    void openLevelUp();
    void openBreakTime();
    void openTryAgain();
    void fadeAway(bool confirmed);

    // On a stage: notification_stage.cpp
    Skeleton* addToStage(Skeleton* piece, const std::string& animation);
    Skeleton* enlarge(Skeleton* piece);
    void drawStage(const std::string& animation, const std::string& titleKey, const std::string& body, float okAt);
    void drawBackdrop();
    Skeleton* drawPrize(const std::string& kind, const std::string& titleKey, const std::string& bodyKey);
    void openMonsterHide();
    void openNewMonster();
    void openStar();
    void openOutfit(Type type);
    void playLater(float seconds, const std::string& sound);

    static constexpr Color kPaper = palette::paper;
    static constexpr float kTitleSize = 120, kBodySize = 58;

    std::function<void()> onClose_;
    Sprite* panel_ = nullptr;
    Skeleton* backAnimation_ = nullptr;
};

} // namespace Daily
