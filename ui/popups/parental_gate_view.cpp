#include "ui/popups/parental_gate_view.h"

#include <algorithm>

#include "audio/game_sound_manager.h"
#include "engine/engine.h"
#include "engine/widgets/button.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/app_link.h"
#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "ui/buttons/rounded_button.h"
#include "ui/buttons/vesk_control.h"
#include "ui/double_tap.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/run_after.h"
#include "ui/text/line_label.h"
#include "ui/text/vesk_label.h"

static constexpr Size kPanel{1100, 1260};
static constexpr float kPanelRadius = 140, kMargin = 80, kGaugeHeight = 60, kKeySize = 176;
static constexpr Color kGreen{174, 255, 83}, kYellow{249, 255, 37}, kTyped{248, 255, 35}, kWrong{255, 121, 82};
static constexpr float kSlideSeconds = 0.2f, kShakeSeconds = 0.1f;
static constexpr double kHoldSeconds = 2.2;
static constexpr int kKeys = 6, kZ = 9999;

ParentalGateView* ParentalGateView::create()
{
    return make<ParentalGateView>();
}

bool ParentalGateView::init()
{
    if (!Node::init()) return false;
    addFrame(Director::getInstance()->getWinSize());
    if (AppKVSManager::isParentalGateHardEnabled())
        drawHard();
    else
        drawNormal();
    // The finger may have been lifted meanwhile.
    Director::getInstance()->getEventDispatcher()->addListener(
        CustomListener::create("event_come_to_foreground", [this] { stopTimer(); }), this);
    fingers_ = TouchListener::create();
    fingers_->onTouchBegan = [](Touch*) { return true; };
    fingers_->onTouchEnded = fingers_->onTouchCancelled = [this](Touch*) { stopTimer(); };
    return true;
}

void ParentalGateView::addFrame(Size window)
{
    backView_ = VeskControl::create();
    backView_->setPosition(Vec2(window) / 2);
    backView_->setCascadeOpacity(true);
    backView_->addChild(ColorLayer::create({0, 0, 0, 204}));
    addChild(backView_);
    slider_ = Node::create();
    addChild(slider_);

    panel_ = RoundedRect::create(kPanel, kPanelRadius, palette::sky);
    place(slider_, panel_, Vec2(window) / 2 - Vec2(0, 24));

    auto* close = Button::create("menu_ui/common_popup_button_close.png");
    close->setPosition(panel_->getPosition() + Vec2(kPanel) / 2 + Vec2(-120, 48));
    close->setTouchEventListener([this](Widget*, TouchEvent) { dismiss(false); });
    close->setName("close");
    slider_->addChild(close, -1);

    auto* title = VeskLabel::createLabelToFitWidth(
        getAppText(AppLink::isAtSchool() ? "[school]gate_title" : "For Parents"), 114, {kPanel.width - 80, 140},
        VeskFontManager::getInstance()->getVeskItalicFontName(), Color::white);
    title->setPosition(Vec2(kPanel.width / 2, kPanel.height - 148));
    panel_->addChild(title);
    auto* rule = ColorLayer::create({255, 255, 255, 128}, {kPanel.width - 2 * kMargin, 4});
    rule->setPosition(kMargin, kPanel.height - 224);
    panel_->addChild(rule);
}

RoundedButton* ParentalGateView::addKey(int index, const std::string& title, const std::string& fontName, Vec2 place)
{
    auto* key = RoundedButton::create({kKeySize, kKeySize}, kKeySize / 2, palette::ink);
    key->addInner(16, index % 2 == 0 ? kGreen : kYellow);
    key->titleOffset = {0, 6};
    key->setTitle(title, fontName, 88, palette::ink);
    key->setPosition(place);
    task_->addChild(key);
    return key;
}

// --- Holding a number

static std::string getNumberWord(int number)
{
    if (LanguageManager::getInstance()->isJa()) {
        static const char* const kNumerals[] = {"零", "一", "二", "三", "四", "五", "六", "七", "八", "九", "十"};
        return kNumerals[number];
    }
    // The Chinese texts are the numerals of banknotes, which children can't read yet.
    static const char* const kKeyNames[] = {"Zero", "One",   "Two",   "Three", "Four", "Five",
                                            "Six",  "Seven", "Eight", "Nine",  "Ten"};
    return getAppText(kKeyNames[number]);
}

void ParentalGateView::drawNormal()
{
    task_ = Node::create();
    panel_->addChild(task_);

    // Whoever can count strokes reads 一, 二 and 三.
    answer_ = randomInt(LanguageManager::getInstance()->isJa() ? 4 : 0, 10);
    std::string sentence = getAppText(AppLink::isAtSchool() ? "[school]gate_task" : "[description]parentalgate");
    VeskUtil::replaceAll(sentence, "%s", getNumberWord(answer_));
    VeskLabelV2::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskFontName();
    style.fontSize = 64;
    style.textColor = palette::ink;
    style.alignment = 1;
    style.size = {kPanel.width * 0.8f, 0};
    style.shrinkToFit = true;
    style.lineSpacing = 1.3f;
    place(task_, createLabel(sentence, style), {kPanel.width / 2, kPanel.height - 380});

    for (auto* gauge : {&gaugeBack_, &gaugeFill_}) {
        *gauge = ColorLayer::create(gauge == &gaugeBack_ ? palette::ink : kYellow,
                                    {kPanel.width - 2 * kMargin, kGaugeHeight});
        (*gauge)->setPosition(kMargin, kPanel.height - 560 - kGaugeHeight);
        task_->addChild(*gauge);
    }
    gaugeFill_->setVisible(false);

    std::vector<int> numbers;
    for (int i = 0; i <= 10; ++i)
        if (i != answer_) numbers.push_back(i);
    shuffle(numbers);
    numbers.resize(kKeys - 1);
    numbers.push_back(answer_);
    shuffle(numbers);
    for (int i = 0; i < kKeys; ++i) {
        int column = i % 3, row = i / 3;
        auto* key = addKey(i, std::to_string(numbers[size_t(i)]), style.fontName,
                           {kPanel.width / 2 + float(column - 1) * 300, kPanel.height - 800 - float(row) * 240});
        if (numbers[size_t(i)] != answer_) {
            key->addHandler([this](Control*, unsigned) { dismiss(false); }, ControlEvent::touchDown);
            continue;
        }
        key->setName("askedKey");
        key->addHandler([this](Control*, unsigned) { startTimer(); }, ControlEvent::touchDown);
        key->addHandler([this](Control*, unsigned) { stopTimer(); }, ControlEvent::dragExit);
    }
}

void ParentalGateView::startTimer()
{
    heldSeconds_ = 0;
    // The first frame's seconds passed before the touch, and may be many.
    auto count = [this, first = true](float seconds) mutable {
        processTimer(std::exchange(first, false) ? 0 : seconds);
    };
    unschedule("hold");
    schedule(count, "hold");
}

void ParentalGateView::stopTimer()
{
    unschedule("hold");
    if (gaugeFill_) gaugeFill_->setVisible(false);
}

void ParentalGateView::processTimer(float seconds)
{
    heldSeconds_ += seconds;
    double part = std::min(heldSeconds_ / kHoldSeconds, 1.0);
    gaugeFill_->setContentSize({float(gaugeBack_->getContentSize().width * part), kGaugeHeight});
    gaugeFill_->setVisible(true);
    if (heldSeconds_ > kHoldSeconds) dismiss(true);
}

// --- Multiplying

void ParentalGateView::drawHard()
{
    if (task_) task_->removeFromParent();
    task_ = Node::create();
    panel_->addChild(task_);

    int a, b;
    do {
        a = randomInt(30, 99);
        b = randomInt(2, 3);
        answer_ = a * b;
    } while (a % 10 < 1 || a % 10 > 3 || answer_ < 101 || answer_ > 299);

    VeskLabelV2::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskExtraBoldFontName();
    style.fontSize = 70;
    style.textColor = palette::ink;
    typedStyle_ = style;
    typedStyle_.fontSize = 90;
    typedStyle_.textColor = kTyped;

    auto* problem = createLabel(std::to_string(a) + " x " + std::to_string(b) + " = ?", style);
    auto* box = ColorLayer::create(palette::ink, {800, 149});
    box->setPosition(150, 698);
    answerLabel_ = createLabel("", typedStyle_);
    for (auto [label, y] : {std::pair(problem, 937.f), std::pair(answerLabel_, 772.f)}) {
        label->setAnchorPoint({0.5f, 0.5f});
        label->setPosition(kPanel.width / 2, y);
    }
    for (Node* node : {static_cast<Node*>(problem), static_cast<Node*>(box), static_cast<Node*>(answerLabel_)})
        task_->addChild(node);

    std::string digits;
    auto add = [&](char digit) {
        if (digits.find(digit) == std::string::npos) digits += digit;
    };
    for (char digit : std::to_string(answer_)) add(digit);
    while (digits.size() < kKeys) add(char('0' + randomInt(0, 9)));
    std::ranges::sort(digits);
    for (int i = 0; i < kKeys; ++i) {
        std::string digit(1, digits[size_t(i)]);
        auto* key = addKey(i, digit, style.fontName, {264 + float(i % 3) * 286, i < 3 ? 503.f : 217.f});
        key->touchUpInsideBlock = [this, digit] { pressKey(digit); };
    }
}

void ParentalGateView::pressKey(const std::string& digit)
{
    std::string typed = answerLabel_->getString() + digit, product = std::to_string(answer_);
    if (typed.size() > product.size() || dismissed_) return;
    answerLabel_->changeText(typed);
    if (typed.size() < product.size()) return;
    if (typed == product) return dismiss(true);

    VeskUtil::setTouchEnabledAll(panel_, false);
    VeskLabelV2::Property wrongStyle = typedStyle_;
    wrongStyle.textColor = kWrong;
    answerLabel_->drawWithProperty(product, wrongStyle);
    std::vector<Action*> steps;
    for (float way : {25.f, -50.f, 50.f, -25.f}) steps.push_back(act::moveBy(kShakeSeconds, {way, 0}));
    steps.push_back(act::call([this] { drawHard(); }));
    slider_->runAction(act::sequence(steps));
}

// --- Coming and going

void ParentalGateView::showWithCompletionBlock(VeskLayerModal* modal, std::function<void(bool)> whenDone)
{
    if (AppLink::showsDebug()) {
        if (whenDone) whenDone(true);
        return;
    }
    if (modal) modal->setChildModal(this);
    completion_ = std::move(whenDone);
    Director::getInstance()->getRunningScene()->addChild(this, kZ);
    backView_->setOpacity(0);
    backView_->runAction(act::fadeIn(kSlideSeconds));
    slider_->setPosition(0, -Director::getInstance()->getWinSize().height);
    slider_->runAction(act::moveTo(kSlideSeconds, {0, 0}));
    // The second tap of two is meant for what asked for the gate, not for what comes up in its place.
    VeskUtil::setTouchEnabledAll(slider_, false);
    if (Node* asked = task_->getChildByName("askedKey")) VeskUtil::setTouchEnabledAll(asked, true);
    runAfter(this, kDoubleTapSeconds, [this] { VeskUtil::setTouchEnabledAll(slider_, true); });
}

void ParentalGateView::dismiss(bool passed)
{
    if (dismissed_) return;
    dismissed_ = true;
    unschedule("hold");
    leaveParentModal();

    backView_->stopAllActions();
    backView_->runAction(act::fadeOut(kSlideSeconds));
    slider_->stopAllActions();
    slider_->runAction(act::moveBy(kSlideSeconds, {0, -1.2f * Director::getInstance()->getWinSize().height}));
    // The second tap of two isn't for the button below, which may ask for the gate again.
    runAfter(this, passed ? kSlideSeconds : kDoubleTapSeconds, [this, passed] {
        Ref<ParentalGateView> keep(this);
        if (completion_) completion_(passed);
        removeFromParent();
    });
    if (passed)
        GameSoundManager::shared()->playGeneralSelectEffect();
    else
        GameSoundManager::shared()->playMenuBackEffect();
}

void ParentalGateView::backKeyPressed()
{
    if (!AppLink::isInGame()) dismiss(false);
}

// A request to the server may silence the whole scene while a finger is lifted; this listener still hears of it.
void ParentalGateView::onEnter()
{
    Node::onEnter();
    Director::getInstance()->getEventDispatcher()->addListenerWithFixedPriority(fingers_, -1);
}

void ParentalGateView::onExitTransitionDidStart()
{
    stopTimer();
    Node::onExitTransitionDidStart();
}

void ParentalGateView::onExit()
{
    Director::getInstance()->getEventDispatcher()->removeListener(fingers_);
    Node::onExit();
}

void ParentalGateView::cleanup()
{
    leaveParentModal();
    Node::cleanup();
}
