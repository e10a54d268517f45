#include "games/everyday/match_game/match_game_card.h"

#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "games/everyday/match_game/match_game_problem_bank.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/vesk_label.h"

namespace MatchGame
{

static constexpr float kSide = 360, kCorner = 20, kDotWidth = 80, kFrameDotScale = 0.2f, kHalfFlip = 0.15f;
static constexpr Size kSize{kSide, kSide};
static constexpr Vec2 kMiddle{kSide / 2, kSide / 2};
static constexpr Color kInk{165, 96, 83};

// Shorter lines leave the letters larger.
static std::string breakLines(std::string words)
{
    if (!VeskUtil::replace(words, " ", "\n")) VeskUtil::replace(words, "-", "-\n");
    VeskUtil::replace(words, "\n ", "\n");
    return words;
}

bool MatchGameCard::init(const std::string& description)
{
    setContentSize(kSize);
    if (!VeskControl::init()) return false;
    auto* clip = RoundedRect::createClippingNode(kSize, kCorner);
    place(this, clip, {}, anchor::bottomLeft);
    face_ = place(clip, Node::create(), kMiddle);
    face_->setContentSize(kSize);
    back_ = place(clip, Sprite::create("MatchGame/MemoryMatch_MainCard_Back.jpg"), kMiddle);
    back_->setVisible(false);
    initWithDescription(description);
    VeskUtil::setCascadeOpacityEnabledAll(this);
    return true;
}

void MatchGameCard::initWithDescription(const std::string& description)
{
    std::vector<std::string> parts = VeskUtil::split(description, '_');
    parts.resize(3);
    const std::string& kind = parts[0];
    value_ = VeskUtil::stoi(parts[1]);
    if (kind == "dot")
        addDots("Match_Dot.png", value_);
    else if (kind == "word")
        addText(breakLines(numberToWord(value_)), 120);
    else if (kind == "number")
        addText(std::to_string(value_), 160);
    else if (kind == "picture")
        addPicture(parts[1] + "_b.jpg", kMiddle);
    else if (kind == "tenframe")
        addTenFrame(value_);
    else if (kind == "addition" || kind == "subtraction")
        addText(VeskUtil::replaceString(parts[2], "-", "−"), 120);
    else
        addDots(kind + "_o.png", value_);
}

Sprite* MatchGameCard::addPicture(const std::string& name, Vec2 position)
{
    return place(face_, Sprite::create("MatchGame/" + name), position);
}

static Vec2 getDotPlace(int index, int count)
{
    // 0 to 8 are a grid of three by three from the bottom left, 9 to 12 a column in the middle.
    static const std::vector<int> patterns[] = {{4},
                                                {2, 6},
                                                {2, 4, 6},
                                                {0, 2, 6, 8},
                                                {0, 2, 4, 6, 8},
                                                {0, 3, 6, 2, 5, 8},
                                                {6, 8, 3, 4, 5, 0, 2},
                                                {0, 3, 6, 11, 10, 8, 5, 2},
                                                {0, 1, 2, 3, 4, 5, 6, 7, 8},
                                                {0, 3, 6, 9, 10, 11, 12, 2, 5, 8}};
    if (count > 10) return Vec2(float(index % 3) * 0.95f, float(index / 3)) * (kSide / 3);
    int point = patterns[count - 1][size_t(index)];
    if (point > 8) return {kSide / 2, float(point - 8) * kSide / 5};
    return Vec2(float(1 + point % 3), float(1 + point / 3)) * (kSide / 4);
}

void MatchGameCard::addDots(const std::string& image, int count)
{
    addPicture("MemoryMatch_Background_Blue.jpg", kMiddle);
    for (int i = 0; i < count; ++i) {
        Sprite* dot = addPicture(image, getDotPlace(i, count));
        dot->setScale(kDotWidth / dot->getContentSize().width);
    }
}

void MatchGameCard::addTenFrame(int count)
{
    auto fill = [this](int dots, Vec2 first, float rowStep) {
        for (int i = 0; i < dots; ++i)
            addPicture("Match_Dot.png", first + Vec2(float(i % 5) * 59, float(i / 5) * -rowStep))
                ->setScale(kFrameDotScale);
    };
    addPicture(count > 10 ? "20SquareCard.jpg" : "10SquareCard.jpg", kMiddle);
    if (count <= 10) return fill(count, {66, 214}, 60);
    fill(10, {62, 290}, 61);
    fill(count - 10, {62, 130}, 61);
}

void MatchGameCard::addText(const std::string& text, float fontSize)
{
    addPicture("MatchingGame_WhiteBackground.jpg", kMiddle);
    place(face_,
          VeskLabel::createLabelToFitWidth(text, fontSize, kSize * 0.88f,
                                           VeskFontManager::getInstance()->getVeskFontName(), kInk, Align::center),
          kMiddle);
}

void MatchGameCard::flip(bool faceUp)
{
    auto show = [this](bool face) {
        face_->setVisible(face);
        back_->setVisible(!face);
    };
    faceUp_ = faceUp;
    show(!faceUp);
    setScale(1);
    runAction(act::sequence(
        {act::scaleTo(kHalfFlip, 0, 1), act::call([=] { show(faceUp); }), act::scaleTo(kHalfFlip, 1, 1)}));
}

} // namespace MatchGame
