#pragma once

// The stage is flat, and a software rasteriser gains by knowing it. High precision
// costs nothing: where medium differs at all, it is slower.
#define SHADER_HEADER                                                                                                  \
    "#version 300 es\n"                                                                                                \
    "#ifdef GL_NV_shader_noperspective_interpolation\n"                                                                \
    "#extension GL_NV_shader_noperspective_interpolation : enable\n"                                                   \
    "#define PLANAR noperspective\n"                                                                                   \
    "#else\n"                                                                                                          \
    "#define PLANAR\n"                                                                                                 \
    "#endif\n"                                                                                                         \
    "precision highp float;\n"

namespace engine::shaders
{

inline constexpr const char* kVertex = SHADER_HEADER R"(
layout(location = 0) in vec2 position;
layout(location = 1) in vec4 color;
layout(location = 2) in vec2 texCoord;
uniform mat4 uMatrix;
PLANAR out vec4 vColor;
PLANAR out vec2 vTexCoord;
void main()
{
    gl_Position = uMatrix * vec4(position, 0.0, 1.0);
    vColor = color;
    vTexCoord = texCoord;
}
)";

inline constexpr const char* kPicture = SHADER_HEADER R"(
uniform sampler2D uTexture;
PLANAR in vec4 vColor;
PLANAR in vec2 vTexCoord;
out vec4 pixel;
void main()
{
    pixel = texture(uTexture, vTexCoord) * vColor;
}
)";

inline constexpr const char* kPlain = SHADER_HEADER R"(
PLANAR in vec4 vColor;
out vec4 pixel;
void main()
{
    pixel = vColor;
}
)";

// For stencils: nothing where the picture is too thin.
inline constexpr const char* kThreshold = SHADER_HEADER R"(
uniform sampler2D uTexture;
uniform float uThreshold;
PLANAR in vec4 vColor;
PLANAR in vec2 vTexCoord;
out vec4 pixel;
void main()
{
    pixel = texture(uTexture, vTexCoord) * vColor;
    if (pixel.a <= uThreshold) discard;
}
)";

// The texture coordinate is the offset from a shape's centre line in radii.
inline constexpr const char* kSoftEdge = SHADER_HEADER R"(
PLANAR in vec4 vColor;
PLANAR in vec2 vTexCoord;
out vec4 pixel;
void main()
{
    float offset = length(vTexCoord);
    if (offset >= 1.0) discard;
    pixel = vColor * min(1.0, (1.0 - offset) / max(fwidth(offset), 0.0001));
}
)";

} // namespace engine::shaders

#undef SHADER_HEADER
