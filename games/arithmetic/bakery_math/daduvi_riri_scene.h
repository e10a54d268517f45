/*
 * Holds the state that the timed steps of the bakery game share: the orders, the index of the
 * current one and the nodes they move. init builds the nodes, and prepareStart has to load the
 * orders before handleStart shows the first. After that the private steps call one another through
 * timers and callbacks.
 */
#pragma once

#include "engine/animation/skeleton.h"
#include "gamekit/halvo_game_scene.h"
#include "games/arithmetic/bakery_math/bakery_problems.h"

namespace HalvoGameCommon
{
class ClipChain;
}

namespace HalvoGameCommon::DaduviRiri
{

class DoughTray;
class Picker;

// Bakery Math: a bakery gets an order for so many breads. The child turns two wheels until the rows of dough make that
// number; then they are baked while the multiplication is read out.
class DaduviRiriScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    void handleStart() override;

    // Needs an order at the index, so not for an empty level or once the last order is done.
    const ProblemStruct& getProblem() const { return problems_[currentIndex_]; }
    bool isOpen() const { return isOpen_; }
    Picker* getLeftPicker() const { return leftPicker_; }
    Picker* getRightPicker() const { return rightPicker_; }

private:
    Skeleton* addAnimation(const std::string& file, const std::string& first, Vec2 position = {1024, 768});
    void addPickers();
    void addOkButton(Node* box);
    void keepReadable(Node* node) const;
    Node* addHidden(Node* writing, const std::string& name);

    void drawWheels();
    void setProblem();
    void drawBreadDough();
    void setOpen(bool open);
    void setButtonEnable(bool enabled);
    float playMemo(const std::string& animation);

    void checkAnswer();
    void onSolve();
    void addSentence();
    void bake();
    void takeOut();
    void prepareNextProblem();

    std::vector<ProblemStruct> problems_;
    size_t currentIndex_ = 0;
    bool isLeftHanded_ = false, isOpen_ = false;
    // Filled by a right answer, then played over two steps.
    std::vector<std::string> voiceFiles_;
    int ovenTimerSoundId_ = -1;

    Node* root_ = nullptr;
    Skeleton *bgAnimation_ = nullptr, *ovenAnimation_ = nullptr, *memoAnimation_ = nullptr, *introAnimation_ = nullptr;
    DoughTray* tray_ = nullptr;
    Picker *leftPicker_ = nullptr, *rightPicker_ = nullptr;
    // The button takes the touch and the images show its state; setButtonEnable changes all three
    // together.
    Node *okButton_ = nullptr, *okEnabledImage_ = nullptr, *okDisabledImage_ = nullptr;
    // sentence_ is null from setProblem until a right answer.
    Node *orderLabel_ = nullptr, *sentence_ = nullptr;
    ClipChain* voice_ = nullptr;
};

} // namespace HalvoGameCommon::DaduviRiri
