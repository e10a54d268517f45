#include "engine/drawing/texture.h"

#include <epoxy/gl.h>

#include <map>

#include "engine/drawing/file_textures.h"
#include "engine/drawing/image.h"
#include "engine/scene/view.h"
#include "engine/services/files.h"

namespace engine
{

static constexpr uint8_t kClearPixel[4] = {};

Texture* Texture::create(const Image* image)
{
    return image ? make<Texture>(image) : nullptr;
}

bool Texture::init(const Image* image)
{
    return init(image->getWidth(), image->getHeight(), image->getPixels());
}

Texture* Texture::createMask(int width, int height)
{
    Texture* texture = new Texture;
    texture->mask_ = true;
    texture->init(width, height, nullptr);
    texture->autorelease();
    return texture;
}

Texture* Texture::createUnloaded(int width, int height)
{
    Texture* texture = make<Texture>(1, 1, kClearPixel);
    texture->width_ = width;
    texture->height_ = height;
    return texture;
}

void Texture::upload(const void* pixels)
{
    setStorage(width_, height_, pixels);
}

void Texture::unload()
{
    setStorage(1, 1, kClearPixel);
}

void Texture::setStorage(int width, int height, const void* pixels)
{
    if (!id_ || !View::hasContext()) return;
    glBindTexture(GL_TEXTURE_2D, id_);
    GLint format = mask_ ? GL_R8 : GL_RGBA8;
    glTexImage2D(GL_TEXTURE_2D, 0, format, width, height, 0, mask_ ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE, pixels);
}

bool Texture::init(int width, int height, const void* pixels, bool smooth)
{
    width_ = width;
    height_ = height;
    if (!View::hasContext()) return true; // sizes are known without a screen
    GLint filter = smooth ? GL_LINEAR : GL_NEAREST;
    glGenTextures(1, &id_);
    glBindTexture(GL_TEXTURE_2D, id_);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    if (mask_)
        for (GLenum channel : {GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A})
            glTexParameteri(GL_TEXTURE_2D, channel, GL_RED);
    setStorage(width, height, pixels);
    return true;
}

void Texture::update(int x, int y, int width, int height, const void* pixels)
{
    if (!mask_) markChanged(); // a mask is only ever added to
    if (!id_ || !View::hasContext()) return;
    glBindTexture(GL_TEXTURE_2D, id_);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, mask_ ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE, pixels);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
}

Texture::~Texture()
{
    FileTextures::getInstance()->forget(this);
    if (id_ && View::hasContext()) glDeleteTextures(1, &id_);
}

struct TextureCache::State {
    std::map<std::string, Ref<Texture>> textures;
};

TextureCache* TextureCache::getInstance()
{
    static auto* cache = new TextureCache;
    return cache;
}

TextureCache::TextureCache() : state_(std::make_unique<State>()) {}

TextureCache::~TextureCache() = default;

Texture* TextureCache::load(const std::string& file)
{
    if (file.empty()) return nullptr;
    std::string path = Files::getInstance()->getFullPath(file);
    if (path.empty()) return find(file);
    if (Texture* texture = find(path)) return texture;
    Texture* texture = FileTextures::getInstance()->load(path);
    if (texture) state_->textures[path] = texture;
    return texture;
}

Texture* TextureCache::add(const Image* image, const std::string& key)
{
    if (Texture* texture = find(key)) return texture;
    return state_->textures[key] = Texture::create(image);
}

Texture* TextureCache::find(const std::string& key) const
{
    auto found = state_->textures.find(key);
    return found == state_->textures.end() ? nullptr : found->second.get();
}

void TextureCache::remove(const std::string& fileOrKey)
{
    if (state_->textures.erase(fileOrKey) == 0) state_->textures.erase(Files::getInstance()->getFullPath(fileOrKey));
}

void TextureCache::removeUnused()
{
    std::erase_if(state_->textures, [](auto& entry) { return entry.second->getReferenceCount() == 1; });
}

void TextureCache::clear()
{
    state_->textures.clear();
}

} // namespace engine
