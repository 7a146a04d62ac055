#pragma once

/// The shaders of the Painter. The struct Look in their code matches Painter::Look.
namespace Zorvan::PainterShaders {

/// Pass this to Shader as `form` to compile the special shader, which is needed for masks, clips and materials that do
/// more than tint and flash. The normal shader is much faster on machines without a graphics card.
constexpr const char* Special = "#define SPECIAL\n";

/// The vertex shader.
constexpr const char* Corners = R"(
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 texel;
layout(location = 2) in vec4 tint;
layout(location = 3) in uint look;

struct Look { vec4 color, flash, mode, part, repeat, overlay, dye, maskX, maskY, maskPart; };
layout(std140) uniform Looks { Look looks[100]; };
uniform mat4 view;

out vec2 texelAt, placeAt, lightAt;
out vec4 tintAt;
flat out vec4 flashOf, modeOf;
flat out uint lookOf;

void main() {
    gl_Position = view * vec4(place, 0.0, 1.0);
    texelAt = texel;
    placeAt = place;
    // Does not use gl_FragCoord, because some drivers count its rows from the other end if there is a window.
    lightAt = gl_Position.xy / gl_Position.w * 0.5 + 0.5;
    vec4 color = tint * looks[look].color;
    tintAt = vec4(color.rgb * color.a, color.a);
    flashOf = looks[look].flash;
    modeOf = looks[look].mode;
    lookOf = look;
}
)";

/// The fragment shader.
constexpr const char* Pixels = R"(
struct Look { vec4 color, flash, mode, part, repeat, overlay, dye, maskX, maskY, maskPart; };
layout(std140) uniform Looks { Look looks[100]; };
uniform sampler2DArray pages;
uniform sampler2D light;
uniform float lightRange;

in vec2 texelAt, placeAt, lightAt;
in vec4 tintAt;
flat in vec4 flashOf, modeOf;
flat in uint lookOf;
out vec4 color;

// Returns the color at a position in Pages, multiplied by its opacity. Pixels of enlarged pictures keep sharp edges.
vec4 Read(vec2 at, vec2 grain) {
    float page = floor(at.x);
    if (page >= 254.0) {
        if (page < 255.0) return vec4(clamp(min(at.y, 1.0 - at.y) * 2048.0 / max(grain.y, 0.001), 0.0, 1.0));
        vec2 way = vec2(at.x - page, at.y) * 2.0 - 1.0;
        float near = max(1.0 - dot(way, way), 0.0);
        return vec4(near * near * near);
    }
    vec2 pixel = vec2(at.x - page, at.y) * 2048.0;
    vec2 edge = floor(pixel + 0.5);
    pixel = edge + clamp((pixel - edge) / max(grain, 0.001), -0.5, 0.5);
    return textureLod(pages, vec3(pixel / 2048.0, page), 0.0);
}

// Replaces shades of magenta, which mark the clothes that show a role's side.
vec3 Dye(vec3 shade, vec3 dye, float strength) {
    float most = max(shade.r, 0.001), span = shade.r - shade.g;
    float hue = (shade.b - shade.g) / max(span, 0.001);
    float marked = step(0.06, span) * smoothstep(0.3, 0.36, hue) * (1.0 - smoothstep(0.64, 0.7, hue));
    float white = shade.g / most;
    return mix(shade, mix(dye, vec3(1.0), white) * most, marked * strength);
}

void main() {
    vec2 grain = fwidth(texelAt) * 2048.0;
#ifdef SPECIAL
    Look look = looks[lookOf];
    vec2 at = texelAt, inside = texelAt;
    if (look.part.z > 0.0) {
        inside = fract(at * look.repeat.xy + look.repeat.zw);
        at = look.part.xy + inside * look.part.zw;
        grain = abs(grain * look.repeat.xy * look.part.zw);
    }
    vec4 pixel = Read(at, grain);
    if (look.overlay.z > 0.0) {
        vec4 over = Read(look.overlay.xy + inside * look.overlay.zw, grain);
        pixel.rgb = over.rgb * pixel.a + pixel.rgb * (1.0 - over.a);
    }
    if (look.dye.a > 0.0 && pixel.a > 0.0)
        pixel.rgb = Dye(pixel.rgb / pixel.a, look.dye.rgb, look.dye.a) * pixel.a;
    if (look.maskX.w > 0.0) {
        vec3 place = vec3(placeAt, 1.0);
        vec2 within = vec2(dot(look.maskX.xyz, place), dot(look.maskY.xyz, place));
        vec2 isInside = step(vec2(0.0), within) * step(within, vec2(1.0));
        pixel *= isInside.x * isInside.y * Read(look.maskPart.xy + within * look.maskPart.zw, vec2(1.0)).a;
    }
    pixel *= tintAt;
#else
    vec4 pixel = Read(texelAt, grain) * tintAt;
#endif
    pixel.rgb = mix(pixel.rgb, flashOf.rgb * pixel.a, flashOf.a);
    if (modeOf.y > 0.0) {
        // Limits the brightness where many lights overlap, but keeps their color.
        vec3 shine = texture(light, lightAt).rgb * lightRange;
        float most = max(max(shine.r, shine.g), max(shine.b, 0.001));
        pixel.rgb *= shine * (min(most, 1.0) + 0.6 * (1.0 - exp(-max(most - 1.0, 0.0)))) / most;
    }
    color = vec4(pixel.rgb, pixel.a * modeOf.x);
}
)";

} // namespace Zorvan::PainterShaders
