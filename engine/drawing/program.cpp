#include "engine/drawing/program.h"

#include <epoxy/gl.h>

#include <map>
#include <variant>

#include "engine/base/log.h"
#include "engine/drawing/file_textures.h"
#include "engine/drawing/texture.h"
#include "engine/scene/view.h"

namespace engine
{

struct Program::State {
    std::map<int, std::variant<float, Vec2, Ref<Texture>>> uniforms;
};

static unsigned compile(GLenum kind, const std::string& source)
{
    unsigned shader = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    return shader;
}

Program* Program::create(const std::string& vertexSource, const std::string& fragmentSource)
{
    return make<Program>(vertexSource, fragmentSource);
}

bool Program::init(const std::string& vertexSource, const std::string& fragmentSource)
{
    state_ = std::make_unique<State>();
    if (!View::hasContext()) return false;
    unsigned shaders[] = {compile(GL_VERTEX_SHADER, vertexSource), compile(GL_FRAGMENT_SHADER, fragmentSource)};
    id_ = glCreateProgram();
    for (unsigned shader : shaders) glAttachShader(id_, shader);
    glLinkProgram(id_);

    int linked = 0;
    glGetProgramiv(id_, GL_LINK_STATUS, &linked);
    char words[2000] = "";
    if (!linked) {
        for (unsigned shader : shaders) {
            glGetShaderInfoLog(shader, sizeof words, nullptr, words);
            if (*words) log("program: %s", words);
        }
        glGetProgramInfoLog(id_, sizeof words, nullptr, words);
        log("program: %s", words);
    }
    for (unsigned shader : shaders) glDeleteShader(shader);
    matrixPlace_ = glGetUniformLocation(id_, "uMatrix");
    return linked;
}

Program::Program() = default;

Program::~Program()
{
    if (id_ && View::hasContext()) glDeleteProgram(id_);
}

void Program::setUniform(const std::string& name, float value)
{
    state_->uniforms[glGetUniformLocation(id_, name.c_str())] = value;
}

void Program::setUniform(const std::string& name, Vec2 value)
{
    state_->uniforms[glGetUniformLocation(id_, name.c_str())] = value;
}

void Program::setUniform(const std::string& name, Texture* texture)
{
    state_->uniforms[glGetUniformLocation(id_, name.c_str())] = Ref<Texture>(texture);
}

bool Program::hasUniforms() const
{
    return !state_->uniforms.empty();
}

void Program::use()
{
    glUseProgram(id_);
    int unit = 1; // 0 is the drawn picture's own
    for (auto& [location, value] : state_->uniforms) {
        if (auto* number = std::get_if<float>(&value)) {
            glUniform1f(location, *number);
        } else if (auto* pair = std::get_if<Vec2>(&value)) {
            glUniform2f(location, pair->x, pair->y);
        } else {
            Texture* texture = std::get<Ref<Texture>>(value);
            FileTextures::getInstance()->show(texture);
            glActiveTexture(GL_TEXTURE0 + unit);
            glBindTexture(GL_TEXTURE_2D, texture ? texture->getId() : 0);
            glUniform1i(location, unit++);
        }
    }
    glActiveTexture(GL_TEXTURE0);
}

} // namespace engine
