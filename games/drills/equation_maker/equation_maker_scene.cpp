/*
 * Lays out one problem at a time on board_ and lets cards be dragged from the panel into its gaps.
 * addRow() puts a hidden card with the right value in each gap, used both as hint and as the
 * measure for checkSnap(), and a second one on the panel. drag_ calls checkSnap() while a card
 * moves and fill() once it has snapped; filling the last gap starts the sea, if the layout has
 * one, the reading and then the next problem. The background is built once, before the first
 * problem, which needs its panel height.
 */
#include "games/drills/equation_maker/equation_maker_scene.h"

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/figures/places.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/play_effect.h"
#include "gamekit/right_answer.h"
#include "gamekit/speech/spoken_sums.h"
#include "gamekit/text/halvo_game_label.h"
#include "games/drills/equation_maker/picture_groups.h"

namespace HalvoGameCommon::EquationMaker
{

static const KitGame<EquationMakerScene> equationMaker("EquationMaker");

static constexpr Size kBoard{2048, 1536}, kCard{297, 383}, kCardUnderGroups{297 * 1.3f, 383 * 1.2f};
static constexpr float kMiddleX = 1024, kPanelPitch = 297 * 1.35f;
static constexpr float kSignWidth = 0.35f, kRepeatedPitch = 1.4f; // in cards
// Among the board's children, a held card passes over resting ones, the sea over both, and a hint
// lies above them.
enum Layers { kCardZ = 1, kHeldZ, kSeaZ, kHintZ };

// --- Set-up

bool EquationMakerScene::init()
{
    constexpr Color kMint{126, 206, 166};
    if (!HalvoGameScene::init()) return false;
    loadBank("equationmaker.bank");
    addChild(ColorLayer::create(kMint));
    addChild(speech_ = ClipChain::create());
    speech_->pause = 0.3f;
    speech_->onClip = [this](int clip) { showSpokenCard(clip); };
    setUpDragging();
    return true;
}

void EquationMakerScene::prepareStart()
{
    problems_ = loadProblems(getLevel());
    setTotalProblems(int(problems_.size()));
    // Must come before addBackground(), which already reads the first problem.
    if (problems_.empty()) return controlGameComplete();
    addBackground();
    board_ = addGameRoot(kBoard);
    scheduleOnce([this](float) { setProblem(); }, 0.5f);
}

void EquationMakerScene::addBackground()
{
    constexpr float kSlateTop = 1404, kSlateMargin = 10, kBehindThePanel = 80;
    Node* root = addGameRoot(kBoard);
    for (int side : {-1, 0, 1}) {
        auto* wood = Sprite::create(
            getImagePath(getProblem().layout == Layout::repeated ? "bg_wood_5level.png" : "bg_wood.png"));
        panelHeight_ = wood->getContentSize().height;
        wood->setPosition(kMiddleX + float(side) * wood->getContentSize().width, panelHeight_ / 2);
        // The outer boards are mirrored, so that the same edges of the picture meet at each joint.
        wood->setScaleX(side == 0 ? 1 : -1);
        root->addChild(wood, 1);
        if (side == 0) continue;
        auto* plant = Sprite::create(getImagePath("bg_plant.png"));
        plant->setAnchorPoint({0.5f, 0});
        // beside is the strip left of or right of the board. On a screen 2448 wide it is 1224 -
        // 1024 = 200: a plant 400 wide is halved and centred 100 outside the board, filling the
        // strip. With no strip the scale is 0.
        float width = plant->getContentSize().width, beside = std::max(0.f, getContentSize().width / 2 - kMiddleX);
        plant->setPosition(kMiddleX + float(side) * (kMiddleX + std::min(width * 0.7f, beside / 2)), panelHeight_ - 20);
        plant->setScale(std::min(1.f, beside / width));
        root->addChild(plant);
    }
    auto* slate = NineSlice::createCentered(getImagePath("bg_slate.png"));
    slate->setAnchorPoint({0.5f, 1});
    // The slate's lower edge lies 80 below the panel's top, where the wood, one layer higher,
    // hides it.
    slate->setContentSize({kBoard.width - 2 * kSlateMargin, kSlateTop - panelHeight_ + kBehindThePanel});
    slate->setPosition(kMiddleX, kSlateTop);
    root->addChild(slate);
}

void EquationMakerScene::setUpDragging()
{
    addChild(drag_ = ItemDragControl::create());
    drag_->setDragEnabled(false);
    drag_->set_moveType_success(ItemDragMoveType::Linear, 0.1f);
    drag_->set_moveType_return(ItemDragMoveType::Linear, 0.15f);
    drag_->checkCollideSlot = [](auto*, auto*) { return false; }; // cards snap, they aren't dropped
    drag_->checkSnap = [this](auto* held, auto* slot) { return checkSnap(*held, slot->slotNode); };
    drag_->onDragBegan = [this](auto* held) {
        // A miss belongs to a single drag, so the mark from an earlier one must not last.
        crossedWrongGap_ = false;
        // Stops the slide onto the panel too, which would otherwise go on moving the card while it
        // is held.
        held->itemNode->stopAllActions();
        held->itemNode->runAction(act::scaleTo(0.15f, 1.2f));
        held->itemNode->setLocalZOrder(kHeldZ);
        playEffect("touch.mp3");
    };
    drag_->onSuccess = [this](auto* held, auto* slot) {
        fill(slot->slotNode, static_cast<EquationMakerObject*>(held->itemNode.get()));
    };
    drag_->onReturnBegan = [this](auto* held, auto*, float) {
        held->itemNode->runAction(act::scaleTo(0.15f, 1));
        held->itemNode->setLocalZOrder(kCardZ);
        // The exchange clears the mark whatever follows. A cancelled drag is no miss, even if it
        // crossed a wrong gap.
        if (!std::exchange(crossedWrongGap_, false) || held->cancelled) return;
        playEffect("miss.mp3");
        controlMiss();
    };
}

// --- A problem

void EquationMakerScene::setProblem()
{
    // The drag control lets go of its slots and items before the board removes their nodes. gaps_
    // needs no clearing, as fill() has emptied it before the next problem comes.
    drag_->clearAllSlotsAndItems();
    board_->removeAllChildren();
    panel_.clear();
    const Problem& problem = getProblem();
    bool hasGroups = problem.layout == Layout::pictureGroups;
    Size card = hasGroups ? kCardUnderGroups : kCard;
    // The rows are centred between the panel's top and the board's top; picture groups count as
    // one more row. y starts at the uppermost and goes down by a card's height each time.
    float y = (kBoard.height + panelHeight_) / 2 - spread(0, int(problem.rows.size()) + hasGroups, card.height);
    if (hasGroups) {
        auto* groups = PictureGroups::create(problem);
        groups->setPosition(kMiddleX, y);
        board_->addChild(groups);
        y -= card.height;
    }
    for (const auto& row : problem.rows) {
        addRow(row, y, card.width);
        y -= card.height;
    }
    // Wrong choices look like the cards for the gaps and wait left of the board until
    // setGameStart() places them.
    for (int value : problem.extraValues)
        panel_.push_back(addCard({value, problem.rows.back().front().face, Item::Kind::missing}, {-kBoard.width, 0}));
    scheduleOnce([this, pitch = hasGroups ? card.width : kPanelPitch](float) { setGameStart(pitch); }, 0.1f);
}

void EquationMakerScene::addRow(const std::vector<Item>& items, float y, float cardWidth)
{
    bool isRepeated = getProblem().layout == Layout::repeated;
    int numbers = int(std::ranges::count_if(items, &Item::isNumber));
    Vec2 place(kMiddleX + (isRepeated ? spread(0, numbers, kRepeatedPitch * cardWidth)
                                      : spread(0, int(items.size()), cardWidth)),
               y);
    // Cleared for each row, so after setProblem() it holds the last one, whose cards
    // showSpokenCard() enlarges.
    lastRow_.clear();
    for (const Item& item : items) {
        Sprite* slot = nullptr;
        if (item.kind != Item::Kind::fixed) {
            slot = Sprite::create(EquationMakerObject::getBlockPath("drop_bg", getProblem().layout));
            slot->setPosition(place);
            board_->addChild(slot);
        }
        EquationMakerObject* card = addCard(item, place);
        if (item.kind == Item::Kind::missing) {
            card->setVisible(false);
            card->setLocalZOrder(kHintZ);
            // The size before the push below is this card's own index in the row.
            gaps_.push_back({slot, card, lastRow_.size()});
            drag_->addSlot(slot);
            panel_.push_back(addCard(item, {-kBoard.width, 0}));
        }
        lastRow_.push_back(card);
        // A repeated row is tighter: a number takes 297 and a sign 0.35 of that, so the next
        // number stands about 401 further on. The sign's text, drawn 100 left of its card, lands
        // at 197, close to halfway between them.
        place.x += isRepeated && !item.isNumber() ? kSignWidth * cardWidth : cardWidth;
    }
}

EquationMakerObject* EquationMakerScene::addCard(const Item& item, Vec2 position)
{
    auto* card = EquationMakerObject::create(item, getProblem().layout, getProblem().firstPicture);
    card->setPosition(position);
    board_->addChild(card, kCardZ);
    return card;
}

void EquationMakerScene::setGameStart(float pitch)
{
    shuffle(panel_);
    int index = 0;
    for (EquationMakerObject* card : panel_) {
        Vec2 home(kMiddleX + spread(index, int(panel_.size()), pitch), panelHeight_ / 2);
        card->setLoose(true);
        // The card stands at home when it is handed to drag_, and only then goes off to the left
        // to slide in, each 0.1 seconds after the one before.
        card->setPosition(home);
        drag_->addItem(card);
        card->setPositionX(-kBoard.height);
        card->runAction(act::sequence({act::delay(0.1f * float(index++)), act::moveTo(0.15f, home)}));
    }
    drag_->setDragEnabled(true);
    controlReady(int(problem_) + 1);
}

// Shows just the first gap still open, and nothing while dragging is off, as during the slide-in
// setup or the reading.
bool EquationMakerScene::showHint()
{
    if (!isOpen() || gaps_.empty()) return false;
    gaps_.front().hint->setVisible(true);
    return true;
}

void EquationMakerScene::hideHint()
{
    for (const Gap& gap : gaps_) gap.hint->setVisible(false);
}

// --- Dragging

bool EquationMakerScene::checkSnap(const sItemDrag_item& held, Node* slot)
{
    auto gap = std::ranges::find(gaps_, slot, &Gap::slot);
    // A filled slot is no longer in gaps_, so it takes no second card. The card's middle must be
    // inside the slot; both are children of board_, so their coordinates compare directly.
    if (gap == gaps_.end() || !slot->getBoundingBox().contains(held.itemNode->getPosition())) return false;
    // Values are compared, not cards, so either of two equal cards fits. The latest gap crossed
    // decides: a wrong one marks the drag, but reaching a right one clears the mark and snaps.
    crossedWrongGap_ =
        static_cast<EquationMakerObject*>(held.itemNode.get())->getItem().value != gap->hint->getItem().value;
    return !crossedWrongGap_;
}

void EquationMakerScene::fill(Node* slot, EquationMakerObject* card)
{
    constexpr float kSnap = 0.1f;
    // Has to come before the erase, since hideHint() reaches only gaps still listed, and this
    // gap's hint would stay on the board.
    hideHint();
    auto gap = std::ranges::find(gaps_, slot, &Gap::slot);
    // Replaces the hidden hint, so that the reading enlarges the card that can be seen.
    lastRow_[gap->place] = card;
    gaps_.erase(gap);
    card->setLoose(false);
    card->setLocalZOrder(kCardZ);
    // Growing after the touch takes 0.15 seconds and may still be running; the last step sets the
    // scale to 1 after 0.2.
    card->runAction(
        act::sequence({act::scaleTo(kSnap, 1), act::delay(kSnap), act::scaleTo(0, 1)})); // outlasts its growing
    playEffect("slot_in.mp3");
    if (!gaps_.empty()) return;
    keepRightAnswer();
    scheduleOnce([this](float) { runSolveEffect(); }, kSnap);
}

// --- The end

void EquationMakerScene::runSolveEffect()
{
    // From here isOpen() is false, which also refuses hints, until the next problem's cards are on
    // the panel.
    drag_->setDragEnabled(false);
    if (getProblem().layout == Layout::repeated) raiseSea();
    std::vector<std::string> words;
    for (int value : getProblem().getSentence()) words.push_back(getText(value));
    scheduleOnce([this, words](float) { speech_->play(getEquationClips(words), [this] { runSolveEffectFinished(); }); },
                 0.6f);
}

// Korean says "equals" last, and only a particle where the sign stands.
void EquationMakerScene::showSpokenCard(int clip)
{
    constexpr int kEqualsPlace = 3, kPlaces = 5;
    if (getProblem().layout == Layout::repeated) return;
    // For 2 + 3 = 5 the Korean clip 3 enlarges no card, clip 4 the result and clip 5 the equals
    // sign, card 3. Other languages follow the cards in order.
    if (ParamManager::getInstance()->options.language == "ko")
        clip = clip == kEqualsPlace ? -1 : clip == kPlaces ? kEqualsPlace : clip;
    // Cards not being spoken return to normal size here, so -1 resets the whole row.
    for (size_t i = 0; i < lastRow_.size(); ++i) lastRow_[i]->runAction(act::scaleTo(0.1f, int(i) == clip ? 1.2f : 1));
}

// A crab holds up the short way to write it.
void EquationMakerScene::raiseSea()
{
    constexpr float kRise = 0.3f;
    auto* sea = Node::create();
    for (int side : {-1, 0, 1}) {
        auto* water = Sprite::create(getImagePath("eq_bottom_sea.png"));
        water->setPositionX(float(side) * water->getContentSize().width);
        water->setScaleX(side == 0 ? 1 : -1);
        sea->setPosition(kMiddleX, water->getContentSize().height / 2);
        sea->addChild(water);
    }
    sea->setScale(0);
    sea->runAction(act::scaleTo(kRise, 1));
    // Sea and crab belong to board_, so the next setProblem() removes them with the cards.
    board_->addChild(sea, kSeaZ);

    auto* crab = Sprite::create(getImagePath("eq_bottom_crab.png"));
    crab->setPosition(kMiddleX, -panelHeight_);
    // Waits below the board until the sea is up, then rises to the middle of the panel.
    crab->runAction(act::sequence({act::delay(kRise), act::moveTo(kRise, {kMiddleX, panelHeight_ / 2})}));
    board_->addChild(crab, kSeaZ);
    std::string text;
    for (int value : getProblem().getSentence()) text += (text.empty() ? "" : " ") + getText(value);
    auto* label =
        HalvoGameLabel::create(text, 140, ParamManager::getInstance()->fontPath, EquationMakerObject::kInk, {800, 150});
    label->setPosition(crab->getContentSize().width / 2, crab->getContentSize().height * 0.8f);
    crab->addChild(label);
}

void EquationMakerScene::runSolveEffectFinished()
{
    showSpokenCard(-1);
    controlSolve(int(problem_) + 1);
    auto goOn = [this](float) {
        // problem_ stays on the last problem at the end, so getProblem() remains valid after the
        // game is complete.
        if (problem_ + 1 == problems_.size()) return controlGameComplete();
        ++problem_;
        setProblem();
    };
    scheduleOnce(goOn, 1.5f);
}

} // namespace HalvoGameCommon::EquationMaker
