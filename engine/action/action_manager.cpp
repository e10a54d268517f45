#include <list>
#include <unordered_map>
#include <vector>

#include "engine/action/action.h"
#include "engine/scene/node.h"

namespace engine
{

void TimedAction::start(Node* target)
{
    Action::start(target);
    elapsed_ = 0;
}

float TimedAction::step(float seconds)
{
    elapsed_ += seconds;
    if (elapsed_ < duration_) {
        update(elapsed_ / duration_);
        return -1;
    }
    update(1);
    return elapsed_ - duration_;
}

namespace
{
struct Running {
    Ref<Action> action;
    Node* target;
    bool paused, fresh = true, dead = false;
};
} // namespace

struct ActionManager::State {
    std::list<Running> running; // in the order in which they were started
    std::unordered_map<const Node*, std::vector<std::list<Running>::iterator>> byTarget;
    bool updating = false;

    void end(std::list<Running>::iterator entry)
    {
        entry->dead = true;
        Ref<Action> action = entry->action;
        if (!updating) running.erase(entry);
        action->stop();
    }

    template <class Condition>
    void endWhere(const Node* target, Condition condition)
    {
        auto found = byTarget.find(target);
        if (found == byTarget.end()) return;
        std::vector<std::list<Running>::iterator> ending;
        std::erase_if(found->second, [&](auto entry) {
            if (!condition(*entry)) return false;
            ending.push_back(entry);
            return true;
        });
        if (found->second.empty()) byTarget.erase(found);
        for (auto entry : ending) end(entry);
    }
};

ActionManager::ActionManager() : state_(std::make_unique<State>()) {}
ActionManager::~ActionManager() = default;

void ActionManager::run(Action* action, Node* target, bool paused)
{
    Ref<Action> keep(action);
    if (action->getTarget()) stop(action);
    action->start(target);
    state_->running.push_back({action, target, paused});
    state_->byTarget[target].push_back(std::prev(state_->running.end()));
}

void ActionManager::stopAll(Node* target)
{
    state_->endWhere(target, [](auto&) { return true; });
}

void ActionManager::stop(Action* action)
{
    if (action && action->getTarget())
        state_->endWhere(action->getTarget(), [&](auto& entry) { return entry.action == action; });
}

void ActionManager::stopByTag(int tag, Node* target)
{
    if (tag != Action::kNoTag) state_->endWhere(target, [&](auto& entry) { return entry.action->getTag() == tag; });
}

Action* ActionManager::getByTag(int tag, const Node* target) const
{
    auto found = state_->byTarget.find(target);
    if (found != state_->byTarget.end() && tag != Action::kNoTag)
        for (auto entry : found->second)
            if (entry->action->getTag() == tag) return entry->action;
    return nullptr;
}

int ActionManager::getCount(const Node* target) const
{
    auto found = state_->byTarget.find(target);
    return found == state_->byTarget.end() ? 0 : int(found->second.size());
}

static void setPaused(auto& byTarget, const Node* target, bool paused)
{
    auto found = byTarget.find(target);
    if (found != byTarget.end())
        for (auto entry : found->second) entry->paused = paused;
}

void ActionManager::pause(Node* target)
{
    setPaused(state_->byTarget, target, true);
}
void ActionManager::resume(Node* target)
{
    setPaused(state_->byTarget, target, false);
}

void ActionManager::update(float seconds)
{
    if (state_->updating) return;
    state_->updating = true;
    // What is started meanwhile waits for the next frame.
    size_t count = state_->running.size();
    auto entry = state_->running.begin();
    for (size_t i = 0; i < count; ++i, ++entry) {
        if (entry->dead || entry->paused) continue;
        Ref<Node> target(entry->target);
        Ref<Action> action = entry->action;
        // The time that building a scene took isn't charged to its first actions.
        float spent = entry->fresh ? 0 : seconds;
        entry->fresh = false;
        if (action->step(spent) >= 0 && !entry->dead)
            state_->endWhere(entry->target, [&](auto& other) { return &other == &*entry; });
    }
    state_->updating = false;
    state_->running.remove_if([](const Running& entry) { return entry.dead; });
}

void ActionManager::clear()
{
    std::vector<Ref<Action>> actions;
    for (auto& entry : state_->running) {
        entry.dead = true;
        actions.push_back(entry.action);
    }
    state_->byTarget.clear();
    if (!state_->updating) state_->running.clear();
    for (auto& action : actions) action->stop();
}

} // namespace engine
