#include "levelfinder/leveltest/leveltest_art.h"

#include "engine/drawing/draw_node.h"
#include "foundation/vesk_font_manager.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/vesk_label.h"

namespace LevelTest
{

Size getArtSize(const std::string& name)
{
    return Sprite::create(getArt(name))->getContentSize();
}

float adaptToFont(float size)
{
    return VeskFontManager::getInstance()->isDyslexicFontApplied() ? 0.8f * size : size;
}

Label* createText(const std::string& text, float size, Size box, Color color, float outline)
{
    std::string font = VeskFontManager::getInstance()->getVeskSchoolFontV2Name();
    Label* label = VeskLabel::createLabelToFitWidth(text, size, box, font, color);
    label->setOutline(color, outline);
    return label;
}

Node* createDot(float radius, Color color)
{
    auto* dot = DrawNode::create();
    dot->setName("dot");
    dot->setContentSize({2 * radius, 2 * radius});
    dot->drawSolidCircle({radius, radius}, radius, color);
    return dot;
}

Node* createTenBox()
{
    Node* box = RoundedRect::create(kTenBox, 26, {10, 139, 205});
    for (int i = 0; i < 10; ++i) place(box, createDot(), {35 + 50.f * float(i), kTenBox.height / 2 + 2});
    return box;
}

Sprite* createImage(const leveltest_object_info& object)
{
    auto* image = Sprite::create(getArt(object.name));
    image->setName("image");
    if (object.size == "Custom") {
        image->setScaleX(object.width / image->getContentSize().width);
        image->setScaleY(object.height / image->getContentSize().height);
    } else {
        image->setScale(object.size == "Small" ? 0.6f : object.size == "Medium" ? 0.8f : 1);
    }
    return image;
}

std::vector<Vec2> scatter(Rect room, Size image, int count, int firstCell)
{
    std::vector<Vec2> corners;
    for (float gap : {40.f, 25.f, 12.f, 1.f}) {
        if (int(corners.size()) >= count) break;
        corners.clear();
        Vec2 cell(image.width + gap, image.height + gap);
        for (int row = firstCell; row < int(room.size.height / cell.y - 1); ++row)
            for (int column = firstCell; column < int(room.size.width / cell.x - 1); ++column)
                corners.push_back(room.origin + Vec2(float(column) * cell.x, float(row) * cell.y));
    }
    shuffle(corners);
    return corners;
}

} // namespace LevelTest
