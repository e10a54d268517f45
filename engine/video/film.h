#pragma once

#include <cstdint>
#include <memory>
#include <string>

namespace engine
{

// The pictures of a film file, one after the other.
class Film
{
public:
    // Null when the file holds no pictures that can be decoded.
    static std::unique_ptr<Film> open(const std::string& path);
    virtual ~Film() = default;

    virtual int getWidth() const = 0;
    virtual int getHeight() const = 0;
    virtual bool hasSound() const = 0;

    // Goes on to the picture of that moment; whether it is another one than before.
    virtual bool goTo(double seconds) = 0;
    virtual const uint8_t* getPixels() const = 0;  // RGBA, top row first
    virtual bool isOver(double seconds) const = 0; // the last picture has had its time
};

} // namespace engine
