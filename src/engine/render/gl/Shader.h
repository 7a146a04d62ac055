#pragma once

#include "engine/core/Math.h"

namespace Zorvan {

/// A program for the graphics card. It consists of a vertex shader and a fragment shader.
class Shader {
public:
    /// Compiles the vertex shader `corners` and the fragment shader `pixels`. `form` is inserted before both and can
    /// define macros. Throws if the driver reports an error.
    Shader(const char* corners, const char* pixels, const char* form = "");
    Shader(const Shader&) = delete;

    void Use() const;
    /// Sets a uniform variable. Call Use first.
    void Set(const char* name, int value) const;
    void Set(const char* name, float value) const;
    void Set(const char* name, Vec2 value) const;
    void Set(const char* name, Vec3 value) const;
    void Set(const char* name, const Mat4& value) const;
    /// Connects a uniform block to a binding point for buffers.
    void SetBlock(const char* name, unsigned place) const;

private:
    unsigned program;
};

} // namespace Zorvan
