/*
 * Builds an OpenGL program from two shader sources and notes where its matrix goes. A shader that
 * fails to compile isn't caught at once: it makes the link fail, and only then are the logs of
 * both shaders and of the program written.
 */
#include "engine/drawing/program.h"

#include <epoxy/gl.h>

#include "engine/base/log.h"
#include "engine/scene/view.h"

namespace engine
{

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
    // They are merely marked: OpenGL keeps attached shaders until the program goes.
    for (unsigned shader : shaders) glDeleteShader(shader);
    matrixPlace_ = glGetUniformLocation(id_, "uMatrix");
    // After a failed link id_ stays set, so the destructor still deletes the program.
    return linked;
}

Program::~Program()
{
    // Without a context there is nothing left to delete from.
    if (id_ && View::hasContext()) glDeleteProgram(id_);
}

} // namespace engine
