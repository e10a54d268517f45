#include "engine/video/ffmpeg/films.h"

#include "engine/video/film_library.h"

extern "C" const engine::FilmLibrary filmLibrary{engine::openFilm, engine::openFilmSound};
