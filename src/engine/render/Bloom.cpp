/*
 * Turns a finished scene into the picture on the screen with a chain of passes that each draw one
 * triangle. If bloom is above 0, Show first runs Spread, which fills `steps` from large to small
 * and then adds them up from small to large, so that steps[0] ends up with the whole glow. The
 * last pass mixes scene and glow. Without bloom, only that last pass runs.
 */
#include "engine/render/Bloom.h"

#include <epoxy/gl.h>

#include "engine/render/Window.h"

namespace Zorvan {

namespace {

/// Vertex shader for a triangle that covers the whole render target.
constexpr const char* WholeTarget = R"(
out vec2 at;
void main() {
    at = vec2((gl_VertexID << 1) & 2, gl_VertexID & 2);
    gl_Position = vec4(at * 2.0 - 1.0, 0.0, 1.0);
}
)";

/// Halves the size of a picture and darkens its colors by `darkest`. Colors that are not brighter than this become
/// black.
constexpr const char* ShrinkShader = R"(
uniform sampler2D from;
uniform vec2 pixel;
uniform float darkest;
in vec2 at;
out vec4 color;
void main() {
    vec3 sum = texture(from, at + pixel * vec2(-1.0, -1.0)).rgb + texture(from, at + pixel * vec2(1.0, -1.0)).rgb +
               texture(from, at + pixel * vec2(-1.0, 1.0)).rgb + texture(from, at + pixel * vec2(1.0, 1.0)).rgb;
    sum *= 0.25;
    float most = max(max(sum.r, sum.g), max(sum.b, 0.001));
    color = vec4(sum * clamp(most - darkest, 0.0, 1.0) / most, 1.0);
}
)";

/// Enlarges a picture and makes it softer.
constexpr const char* GrowShader = R"(
uniform sampler2D from;
uniform vec2 pixel;
in vec2 at;
out vec4 color;
void main() {
    vec3 sum = texture(from, at).rgb * 4.0;
    for (float x = -1.0; x <= 1.0; x += 2.0) {
        sum += texture(from, at + pixel * vec2(x, 0.0)).rgb * 2.0 + texture(from, at + pixel * vec2(0.0, x)).rgb * 2.0;
        sum += texture(from, at + pixel * vec2(x, x)).rgb + texture(from, at + pixel * vec2(x, -x)).rgb;
    }
    color = vec4(sum / 16.0, 1.0);
}
)";

/// Combines the picture with its glow and darkens the corners. Noise hides steps in soft gradients.
constexpr const char* ShowShader = R"(
uniform sampler2D scene;
uniform sampler2D glow;
uniform float bloom;
uniform float vignette;
in vec2 at;
out vec4 color;
void main() {
    vec3 sum = texture(scene, at).rgb;
    if (bloom > 0.0) sum += texture(glow, at).rgb * bloom;
    // Reduces colors that are too bright for the screen, so that they do not turn white.
    float most = max(max(sum.r, sum.g), sum.b);
    sum /= 1.0 + 0.45 * max(most - 1.0, 0.0);
    vec2 way = at * 2.0 - 1.0;
    sum *= 1.0 - vignette * smoothstep(0.4, 1.9, dot(way, way));
    float noise = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715))));
    color = vec4(sum + (noise - 0.5) / 255.0, 1.0);
}
)";

/// Colors that are darker than this do not glow. White has the brightness 1.
constexpr float DarkestBright = 0.75f;

} // namespace

Bloom::Bloom() : shrink(WholeTarget, ShrinkShader), grow(WholeTarget, GrowShader), show(WholeTarget, ShowShader) {
    glGenVertexArrays(1, &arrays);
}

void Bloom::Fill() const {
    // The shaders work out the corners from gl_VertexID, so the array object holds no data.
    // Vertices 0, 1 and 2 land at (-1, -1), (3, -1) and (-1, 3), which covers the target without a
    // diagonal seam.
    glBindVertexArray(arrays);
    glDrawArrays(GL_TRIANGLES, 0, 3);
}

void Bloom::Spread(const RenderTarget& scene) {
    glDisable(GL_BLEND);
    shrink.Use();
    shrink.Set("from", 0);
    const RenderTarget* from = &scene;
    for (RenderTarget& step : steps) {
        // Only the first pass cuts off dark colors. White leaves it with brightness 1 - 0.75 =
        // 0.25, and a second cut would turn that black. With 0, the later passes keep the colors
        // as they are.
        shrink.Set("darkest", from == &scene ? DarkestBright : 0.0f);
        // This is the size of a pixel in the source, not in the target, because the shader uses it
        // to step between samples of `from`.
        shrink.Set("pixel", Vec2(1) / Vec2(from->GetSize()));
        step.Begin(from->GetSize() / 2);
        from->Bind(0);
        Fill();
        from = &step;
    }
    glEnable(GL_BLEND);
    // Adds each enlarged step to the target instead of replacing what is there.
    glBlendFunc(GL_ONE, GL_ONE);
    grow.Use();
    grow.Set("from", 0);
    // Goes from the smallest step up, so that each source already includes the glow of all smaller
    // ones. It stops at 1 because steps[0] has no larger step to be added to.
    for (std::size_t i = steps.size() - 1; i > 0; --i) {
        grow.Set("pixel", Vec2(1) / Vec2(steps[i].GetSize()));
        steps[i - 1].Begin(steps[i - 1].GetSize());
        steps[i].Bind(0);
        Fill();
    }
}

void Bloom::Show(const RenderTarget& scene, const Rect& screenArea, float bloom, float vignette) {
    if (bloom > 0) Spread(scene);
    // Must come after Spread, which directs drawing to the steps.
    Window::BindScreen();
    glViewport(static_cast<GLint>(screenArea.x), static_cast<GLint>(screenArea.y),
               static_cast<GLsizei>(screenArea.width), static_cast<GLsizei>(screenArea.height));
    glDisable(GL_BLEND);
    show.Use();
    show.Set("scene", 0);
    // Without bloom, the scene is bound to unit 1 too, so that the sampler has a texture, although
    // the shader then does not read it.
    show.Set("glow", 1);
    show.Set("bloom", bloom);
    show.Set("vignette", vignette);
    (bloom > 0 ? steps[0] : scene).Bind(1);
    scene.Bind(0);
    Fill();
}

} // namespace Zorvan
