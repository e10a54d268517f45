#include "games/stage/tangram/tangram_board.h"

namespace HalvoGameCommon::Tangram
{

bool Tangram_slot::init(int type, const Target& target, bool showsOutline)
{
    type_ = type;
    setContentSize({100, 100});
    setAnchorPoint(anchor::middle);
    setCascadeOpacity(true);
    setTarget(target);
    if (showsOutline) {
        int drawnAt = getPieceType(type).initialDegree;
        addPicture(this, "pre_piece_0" + std::to_string(type) + ".png", getMiddle(this), getBoxAnchor(type, drawnAt))
            ->setRotation(float(target.degree - drawnAt));
    }
    return true;
}

void Tangram_slot::setTarget(const Target& target)
{
    target_ = target;
    setPosition(getTargetPoint(type_, target));
}

bool Tangram_board::init(const Problem& problem, Size size)
{
    setContentSize(size);
    setCascadeOpacity(true);
    const Figure& figure = problem.figure;
    if (!figure.shapeImage.empty()) {
        Vec2 corner(figure.imageCorner.x, size.height - figure.imageCorner.y);
        addPicture(this, figure.shapeImage, corner, anchor::topLeft)->setName("silhouette");
        if (!figure.guideImage.empty()) {
            guide_ = addPicture(this, figure.guideImage, corner, anchor::topLeft);
            guide_->setName("guide");
            guide_->setOpacity(problem.showGuide ? 255 : 0);
        }
    }
    for (int type = 1; type <= kPieces; ++type)
        addChild(
            slots_.emplace_back(make<Tangram_slot>(type, figure.targets[size_t(type - 1)], figure.shapeImage.empty())));
    return true;
}

void Tangram_board::showHint()
{
    if (!guide_) return;
    Action* blink = act::sequence({act::fadeIn(0.1f), act::delay(0.1f), act::fadeOut(0.1f), act::delay(0.5f)});
    guide_->runAction(act::sequence({act::repeat(blink, 2), act::fadeIn(0.1f)}));
}

} // namespace HalvoGameCommon::Tangram
