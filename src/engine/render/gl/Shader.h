#pragma once

#include "engine/core/Math.h"

namespace Zorvan {

/// A program of the graphics card: one part that runs for each corner, and one that runs for each pixel.
class Shader {
public:
    /// The texts follow the usual first lines of OpenGL ES 3, and a line for both that chooses between forms. Throws
    /// when the driver refuses them.
    Shader(const char* corners, const char* pixels, const char* form = "");
    Shader(const Shader&) = delete;

    void Use() const;
    /// Sets a value of the program in use.
    void Set(const char* name, int value) const;
    void Set(const char* name, float value) const;
    void Set(const char* name, Vec2 value) const;
    void Set(const char* name, Vec3 value) const;
    void Set(const char* name, const Mat4& value) const;
    /// Connects a block of values with a place at which buffers are bound.
    void SetBlock(const char* name, unsigned place) const;

private:
    unsigned program;
};

} // namespace Zorvan
