#pragma once

#include <cstdint>
#include <memory>
#include <string>

namespace engine
{

class Texture;

// The textures that show files. A large packaged one is read on another thread and reaches the graphics card when it is
// first drawn. When another scene no longer shows it, it leaves the card until it is drawn again.
class FileTextures
{
public:
    static FileTextures* getInstance();

    Texture* load(const std::string& path); // null when the picture is broken
    void forget(const Texture* texture);    // it goes

    void beginFrame();
    void expect(const Texture* texture, bool isSeen); // it belongs to the frame, on the screen or beyond its edges
    bool bring();                                     // what is seen, some in each frame; false while some is missing
    void show(const Texture* texture);                // it is drawn next, and waited for
    void restHidden();                                // those that the last frame didn't hold
    // Only of large ones, and once they are read
    bool isOpaque(const Texture* texture) const;

private:
    FileTextures();
    ~FileTextures();
    struct State;
    std::unique_ptr<State> state_;
};

// Makes a texture of any size a single clear pixel for now.
extern const uint8_t kPixelsLater[4];

} // namespace engine
