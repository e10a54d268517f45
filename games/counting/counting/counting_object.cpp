#include "games/counting/counting/counting_object.h"

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/figures/places.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/param_manager.h"
#include "gamekit/play_effect.h"
#include "gamekit/text/halvo_game_label.h"
#include "games/counting/counting/counting_layout.h"

namespace HalvoGameCommon::Counting
{

static constexpr int kPack = 10, kBox = 100;

std::string CountingObject::drawFruit(int groupSize)
{
    static const std::map<int, std::vector<std::string>> fruits = {
        {1, {"apple", "banana", "cherry", "mango", "orange", "pear", "strawberry"}},
        {2, {"banana", "cherry"}},
        {3, {"paprika", "cherrytomato"}},
        {5, {"carrot"}}};
    auto found = fruits.find(groupSize);
    return found == fruits.end() ? "cherrytomato" : pick(found->second);
}

// --- What it looks like

static std::string getPicture(const std::string& name)
{
    return getImagePath("counting_" + name + ".png");
}

CountingObject::Pictures CountingObject::getPictures(const std::string& fruit, int groupSize, int pieces)
{
    std::string pair = "image_2digit_" + fruit, five = "image_5digit_" + fruit;
    std::string pack = "common_" + std::to_string(groupSize) + "p_";
    switch (groupSize) {
    case 1:
        return {fruit + "_normal", fruit + "_touch", fruit + "_bite"};
    case 2:
        return {pair + "_normal", pair + "_touch", pair + "_counted"};
    case 5:
        return {five + (randomInt(0, 1) ? "_normal" : "_normal-reflect"), five + "_touch", five + "_counted"};
    case kBox:
        if (pieces < kBox) return {pack + "normal_under", pack + "touch_under", pack + "normal_under"};
        return {pack + "normal_full", pack + "touch_full", pack + "package"};
    default:
        return {pack + "normal", pack + "touch", pack + "package"};
    }
}

Size CountingObject::getPictureSize(const std::string& fruit, int groupSize)
{
    return Sprite::create(getPicture(getPictures(fruit, groupSize, groupSize)[normal]))->getContentSize();
}

CountingObject* CountingObject::create(const std::string& fruit, int groupSize, int pieces)
{
    return make<CountingObject>(fruit, groupSize, pieces);
}

bool CountingObject::init(const std::string& fruit, int groupSize, int pieces)
{
    setContentSize(getPictureSize(fruit, groupSize));
    if (!VeskControl::init()) return false;
    groupSize_ = groupSize;
    this->pieces = pieces;
    for (Node*& view : views_) {
        view = Node::create();
        view->setPosition(Vec2(getContentSize()) / 2);
        addChild(view);
    }
    addPart(getPictures(fruit, groupSize, pieces), {});
    if (groupSize == 3 || groupSize == kPack) addPieces(fruit);
    if (groupSize == kBox && pieces < kBox) addCases();
    if (groupSize == kPack || groupSize == kBox) addNumber();
    show(normal);

    listen();
    return true;
}

void CountingObject::addPart(const Pictures& pictures, Vec2 fromMiddle, float scale)
{
    for (size_t look = 0; look < looks; ++look) {
        auto* part = Sprite::create(getPicture(pictures[look]));
        part->setPosition(fromMiddle);
        part->setScale(scale);
        views_[look]->addChild(part);
    }
}

// On a tray, five in a row
void CountingObject::addPieces(const std::string& fruit)
{
    constexpr int kInRow = 5, kShapes = 3;
    constexpr Vec2 kStep{84, 96};
    int rows = groupSize_ == kPack ? 2 : 1, inRow = std::min(groupSize_, kInRow);
    for (int i = 0; i < pieces; ++i) {
        int shape = groupSize_ == kPack ? randomInt(1, kShapes) : i + 1;
        std::string piece = "common_" + fruit + "-0" + std::to_string(shape);
        addPart({piece + "_normal", piece + "_touch", piece + "_normal"},
                {spread(i % inRow, inRow, kStep.x), -spread(i / inRow, rows, kStep.y)});
    }
}

// In a box that isn't full: cases of ten, and below or beside them what is left over, as large as there is room.
void CountingObject::addCases()
{
    constexpr int kInRow = 5, kRows = 2, kShapes = 3;
    constexpr Vec2 kStep{50.4f, 100.1f};
    constexpr float kPieceSide = 86;
    auto getPlace = [=](int index) {
        return Vec2(spread(index % kInRow, kInRow, kStep.x), -spread(index / kInRow, kRows, kStep.y));
    };
    int cases = pieces / kPack, freePlaces = std::min(2 * kInRow - cases, kInRow);
    for (int i = 0; i < cases; ++i)
        addPart({"common_100p_package_cherrytomato_rotate", "common_100p_touch_10case",
                 "common_100p_package_cherrytomato_rotate"},
                getPlace(i));

    int inRow = freePlaces > 3 ? 5 : freePlaces > 1 ? 3 : 2, rows = (kPack - 2) / inRow + 1;
    Vec2 step(kStep.x * float(freePlaces) / float(inRow), kStep.y / float(rows));
    Vec2 middle = (getPlace(2 * kInRow - freePlaces) + getPlace(2 * kInRow - 1)) / 2;
    for (int i = 0; i < pieces % kPack; ++i) {
        std::string piece = "common_cherrytomato-0" + std::to_string(randomInt(1, kShapes));
        Vec2 place(spread(i % inRow, inRow, step.x), -spread(i / inRow, rows, step.y));
        addPart({piece + "_normal_rotate", piece + "_touch_rotate", piece + "_normal_rotate"}, middle + place,
                std::min(step.x, step.y) / kPieceSide);
    }
}

// Tells how many are in a pack that was counted.
void CountingObject::addNumber()
{
    struct Style {
        std::string background;
        Vec2 place;
        float fontSize;
        Color color;
    };
    constexpr Color kBlue{22, 68, 128}, kYellow{250, 225, 0};
    Style style = groupSize_ == kPack ? Style{"common_numberbg_aftercounting", {}, 70, kBlue}
                  : pieces < kBox     ? Style{"image_100digit_undernumberbg", {90, 100}, 70, kYellow}
                                      : Style{"", {}, 52, kYellow};
    if (!style.background.empty()) {
        auto* background = Sprite::create(getPicture(style.background));
        background->setPosition(style.place);
        views_[counted]->addChild(background);
    }
    auto* number = HalvoGameLabel::create(std::to_string(pieces), style.fontSize, ParamManager::getInstance()->fontPath,
                                          style.color);
    number->setAnchorPoint({0.5f, 0.5f});
    number->setPosition(style.place);
    views_[counted]->addChild(number);
}

void CountingObject::show(Look look)
{
    for (size_t i = 0; i < looks; ++i) views_[i]->setVisible(i == look);
}

Vec2 CountingObject::getBubblePlace() const
{
    constexpr float kOverPacks = 74;
    const float highest = groupSize_ == kBox ? kPanel.height - 50 : kPanel.height;
    static const std::map<int, Vec2> fromMiddle = {{1, {0, 105}},   {2, {-49, 146}},      {3, {-125, 66}},
                                                   {5, {-108, 80}}, {kPack, {-150, 111}}, {kBox, {-60, 113}}};
    Vec2 place = getPosition() + fromMiddle.at(groupSize_) * getScale();
    return groupSize_ < kPack ? place : Vec2(place.x, std::min(place.y + kOverPacks, highest));
}

// --- What happens to it

static void play(const std::string& effect)
{
    playEffect(effect + ".mp3");
}

void CountingObject::preloadSounds()
{
    for (const char* effect : {"tokenappear", "tokentouch", "counting-zipped", "counting-boxing"})
        HalvoGameSoundManager::getInstance()->preloadEffect(getEffectPath(effect + std::string(".mp3")));
}

void CountingObject::listen()
{
    using Event = ControlEvent;
    auto press = [this](Control*, unsigned) {
        play(groupSize_ < 3 ? "tokentouch" : pieces == kBox ? "counting-boxing" : "counting-zipped");
        show(touched);
        isCounted = true;
        onPressed();
    };
    auto release = [this](Control*, unsigned) {
        if (!views_[touched]->isVisible()) return; // the finger slid off before
        show(counted);
        onReleased();
    };
    addHandler(press, Event::touchDown);
    addHandler(release, Event::dragExit | Event::touchUpInside | Event::touchUpOutside | Event::touchCancel);
}

void CountingObject::appear(float delay)
{
    constexpr float kTilt = 15, kSwing = 0.1f;
    setVisible(false);
    setEnabled(false);
    setRotation(kTilt);
    runAction(act::sequence({
        act::delay(delay),
        act::show(),
        act::call([] { play("tokenappear"); }),
        act::rotateTo(kSwing, -kTilt),
        act::rotateTo(kSwing, 0),
        act::call([this] { setEnabled(true); }),
    }));
}

} // namespace HalvoGameCommon::Counting
