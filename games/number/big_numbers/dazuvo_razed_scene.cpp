#include "games/number/big_numbers/dazuvo_razed_scene.h"

#include "app/app_game.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "games/number/big_numbers/dazuvo_razed_problem_bank.h"
#include "games/number/common/sounds.h"
#include "ui/jot_plane.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

namespace DazuvoRazed
{

using namespace NumberGames;

static const std::string kImages = "dazuvorazed/image/";
static constexpr Size kScene{2048, 1440};
static constexpr float kHalf = 1024, kPageTop = 1250;
static constexpr Vec2 kOnlooker{390, 1190}; // looks over the binding
enum Depth { kNextPageZ = 1, kPageZ, kScratchPadZ, kBindingZ };

// From the page's middle
static constexpr Vec2 kMiddle{512, 635}, kFirstNumber{312, 181}, kSecondNumber{312, -119}, kSign{-388, -119};
static constexpr Rect kBar{-462, -299, 924, 20};
static constexpr float kFontSize = 260;
static constexpr Color kInk{8, 119, 191};

bool DazuvoRazedScene::init()
{
    if (!initScreen("DazuvoRazedScene")) return false;
    setContentSize(kScene);
    sides = kImages + "dd_side_";
    viewLeft_ = GameController::getInstance()->leftHanded ? kHalf : 0;
    float middle = viewLeft_ + kHalf / 2;
    place(this, Sprite::create(kImages + "dd_menu_image.png"), {middle, kScene.height}, anchor::top);
    onlooker_ = place(this, HalvoGameCommon::Onlooker::create(0), Vec2(viewLeft_, 0) + kOnlooker);
    place(this, Sprite::create(kImages + "dd_gameview_image_crop.png"), {middle, kPageTop}, anchor::middle, kBindingZ);
    return true;
}

void DazuvoRazedScene::prepareNewGameWithLevel(const Json::Value& parameters)
{
    problems_ = parameters["problems"];
    pad_ = place(this, HalvoGameCommon::HalvoNumberPad::create(), {kHalf - viewLeft_, 0}, anchor::bottomLeft, 1);
}

void DazuvoRazedScene::handleStart()
{
    if (beginWithProblems(problems_.size())) startNewStage();
}

// --- A problem

PageNode* DazuvoRazedScene::addPage(int z)
{
    auto* page = place(this, PageNode::create(), {viewLeft_, 0}, anchor::bottomLeft, z);
    auto* paper = place(page, Sprite::create(kImages + "dd_gameview_image_bg.png"), {}, anchor::bottomLeft);
    page->setContentSize(paper->getContentSize());

    auto write = [page](const std::string& text, Vec2 position, Vec2 point) {
        std::string font = VeskFontManager::getInstance()->getSlantedFontName();
        place(page, VeskLabel::createLabel(text, kFontSize, {}, font, kInk), kMiddle + position, point);
    };
    const Json::Value& problem = problems_[index_];
    std::string sign = problem["op"].asString();
    write(problem["num1"].asString(), kFirstNumber, anchor::right);
    write(problem["num2"].asString(), kSecondNumber, anchor::right);
    write(sign == "-" ? "−" : sign, kSign, anchor::middle);
    place(page, ColorLayer::create(kInk, kBar.size), kMiddle + kBar.origin, anchor::bottomLeft);
    return page;
}

void DazuvoRazedScene::startNewStage()
{
    removeChild(page_);
    removeChild(scratchPad_);
    page_ = addPage(kPageZ);
    scratchPad_ = place(this, JotPlane::create(), {viewLeft_, 0}, anchor::bottomLeft, kScratchPadZ);
    pad_->setCorrectAnswer(getAnswer());
    pad_->clear(); // also enables it
    isOpen_ = true;
    responder()->onReady();
}

bool DazuvoRazedScene::showHint()
{
    if (!isOpen_) return false;
    pad_->showHint();
    GameSoundManager::shared()->playHelpSound();
    return true;
}

void DazuvoRazedScene::hideHint()
{
    pad_->hideHint();
}

// --- An answer

void DazuvoRazedScene::handleAnswerEntered(std::string& answer)
{
    if (!isOpen_) return;
    hideHint();
    if (answer != std::to_string(getAnswer())) {
        responder()->onMiss();
        return pad_->clear();
    }
    isOpen_ = false;
    pad_->setEnabled(false);
    runAfter(this, 0.2f, [this] { onSolved(); });
}

void DazuvoRazedScene::onSolved()
{
    responder()->onSolve();
    onlooker_->cheer();
    runAfter(this, 0.8f, [this] {
        if (index_ + 1 == problems_.size()) return responder()->onGameComplete();
        ++index_;
        turnPage();
    });
}

void DazuvoRazedScene::turnPage()
{
    playCommonSound("Card_Move_Right");
    PageNode* beneath = addPage(kNextPageZ);
    pad_->clear();
    pad_->setEnabled(false);
    scratchPad_->leaveStrokesOn(page_);
    scratchPad_->setTouchEnabled(false);
    page_->turn(1.2f);
    runAfter(this, 0.6f, [this, beneath] {
        removeChild(beneath);
        startNewStage();
    });
}

static const AppGame<DazuvoRazedScene, DazuvoRazed_ProblemBank> dazuvoRazed("DazuvoRazed");

} // namespace DazuvoRazed
