#include "engine/drawing/file_textures.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/base/log.h"
#include "engine/drawing/picture_reader.h"
#include "engine/drawing/texture.h"
#include "engine/scene/view.h"
#include "engine/services/files.h"

namespace engine
{

const uint8_t kPixelsLater[4] = {};

namespace
{
constexpr int kLargePixels = 1 << 18; // a megabyte

struct LargeOne {
    Texture* texture;
    std::string path;
    unsigned shown = 0; // the last frame that did
    bool read = false, opaque = false;
};

// Without pixels it gets room for all of them.
void setStorage(const Texture& texture, int width, int height, const uint8_t* pixels)
{
    glBindTexture(GL_TEXTURE_2D, texture.getId());
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
}

void rest(LargeOne& one)
{
    if (std::exchange(one.read, false)) setStorage(*one.texture, 1, 1, kPixelsLater);
}

// A few rows at a time: the whole picture beside its copy on the graphics card would take much memory.
bool readInto(Texture& texture, PictureReader& reader)
{
    constexpr int kRows = 64;
    int width = texture.getWidth(), height = texture.getHeight();
    std::vector<uint8_t> rows(size_t(width) * 4 * std::min(height, kRows));
    for (int y = 0; y < height; y += kRows) {
        int count = std::min(height - y, kRows);
        if (!reader.readRows(rows.data(), count)) return false;
        texture.update(0, y, width, count, rows.data());
    }
    return true;
}
} // namespace

struct FileTextures::State {
    std::unordered_map<const Texture*, LargeOne> large;
    unsigned frame = 1;

    void restUnused();
};

// Those that only the cache holds make room for others. Pictures that take turns stay.
void FileTextures::State::restUnused()
{
    constexpr unsigned kTurn = 30;
    for (auto& [texture, one] : large)
        if (texture->getReferenceCount() == 1 && frame - one.shown > kTurn) rest(one);
}

FileTextures* FileTextures::getInstance()
{
    static auto* textures = new FileTextures;
    return textures;
}

FileTextures::FileTextures() : state_(std::make_unique<State>()) {}

FileTextures::~FileTextures() = default;

Texture* FileTextures::load(const std::string& path)
{
    std::string bytes = Files::getInstance()->getString(path);
    PictureReader reader(bytes);
    int width = reader.getWidth(), height = reader.getHeight();
    Texture* texture = nullptr;
    // What isn't packaged may change or go.
    if (width * height >= kLargePixels && path.starts_with(Files::getInstance()->getBundlePath())) {
        texture = make<Texture>(width, height, kPixelsLater);
        state_->large[texture] = {texture, path};
    } else if (width > 0) {
        texture = make<Texture>(width, height, nullptr);
        if (!readInto(*texture, reader)) texture = nullptr;
    }
    if (!texture) log("unreadable picture: %s", path.c_str());
    return texture;
}

void FileTextures::forget(const Texture* texture)
{
    state_->large.erase(texture);
}

void FileTextures::beginFrame()
{
    ++state_->frame;
}

void FileTextures::show(const Texture* texture)
{
    auto found = state_->large.find(texture);
    if (found == state_->large.end()) return;
    LargeOne& one = found->second;
    one.shown = state_->frame;
    if (std::exchange(one.read, true)) return;
    state_->restUnused();
    std::string bytes = Files::getInstance()->getString(one.path);
    PictureReader reader(bytes);
    int width = texture->getWidth(), height = texture->getHeight();
    if (reader.getWidth() != width || reader.getHeight() != height) return; // it was built anew meanwhile
    setStorage(*texture, width, height, nullptr);
    if (!readInto(*one.texture, reader)) log("broken picture: %s", one.path.c_str());
    one.opaque = reader.isOpaque();
}

bool FileTextures::isOpaque(const Texture* texture) const
{
    auto found = state_->large.find(texture);
    return found != state_->large.end() && found->second.opaque;
}

void FileTextures::restHidden()
{
    if (!View::hasContext()) return;
    for (auto& [texture, one] : state_->large)
        if (one.shown != state_->frame) rest(one);
}

} // namespace engine
