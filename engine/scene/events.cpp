/*
 * Keeps the registered listeners and hands touches, keys and named events to those that can hear
 * them. A registration is an Entry, held in one list in order of addition and, when bound to a
 * node, also under that node. Each delivery builds its own list of ready listeners from front to
 * back. A touch's beginning settles who claims it; its later phases go straight to those claimers,
 * found by touch id. Listeners for all touches come last, with the fingers nobody swallowed.
 * Handlers may change the registrations, so readiness is checked again before each call.
 */
#include "engine/scene/events.h"

#include <algorithm>
#include <map>
#include <unordered_map>

#include "engine/scene/director.h"
#include "engine/scene/node.h"
#include "engine/scene/one_finger_listener.h"

namespace engine
{

Touch* Touch::create(int id, Vec2 location)
{
    auto* touch = new Touch;
    touch->id_ = id;
    touch->location_ = touch->previous_ = touch->start_ = location;
    touch->autorelease();
    return touch;
}

// The old location becomes the previous one, so getDelta covers only the latest move: from (10,
// 10) to (13, 14) it is (3, 4). The start location stays.
void Touch::moveTo(Vec2 location)
{
    previous_ = location_;
    location_ = location;
}

template <class T>
static T* make()
{
    auto* listener = new T;
    listener->autorelease();
    return listener;
}

TouchListener* TouchListener::create()
{
    return make<TouchListener>();
}
OneFingerListener* OneFingerListener::create()
{
    return make<OneFingerListener>();
}
AllTouchesListener* AllTouchesListener::create()
{
    return make<AllTouchesListener>();
}
KeyListener* KeyListener::create()
{
    return make<KeyListener>();
}

// Copies the handlers and the swallowing, not the registration or the enabled state: the copy
// starts enabled and hears nothing until it is added itself.
TouchListener* TouchListener::clone() const
{
    auto* copy = create();
    copy->onTouchBegan = onTouchBegan;
    copy->onTouchMoved = onTouchMoved;
    copy->onTouchEnded = onTouchEnded;
    copy->onTouchCancelled = onTouchCancelled;
    copy->swallow_ = swallow_;
    return copy;
}

CustomListener* CustomListener::create(std::string event, std::function<void()> callback)
{
    auto* listener = make<CustomListener>();
    listener->event = std::move(event);
    listener->callback = std::move(callback);
    return listener;
}

namespace
{

// One registration. A listener that is added twice has two entries, each with its own node,
// priority and pause.
struct Entry : Object {
    Ref<EventListener> listener;
    // Not owned. The node's destructor calls removeListeners, which takes the entry out before the
    // pointer goes stale.
    Node* node; // null: fixed priority
    int priority = 0;
    // The removed mark is for lists built before the removal: they still hold the entry and must
    // skip it.
    bool paused = false, removed = false;
};

using Entries = std::vector<Ref<Entry>>;

// Where a node is drawn: the steps from the root down to it.
struct Place {
    bool overlay = false;
    float globalZ = 0;
    std::vector<std::pair<int, unsigned>> steps;

    explicit Place(const Node* node)
    {
        for (const Node* n = node; n; n = n->getParent()) {
            // The nearest non-zero global z on the way up counts, so children without their own
            // take over their ancestor's.
            if (globalZ == 0) globalZ = n->getGlobalZOrder();
            steps.emplace_back(n->getLocalZOrder(), n->getArrival());
            // Only the root can be the overlay; everything below it shares its place in front.
            if (!n->getParent()) overlay = n == Director::getInstance()->getOverlay();
        }
        // Gathered from the node upwards, but compared from the root down.
        std::reverse(steps.begin(), steps.end());
    }

    // Overlay first, then global z, then the first step where the paths part: the higher local z
    // wins, and for equal z the later arrival. Of siblings with steps (0, 5) and (0, 9) the second
    // is in front; one with (1, 2) is in front of both.
    bool isInFrontOf(const Place& other) const
    {
        if (overlay != other.overlay) return overlay;
        if (globalZ != other.globalZ) return globalZ > other.globalZ;
        size_t common = std::min(steps.size(), other.steps.size());
        for (size_t i = 0; i < common; ++i)
            if (steps[i] != other.steps[i]) return steps[i] > other.steps[i];
        // One lies in the other: children of a negative z are behind their parent's picture.
        if (steps.size() > common) return steps[common].first >= 0;
        // The other lies inside this one: this node is in front only if the branch leading there
        // has a negative z.
        if (other.steps.size() > common) return other.steps[common].first < 0;
        return false;
    }
};

} // namespace

struct EventDispatcher::State {
    // Holds only entries bound to a node, and no empty lists.
    std::unordered_map<const Node*, Entries> byNode;
    Entries order;                 // of addition, all of them
    std::map<int, Entries> claims; // by touch id
    // By touch id. True keeps the touch from the listeners for all touches; it stays set until a
    // touch with the same id begins.
    std::map<int, bool> swallowed;
    bool enabled = true, blocked = false, inKey = false;

    // Asked when a list is built and again just before each call, since an earlier handler may
    // have removed, paused or disabled the entry or taken its node off the stage.
    bool isReady(const Entry& entry) const
    {
        return !entry.removed && !entry.paused && entry.listener->isEnabled() &&
               (!entry.node || entry.node->isRunning());
    }

    // A release may have been lost: its claim is gone then.
    bool hasAFinger(const Entry& entry) const
    {
        // The remembered finger counts only while this very entry is among the claimers of that
        // id. If the claim was erased, the listener is free for a new touch although it still
        // remembers the old id.
        auto* listener = dynamic_cast<OneFingerListener*>(entry.listener.get());
        auto claim = listener && listener->finger_ ? claims.find(*listener->finger_) : claims.end();
        return claim != claims.end() && std::ranges::count(claim->second, &entry, &Ref<Entry>::get) > 0;
    }

    static bool isFollowing(const Entry& entry, const Touch* touch)
    {
        // A one-finger listener follows only the id it remembers now; other listeners follow each
        // touch they claimed.
        auto* listener = dynamic_cast<OneFingerListener*>(entry.listener.get());
        return !listener || listener->finger_ == touch->getId();
    }

    // Those that can hear now, front to back; the fixed ones around them by priority.
    template <class T>
    Entries listeners() const
    {
        // Priorities below 0 come first, then the node-bound ones, then 0 and above: -2, -1,
        // nodes, 0, 5.
        Entries before, scene, after;
        for (auto& entry : order) {
            if (!isReady(*entry) || !dynamic_cast<T*>(entry->listener.get())) continue;
            (entry->node ? scene : entry->priority < 0 ? before : after).push_back(entry);
        }
        // Places are worked out once per entry, as each one walks up to the root, and not in every
        // comparison.
        std::vector<std::pair<Place, Ref<Entry>>> placed;
        for (auto& entry : scene) placed.emplace_back(Place(entry->node), entry);
        // Stable, so several listeners of one node keep their order of addition.
        std::stable_sort(placed.begin(), placed.end(), [](auto& a, auto& b) { return a.first.isInFrontOf(b.first); });
        auto byPriority = [](auto& a, auto& b) { return a->priority < b->priority; };
        std::stable_sort(before.begin(), before.end(), byPriority);
        std::stable_sort(after.begin(), after.end(), byPriority);
        for (auto& [place, entry] : placed) before.push_back(std::move(entry));
        before.insert(before.end(), after.begin(), after.end());
        return before;
    }

    void remove(Entry& entry)
    {
        // Claims aren't searched: a removed entry may stay in them and is skipped by isReady.
        // Callers hold their own Ref to the entry meanwhile.
        entry.removed = true;
        std::erase_if(order, [&](auto& e) { return e.get() == &entry; });
    }

    void began(Touch* touch);
    void follow(Phase phase, Touch* touch);
    void all(Phase phase, const std::vector<Touch*>& touches);
    void miss(Phase phase, const std::vector<Touch*>& touches);
};

EventDispatcher::EventDispatcher() : state_(std::make_unique<State>()) {}
// Defined here because unique_ptr needs the complete State to delete it.
EventDispatcher::~EventDispatcher() = default;

void EventDispatcher::addListener(EventListener* listener, Node* node)
{
    if (!listener || !node) return;
    Ref<Entry> entry = new Entry;
    // Gives up the reference from new; the Refs are then the only owners and free the entry with
    // the last of them.
    entry->release();
    entry->listener = listener;
    entry->node = node;
    state_->byNode[node].push_back(entry);
    state_->order.push_back(entry);
}

void EventDispatcher::addListenerWithFixedPriority(EventListener* listener, int priority)
{
    if (!listener) return;
    Ref<Entry> entry = new Entry;
    entry->release();
    entry->listener = listener;
    // Without a node the entry is ready on or off any stage and isn't in byNode, so it stays until
    // removeListener or clear.
    entry->node = nullptr;
    entry->priority = priority;
    state_->order.push_back(entry);
}

void EventDispatcher::removeListener(EventListener* listener)
{
    // Gathered first, because remove erases from the list being walked.
    Entries leaving;
    for (auto& entry : state_->order)
        if (entry->listener.get() == listener) leaving.push_back(entry);
    for (auto& entry : leaving) {
        state_->remove(*entry);
        auto found = state_->byNode.find(entry->node);
        // Fixed entries end here: no list is kept under a null node.
        if (found == state_->byNode.end()) continue;
        std::erase_if(found->second, [&](auto& e) { return e.get() == entry.get(); });
        if (found->second.empty()) state_->byNode.erase(found);
    }
}

// Uses the node only as a key and never looks into it, so the node's destructor can call this.
void EventDispatcher::removeListeners(const Node* node)
{
    auto found = state_->byNode.find(node);
    if (found == state_->byNode.end()) return;
    Entries leaving = std::move(found->second);
    state_->byNode.erase(found);
    for (auto& entry : leaving) state_->remove(*entry);
}

// Reaches only the entries present now; a listener added later starts unpaused.
static void setPaused(const std::unordered_map<const Node*, Entries>& byNode, const Node* node, bool paused)
{
    auto found = byNode.find(node);
    if (found != byNode.end())
        for (auto& entry : found->second) entry->paused = paused;
}

void EventDispatcher::pauseListeners(const Node* node)
{
    setPaused(state_->byNode, node, true);
}
// Node::onEnter calls this, so a pause made off the stage ends when the node enters.
void EventDispatcher::resumeListeners(const Node* node)
{
    setPaused(state_->byNode, node, false);
}

void EventDispatcher::setEnabled(bool enabled)
{
    state_->enabled = enabled;
}
bool EventDispatcher::isEnabled() const
{
    return state_->enabled;
}
// Holds back touches and keys; custom events still get through.
void EventDispatcher::setBlocked(bool blocked)
{
    state_->blocked = blocked;
}

bool EventDispatcher::isBlocked() const
{
    return state_->blocked;
}

// --- Touches. A handler may remove its node, its listener or all of them: what is
// being called is kept alive, and what was removed isn't called any more.

void EventDispatcher::State::began(Touch* touch)
{
    // An earlier touch with this id may have left claims behind if its end was never delivered.
    claims.erase(touch->getId());
    swallowed[touch->getId()] = false;
    for (auto& entry : listeners<TouchListener>()) {
        if (!isReady(*entry) || hasAFinger(*entry)) continue;
        // The handler may drop the last other reference to its node.
        Ref<Node> node(entry->node);
        auto* listener = static_cast<TouchListener*>(entry->listener.get());
        // A copy, so that a handler which replaces or clears itself isn't destroyed while it runs.
        auto handler = listener->onTouchBegan;
        // Without a began handler a listener claims nothing and hears no later phase either.
        if (!handler || !handler(touch)) continue;
        if (auto* ofOneFinger = dynamic_cast<OneFingerListener*>(listener)) ofOneFinger->finger_ = touch->getId();
        claims[touch->getId()].push_back(entry);
        if (listener->isSwallowingTouches()) {
            // Listeners further behind aren't asked, but earlier claimers keep the touch. If A
            // claims, B claims and swallows, and C lies behind, then A and B follow the touch and
            // C never hears of it.
            swallowed[touch->getId()] = true;
            break;
        }
    }
}

void EventDispatcher::State::follow(Phase phase, Touch* touch)
{
    // A copy, as handlers may change the claims during the loop.
    Entries claimers = claims[touch->getId()];
    // Erased before the handlers run, so a one-finger listener can already take a new touch from
    // within its own end handler. A claimer that isn't ready at this moment misses the end for
    // good.
    if (phase != Phase::moved) claims.erase(touch->getId());
    for (auto& entry : claimers) {
        if (!isReady(*entry) || !isFollowing(*entry, touch)) continue;
        Ref<Node> node(entry->node);
        auto* listener = static_cast<TouchListener*>(entry->listener.get());
        auto handler = phase == Phase::moved   ? listener->onTouchMoved
                       : phase == Phase::ended ? listener->onTouchEnded
                                               : listener->onTouchCancelled;
        if (handler) handler(touch);
    }
}

void EventDispatcher::State::all(Phase phase, const std::vector<Touch*>& touches)
{
    // With touches 0 and 1, of which 0 was swallowed, the listeners get a list with touch 1 alone.
    std::vector<Touch*> open;
    for (Touch* touch : touches)
        if (!swallowed[touch->getId()]) open.push_back(touch);
    if (open.empty()) return;
    for (auto& entry : listeners<AllTouchesListener>()) {
        if (!isReady(*entry)) continue;
        Ref<Node> node(entry->node);
        auto* listener = static_cast<AllTouchesListener*>(entry->listener.get());
        auto handler = phase == Phase::began   ? listener->onTouchesBegan
                       : phase == Phase::moved ? listener->onTouchesMoved
                       : phase == Phase::ended ? listener->onTouchesEnded
                                               : listener->onTouchesCancelled;
        if (handler) handler(open);
    }
}

// What begins or ends while nobody listens has no claims, and stays unheard later on.
void EventDispatcher::State::miss(Phase phase, const std::vector<Touch*>& touches)
{
    // Claims outlast moves that go unheard, so a held finger is followed again once delivery
    // resumes.
    if (phase == Phase::moved) return;
    for (Touch* touch : touches) {
        claims.erase(touch->getId());
        swallowed[touch->getId()] = true;
    }
}

void EventDispatcher::dispatchTouches(Phase phase, const std::vector<Touch*>& touches)
{
    if (!state_->enabled || state_->blocked) return state_->miss(phase, touches);
    // Handlers may let go of the touches, which are needed until the last call.
    std::vector<Ref<Touch>> keep(touches.begin(), touches.end());
    // Tested above once per call: a handler that disables or blocks delivery stops the next call,
    // not this one.
    for (Touch* touch : touches) {
        if (phase == Phase::began)
            state_->began(touch);
        else
            state_->follow(phase, touch);
    }
    // Must follow the loop, which decides what is swallowed.
    state_->all(phase, touches);
}

// A node with two swallowing listeners appears twice, and fixed listeners are left out for want of
// a node. Whether they would claim a given touch isn't asked.
std::vector<Node*> EventDispatcher::getSwallowers() const
{
    std::vector<Node*> nodes;
    if (!state_->enabled || state_->blocked) return nodes;
    for (auto& entry : state_->listeners<TouchListener>())
        if (entry->node && static_cast<TouchListener*>(entry->listener.get())->isSwallowingTouches())
            nodes.push_back(entry->node);
    return nodes;
}

void EventDispatcher::dispatchKeyReleased(Key key)
{
    // A key sent from within a key handler is dropped, not queued.
    if (!state_->enabled || state_->blocked || state_->inKey) return;
    state_->inKey = true;
    for (auto& entry : state_->listeners<KeyListener>()) {
        if (!state_->isReady(*entry)) continue;
        Ref<Node> node(entry->node);
        auto handler = static_cast<KeyListener*>(entry->listener.get())->onKeyReleased;
        if (handler) handler(key);
    }
    state_->inKey = false;
}

void EventDispatcher::dispatchCustomEvent(const std::string& event)
{
    if (!state_->enabled) return;
    // The list belongs to this call, so a callback may send further events.
    for (auto& entry : state_->listeners<CustomListener>()) {
        auto* listener = static_cast<CustomListener*>(entry->listener.get());
        if (!state_->isReady(*entry) || listener->event != event) continue;
        Ref<Node> node(entry->node);
        auto callback = listener->callback;
        if (callback) callback();
    }
}

void EventDispatcher::clear()
{
    // Marked first, so that a delivery under way stops calling them. The fresh state also enables
    // and unblocks delivery.
    for (auto& entry : state_->order) entry->removed = true;
    *state_ = State();
}

} // namespace engine
