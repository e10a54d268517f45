#pragma once

#include <string>

#include "engine/base/geometry.h"
#include "engine/base/object.h"

namespace engine
{

class Texture;

// A drawing program of one's own. Position, colour and texture coordinate come
// at locations 0, 1 and 2, positions already in clip space terms of `uMatrix`.
class Program : public Object
{
public:
    // Null, with the compiler's words in the log, when it can't be built.
    static Program* create(const std::string& vertexSource, const std::string& fragmentSource);
    bool init(const std::string& vertexSource, const std::string& fragmentSource);

    void setUniform(const std::string& name, float value);
    void setUniform(const std::string& name, Vec2 value);
    void setUniform(const std::string& name, Texture* texture);

    unsigned getId() const { return id_; }
    void use(); // binds the program with its uniforms

protected:
    ~Program() override;

private:
    struct State;
    State* state_ = nullptr;
    unsigned id_ = 0;
};

} // namespace engine
