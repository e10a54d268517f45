#pragma once

#include <memory>
#include <string>

#include "engine/base/geometry.h"
#include "engine/base/object.h"

namespace engine
{

class Image;

// A picture on the graphics card.
class Texture : public Object
{
public:
    static Texture* create(const Image* image);
    bool init(const Image* image);
    bool init(int width, int height, const void* pixels, bool smooth = true);
    // Holds opacity alone, a byte a pixel; the colour comes from the vertices.
    static Texture* createMask(int width, int height);
    // Has its size, but is a single clear pixel until it is uploaded.
    static Texture* createUnloaded(int width, int height);
    void upload(const void* pixels);
    void unload();

    Size getSize() const { return {float(width_), float(height_)}; }
    int getWidth() const { return width_; }
    int getHeight() const { return height_; }
    unsigned getId() const { return id_; }
    unsigned getEdition() const { return edition_; } // new with each change, and no other texture's
    void update(int x, int y, int width, int height, const void* pixels);
    void markChanged() { edition_ = ++editions_; }

protected:
    ~Texture() override;

private:
    void setStorage(int width, int height, const void* pixels);

    static inline unsigned editions_ = 0;
    unsigned id_ = 0, edition_ = ++editions_;
    int width_ = 0, height_ = 0;
    bool mask_ = false;
};

// Textures by path, kept until dropped.
class TextureCache
{
public:
    static TextureCache* getInstance();

    // Null when there is no such picture; see also loadPicture() in stand_in.h.
    Texture* load(const std::string& file);
    // The texture that is already there, if any.
    Texture* add(const Image* image, const std::string& key);
    Texture* find(const std::string& key) const;
    void remove(const std::string& fileOrKey);
    void removeUnused();
    void clear();

private:
    TextureCache();
    ~TextureCache();
    struct State;
    std::unique_ptr<State> state_;
};

} // namespace engine
