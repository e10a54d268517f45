#pragma once

#include <string>

#include "engine/base/object.h"

namespace engine
{

// A drawing program (GLSL ES 3.00). The vertex shader gets
//   layout(location = 0) in vec2 position;  in world points
//   layout(location = 1) in vec4 color;     premultiplied
//   layout(location = 2) in vec2 texCoord;  from the picture's top-left corner
//   uniform mat4 uMatrix;                   world points to clip space
// and the fragment shader the drawn picture as `uniform sampler2D uTexture`.
class Program : public Object
{
public:
    // Null, with the compiler's words in the log, when it can't be built.
    static Program* create(const std::string& vertexSource, const std::string& fragmentSource);
    bool init(const std::string& vertexSource, const std::string& fragmentSource);

    unsigned getId() const { return id_; }
    int getMatrixPlace() const { return matrixPlace_; }

protected:
    ~Program() override;

private:
    unsigned id_ = 0;
    int matrixPlace_ = -1;
};

} // namespace engine
