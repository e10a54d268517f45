# The workshop makes everything in the bundle that isn't written by hand, and copies the rest.
sources_below(art_sources art)
list(FILTER art_sources EXCLUDE REGEX "/art/(film|handwriting)/")
add_library(art OBJECT ${art_sources})
target_include_directories(art PUBLIC ${CMAKE_SOURCE_DIR})
pkg_check_modules(SOUNDS REQUIRED IMPORTED_TARGET sndfile libopusenc espeak-ng)
target_link_libraries(art PUBLIC PkgConfig::WORKSHOP PkgConfig::SOUNDS mecab Threads::Threads)

add_executable(workshop art/main.cpp)
target_link_libraries(workshop PRIVATE art)

add_custom_target(bundle COMMAND workshop ${CMAKE_SOURCE_DIR} ${CMAKE_BINARY_DIR}/bundle VERBATIM)

# Shows how skeletons and editor scenes move.
add_executable(film art/film/main.cpp art/film/film.cpp)
target_link_libraries(film PRIVATE art engine)
