#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine
{

// The pictures of a film file, one after the other.
class Film
{
public:
    // Null when the file holds no pictures that can be decoded.
    static std::unique_ptr<Film> open(const std::string& path);
    ~Film();

    int getWidth() const;
    int getHeight() const;
    bool hasSound() const;

    // Goes on to the picture of that moment; whether it is another one than before.
    bool goTo(double seconds);
    const uint8_t* getPixels() const { return pixels_.data(); } // RGBA, top row first
    bool isOver(double seconds) const;                          // the last picture has had its time

private:
    struct Stream;
    explicit Film(std::unique_ptr<Stream> stream);

    std::unique_ptr<Stream> stream_;
    std::vector<uint8_t> pixels_;
};

} // namespace engine
