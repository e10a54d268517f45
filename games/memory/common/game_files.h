#pragma once

#include <functional>
#include <string>

#include "ui/place.h"

namespace Memory
{

// Each game of this group has a twin that tests learning readiness. The nodes that they share are told whose pictures
// and sounds to take.
struct GameFiles {
    static GameFiles ofKitGame();                            // the running one
    static GameFiles ofReadiness(const std::string& folder); // "lrflowers/"

    Sprite* addSprite(Node* parent, const std::string& name, Vec2 position = {}, Vec2 point = anchor::middle,
                      int z = 0) const;
    void addBackground(Node* parent, const std::string& name) const;

    std::string images;
    std::function<void(const std::string& name)> sound;
};

std::string getVoiceFile(const std::string& stem, const std::string& language); // "stem_zh.mp3"

} // namespace Memory
