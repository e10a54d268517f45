# The engine's digit reader learns from our own templates, and is compiled with what it has learnt.
sources_below(teacher_sources art/handwriting)
add_executable(teacher art/handwriting/main.cpp ${teacher_sources}
  engine/base/geometry.cpp engine/handwriting/digit_network.cpp engine/handwriting/stroke_shape.cpp)
target_include_directories(teacher PRIVATE ${CMAKE_SOURCE_DIR})
target_compile_options(teacher PRIVATE -O3)
target_link_libraries(teacher PRIVATE Threads::Threads)

set(taught_digits ${CMAKE_BINARY_DIR}/taught_digits.cpp)
add_custom_command(OUTPUT ${taught_digits} COMMAND teacher ${taught_digits} DEPENDS teacher VERBATIM)
