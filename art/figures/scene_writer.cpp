/*
 * Turns a figure into the JSON text of an editor scene: a tree of nodes and one timeline, at 60
 * frames a second, on which all animations lie. The constructor lays out the frames first, because
 * the curves look up each animation's range by its index. write() then starts from the parts that
 * nothing carries and descends to their children, handing each picture to ScenePictures on the
 * way. That collection is shared between scenes, so that looks drawn alike in one folder use one
 * file.
 */
#include "art/figures/scene_writer.h"

#include <algorithm>
#include <stdexcept>

#include "art/figures/json_text.h"
#include "art/workshop/recipe_mistake.h"

namespace art
{

std::string ScenePictures::add(const std::string& folder, const std::string& name, const Look& look)
{
    // The name is left out of the key, so a look that is already known keeps the file name of
    // whoever added it first. The key has the folder because the returned path holds only within
    // it.
    std::string key = folder + "\n" + std::to_string(look.width) + "x" + std::to_string(look.height);
    for (const std::string& layer : look.layers) key += "\n" + layer;
    auto [known, isNew] = byLook_.try_emplace(key, "parts/" + name + ".png");
    if (isNew) pictures_.push_back({look.place, folder + known->second, look.width, look.height, look.layers});
    return known->second;
}

namespace
{

class SceneWriter
{
public:
    SceneWriter(const Figure& figure, ScenePictures& pictures) : figure_(figure), pictures_(pictures)
    {
        // "ui/menu" gives the folder "ui/" and the stem "menu". Without a slash, rfind's npos plus
        // one wraps to 0, and the folder is empty.
        folder_ = figure.file.substr(0, figure.file.rfind('/') + 1);
        stem_ = figure.file.substr(folder_.size());
        layOutFrames();
    }

    std::string write()
    {
        Json::Value file;
        file["node"] = Json::objectValue;
        // Only parts that stand on nothing are started here; describe() reaches the others through
        // what carries them.
        for (const Part& part : figure_.parts)
            if (part.on.empty()) file["node"]["children"].append(describe(part, nullptr));
        for (size_t i = 0; i < figure_.animations.size(); ++i) {
            Json::Value& range = file["timeline"]["animations"][figure_.animations[i].name];
            range["from"] = ranges_[i].from;
            range["to"] = ranges_[i].to;
        }
        for (const Part& part : figure_.parts)
            for (Channel channel : moved(part))
                file["timeline"]["nodes"][part.id][name(channel)] = curve(part, channel);
        for (const Part& part : figure_.parts)
            if (part.looks.size() > 1)
                for (const Look& look : part.looks)
                    file["timeline"]["nodes"][lookId(part, look)]["visible"] = visibility(part, look);
        return jsonText(file);
    }

private:
    struct Range {
        int from = 0, to = 0;
    };

    // Gives each animation its range of frames, in the figure's order. A negative firstFrame means
    // "right after the one before": 0.5 s from frame 0 takes 0 to 30, and the next begins at 31.
    void layOutFrames()
    {
        int next = 0;
        for (const Animation& animation : figure_.animations) {
            int from = animation.firstFrame < 0 ? next : animation.firstFrame;
            // Beginning on the very last frame of the one before is allowed: after a range that
            // ends at 30, next is 31, so 30 passes and 29 throws.
            if (from < next - 1)
                throw RecipeMistake(animation.place, animation.name + " begins before the end of the one before");
            ranges_.push_back({from, from + int(std::lround(animation.length * 60))});
            next = ranges_.back().to + 1;
        }
    }

    static const char* name(Channel channel)
    {
        // Indexed by the channel's number, so the order here must follow that of Channel.
        static const char* const names[] = {"x", "y", "turn", "scaleX", "scaleY", "opacity"};
        return names[int(channel)];
    }

    // Null when no part bears the name in part.on, as for a part at the root.
    const Part* carrier(const Part& part) const
    {
        auto found = std::find_if(figure_.parts.begin(), figure_.parts.end(),
                                  [&](const Part& other) { return other.name == part.on; });
        return found == figure_.parts.end() ? nullptr : &*found;
    }

    // Places go from the corner of what carries the node, not from its pivot.
    static float corner(const Part* carrier, bool isX)
    {
        if (!carrier || carrier->looks.empty()) return 0;
        // The first look sets the size. If it is 100 wide and pivotX is 10, the corner is 60 away,
        // and a child with x = 5 gets 65.
        const Look& look = carrier->looks[0];
        return isX ? float(look.width) / 2 + carrier->pivotX : float(look.height) / 2 + carrier->pivotY;
    }

    // The part's own value in the scene's units: turns go the other way round, and opacity runs to
    // 255 instead of 1.
    float atRest(const Part& part, Channel channel) const
    {
        switch (channel) {
        case Channel::x:
            return part.x + corner(carrier(part), true);
        case Channel::y:
            return part.y + corner(carrier(part), false);
        case Channel::turn:
            return -part.turn;
        case Channel::scaleX:
            return part.scaleX;
        case Channel::scaleY:
            return part.scaleY;
        case Channel::alpha:
            return part.alpha * 255;
        }
        return 0;
    }

    // Keys are relative to the part at rest, but for alpha, which replaces the resting value. A
    // part turned by 10 with a key of 5 gets -15; a scale of 2 with a key of 1.5 gets 3.
    float inScene(const Part& part, Channel channel, float value) const
    {
        switch (channel) {
        case Channel::turn:
            return atRest(part, channel) - value;
        case Channel::scaleX:
        case Channel::scaleY:
            return atRest(part, channel) * value;
        case Channel::alpha:
            return value * 255;
        default:
            return atRest(part, channel) + value;
        }
    }

    static const std::vector<MotionKey>* keysOf(const Animation& animation, const Part& part, Channel channel)
    {
        auto channels = animation.motions.find(part.name);
        if (channels == animation.motions.end()) return nullptr;
        auto keys = channels->second.find(channel);
        return keys == channels->second.end() ? nullptr : &keys->second;
    }

    // The channels that at least one animation moves; the others need no curve.
    std::vector<Channel> moved(const Part& part) const
    {
        std::vector<Channel> channels;
        for (Channel channel :
             {Channel::x, Channel::y, Channel::turn, Channel::scaleX, Channel::scaleY, Channel::alpha})
            if (std::any_of(figure_.animations.begin(), figure_.animations.end(),
                            [&](const Animation& animation) { return keysOf(animation, part, channel); }))
                channels.push_back(channel);
        return channels;
    }

    // One line through all animations; each begins with a value of its own.
    Json::Value curve(const Part& part, Channel channel) const
    {
        Json::Value result;
        // Lies below frame 0, so that a first key there is appended and doesn't replace one that
        // doesn't exist.
        float last = -1;
        auto add = [&](float frame, float value, const std::string& ease) {
            Json::Value key;
            key["frame"] = rounded(frame);
            key["to"] = rounded(value);
            if (ease != "line") key["ease"] = ease;
            // A key that isn't later than the last one takes its place. So when two animations
            // share a frame, the beginning of the second wins over the end of the first.
            if (frame <= last + 0.001f)
                result[result.size() - 1] = key;
            else
                result.append(key);
            last = std::max(last, frame);
        };
        for (size_t i = 0; i < figure_.animations.size(); ++i) {
            const auto* keys = keysOf(figure_.animations[i], part, channel);
            float from = float(ranges_[i].from);
            if (!keys) {
                // Back to rest, or the value that the animation before ended with would stay.
                add(from, atRest(part, channel), "hold");
                continue;
            }
            // Until its first key the part already has that key's value. The last key holds, so
            // that nothing glides over into the next animation.
            if (keys->front().time > 0) add(from, inScene(part, channel, keys->front().value), "hold");
            for (const MotionKey& key : *keys)
                add(from + key.time * 60, inScene(part, channel, key.value), &key == &keys->back() ? "hold" : key.ease);
        }
        return result;
    }

    // How it looks before anything plays.
    float atFirst(const Part& part, Channel channel) const
    {
        // The first key of the animation that the figure starts with, so the still scene matches
        // that animation's first frame.
        for (const Animation& animation : figure_.animations)
            if (animation.name == figure_.startsWith)
                if (const auto* keys = keysOf(animation, part, channel))
                    return inScene(part, channel, keys->front().value);
        return atRest(part, channel);
    }

    Json::Value describe(const Part& part, const Part* on)
    {
        static const char* const kinds[] = {"node", "sprite", "panel", "image"};
        Json::Value node;
        node["name"] = part.shownName;
        // A part with several looks stays a plain node, since its sprites become children.
        // describeSize() reads the kind back, so it has to be set by then.
        if (part.kind != Part::Kind::node && part.looks.size() < 2) node["kind"] = kinds[int(part.kind)];
        // The timeline finds a moved node by this id.
        if (!moved(part).empty()) node["id"] = part.id;
        put(node, "x", atFirst(part, Channel::x), 0);
        put(node, "y", atFirst(part, Channel::y), 0);
        put(node, "turn", atFirst(part, Channel::turn), 0);
        put(node, "scaleX", atFirst(part, Channel::scaleX), 1);
        put(node, "scaleY", atFirst(part, Channel::scaleY), 1);
        put(node, "opacity", atFirst(part, Channel::alpha), 255);
        put(node, "tag", float(part.tag), 0);
        // Nodes count z from their carrier: a part with z 7 on one with z 5 gets 2.
        put(node, "z", float(part.z - (on ? on->z : 0)), 0);
        if (part.isHidden) node["visible"] = false;
        if (!part.looks.empty()) describeSize(part, node);
        for (const Part& child : figure_.parts)
            if (child.on == part.name) node["children"].append(describe(child, &part));
        return node;
    }

    // A part with several looks is a node that holds them all and shows one.
    static std::string lookId(const Part& part, const Look& look) { return part.id + "/" + look.name; }

    void describeLooks(const Part& part, Json::Value& node)
    {
        for (const Look& look : part.looks) {
            Json::Value sprite;
            sprite["name"] = look.name;
            sprite["id"] = lookId(part, look);
            sprite["kind"] = "sprite";
            // The sprite's middle goes to the middle of its own size, measured from the holder's
            // corner.
            put(sprite, "x", float(look.width) / 2, 0);
            put(sprite, "y", float(look.height) / 2, 0);
            // Only the look without a name shows at first, as at the start of each animation in
            // visibility().
            if (!look.name.empty()) sprite["visible"] = false;
            sprite["picture"] = pictures_.add(folder_, stem_ + "_" + part.name + "_" + look.name, look);
            node["children"].append(sprite);
        }
    }

    Json::Value visibility(const Part& part, const Look& look) const
    {
        Json::Value result;
        auto add = [&](int frame, const std::string& shown) {
            Json::Value key;
            key["frame"] = frame;
            key["to"] = shown == look.name ? 1 : 0;
            key["ease"] = "hold";
            if (!result.empty() && result[result.size() - 1]["frame"].asInt() >= frame)
                result[result.size() - 1] = key;
            else
                result.append(key);
        };
        for (size_t i = 0; i < figure_.animations.size(); ++i) {
            // Each animation begins with the nameless look. A change at time 0 falls on the same
            // frame, and its key replaces this one.
            add(ranges_[i].from, "");
            auto changes = figure_.animations[i].looks.find(part.name);
            if (changes == figure_.animations[i].looks.end()) continue;
            for (const auto& change : changes->second)
                add(ranges_[i].from + int(std::lround(change.time * 60)), change.look);
        }
        return result;
    }

    void describeSize(const Part& part, Json::Value& node)
    {
        const Look& look = part.looks[0];
        std::string kind = node.get("kind", "node").asString();
        float usual = kind == "sprite" || kind == "image" ? 0.5f : 0;
        // The pivot is measured from the middle: with a width of 100, a pivotX of 10 puts the
        // anchor at 0.6.
        put(node, "anchorX", 0.5f + part.pivotX / float(look.width), usual);
        put(node, "anchorY", 0.5f + part.pivotY / float(look.height), usual);
        // Without a single picture of its own, the node has its size written out.
        if (look.layers.empty() || part.looks.size() > 1) {
            node["width"] = look.width;
            node["height"] = look.height;
            if (part.looks.size() > 1) describeLooks(part, node);
        } else {
            node["picture"] = pictures_.add(folder_, stem_ + "_" + part.name, look);
        }
    }

    const Figure& figure_;
    ScenePictures& pictures_;
    std::string folder_, stem_;
    // Has one entry for each of figure_.animations, at the same index.
    std::vector<Range> ranges_; // of the animations, in frames
};

} // namespace

std::string writeScene(const Figure& figure, ScenePictures& pictures)
{
    return SceneWriter(figure, pictures).write();
}

} // namespace art
