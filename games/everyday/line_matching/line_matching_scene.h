#pragma once

#include <optional>

#include "app/vesk_game_scene.h"
#include "games/everyday/line_matching/game_object.h"

namespace LineMatching
{

// Match It Up: boxes stand in two rows or three columns, and the child joins the dots of those that belong together.
// Each of a level's two sets is a problem.
class LineMatchingScene : public VeskGameScene
{
public:
    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& parameters) override;
    void handleStart() override;
    void handleAnswerEntered(std::string&) override { responder()->onGameComplete(); }
    bool showHint() override;
    void hideHint() override;

    const std::vector<GameObject>& getObjects() const { return objects_; }
    bool takesTouches() const { return listener_->isEnabled(); }

private:
    struct Set {
        std::vector<std::string> pictures;
        bool isShuffled = false;
    };
    struct Line {
        Vec2 from, to;
        DrawNode *thick, *thin;
    };
    enum class Verdict { back, right, wrong };

    bool hasColumns() const { return sets_[0].pictures.size() > 2 * kInLine; }
    float getBoxScale() const { return hasColumns() ? 0.75f : 1; }
    void setProblem();
    void addObject(int slot);
    void setTutorial();

    bool takeHold(Vec2 point); // of a box or a dot
    void onTouchMoved(Vec2 point, Vec2 step);
    void onTouchEnded(Vec2 point, bool isJudged);
    std::pair<Verdict, Dot*> judge(Vec2 point);
    std::vector<Vec2> getPath(Vec2 end) const;
    void removeLine(std::vector<Vec2> path);
    void drawLine(Dot& end);
    float playParticleEffect(Vec2 from, Vec2 to);
    void endTouch();

    void showResult();
    void checkLevelClear();

    std::vector<Set> sets_;
    size_t set_ = 0;
    bool isTutorial_ = false, missed_ = false;

    Node *board_ = nullptr, *guide_ = nullptr; // all of a set; the tutorial
    std::vector<GameObject> objects_;
    std::vector<Line> lines_;
    DrawNode* whiteLine_ = nullptr;

    TouchListener* listener_ = nullptr;
    int finger_ = 0;             // which draws, or moved last
    std::optional<int> touched_; // the object that it pressed
    Dot* start_ = nullptr;
    bool isDrawing_ = false;
    int hinted_ = 0; // the object touched last, or one that isn't joined yet
};

} // namespace LineMatching
