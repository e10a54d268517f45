#include <algorithm>

#include "engine/drawing/image.h"
#include "foundation/vesk_util.h"

Sprite* VeskUtil::createSpriteFill(const std::string& picture, Size size)
{
    Sprite* sprite = Sprite::create(picture);
    Size own = sprite->getContentSize();
    sprite->setScale(std::max(size.width / own.width, size.height / own.height));
    return sprite;
}

Sprite* VeskUtil::createSpriteFit(const std::string& picture, Size size)
{
    Sprite* sprite = Sprite::create(picture);
    Size own = sprite->getContentSize();
    sprite->setScale(std::min(size.width / own.width, size.height / own.height));
    return sprite;
}

template <class Visit>
static void visitAll(Node* node, const Visit& visit)
{
    visit(node);
    for (Node* child : node->getChildren()) visitAll(child, visit);
}

void VeskUtil::setOpacityAll(Node* node, int opacity)
{
    visitAll(node, [opacity](Node* each) {
        each->setCascadeOpacity(true);
        each->setOpacity(opacity);
    });
}

void VeskUtil::setCascadeOpacityEnabledAll(Node* node)
{
    visitAll(node, [](Node* each) { each->setCascadeOpacity(true); });
}

void VeskUtil::setTouchEnabledAll(Node* node, bool enabled)
{
    EventDispatcher* dispatcher = Director::getInstance()->getEventDispatcher();
    visitAll(node, [=](Node* each) { enabled ? dispatcher->resumeListeners(each) : dispatcher->pauseListeners(each); });
}

bool VeskUtil::isInvisibleAll(const Node* node)
{
    while (node && node->isVisible()) node = node->getParent();
    return node != nullptr;
}

static std::vector<Ref<Node>> getChildrenByTag(const Node* parent, int tag)
{
    std::vector<Ref<Node>> children = parent->getChildren();
    std::erase_if(children, [tag](Node* child) { return child->getTag() != tag; });
    return children;
}

void VeskUtil::removeChildNodeByTag(Node* parent, int tag)
{
    for (Node* child : getChildrenByTag(parent, tag)) parent->removeChild(child);
}

void VeskUtil::removeNodes(Node* parent, int tag)
{
    for (const Ref<Node>& child : getChildrenByTag(parent, tag)) {
        child->setVisible(false);
        parent->runAction(act::sequence({act::delay(0.01f), act::call([child] { child->removeFromParent(); })}));
    }
}

static Size getScaledSize(const Node* node)
{
    Size size = node->getContentSize();
    return {size.width * node->getScaleX(), size.height * node->getScaleY()};
}

Rect VeskUtil::getRect(const Node* node)
{
    Size size = getScaledSize(node);
    Vec2 anchor = node->getAnchorPoint(), position = node->getPosition();
    return {{position.x - anchor.x * size.width, position.y - anchor.y * size.height}, size};
}

bool VeskUtil::hitTestPoint(Node* node, Vec2 point, bool move)
{
    Vec2 own = node->convertToNodeSpace(point);
    Rect box({}, getScaledSize(node));
    if (!box.contains(own)) return false;
    if (move) node->setPosition(node->getPosition() + own - box.center());
    return true;
}

bool VeskUtil::hitTestObject(const Node* a, const Node* b)
{
    Vec2 corner = a->convertToNodeSpace(b->convertToWorldSpace({}));
    return Rect({}, getScaledSize(a)).intersects(Rect(corner, getScaledSize(b)));
}

Image* VeskUtil::getImageData(const std::string& picture)
{
    return Image::load(picture);
}

bool VeskUtil::isZeroPixel(const uint8_t* rgba)
{
    return rgba[0] == 0 && rgba[1] == 0 && rgba[2] == 0 && rgba[3] <= 9;
}

static int getWhole(float number)
{
    return number > 0 ? int(number) : 0;
}

static bool isSolid(const Image* image, int column, int row)
{
    if (column >= image->getWidth() || row >= image->getHeight()) return false;
    return !VeskUtil::isZeroPixel(image->getPixels() + 4 * (size_t(row) * size_t(image->getWidth()) + size_t(column)));
}

bool VeskUtil::hitTestPointExact(const Node* node, const std::string& picture, Vec2 point)
{
    return hitTestPointExact(node, getImageData(picture), point);
}

bool VeskUtil::hitTestPointExact(const Node* node, const Image* image, Vec2 point)
{
    if (!image || !node->getBoundingBox().contains(point)) return false;
    Vec2 own = node->convertToNodeSpace(point);
    return isSolid(image, getWhole(own.x) % image->getWidth(),
                   getWhole(float(image->getHeight()) - own.y) % image->getHeight());
}

bool VeskUtil::hitTestObjectExact(const Node* a, const std::string& pictureA, const Node* b,
                                  const std::string& pictureB)
{
    return hitTestObjectExact(a, getImageData(pictureA), b, getImageData(pictureB));
}

bool VeskUtil::hitTestObjectExact(const Node* a, const Image* imageA, const Node* b, const Image* imageB)
{
    Rect boxA = a->getBoundingBox(), boxB = b->getBoundingBox();
    Vec2 low(std::max(boxA.minX(), boxB.minX()), std::max(boxA.minY(), boxB.minY()));
    int width = getWhole(std::min(boxA.maxX(), boxB.maxX()) - low.x);
    int height = getWhole(std::min(boxA.maxY(), boxB.maxY()) - low.y);
    if (!imageA || !imageB || width == 0 || height == 0) return false;

    Vec2 corner(float(getWhole(low.x)), float(getWhole(low.y)));
    Vec2 inA = a->convertToNodeSpace(corner), inB = b->convertToNodeSpace(corner);
    auto isSolidAt = [](const Image* image, Vec2 own) {
        return isSolid(image, getWhole(own.x), getWhole(float(image->getHeight()) - own.y));
    };
    for (int y = 1; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            Vec2 offset{float(x), float(y)};
            if (isSolidAt(imageA, inA + offset) && isSolidAt(imageB, inB + offset)) return true;
        }
    return false;
}
