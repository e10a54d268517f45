#include "levelfinder/leveltest/leveltest_titlebar.h"

#include "engine/widgets/button.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "levelfinder/leveltest/leveltest_art.h"
#include "levelfinder/leveltest/leveltest_progress_indicator.h"
#include "ui/text/vesk_ui_text.h"

bool leveltest_titlebar::init()
{
    row_ = createRow({22, 163, 234});
    back_ = createBackButton(LevelTest::getArt("back_button"));
    back_->setScale(getContentSize().height / (back_->getContentSize().height + 30));
    row_->setParameter(back_, {.right = 10});
    row_->addChild(back_);
    progressIndicator = make<leveltest_ProgressIndicator>();
    return true;
}

void leveltest_titlebar::setGameName(const std::string&, int, bool)
{
    auto* title =
        VeskUIText::createUITextToFitWidth(getAppText("Level Test"), 40, {200, getContentSize().height},
                                           VeskFontManager::getInstance()->getVeskFontName(), {250, 253, 255});
    float overhang = std::max((back_->getScale() - 1) * back_->getContentSize().width, 0.f);
    row_->setParameter(title, {.left = overhang, .right = 10});
    row_->addChild(title);
    row_->setParameter(progressIndicator, {.left = 30});
    row_->addChild(progressIndicator);
}

void leveltest_titlebar::onLogoTouchEnd(Widget* sender, TouchEvent event)
{
    if (event == TouchEvent::ended) back_->setOpacity(120);
    Titlebar::onLogoTouchEnd(sender, event);
}
