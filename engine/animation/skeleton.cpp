#include "engine/animation/skeleton.h"

#include <algorithm>
#include <map>
#include <optional>

#include "engine/animation/track.h"
#include "engine/base/clock.h"
#include "engine/drawing/renderer.h"

namespace engine
{

// One that merely breathes is shown anew twenty times a second, with all others; sooner only where it has moved by a
// pixel.
static constexpr double kShownASecond = 20;

struct Skeleton::State {
    const SkeletonData::Content& content;
    Pose setup; // with the slot colours that were set by hand
    Pose pose;
    const SkeletonData::Content::Skin* skin = nullptr;
    std::map<int, Track> tracks;
    std::map<std::pair<std::string, std::string>, float> mixes;
    std::map<std::string, std::function<void(float)>> frameCallbacks;
    // The pose follows the tracks from frame to frame, and before it is drawn: in
    // between, bones stay where they were seen last.
    bool poseIsOld = false;
    bool justEntered = true;
    std::optional<Ref<Texture>> page; // once drawn; data that nobody shows keeps none
    std::vector<Vertex> shown;
    std::vector<bool> shownGlows; // of each four vertices
    int64_t beat = 0;
    bool isDue = true;

    explicit State(const SkeletonData::Content& content) : content(content), setup(content.setup), pose(setup) {}

    Track::Play makePlay(int track, const std::string& name, bool loop) const
    {
        const auto* animation = content.findAnimation(name);
        auto* entry = new Entry;
        entry->autorelease();
        entry->animation = name;
        entry->track = track;
        entry->loop = loop;
        entry->end = animation ? animation->length : 0;
        return {entry, animation, 0};
    }

    float getMix(const Track& track, const Track::Play& next) const
    {
        if (!track.getEntry()) return 0;
        auto found = mixes.find({track.getEntry()->animation, next.entry->animation});
        return found == mixes.end() ? 0 : found->second;
    }

    void refreshPose()
    {
        pose = setup;
        for (const auto& [number, track] : tracks) track.applyHeldPose(pose);
        for (const auto& [number, track] : tracks) track.apply(content, pose);
        poseIsOld = false;
    }

    // Calls visit(piece, place, slot, channels) for every picture that can be seen.
    template <class Visit>
    void eachPiece(Visit visit) const
    {
        auto bones = content.placeBones(pose);
        for (int i = 0; i < int(content.slots.size()); ++i) {
            const float* channels = &pose[content.slotChannel(i, SlotChannel(0))];
            if (channels[kSlotAlpha] <= 0) continue;
            const auto* piece = content.findPiece(skin, int(channels[kSlotPicture]));
            if (piece) visit(*piece, bones[content.slots[i].bone] * piece->toBone, content.slots[i], channels);
        }
    }
};

Skeleton::Skeleton() = default;
Skeleton::~Skeleton() = default;

Skeleton* Skeleton::create(SkeletonData* data)
{
    return make<Skeleton>(data);
}

Skeleton* Skeleton::create(const std::string& jsonFile, const std::string& atlasFile)
{
    return create(SkeletonData::loadOrStandIn(jsonFile, atlasFile));
}

Skeleton* Skeleton::createIfExists(const std::string& jsonFile, const std::string& atlasFile)
{
    return create(SkeletonData::load(jsonFile, atlasFile));
}

bool Skeleton::init(SkeletonData* data)
{
    if (!data || !Node::init()) return false;
    data_ = data;
    state_ = std::make_unique<State>(data->getContent());
    return true;
}

Skeleton::Entry* Skeleton::setAnimation(int track, const std::string& name, bool loop)
{
    Track::Play play = state_->makePlay(track, name, loop);
    Entry* entry = play.entry;
    Track& target = state_->tracks[track];
    float mix = state_->getMix(target, play);
    target.start(std::move(play), mix, state_->pose);
    state_->poseIsOld = true;
    return entry;
}

Skeleton::Entry* Skeleton::addAnimation(int track, const std::string& name, bool loop, float delay)
{
    if (!getCurrent(track)) return setAnimation(track, name, loop);
    Track::Play play = state_->makePlay(track, name, loop);
    play.delay = delay;
    Entry* entry = play.entry;
    state_->tracks[track].append(std::move(play));
    return entry;
}

Skeleton::Entry* Skeleton::setEmptyAnimation(int track, float mixSeconds)
{
    Track::Play play = state_->makePlay(track, "", false);
    play.animation = nullptr;
    Entry* entry = play.entry;
    state_->tracks[track].start(std::move(play), mixSeconds, state_->pose);
    state_->poseIsOld = true;
    return entry;
}

Skeleton::Entry* Skeleton::getCurrent(int track) const
{
    auto found = state_->tracks.find(track);
    return found == state_->tracks.end() ? nullptr : found->second.getEntry();
}

void Skeleton::clearTrack(int track)
{
    auto found = state_->tracks.find(track);
    if (found != state_->tracks.end()) found->second.clear();
}

void Skeleton::clearTracks()
{
    for (auto& [number, track] : state_->tracks) track.clear();
}

void Skeleton::setMix(const std::string& from, const std::string& to, float seconds)
{
    state_->mixes[{from, to}] = seconds;
}

void Skeleton::setSkin(const std::string& name)
{
    const auto& skins = state_->content.skins;
    auto found = skins.find(name);
    if (found != skins.end()) {
        state_->skin = &found->second;
    } else if (name.empty() || name == "default") {
        state_->skin = nullptr;
    }
}

void Skeleton::setToSetupPose()
{
    state_->setup = state_->pose = state_->content.setup;
    for (auto& [number, track] : state_->tracks) track.dropHeldPose();
    state_->poseIsOld = true;
}

bool Skeleton::getSlotAlpha(const std::string& slot, float& alpha) const
{
    int index = state_->content.findSlot(slot);
    if (index < 0) return false;
    alpha = state_->pose[state_->content.slotChannel(index, kSlotAlpha)];
    return true;
}

bool Skeleton::getBone(const std::string& name, Bone& bone) const
{
    const auto& content = state_->content;
    int index = content.findBone(name);
    if (index < 0) return false;
    int parent = content.bones[index].parent;
    Affine place = content.placeBones(state_->pose)[index];
    bone.name = name;
    bone.parent = parent < 0 ? "" : content.bones[parent].name;
    bone.rotation = state_->pose[content.boneChannel(index, kBoneTurn)];
    bone.world = {place.tx, place.ty};
    bone.worldScaleX = Vec2(place.a, place.b).length();
    bone.worldScaleY = Vec2(place.c, place.d).length();
    bone.worldRotationX = degrees(Vec2(place.a, place.b).angle());
    bone.toSkeleton = place;
    return true;
}

void Skeleton::setFrameCallback(const std::string& key, std::function<void(float)> callback)
{
    state_->frameCallbacks[key] = std::move(callback);
}

void Skeleton::removeFrameCallback(const std::string& key)
{
    state_->frameCallbacks.erase(key);
}

Rect Skeleton::getPoseBoundingBox() const
{
    Rect box;
    bool empty = true;
    state_->eachPiece([&](const auto& piece, const Affine& place, const auto&, const float*) {
        Size size = piece.region.size;
        Rect bounds = place.bounds({Vec2(size) * -0.5f, size});
        box = std::exchange(empty, false) ? bounds : box.unite(bounds);
    });
    return getNodeToParentTransform().bounds(box);
}

void Skeleton::onEnter()
{
    Node::onEnter();
    state_->justEntered = true;
    scheduleUpdate();
}

void Skeleton::cleanup()
{
    Node::cleanup();
    state_->frameCallbacks.clear();
}

void Skeleton::update(float seconds)
{
    // Listeners may replace what plays, take the skeleton off the stage or drop it.
    Ref<Skeleton> self(this);
    bool wasRunning = isRunning();
    // The time that building a scene took isn't charged to its skeletons.
    if (std::exchange(state_->justEntered, false)) seconds = 0;
    std::vector<Track::Notice> notices;
    for (auto& [number, track] : state_->tracks) track.advance(seconds * timeScale_, notices);
    for (const Track::Notice& notice : notices) tell(notice.entry, notice.event);

    for (auto& [number, track] : state_->tracks) {
        if (const Track::Play* next = track.getDue()) track.startDue(state_->getMix(track, *next), state_->pose);
    }
    state_->refreshPose();
    auto beat = int64_t(Clock::getInstance()->getSeconds() * kShownASecond);
    state_->isDue |= std::exchange(state_->beat, beat) != beat;

    std::vector<std::string> keys;
    for (const auto& [key, callback] : state_->frameCallbacks) keys.push_back(key);
    for (const std::string& key : keys) {
        if (wasRunning && !isRunning()) return;
        auto found = state_->frameCallbacks.find(key);
        if (found == state_->frameCallbacks.end()) continue;
        auto callback = found->second;
        callback(seconds);
    }
}

void Skeleton::tell(Entry* entry, const std::string& event)
{
    // One that a listener has just replaced has nothing more to say.
    if (getCurrent(entry->track) != entry) return;
    if (event.empty()) {
        auto own = entry->onComplete, general = onComplete_;
        if (own) own(entry);
        if (general) general(entry);
    } else {
        auto own = entry->onEvent, general = onEvent_;
        if (own) own(entry, event);
        if (general) general(entry, event);
    }
}

static bool isAlmostAlike(const std::vector<Vertex>& a, const std::vector<Vertex>& b, float most)
{
    constexpr int kShade = 8;
    auto near = [](int one, int other) { return std::abs(one - other) <= kShade; };
    return std::ranges::equal(a, b, [&](const Vertex& v, const Vertex& w) {
        return std::abs(v.x - w.x) <= most && std::abs(v.y - w.y) <= most && v.u == w.u && v.v == w.v &&
               near(v.r, w.r) && near(v.g, w.g) && near(v.b, w.b) && near(v.a, w.a);
    });
}

void Skeleton::draw(Renderer& renderer, const Affine& nodeToWorld)
{
    State& s = *state_;
    if (s.poseIsOld) s.refreshPose();
    if (!s.page) s.page = data_->getPage();
    const Texture* page = *s.page;
    if (!page) return;
    Color tinted = getShownColor();
    Size pageSize = page->getSize();
    std::vector<Vertex> vertices;
    std::vector<bool> glows;
    s.eachPiece([&](const auto& piece, const Affine& place, const auto& slot, const float* channels) {
        auto tint = [&](int own, int channel) { return int(own * std::clamp(channels[channel], 0.f, 1.f) + 0.5f); };
        Color color(tint(tinted.r, kSlotRed), tint(tinted.g, kSlotGreen), tint(tinted.b, kSlotBlue),
                    tint(tinted.a, kSlotAlpha));
        const Rect& r = piece.region;
        Vec2 half = Vec2(r.size) / 2;
        float left = r.minX() / pageSize.width, right = r.maxX() / pageSize.width;
        float top = r.minY() / pageSize.height, bottom = r.maxY() / pageSize.height;
        auto add = [&](float x, float y, float u, float v) {
            Vec2 p = place * Vec2(x, y);
            vertices.push_back(Vertex::at(p.x, p.y, u, v, color));
        };
        add(-half.x, -half.y, left, bottom);
        add(half.x, -half.y, right, bottom);
        add(half.x, half.y, right, top);
        add(-half.x, half.y, left, top);
        glows.push_back(slot.glow);
    });
    float scale = std::max(Vec2(nodeToWorld.a, nodeToWorld.b).length(), Vec2(nodeToWorld.c, nodeToWorld.d).length());
    float pixel = 1 / std::max(1e-6f, scale * renderer.getPixelsPerPoint());
    if (std::exchange(s.isDue, false) || glows != s.shownGlows || !isAlmostAlike(vertices, s.shown, pixel)) {
        s.shown = std::move(vertices);
        s.shownGlows = std::move(glows);
    }
    constexpr size_t kCorners = 4;
    for (size_t first = 0, end = 0; first < s.shownGlows.size(); first = end) {
        bool glow = s.shownGlows[first];
        while (end < s.shownGlows.size() && s.shownGlows[end] == glow) ++end;
        renderer.quads(std::span(s.shown).subspan(first * kCorners, (end - first) * kCorners), nodeToWorld, page,
                       glow ? Blend::additive : Blend::normal);
    }
}

} // namespace engine
