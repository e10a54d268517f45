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
    gameInfo = game;
    setName(game->gameName);
    setIgnoreContentAdaptWithSize(false);

    titleBar = createPart("image_titlebar_0" + std::to_string(randomInt(1, 4)));
    Size whole = createPart("image_frame_nonetooth")->getContentSize();
    setContentSize({whole.width, whole.height + titleBar->getContentSize().height});

    shadow = place(this, createPart("image_frame_shadow"), {whole.width / 2, 7});
    legs = place(this, createPart("image_frame_leg_noneshadow"), {whole.width / 2, 53}, anchor::top);
    body = place(this, Node::create(), Vec2(whole) / 2 + Vec2(0, 20));
    frame = createPart("image_frame_body_noneteeth");
    body->setContentSize(frame->getContentSize());
    place(body, frame, getMiddle(body), anchor::middle, 10);
    place(body, titleBar, {getMiddle(body).x, body->getContentSize().height - 10}, anchor::bottom);

    setTitleAndImage(game->title, game->freeChoiceThumbnail);
    if (game->isNew || game->isUpdated) addRibbon(game->isNew ? "[game_state]new" : "[game_state]updated");
    return true;
}

void FreeChoiceGameIcon::setTitleAndImage(const std::string& title, const std::string& image)
{
    constexpr float kMargins = 30;
    Size room = titleBar->getContentSize();
    auto* label = VeskLabel::createLabelToFitWidth(title, 40, {room.width - kMargins, room.height},
                                                   VeskFontManager::getInstance()->getVeskFontName(), {255, 249, 184});
    place(titleBar, label, getMiddle(titleBar));
    place(body, Sprite::create(image), getMiddle(body), anchor::middle, 9);
}

void FreeChoiceGameIcon::addRibbon(const std::string& textKey)
{
    place(titleBar, createPart("newicon_ribbon_leftside"), {-18, 0}, anchor::middle, -1);
    place(titleBar, createPart("newicon_ribbon_right_backside"), {titleBar->getContentSize().width, 0}, anchor::middle,
          -1);
    auto* front = place(frame, createPart("newicon_ribbon_right_front"), Vec2(frame->getContentSize()) - Vec2(77, 44));
    auto [width, height] = front->getContentSize();
    auto* label =
        VeskLabel::createLabelToFitWidth(getAppText(textKey), 40, {width - 32, height},
                                         VeskFontManager::getInstance()->getVeskRoundFontName(), Color::white);
    place(front, label, getMiddle(front));
}

void FreeChoiceGameIcon::jumpAway()
{
    Vec2 up(0, kJumpInHeights * getContentSize().height);
    body->runAction(ease::cubicOut(act::moveBy(0.2f, {0, -kCrouch})));
    body->runAction(after(0.15f, ease::out(act::moveBy(0.1f, {0, kCrouch}), 5)));
    for (Node* part : {body, static_cast<Node*>(legs)})
        part->runAction(after(0.2f, ease::cubicIn(act::moveBy(0.2f, up))));
    shadow->runAction(act::sequence({ease::cubicOut(act::scaleTo(0.2f, 1.1f)), act::scaleTo(0.2f, 0.05f)}));
}

void FreeChoiceGameIcon::land()
{
    Vec2 down(0, -kJumpInHeights * getContentSize().height);
    body->runAction(act::sequence({act::delay(0.2f), ease::cubicIn(act::moveBy(0.2f, down - Vec2(0, kCrouch))),
                                   ease::cubicIn(act::moveBy(0.2f, {0, kCrouch}))}));
    legs->runAction(after(0.2f, ease::cubicIn(act::moveBy(0.2f, down))));
    shadow->runAction(act::sequence({act::delay(0.2f), act::scaleTo(0.2f, 1.1f), act::scaleTo(0.2f, 1)}));
}
