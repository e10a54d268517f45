#include "art/film/film.h"

#include <algorithm>

#include "engine/drawing/image.h"
#include "engine/drawing/label.h"
#include "engine/drawing/renderer.h"
#include "engine/scene/director.h"
#include "engine/scene/layer.h"
#include "engine/scene/view.h"

using namespace engine;

static constexpr float kWidth = 1600, kTitle = 26;

void Film::add(Node* moment, const Rect& box)
{
    rows_.back().moments.push_back(moment);
    if (box.size == Size()) return;
    box_ = std::exchange(isEmpty_, false) ? box : box_.unite(box);
}

Size Film::cell() const
{
    size_t most = 1;
    for (const Row& row : rows_) most = std::max(most, row.moments.size());
    float width = kWidth / float(most);
    return {width, std::clamp(width * box_.size.height / std::max(box_.size.width, 1.f) + 10, 40.f, width * 1.5f)};
}

void Film::save(const std::string& path) const
{
    Size size(kWidth, float(rows_.size()) * (cell().height + kTitle));
    auto* director = Director::getInstance();
    director->setView(nullptr);
    auto view = View::create("", size, {}, true);
    if (!view) return;
    view->setDesignResolution(size);
    director->setView(std::move(view));

    auto* stage = ColorLayer::create(Color(120, 190, 225));
    for (size_t row = 0; row < rows_.size(); ++row)
        drawRow(stage, rows_[row], size.height - float(row + 1) * (cell().height + kTitle));
    auto& renderer = *director->getRenderer();
    renderer.drawWhole([&] { stage->visit(renderer, {}); });
    renderer.capture()->save(path);
}

void Film::drawRow(Node* stage, const Row& row, float y) const
{
    Size size = cell();
    float scale = std::min({1.f, size.width / box_.size.width, size.height / box_.size.height});
    for (size_t i = 0; i < row.moments.size(); ++i) {
        auto* place = Node::create();
        place->setScale(scale);
        place->setPosition(size.width * (float(i) + 0.5f) - box_.midX() * scale,
                           y + size.height / 2 - box_.midY() * scale);
        place->addChild(row.moments[i]);
        stage->addChild(place);
    }
    auto* title = Label::createWithSystemFont(row.title, "Helvetica", 18);
    title->setAnchorPoint({0, 0});
    title->setPosition(4, y + size.height);
    stage->addChild(title);
}
