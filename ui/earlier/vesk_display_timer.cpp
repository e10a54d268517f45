#include "ui/earlier/vesk_display_timer.h"

#include <cstdio>

#include "foundation/vesk_font_manager.h"
#include "ui/palette.h"
#include "ui/text/vesk_label.h"

VeskDisplayTimer* VeskDisplayTimer::create()
{
    return make<VeskDisplayTimer>();
}

bool VeskDisplayTimer::init()
{
    if (!Node::init()) return false;
    label_ = VeskLabel::createLabelWithRightAlignment(
        "", 70, {}, VeskFontManager::getInstance()->getVeskSemiBoldFontName(), palette::ink);
    label_->setAnchorPoint({0, 1});
    addChild(label_);
    update(0.0);
    return true;
}

void VeskDisplayTimer::setTimer(double seconds)
{
    currentTime_ = seconds;
    update(seconds);
}

void VeskDisplayTimer::start(float interval)
{
    schedule([this](float) { setTimer(currentTime_ - 1); }, "ticktock", interval);
}

void VeskDisplayTimer::stop()
{
    unschedule("ticktock");
    update(0.0);
}

void VeskDisplayTimer::update(double seconds)
{
    int time = int(seconds);
    char text[40];
    std::snprintf(text, sizeof text, "%02d:%02d:%02d", time / 3600, time % 3600 / 60, time % 60);
    label_->setString(text);
}
