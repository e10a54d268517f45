#include "engine/video/film_library.h"

#include <dlfcn.h>

#include "engine/base/log.h"
#include "engine/video/film.h"

namespace engine
{

static const FilmLibrary* load()
{
    void* library = dlopen("libfilms.so", RTLD_NOW);
    if (!library) log("no films: %s", dlerror());
    return library ? static_cast<const FilmLibrary*>(dlsym(library, "filmLibrary")) : nullptr;
}

const FilmLibrary* getFilmLibrary()
{
    static const FilmLibrary* const library = load();
    return library;
}

std::unique_ptr<Film> Film::open(const std::string& path)
{
    auto* library = getFilmLibrary();
    return library ? library->openFilm(path) : nullptr;
}

} // namespace engine
