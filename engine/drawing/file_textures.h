#pragma once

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
    void forget(const Texture* texture);    // it is deleted

    void beginFrame();
    // In this frame, on the screen or beyond its edges; begins to read it.
    void use(const Texture* texture, bool isSeen);
    bool uploadSeen();                      // what has been read of it, some in each frame; false while some is missing
    void uploadNow(const Texture* texture); // waits until it is read
    void evictHidden();                     // those that the last frame didn't use
    // Only of large ones, and once they are read
    bool isOpaque(const Texture* texture) const;

private:
    FileTextures();
    ~FileTextures();
    struct State;
    std::unique_ptr<State> state_;
};

} // namespace engine
