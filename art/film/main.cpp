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

constexpr float kWidth = 1600, kTitle = 26;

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
        for (const auto& animation : asked.animations) addRow(animation.name);
        if (!asked.skins.empty()) addSkins();
        // Large ones get fewer and larger cells.
        int moments = _box.size.width > 1000 ? 4 : 8;
        if (moments == 4)
            for (Row& row : _rows)
                if (row.title != "skins")
                    for (int i = 3; i >= 0; --i) row.moments.erase(row.moments.begin() + i * 2 + (i < 2));
        _cell.width = kWidth / float(moments);
        _cell.height = std::min(_cell.width * 1.5f, _cell.width * _box.size.height / _box.size.width + 10);
    }

    void save(const std::string& path)
    {
        Size size(kWidth, float(_rows.size()) * (_cell.height + kTitle));
        auto* director = Director::getInstance();
        director->setView(nullptr);
        auto view = View::create("", size, {}, true);
        if (!view) return;
        view->setDesignResolution(size);
        director->setView(std::move(view));

        auto* stage = Node::create();
        for (size_t row = 0; row < _rows.size(); ++row)
            drawRow(stage, _rows[row], size.height - float(row + 1) * (_cell.height + kTitle));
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

    void addRow(const std::string& animation)
    {
        constexpr int kMoments = 8;
        auto* data = SkeletonData::load(_asked.file, _asked.atlas);
        float length = data ? data->getDuration(animation) : 0;
        char seconds[32];
        std::snprintf(seconds, sizeof seconds, "  %.2f s", length);
        _rows.push_back({animation + seconds, {}});
        for (int i = 0; i < kMoments; ++i) addMoment(animation, "", length * float(i) / (kMoments - 1));
    }

    void addSkins()
    {
        const std::string& animation = _asked.animations.back().name;
        _rows.push_back({"skins", {}});
        for (const std::string& skin : _asked.skins) addMoment(animation, skin, 0);
    }

    void addMoment(const std::string& animation, const std::string& skin, float time)
    {
        Skeleton* skeleton = pose(_asked, animation, skin, time);
        Rect box = skeleton->getPoseBoundingBox();
        _box = _box.size == Size() ? box : _box.unite(box);
        _rows.back().moments.push_back(skeleton);
    }

    void drawRow(Node* stage, const Row& row, float y) const
    {
        float scale = std::min({1.f, _cell.width / _box.size.width, _cell.height / _box.size.height});
        for (size_t i = 0; i < row.moments.size(); ++i) {
            Skeleton* skeleton = row.moments[i];
            skeleton->setScale(scale);
            skeleton->setPosition(_cell.width * (float(i) + 0.5f) - _box.midX() * scale,
                                  y + _cell.height / 2 - _box.midY() * scale);
            stage->addChild(skeleton);
        }
        auto* title = Label::createWithSystemFont(row.title, "Helvetica", 18);
        title->setAnchorPoint({0, 0});
        title->setPosition(4, y + _cell.height);
        stage->addChild(title);
    }

    const art::AskedSkeleton& _asked;
    std::vector<Row> _rows;
    Rect _box; // around all moments
    Size _cell;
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
