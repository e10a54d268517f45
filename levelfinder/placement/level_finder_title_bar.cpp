#include "levelfinder/placement/level_finder_title_bar.h"

#include "app/app_controller.h"
#include "engine/widgets/button.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "levelfinder/placement/placement_art.h"
#include "ui/palette.h"
#include "ui/text/vesk_ui_text.h"

namespace LevelFinder
{

static Widget* createCaption(const std::string& key)
{
    auto* caption = VeskUIText::create(getAppText(key), VeskFontManager::getInstance()->getVeskFontName(), 40);
    caption->setTextColor({201, 188, 162});
    return caption;
}

bool LevelFinderTitleBar::init()
{
    row_ = createRow(palette::ink);
    add(createBackButton(getArt("button-exit-normal")), 12);
    return true;
}

void LevelFinderTitleBar::setGameName(const std::string&, int, bool)
{
    add(ImageView::create(getArt("image-topbar-depth-line")), 28);
    add(createCaption("PARENTS"), 23);
    add(ImageView::create(getArt("image-topbar-depth-line")), 37);
    add(createCaption("[user]level_test"), 10);
}

void LevelFinderTitleBar::add(Widget* widget, float rightMargin)
{
    row_->setParameter(widget, {.right = rightMargin});
    row_->addChild(widget);
}

void LevelFinderTitleBar::onLogoTouchEnd(Widget* sender, TouchEvent event)
{
    if (event == TouchEvent::ended) sender->setEnabled(false);
    Titlebar::onLogoTouchEnd(sender, event);
}

} // namespace LevelFinder
