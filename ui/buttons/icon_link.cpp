#include "ui/buttons/icon_link.h"

#include "ui/place.h"
#include "ui/text/line_label.h"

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
    auto* label = createLabel(text, style);
    float width = 0;
    for (Node* part : {icon, static_cast<Node*>(label)}) {
        place(this, part, {width, kHeight / 2}, anchor::left);
        width += part->getContentSize().width * part->getScale() + kGap;
    }
    setAnchorPoint({0, 0.5f});
    drawWithBlank({width, kHeight}, [whenTapped = std::move(whenTapped)](const std::string&) { whenTapped(); });
    setCascadeOpacity(true);
    pressBeganBlock = [this] { setOpacity(kPressedOpacity); };
    pressEndedBlock = [this] { setOpacity(255); };
    return true;
}
