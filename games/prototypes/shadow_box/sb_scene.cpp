/*
 * Runs the stages from the hanging of the shadows to the verdict. setProblem rebuilds the nodes of
 * a stage, then timed steps switch on the light and let the shapes appear. Taps move shapes
 * between table_'s bars and placed_, and the confirm button comes in when as many are placed as
 * there are shadows. A wrong choice sends them back to the bars, while a right one shows the
 * colours, ends the stage and leads to the next or to the end of the game. Shapes and shadows are
 * matched by name.
 */
#include "games/prototypes/shadow_box/sb_scene.h"

#include "app/app_game.h"
#include "audio/play_sound.h"
#include "engine/drawing/radial_sprite.h"
#include "foundation/format_text.h"
#include "foundation/vesk_util.h"
#include "gamekit/right_answer.h"
#include "gamekit/stagecraft.h"

namespace ShadowBox
{

using namespace HalvoGameCommon;

static const AppGame<SBScene, SBProblemBank> shadowBox("ShadowBox");

static const std::string kSounds = kFolder + "Sounds/", kCommonSounds = "Sounds/CommonSounds/";
static constexpr Color kRoom{48, 45, 39}, kTableFront{64, 49, 35}, kTableTop{78, 61, 43};
static constexpr Color kOutline{254, 201, 93}, kWrongOutline{252, 100, 44};
static constexpr float kTableHeight = 438, kTopHeight = 25, kBarY = 388, kConfirmY = 612, kQuick = 0.1f;
static constexpr int kSets = 3, kRingDepth = 999;

static Sprite* createPicture(const std::string& name)
{
    return Sprite::create(kFolder + name);
}

// Gives the first shape with the same name, or null if there is none.
static SBShapeObject* findNamesake(const SBScene::Shapes& shapes, const Node* of)
{
    auto found = std::ranges::find(shapes, of->getName(), &Node::getName);
    return found == shapes.end() ? nullptr : *found;
}

// Shapes are children of things_, which sits at the origin, so this point can be used for them as
// it is.
static Vec2 getPoint(const EditorFigure* figure)
{
    return figure->getPosition() + figure->getPart("nodePosition")->getPosition();
}

// --- Set-up

bool SBScene::init()
{
    if (!initScreen("ShadowBoxScene")) return false;
    const Size size = getContentSize();
    addChild(ColorLayer::create(kRoom));
    box_ = place(this, EditorFigure::create(kFolder + "nodeLeft.csb"), {size.width * 0.25f, size.height});
    platform_ = place(this, EditorFigure::create(kFolder + "nodeRight.csb"), {size.width * 0.75f, size.height});
    // Lets the fades of platform_ reach its parts, which fade in with the light and out at the end
    // of a stage.
    VeskUtil::setCascadeOpacityEnabledAll(platform_);
    platform_->setOpacity(0);
    platform_->getPart("sprite/spriteOutLine")->setColor(kOutline);
    drawBottom();
    things_ = place(this, Node::create(), {});
    things_->setCascadeOpacity(true);

    // Anchored by its left edge at the right end of the scene, the button starts just out of view.
    // drawConfirmButton slides it in by its own width.
    confirm_ = place(this, Button::create(kFolder + "correct_nor.png", kFolder + "correct_sel.png"),
                     {size.width, kConfirmY}, anchor::left);
    confirm_->setEnabled(false);
    confirm_->setClickListener([this](Widget*) { selectConfirm(); });
    Stagecraft::addTouchListener(this)->onTouchBegan = [this](Touch* touch) {
        onTap(touch->getLocation());
        return false;
    };
    return true;
}

void SBScene::drawBottom()
{
    const float width = getContentSize().width, middleY = kTableHeight + kTopHeight / 2;
    addChild(ColorLayer::create(kTableFront, {width, kTableHeight}));
    float corner =
        place(this, createPicture("tableupside.png"), {0, kTableHeight}, anchor::bottomLeft)->getContentSize().width;
    place(this, createPicture("tableupside.png"), {width, kTableHeight}, anchor::bottomRight)->setFlippedX(true);
    // Fills the gap between the two corner pieces, the second of which is the first one mirrored.
    place(this, ColorLayer::create(kTableTop, {width - 2 * corner, kTopHeight}), {width / 2, kTableHeight},
          anchor::bottom);
    for (int i = 0; i <= 5; ++i)
        place(this, createPicture(formatText("tableupside_%d.png", i)), {box_->getPositionX(), middleY});
    place(this, createPicture("lighteffect_right.png"), {platform_->getPositionX(), middleY});
    place(this, createPicture("tableupside_back.png"), {0, middleY}, anchor::left);
}

void SBScene::prepareNewGameWithLevel(const Json::Value& parameters)
{
    // Looks for Set_0 to Set_2. A set that yields no stage is left out, so the number of problems
    // may be below three.
    for (int i = 0; i < kSets && parameters.isObject(); ++i) {
        Stage stage = drawStage(parameters[formatText("Set_%d", i)], parameters["ShapeCount"].asInt(),
                                parameters["BottomCount"].asInt());
        if (!stage.shadows.empty()) stages_.push_back(stage);
    }
}

void SBScene::handleStart()
{
    if (beginWithProblems(stages_.size())) runAfter(this, 1.3f, [this] { setProblem(); });
}

// --- A stage

void SBScene::setProblem()
{
    // Resets what the last stage left behind: endStage has faded things_ out, and removing its
    // children leaves old pointers in the lists. placed_ is cleared here, the others in addShadows
    // and addTableShapes before they are filled again.
    solved_ = false;
    topmost_ = 0;
    things_->removeAllChildren();
    things_->setOpacity(255);
    placed_.clear();
    addShadows();
    addTableShapes();
    // Ready comes after 1 second and the light 1.75 seconds later. The shapes can't be tapped
    // until they have faded in after that.
    runAfter(this, 1, [this] {
        responder()->onReady();
        playSound(kSounds + "Shadow_tension.mp3");
        runAfter(this, 1.75f, [this] { turnOnLight(); });
    });
}

void SBScene::addShadows()
{
    const Stage& stage = stages_[stage_];
    shadows_.clear();
    for (const std::string& name : stage.shadows) {
        auto* shadow = place(things_, SBShapeObject::create(name), {});
        // The size before push_back is the index of this shadow, which keeps names and slots in
        // step.
        shadow->slot = stage.slots[shadows_.size()];
        shadow->showAsShadow();
        shadow->setVisible(false);
        // In a column the shadow at nodeTOP alone gets a thread, and what is below hangs from it.
        if (!stage.isColumn || shadow->slot == "nodeTOP") shadow->drawThread(getContentSize().height);
        shadows_.push_back(shadow);
    }
    // This needs the slots of the whole group, so it comes after the loop.
    SBShapeObject::arrange(shadows_, getPoint(box_));
}

void SBScene::addTableShapes()
{
    const auto& names = stages_[stage_].candidates;
    bars_.clear();
    table_.clear();
    for (size_t i = 0; i < names.size(); ++i) {
        Sprite* bar = createPicture("bar.png");
        float width = bar->getContentSize().width, count = float(names.size());
        // Spreads the bars with equal gaps, at the edges too. In a width of 1000, four bars of 100
        // leave 600 for five gaps of 120, and the centres are at 170, 390, 610 and 830.
        float gap = std::floor((getContentSize().width - width * count) / (count + 1));
        bars_.push_back(place(things_, bar, {gap + width / 2 + (gap + width) * float(i), kBarY}, anchor::top, -1));
        bar->setOpacity(0);

        auto* shape = table_.emplace_back(place(things_, SBShapeObject::create(names[i]), {}));
        // The tint follows the order of the candidates, before the shuffle, so a colour tells
        // nothing about the place on the table.
        shape->tint(i);
        shape->setScale(0);
        // Besides hiding the shape, this keeps it from being tapped, since onTap asks for full
        // opacity.
        shape->setOpacity(0);
    }
    // Bars are handed out from left to right, so shuffling the shapes is what mixes them on the
    // table. It needs all bars to be there already.
    shuffle(table_);
    for (SBShapeObject* shape : table_) shape->setPosition(hangOnFreeBar(shape));
}

void SBScene::turnOnLight()
{
    constexpr float kStep = 0.05f;
    const auto& pieces = box_->getPart("nodeLight")->getChildren();
    float seconds = 0;
    // The last child lights up first, and the others follow 0.05 seconds apart. Ten pieces make
    // seconds 0.5, which is then the length of the fades below, and the shapes come at 1 second.
    for (auto piece = pieces.rbegin(); piece != pieces.rend(); ++piece, seconds += kStep)
        (*piece)->runAction(act::sequence({act::delay(seconds), act::show()}));
    box_->getPart("spriteLight")->runAction(act::fadeIn(seconds));
    platform_->runAction(act::fadeIn(seconds));
    runAfter(this, kStep, [this] {
        playSound(kSounds + "Light_on.mp3");
        for (Node* shadow : shadows_) shadow->setVisible(true);
    });
    runAfter(this, seconds + 0.5f, [this] { appearShapes(); });
}

void SBScene::appearShapes()
{
    for (Node* shape : table_)
        shape->runAction(
            act::spawn({act::fadeIn(0.5f),
                        act::sequence({act::scaleTo(0.3f, 1.1f), act::scaleTo(0.1f, 0.9f), act::scaleTo(0.1f, 1)})}));
    for (Node* bar : bars_) bar->runAction(act::fadeIn(0.5f));
}

bool SBScene::showHint()
{
    if (solved_) return false;
    box_->getPart("nodeLight")->setVisible(false);
    // turnOn needs a namesake. There is one on the table because drawStage takes the shadows from
    // the candidates.
    for (SBShapeObject* shadow : shadows_) shadow->turnOn(findNamesake(table_, shadow));
    return true;
}

void SBScene::hideHint()
{
    box_->getPart("nodeLight")->setVisible(true);
    // Once solved, the shadows keep the colours that drawCorrectEffect gives them.
    if (solved_) return;
    for (SBShapeObject* shadow : shadows_) shadow->showAsShadow();
}

// --- Choosing

bool SBScene::hasShadow(const SBShapeObject* shape) const
{
    return findNamesake(shadows_, shape);
}

void SBScene::onTap(Vec2 worldPoint)
{
    // A shape that is moving or not fully faded in can't be tapped. One on a bar also needs room
    // on the platform, while one that is already up can be taken down even when the platform is
    // full.
    auto tapped = std::ranges::find_if(table_, [&](SBShapeObject* shape) {
        return shape->getOpacity() == 255 && shape->getNumberOfRunningActions() == 0 &&
               (!shape->bar || placed_.size() < shadows_.size()) && Stagecraft::covers(shape->getPicture(), worldPoint);
    });
    if (solved_ || tapped == table_.end()) return;
    SBShapeObject* shape = *tapped;
    // A null bar means that the shape is on the platform. Clearing it here frees the bar for
    // others, and hangOnFreeBar sets it again on the way down.
    const bool goesUp = std::exchange(shape->bar, nullptr);
    shape->setLocalZOrder(++topmost_);
    shape->showClip(!goesUp);
    if (goesUp) {
        placed_.push_back(shape);
    } else {
        std::erase(placed_, shape);
        shape->runAction(act::moveTo(kQuick, hangOnFreeBar(shape)));
    }
    playSound(kCommonSounds + (goesUp ? "Matrix_RightAnswer.mp3" : "Matrix_WrongMove.mp3"));
    sortShapePosition();
    // Runs after both kinds of move, so taking a shape down from a full platform also hides the
    // button.
    drawConfirmButton(placed_.size() == shadows_.size());
}

Vec2 SBScene::hangOnFreeBar(SBShapeObject* shape)
{
    // There are as many bars as shapes and a shape holds at most one, so one without a bar finds a
    // free one. The bar counts as taken from this moment, even if the shape moves there later.
    shape->bar = *std::ranges::find_if(
        bars_, [this](Node* bar) { return std::ranges::count(table_, bar, &SBShapeObject::bar) == 0; });
    return shape->bar->getPosition() - Vec2(0, getMiddle(shape->bar).y + getMiddle(shape->getPicture()).y);
}

void SBScene::sortShapePosition()
{
    constexpr Vec2 kAside{150, 0};
    const Vec2 point = getPoint(platform_);
    if (placed_.size() == 1) placed_[0]->runAction(act::moveTo(kQuick, point));
    if (placed_.size() < 2) return;
    // A group that is not complete has no slots yet. Two shapes of three stand 150 to either side
    // of the point, the first one on the right.
    if (placed_.size() < shadows_.size()) {
        placed_[0]->runAction(act::moveTo(kQuick, point + kAside));
        placed_[1]->runAction(act::moveTo(kQuick, point - kAside));
        return;
    }
    // A right shape takes its shadow's slot, the wrong ones those that are left.
    auto wrong = placed_.begin();
    // Say the shadows are A, B and C, and the placed shapes D, B and A. A and B take their own
    // slots, and D gets that of C. The iterator goes forward only, so a wrong shape isn't given
    // two slots.
    for (SBShapeObject* shadow : shadows_) {
        SBShapeObject* shape = findNamesake(placed_, shadow);
        for (; !shape; ++wrong)
            if (!hasShadow(*wrong)) shape = *wrong;
        shape->slot = shadow->slot;
    }
    SBShapeObject::arrange(placed_, point);
}

void SBScene::drawConfirmButton(bool shown)
{
    confirm_->setEnabled(shown);
    // Ends a slide that is still running, which would otherwise pull the button the other way.
    confirm_->stopAllActions();
    confirm_->runAction(
        act::moveTo(kQuick, {getContentSize().width - (shown ? confirm_->getContentSize().width : 0), kConfirmY}));
}

// --- The verdict

void SBScene::selectConfirm()
{
    // Off at once, so that a second press can't have the same choice judged twice.
    confirm_->setEnabled(false);
    // Both lists have the same length when the button is enabled, so looking for each shadow is
    // enough.
    if (std::ranges::all_of(shadows_, [this](Node* shadow) { return findNamesake(placed_, shadow); }))
        drawCorrectEffect();
    else
        drawWrongEffect();
}

void SBScene::drawWrongEffect()
{
    playSound(kSounds + "Shadow_wrong.mp3");
    responder()->onMiss();
    // The index serves both lists, which are equally long here.
    for (size_t i = 0; i < placed_.size(); ++i) {
        float turn = randomInt(0, 1) ? 45 : -45;
        placed_[i]->runAction(act::sequence({act::rotateBy(0.5f, turn), act::rotateBy(0.5f, -turn),
                                             act::delay(kQuick)})); // out of reach until it is sent back
        shadows_[i]->runAction(act::sequence({act::orbit(0.5f, 0, turn), act::orbit(0.5f, turn, -turn)}));
    }
    Node* outline = platform_->getPart("sprite/spriteOutLine");
    outline->setColor(kWrongOutline);
    // The turns take 1 second, but the shapes' actions last 1.1. They are therefore still busy
    // when this runs, and the moves back start before a tap can get in between.
    runAfter(this, 1, [this, outline] {
        outline->setColor(kOutline);
        drawConfirmButton(false);
        float wait = 0;
        // placed_ is emptied first, while the loop goes through the old list. The shapes leave 0,
        // 0.1 and 0.2 seconds later, but their bars are reserved right away.
        for (SBShapeObject* shape : std::exchange(placed_, {})) {
            shape->runAction(act::sequence({act::delay(wait), act::moveTo(kQuick, hangOnFreeBar(shape))}));
            wait += kQuick;
        }
    });
}

void SBScene::drawCorrectEffect()
{
    // Has to come before solved_ is set, since hideHint would then leave the shadows in their hint
    // colours.
    hideHint();
    solved_ = true;
    keepRightAnswer();
    playSound(kSounds + "Shadow_Confirm_Press.mp3");
    playSound(kSounds + "Shadow_tension.mp3");
    drawConfirmButton(false);
    auto showColors = [this] {
        playSound(kSounds + "Light_off.mp3");
        for (const auto& piece : box_->getPart("nodeLight")->getChildren()) piece->setVisible(false);
        for (SBShapeObject* shadow : shadows_) {
            // selectConfirm has found a namesake for each shadow, and solved_ stops taps from
            // changing placed_ in the meantime.
            SBShapeObject* shape = findNamesake(placed_, shadow);
            shadow->hideThread();
            // Shapes that overlap on the platform then overlap in the same order in the box.
            shadow->setLocalZOrder(shape->getLocalZOrder());
            shadow->turnOn(shape);
        }
    };
    // The colours show after 1.75 seconds, and the ring 1 second later.
    runAction(act::sequence({act::delay(1.75f), act::call(showColors), act::delay(1), act::call([this] {
                                 drawRing();
                                 endStage();
                             })}));
}

void SBScene::drawRing()
{
    const Vec2 middle = platform_->getPosition() - Vec2(0, getMiddle(platform_->getPart("sprite")).y + 29);
    // The depth of 999 keeps the ring above the shapes, whose order grows by one with a tap. It
    // stays in things_ until setProblem clears that, while the bold ring makes one turn and
    // removes itself.
    place(things_, RadialSprite::create(kFolder + "Ellipsebig.png"), middle, anchor::middle, kRingDepth)->fill(0.5f);
    place(things_, createPicture("Ellipsebold.png"), middle, anchor::middle, kRingDepth)
        ->runAction(act::sequence({act::rotateBy(0.5f, 360), act::removeSelf()}));
    playSound(kCommonSounds + "Quiz_Correct.mp3");
}

void SBScene::endStage()
{
    responder()->onSolve();
    std::vector<Node*> dropping = bars_;
    // A shape that still has a bar was not chosen, so it drops with the bars: up by 10, then down
    // by 500.
    std::ranges::copy_if(table_, std::back_inserter(dropping), &SBShapeObject::bar);
    for (Node* node : dropping)
        node->runAction(act::sequence({act::moveBy(0.1f, {0, 10}), act::moveBy(0.4f, {0, -500})}));
    // The fade starts after 1 second and takes 0.5, so it is due to end as the next stage is set
    // up.
    for (Node* node : std::vector<Node*>{box_->getPart("spriteLight"), platform_, things_})
        node->runAction(act::sequence({act::delay(1), act::fadeOut(0.5f)}));
    runAfter(this, 1.5f, [this] {
        // A fade that isn't quite done would otherwise go on and dim the new stage.
        things_->stopAllActions();
        // The index must be tested before setProblem, which reads stages_ with it.
        if (++stage_ == stages_.size()) return responder()->onGameComplete();
        setProblem();
    });
}

} // namespace ShadowBox
