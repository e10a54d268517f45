/*
 * Builds a result card with a title, a done button and one hidden star for each star the game
 * brought, and supplies the actions that reveal them. initBoard has to run before addCounter,
 * because the counter's starting number is the child's total less the star sprites made there. The
 * action from createPop then shows one star and raises the counter to match it.
 */
#include "rewards/star_board_result.h"

#include <algorithm>

#include "app/app_controller.h"
#include "audio/play_sound.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "menus/star_count.h"
#include "ui/buttons/rounded_button.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

bool StarBoardResult::initBoard(const std::string& titleKey, const std::string& doneKey)
{
    constexpr float kTop = 170, kBottom = 320, kTitleSize = 128;
    constexpr Size kTitleBox{800, 200};
    constexpr Vec2 kTitle = kMiddle + Vec2(0, 344);
    constexpr int kFront = 3;
    if (!initOverlay()) return false;

    Size window = Director::getInstance()->getWinSize();
    board = NineSlice::create("menu_ui/result_image_bg.png", {0, kTop, kBoard.width, kBoard.height - kTop - kBottom});
    board->setContentSize(kBoard);
    // The board's centre starts on the window's top edge, so it needs a move downwards before the
    // whole card can be seen.
    place(this, board, {window.width / 2, window.height}, anchor::middle, kFront);

    addDoneButton(doneKey);
    auto* title = VeskLabel::createLabelToFitWidth(getAppText(titleKey), kTitleSize, kTitleBox,
                                                   VeskFontManager::getInstance()->getVeskExtraBoldFontName(),
                                                   Color::white, Align::center);
    place(board, title, kTitle);
    addStars();
    return true;
}

void StarBoardResult::addDoneButton(const std::string& key)
{
    constexpr Size kSize{434, 182};
    constexpr Vec2 kPlace = kMiddle - Vec2(0, 312);
    constexpr float kFontSize = 84;
    auto* button = RoundedButton::create(kSize, kSize.height / 2, palette::ink);
    button->addInner(palette::green);
    button->setTitle(getAppText(key), VeskFontManager::getInstance()->getVeskFontName(), kFontSize, palette::ink);
    button->setName("done");
    button->touchUpInsideBlock = [this] { pressDone(); };
    button->setPosition(kPlace);
    board->addChild(button);
}

// In the middle of the board, closer together when there are many.
void StarBoardResult::addStars()
{
    constexpr float kDistance = 120, kWidest = 0.8f * kBoard.width, kTiny = 0.01f;
    int count = AppController::getInstance()->getStarsCollected();
    Node* row = place(board, Node::create(), kMiddle);
    row->setName("stars");
    row->setContentSize(kBoard);
    // The distance between the outer stars' centres: 11 stars span 10 * 120 = 1200, more than the
    // widest 1177.6, so the row shrinks to about 0.98. Ten stars span 1080 and keep their size. A
    // single star has width 0, hence the check before the division.
    float width = float(count - 1) * kDistance;
    if (count > 1) row->setScale(std::min(1.f, kWidest / width));
    for (int i = 0; i < count; ++i) {
        auto* star = Sprite::create("menu_ui/main_image_topbar_start.png");
        star->setScale(kTiny);
        star->setVisible(false);
        stars.push_back(place(row, star, kMiddle + Vec2(float(i) * kDistance - width / 2, 0)));
    }
}

void StarBoardResult::addCounter(float height)
{
    const UserInfoCC* child = UserManagerCC::getInstance()->getCurrentUserInfo();
    // A total of 57 with 5 stars from this game starts at 52. Without a current child, or with a
    // total below the game's stars, it starts at 0.
    starsBefore_ = std::max(0, (child ? child->user.totalStars() : 0) - int(stars.size()));
    Size window = Director::getInstance()->getWinSize();
    counter_ = StarCount::create({window.width, height}, {0, window.height});
    counter_->setStarNumber(starsBefore_, false);
    addChild(counter_);
}

Action* StarBoardResult::createPop(size_t star)
{
    constexpr float kGrow = 0.15f, kSettle = 0.1f, kLarge = 1.1f;
    // Sets a number worked out from the star's index instead of adding one, so the first star
    // (index 0) always gives starsBefore_ + 1. The call runs when the star is at its largest, and
    // by then addCounter must have made counter_.
    auto count = [this, star] { counter_->setStarNumber(starsBefore_ + int(star) + 1, false); };
    return act::sequence({act::show(), act::scaleTo(kGrow, kLarge), act::call(count), act::scaleTo(kSettle, 1)});
}

Action* StarBoardResult::createChime()
{
    return act::call([] { playSound("Game_StarAddedtoTop.mp3"); });
}
