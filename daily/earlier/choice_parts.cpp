#include "daily/earlier/choice_parts.h"

#include "daily/daily_v2_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/fitted_text.h"
#include "ui/text/line_label.h"

namespace levelchoice
{

char getSmallLetter(int level)
{
    return char('a' + level - 1);
}

std::string getRegularFont()
{
    return VeskFontManager::getInstance()->getVeskRegularFontName();
}

Node* addBox(Node* parent, Size size, Color color, Vec2 topLeft)
{
    Node* box = ColorLayer::create(color);
    box->setContentSize(size);
    return place(parent, box, topLeft - Vec2(0, size.height), anchor::bottomLeft);
}

Node* createParagraph(const std::string& text, float fontSize, Color color, Size box)
{
    auto style = getLineStyle(fontSize, color, box.width, getRegularFont());
    style.shrinkToFit = false;
    return createFittedText(text, style, box);
}

Node* createButton(const std::string& key, Color color, float height, float depth, std::function<void()> pressed)
{
    auto* button = VeskShiftButtonCC::create({317, height}, 4, depth, palette::paper, color, color);
    button->setTitle(getAppText(key), VeskFontManager::getInstance()->getVeskFontName(), 50, color);
    button->addPressedCallback(std::move(pressed));
    return button;
}

} // namespace levelchoice
