/*
 * Draws one monster card and lets it turn over and lead back to its unit. drawWithInfo() builds
 * all that is visible under one content node, choosing among three looks by whether the monster
 * was met and captured. flip() animates that node and then has the card drawn again from the
 * stored status, so the drawn state depends just on status_ and showingFront_. A monster that was
 * never met gets no back, and that alone keeps its card from turning.
 */
#include "rewards/monsters/card.h"

#include <algorithm>

#include "app/app_controller.h"
#include "audio/game_sound_manager.h"
#include "audio/play_sound.h"
#include "daily/daily_v2_manager.h"
#include "daily/unit_map.h"
#include "engine/widgets/widget.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "rewards/monsters/monster_figure.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

namespace Monster
{

static constexpr Vec2 kMiddle{kCardSize.width / 2, kCardSize.height / 2}, kFoot = kMiddle - Vec2(0, 20);
static constexpr Vec2 kOnItsFeet{0.5f, 0};
static constexpr float kTextWidth = 250;
static constexpr int kMostTrophies = 3;
// The veil lies over the texts, so a hidden card's title and name are covered as well.
enum { kTextZ = 1, kVeilZ };

static Sprite* createPicture(const std::string& name)
{
    return Sprite::create("Menu/monster/" + name + ".png");
}

void Card::drawWithInfo(const MonsterStatus& status)
{
    status_ = status;
    // The old faces go with their parent, so the pointers to them are cleared. front_ isn't,
    // because each of the three drawings sets it. A turn's rotation and hop vanish with the old
    // node too.
    if (content_) content_->removeFromParent();
    back_ = nullptr;
    figure_ = nullptr;
    setContentSize(kCardSize);
    setAnchorPoint(anchor::middle);
    content_ = place(this, Node::create(), kMiddle);
    content_->setContentSize(kCardSize);

    // Added before the faces, so it lies beneath them and shows only around their edges as it
    // swells and shrinks.
    if (status_.newest)
        addFace("shining")->runAction(
            act::repeatForever(act::sequence({act::scaleTo(1, 1.025f), act::scaleTo(1, 0.975f)})));
    if (!status_.met)
        drawHidden();
    else if (status_.captured)
        drawCaptured();
    else
        drawMissed();
    drawTexts();

    // Turned away, so that it reads the right way when the card has turned.
    if (Sprite* hidden = showingFront_ ? back_ : front_) {
        hidden->setVisible(false);
        hidden->setRotation3D(0, 180, 0);
    }
}

Sprite* Card::addFace(const std::string& picture)
{
    Sprite* face = place(content_, createPicture("monster_card_" + picture), kMiddle);
    face->setName(picture);
    return face;
}

void Card::drawHidden()
{
    front_ = addFace("front_miss");
    place(front_, createPicture("monster_card_front_filter"), kMiddle, anchor::middle, kVeilZ);
    place(front_, createPicture(formatText("hidden_m%02d", status_.pictureNumber)), kFoot, kOnItsFeet, kVeilZ)
        ->setName("hidden");
}

void Card::drawCaptured()
{
    constexpr Vec2 kFirstTrophy{87.5f, 374.5f}, kToNextTrophy{84, 0};
    front_ = addFace("front_capture");
    figure_ = place(front_, createFigure(status_.pictureNumber, status_.pictureVariant, Skin::card), kFoot);
    // With the back in view the monster stays still. Turning to the front draws the card again and
    // starts it.
    if (showingFront_) setMonsterIdle();

    back_ = addFace("back_capture");
    // The text asks for another trophy as long as there are fewer than three. Further successes
    // add no picture: 5 successes still show 3, at x 87.5, 171.5 and 255.5.
    addLink(status_.successCount < kMostTrophies ? "monster_card_retry_trophy" : "[daily]try again");
    for (int i = 0; i < std::min(status_.successCount, kMostTrophies); ++i)
        place(back_, createPicture("image-monster-card-catched-backside-trophy"),
              kFirstTrophy + kToNextTrophy * float(i))
            ->setName("trophy");
}

void Card::drawMissed()
{
    constexpr int kHideouts = 6;
    front_ = addFace("front_miss");
    // Six pictures are shared by all monsters: number 6 gives 6 % 6 + 1 = 1 and number 8 gives 3.
    place(front_, createPicture(formatText("miss_m%02d", status_.pictureNumber % kHideouts + 1)), kFoot, kOnItsFeet)
        ->setName("missed");
    back_ = addFace("back_miss");
    addLink("[daily]try again");
}

void Card::drawTexts()
{
    constexpr Vec2 kTitle{47, 174}, kName{47, 120};
    std::string number = DailyV2Manager::getLevelName(status_.group) + std::to_string(status_.orderInGroup);
    // Group 0 is numbered by the monster's id without its ".M." instead of by level and order.
    if (status_.group == 0) {
        number = status_.monsterId;
        VeskUtil::replaceAll(number, ".M.", "");
    }
    std::string title = getAppText("[parents]assess_title") + " " + number;
    place(front_, createLineLabel(title, 30, palette::ink, kTextWidth), kTitle, anchor::left, kTextZ);

    place(front_, createLineLabel(getAppText(status_.nameKey), 56, palette::ink, kTextWidth), kName, anchor::left,
          kTextZ);
}

// Needs back_. The braces mark the part of the text that the style underlines.
void Card::addLink(const std::string& key)
{
    constexpr Vec2 kLink{kMiddle.x, 105};
    constexpr float kReach = 2.5f; // of the text's height
    auto style = getLineStyle(42, palette::ink, kTextWidth);
    style.underlineHighlight = true;
    style.underlineThickness = 4;
    style.underlineOffset = {0, -15};
    Size text = place(back_, createLabel("{" + getAppText(key) + "}", style), kLink)->getBoundingBox().size;

    // The touch area is a separate widget over the label, as wide as the text but 2.5 times as
    // high, so that it is easier to hit.
    auto* button = place(back_, Widget::create(), kLink);
    button->setName("retry");
    button->setContentSize({text.width, kReach * text.height});
    button->setTouchEnabled(true);
    button->setClickListener([this](Widget*) { retry(); });
}

void Card::setMonsterIdle()
{
    if (!figure_) return;
    // A cycle that is already running must end first, or two would move the same figure.
    figure_->stopAllActions();
    startIdleCycle(figure_);
}

void Card::flip()
{
    constexpr float kTurn = 0.5f, kRise = 0.4f;
    constexpr Vec2 kHop{0, 30};
    if (!back_ || flipping_) return;
    flipping_ = true;
    if (showingFront_) VeskAnalytics::trackEvent("vmCardFlip", ValueMap{{"monsterId", Value(status_.monsterId)}});
    playSound("CommonSounds/Card_Move_Right.mp3");
    content_->runAction(act::orbit(kTurn, 0, 180));
    // Rises 30 during 0.4 seconds and drops back in the last 0.1, landing as the turn ends.
    content_->runAction(act::sequence({act::moveBy(kRise, kHop), act::moveBy(kTurn - kRise, -kHop)}));
    // These steps run on the card and not on content_, because the last one has content_ removed.
    // The faces swap after 0.25 seconds, when the card stands edge on. showingFront_ must change
    // before drawWithInfo(), which picks the face to hide by it.
    runAction(act::sequence({
        act::delay(kTurn / 2),
        act::call([this] {
            for (Sprite* face : {front_, back_}) face->setVisible(!face->isVisible());
        }),
        act::delay(kTurn / 2),
        act::call([this] {
            flipping_ = false;
            showingFront_ = !showingFront_;
            drawWithInfo(status_);
        }),
    }));
}

void Card::retry()
{
    // showingFront_ changes only when a turn ends, so a tap on the link during the turn to the
    // back is ignored.
    if (showingFront_) return;
    GameSoundManager::shared()->playGeneralSelectEffect();
    VeskAnalytics::trackEvent("vmCardTouchRetry", ValueMap{{"monsterId", Value(status_.monsterId)},
                                                           {"numberOfCaptures", Value(status_.successCount)}});
    auto* plan = DailyV2Manager::getInstance();
    for (const auto& unit : plan->getUnitV(status_.group)) {
        // The unit is found by its monster within the card's group. The last result is cleared
        // before the move, and if no unit matches, the scene stays.
        if (unit.monsterId != status_.monsterId) continue;
        plan->monsterResult = 0;
        plan->monsterResultId.clear();
        plan->prepareToMoveUnitMap(status_.group, unit);
        AppController::getInstance()->replaceScene(
            [] { return Daily::UnitMap::createScene(Daily::UnitMap::BackToCollection); });
        return;
    }
}

} // namespace Monster
