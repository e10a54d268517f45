#include <epoxy/gl.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <cstring>

#include "engine/drawing/image.h"
#include "engine/engine.h"
#include "engine/scene/view.h"

static constexpr char kUsage[] = R"(bench sprites N SIZE [SCALE]   draws N turning and moving pictures of SIZE pixels
bench labels N                 makes and measures N labels of three words
)";

static double now()
{
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// Other programs only ever slow a round down.
static double bestOf(int rounds, const std::function<void()>& round)
{
    double best = 1e9;
    for (int i = 0; i < rounds; ++i) {
        double start = now();
        round();
        best = std::min(best, now() - start);
    }
    return best;
}

static Image* drawDisc(int size)
{
    Image* image = Image::create(size, size);
    float middle = float(size) / 2;
    for (int i = 0; i < size * size; ++i) {
        float offset = Vec2(float(i % size) + 0.5f - middle, float(i / size) + 0.5f - middle).length();
        std::memset(image->getPixels() + 4 * i, int(255 * std::clamp(middle - offset, 0.f, 1.f)), 4);
    }
    return image;
}

static void measureSprites(int count, int size, float scale)
{
    constexpr Size kWindow{1280, 960};
    constexpr int kFrames = 20;
    Director* director = Director::getInstance();
    auto view = View::create("", kWindow, {}, true);
    if (!view) return;
    director->setView(std::move(view));

    Scene* scene = Scene::create();
    Texture* texture = Texture::create(drawDisc(size));
    std::vector<Sprite*> sprites;
    for (int i = 0; i < count; ++i) {
        Sprite* sprite = Sprite::create(texture);
        sprite->setPosition(randomFloat(0, kWindow.width), randomFloat(0, kWindow.height));
        sprite->setScale(scale);
        scene->addChild(sprite);
        sprites.push_back(sprite);
    }
    director->runScene(scene);

    double best = bestOf(25, [&] {
        for (int frame = 0; frame < kFrames; ++frame) {
            for (Sprite* sprite : sprites) {
                sprite->setRotation(sprite->getRotation() + 2);
                Vec2 next = sprite->getPosition() + Vec2(1, 0.5f);
                if (next.x > kWindow.width) next.x = 0;
                if (next.y > kWindow.height) next.y = 0;
                sprite->setPosition(next);
            }
            director->runFrame(1 / 60.f);
        }
        glFinish();
    });
    std::printf("%.2f ms a frame\n", best / kFrames);
}

static void measureLabels(int count)
{
    const char* words[] = {"apple",  "seven",  "count",  "bridge", "number",
                           "school", "orange", "twelve", "please", "window"};
    int made = 0;
    double best = bestOf(5, [&] {
        float width = 0;
        for (int i = 0; i < count; ++i, ++made) {
            auto word = [&](int step) { return std::string(words[made / step % 10]); };
            std::string text = word(1) + " " + word(10) + " " + word(100) + std::to_string(made / 1000);
            width += Label::createWithFile(text, "fonts/OpenSans-Bold.ttf", 40)->getContentSize().width;
        }
        Object::releaseAutoreleased();
        if (width <= 0) std::puts("nothing was measured");
    });
    std::printf("%.2f ms, %.1f microseconds a label\n", best, best * 1000 / count);
}

int main(int count, char** words)
{
    auto number = [&](int index, float otherwise) {
        return index < count ? float(std::atof(words[index])) : otherwise;
    };
    std::string command = count > 1 ? words[1] : "";
    int amount = int(number(2, 0));
    if (command == "sprites" && count > 3 && amount > 0) {
        measureSprites(amount, std::max(1, int(number(3, 1))), number(4, 1));
    } else if (command == "labels" && amount > 0) {
        measureLabels(amount);
    } else {
        std::fputs(kUsage, stderr);
        return 2;
    }
}
