#include "gamekit/input/handwriting_pad.h"

#include "app/halvo_game_controller.h"
#include "audio/halvo_game_sound_manager.h"
#include "foundation/localization_manager.h"
#include "gamekit/buttons/rounded_button.h"
#include "gamekit/buttons/vesk_button_cc.h"
#include "gamekit/guides/tutorial_mask_cc.h"
#include "gamekit/input/halvo_pad_number_card.h"
#include "gamekit/input/writing_field.h"
#include "gamekit/simple_util.h"
#include "gamekit/text/halvo_font_manager.h"
#include "gamekit/text/halvo_game_label.h"
#include "ui/place.h"

namespace HalvoGameCommon
{

static constexpr Color kBlue{35, 126, 186};
static constexpr Vec2 kCheckPlace{420, 1430}, kSlotRow{512, 508};
static constexpr Size kCheckSize{596, 394};
static constexpr int kNoFinger = -1, kEmptySlot = -1;
static const std::string kPictures = "halvogamecommon/controls/inputsystem/numberpad/";
static const std::string kSounds = "halvogamecommon/sound/effect/";

// --- Building

bool HandwritingPad::initWithField(WritingField* field, Node* waitingSign)
{
    if (!Layer::init()) return false;
    setContentSize(kPadSize);
    auto* background = Sprite::create(kPictures + "handwriting_numberpad_background.png");
    background->setAnchorPoint({0, 0});
    addChild(background);
    addGuide();
    field_ = field;
    field->onStrokeBegan = [this] { beginStroke(); };
    field->onStrokeEnded = [this] { endStroke(); };
    addChild(field);
    addButtons(waitingSign);
    addCards();
    HalvoGameSoundManager::getInstance()->preloadEffect(kSounds + "sfx_pencilloop.mp3");

    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) {
        return beginDrag(touch) || Rect({}, kPadSize).contains(convertToNodeSpace(touch->getLocation()));
    };
    listener->onTouchMoved = [this](Touch* touch) { drag(touch, false); };
    listener->onTouchEnded = [this](Touch* touch) { drag(touch, true); };
    listener->onTouchCancelled = [this](Touch* touch) {
        nextFinger_ = kNoFinger;
        if (touch->getId() == finger_) endDrag();
    };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    setEnabled(false);
    return true;
}

void HandwritingPad::addGuide()
{
    constexpr int kFaint = 102;
    guide_ = HalvoGameLabel::create(getAppText("[answerfield]guide"), 50,
                                    HalvoFontManager::getInstance()->getHalvoBoldFont(), Color::white, {800, 760},
                                    {.wraps = true});
    guide_->setAnchorPoint(anchor::middle);
    guide_->setPosition(kFieldSize.width / 2, kFieldSize.height / 2 + 30);
    guide_->setOpacity(kFaint);
    addChild(guide_);
}

void HandwritingPad::addButtons(Node* waitingSign)
{
    auto addButton = [this](const std::string& picture, Vec2 position, Size size) {
        auto* button = VeskButtonCC::createImageButton(kPictures + picture);
        button->setScale9Enabled(true);
        button->setContentSize(size);
        button->setZoomScale(0);
        place(this, button, position, anchor::topLeft);
        return button;
    };
    auto* fonts = HalvoFontManager::getInstance();

    clearButton_ = addButton("handwriting_numberpad_btn_clear_notext.png", {10, 1430}, {402, 396});
    clearButton_->setName("delete"); // as on the keypad
    clearButton_->setClickListener([this](Widget*) {
        clear();
        if (isWritingTaught()) runTutorial(tutorialMask_);
    });
    place(clearButton_, HalvoGameLabel::create(getAppText("Clear"), 60, fonts->getHalvoBoldFont(), kBlue, {360, 70}),
          {201, 50}, anchor::bottom);

    checkButton_ = addButton("handwriting_numberpad_btn_done.png", kCheckPlace, kCheckSize);
    checkButton_->setName("confirm");
    checkButton_->setClickListener([this](Widget*) {
        std::string answer = answer_;
        clear();
        if (!answer.empty()) finish(answer); // else the child writes again
    });
    answerLabel_ = HalvoGameLabel::create("", 280, fonts->getHalvoRoundedNumberFont(), kBlue, {560, kCheckSize.height});
    place(checkButton_, answerLabel_, Vec2(kCheckSize) / 2);

    waitingCover_ = RoundedButton::create(kCheckSize, 14, Color::white);
    waitingCover_->setAnchorPoint(anchor::topLeft);
    waitingCover_->setPosition(kCheckPlace);
    waitingSign->setPosition(Vec2(kCheckSize) / 2);
    waitingCover_->addChild(waitingSign, 1);
    addChild(waitingCover_);

    for (Node* button : std::initializer_list<Node*>{clearButton_, checkButton_, waitingCover_})
        button->setVisible(false);
}

HalvoPadNumberCard* HandwritingPad::addCard(int number)
{
    auto* card = HalvoPadNumberCard::create(number);
    card->setCascadeOpacity(true);
    addChild(card);
    return card;
}

void HandwritingPad::addCards()
{
    constexpr float kApart = 10, kApartOnPhones = 6;
    bool phone = HalvoGameController::getInstance()->isPhone(); // fingers are large there
    float step = phone ? 203 : 194, width = step - (phone ? kApartOnPhones : kApart);
    for (auto& slot : slots_) slot = addCard(0);
    for (size_t i = 0; i < slots_.size(); ++i) slots_[i]->setName("padSlot" + std::to_string(i));
    for (auto& hint : hints_) hint = addCard(0);
    hideSlots();
    hideHint();
    for (int digit = 0; digit < 10; ++digit) {
        auto* card = cards_[size_t(digit)] = addCard(digit);
        card->setName("padCard" + std::to_string(digit));
        card->setWidth(width);
        card->setPosition(512 + step * float(digit % 5 - 2), 1328 - step * float(digit / 5));
    }
    draggedCard_ = addCard(0);
    draggedCard_->setWidth(width);
    draggedCard_->setVisible(false);
}

// --- Writing

void HandwritingPad::beginStroke()
{
    endDrag();
    hideSlots();
    guide_->setVisible(false);
    for (auto* card : cards_) card->setVisible(false);
    if (!checkButton_->isVisible()) {
        for (Node* button : std::initializer_list<Node*>{clearButton_, checkButton_, waitingCover_})
            button->setVisible(true);
    }
    stopPencil();
    pencilSound_ = HalvoGameSoundManager::getInstance()->playEffectSound(kSounds + "sfx_pencilloop.mp3", true);
}

void HandwritingPad::endStroke()
{
    stopPencil();
    strokeTaken_ = true;
    updateField();
}

void HandwritingPad::stopPencil()
{
    HalvoGameSoundManager::getInstance()->stopEffectSound(pencilSound_);
    pencilSound_ = HalvoGameSoundManager::kNone;
}

void HandwritingPad::showReading(const std::string& number)
{
    answer_ = number;
    answerLabel_->setString(number.empty() ? "?" : number);
    waitingCover_->setVisible(false);
    if (!isWritingTaught()) return;
    tutorialMask_->setTarget(number == correctAnswer_ ? checkButton_ : clearButton_);
    tutorialMask_->fingerPress();
}

void HandwritingPad::finish(const std::string& answer)
{
    endTutorial();
    updateField();
    handOver(answer);
}

void HandwritingPad::clear()
{
    answer_.clear();
    field_->clear();
    stopPencil(); // perhaps in the middle of a stroke
    nextFinger_ = kNoFinger;
    endDrag();
    hideSlots();
    for (auto* card : cards_) card->setVisible(true);
    for (Node* button : std::initializer_list<Node*>{clearButton_, checkButton_, waitingCover_})
        button->setVisible(false);
}

void HandwritingPad::setEnabled(bool enabled)
{
    constexpr int kFaint = 90;
    enabled_ = enabled;
    for (auto* card : cards_) card->setOpacity(enabled ? 255 : kFaint);
    updateField();
}

void HandwritingPad::updateField()
{
    bool open = isWritingTaught() ? !strokeTaken_ : !tutorialMask_;
    field_->setEnabled(enabled_ && open);
}

void HandwritingPad::onExit()
{
    stopPencil();
    HalvoNumberPadBaseCC::onExit();
}

// --- Cards

bool HandwritingPad::beginDrag(Touch* touch)
{
    if (!enabled_ || isWritingTaught()) return false;
    Vec2 point = convertToNodeSpace(touch->getStartLocation());
    for (int digit = 0; digit < 10; ++digit) {
        auto* card = cards_[size_t(digit)];
        if (!card->isVisible() || !card->isTouchedIn(point)) continue;
        if (finger_ != kNoFinger) {
            if (reachedSlot_ && nextFinger_ == kNoFinger) nextFinger_ = touch->getId();
            return false;
        }
        if (areCardsTaught() && correctAnswer_[getDigitsInSlots().size()] != '0' + digit) return false;
        finger_ = touch->getId();
        nextFinger_ = kNoFinger;
        draggedCard_->setNumber(digit);
        draggedCard_->setTag(digit);
        draggedCard_->setPosition(point);
        draggedCard_->setVisible(true);
        draggedCard_->showShadow();
        if (!slots_[0]->isVisible()) layOutSlots();
        return true;
    }
    return false;
}

// The first hand may still rest on its slot, but a card that completes the answer isn't laid before it is lifted.
void HandwritingPad::takeTurn(Touch* touch)
{
    if (enabled_ && reachedSlot_ && getDigitsInSlots().size() + 1 < correctAnswer_.size())
        drop(reachedSlot_, draggedCard_->getTag());
    beginDrag(touch);
}

void HandwritingPad::drag(Touch* touch, bool lifted)
{
    Vec2 point = convertToNodeSpace(touch->getLocation());
    const bool isAmongCards = point.y > kFieldSize.height;
    if (touch->getId() == nextFinger_ && !isAmongCards) takeTurn(touch);
    if (touch->getId() == nextFinger_ && lifted) nextFinger_ = kNoFinger;
    if (touch->getId() != finger_) return;
    draggedCard_->setPosition(point);
    if (isAmongCards) reachedSlot_ = nullptr;
    for (auto* slot : slots_) {
        if (!enabled_ || !slot->isVisible() || !slot->isTouchedIn(point)) continue;
        if (areCardsTaught() && slot != slots_[getDigitsInSlots().size()]) continue;
        reachedSlot_ = slot;
    }
    bool arrived = lifted || correctAnswer_.size() == 1; // else the way may lead on to another slot
    if (enabled_ && reachedSlot_ && arrived)
        drop(reachedSlot_, draggedCard_->getTag());
    else if (lifted)
        endDrag();
}

void HandwritingPad::drop(HalvoPadNumberCard* slot, int digit)
{
    slot->setNumber(digit);
    slot->setTag(digit);
    slot->setCardMode();
    endDrag();
    HalvoGameSoundManager::getInstance()->playEffectSound(kSounds + "panelput.mp3");

    std::string digits = getDigitsInSlots();
    if (digits.size() < correctAnswer_.size()) {
        if (areCardsTaught()) pointAtNextCard();
        return;
    }
    answer_ = digits;
    finish(digits);
}

void HandwritingPad::endDrag()
{
    finger_ = kNoFinger;
    reachedSlot_ = nullptr;
    draggedCard_->setVisible(false);
    if (getDigitsInSlots().empty() && !areCardsTaught()) hideSlots();
}

std::string HandwritingPad::getDigitsInSlots() const
{
    std::string digits;
    for (auto* slot : slots_)
        if (slot->getTag() != kEmptySlot) digits += SimpleUtil::itos(slot->getTag());
    return digits;
}

// One or two slots are large, more of them share that room.
void HandwritingPad::placeLikeSlot(HalvoPadNumberCard* card, int index) const
{
    constexpr float kLargest = 468, kApart = 1.05f;
    auto count = float(correctAnswer_.size());
    float width = std::floor(count < 3 ? kLargest : kLargest * 2 / count);
    card->setWidth(width);
    card->setPosition(kSlotRow + Vec2(width * kApart * (float(index) - (count - 1) / 2), 0));
}

void HandwritingPad::layOutSlots()
{
    guide_->setVisible(false);
    for (size_t i = 0; i < correctAnswer_.size(); ++i) {
        placeLikeSlot(slots_[i], int(i));
        slots_[i]->setVisible(true);
    }
}

void HandwritingPad::hideSlots()
{
    for (auto* slot : slots_) {
        slot->setSocketMode();
        slot->setTag(kEmptySlot);
        slot->setVisible(false);
    }
}

// --- Help

void HandwritingPad::setCorrectAnswer(int answer)
{
    correctAnswer_ = SimpleUtil::itos(answer).substr(0, kMostDigits);
}

void HandwritingPad::showHint()
{
    constexpr int kFaint = 76;
    clear();
    for (size_t i = 0; i < correctAnswer_.size(); ++i) {
        hints_[i]->setNumber(correctAnswer_[i] - '0');
        hints_[i]->setOpacity(kFaint);
        placeLikeSlot(hints_[i], int(i));
        hints_[i]->setVisible(true);
    }
}

void HandwritingPad::hideHint()
{
    for (auto* hint : hints_) hint->setVisible(false);
}

void HandwritingPad::runTutorial(TutorialMaskCC* mask)
{
    tutorialMask_ = mask;
    strokeTaken_ = false;
    updateField();
    if (areCardsTaught()) return pointAtNextCard();
    guide_->setVisible(false);
    mask->setTarget(field_);
    mask->fingerMove({kFieldSize.width / 2, kFieldSize.height * 0.8f},
                     {kFieldSize.width / 2, kFieldSize.height * 0.3f});
}

void HandwritingPad::pointAtNextCard()
{
    size_t next = getDigitsInSlots().size();
    if (next == 0) layOutSlots();
    auto* card = cards_[size_t(correctAnswer_[next] - '0')];
    tutorialMask_->setTarget(card, card->getBoundingBox().size);
    tutorialMask_->fingerDragTo(convertToWorldSpace(slots_[next]->getPosition()));
    // The mask lets only the card be touched, and it's the pad that listens.
    Director::getInstance()->getEventDispatcher()->resumeListeners(this);
}

} // namespace HalvoGameCommon
