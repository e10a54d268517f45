/*
 * Runs a small keypad that opens near a target and edits a text for its owner. show and showAside
 * look for a place with findPlace, test it with hides and open there; targets are given in the
 * pad's own coordinates. Digits and delete go through edit, where the owner may correct the text.
 * The pad closes by its confirm key or by a touch beside it, each with its own callback. Opening
 * doesn't reset _text, so that is up to the owner.
 */
#include "gamekit/input/halvo_number_pad_mini.h"

#include <algorithm>
#include <array>

#include "app/halvo_game_controller.h"
#include "audio/halvo_game_sound_manager.h"
#include "engine/widgets/button.h"
#include "gamekit/param_manager.h"
#include "gamekit/text/halvo_font_manager.h"
#include "gamekit/text/halvo_game_label.h"
#include "ui/place.h"

namespace HalvoGameCommon
{

static constexpr Size kBodySize{506, 490}, kKeySize{146, 102};
static constexpr float kBorder = 82; // kept free below, above and to the left
static constexpr Color kBlue{8, 119, 191}, kPaleBlue{207, 236, 255};
static const std::string kPictures = "halvogamecommon/controls/inputsystem/numberpad/numberpad_mini_";

static void playSound(const std::string& name)
{
    HalvoGameSoundManager::getInstance()->playEffectSound("halvogamecommon/sound/effect/" + name);
}

HalvoNumberPadMini* HalvoNumberPadMini::create(Size area)
{
    auto* pad = make<HalvoNumberPadMini>();
    // Places are kept within this area, so it has to be known before the pad opens.
    pad->setContentSize(area);
    return pad;
}

// --- Keys

// Its face differs by state, and is in the middle.
class HalvoNumberPadMini::Key : public Button
{
public:
    bool init(const std::string& picture, std::function<void()> press)
    {
        if (!Button::init(kPictures + picture, kPictures + "button_01_touch.png", kPictures + "button_01_normal.png",
                          PictureSource::file))
            return false;
        setAnchorPoint({0, 0});
        setCascadeOpacity(true);
        setClickListener([press = std::move(press)](Widget*) { press(); });
        return true;
    }

    void setFaces(Node* normal, Node* pressed, Node* disabled = nullptr)
    {
        faces_ = {normal, pressed, disabled};
        for (Node* face : faces_) {
            if (!face) continue;
            place(this, face, Vec2(kKeySize) / 2);
        }
        show(normal);
    }

private:
    void onPressStateChangedToNormal() override
    {
        Button::onPressStateChangedToNormal();
        show(faces_[0]);
    }
    void onPressStateChangedToPressed() override
    {
        Button::onPressStateChangedToPressed();
        show(faces_[1]);
    }
    void onPressStateChangedToDisabled() override
    {
        Button::onPressStateChangedToDisabled();
        show(faces_[2]);
    }
    void show(Node* shown)
    {
        // For null, as when a key without a disabled face is disabled, every face is hidden.
        for (Node* face : faces_)
            if (face) face->setVisible(face == shown);
    }

    std::array<Node*, 3> faces_{};
};

void HalvoNumberPadMini::addKeys()
{
    // Three keys, two gaps and both rims make 506 across, and four rows make 490 in height:
    // exactly kBodySize.
    constexpr float kRim = 20, kGap = 14;
    auto add = [this](int row, int column, Key* key) {
        key->setPosition(kRim + (kKeySize.width + kGap) * float(column), kRim + (kKeySize.height + kGap) * float(row));
        body_->addChild(key);
        return key;
    };
    auto icon = [](const std::string& name) { return Sprite::create(kPictures + "icon_" + name + ".png"); };
    // Sounds as the finger comes down; the digits sound in type, with the click.
    auto soundOnPress = [](Key* key) {
        key->setTouchEventListener([](Widget*, TouchEvent event) {
            if (event == TouchEvent::began) playSound("sfx_digitenter2.mp3");
        });
    };

    std::string font = HalvoFontManager::getInstance()->getHalvoRoundedNumberFont();
    for (int digit = 0; digit < 10; ++digit) {
        auto* key = make<Key>("button_01_normal.png", [this, digit] { type(digit); });
        key->setName("key" + std::to_string(digit));
        auto write = [&](Color color) { return HalvoGameLabel::create(std::to_string(digit), 100, font, color); };
        key->setFaces(write(kBlue), write(kPaleBlue));
        // Row 0 is the lowest and has 0 in its middle, between delete and confirm. Digit 5 gets
        // row 7 / 3 = 2 and column 4 % 3 = 1; digit 9 gets row 3, column 2.
        add((digit + 2) / 3, digit == 0 ? 1 : (digit - 1) % 3, key);
    }
    auto* back = make<Key>("button_01_normal.png", [this] { deleteLast(); });
    back->setName("delete");
    back->setFaces(icon("arrow_normal"), icon("arrow_touch"));
    soundOnPress(add(0, 0, back));

    confirmKey_ = make<Key>("button_02_normal.png", [this] { confirm(); });
    confirmKey_->setName("confirm");
    confirmKey_->setFaces(icon("confirm_normal"), icon("confirm_touch"), icon("confirm_disabled"));
    soundOnPress(add(0, 2, confirmKey_));
}

// --- Building

bool HalvoNumberPadMini::init()
{
    constexpr float kMost = 1.4f, kCanvas = 2048; // on a phone it is larger, for fingers, as far as that is wide
    const float width = Director::getInstance()->getWinSize().width;
    // A phone 2458 wide gives about 1.2, and from 2868 on it stays at 1.4.
    bodyScale_ = HalvoGameController::getInstance()->isPhone() ? std::clamp(width / kCanvas, 1.f, kMost) : 1;
    setCascadeOpacity(true);
    body_ = Node::create();
    body_->setContentSize(kBodySize);
    body_->setAnchorPoint(anchor::middle);
    body_->setCascadeOpacity(true);
    body_->setVisible(false);
    addChild(body_);

    constexpr int kShade = 51;
    // The shadow comes first and so lies behind: the same picture in black at a fifth of the
    // opacity, 4 to the right and down.
    for (bool shadow : {true, false}) {
        auto* panel = Sprite::create(kPictures + "bg.png");
        panel->setPosition(Vec2(kBodySize) / 2 + (shadow ? Vec2(4, -4) : Vec2()));
        if (shadow) panel->setColor(Color::black);
        if (shadow) panel->setOpacity(kShade);
        body_->addChild(panel);
    }
    addKeys();

    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) { return onTouchBegan(touch); };
    listener->onTouchMoved = [this](Touch* touch) {
        constexpr float kSlip = 60;
        // After such a slip it is a drag and no tap, and whatever lies beneath should get it while
        // it still moves.
        if (touch->getLocation().distance(touch->getStartLocation()) > kSlip) finishBy(touch, false);
    };
    listener->onTouchEnded = [this](Touch* touch) { finishBy(touch, true); };
    listener->onTouchCancelled = [this](Touch* touch) { besideIt_.erase(touch->getId()); };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    return true;
}

// --- Touches beside the keys

bool HalvoNumberPadMini::onTouchBegan(Touch* touch)
{
    constexpr float kRests = 1; // seconds, and it is a hand that lies there
    // While closed, the pad leaves touches to others, although it covers the whole area.
    if (!isShown()) return false;
    int finger = touch->getId();
    Vec2 point = convertToNodeSpace(touch->getLocation());
    // Swallowed without effect: a touch between the keys or on the box being filled doesn't close
    // the pad.
    if (body_->getBoundingBox().contains(point) || target_.contains(point)) return true;
    besideIt_.insert(finger);
    std::string key = "rests" + std::to_string(finger);
    // Finger ids are used again, and the timer of an earlier touch would forget this one too soon.
    unschedule(key);
    scheduleOnce([this, finger](float) { besideIt_.erase(finger); }, kRests, key);
    return true;
}

// The keypad closes, and the touch goes on to what lies there.
void HalvoNumberPadMini::finishBy(Touch* touch, bool isLifted)
{
    using Phase = engine::EventDispatcher::Phase;
    // Nothing is erased for a hand that rested, for a touch on the pad, or for one that has
    // already closed it by slipping, so lifting the finger doesn't act twice.
    if (besideIt_.erase(touch->getId()) == 0 || !isShown()) return;
    // Closed first, since an open pad would swallow the touch that is sent on below.
    dismiss();
    if (auto callback = _onDismiss) callback(std::string(_text));
    auto* dispatcher = Director::getInstance()->getEventDispatcher();
    // The pad swallowed the real beginning, so it is repeated for what lies beneath. After a slip
    // the finger is still down, and its end is yet to come.
    dispatcher->dispatchTouches(Phase::began, {touch});
    if (isLifted) dispatcher->dispatchTouches(Phase::ended, {touch});
}

// --- Opening and closing

Vec2 HalvoNumberPadMini::findPlace(Rect target, Rect bounds, Direction direction) const
{
    Size body = kBodySize * bodyScale_;
    Vec2 room = (Vec2(body) + Vec2(target.size)) / 2 + Vec2(margin_, margin_); // between the middles
    // Below is preferred if it fits: at scale 1 and with a margin of 10, the target must start at
    // 490 + 10 + 82 = 582 or higher.
    if (direction == BELOW_OR_ABOVE) direction = target.minY() >= body.height + margin_ + kBorder ? BELOW : ABOVE;
    // Relies on the order of Direction: above, below, right, left, each with three values that
    // start with the centred one.
    int inLine = (direction - ABOVE) % 3; // with nothing, the left or lower edge, the right or upper one
    // For a target 200 wide and a body of 506, a shift of 153 to the right brings the left edges
    // in line.
    Vec2 shift = inLine == 0 ? Vec2() : (Vec2(body) - Vec2(target.size)) / (inLine == 1 ? 2.f : -2.f);
    Vec2 place = target.center();
    // Above, the pad also keeps its margin from the lower edge of the bounds, even if the target
    // lies further down.
    if (direction < BELOW)
        place += {shift.x, std::max(room.y, bounds.minY() + margin_ + body.height / 2 - target.midY())};
    else if (direction < RIGHT)
        place += {shift.x, -room.y};
    else if (direction < LEFT)
        place += {room.x, shift.y};
    else
        place += {-room.x, shift.y};

    Vec2 half = Vec2(body) / 2;
    // The outer min wins when there is too little room: the right and upper limits hold, and the
    // left and lower borders give way.
    return {std::min(std::max(place.x, half.x + kBorder), bounds.maxX() - half.x),
            std::min(std::max(place.y, half.y + kBorder), getContentSize().height - kBorder - half.y)};
}

bool HalvoNumberPadMini::hides(Rect target, Vec2 place) const
{
    constexpr Vec2 kRim{1, 1}; // side by side they may touch
    // The body counts as smaller by 1 on each side, so edges that just meet don't count as hiding.
    Size inner(Vec2(kBodySize * bodyScale_) - kRim * 2);
    return Rect(place - Vec2(inner) / 2, inner).intersects(target);
}

void HalvoNumberPadMini::show(Rect target, Rect bounds, Direction direction)
{
    target_ = target;
    Vec2 place = findPlace(target, bounds, direction);
    // A phone's keypad may fit neither below nor above.
    Rect keptClear{target.origin, {target.size.width, std::max(target.maxY(), bounds.minY()) - target.minY()}};
    // When the side was left open, the space from the target up to the bounds has to stay free
    // too, not only the target.
    if (hides(direction == BELOW_OR_ABOVE ? keptClear : target, place)) {
        Rect area{{}, getContentSize()};
        place = findPlace(target, area, RIGHT_TOP);
        // The left is the last resort and isn't tested again.
        if (hides(target, place)) place = findPlace(target, area, LEFT_TOP);
        float height = kBodySize.height * bodyScale_;
        // Brings the upper edges in line, unless the pad would then reach below 0. At scale 1.4 it
        // is 686 high: a target that ends at 900 gives a middle of 557, one that ends at 600 gives
        // 343.
        place.y = std::max(target.maxY(), height) - height / 2; // into the border, if need be
    }
    openAt(place);
}

void HalvoNumberPadMini::showAside(Rect target, Rect bounds, bool byWritingHand)
{
    constexpr float kInset = 10;
    target_ = target;
    // Takes a strip without width, 10 from the edge and as high as the target, and places the pad
    // inwards of it; that puts the pad at the edge, level with the target.
    auto findAside = [&](Direction inwards) {
        float x = inwards == LEFT ? getContentSize().width - kInset : kInset;
        return findPlace({x, target.minY(), 0, target.size.height}, {{}, getContentSize()}, inwards);
    };
    Vec2 right = findAside(LEFT), left = findAside(RIGHT);
    if (hides(target, right)) return show(target, bounds, BELOW_OR_ABOVE); // what is asked about lies at the left
    // The left needs all three: the caller's wish, a left-handed child and a target that stays
    // visible there.
    const bool isLeft = byWritingHand && ParamManager::getInstance()->options.leftHanded && !hides(target, left);
    openAt(isLeft ? left : right);
}

float HalvoNumberPadMini::getWidthAside() const
{
    // At scale 1 that is 82 + 506 = 588.
    return kBorder + kBodySize.width * bodyScale_;
}

void HalvoNumberPadMini::openAt(Vec2 place)
{
    constexpr int kAlmostOpaque = 250;
    body_->setPosition(place);
    body_->setVisible(true);
    setOpacity(kAlmostOpaque);
    // Opened again while still growing, the pad would otherwise have two scalings at work.
    body_->stopAllActions();
    body_->setScale(0);
    body_->runAction(ease::in(act::scaleTo(0.15f, bodyScale_), 3));
    // Even if _text holds something already, confirming has to wait for the next edit.
    confirmKey_->setEnabled(false);
    playSound("sfx_numberpad.mp3");
}

void HalvoNumberPadMini::dismiss()
{
    body_->setVisible(false);
}

// The owner may open the pad again at once, for the next box.
void HalvoNumberPadMini::confirm()
{
    // Closing after the callback would hide the pad that the owner has just opened.
    dismiss();
    if (auto callback = _onConfirm) callback(std::string(_text));
}

// --- Typing

void HalvoNumberPadMini::type(int digit)
{
    playSound("se_number_key.mp3");
    // A lone 0 is replaced, not extended: 0 and then 5 gives "5", and a second 0 changes nothing
    // and isn't reported.
    if (_text != "0") return edit(_text + std::to_string(digit));
    if (digit != 0) edit(std::to_string(digit));
}

void HalvoNumberPadMini::deleteLast()
{
    if (!_text.empty()) edit(_text.substr(0, _text.size() - 1));
}

void HalvoNumberPadMini::edit(const std::string& text)
{
    // The owner's answer counts, not what was typed. If it passes on
    // HalvoAnswerBox::setAnswerString with a limit of 3, a fourth digit after "123" gives back
    // "123", and the pad keeps that.
    _text = _onTextChanged ? _onTextChanged(text) : text;
    confirmKey_->setEnabled(!_text.empty());
}

} // namespace HalvoGameCommon
