#include "games/grocery/first_version/first_grocery_scene.h"

#include "app/app_controller.h"
#include "app/app_game.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "gamekit/right_answer.h"
#include "gamekit/speech/speaker_button.h"
#include "gamekit/stagecraft.h"
#include "games/grocery/common/resources.h"
#include "games/grocery/first_version/problem_bank.h"
#include "ui/text/vesk_label.h"

namespace DezoRurozir
{

using namespace Grocery;
using HalvoGameCommon::Stagecraft::runSteps;
using Face = Customer::Face;

static constexpr Size kSize{2048, 1440};
static constexpr float kTop = kSize.height - 48, kCustomerSink = 80;
static constexpr float kShelfTop = kTop - 320, kShelfOverhang = 55, kShelfEnd = 82.5f, kAboveShelfMiddle = 20;
static constexpr float kShelfStep = 380, kGoodsStep = 390, kMoreWithFewRows = 50;
static constexpr float kSpeakerX = 4, kSpeakerDrop = 100;
static constexpr Vec2 kBalloonFromSpeaker{15, -20};
static constexpr float kSlideSeconds = 1.4f, kLifted = 1.1f;
static constexpr int kShaking = 1; // its action's tag

static Action* nudge(float up)
{
    return act::sequence({act::moveBy(0.1f, {0, up}), act::delay(0.05f), act::moveBy(0.1f, {0, -up})});
}

bool DezoRurozirScene::init()
{
    if (!initScreen("DezoRurozirScene")) return false;
    setContentSize(kSize);
    sides = kArtFolder + "WG_side_";
    addChild(wall_ = ShopWall::create());
    addChild(customer_ = Customer::create());
    float customerWidth = customer_->getContentSize().width;
    float cartWidth = createPicture("WG_shoppingcart_front_red.png")->getContentSize().width;
    cartShift_ = cartWidth + customerWidth / 2;
    customer_->setPosition(getMiddle(customer_) - Vec2(cartShift_, kCustomerSink));
    cart_.addTo(this, cartWidth / 2 + 0.6f * customerWidth - cartShift_);
    if (AppController::getInstance()->showDebug()) addNextButton();
    return true;
}

void DezoRurozirScene::addNextButton()
{
    auto* button = VeskLabel::createLabel("NEXT", 100, {}, "Helvetica", {46, 45, 44, 255});
    place(this, button, {kSize.width - 100, 100}, anchor::bottomRight, kCartFrontZ);
    auto* listener = HalvoGameCommon::Stagecraft::addTouchListener(button);
    listener->onTouchBegan = [button](Touch* touch) {
        return HalvoGameCommon::Stagecraft::covers(button, touch->getLocation());
    };
    listener->onTouchEnded = [this](Touch*) { onCorrect(); };
}

void DezoRurozirScene::prepareNewGameWithLevel(const Json::Value& parameters)
{
    level_ = DezoRurozir_ProblemBank::readLevel(parameters);
    stageCount_ = level_.kind ? parameters["numProblem"].asInt() : 0;
    language_ = LanguageManager::getInstance()->getAppLanguageCode();
    writer_.emplace(language_);
}

void DezoRurozirScene::handleStart()
{
    if (beginWithProblems(size_t(stageCount_))) startNewStage();
}

void DezoRurozirScene::handlePause()
{
    if (speaker_ && language_ != "en") speaker_->stop();
}

// --- A stage

void DezoRurozirScene::startNewStage()
{
    responder()->onReady();
    runAfter(this, 0.8f, [this] { showStart(); });
}

void DezoRurozirScene::showStart()
{
    std::optional<Stage> stage = genProblem(database_, level_, solvedCount_, bought_);
    if (!stage) return responder()->onGameComplete();
    stage_ = *stage;
    collected_ = {};

    std::vector<Node*> leaving;
    if (shelves_) leaving.push_back(shelves_);
    std::ranges::copy_if(goods_, std::back_inserter(leaving), [](Goods* goods) { return !goods->isInCart; });
    addShelves();
    runAfter(this, 0.1f, [this, leaving] { moveMainObjects(leaving, shelves_->getPositionX()); });
    runAfter(this, 0.1f + kSlideSeconds, [this] { showWordBalloon(); });
}

// To the right of the screen.
void DezoRurozirScene::addShelves()
{
    auto [width, height] = createPicture("WG_shelf.png")->getContentSize();
    float slide = 2 * width - 3 * kShelfOverhang, more = level_.rows < 3 ? kMoreWithFewRows : 0;
    Vec2 first{kSize.width + kShelfOverhang - width, kShelfTop - height / 2 - more};
    shelves_ = place(this, Node::create(), {slide, 0}, anchor::bottomLeft, kShelfZ);

    goods_.clear();
    float pitch = (width - kShelfEnd) / float(level_.columns);
    for (int row = 0; row < level_.rows; ++row) {
        place(shelves_, createPicture("WG_shelf.png"), first - Vec2(0, float(row) * (kShelfStep + more)), anchor::left);
        for (int column = 0; column < level_.columns; ++column) {
            Vec2 spot{slide + pitch * (float(column) + 0.5f), kAboveShelfMiddle - float(row) * (kGoodsStep + more)};
            addGoods(goods_.size(), first + spot, slide);
        }
    }
}

void DezoRurozirScene::addGoods(size_t cell, Vec2 spot, float slide)
{
    const DezoRurozirObject& object = *stage_.cells[cell];
    Goods* goods = goods_.emplace_back(Goods::create(object.imageName + ".png", object.shadowName + ".png"));
    goods->setScale(object.getImageRatio());
    goods->standOn(spot, slide);
    addChild(goods);

    goods->onPicking = [this, goods, scale = goods->getScale()] {
        if (!isPlaying_ || goods->isInCart || std::ranges::any_of(goods_, &Goods::isHeld)) return false;
        goods->lift();
        goods->runAction(act::scaleTo(0.2f, kLifted * scale));
        return true;
    };
    goods->onMoved = [this, goods] {
        if (cart_.isUnder(goods)) cart_.take(goods, 0.15f);
    };
    goods->onDropped = [this, goods, cell] {
        if (!goods->isInCart && cart_.catches(goods)) cart_.take(goods, 0.15f);
        putDown(cell);
    };
    goods->onCancelled = [this, cell] { putDown(cell); };
}

void DezoRurozirScene::moveMainObjects(const std::vector<Node*>& leaving, float slide)
{
    playSound(kCartSound);
    bool isFirst = solvedCount_ == 0;
    float away = kSize.width + kShelfOverhang;
    wall_->scroll(isFirst ? slide : away, kSlideSeconds);
    for (Node* node : leaving) {
        node->setLocalZOrder(kShelfZ);
        runSteps(node, {act::moveBy(kSlideSeconds, {-away, 0}), act::removeSelf()});
    }
    shelves_->runAction(act::moveBy(kSlideSeconds, {-slide, 0}));
    for (Goods* goods : goods_) goods->runAction(act::moveBy(kSlideSeconds, {-slide, 0}));

    auto roll = [&] {
        float forward = (isFirst ? 0.7f : 0.5f) * kSlideSeconds;
        return act::sequence({act::moveBy(forward, {(isFirst ? 1.1f : 0.1f) * cartShift_, 0}),
                              act::moveBy(kSlideSeconds - forward, {-0.1f * cartShift_, 0})});
    };
    cart_.run(roll);
    customer_->runAction(roll());
}

void DezoRurozirScene::showWordBalloon()
{
    isPlaying_ = true;
    Request request = writer_->write(stage_, level_);
    speaker_ = HalvoGameCommon::SpeakerButton::create(kArtFolder + "WG_speaker_normal.png",
                                                      kArtFolder + "WG_speaker_play.png");
    place(this, speaker_, {kSpeakerX, kTop + kSpeakerDrop}, anchor::topLeft, kCustomerZ)->setName("speaker");
    runSteps(speaker_, {act::delay(0.1f), act::moveBy(0.2f, {0, -kSpeakerDrop})});
    for (std::string& phrase : request.phrases) phrase = getVoicePath(phrase);
    if (language_ == "en")
        speaker_->setVoiceSoundChain(request.phrases);
    else
        speaker_->setTTSInfo(request.sentence);

    Vec2 corner = Vec2(kSpeakerX + speaker_->getContentSize().width, kTop) + kBalloonFromSpeaker;
    balloon_ = place(this, createPicture("WG_wordballoon.png"), corner, anchor::topLeft, kCustomerZ);
    auto [width, height] = balloon_->getContentSize();
    auto* label = VeskLabel::createLabelMultiline(
        request.sentence, language_ == "ja" || language_ == "ko" ? 52 : 64, {0.9f * width, 0.95f * height},
        VeskFontManager::getInstance()->getVeskRoundFontName(), {87, 57, 0, 255}, Align::center);
    place(balloon_, label, {width / 2, 0.6f * height});
}

void DezoRurozirScene::setUnwantedOpacity(int opacity)
{
    for (size_t cell = 0; cell < goods_.size(); ++cell)
        goods_[cell]->setOpacity(isStillWanted(cell) || goods_[cell]->isInCart ? 255 : opacity);
}

// --- Judging

bool DezoRurozirScene::isStillWanted(size_t cell) const
{
    int group = stage_.cells[cell]->answerGroup;
    return group >= 0 && collected_[size_t(group)] < stage_.requiredCount[size_t(group)];
}

void DezoRurozirScene::putDown(size_t cell)
{
    Goods* goods = goods_[cell];
    if (!goods->isInCart) return goods->goHome(0.15f);
    cart_.run([] { return nudge(-30); });
    if (isStillWanted(cell))
        keep(cell);
    else
        runAfter(goods, 1, [this, cell] { sendBack(cell); });
}

void DezoRurozirScene::keep(size_t cell)
{
    bought_.push_back(*stage_.cells[cell]);
    ++collected_[size_t(bought_.back().answerGroup)];
    if (collected_ != stage_.requiredCount) return showFace(Face::success, 0.1f);
    onCorrect();
    showFace(Face::success, 1);
    runAfter(this, 0.1f, [this] {
        if (solvedCount_ == stageCount_) say(randomInt(0, 1) ? "yay" : "uhhmm");
        customer_->runAction(nudge(60));
    });
}

void DezoRurozirScene::sendBack(size_t cell)
{
    showFace(Face::fail, 1.45f);
    say(randomInt(0, 1) ? "oops" : "uhuh");
    std::vector<Action*> shake = {act::delay(0.05f)};
    for (float angle : {5.f, -5.f, 3.5f, -3.5f, 5.f, -5.f, 3.5f, -3.5f, 0.f})
        shake.push_back(act::rotateTo(0.07f, angle));
    customer_->stopActionByTag(kShaking);
    customer_->runAction(act::sequence(shake))->setTag(kShaking);

    playSound(kSlideBackSound);
    responder()->onMiss();
    cart_.giveBack(goods_[cell]);
    goods_[cell]->goHome(0.15f);
}

std::string DezoRurozirScene::getVoicePath(const std::string& words) const
{
    return kSoundFolder + "en/" + customer_->getAnimal().name + "_" + VeskUtil::stringToLower(words) + ".mp3";
}

void DezoRurozirScene::say(const std::string& words)
{
    playSound(getVoicePath(words));
}

void DezoRurozirScene::showFace(Face face, float seconds)
{
    customer_->show(face);
    unschedule("face");
    scheduleOnce([this](float) { customer_->show(Face::normal); }, seconds, "face");
}

// --- The end of a stage

void DezoRurozirScene::onCorrect()
{
    if (!std::exchange(isPlaying_, false)) return;
    HalvoGameCommon::keepRightAnswer();
    speaker_->stop();
    speaker_->setTouchEnabled(false);
    for (Goods* goods : goods_) goods->letGo();
    ++solvedCount_;
    runAfter(this, 1.2f, [this] { showComplete(); });
}

void DezoRurozirScene::showComplete()
{
    responder()->onSolve();
    removeChild(std::exchange(balloon_, nullptr));
    removeChild(std::exchange(speaker_, nullptr));
    solvedCount_ < stageCount_ ? startNewStage() : showEnding();
}

void DezoRurozirScene::showEnding()
{
    unschedule("face");
    customer_->show(Face::success);
    removeChild(std::exchange(shelves_, nullptr));
    for (Goods* goods : std::exchange(goods_, {}))
        if (!goods->isInCart) removeChild(goods);

    Size bag = createPicture("wg_shoppingbag_front.png")->getContentSize();
    Vec2 middle{kSize.width / 2 + bag.width / 4, bag.height / 2};
    playSound(kCartSound);
    cart_.leaveForBag(middle.x);
    for (Goods* goods : cart_.getLoad()) {
        auto [width, height] = goods->getContentSize();
        goods->setPosition(middle + getMiddle(goods));
        goods->runAction(act::moveBy(0.15f, {width * randomFloat(-0.75f, -0.25f), -height * goods->getScale() / 12}));
    }
    customer_->runAction(act::moveBy(0.5f, {customer_->getContentSize().width / 3 + customer_->getAnimal().walk, 0}));
    runAfter(this, 1, [this] { say("thank you"); });
    runAfter(this, 1.7f, [] { responder()->onGameComplete(); });
}

static const AppGame<DezoRurozirScene, DezoRurozir_ProblemBank> firstGrocery("FirstGrocery");

} // namespace DezoRurozir
