#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <mutex>
#include <string>

#include "art/pictures/layer.h"
#include "art/pictures/sketch.h"

namespace Json
{
class Value;
}

namespace art
{

// Vector drawings by name: the project's own (art/pictures/drawings, and a game's as "ferris_wheel/car"; with the
// colours that a layer asks for) and those of the installed drawing package, which are cut to what can be seen of them.
class DrawingBook
{
public:
    explicit DrawingBook(const std::filesystem::path& project);
    ~DrawingBook();

    // The file that holds the drawing: the package's for all that the project doesn't draw itself.
    std::filesystem::path fileOf(const std::string& name) const;

    // Fits it into the layer's box.
    void draw(Layer& layer, Sketch& sketch) const;

private:
    struct Drawing {
        std::string body;
        Box view;
        bool isStretched = false;
    };
    Drawing ownDrawing(const std::filesystem::path& file, Layer& layer) const;
    const Drawing& packageDrawing(const std::string& name) const;
    void readPackage() const;
    std::string namesLike(const std::string& name) const; // for somebody who has mistaken it

    std::map<std::string, std::filesystem::path> own_;
    std::filesystem::path package_;
    mutable std::mutex mutex_;
    mutable std::unique_ptr<Json::Value> icons_;
    mutable std::map<std::string, Drawing> known_;
};

} // namespace art
