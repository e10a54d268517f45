// Shows how skeletons and editor scenes move: for each a picture with its
// animations from top to bottom and moments of them from left to right.

#include <algorithm>
#include <cstdio>
#include <filesystem>

#include "art/figures/asked_table.h"
#include "art/film/film.h"
#include "art/workshop/files.h"
#include "engine/animation/editor_scene.h"
#include "engine/animation/scene_file.h"
#include "engine/animation/skeleton.h"
#include "engine/scene/director.h"
#include "engine/scene/view.h"
#include "engine/services/files.h"

using namespace engine;

static std::string withSeconds(const std::string& animation, float length)
{
    char seconds[32];
    std::snprintf(seconds, sizeof seconds, "  %.2f s", length);
    return animation + seconds;
}

static void addPose(Film& film, const art::AskedSkeleton& asked, const std::string& animation, const std::string& skin,
                    float time)
{
    auto* skeleton = Skeleton::create(asked.file, asked.atlas);
    skeleton->setSkin(skin);
    auto* entry = skeleton->setAnimation(0, animation, false);
    entry->time = time;
    entry->timeScale = 0;
    skeleton->update(0);
    film.add(skeleton, skeleton->getPoseBoundingBox());
}

static Film filmSkeleton(const art::AskedSkeleton& asked)
{
    Film film;
    Ref<SkeletonData> data = SkeletonData::load(asked.file, asked.atlas);
    if (!data) return film;
    Skeleton* atRest = Skeleton::create(data);
    int moments = atRest->getPoseBoundingBox().size.width > 1000 ? 4 : 8; // large ones get larger cells
    for (const auto& animation : asked.animations) {
        float length = data->getDuration(animation.name);
        film.addRow(withSeconds(animation.name, length));
        for (int i = 0; i < moments; ++i)
            addPose(film, asked, animation.name, "", length * float(i) / float(moments - 1));
    }
    if (!asked.skins.empty()) film.addRow("skins");
    for (const std::string& skin : asked.skins) addPose(film, asked, asked.animations.back().name, skin, 0);
    return film;
}

// Around all pictures below the node, in its parent's coordinates.
static Rect boundsOf(const Node* node)
{
    Rect box = node->getBoundingBox();
    for (const auto& child : node->getChildren()) {
        Rect inner = boundsOf(child);
        if (!child->isVisible() || inner.size == Size()) continue;
        inner = node->getNodeToParentTransform().bounds(inner);
        box = box.size == Size() ? inner : box.unite(inner);
    }
    return box;
}

static Film filmScene(const std::string& file)
{
    Film film;
    auto content = SceneFile::load(file);
    if (!content) return film;
    if (content->ranges.empty()) {
        film.addRow("");
        Node* node = EditorScene::load(file);
        film.add(node, boundsOf(node));
    }
    for (const auto& [name, range] : content->ranges) {
        film.addRow(withSeconds(name, float(range.to - range.from) / 60 / content->speed));
        for (int i = 0; i < 8; ++i) {
            Node* node = EditorScene::load(file);
            auto* timeline = Timeline::load(file);
            timeline->showFrame(range.from + (range.to - range.from) * i / 7);
            timeline->start(node);
            timeline->step(0);
            timeline->stop();
            film.add(node, boundsOf(node));
        }
    }
    return film;
}

int main(int count, char** words)
{
    if (count < 3) {
        std::fprintf(stderr, "film BUNDLE INTO [PART OF A NAME]   draws the moves of skeletons and editor scenes\n");
        return 2;
    }
    auto* files = Files::getInstance();
    files->setBundlePath(words[1]);
    std::filesystem::create_directories(words[2]);
    Director::getInstance()->setView(View::create("", {64, 64}, {}, true)); // pictures need one to load into
    auto save = [&](const Film& film, std::string name) {
        std::replace(name.begin(), name.end(), '/', '_');
        film.save(std::string(words[2]) + "/" + name + ".png");
        Object::releaseAutoreleased();
    };
    std::string part = count > 3 ? words[3] : "";
    for (const auto& asked : art::readAskedSkeletons("."))
        if (asked.file.find(part) != std::string::npos && files->exists(asked.file))
            save(filmSkeleton(asked), asked.file.substr(0, asked.file.size() - 5));
    for (const auto& path : art::filesBelow(words[1], {".csb"})) {
        std::string file = path.lexically_relative(words[1]).generic_string();
        if (file.find(part) != std::string::npos) save(filmScene(file), file.substr(0, file.size() - 4));
    }
    Director::getInstance()->reset();
}
