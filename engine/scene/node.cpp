/*
 * Builds the tree of nodes: where each one lies, how it looks, when it is on the stage and in what
 * order it is drawn. A parent owns its children, while a child knows its parent by a plain pointer
 * that is cleared when they part. Entering, leaving and clean-up pass from parent to child.
 * Actions, callbacks and listeners live in the director's services under the node's address, and
 * the node pauses, resumes or drops them there. Drawing walks the tree with the transform built up
 * so far.
 */
#include "engine/scene/node.h"

#include <algorithm>
#include <utility>

#include "engine/action/action.h"
#include "engine/base/log.h"
#include "engine/drawing/renderer.h"
#include "engine/scene/director.h"
#include "engine/scene/events.h"
#include "engine/scene/scheduler.h"

namespace engine
{

static Scheduler* scheduler()
{
    return Director::getInstance()->getScheduler();
}
static ActionManager* actions()
{
    return Director::getInstance()->getActionManager();
}
static EventDispatcher* dispatcher()
{
    return Director::getInstance()->getEventDispatcher();
}

Node* Node::create()
{
    return make<Node>();
}

Node::~Node()
{
    // A child held elsewhere outlives its parent and must not point to it any more.
    for (auto& child : children_) child->parent_ = nullptr;
    // The services know the node by its bare address, so nothing may stay there under it.
    actions()->stopAll(this);
    scheduler()->unscheduleAll(this);
    dispatcher()->removeListeners(this);
}

// --- Place

void Node::setPosition(Vec2 position)
{
    position_ = position;
}
void Node::setAnchorPoint(Vec2 anchor)
{
    anchor_ = anchor;
}
void Node::setContentSize(Size size)
{
    size_ = size;
}
void Node::setScale(float x, float y)
{
    scale_ = {x, y};
}

// Only z really rotates. The turns around x and y are kept apart and shown as a narrowing of the
// other axis.
void Node::setRotation3D(float x, float y, float z)
{
    turnX_ = x;
    turnY_ = y;
    setRotation(z);
}

Affine Node::getNodeToParentTransform() const
{
    // The anchor in the node's own points; scaling and rotation go around it.
    Vec2 pivot;
    if (anchor_ != Vec2()) {
        Size size = getContentSize();
        pivot = {anchor_.x * size.width, anchor_.y * size.height};
    }
    float sx = scale_.x, sy = scale_.y, cosine = 1, sine = 0;
    // A turn of 60 degrees halves the width, as its cosine is 0.5; past 90 degrees the picture is
    // mirrored.
    if (turnY_ != 0) sx *= std::cos(radians(turnY_));
    if (turnX_ != 0) sy *= std::cos(radians(turnX_));
    if (rotation_ != 0) {
        cosine = std::cos(radians(rotation_));
        sine = std::sin(radians(rotation_));
    }
    // Where the pivot ends up in the parent. With the anchor ignored, the position means the
    // corner, so the pivot is added.
    Vec2 at = ignoreAnchor_ ? position_ + pivot : position_;
    Affine m{cosine * sx, -sine * sx, sine * sy, cosine * sy, at.x, at.y};
    // Shifts the result so that the pivot lands on that point. A 100 by 50 node with anchor (0.5,
    // 0.5), position (200, 100) and scale 2 has its pivot at (50, 25); its corner goes to (200 -
    // 100, 100 - 50) = (100, 50).
    m.tx -= m.a * pivot.x + m.c * pivot.y;
    m.ty -= m.b * pivot.x + m.d * pivot.y;
    // Multiplied from the right, so it acts first, in the node's own space.
    return additional_ == Affine() ? m : m * additional_;
}

Affine Node::getNodeToWorldTransform() const
{
    Affine m = getNodeToParentTransform();
    // Worked out anew on each call; every ancestor goes on the left.
    for (const Node* node = parent_; node; node = node->parent_) m = node->getNodeToParentTransform() * m;
    return m;
}

// In the parent's points and from the node's own size; children that stick out don't count.
Rect Node::getBoundingBox() const
{
    return getNodeToParentTransform().bounds({Vec2(), getContentSize()});
}

// --- Look

Color Node::getShownColor() const
{
    Color own = color_.withAlpha(opacity_);
    if (!parent_) return own;
    // A part takes over both from its parent, whatever the parent's cascade switches say.
    bool sharesOpacity = isPart_ || parent_->cascadeOpacity_, sharesColor = isPart_ || parent_->cascadeColor_;
    if (!sharesOpacity && !sharesColor) return own;
    Color above = parent_->getShownColor();
    // Opacity 128 under a parent shown with 128 gives 128 * 128 / 255 = 64.
    if (sharesOpacity) own.a = uint8_t(own.a * above.a / 255);
    if (sharesColor) {
        own.r = uint8_t(own.r * above.r / 255);
        own.g = uint8_t(own.g * above.g / 255);
        own.b = uint8_t(own.b * above.b / 255);
    }
    return own;
}

// --- Children

static unsigned nextArrival()
{
    // One counter for all nodes, so no two arrivals under a parent are equal and later ones lie in
    // front.
    static unsigned arrival = 0;
    return ++arrival;
}

bool Node::attach(Node* child, int z, bool isPart)
{
    // Starts with this node itself, so adding it to itself or to a descendant is refused. A ring
    // would keep the walks up to the root from ending.
    for (const Node* node = this; node; node = node->parent_) {
        if (node == child) {
            log("a node can't be its own child");
            return false;
        }
    }
    child->parent_ = this;
    child->z_ = z;
    child->arrival_ = nextArrival();
    child->isPart_ = isPart;
    return true;
}

void Node::enter(Node* child)
{
    // Off the stage the child waits for its parent's onEnter.
    if (!running_) return;
    child->onEnter();
    // Asked again, because the child may have left the stage in its own onEnter.
    if (settled_ && child->running_) child->onEnterTransitionDidFinish();
}

void Node::detach(Node* child, bool cleanup)
{
    // The child is already off the parent's list but keeps its parent pointer during these calls,
    // so getScene still works in them.
    if (child->running_) {
        child->onExitTransitionDidStart();
        child->onExit();
    }
    if (cleanup) child->cleanup();
    // A handler may have given the child to another parent by now; that link must stay.
    if (child->parent_ == this) child->parent_ = nullptr;
}

void Node::addChild(Node* child, int z, int tag)
{
    if (!child) return;
    // The old parent may hold the last reference.
    Ref<Node> keep(child);
    // Without clean-up, so actions and callbacks survive the move.
    if (child->parent_) child->removeFromParent(false);
    if (!attach(child, z)) return;
    child->tag_ = tag;
    children_.push_back(child);
    unsorted_ = true;
    enter(child);
}

void Node::addChild(Node* child, int z, std::string name)
{
    if (!child) return;
    child->setName(std::move(name));
    addChild(child, z);
}

void Node::removeChild(Node* child, bool cleanup)
{
    auto found = std::find_if(children_.begin(), children_.end(), [&](auto& c) { return c.get() == child; });
    if (found == children_.end()) return;
    // Taken off the list before any handler runs, which may then change the children freely.
    Ref<Node> keep = std::move(*found);
    children_.erase(found);
    detach(child, cleanup);
}

void Node::removeAllChildren(bool cleanup)
{
    std::vector<Ref<Node>> leaving;
    // Children that handlers add meanwhile go into the new list and stay.
    leaving.swap(children_);
    for (auto& child : leaving) detach(child, cleanup);
}

void Node::removeFromParent(bool cleanup)
{
    if (parent_) parent_->removeChild(this, cleanup);
}

// From back to front. The unique arrivals break every tie, so the sort needn't be stable.
void Node::sortByZ(std::vector<Ref<Node>>& children)
{
    std::sort(children.begin(), children.end(),
              [](auto& a, auto& b) { return a->z_ != b->z_ ? a->z_ < b->z_ : a->arrival_ < b->arrival_; });
}

void Node::sortChildren() const
{
    if (unsorted_) sortByZ(children_);
    unsorted_ = false;
}

// A reference to the live list: copy it before calling what may add, remove or reorder children.
const std::vector<Ref<Node>>& Node::getChildren() const
{
    sortChildren();
    return children_;
}

std::vector<Node*> Node::getDrawnChildren() const
{
    sortChildren();
    return {children_.begin(), children_.end()};
}

// Looks at direct children only; of several with this tag the rearmost is returned.
Node* Node::getChildByTag(int tag) const
{
    for (auto& child : getChildren())
        if (child->tag_ == tag) return child;
    return nullptr;
}

Node* Node::getChildByName(std::string_view name) const
{
    for (auto& child : getChildren())
        if (child->name_ == name) return child;
    return nullptr;
}

// Null when the root above this node isn't a scene.
Scene* Node::getScene() const
{
    const Node* top = this;
    while (top->parent_) top = top->parent_;
    return dynamic_cast<Scene*>(const_cast<Node*>(top));
}

// Without a parent the number is only noted, and addChild puts its own z in its place.
void Node::setLocalZOrder(int z)
{
    if (parent_)
        parent_->reorderChild(this, z);
    else
        z_ = z;
}

void Node::reorderChild(Node* child, int z)
{
    child->z_ = z;
    // A new arrival even for an unchanged z: the child moves in front of its siblings with the
    // same z.
    child->arrival_ = nextArrival();
    unsorted_ = true;
}

// --- On and off the stage

void Node::onEnter()
{
    // Set before any child is called, so that a child added from a handler enters at once through
    // enter.
    running_ = true;
    actions()->resume(this);
    scheduler()->resume(this);
    dispatcher()->resumeListeners(this);
    sortChildren();
    // Handlers may change the list, so a copy is walked; the test of the parent skips those that
    // have left.
    auto children = children_;
    for (auto& child : children)
        if (child->parent_ == this) child->onEnter();
}

void Node::onEnterTransitionDidFinish()
{
    // From now on a newly added child gets both calls at once.
    settled_ = true;
    auto children = children_;
    for (auto& child : children)
        if (child->parent_ == this && child->running_) child->onEnterTransitionDidFinish();
}

void Node::onExitTransitionDidStart()
{
    settled_ = false;
    auto children = children_;
    for (auto& child : children)
        if (child->parent_ == this && child->running_) child->onExitTransitionDidStart();
}

void Node::onExit()
{
    // Listeners need no pause of their own, as the dispatcher asks whether the node is running.
    running_ = settled_ = false;
    actions()->pause(this);
    scheduler()->pause(this);
    auto children = children_;
    for (auto& child : children)
        if (child->parent_ == this && child->running_) child->onExit();
}

// Reaches the whole subtree, on the stage or not. Actions and callbacks are dropped here, whereas
// onExit only pauses them.
void Node::cleanup()
{
    stopAllActions();
    unscheduleAllCallbacks();
    auto children = children_;
    for (auto& child : children) child->cleanup();
}

// --- Actions

Action* Node::runAction(Action* action)
{
    // Off the stage the action starts paused and waits for onEnter.
    if (action) actions()->run(action, this, !running_);
    return action;
}

void Node::stopAllActions()
{
    actions()->stopAll(this);
}
void Node::stopAction(Action* action)
{
    actions()->stop(action);
}
void Node::stopActionByTag(int tag)
{
    actions()->stopByTag(tag, this);
}
Action* Node::getActionByTag(int tag) const
{
    return actions()->getByTag(tag, this);
}
int Node::getNumberOfRunningActions() const
{
    return actions()->getCount(this);
}

// --- Callbacks

void Node::scheduleUpdate()
{
    scheduler()->scheduleUpdate(
        [this](float seconds) {
            // The update may remove this node, which has to last until the call returns.
            Ref<Node> keep(this);
            update(seconds);
        },
        this, !running_);
}

void Node::unscheduleUpdate()
{
    scheduler()->unscheduleUpdate(this);
}

void Node::schedule(std::function<void(float)> callback, std::string key, float interval, unsigned repeats, float delay)
{
    scheduler()->schedule(
        [this, callback = std::move(callback)](float seconds) {
            Ref<Node> keep(this);
            callback(seconds);
        },
        this, std::move(key), interval, repeats, delay, !running_);
}

void Node::scheduleOnce(std::function<void(float)> callback, float delay, std::string key)
{
    // No repeats: the callback runs a single time after the delay.
    schedule(std::move(callback), std::move(key), 0, 0, delay);
}

void Node::scheduleOnce(std::function<void(float)> callback, float delay)
{
    // The counter makes each key different, such as "once 17", so pending calls don't share one.
    // The gaps this leaves between arrivals do no harm, since only their order counts.
    scheduleOnce(std::move(callback), delay, "once " + std::to_string(nextArrival()));
}

void Node::unschedule(std::string_view key)
{
    scheduler()->unschedule(this, key);
}
bool Node::isScheduled(std::string_view key) const
{
    return scheduler()->isScheduled(this, key);
}
void Node::unscheduleAllCallbacks()
{
    scheduler()->unscheduleAll(this);
}

// --- Drawing

bool Node::beginVisit(Renderer& renderer, const Affine& parentToWorld, Affine& toWorld)
{
    // True only on the second visit, which the renderer makes for a deferred node. Cleared before
    // the visibility test, so a node hidden in between doesn't carry the mark into the next frame.
    bool isItsTurn = std::exchange(deferred_, false);
    if (!isVisible()) return false;
    if (globalZ_ > 0 && !isItsTurn) {
        deferred_ = true; // comes back here at the end of the frame
        // The parent's transform goes along, so the later visit puts the node in the same place.
        renderer.defer(this, globalZ_, parentToWorld);
        return false;
    }
    toWorld = parentToWorld * getNodeToParentTransform();
    return true;
}

void Node::visitBehind(const std::vector<Ref<Node>>& sorted, Renderer& renderer, const Affine& toWorld)
{
    // Relies on the sorting: the first child with z 0 or more ends the loop.
    for (size_t i = 0; i < sorted.size() && sorted[i]->z_ < 0; ++i) sorted[i]->visit(renderer, toWorld);
}

void Node::visitInFront(const std::vector<Ref<Node>>& sorted, Renderer& renderer, const Affine& toWorld)
{
    for (size_t i = 0; i < sorted.size(); ++i)
        if (sorted[i]->z_ >= 0) sorted[i]->visit(renderer, toWorld);
}

void Node::visit(Renderer& renderer, const Affine& parentToWorld)
{
    Affine toWorld;
    // A hidden or deferred node takes its whole subtree with it.
    if (!beginVisit(renderer, parentToWorld, toWorld)) return;
    sortChildren();
    visitBehind(children_, renderer, toWorld);
    draw(renderer, toWorld);
    visitInFront(children_, renderer, toWorld);
}

} // namespace engine
