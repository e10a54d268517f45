#include "ui/buttons/text_link.h"

#include "ui/buttons/picture_button.h"
#include "ui/text/line_label.h"

static constexpr int kPressedOpacity = 120;

TextLink* TextLink::create(const std::string& text, VeskLabelV2::Property style, std::function<void()> whenTapped)
{
    return make<TextLink>(text, std::move(style), std::move(whenTapped));
}

bool TextLink::init(const std::string& text, VeskLabelV2::Property style, std::function<void()> whenTapped)
{
    if (!Node::init()) return false;
    style.underlineHighlight = true;
    auto* label = createLabel("{" + text + "}", style);
    addChild(label);
    setContentSize(label->getBoundingBox().size);

    auto* area = VeskPushButton::create();
    area->drawWithBlank(
        getContentSize(), [whenTapped = std::move(whenTapped)](const std::string&) { whenTapped(); }, true, true);
    area->pressBeganBlock = [label] { label->setOpacity(kPressedOpacity); };
    area->pressEndedBlock = [label] { label->setOpacity(255); };
    addChild(area);
    return true;
}

VeskPushButton* TextLink::addToRun(VeskLabelV2* text, int run, std::function<void()> whenTapped)
{
    Rect place = text->getHLArea(run);
    auto* area = createTouchArea(place.size, std::move(whenTapped));
    area->setPosition(place.origin);
    text->addChild(area);
    return area;
}
