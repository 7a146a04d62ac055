/*
 * Begin compares the wanted size with the current one, lets Make build a new texture only when
 * they differ, and then directs drawing and the viewport to it. Bind hands the result to a shader
 * and needs an earlier Begin.
 */
#include "engine/render/gl/RenderTarget.h"

#include <epoxy/gl.h>

#include "engine/core/Assert.h"

namespace Zorvan {

namespace {

// The driver is asked only at the first call, so an OpenGL context must be current by then.
GLenum GetFormat() {
    static const bool hasBrightColors = epoxy_gl_version() >= 32 ||
                                        epoxy_has_gl_extension("GL_EXT_color_buffer_float") ||
                                        epoxy_has_gl_extension("GL_EXT_color_buffer_half_float");
    return hasBrightColors ? GL_RGBA16F : GL_RGBA8;
}

} // namespace

void RenderTarget::Begin(Int2 newSize) {
    // Texture storage needs at least one pixel each way, so (0, 300) becomes (1, 300).
    newSize = glm::max(newSize, Int2(1));
    if (size != newSize) {
        size = newSize;
        Make();
    }
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glViewport(0, 0, size.x, size.y);
}

void RenderTarget::Make() {
    if (!framebuffer) glGenFramebuffers(1, &framebuffer);
    // Storage made by glTexStorage2D cannot be resized, so a new size needs a new texture. The
    // first time, the name is 0, which OpenGL ignores.
    glDeleteTextures(1, &texture);
    glGenTextures(1, &texture);
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexStorage2D(GL_TEXTURE_2D, 1, GetFormat(), size.x, size.y);
    for (GLenum wrap : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T}) glTexParameteri(GL_TEXTURE_2D, wrap, GL_CLAMP_TO_EDGE);
    for (GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
        glTexParameteri(GL_TEXTURE_2D, filter, GL_LINEAR);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
}

void RenderTarget::Bind(int unit) const {
    ZORVAN_ASSERT(texture != 0); // Begin must be called first
    glActiveTexture(static_cast<GLenum>(GL_TEXTURE0 + unit));
    glBindTexture(GL_TEXTURE_2D, texture);
}

} // namespace Zorvan
