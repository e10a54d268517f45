/*
 * Holds small builders and lookups for the screens of this area. Picture, skeleton and sound names
 * are completed here to full paths, so callers pass bare names: "btn_check" becomes
 * "Menu/thinking/btn_check.png". The rest sets up buttons and texts, and turns game and trophy
 * data into strings.
 */
#include "thinking/thinking_art.h"

#include "app/vesk_game_info_cc.h"
#include "audio/play_sound.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_font_manager.h"
#include "gamekit/buttons/button_utility.h"
#include "gamekit/spine_util.h"
#include "thinking/thinking_manager.h"
#include "ui/phone_scale.h"
#include "ui/text/line_label.h"

namespace Thinking
{

static const std::string kFolder = "Menu/thinking/";

Sprite* createPicture(const std::string& name)
{
    return Sprite::create(kFolder + name + ".png");
}

NineSlice* createStretched(const std::string& name, Size size)
{
    auto* picture = NineSlice::createCentered(kFolder + name + ".png");
    picture->setContentSize(size);
    picture->setCascadeOpacity(true);
    return picture;
}

Skeleton* createSkeleton(const std::string& name, const std::string& atlas)
{
    return SpineUtil::createSkeletonAnimation(kFolder + name + ".json", kFolder + atlas + ".atlas");
}

Button* createStretchedButton(const std::string& normal, const std::string& pressed, Size size)
{
    auto* button = Button::create(kFolder + normal + ".png", kFolder + pressed + ".png");
    Size picture = button->getPictureSize();
    button->setScale9Enabled(true);
    // The stretchable part is a single point in the middle, so the corners keep their shape: a 100
    // by 60 picture gets the insets {50, 30, 1, 1}.
    button->setCapInsets({picture.width / 2, picture.height / 2, 1, 1});
    button->setContentSize(size);
    button->setCascadeOpacity(true);
    return button;
}

Button* createDebugButton(const std::string& title)
{
    auto* button = Button::create();
    button->setTitleFontName(VeskFontManager::getInstance()->getVeskFontName());
    button->setTitleFontSize(40);
    button->setTitleColor({255, 0, 0});
    button->setTitleText(title);
    return button;
}

// Takes both the touch and the click listener of the widget, so setting either one afterwards
// would replace the shrinking or the action.
void shrinkWhilePressed(Widget* widget, float scale, std::function<void()> action)
{
    widget->setTouchEventListener([scale](Widget* sender, TouchEvent event) {
        HalvoGameCommon::ButtonUtility::touchWidgetScale(sender, event, {}, scale);
    });
    widget->setClickListener([action = std::move(action)](Widget*) { action(); });
}

// Starts from the style of a line but turns off its shrinking, so that a long text keeps fontSize.
VeskLabelV2* createParagraph(const std::string& text, float fontSize, Color color, float width, float spacing)
{
    VeskLabelV2::Property style = getLineStyle(fontSize, color, width);
    style.shrinkToFit = false;
    style.lineSpacing = spacing;
    return createLabel(text, style);
}

void playThinkingSound(const std::string& name)
{
    playSound("Sounds/thinking/" + name + ".mp3");
}

float getSideMargin()
{
    // Truncated to a whole number: a width of 1366 gives 99.7 and so 99.
    return isNarrowScreen() ? 80 : std::trunc(Director::getInstance()->getWinSize().width * 0.073f);
}

std::string getCategoryName(int group)
{
    return group >= 1 && group <= 3 ? getAppText("[think]game_category_" + std::to_string(group)) : "";
}

std::string getTrophyCount(int withheld)
{
    const auto* manager = ThinkingManager::getInstance();
    auto all = manager->getTrophyAll();
    auto earned =
        std::ranges::count_if(all, [&](const auto* trophy) { return manager->isTrophyActivated(trophy->name); });
    // With 4 of 12 earned and 1 withheld this gives "{3}/12". There is no lower bound, so withhold
    // no more than has been earned.
    return "{" + std::to_string(earned - withheld) + "}/" + std::to_string(all.size());
}

void logChoice(const VeskGameInfoCC* game, int level)
{
    VeskAnalytics::trackEvent("vmThinkingGameSelect",
                              ValueMap{{"gameName", Value(game->gameName)}, {"level", Value(level)}});
}

} // namespace Thinking
