// Shows how skeletons move: for each a picture with its animations from top to
// bottom, several moments of them from left to right, and its skins.

#include <algorithm>
#include <cstdio>
#include <filesystem>

#include "art/figures/asked_table.h"
#include "engine/animation/skeleton.h"
#include "engine/drawing/image.h"
#include "engine/drawing/label.h"
#include "engine/drawing/renderer.h"
#include "engine/scene/director.h"
#include "engine/scene/scene.h"
#include "engine/scene/view.h"
#include "engine/services/files.h"

using namespace engine;

namespace
{

constexpr int kMoments = 8;
constexpr float kCell = 200, kTitle = 26;

// The pose some seconds into an animation.
Skeleton* pose(const art::AskedSkeleton& asked, const std::string& animation, const std::string& skin, float time)
{
    auto* skeleton = Skeleton::create(asked.file, asked.atlas);
    skeleton->setSkin(skin);
    auto* entry = skeleton->setAnimation(0, animation, false);
    entry->time = time;
    entry->timeScale = 0;
    skeleton->update(0);
    return skeleton;
}

class Film
{
public:
    explicit Film(const art::AskedSkeleton& asked) : _asked(asked)
    {
        for (const auto& animation : asked.animations) addRow(animation.name, "");
        for (const std::string& skin : asked.skins) addRow(asked.animations[0].name, skin);
    }

    void save(const std::string& path)
    {
        Size size(kMoments * kCell, float(_rows.size()) * (kCell + kTitle));
        auto* director = Director::getInstance();
        director->setView(nullptr);
        auto view = View::create("", size, {}, true);
        if (!view) return;
        view->setDesignResolution(size);
        director->setView(std::move(view));

        auto* stage = Node::create();
        for (size_t row = 0; row < _rows.size(); ++row)
            drawRow(stage, _rows[row], size.height - float(row + 1) * (kCell + kTitle));
        auto& renderer = *director->getRenderer();
        renderer.beginFrame(Color(120, 190, 225));
        stage->visit(renderer, {});
        renderer.endFrame();
        renderer.capture()->save(path);
    }

private:
    struct Row {
        std::string title;
        std::vector<Ref<Skeleton>> moments;
    };

    void addRow(const std::string& animation, const std::string& skin)
    {
        Row row;
        auto* data = SkeletonData::load(_asked.file, _asked.atlas);
        float length = data ? data->getDuration(animation) : 0;
        char seconds[32];
        std::snprintf(seconds, sizeof seconds, " %.2f s", length);
        row.title = animation + " " + skin + seconds;
        for (int i = 0; i < kMoments; ++i) {
            row.moments.push_back(pose(_asked, animation, skin, length * float(i) / (kMoments - 1)));
            Rect box = row.moments.back()->getPoseBoundingBox();
            _box = _box.size == Size() ? box : _box.unite(box);
        }
        _rows.push_back(std::move(row));
    }

    void drawRow(Node* stage, const Row& row, float y) const
    {
        float scale = std::min({1.f, kCell / _box.size.width, kCell / _box.size.height});
        for (int i = 0; i < kMoments; ++i) {
            Skeleton* skeleton = row.moments[size_t(i)];
            skeleton->setScale(scale);
            skeleton->setPosition(kCell * (float(i) + 0.5f) - _box.midX() * scale, y + kCell / 2 - _box.midY() * scale);
            stage->addChild(skeleton);
        }
        auto* title = Label::createWithSystemFont(row.title, "Helvetica", 18);
        title->setAnchorPoint({0, 0});
        title->setPosition(4, y + kCell);
        stage->addChild(title);
    }

    const art::AskedSkeleton& _asked;
    std::vector<Row> _rows;
    Rect _box;
};

} // namespace

int main(int count, char** words)
{
    if (count < 3) {
        std::fprintf(stderr, "film BUNDLE INTO [PART OF A NAME]   draws the moves of the skeletons in a bundle\n");
        return 2;
    }
    auto* files = Files::getInstance();
    files->setBundlePath(words[1]);
    std::filesystem::create_directories(words[2]);
    for (const auto& asked : art::readAskedSkeletons("art/skeletons/asked.tsv")) {
        if (count > 3 && asked.file.find(words[3]) == std::string::npos) continue;
        if (!files->exists(asked.file)) continue;
        std::string name = asked.file.substr(0, asked.file.size() - 5) + ".png";
        std::replace(name.begin(), name.end(), '/', '_');
        Film(asked).save(std::string(words[2]) + "/" + name);
        Object::releaseAutoreleased();
    }
    Director::getInstance()->reset();
}
