#pragma once

namespace engine::shaders
{

// Fits every fragment shader here, and those of custom programs that need no more.
inline constexpr const char* kVertex = R"(#version 300 es
layout(location = 0) in vec2 position;
layout(location = 1) in vec4 color;
layout(location = 2) in vec2 texCoord;
uniform mat4 uMatrix;
out vec4 vColor;
out vec2 vTexCoord;
void main()
{
    gl_Position = uMatrix * vec4(position, 0.0, 1.0);
    vColor = color;
    vTexCoord = texCoord;
}
)";

inline constexpr const char* kPicture = R"(#version 300 es
precision mediump float;
uniform sampler2D uTexture;
in vec4 vColor;
in vec2 vTexCoord;
out vec4 pixel;
void main()
{
    pixel = texture(uTexture, vTexCoord) * vColor;
}
)";

inline constexpr const char* kPlain = R"(#version 300 es
precision mediump float;
in vec4 vColor;
out vec4 pixel;
void main()
{
    pixel = vColor;
}
)";

// For stencils: nothing where the picture is too thin.
inline constexpr const char* kThreshold = R"(#version 300 es
precision mediump float;
uniform sampler2D uTexture;
uniform float uThreshold;
in vec4 vColor;
in vec2 vTexCoord;
out vec4 pixel;
void main()
{
    pixel = texture(uTexture, vTexCoord) * vColor;
    if (pixel.a <= uThreshold) discard;
}
)";

// The texture coordinate is the offset from a shape's centre line in radii.
inline constexpr const char* kSoftEdge = R"(#version 300 es
precision highp float;
in vec4 vColor;
in vec2 vTexCoord;
out vec4 pixel;
void main()
{
    float offset = length(vTexCoord);
    if (offset >= 1.0) discard;
    pixel = vColor * min(1.0, (1.0 - offset) / max(fwidth(offset), 0.0001));
}
)";

} // namespace engine::shaders
