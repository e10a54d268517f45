/*
 * Builds the two sides of a monster's card from the child's record and turns it over by squeezing
 * it flat. The record is read into a status that decides the front: a hidden shape for a monster
 * not met, an animation for one met, a still picture for one captured. The back is built only when
 * the card turns, and shows either the date of the catch or a button for the challenge. A refresh
 * reads the record again and makes a new front where needed.
 */
#include "rewards/earlier/monster_card.h"

#include "app/app_controller.h"
#include "audio/play_sound.h"
#include "engine/base/clock.h"
#include "engine/widgets/button.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_time_converter.h"
#include "foundation/vesk_util.h"
#include "rewards/earlier/monster_animation_view.h"
#include "rewards/monsters/card.h"
#include "rewards/monsters/monster_figure.h"
#include "rewards/prize_popup.h"
#include "tables/monster_collection_cc.h"
#include "ui/buttons/rounded_button.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/vesk_label.h"
#include "users/user_manager_cc.h"

static constexpr float kWidth = Monster::kCardSize.width, kHeight = Monster::kCardSize.height, kRadius = 44;
static constexpr Color kBeige{237, 231, 208}, kViolet{168, 70, 229};
static constexpr Vec2 kCorner{0, 0};

static VeskFontManager* fonts()
{
    return VeskFontManager::getInstance();
}

static void track(const std::string& event, const MonsterInformationCC* monster)
{
    VeskAnalytics::trackEvent(event, ValueMap{{"monsterId", Value(monster->monsterId)}});
}

MonsterCard* MonsterCard::create(MonsterInformationCC* monster)
{
    auto* card = make<MonsterCard>();
    card->initWithMonsterInfo(monster);
    return card;
}

// The monster must not be null, as its id is read at once for the status. Only the pointer is
// kept, so the monster has to outlive the card and the button callbacks that copy it.
void MonsterCard::initWithMonsterInfo(MonsterInformationCC* monster)
{
    monster_ = monster;
    setContentSize(Monster::kCardSize);
    setAnchorPoint(kCorner);
    content_ = place(this, Node::create(), getMiddle(this));
    content_->setContentSize(Monster::kCardSize);
    // Comes before the front is built, because colours, picture and texts all depend on it.
    status_ = checkStatus();
    createFrontView();
    setTouchEnabled(true);
    setClickListener([this](Widget*) { onPressed(); });
}

MonsterCard::Status MonsterCard::checkStatus() const
{
    auto* child = UserManagerCC::getInstance();
    const std::string& id = monster_->monsterId;
    auto parts = VeskUtil::split(id, '.');
    // An id of three parts also names a unit: 2.5.1 becomes UNIT.25.1. A unit finished at least
    // once makes the monster count as met, even if it was not presented.
    bool playedUnit = parts.size() == 3 && child->getUnitFinishNum("UNIT." + parts[0] + parts[1] + "." + parts[2]) > 0;
    return {child->isMonsterCaptured(id), child->isMonsterPresented(id) || playedUnit,
            child->getMonsterCaptureDate(id)};
}

// Replaces a side as a whole: the old node leaves the content, and the caller's pointer, passed by
// reference, is set to the new one. What it returns is the coloured panel inside the clipping
// node, so whatever is placed there is cut off at the card's rounded outline.
Node* MonsterCard::addPanel(Node*& side, Color color)
{
    if (side) side->removeFromParent();
    side = RoundedRect::createClippingNode(Monster::kCardSize, kRadius);
    content_->addChild(side);
    return place(side, RoundedRect::create(Monster::kCardSize, kRadius, color), kCorner, kCorner);
}

// --- The front

void MonsterCard::createFrontView()
{
    // The old animation goes away with the old front, so the pointer is cleared here; addPicture
    // sets it again only for a monster met but not captured.
    animationView_ = nullptr;
    Node* panel = addPanel(front_, Color::white);
    addPicture(panel);
    addTexts(panel);
    if (AppController::getInstance()->showDebug()) addDebugButtons(panel);
    // A back built earlier may be the side on show, so it is hidden to let the new front take
    // over.
    if (back_) back_->setVisible(false);
    showingFront_ = true;
}

void MonsterCard::addPicture(Node* panel)
{
    constexpr Color kHidden{144, 61, 225}, kMet{214, 208, 188}, kOfMission{242, 192, 79}, kCaught{84, 215, 255};
    bool isOfMission = monster_->category == MonsterCategoryEnum::mission;
    // The order decides: not met comes before everything else, then not captured, so the mission
    // colour is used only for a monster that is both met and captured.
    Color color = !status_.met ? kHidden : !status_.captured ? kMet : isOfMission ? kOfMission : kCaught;
    Node* top = place(panel, RoundedRect::create({kWidth, 0.65f * kHeight}, 1, color), {0, 0.35f * kHeight}, kCorner);

    int number = monster_->pictureNumber;
    if (!status_.met) {
        place(top, Sprite::create(formatText("MonsterSystem/MonsterCard/m%02d_hidden.png", number)), getMiddle(top));
    } else if (!status_.captured) {
        animationView_ = place(top, make<MonsterAnimationView>(), getMiddle(top), kCorner);
        animationView_->initWithMonsterIndex(number);
        animationView_->badge = Sprite::create(Monster::getCategoryIconPath(monster_->pictureCategory));
        animationView_->startAnimating();
    } else {
        // Added before the monster's own picture, so it lies behind it.
        if (monster_->category == MonsterCategoryEnum::daily)
            place(top, Sprite::create("MonsterSystem/Others/monster_card_2015summer_front.png"),
                  {kWidth / 2, top->getContentSize().height / 4});
        place(top,
              Sprite::create(formatText("MonsterSystem/MonsterCard/s%02d_%02d.png", number, monster_->pictureVariant)),
              getMiddle(top));
    }
}

// Mission monsters show their number as written. Others get at least two digits, so 7 becomes 07,
// and a text whose number comes out below 1 is shown unchanged.
static std::string getNumberText(const MonsterInformationCC& monster)
{
    if (monster.category == MonsterCategoryEnum::mission) return monster.displayNumber;
    int number = VeskUtil::stoi(monster.displayNumber);
    return getAppText("[monster]") + " " + (number >= 1 ? formatText("%02d", number) : monster.displayNumber);
}

void MonsterCard::addTexts(Node* panel)
{
    constexpr Color kHidden{151, 63, 236}, kInk{75, 30, 115};
    constexpr Size kInfo{kWidth, 0.48f * kHeight};
    Color color = status_.captured ? Color::white : status_.met ? kBeige : kHidden;
    // The strip begins a tenth of the card's height below the edge and is clipped there, so 0.38
    // of its 0.48 shows. The picture's panel begins at 0.35, which the strip therefore covers by
    // 0.03, leaving no gap.
    Node* info = place(panel, RoundedRect::create(kInfo, 1, color), {0, -0.1f * kHeight}, kCorner);
    Node* number = place(info,
                         VeskLabel::createLabelToFitWidth(getNumberText(*monster_), 30, {kWidth - 40, 60},
                                                          fonts()->getVeskSemiBoldFontName(), kInk),
                         {30, 0.8f * kInfo.height}, anchor::left);
    place(number,
          VeskLabel::createLabelToFitWidth(getAppText(monster_->nameKey), 48, {kWidth - 60, 80},
                                           fonts()->getVeskSemiBoldFontName(), kInk),
          {0, -5}, {0, 1});
}

void MonsterCard::addDebugButtons(Node* panel)
{
    constexpr Size kQuiz{150, 45}, kFlip{120, 45};
    auto add = [panel](const std::string& title, Size size, Vec2 spot, std::function<void()> pressed) {
        auto* button = place(panel, RoundedButton::create(size, size.height / 2, Color::white), spot);
        button->setTitle(title, fonts()->getVeskRegularFontName(), 24, Color::black);
        button->touchUpInsideBlock = std::move(pressed);
    };
    // The quiz buttons run down the right edge, each 65 below the one before: 45 of height and 20
    // of space.
    Vec2 spot(kWidth - kQuiz.width / 2 - 5, kHeight - kQuiz.height - 10);
    for (auto* quiz : MonsterCollectionCC::sharedCollection()->getAssessmentsForMonsterID(monster_->monsterId)) {
        add(quiz->assessmentId, kQuiz, spot, [this, quiz] {
            // The game starts a tenth of a second later, outside the button's own callback.
            scheduleOnce([quiz](float) { AppController::getInstance()->startMonsterGame(quiz); }, 0.1f, "quiz");
        });
        spot.y -= kQuiz.height + 20;
    }
    // Touches on the front do nothing while the monster is not met, so this button is the way to
    // see the back.
    if (!status_.met)
        add("Flip(test)", kFlip, {kFlip.width / 2 + 5, kHeight - kFlip.height - 5}, [this] { showFlipCard(); });
}

// --- The back

void MonsterCard::createBackView()
{
    Node* panel = addPanel(back_, kBeige);
    // The new back stays hidden until flip brings it up in the middle of the turn.
    back_->setVisible(false);
    place(panel,
          VeskLabel::createLabelMultiline(getAppText(monster_->descKey), 28, {kWidth - 60, kHeight - 20},
                                          fonts()->getVeskRegularFontName(), Color::black),
          {kWidth / 2 + 10, kHeight / 2 + 120});
    if (status_.captured)
        addCollected(panel);
    else
        addChallenge(panel);
}

void MonsterCard::addCollected(Node* panel)
{
    auto* check = Sprite::create("MonsterSystem/MonsterCard/monster_card_image_check.png");
    Vec2 checkPlace = getMiddle(check) + Vec2(40, 100);
    place(panel, check, checkPlace);

    bool isOfTutorial = monster_->displayNumber.starts_with("T");
    // Monsters whose number starts with T show the clock's present date, its microseconds cut to
    // whole seconds; the others show the recorded date of the catch.
    int64_t caught = isOfTutorial ? Clock::getInstance()->getMicroseconds() / 1'000'000
                                  : VeskTimeConverter::convert_GMT_timestamp_to_time(status_.captureDate);
    Vec2 first = checkPlace + Vec2(getMiddle(check).x + 14, 10);
    auto addLine = [panel](const std::string& text, Vec2 spot) {
        place(
            panel,
            VeskLabel::createLabelToFitWidth(text, 26, {kWidth - 16, 100}, fonts()->getVeskSemiBoldFontName(), kViolet),
            spot, anchor::left);
    };
    addLine(getAppText("Collected"), first);
    addLine(VeskTimeConverter::convert_time_to_mmddyyyy(caught), first - Vec2(0, 30));

    auto* again = place(panel, Button::create(), {checkPlace.x + 80, first.y - 80});
    again->setIgnoreContentAdaptWithSize(false);
    again->setTitleText(getAppText("[monster]ONCE MORE"));
    again->setTitleFontName(fonts()->getVeskFontName());
    again->setTitleFontSize(28);
    again->setTitleColor(kViolet);
    again->setContentSize({100, 60});
    // The callback holds the monster and not the card, so it needs nothing of the card once the
    // game takes over.
    again->setClickListener([monster = monster_](Widget*) {
        AppController::getInstance()->startMonsterGame(monster);
        track("vmMonsterAgain", monster);
    });
}

void MonsterCard::addChallenge(Node* panel)
{
    constexpr Size kSize{0.8f * kWidth, 80};
    auto* button =
        place(panel, RoundedButton::create(kSize, kSize.height / 2, palette::ink), {kWidth / 2, kSize.height});
    button->addInner(8, palette::yellow);
    button->setTitle(getAppText("[monster]CHALLENGE"), fonts()->getVeskFontName(), 36, palette::ink);
    button->touchUpInsideBlock = [monster = monster_] { AppController::getInstance()->startMonsterGame(monster); };
}

// --- What happens

void MonsterCard::onPressed()
{
    // The front of a monster not met can't be turned by touch. If its back is showing all the
    // same, as after the debug button, a touch still turns it to the front.
    if (!status_.met && showingFront_) return;
    track("vmMonsterSelect", monster_);
    if (showingFront_)
        showFlipCard();
    else
        flip(true);
}

void MonsterCard::showFlipCard()
{
    // Built anew for each such turn, so that the back agrees with the status last read; flip alone
    // would show an older back again.
    createBackView();
    flip(false);
}

void MonsterCard::flip(bool toFront)
{
    constexpr float kSqueeze = 0.15f;
    // Both sides must exist from here on, since show sets the visibility of each.
    if (!back_) createBackView();
    playSound("UISounds/Summer_FlipCardSFX.mp3");
    auto show = [this](bool theFront) {
        front_->setVisible(theFront);
        back_->setVisible(!theFront);
    };
    // If an earlier turn was cut off before its middle, this puts up the side it was heading for,
    // and the new turn starts from there.
    show(showingFront_);
    showingFront_ = toFront;
    setScale(1);
    content_->stopAllActions();
    // The sides change places when the content has no width, so the swap itself isn't seen: 0.15
    // seconds to close and as long to open. Stopping the old actions first keeps two turns from
    // pulling at the same scale.
    content_->runAction(act::sequence({act::scaleTo(kSqueeze, 0, 1), act::call([this, show] { show(showingFront_); }),
                                       act::scaleTo(kSqueeze, 1, 1)}));
}

void MonsterCard::refresh()
{
    Status before = std::exchange(status_, checkStatus());
    // With an unchanged status and the front on show nothing is rebuilt, so a running animation
    // goes on undisturbed. A card lying on its back gets a new front in any case, which also turns
    // it to the front without the squeeze.
    if (status_ != before || !showingFront_) createFrontView();
}

void MonsterCard::setHidden(bool hidden)
{
    // Comes before the animation is touched, because a refresh may replace the animation view or
    // drop it.
    if (!hidden) refresh();
    if (animationView_) hidden ? animationView_->stopAnimating() : animationView_->startAnimating();
    setVisible(!hidden);
}

// Without a current monster the popup is made with a null card. The card takes no touches here, so
// it can't be pressed to turn over.
VeskPopupViewCC* createCapturePopup()
{
    MonsterInformationCC* monster = AppController::getInstance()->currentMonster;
    MonsterCard* card = monster ? MonsterCard::create(monster) : nullptr;
    if (card) card->setTouchEnabled(false);
    if (card) card->setScale(1.2f);
    return createPrizePopup(card, getAppText("[daily]Captured!"), "");
}
