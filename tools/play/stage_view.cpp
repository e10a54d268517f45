#include "tools/play/stage_view.h"

#include <cxxabi.h>

#include <algorithm>
#include <cstdlib>
#include <typeinfo>

#include "app/app_controller.h"
#include "app/vesk_game_info_cc.h"
#include "engine/drawing/image.h"
#include "engine/drawing/label.h"
#include "engine/drawing/render_texture.h"
#include "engine/drawing/renderer.h"
#include "engine/scene/director.h"
#include "engine/widgets/edit_box.h"
#include "engine/widgets/layout.h"
#include "engine/widgets/text_field.h"

using namespace engine;

static constexpr int kLeastSeen = 26; // a tenth

std::vector<Node*> StageView::getRoots()
{
    Director* director = Director::getInstance();
    std::vector<Node*> roots;
    if (Node* scene = director->getRunningScene()) roots.push_back(scene);
    if (Node* overlay = director->getOverlay()) roots.push_back(overlay);
    return roots;
}

std::string StageView::getScreenName()
{
    const auto* app = AppController::getInstance();
    if (app->isInGame && app->currentGameInfo) return app->currentGameInfo->gameName;
    const Scene* scene = Director::getInstance()->getRunningScene();
    if (!scene) return "";
    bool isNamed = !scene->getName().empty() || scene->getChildren().empty();
    return isNamed ? scene->getName() : getClass(scene->getChildren().front());
}

static std::string withoutBlanks(const std::string& text)
{
    std::string kept;
    for (char c : text)
        if (!std::isspace((unsigned char)c)) kept += c;
    return kept;
}

std::string StageView::getText(const Node* node)
{
    if (auto* label = dynamic_cast<const Label*>(node)) return label->getString();
    if (auto* box = dynamic_cast<const EditBox*>(node)) return box->getText();
    if (auto* field = dynamic_cast<const TextField*>(node)) return field->getString();
    return "";
}

bool StageView::isShown(const Node* node)
{
    if (node->getShownColor().a < kLeastSeen) return false;
    for (; node; node = node->getParent())
        if (!node->isVisible()) return false;
    return true;
}

Rect StageView::getWorldBox(const Node* node)
{
    Rect box = node->getNodeToWorldTransform().bounds({Vec2(), node->getContentSize()});
    if (box.size.width > 0 || box.size.height > 0) return box;
    // Only its children have a size.
    bool any = false;
    for (Node* child : node->getDrawnChildren()) {
        Rect inner = getWorldBox(child);
        if (inner.size == Size()) continue;
        box = any ? box.unite(inner) : inner;
        any = true;
    }
    return box;
}

// Of a negative size when they are apart
static Rect intersect(const Rect& a, const Rect& b)
{
    float left = std::max(a.minX(), b.minX()), bottom = std::max(a.minY(), b.minY());
    return {left, bottom, std::min(a.maxX(), b.maxX()) - left, std::min(a.maxY(), b.maxY()) - bottom};
}

// What the window and the lists around a node leave open for it
static Rect getOpening(const Node* node)
{
    Rect opening({}, Director::getInstance()->getWinSize());
    auto narrow = [&](const Node* around, const Rect& own) {
        opening = intersect(opening, around->getNodeToWorldTransform().bounds(own));
    };
    for (node = node->getParent(); node; node = node->getParent()) {
        const auto* list = dynamic_cast<const Layout*>(node);
        if (list && list->isClippingEnabled()) narrow(node, {{}, node->getContentSize()});
        if (const auto* clip = dynamic_cast<const ClippingRectangleNode*>(node))
            narrow(node, clip->getClippingRegion());
    }
    return opening;
}

// Why it can't be seen whatever lies over it; "" when it can
static std::string getAbsence(const Node* node)
{
    if (!StageView::isShown(node)) return "is hidden";
    Size seen = intersect(StageView::getWorldBox(node), getOpening(node)).size;
    return seen.width < 0 || seen.height < 0 ? "is off the screen" : "";
}

// All the text on a node, in draw order
static std::string getWholeText(const Node* node)
{
    std::string text = withoutBlanks(StageView::getText(node));
    if (!text.empty()) return text;
    for (Node* child : node->getDrawnChildren())
        if (StageView::getText(child).empty() || getAbsence(child).empty()) text += getWholeText(child);
    return text;
}

Vec2 StageView::getPointOf(const Node* node)
{
    return intersect(getWorldBox(node), getOpening(node)).center();
}

bool StageView::isInOpening(const Node* node, Vec2 point)
{
    return getOpening(node).contains(point);
}

static void walk(Node* node, const std::function<void(Node*)>& visit)
{
    visit(node);
    for (Node* child : node->getDrawnChildren()) walk(child, visit);
}

static bool isAround(const Node* outer, const Node* inner)
{
    for (; inner; inner = inner->getParent())
        if (inner == outer) return true;
    return false;
}

// Of what is drawn there, given the way from the world to a picture of a single pixel
static int getAlphaAt(Vec2 point, const std::function<void(Renderer&, const Affine&)>& draw)
{
    static Ref<RenderTexture> pixel = RenderTexture::create(1, 1, false);
    if (!pixel) return 0;
    pixel->beginWithClear(Color::transparent);
    draw(*Director::getInstance()->getRenderer(), Affine::translation(0.5f - point.x, 0.5f - point.y));
    pixel->end();
    Ref<Image> image = pixel->createImage();
    return image ? image->getAlpha(0, 0) : 0;
}

// As the darkness around what a tutorial points at, which has a hole there
static bool isCutOffAt(const Node* node, Vec2 point)
{
    for (node = node->getParent(); node; node = node->getParent()) {
        const auto* clip = dynamic_cast<const ClippingNode*>(node);
        if (!clip || !clip->getStencil()) continue;
        int stencil = getAlphaAt(point, [&](Renderer& renderer, const Affine& toPicture) {
            clip->getStencil()->visit(renderer, toPicture * clip->getNodeToWorldTransform());
        });
        if ((stencil > 0) == clip->isInverted()) return true;
    }
    return false;
}

static int getAlphaAt(Node* node, Vec2 point)
{
    int alpha = getAlphaAt(point, [node](Renderer& renderer, const Affine& toPicture) {
        node->draw(renderer, toPicture * node->getNodeToWorldTransform());
    });
    return alpha > 0 && isCutOffAt(node, point) ? 0 : alpha;
}

// Siblings in one button or card
static bool isOneThing(const Node* a, const Node* b)
{
    const Node* parent = a->getParent();
    if (parent != b->getParent() || !parent) return false;
    Size window = Director::getInstance()->getWinSize(), size = StageView::getWorldBox(parent).size;
    return size.width < window.width || size.height < window.height;
}

Node* StageView::getCover(const Node* node, Vec2 point, int alpha, Neighbours neighbours) const
{
    if (!Director::getInstance()->getRenderer()) return nullptr;
    // In draw order: everything after the node, but what belongs to it.
    std::vector<Node*> after;
    bool passed = false;
    for (Node* root : getRoots()) {
        walk(root, [&](Node* other) {
            if (other == node)
                passed = true;
            else if (passed && !isAround(node, other) && !isAround(other, node))
                after.push_back(other);
        });
    }
    for (auto other = after.rbegin(); other != after.rend(); ++other) {
        bool sized = (*other)->getContentSize() != Size();
        bool near = (!sized || getWorldBox(*other).contains(point)) && getOpening(*other).contains(point);
        if (!near || !isShown(*other)) continue;
        bool mayBelong = neighbours == Neighbours::belong || !getText(node).empty() || !getText(*other).empty();
        if (!(mayBelong && isOneThing(node, *other)) && getAlphaAt(*other, point) > alpha) return *other;
    }
    return nullptr;
}

Node* StageView::getFrontAt(Vec2 point)
{
    constexpr int kLeastAlpha = 64;
    std::vector<Node*> all;
    for (Node* root : getRoots()) walk(root, [&](Node* node) { all.push_back(node); });
    for (auto node = all.rbegin(); node != all.rend(); ++node) {
        bool sized = (*node)->getContentSize() != Size();
        bool near = (!sized || getWorldBox(*node).contains(point)) && getOpening(*node).contains(point);
        if (near && isShown(*node) && getAlphaAt(*node, point) > kLeastAlpha) return *node;
    }
    return nullptr;
}

Node* StageView::getThingAt(Vec2 point)
{
    constexpr float kMostPart = 0.25f; // of the window
    Size most = Director::getInstance()->getWinSize() * kMostPart;
    Node* thing = nullptr;
    for (Node* node = getFrontAt(point); node; node = node->getParent()) {
        Size size = getWorldBox(node).size;
        if (size.width > most.width || size.height > most.height) break;
        thing = node;
    }
    return thing;
}

bool StageView::isTouchedAt(const Node* thing, Vec2 point)
{
    return isInOpening(thing, point) && isAround(thing, getFrontAt(point));
}

std::string StageView::getObstacle(const Node* node) const
{
    if (std::string absence = getAbsence(node); !absence.empty()) return absence;
    Node* cover = getCover(node, getPointOf(node), 230);
    return cover ? "is behind " + describe(cover) : "";
}

std::vector<Node*> StageView::findAll(const std::string& what)
{
    std::vector<Node*> found;
    bool byName = what.size() > 1 && what[0] == '#';
    std::string wanted = byName ? what.substr(1) : withoutBlanks(what);
    for (Node* root : getRoots())
        walk(root, [&](Node* node) {
            if (byName ? node->getName() == wanted : getWholeText(node) == wanted) found.push_back(node);
        });
    // What is drawn last lies in front; of nested ones the inner.
    std::reverse(found.begin(), found.end());
    return found;
}

Node* StageView::find(const std::string& what, std::string& reason) const
{
    reason = "isn't there";
    for (Node* node : findAll(what)) {
        reason = getObstacle(node);
        if (reason.empty()) return node;
    }
    return nullptr;
}

std::vector<std::string> StageView::getSeenTexts() const
{
    std::vector<std::string> texts;
    std::function<void(Node*)> add = [&](Node* node) {
        std::string text = getText(node);
        auto children = node->getDrawnChildren();
        // Some texts are a label a word.
        bool words = text.empty() &&
                     std::all_of(children.begin(), children.end(), [](Node* child) { return !getText(child).empty(); });
        for (Node* child : children)
            if (words)
                text += (text.empty() ? "" : " ") + getText(child);
            else
                add(child);
        if (!text.empty() && getObstacle(node).empty()) texts.push_back(text);
    };
    for (Node* root : getRoots()) add(root);
    return texts;
}

std::string StageView::getClass(const Node* node)
{
    int status = 0;
    char* demangled = abi::__cxa_demangle(typeid(*node).name(), nullptr, nullptr, &status);
    std::string name = demangled ? demangled : typeid(*node).name();
    std::free(demangled);
    if (name.starts_with("engine::")) name.erase(0, 8);
    return name;
}

std::string StageView::describe(const Node* node)
{
    std::string line = getClass(node);
    if (!node->getName().empty()) line += " #" + node->getName();
    if (std::string text = getText(node); !text.empty()) line += " \"" + text + "\"";
    return line;
}

std::string StageView::getTree(const std::string& what)
{
    std::string lines;
    std::function<void(const Node*, int)> add = [&](const Node* node, int depth) {
        Rect box = getWorldBox(node);
        char place[80];
        std::snprintf(place, sizeof place, "  (%.0f, %.0f) %.0f x %.0f%s", box.minX(), box.minY(), box.size.width,
                      box.size.height, node->isVisible() ? "" : "  hidden");
        lines += std::string(size_t(depth) * 2, ' ') + describe(node) + place + "\n";
        for (Node* child : node->getDrawnChildren()) add(child, depth + 1);
    };
    for (Node* node : what.empty() ? getRoots() : findAll(what)) add(node, 0);
    return lines;
}
