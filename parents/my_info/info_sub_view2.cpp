#include "parents/my_info/info_sub_view2.h"

#include "parents/common/looks.h"
#include "ui/rounded_rect.h"

using namespace parents;

static constexpr Size kHeader{InfoSubView2::kSize.width, 138};
static constexpr float kRadius = 40;

InfoSubView2* InfoSubView2::create(const std::string& headerImage, const std::string& title)
{
    return make<InfoSubView2>(Sprite::create(headerImage), title);
}

InfoSubView2* InfoSubView2::create(Color headerColor, const std::string& title)
{
    auto* header = RoundedRect::create(kHeader, kRadius, headerColor);
    header->fillCorner(RoundedRect::bottomLeft);
    header->fillCorner(RoundedRect::bottomRight);
    return make<InfoSubView2>(header, title);
}

bool InfoSubView2::init(Node* header, const std::string& title)
{
    setContentSize(kSize);
    cursorY_ = kSize.height - kHeader.height;
    addChild(RoundedRect::create(kSize, kRadius, Color::white));
    place(this, header, {0, kSize.height}, anchor::topLeft);
    place(header, createLine(title, {semiBold, 60, palette::darkInk}, {kHeader.width - 100, 80}),
          {40, kHeader.height - 70}, anchor::left);
    return true;
}

Node* InfoSubView2::addSubInfoItem(float height, TopLineTypeEnum line)
{
    Node* item = place(this, createBox({kSize.width, height}), {0, cursorY_}, anchor::topLeft);
    cursorY_ -= height;
    if (line != TopLineTypeEnum::none)
        place(item,
              Sprite::create(line == TopLineTypeEnum::solid ? "MyInfo/myinfo_image_common_line.png"
                                                            : "MyInfo/myinfo_image_common_line_dot.png"),
              {kSize.width / 2, height}, anchor::top);
    return item;
}
