#pragma once

#include "engine/sound/sound_decoder.h"
#include "engine/video/film.h"

namespace engine
{

std::unique_ptr<Film> openFilm(const std::string& path);
std::unique_ptr<SoundDecoder> openFilmSound(std::shared_ptr<const std::string> bytes);

} // namespace engine
