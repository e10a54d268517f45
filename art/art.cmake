# The workshop makes everything in the bundle that isn't written by hand, and copies the rest.
sources_below(art_sources art)
list(FILTER art_sources EXCLUDE REGEX "/art/(film|handwriting)/")
add_library(art SHARED ${art_sources})
set_target_properties(art PROPERTIES UNITY_BUILD ON)
target_include_directories(art PUBLIC ${CMAKE_SOURCE_DIR})
pkg_check_modules(SOUNDS REQUIRED IMPORTED_TARGET sndfile libopusenc espeak-ng)
target_link_libraries(art PUBLIC PkgConfig::WORKSHOP PkgConfig::SOUNDS mecab
  flite_cmu_us_slt flite_usenglish flite_cmulex flite Threads::Threads)

add_executable(workshop art/main.cpp)
target_link_libraries(workshop PRIVATE art)
add_dependencies(app workshop) # whose work takes long and would otherwise wait behind hundreds of files

# The problems of the practice units. The file named here is the last one written.
set(practice_folder ${CMAKE_BINARY_DIR}/bundle/Practice/PracticeProblemFiles)
file(GLOB practice_sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/art/practice/* ${CMAKE_SOURCE_DIR}/bundle/localization/*)
add_custom_command(OUTPUT ${practice_folder}/timed_set06.tsv DEPENDS ${practice_sources}
  COMMAND node ${CMAKE_SOURCE_DIR}/art/practice/write.js ${practice_folder} VERBATIM)

# All else. Installed packages bring fonts, notices and drawings.
set(recipe_patterns art/* bundle/* games/*)
list(TRANSFORM recipe_patterns PREPEND ${CMAKE_SOURCE_DIR}/)
file(GLOB_RECURSE recipes CONFIGURE_DEPENDS ${recipe_patterns})
list(FILTER recipes EXCLUDE REGEX "\\.(cpp|h|md)$")
file(GLOB packages ${CMAKE_SOURCE_DIR}/node_modules/.package-lock.json /var/lib/dpkg/status)
set(stamps ${CMAKE_BINARY_DIR}/bundle.stamps)
add_custom_command(OUTPUT ${stamps} DEPENDS workshop art ${recipes} ${packages}
  COMMAND workshop ${CMAKE_SOURCE_DIR} ${CMAKE_BINARY_DIR}/bundle
  COMMAND ${CMAKE_COMMAND} -E touch ${stamps} VERBATIM)
add_custom_target(bundle DEPENDS ${practice_folder}/timed_set06.tsv ${stamps})

# Shows how skeletons and editor scenes move.
add_executable(film art/film/main.cpp art/film/film.cpp)
target_link_libraries(film PRIVATE art engine)
