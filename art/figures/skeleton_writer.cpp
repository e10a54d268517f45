/*
 * Turns a figure into the JSON text of a skeleton and adds the pictures it needs to a sheet shared
 * with other skeletons. Each part becomes a bone; those with looks also get a slot, and each look
 * a picture that points to a region of the sheet. Layers whose names vary by skin are filled in
 * once for each skin. Animations come last and refer to bones, slots and pictures by the names
 * given before.
 */
#include "art/figures/skeleton_writer.h"

#include <algorithm>
#include <filesystem>

#include "art/figures/json_text.h"
#include "art/pictures/name_choice.h"
#include "art/workshop/recipe_mistake.h"

namespace art
{

namespace
{

class SkeletonWriter
{
public:
    SkeletonWriter(const Figure& figure, Sheet& sheet) : figure_(figure), sheet_(sheet)
    {
        stem_ = std::filesystem::path(figure.file).filename();
        // Without skins the first alternative is meant.
        std::string all;
        for (const std::string& skin : figure.skins) all += (all.empty() ? "" : ",") + skin;
        // The skins "red" and "blue" become "{red,blue}", which is expanded into the choices that
        // addLook() goes through.
        skins_ = NameChoice::expand("{" + (all.empty() ? "default" : all) + "}");
    }

    std::string write()
    {
        // A skin exists even when it changes nothing.
        for (const std::string& skin : figure_.skins) file_["skins"][skin] = Json::objectValue;
        for (const Part& part : figure_.parts) addBone(part);
        for (const Part* part : inDrawingOrder()) addSlot(*part);
        for (const Animation& animation : figure_.animations) file_["animations"][animation.name] = describe(animation);
        return jsonText(file_);
    }

private:
    void addBone(const Part& part)
    {
        Json::Value bone;
        bone["name"] = part.name;
        if (!part.on.empty()) bone["on"] = part.on;
        put(bone, "x", part.x, 0);
        put(bone, "y", part.y, 0);
        put(bone, "turn", part.turn, 0);
        put(bone, "scaleX", part.scaleX, 1);
        put(bone, "scaleY", part.scaleY, 1);
        file_["bones"].append(bone);
    }

    std::vector<const Part*> inDrawingOrder() const
    {
        std::vector<const Part*> parts;
        for (const Part& part : figure_.parts)
            if (!part.looks.empty()) parts.push_back(&part);
        // Lower z comes first; parts with equal z keep the figure's order.
        std::stable_sort(parts.begin(), parts.end(), [](const Part* a, const Part* b) { return a->z < b->z; });
        return parts;
    }

    void addSlot(const Part& part)
    {
        Json::Value slot;
        // Slot and bone share the part's name, so an animation can reach both by it.
        slot["name"] = slot["bone"] = part.name;
        put(slot, "alpha", part.alpha, 1);
        if (part.glows) slot["glow"] = true;
        file_["slots"].append(slot);
        for (const Look& look : part.looks) addLook(part, look);
    }

    void addLook(const Part& part, const Look& look)
    {
        std::string picture = pictureName(part, look.name);
        // A brace or a dollar sign in just one layer makes the whole look vary.
        bool varies = std::any_of(look.layers.begin(), look.layers.end(), [](const std::string& layer) {
            return layer.find_first_of("{$") != std::string::npos;
        });
        for (const NameChoice& skin : skins_) {
            std::vector<std::string> layers;
            try {
                for (const std::string& layer : look.layers) layers.push_back(varies ? skin.fillIn(layer) : layer);
            } catch (const std::exception& mistake) {
                // Names the look's place, which the exception from filling in a layer is not given
                // here.
                throw RecipeMistake(look.place, mistake.what());
            }
            // A varying look needs a region for each skin, such as "arm red" and "arm blue";
            // otherwise the picture's own name will do.
            std::string name = varies && !figure_.skins.empty() ? picture + " " + skin.name() : picture;
            Json::Value piece = describe(part, look, name, layers);
            // The first choice also serves as the picture outside the skins.
            if (&skin == &skins_.front()) file_["pictures"][picture] = piece;
            // One round is enough when the layers are the same for all skins or there are no
            // skins.
            if (!varies || figure_.skins.empty()) return;
            file_["skins"][skin.name()][picture] = piece;
        }
    }

    Json::Value describe(const Part& part, const Look& look, const std::string& name,
                         const std::vector<std::string>& layers)
    {
        // Rounds up, so that nothing is cut off: 101 pixels at a coarseness of 2 become 51. The
        // scale written below enlarges the piece again.
        auto small = [&](int length) { return (length + part.coarse - 1) / part.coarse; };
        Json::Value piece = Json::objectValue;
        piece["region"] =
            sheet_.add({look.place, stem_ + "/" + name, small(look.width), small(look.height), part.coarse, layers});
        // Moves the picture against the pivot, so that the pivot comes to lie on the bone: a
        // pivotX of 10 gives -10.
        put(piece, "x", -part.pivotX, 0);
        put(piece, "y", -part.pivotY, 0);
        put(piece, "scaleX", float(part.coarse), 1);
        put(piece, "scaleY", float(part.coarse), 1);
        return piece;
    }

    static std::string pictureName(const Part& part, const std::string& look)
    {
        return look.empty() ? part.name : part.name + " " + look;
    }

    // The name must be that of one of the figure's parts, as the result is used without a test.
    const Part& find(const std::string& name) const
    {
        return *std::find_if(figure_.parts.begin(), figure_.parts.end(), [&](const Part& p) { return p.name == name; });
    }

    Json::Value describe(const Animation& animation) const
    {
        // Indexed by the channel's number, so the order must match Channel.
        static const char* const names[] = {"x", "y", "turn", "scaleX", "scaleY", "alpha"};
        Json::Value result;
        // Keeps the full length even when the last key comes earlier.
        result["end"]["time"] = rounded(animation.length);
        for (const auto& [part, channels] : animation.motions) {
            for (const auto& [channel, keys] : channels) {
                // Fading belongs to the slot, and a part without looks has none.
                if (channel == Channel::alpha && find(part).looks.empty())
                    throw RecipeMistake(animation.place,
                                        animation.name + ": " + part + " has no picture that could fade");
                Json::Value& curve = result[channel == Channel::alpha ? "slots" : "bones"][part][names[int(channel)]];
                for (const MotionKey& key : keys) curve.append(describe(key));
            }
        }
        for (const auto& [part, changes] : animation.looks) {
            const Part& owner = find(part);
            Json::Value& curve = result["slots"][part]["picture"];
            // Until the first change the nameless look is shown, whose picture bears the part's
            // own name. With a first change at 0.3 s, the curve gets a key at 0 for it.
            if (changes.front().time > 0) curve.append(describeLook(0, part));
            for (const auto& change : changes) curve.append(describeLook(change.time, pictureName(owner, change.look)));
        }
        for (const auto& event : animation.events) {
            Json::Value marked;
            marked["time"] = rounded(event.time);
            marked["name"] = event.name;
            result["events"].append(marked);
        }
        return result;
    }

    static Json::Value describe(const MotionKey& key)
    {
        Json::Value result;
        result["time"] = rounded(key.time);
        result["to"] = rounded(key.value);
        // Straight lines go without an ease, as in the curves of the scenes.
        if (key.ease != "line") result["ease"] = key.ease;
        return result;
    }

    static Json::Value describeLook(float time, const std::string& picture)
    {
        Json::Value result;
        result["time"] = rounded(time);
        result["to"] = picture;
        return result;
    }

    const Figure& figure_;
    Sheet& sheet_;
    std::string stem_;
    std::vector<NameChoice> skins_;
    Json::Value file_;
};

} // namespace

std::string writeSkeleton(const Figure& figure, Sheet& sheet)
{
    return SkeletonWriter(figure, sheet).write();
}

} // namespace art
