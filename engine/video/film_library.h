#pragma once

#include <memory>
#include <string>

namespace engine
{

class Film;
class SoundDecoder;

// All that needs FFmpeg. That takes long to load, so it lies in a library of its own, which
// comes with the first film or the first sound that isn't Opus, as the bundle's are.
struct FilmLibrary {
    std::unique_ptr<Film> (*openFilm)(const std::string& path);
    std::unique_ptr<SoundDecoder> (*openSound)(std::shared_ptr<const std::string> bytes);
};

const FilmLibrary* getFilmLibrary(); // null when it can't be loaded

} // namespace engine
