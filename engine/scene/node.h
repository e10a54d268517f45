#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/color.h"
#include "engine/base/geometry.h"
#include "engine/base/object.h"

namespace engine
{

class Action;
class Renderer;
class Scene;

// Everything on the stage: a place, a look, children, actions and callbacks.
class Node : public Object
{
public:
    static constexpr int kNoTag = -1;
    static constexpr unsigned kForever = 4294967295u;

    static Node* create();
    virtual bool init() { return true; }

    // --- Place. The anchor (fractions of the content size) sits at the position
    // and is the pivot of scale and rotation. Rotation is clockwise, in degrees.
    virtual void setPosition(Vec2 position);
    virtual void setPosition(float x, float y) { setPosition(Vec2(x, y)); }
    virtual void setPositionX(float x) { setPosition(Vec2(x, getPosition().y)); }
    virtual void setPositionY(float y) { setPosition(Vec2(getPosition().x, y)); }
    virtual Vec2 getPosition() const { return position_; }
    float getPositionX() const { return getPosition().x; }
    float getPositionY() const { return getPosition().y; }
    virtual void setAnchorPoint(Vec2 anchor);
    Vec2 getAnchorPoint() const { return anchor_; }
    // Layers ignore their anchor for the position: their corner sits there.
    // Setting an anchor on one turns this off.
    void setIgnoreAnchor(bool ignore) { ignoreAnchor_ = ignore; }
    bool isIgnoringAnchor() const { return ignoreAnchor_; }
    virtual void setContentSize(Size size);
    virtual Size getContentSize() const { return size_; }
    virtual void setScale(float scale) { setScale(scale, scale); }
    virtual void setScale(float x, float y);
    void setScaleX(float x) { setScale(x, scale_.y); }
    void setScaleY(float y) { setScale(scale_.x, y); }
    float getScale() const { return scale_.x; }
    float getScaleX() const { return scale_.x; }
    float getScaleY() const { return scale_.y; }
    virtual void setRotation(float degrees) { rotation_ = degrees; }
    float getRotation() const { return rotation_; }
    // Turns about the x and y axes show as a narrower, mirrored or upside-down node.
    void setRotation3D(float x, float y, float z);
    // Applied about the node's origin, on top of position, rotation and scale.
    void setAdditionalTransform(const Affine& transform) { additional_ = transform; }

    // In the parent's coordinates, after scale and rotation.
    Rect getBoundingBox() const;
    virtual Affine getNodeToParentTransform() const;
    Affine getNodeToWorldTransform() const;
    Vec2 convertToWorldSpace(Vec2 ownPoint) const { return getNodeToWorldTransform() * ownPoint; }
    Vec2 convertToNodeSpace(Vec2 worldPoint) const { return getNodeToWorldTransform().inverse() * worldPoint; }

    // --- Look. Tint and opacity reach the children only when cascading is on.
    virtual void setVisible(bool visible) { visible_ = visible; }
    virtual bool isVisible() const { return visible_; }
    virtual void setOpacity(int opacity) { opacity_ = uint8_t(opacity < 0 ? 0 : opacity > 255 ? 255 : opacity); }
    virtual int getOpacity() const { return opacity_; }
    virtual void setColor(Color tint) { color_ = tint.withAlpha(255); }
    virtual Color getColor() const { return color_; }
    virtual void setCascadeOpacity(bool cascade) { cascadeOpacity_ = cascade; }
    virtual void setCascadeColor(bool cascade) { cascadeColor_ = cascade; }
    bool isCascadingOpacity() const { return cascadeOpacity_; }
    // As drawn: own tint and opacity times what the ancestors pass down.
    Color getShownColor() const;

    // --- Children, drawn by z-order and then in order of addition. A negative z
    // lies behind the parent's own picture. Null adds nothing.
    void addChild(Node* child) { addChild(child, child ? child->getLocalZOrder() : 0); }
    void addChild(Node* child, int z) { addChild(child, z, child ? child->getTag() : kNoTag); }
    virtual void addChild(Node* child, int z, int tag);
    void addChild(Node* child, int z, std::string name);
    virtual void removeChild(Node* child, bool cleanup = true);
    void removeChildByName(std::string_view name, bool cleanup = true) { removeChild(getChildByName(name), cleanup); }
    virtual void removeAllChildren(bool cleanup = true);
    virtual void removeFromParent(bool cleanup = true);
    // In draw order.
    virtual const std::vector<Ref<Node>>& getChildren() const;
    // With those that a class keeps apart; for looking at the stage from outside.
    virtual std::vector<Node*> getDrawnChildren() const;
    int getChildrenCount() const { return int(getChildren().size()); }
    Node* getChildByTag(int tag) const;
    Node* getChildByName(std::string_view name) const;
    // auto* label = panel->getChildByName<Label>("title");
    template <class T>
    T* getChildByName(std::string_view name) const
    {
        return dynamic_cast<T*>(getChildByName(name));
    }
    Node* getParent() const { return parent_; }
    Scene* getScene() const;
    void setLocalZOrder(int z);
    int getLocalZOrder() const { return z_; }
    // The same z puts the child in front of its equals.
    virtual void reorderChild(Node* child, int z);
    // Above 0: drawn over everything at 0, wherever it hangs in the tree.
    void setGlobalZOrder(float z) { globalZ_ = z; }
    float getGlobalZOrder() const { return globalZ_; }

    void setTag(int tag) { tag_ = tag; }
    int getTag() const { return tag_; }
    void setName(std::string name) { name_ = std::move(name); }
    const std::string& getName() const { return name_; }
    void setUserObject(Object* object) { userObject_ = object; }

    // --- On and off the stage. Overriders call the base, which goes on to the children.
    virtual void onEnter();
    virtual void onEnterTransitionDidFinish();
    virtual void onExitTransitionDidStart();
    virtual void onExit();
    bool isRunning() const { return running_; }
    // Ends the actions and callbacks of the subtree. Touch listeners stay.
    virtual void cleanup();

    // --- Actions. Nothing happens inside the call; the first step is the next frame's.
    // An action that is running already starts afresh here.
    Action* runAction(Action* action);
    void stopAllActions();
    void stopAction(Action* action);
    void stopActionByTag(int tag);
    Action* getActionByTag(int tag) const;
    int getNumberOfRunningActions() const;

    // --- Callbacks; they wait while the node is off the stage.
    void scheduleUpdate();
    void unscheduleUpdate();
    virtual void update(float) {}
    // 0 seconds: the next frame.
    void scheduleOnce(std::function<void(float)> callback, float delay, std::string key);
    void scheduleOnce(std::function<void(float)> callback, float delay); // a key of its own
    // `repeats` + 1 calls; an interval of 0 is every frame. A key that is already
    // scheduled runs on unchanged.
    void schedule(std::function<void(float)> callback, std::string key, float interval = 0, unsigned repeats = kForever,
                  float delay = 0);
    void unschedule(std::string_view key);
    bool isScheduled(std::string_view key) const;
    void unscheduleAllCallbacks();

    // --- Drawing. visit() draws the children behind, the node and the children in
    // front; draw() only the node itself, in its own coordinates.
    virtual void visit(Renderer& renderer, const Affine& parentToWorld);
    virtual void draw(Renderer&, const Affine& /*nodeToWorld*/) {}

    Node() = default;

    // Which of two siblings with the same z was added, or brought to the front, later.
    unsigned getArrival() const { return arrival_; }

protected:
    ~Node() override;

    // What adding and removing a child comes down to, for classes that keep some
    // children apart from getChildren(). A part of its parent always shares the
    // parent's tint and opacity.
    bool attach(Node* child, int z, bool isPart = false);
    void enter(Node* child); // when the parent is on the stage
    void detach(Node* child, bool cleanup);
    static void sortByZ(std::vector<Ref<Node>>& children);
    // Draws children up to the first z of 0 or more, or from there on.
    static void visitBehind(const std::vector<Ref<Node>>& sorted, Renderer& renderer, const Affine& toWorld);
    static void visitInFront(const std::vector<Ref<Node>>& sorted, Renderer& renderer, const Affine& toWorld);
    // The node's own place in visit(): whether it draws at all, now, and where.
    bool beginVisit(Renderer& renderer, const Affine& parentToWorld, Affine& toWorld);

    Vec2 position_, anchor_, scale_{1, 1};
    Size size_;
    float rotation_ = 0, turnX_ = 0, turnY_ = 0;
    bool ignoreAnchor_ = false;

private:
    friend class PhysicsBody;

    void sortChildren() const;

    Affine additional_;
    bool visible_ = true, cascadeOpacity_ = false, cascadeColor_ = false, running_ = false, settled_ = false,
         deferred_ = false, isPart_ = false;
    mutable bool unsorted_ = false;
    uint8_t opacity_ = 255;
    Color color_;
    float globalZ_ = 0;
    int z_ = 0, tag_ = kNoTag;
    unsigned arrival_ = 0;
    mutable std::vector<Ref<Node>> children_;
    Node* parent_ = nullptr;
    std::string name_;
    Ref<Object> userObject_, physicsBody_;
};

} // namespace engine
