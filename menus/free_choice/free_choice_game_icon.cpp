#include "menus/free_choice/free_choice_game_icon.h"

#include "app/vesk_game_info_cc.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

static constexpr float kCrouch = 20, kJumpInHeights = 4;

static Sprite* createPart(const std::string& name)
{
    return Sprite::create("FreeChoice/freechoice_" + name + ".png");
}

static Action* after(float seconds, Action* action)
{
    return act::sequence({act::delay(seconds), action});
}

bool FreeChoiceGameIcon::init(VeskGameInfoCC* game)
{
    if (!Button::init()) return false;
    gameInfo_ = game;
    setName(game->gameName);
    setIgnoreContentAdaptWithSize(false);

    titleBar_ = createPart("image_titlebar_0" + std::to_string(randomInt(1, 4)));
    Size whole = createPart("image_frame_nonetooth")->getContentSize();
    setContentSize({whole.width, whole.height + titleBar_->getContentSize().height});

    shadow_ = place(this, createPart("image_frame_shadow"), {whole.width / 2, 7});
    legs_ = place(this, createPart("image_frame_leg_noneshadow"), {whole.width / 2, 53}, anchor::top);
    body_ = place(this, Node::create(), Vec2(whole) / 2 + Vec2(0, 20));
    frame_ = createPart("image_frame_body_noneteeth");
    body_->setContentSize(frame_->getContentSize());
    place(body_, frame_, getMiddle(body_), anchor::middle, 10);
    place(body_, titleBar_, {getMiddle(body_).x, body_->getContentSize().height - 10}, anchor::bottom);

    setTitleAndImage(game->title, game->freeChoiceThumbnail);
    if (game->isNew || game->isUpdated) addRibbon(game->isNew ? "[game_state]new" : "[game_state]updated");
    return true;
}

void FreeChoiceGameIcon::setTitleAndImage(const std::string& title, const std::string& image)
{
    constexpr float kMargins = 30;
    Size room = titleBar_->getContentSize();
    auto* label = VeskLabel::createLabelToFitWidth(title, 40, {room.width - kMargins, room.height},
                                                   VeskFontManager::getInstance()->getVeskFontName(), {255, 249, 184});
    place(titleBar_, label, getMiddle(titleBar_));
    place(body_, Sprite::create(image), getMiddle(body_), anchor::middle, 9);
}

void FreeChoiceGameIcon::addRibbon(const std::string& textKey)
{
    place(titleBar_, createPart("newicon_ribbon_leftside"), {-18, 0}, anchor::middle, -1);
    place(titleBar_, createPart("newicon_ribbon_right_backside"), {titleBar_->getContentSize().width, 0},
          anchor::middle, -1);
    auto* front =
        place(frame_, createPart("newicon_ribbon_right_front"), Vec2(frame_->getContentSize()) - Vec2(77, 44));
    auto [width, height] = front->getContentSize();
    auto* label =
        VeskLabel::createLabelToFitWidth(getAppText(textKey), 40, {width - 32, height},
                                         VeskFontManager::getInstance()->getVeskRoundFontName(), Color::white);
    place(front, label, getMiddle(front));
}

void FreeChoiceGameIcon::jumpAway()
{
    Vec2 up(0, kJumpInHeights * getContentSize().height);
    body_->runAction(ease::cubicOut(act::moveBy(0.2f, {0, -kCrouch})));
    body_->runAction(after(0.15f, ease::out(act::moveBy(0.1f, {0, kCrouch}), 5)));
    for (Node* part : {body_, static_cast<Node*>(legs_)})
        part->runAction(after(0.2f, ease::cubicIn(act::moveBy(0.2f, up))));
    shadow_->runAction(act::sequence({ease::cubicOut(act::scaleTo(0.2f, 1.1f)), act::scaleTo(0.2f, 0.05f)}));
}

void FreeChoiceGameIcon::land()
{
    Vec2 down(0, -kJumpInHeights * getContentSize().height);
    body_->runAction(act::sequence({act::delay(0.2f), ease::cubicIn(act::moveBy(0.2f, down - Vec2(0, kCrouch))),
                                    ease::cubicIn(act::moveBy(0.2f, {0, kCrouch}))}));
    legs_->runAction(after(0.2f, ease::cubicIn(act::moveBy(0.2f, down))));
    shadow_->runAction(act::sequence({act::delay(0.2f), act::scaleTo(0.2f, 1.1f), act::scaleTo(0.2f, 1)}));
}
