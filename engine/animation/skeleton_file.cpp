#include <algorithm>

#include "engine/animation/atlas.h"
#include "engine/animation/json_reader.h"
#include "engine/animation/skeleton_data.h"

namespace engine
{

namespace
{

using Content = SkeletonData::Content;
using json::Value;

Affine readPlace(const Value& object)
{
    float turn = radians(json::number(object, "turn", 0));
    float scaleX = json::number(object, "scaleX", 1), scaleY = json::number(object, "scaleY", 1);
    return {std::cos(turn) * scaleX, std::sin(turn) * scaleX,      -std::sin(turn) * scaleY,
            std::cos(turn) * scaleY, json::number(object, "x", 0), json::number(object, "y", 0)};
}

class Parser
{
public:
    Parser(Content& content, const Atlas& atlas) : content_(content), atlas_(atlas) {}

    void read(const Value& root)
    {
        for (const Value& bone : json::array(root, "bones").GetArray()) readBone(bone);
        readPictures(root);
        for (const Value& slot : json::array(root, "slots").GetArray()) readSlot(slot);
        for (const auto& [name, animation] : json::members(json::object(root, "animations")))
            readAnimation(name.GetString(), animation);
    }

private:
    void readBone(const Value& bone)
    {
        std::string parent = json::text(bone, "on", "");
        content_.bones.push_back({json::text(bone, "name"), parent.empty() ? -1 : findBone(parent)});
        content_.setup.insert(content_.setup.end(),
                              {json::number(bone, "x", 0), json::number(bone, "y", 0), json::number(bone, "turn", 0),
                               json::number(bone, "scaleX", 1), json::number(bone, "scaleY", 1)});
    }

    void readPictures(const Value& root)
    {
        readSkin(json::object(root, "pictures"), content_.defaultSkin);
        for (const auto& [name, pictures] : json::members(json::object(root, "skins")))
            readSkin(pictures, content_.skins[name.GetString()]);
    }

    void readSkin(const Value& pictures, Content::Skin& skin)
    {
        for (const auto& [name, piece] : json::members(pictures)) {
            std::string regionName = json::text(piece, "region", name.GetString());
            auto region = atlas_.regions.find(regionName);
            if (region == atlas_.regions.end()) throw json::Error("region \"" + regionName + "\" is not in the atlas");
            skin[addPicture(name.GetString())] = {region->second, readPlace(piece)};
        }
    }

    void readSlot(const Value& slot)
    {
        std::string name = json::text(slot, "name"), picture = json::text(slot, "picture", name);
        content_.slots.push_back({name, findBone(json::text(slot, "bone")), json::flag(slot, "glow", false)});
        Color color = json::color(slot, "color");
        content_.setup.insert(content_.setup.end(), {float(color.r) / 255, float(color.g) / 255, float(color.b) / 255,
                                                     json::number(slot, "alpha", 1),
                                                     picture.empty() ? kNoPicture : float(findPicture(picture))});
    }

    void readAnimation(const std::string& name, const Value& source)
    {
        Content::Animation& animation = content_.animations[name];
        animation.name = name;
        animation.length = json::number(json::object(source, "end"), "time", 0);
        for (const auto& [bone, curves] : json::members(json::object(source, "bones"))) {
            for (const auto& [what, keys] : json::members(curves))
                readBoneCurve(animation, findBone(bone.GetString()), what.GetString(), keys);
        }
        for (const auto& [slot, curves] : json::members(json::object(source, "slots"))) {
            for (const auto& [what, keys] : json::members(curves))
                readSlotCurve(animation, findSlot(slot.GetString()), what.GetString(), keys);
        }
        for (const Value& event : json::array(source, "events").GetArray())
            animation.events.push_back({json::number(event, "time", 0), json::text(event, "name")});
        std::stable_sort(animation.events.begin(), animation.events.end(),
                         [](const Content::Event& a, const Content::Event& b) { return a.time < b.time; });

        for (const auto& [place, curve] : animation.curves)
            animation.length = std::max(animation.length, curve.getKeys().back().at);
        for (const Content::Event& event : animation.events) animation.length = std::max(animation.length, event.time);
        // What waits for the end of an animation without any length would run in circles.
        if (animation.length <= 0) animation.length = 1;
    }

    // The file tells a bone's way from its place at rest.
    void readBoneCurve(Content::Animation& animation, int bone, const std::string& what, const Value& source)
    {
        static const char* const names[] = {"x", "y", "turn", "scaleX", "scaleY"};
        int place = content_.boneChannel(bone, BoneChannel(indexOf(names, what)));
        float rest = content_.setup[place];
        bool scales = what == "scaleX" || what == "scaleY";
        auto keys = json::curve(source, "time").getKeys();
        for (Curve::Key& key : keys) key.value = scales ? rest * key.value : rest + key.value;
        animation.curves.emplace_back(place, Curve(std::move(keys)));
    }

    void readSlotCurve(Content::Animation& animation, int slot, const std::string& what, const Value& source)
    {
        static const char* const names[] = {"red", "green", "blue", "alpha", "picture"};
        auto channel = SlotChannel(indexOf(names, what));
        animation.curves.emplace_back(content_.slotChannel(slot, channel), channel == kSlotPicture
                                                                               ? readPictureChanges(source)
                                                                               : json::curve(source, "time"));
    }

    Curve readPictureChanges(const Value& source)
    {
        if (!source.IsArray() || source.Empty()) throw json::Error("a list of keys belongs here");
        std::vector<Curve::Key> keys;
        for (const Value& key : source.GetArray()) {
            std::string picture = json::text(key, "to");
            keys.push_back(
                {json::number(key, "time", 0), picture.empty() ? kNoPicture : float(findPicture(picture)), Ease::hold});
        }
        return Curve(std::move(keys));
    }

    template <size_t N>
    static int indexOf(const char* const (&names)[N], const std::string& name)
    {
        auto found = std::find(std::begin(names), std::end(names), name);
        if (found == std::end(names)) throw json::Error("\"" + name + "\" can't be moved");
        return int(found - std::begin(names));
    }

    static int existing(int index, const char* kind, const std::string& name)
    {
        if (index < 0) throw json::Error(std::string(kind) + " \"" + name + "\" is missing");
        return index;
    }
    int findBone(const std::string& name) const { return existing(content_.findBone(name), "bone", name); }
    int findSlot(const std::string& name) const { return existing(content_.findSlot(name), "slot", name); }
    int findPicture(const std::string& name) const
    {
        auto found = std::find(content_.pictures.begin(), content_.pictures.end(), name);
        return existing(found == content_.pictures.end() ? -1 : int(found - content_.pictures.begin()), "picture",
                        name);
    }
    int addPicture(const std::string& name)
    {
        auto found = std::find(content_.pictures.begin(), content_.pictures.end(), name);
        if (found != content_.pictures.end()) return int(found - content_.pictures.begin());
        content_.pictures.push_back(name);
        return int(content_.pictures.size()) - 1;
    }

    Content& content_;
    const Atlas& atlas_;
};

} // namespace

SkeletonData::Content SkeletonData::Content::parse(const std::string& text, const Atlas& atlas)
{
    Content content;
    Parser(content, atlas).read(json::parse(text));
    return content;
}

} // namespace engine
