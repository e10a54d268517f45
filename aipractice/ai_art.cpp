/*
 * Turns bare asset names into sprites, skeletons, sounds and digit styles, and builds small
 * composed nodes from them. Folder and ending are added here, so callers pass just the name. The
 * composed rows start as an empty node and grow to the right through append, where the width
 * reached so far decides the place of the next piece. Nothing is kept between calls.
 */
#include "aipractice/ai_art.h"

#include "audio/play_sound.h"
#include "foundation/localization_manager.h"
#include "foundation/spine_util.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

namespace aiArt
{

static const std::string kFolder = "Menu/aipractice/", kNumbers = "ai_image_common_resource_number_";
static constexpr float kSmallDigitHeight = 70;

std::string getPicture(const std::string& name)
{
    return kFolder + name + ".png";
}

Sprite* createPicture(const std::string& name)
{
    return Sprite::create(getPicture(name));
}

Skeleton* createFigure(const std::string& name, const std::string& atlas)
{
    // Without an atlas the figure's own name serves for both files: "hand_guide" loads
    // hand_guide.json and hand_guide.atlas.
    return SpineUtil::createSkeletonAnimation(kFolder + name + ".json",
                                              kFolder + (atlas.empty() ? name : atlas) + ".atlas");
}

Skeleton* createBadge(const AIPracticeManager::BadgeInfo& badge)
{
    Skeleton* figure = createFigure("badge/" + badge.animationName);
    // The skin is named after the threshold, so one animation can serve badges of several
    // thresholds.
    figure->setSkin(std::to_string(badge.threshold));
    return figure;
}

// The leading :: in the body picks the global function; without it this one would call itself
// without end.
void playSound(const std::string& name)
{
    ::playSound("Sounds/aipractice/" + name + ".mp3");
}

DigitRow::Style getDigits(const std::string& size)
{
    return {kFolder + kNumbers + size + "_"};
}

// Puts a piece at the right end of a row, which grows by it.
static void append(Node* row, Node* piece, float gap, float lift = 0)
{
    place(row, piece, {row->getContentSize().width + gap, lift}, anchor::bottomLeft);
    // The row's width becomes the piece's right edge, from where the next call goes on; the height
    // is fixed, whatever the pieces measure.
    row->setContentSize({piece->getBoundingBox().maxX(), kSmallDigitHeight});
}

Node* createStarCount(int stars)
{
    constexpr float kGap = -4, kSignLift = 3;
    DigitRow::Style digits = getDigits("small");
    digits.gap = kGap;
    Node* row = Node::create();
    row->setName("x" + std::to_string(stars));
    append(row, createPicture(kNumbers + "x"), 0, kSignLift);
    append(row, DigitRow::create(stars, digits), kGap);
    return row;
}

Node* createShare(int part, int whole)
{
    constexpr float kGap = 16, kSlashLift = 11;
    Node* row = Node::create();
    row->setName(std::to_string(part) + "/" + std::to_string(whole));
    append(row, DigitRow::create(part, getDigits("small")), 0);
    append(row, createPicture(kNumbers + "small"), kGap, kSlashLift);
    append(row, DigitRow::create(whole, getDigits("small")), kGap);
    return row;
}

Sprite* createPopup(const std::string& titleKey)
{
    constexpr float kFontSize = 80, kWidestTitle = 800, kAboveTitle = 104;
    Sprite* popup = createPicture("ai_image_result_pop_up_bg");
    auto [width, height] = popup->getContentSize();
    // Raised by half its own height, so that the card's size decides how far above the middle it
    // waits.
    popup->setPosition(Vec2(Director::getInstance()->getWinSize()) / 2 + Vec2(0, height / 2));
    auto* title = createLineLabel(getAppText(titleKey), kFontSize, kTitleColor, kWidestTitle);
    place(popup, title, {width / 2, height - kAboveTitle - title->getContentSize().height / 2})->setName("title");
    return popup;
}

} // namespace aiArt
