/*
 * Loads pictures into textures, and manages when the pixels of large packaged ones are decoded,
 * uploaded and evicted. load() gives such a picture a texture without pixels and a LargeOne
 * record; use() marks it as needed in this frame and starts a background thread to decode it, and
 * uploadSeen() hands over what is ready. A frame runs beginFrame(), then use(), then uploadSeen().
 * After eviction the record stays, so the next use reads the file again. The records point to
 * textures without holding a reference.
 */
#include "engine/drawing/file_textures.h"

#include <algorithm>
#include <chrono>
#include <future>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/base/background_work.h"
#include "engine/base/log.h"
#include "engine/drawing/picture_reader.h"
#include "engine/drawing/texture.h"
#include "engine/scene/director.h"
#include "engine/services/files.h"

namespace engine
{

namespace
{
constexpr int kLargePixels = 1 << 16; // a quarter of a megabyte

struct Content {
    std::vector<uint8_t> pixels; // none when it can't be read
    bool opaque = false;
};

struct LargeOne {
    Texture* texture;
    std::string path;
    unsigned used = 0; // the last frame that held it
    bool uploaded = false, opaque = false;
    std::future<Content> content = {};

    size_t getPixelCount() const { return size_t(texture->getWidth()) * size_t(texture->getHeight()); }
    bool isRead() const { return content.wait_for(std::chrono::milliseconds(1)) == std::future_status::ready; }
};

Content read(const std::string& bytes, int width, int height)
{
    PictureReader reader(bytes);
    if (reader.getWidth() != width || reader.getHeight() != height) return {}; // it was built anew meanwhile
    Content content;
    content.pixels.resize(size_t(width) * size_t(height) * 4);
    if (!reader.readRows(content.pixels.data(), height)) return {};
    content.opaque = reader.isOpaque();
    return content;
}

// The thread gets copies of the size and never touches the texture.
void beginReading(LargeOne& one, std::string bytes)
{
    one.content = std::async(std::launch::async,
                             [bytes = std::move(bytes), width = one.texture->getWidth(),
                              height = one.texture->getHeight(), work = std::make_unique<BackgroundWork>()]() mutable {
                                 auto working = std::move(work); // until it returns
                                 return read(bytes, width, height);
                             });
}

void evict(LargeOne& one)
{
    if (std::exchange(one.uploaded, false)) one.texture->unload();
}

// A few rows at a time: the whole picture beside its copy on the graphics card would take much memory.
bool readInto(Texture& texture, PictureReader& reader)
{
    constexpr int kRows = 64;
    int width = texture.getWidth(), height = texture.getHeight();
    std::vector<uint8_t> rows(size_t(width) * 4 * std::min(height, kRows));
    for (int y = 0; y < height; y += kRows) {
        // A height of 150 goes in strips of 64, 64 and 22.
        int count = std::min(height - y, kRows);
        if (!reader.readRows(rows.data(), count)) return false;
        texture.update(0, y, width, count, rows.data());
    }
    return true;
}
} // namespace

struct FileTextures::State {
    std::unordered_map<const Texture*, LargeOne> large;
    std::vector<const Texture*> seen; // in this frame
    unsigned frame = 1;

    LargeOne* find(const Texture* texture);
    void upload(LargeOne& one);
    void evictUnused();
    void dropUnseen();
    bool hasRoomAhead(const LargeOne& one) const;
};

LargeOne* FileTextures::State::find(const Texture* texture)
{
    // The size test spares small textures the lookup; 256 by 256 just counts as large.
    if (!texture || texture->getWidth() * texture->getHeight() < kLargePixels) return nullptr;
    auto found = large.find(texture);
    return found == large.end() ? nullptr : &found->second;
}

void FileTextures::State::upload(LargeOne& one)
{
    // Set before the reading, so a broken picture is logged once and not tried again until
    // evicted. It also opens this one to evictUnused(), so callers must have set used to the
    // current frame.
    if (std::exchange(one.uploaded, true)) return;
    evictUnused();
    if (!one.content.valid()) beginReading(one, Files::getInstance()->getString(one.path));
    // Waits for the thread if need be, and leaves the future invalid, which marks that nothing is
    // read or being read.
    Content content = one.content.get();
    one.opaque = content.opaque;
    if (content.pixels.empty())
        log("broken picture: %s", one.path.c_str());
    else
        one.texture->upload(content.pixels.data());
}

// What is read before it is seen takes memory beside what the graphics card holds.
bool FileTextures::State::hasRoomAhead(const LargeOne& one) const
{
    constexpr size_t kMostPixels = 8 << 20;
    // Callers ask only when this one has no content yet, so it isn't counted twice. At 2048 by
    // 2048, two fit and a third has to wait.
    size_t pixels = one.getPixelCount();
    for (const auto& [texture, other] : large)
        if (other.content.valid()) pixels += other.getPixelCount();
    return pixels <= kMostPixels;
}

void FileTextures::State::dropUnseen()
{
    constexpr unsigned kPatience = 300;
    // isRead() is asked last as it may wait. It is needed because giving up a future from
    // std::async blocks until its thread is done.
    for (auto& [texture, one] : large)
        if (one.content.valid() && frame - one.used > kPatience && one.isRead()) one.content = {};
}

// Those that only the cache holds make room for others. Pictures that take turns stay.
void FileTextures::State::evictUnused()
{
    constexpr unsigned kTurn = 30;
    for (auto& [texture, one] : large)
        if (texture->getReferenceCount() == 1 && frame - one.used > kTurn) evict(one);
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
        texture = Texture::createUnloaded(width, height);
        LargeOne& one = state_->large[texture] = {texture, path, state_->frame};
        // The bytes at hand are reused only here; otherwise the file is read again when the
        // picture is needed.
        if (Director::getInstance()->isDrawing() && state_->hasRoomAhead(one)) beginReading(one, std::move(bytes));
    } else if (width > 0) {
        texture = make<Texture>(width, height, nullptr);
        if (!readInto(*texture, reader)) texture = nullptr;
    }
    if (!texture) log("unreadable picture: %s", path.c_str());
    return texture;
}

// Has to come before the texture is destroyed, or the record's pointer would dangle. It may wait
// for a thread that is still decoding.
void FileTextures::forget(const Texture* texture)
{
    state_->large.erase(texture);
}

void FileTextures::beginFrame()
{
    constexpr unsigned kTurn = 64;
    // With the patience in dropUnseen(), decoded pixels that stay unused go after 301 to 364
    // frames.
    if (++state_->frame % kTurn == 0) state_->dropUnseen();
    state_->seen.clear();
}

void FileTextures::use(const Texture* texture, bool isSeen)
{
    LargeOne* one = state_->find(texture);
    if (!one) return;
    one->used = state_->frame;
    if (one->uploaded) return;
    // A seen picture is read whatever memory it takes, one not seen yet only if there is room.
    if (!one->content.valid() && (isSeen || state_->hasRoomAhead(*one)))
        beginReading(*one, Files::getInstance()->getString(one->path));
    if (isSeen) state_->seen.push_back(texture);
}

bool FileTextures::uploadSeen()
{
    constexpr size_t kMostPixels = 2 << 20; // in one frame, if not a single picture has more
    size_t uploaded = 0;
    bool isComplete = true;
    for (const Texture* texture : state_->seen) {
        LargeOne* one = state_->find(texture);
        if (!one || one->uploaded) continue;
        size_t pixels = one->getPixelCount();
        // The first picture goes up whatever its size. Of three at 1024 by 1024, two fill the
        // limit exactly and the third waits. isRead() needs a valid future, which use() has seen
        // to.
        if ((uploaded > 0 && uploaded + pixels > kMostPixels) || !one->isRead()) {
            isComplete = false;
            continue;
        }
        uploaded += pixels;
        state_->upload(*one);
    }
    return isComplete;
}

void FileTextures::uploadNow(const Texture* texture)
{
    if (LargeOne* one = state_->find(texture)) {
        one->used = state_->frame;
        state_->upload(*one);
    }
}

bool FileTextures::isOpaque(const Texture* texture) const
{
    // Known only after the first upload; until then, and for textures without a record, the answer
    // is false.
    const LargeOne* one = state_->find(texture);
    return one && one->opaque;
}

void FileTextures::evictHidden()
{
    if (!View::hasContext()) return;
    // Unlike evictUnused(), this also takes pictures that are still referenced; their next use()
    // starts reading them again.
    for (auto& [texture, one] : state_->large)
        if (one.used != state_->frame) evict(one);
}

} // namespace engine
