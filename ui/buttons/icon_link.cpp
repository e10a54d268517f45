#include "ui/buttons/icon_link.h"

IconLink* IconLink::create(Node* icon, const std::string& text, const VeskLabelV2::Property& style,
                           std::function<void()> whenTapped)
{
    return make<IconLink>(icon, text, style, std::move(whenTapped));
}

bool IconLink::init(Node* icon, const std::string& text, const VeskLabelV2::Property& style,
                    std::function<void()> whenTapped)
{
    constexpr float kGap = 10;
    constexpr int kPressedOpacity = 120;
    auto* label = VeskLabelV2::create();
    label->drawWithProperty(text, style);
    float width = 0;
    for (Node* part : {icon, static_cast<Node*>(label)}) {
        part->setAnchorPoint({0, 0.5f});
        part->setPosition(width, kHeight / 2);
        addChild(part);
        width += part->getContentSize().width * part->getScale() + kGap;
    }
    setAnchorPoint({0, 0.5f});
    drawWithBlank({width, kHeight}, [whenTapped = std::move(whenTapped)](const std::string&) { whenTapped(); });
    setCascadeOpacity(true);
    pressBeganBlock = [this] { setOpacity(kPressedOpacity); };
    pressEndedBlock = [this] { setOpacity(255); };
    return true;
}
