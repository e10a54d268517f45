#include "engine/video/film_library.h"

#include <dlfcn.h>

#include <filesystem>

#include "engine/base/log.h"
#include "engine/video/film.h"

namespace engine
{

// It lies beside the library that this is in.
static const FilmLibrary* load()
{
    Dl_info own{};
    dladdr(reinterpret_cast<void*>(&load), &own);
    void* library = dlopen(std::filesystem::path(own.dli_fname).replace_filename("libfilms.so").c_str(), RTLD_NOW);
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
