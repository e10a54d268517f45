/*
 * Runs a complete round of a kit game from sheet to final report. The base scene calls init,
 * prepareStart and handleStart in turn: the first makes the root, the second draws the answers and
 * builds the cards and plate, the third shows the first problem. A right drop leads to the spoken
 * number, and when that ends the game moves on to the next problem or reports that it is complete.
 * The index of the current problem is what the drop check, the mask and the voice all go by.
 */
#pragma once

#include <string>

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/dragging/item_drag_control.h"
#include "gamekit/guides/tutorial_mask_cc.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

// A small kit game: of the three cards, drag the one that is called for onto the plate.
// Level 0 shows how. It notes what happens to it.
class PlatesScene : public HalvoGameCommon::HalvoGameScene
{
public:
    static constexpr Vec2 kPlate{1024, 1000};
    // Numbers count from 1, so the cards stand at x 500, 1000 and 1500.
    static Vec2 getCardPlace(int number) { return {float(500 * number), 300}; }

    // Static, so it can be read without the scene at hand; init starts it afresh.
    static inline std::string told;
    std::vector<int> answers;

    bool init() override
    {
        if (!HalvoGameScene::init()) return false;
        loadBank("plates.bank");
        root_ = addGameRoot();
        told = "init";
        return true;
    }

    void prepareStart() override
    {
        told += " prepare";
        // An answer that was already drawn counts as wrong and is drawn again. With more problems
        // than different answers a repeat can't be avoided, and drawBounded then settles for one.
        for (auto& problem : HalvoGameCommon::readProblems(getLevel()))
            answers.push_back(HalvoGameCommon::drawBounded(
                "Plates", [&] { return SimpleUtil::stoi(pick(problem.rows)[2]); },
                [this](int answer) { return SimpleUtil::vectorIn(answers, answer); }));
        setTotalProblems(int(answers.size()));
        build();
    }

    void handleStart() override
    {
        told += " start";
        showProblem();
    }
    void handleQuit() override { told += " quit"; }

private:
    Node* put(Vec2 place)
    {
        auto* node = Node::create();
        node->setContentSize({200, 200});
        node->setAnchorPoint({0.5f, 0.5f});
        node->setPosition(place);
        root_->addChild(node);
        return node;
    }

    void build()
    {
        plate_ = put(kPlate);
        drag_ = HalvoGameCommon::ItemDragControl::create();
        drag_->addSlot(plate_);
        // Answers count from 1 and cards_ from 0, so answer 2 is cards_[1]. The current problem is
        // looked up at each drop, which lets one callback serve them all.
        drag_->checkDrop = [this](auto* item, auto*) {
            return item->itemNode == cards_[size_t(answers[problem_] - 1)];
        };
        drag_->onReturnBegan = [this](auto*, auto* slot, float) {
            // A card that goes back without a slot costs no miss.
            if (slot) controlMiss();
        };
        drag_->onSuccess = [this](auto*, auto*) { praise(); };
        root_->addChild(drag_);
        // The cards must be added in the order of their numbers, since answers pick them by index.
        for (int number : {1, 2, 3}) drag_->addItem(cards_.emplace_back(put(getCardPlace(number))));
        // Above level 0 mask_ stays null, which showProblem takes as having nothing to show.
        if (getLevel() > 0) return;
        mask_ = HalvoGameCommon::TutorialMaskCC::create(root_, true);
        addChild(mask_);
    }

    // Needs problem_ to be a valid index into answers, so a level must have at least one problem.
    void showProblem()
    {
        for (Node* card : cards_) {
            // The last solved problem left its card on the plate. The place and both ends of the
            // link between card and plate are reset, or the plate would still count as taken.
            auto* item = drag_->findItemData(card);
            card->setPosition(item->originPosition);
            item->placedSlotNode = nullptr;
        }
        drag_->findSlotData(plate_)->placedItemNode = nullptr;
        controlReady();
        if (!mask_) return;
        mask_->setTarget(cards_[size_t(answers[problem_] - 1)]);
        // The plate is 200 by 200, so 100, 100 is its middle in its own coordinates.
        mask_->fingerDragTo(plate_->convertToWorldSpace({100, 100}));
    }

    void praise()
    {
        auto* sounds = HalvoGameCommon::HalvoGameSoundManager::getInstance();
        // The step to the next problem waits for the end of the voice; until then problem_ still
        // points to the solved one.
        sounds->cardinalNumber(answers[problem_], [this](int, const std::string&) {
            controlSolve();
            if (++problem_ < answers.size())
                showProblem();
            else
                controlGameComplete();
        });
    }

    Node *root_ = nullptr, *plate_ = nullptr;
    std::vector<Node*> cards_;
    HalvoGameCommon::ItemDragControl* drag_ = nullptr;
    HalvoGameCommon::TutorialMaskCC* mask_ = nullptr;
    size_t problem_ = 0;
};
