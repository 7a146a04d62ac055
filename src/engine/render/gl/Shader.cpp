/*
 * The constructor compiles two shader texts, links them into one program and throws with the
 * driver's message if either step fails. After that, Use must come before Set, because the
 * glUniform functions write to the program in use. SetBlock names its program itself and works
 * without Use.
 */
#include "engine/render/gl/Shader.h"

#include <stdexcept>
#include <string>

#include <epoxy/gl.h>

#include "engine/core/Assert.h"

namespace Zorvan {

namespace {

// The version must come before all other code, so it is put in front here and the shader texts
// must not contain one. GLSL ES has no default precision for floats in fragment shaders or for
// sampler2DArray.
constexpr const char* FirstLines = "#version 300 es\n"
                                   "precision highp float;\n"
                                   "precision highp int;\n"
                                   "precision highp sampler2DArray;\n";

/// Throws the driver's error message if a shader could not be compiled or a program could not be linked. The last two
/// arguments are the OpenGL functions that return status and message.
template<class GetState, class GetMessage>
void Require(GLuint id, GLenum state, GetState getState, GetMessage getMessage) {
    GLint isGood = 0;
    getState(id, state, &isGood);
    if (isGood) return;
    char message[1000] = "";
    // A longer message is cut off after 999 characters and still ends with a zero.
    getMessage(id, sizeof message, nullptr, message);
    throw std::runtime_error(std::string("the graphics driver refuses a shader: ") + message);
}

[[maybe_unused]] bool IsInUse(GLuint program) {
    GLint current = 0;
    glGetIntegerv(GL_CURRENT_PROGRAM, &current);
    return static_cast<GLuint>(current) == program;
}

/// Returns the location of a uniform variable.
GLint Locate(GLuint program, const char* name) {
    ZORVAN_ASSERT(IsInUse(program)); // OpenGL sets the variable in the program in use
    // The result is -1 if the linked program has no active uniform of this name, for example
    // because the shader never uses it. OpenGL ignores values set at -1, so Set then has no
    // effect.
    return glGetUniformLocation(program, name);
}

GLuint Compile(GLenum kind, const char* form, const char* text) {
    const GLuint part = glCreateShader(kind);
    // Macros in `form` must follow the version line but precede the text whose #ifdef lines test
    // them.
    const char* texts[] = {FirstLines, form, text};
    glShaderSource(part, 3, texts, nullptr);
    glCompileShader(part);
    Require(part, GL_COMPILE_STATUS, glGetShaderiv, glGetShaderInfoLog);
    return part;
}

} // namespace

Shader::Shader(const char* corners, const char* pixels, const char* form) : program(glCreateProgram()) {
    for (GLuint part : {Compile(GL_VERTEX_SHADER, form, corners), Compile(GL_FRAGMENT_SHADER, form, pixels)}) {
        glAttachShader(program, part);
        // An attached shader is only marked for deletion and stays until the program lets go of
        // it, so linking still works.
        glDeleteShader(part);
    }
    glLinkProgram(program);
    Require(program, GL_LINK_STATUS, glGetProgramiv, glGetProgramInfoLog);
}

void Shader::Use() const { glUseProgram(program); }
void Shader::Set(const char* name, int value) const { glUniform1i(Locate(program, name), value); }
void Shader::Set(const char* name, float value) const { glUniform1f(Locate(program, name), value); }
void Shader::Set(const char* name, Vec2 value) const { glUniform2f(Locate(program, name), value.x, value.y); }
void Shader::Set(const char* name, Vec3 value) const { glUniform3f(Locate(program, name), value.x, value.y, value.z); }
void Shader::Set(const char* name, const Mat4& value) const {
    // The matrix is stored column by column, as OpenGL expects, so it is not transposed.
    glUniformMatrix4fv(Locate(program, name), 1, GL_FALSE, &value[0][0]);
}
void Shader::SetBlock(const char* name, unsigned place) const {
    glUniformBlockBinding(program, glGetUniformBlockIndex(program, name), place);
}

} // namespace Zorvan
