#pragma once

#include "app/vesk_game_scene.h"
#include "engine/widgets/button.h"
#include "games/prototypes/shadow_box/sb_problem_bank.h"
#include "games/prototypes/shadow_box/sb_shape_object.h"

namespace ShadowBox
{

// Shadows hang in a lit box. The child taps the shapes that cast them from the table onto a platform, and confirms.
class SBScene : public VeskGameScene
{
public:
    using Shapes = std::vector<SBShapeObject*>;

    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& parameters) override;
    void handleStart() override;
    void handleAnswerEntered(std::string&) override { responder()->onGameComplete(); }
    bool showHint() override;
    void hideHint() override;

    const Shapes& getTableShapes() const { return table_; }
    bool hasShadow(const SBShapeObject* shape) const;
    Button* getConfirmButton() const { return confirm_; }

private:
    void drawBottom();
    void setProblem();
    void addShadows();
    void addTableShapes();
    void turnOnLight();
    void appearShapes();

    void onTap(Vec2 worldPoint);
    Vec2 hangOnFreeBar(SBShapeObject* shape); // its place there
    void sortShapePosition();
    void drawConfirmButton(bool shown);

    void selectConfirm();
    void drawWrongEffect();
    void drawCorrectEffect();
    void drawRing();
    void endStage();

    std::vector<Stage> stages_;
    size_t stage_ = 0;
    bool solved_ = false;
    int topmost_ = 0;

    HalvoGameCommon::EditorFigure *box_ = nullptr, *platform_ = nullptr;
    Node* things_ = nullptr; // all of a stage
    Button* confirm_ = nullptr;
    Shapes shadows_, table_, placed_;
    std::vector<Node*> bars_;
};

} // namespace ShadowBox
