#include "parents/common/privacy_card.h"

#include <algorithm>

#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/rounded_rect.h"
#include "ui/text/vesk_label.h"

static constexpr float kButtonWidth = 317, kWideButtonWidth = 500, kButtonHeight = 116, kButtonGap = 80;
static constexpr float kWidthPerByte = 15;

Node* PrivacyCard::createText(const Text& text, float widest) const
{
    std::string font = VeskFontManager::getInstance()->getVeskFontName();
    Color color = text.look == Text::title || text.look == Text::subtitle ? kHeading : palette::ink;
    Size box(text.look == Text::subtitle ? widest * 2 / 3 : widest - 2 * margin, 0);
    if (text.look == Text::paragraph)
        return VeskLabel::createLabelMultiline(getAppText(text.key), text.size, box, font, color);
    return VeskLabel::createLabelToFitWidth(getAppText(text.key), text.size, box, font, color);
}

Node* PrivacyCard::createButton(const Choice& choice, float widest) const
{
    std::string title = getAppText(choice.key);
    float width = kButtonWidth;
    if (choice.wide) {
        float room = widest - 2 * margin - kButtonGap - kWideButtonWidth;
        width = std::max(kWideButtonWidth, std::min(room, kWidthPerByte * float(title.size())));
    }
    auto* button =
        VeskShiftButtonCC::create({width, kButtonHeight}, 4, 8, palette::paper, palette::blue, palette::blue);
    button->setTitle(title, VeskFontManager::getInstance()->getVeskFontName(), 50, kHeading);
    button->addPressedCallback(choice.action);
    return button;
}

static Size getShownSize(const Node* node)
{
    return node->getContentSize() * node->getScale();
}

RoundedRect* PrivacyCard::draw(float widest) const
{
    std::vector<Node*> lines, buttons;
    Size size(asWideAsTexts ? 0 : widest, margin + kButtonHeight + bottom);
    for (const Text& text : texts) {
        lines.push_back(createText(text, widest));
        size.height += getShownSize(lines.back()).height + text.gapBelow;
        size.width = std::max(size.width, getShownSize(lines.back()).width + 2 * margin);
    }
    auto* card = RoundedRect::create(size, margin / 2, Color::white);

    float y = size.height - margin;
    for (size_t i = 0; i < lines.size(); ++i) {
        bool left = texts[i].look == Text::leftLine;
        float height = getShownSize(lines[i]).height;
        lines[i]->setAnchorPoint({left ? 0 : 0.5f, 0.5f});
        lines[i]->setPosition(left ? margin : size.width / 2, y - height / 2);
        card->addChild(lines[i]);
        y -= height + texts[i].gapBelow;
    }

    float row = -kButtonGap;
    for (const Choice& choice : choices) {
        buttons.push_back(createButton(choice, widest));
        row += getShownSize(buttons.back()).width + kButtonGap;
    }
    float x = (size.width - row) / 2;
    for (Node* button : buttons) {
        float width = button->getContentSize().width;
        button->setPosition(x + width / 2, y - kButtonHeight / 2);
        card->addChild(button);
        x += width + kButtonGap;
    }
    return card;
}
