#include "engine/render/Painter.h"

#include <bit>
#include <cmath>

#include <epoxy/gl.h>

#include "engine/core/Assert.h"
#include "engine/render/Font.h"
#include "engine/render/Mask.h"
#include "engine/render/Material.h"
#include "engine/render/Texture.h"
#include "engine/render/gl/Pages.h"
#include "engine/render/gl/PainterShaders.h"
#include "engine/render/gl/Shader.h"
#include "engine/scene/Node.h"

namespace Zorvan {

namespace {

/// The maximum size of the table of looks (see Painter::Look). On every graphics card, a uniform block has room for
/// this many.
constexpr std::size_t MaxLooks = 100;
/// The size of the buffer for corners. Indices with two bytes cannot refer to more corners.
constexpr std::size_t MaxCorners = 65536;
/// The normal shader draws simple shapes, and the special shader can draw all shapes. If simple shapes next to special
/// shapes have fewer corners than this, the special shader draws them, too. They then need no draw call of their own.
constexpr std::size_t ShortRun = 400;

std::uint32_t Pack(const Color& color) {
    auto byte = [](float value) { return static_cast<std::uint32_t>(Clamp01(value) * 255 + 0.5f); };
    return byte(color.r) | byte(color.g) << 8 | byte(color.b) << 16 | byte(color.a) << 24;
}

Vec4 ToVector(const Rect& rect) { return {rect.x, rect.y, rect.width, rect.height}; }

} // namespace

/// What the shaders need to know about the material, the mask and the clipping of a shape. The fields must have the
/// same order as in PainterShaders.
struct Painter::Look {
    Vec4 color = Vec4(1);
    Vec4 flash = Vec4(0);
    /// x is 1 for normal blending and 0 for adding. y is 1 if light affects the shape. z is 1 if the shader must be
    /// compiled with PainterShaders::Special.
    Vec4 mode = Vec4(1, 0, 0, 0);
    /// `part` is the position of the texture in Pages, and `repeat` the texture's scale and offset. `overlay` is the
    /// position of the material's _ColorTex in Pages.
    Vec4 part = Vec4(0), repeat = Vec4(1, 1, 0, 0), overlay = Vec4(0);
    Vec4 dye = Vec4(0);
    /// `maskX` and `maskY` are the results of Mask::GetWindow. `maskPart` is the position of the mask's sprite in
    /// Pages.
    Vec4 maskX = Vec4(0), maskY = Vec4(0), maskPart = Vec4(0);
};

/// The shaders and buffers on the graphics card.
struct Painter::Device {
    std::array<Shader, 2> shaders{Shader(PainterShaders::Corners, PainterShaders::Pixels),
                                  Shader(PainterShaders::Corners, PainterShaders::Pixels, PainterShaders::Special)};
    GLuint arrays = 0, corners = 0, indices = 0, looks = 0;

    Device() {
        glGenVertexArrays(1, &arrays);
        glBindVertexArray(arrays);
        GLuint buffers[3];
        glGenBuffers(3, buffers);
        corners = buffers[0], indices = buffers[1], looks = buffers[2];

        std::vector<std::uint16_t> order;
        for (std::size_t first = 0; first < MaxCorners; first += 4)
            for (std::size_t corner : {0, 1, 2, 0, 2, 3}) order.push_back(static_cast<std::uint16_t>(first + corner));
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(order.size() * sizeof order[0]), order.data(),
                     GL_STATIC_DRAW);

        glBindBuffer(GL_ARRAY_BUFFER, corners);
        auto at = [](std::size_t offset) { return reinterpret_cast<const void*>(offset); };
        constexpr GLsizei size = sizeof(Corner);
        glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, size, at(offsetof(Corner, place)));
        glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, size, at(offsetof(Corner, texel)));
        glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, size, at(offsetof(Corner, color)));
        glVertexAttribIPointer(3, 1, GL_UNSIGNED_INT, size, at(offsetof(Corner, look)));
        for (GLuint i = 0; i < 4; ++i) glEnableVertexAttribArray(i);

        for (const Shader& shader : shaders) {
            shader.Use();
            shader.SetBlock("Looks", 0);
            shader.Set("pages", 0);
            shader.Set("light", 1);
        }
    }
    template<class Value> void Set(const char* name, const Value& value) const {
        for (const Shader& shader : shaders) {
            shader.Use();
            shader.Set(name, value);
        }
    }
};

Painter::Painter() : device(std::make_unique<Device>()) {
    corners.resize(MaxCorners);
    looks.reserve(MaxLooks);
    keys.reserve(MaxLooks);
    Forget();
}

Painter::~Painter() = default;

void Painter::Begin(const Mat4& view, Vec2 targetSize) {
    ZORVAN_ASSERT(cornerCount == 0); // End was called for the last picture
    pixelsPerUnit = Length(Vec2(view[1])) * targetSize.y / 2;
    state = LookKey();
    look = -1;
    needsTexture = hasLight = false;
    clips.clear();
    SetTransform(Mat4(1));
    device->Set("view", view);
}

void Painter::BeginLit(const Mat4& view, Vec2 targetSize, float lightRange) {
    Begin(view, targetSize);
    hasLight = true;
    device->Set("lightRange", lightRange);
}

void Painter::End() { Flush(); }

// Functions that determine how the next shapes are drawn.

void Painter::SetMaterial(const Material* value) {
    if (state.material == value) return;
    state.material = value;
    look = -1;
    needsTexture = value && (value->Has("_Scroll") || value->GetTexture("_ColorTex") ||
                             value->GetTextureScale() != Vec2(1) || value->GetTextureOffset() != Vec2(0));
}

void Painter::SetLit(bool value) {
    if (state.isLit == (value && hasLight)) return;
    state.isLit = value && hasLight;
    look = -1;
}

void Painter::SetMask(const Mask* value) {
    if (state.mask == value) return;
    state.mask = value;
    look = -1;
}

void Painter::PushClip(const Rect& area) {
    Rect clip = area;
    if (!clips.empty()) {
        const Rect& outer = clips.back();
        clip.x = std::max(area.x, outer.x);
        clip.y = std::max(area.y, outer.y);
        clip.width = std::max(0.0f, std::min(area.GetRight(), outer.GetRight()) - clip.x);
        clip.height = std::max(0.0f, std::min(area.GetTop(), outer.GetTop()) - clip.y);
    }
    clips.push_back(clip);
    ApplyClips();
}

void Painter::PopClip() {
    ZORVAN_ASSERT(!clips.empty()); // each PopClip needs a PushClip
    clips.pop_back();
    ApplyClips();
}

void Painter::ApplyClips() {
    state.isClipped = !clips.empty();
    state.clip = clips.empty() ? Rect() : clips.back();
    look = -1;
}

// Functions that draw shapes.

Painter::Corner* Painter::AddCorners(const Texture* texture) {
    if (cornerCount == MaxCorners) Flush();
    if (look < 0 || state.texture != texture) {
        state.texture = texture;
        FindLook();
    }
    Corner* added = &corners[cornerCount];
    cornerCount += 4;
    for (int i = 0; i < 4; ++i) added[i].look = static_cast<std::uint32_t>(look);
    return added;
}

void Painter::DrawSprite(const Sprite& sprite, const Rect& place, const Color& color) {
    const Rect part = needsTexture ? sprite.GetTextureRect() : sprite.GetPagePart();
    Corner* corner = AddCorners(needsTexture ? &sprite.GetTexture() : nullptr);
    const std::uint32_t packed = Pack(color);
    const Vec2 lower = Place(Vec2(place.x, place.y)), across = right * place.width, along = up * place.height;
    corner[0].place = lower + along;
    corner[0].texel = Vec2(part.x, part.y + part.height);
    corner[1].place = lower + along + across;
    corner[1].texel = Vec2(part.x + part.width, part.y + part.height);
    corner[2].place = lower + across;
    corner[2].texel = Vec2(part.x + part.width, part.y);
    corner[3].place = lower;
    corner[3].texel = Vec2(part.x, part.y);
    for (int i = 0; i < 4; ++i) corner[i].color = packed;
}

void Painter::DrawRect(const Rect& place, const Color& color) { DrawSprite(Texture::GetWhite(), place, color); }

void Painter::DrawQuads(std::span<const Vertex> vertices, const Texture* texture) {
    ZORVAN_ASSERT(vertices.size() % 4 == 0); // each quad has four vertices
    if (!texture) texture = &Texture::GetWhite();
    // If true, the shader learns which part of Pages the texture fills, so that it can repeat the texture. Always false
    // for letters, because their coordinates are already positions in Pages.
    bool isWhole = needsTexture;
    for (std::size_t i = 0; i < vertices.size() && !isWhole; ++i) {
        const Vec2 beyond = glm::abs(vertices[i].texture - 0.5f);
        isWhole = std::max(beyond.x, beyond.y) > 0.501f;
    }
    if (texture == &Font::GetTexture()) isWhole = false;
    const Rect whole = isWhole ? Rect{0, 0, 1, 1} : texture->GetPagePart();
    for (std::size_t i = 0; i + 4 <= vertices.size(); i += 4) {
        Corner* corner = AddCorners(isWhole ? texture : nullptr);
        for (std::size_t j = 0; j < 4; ++j) {
            const Vertex& from = vertices[i + j];
            corner[j].place = Place(from.position);
            corner[j].texel = Vec2(whole.x, whole.y) + from.texture * whole.GetSize();
            corner[j].color = Pack(from.color);
        }
    }
}

void Painter::DrawTriangles(std::span<const Vertex> vertices, std::span<const int> indices, const Texture* texture) {
    for (std::size_t i = 0; i + 3 <= indices.size(); i += 3) {
        Vertex quad[4];
        for (std::size_t j = 0; j < 4; ++j)
            quad[j] = vertices[static_cast<std::size_t>(indices[i + std::min<std::size_t>(j, 2)])];
        DrawQuads(quad, texture);
    }
}

// Functions that store the values for the shaders in a Look, and then send the shapes to the graphics card.

void Painter::FindLook() {
    std::size_t hash = 0;
    for (const void* part : {state.material, state.texture, state.mask})
        hash = (hash ^ reinterpret_cast<std::size_t>(part) >> 4) * 0x9E3779B97F4A7C15u;
    for (float side : {state.clip.x, state.clip.y, state.clip.width})
        hash = (hash ^ std::bit_cast<std::uint32_t>(side)) * 0x9E3779B97F4A7C15u;
    std::size_t place = (hash >> 32) % table.size();
    for (; table[place] >= 0; place = (place + 1) % table.size())
        if (keys[static_cast<std::size_t>(table[place])] == state) {
            look = table[place];
            return BeginRun();
        }
    if (looks.size() == MaxLooks) {
        Flush();
        return FindLook();
    }
    look = static_cast<int>(looks.size());
    table[place] = static_cast<std::int16_t>(look);
    keys.push_back(state);
    FillLook(looks.emplace_back());
    BeginRun();
}

void Painter::BeginRun() {
    const bool isSpecial = looks[static_cast<std::size_t>(look)].mode.z > 0;
    if (runs.empty() || runs.back().isSpecial != isSpecial) runs.push_back({cornerCount, isSpecial});
}

void Painter::FillLook(Look& to) const {
    auto& mode = to.mode;
    if (const auto* material = static_cast<const Material*>(state.material)) {
        const Color color = material->GetColor();
        to.color = Vec4(color.r, color.g, color.b, color.a);
        if (material->Has("_FlashStrength")) {
            const Color flash = material->GetColor("_FlashColor");
            to.flash = Vec4(flash.r, flash.g, flash.b, material->GetFloat("_FlashStrength") * flash.a);
        }
        if (material->blending == Blending::Add) mode.x = 0;
        if (state.isLit && material->IsLit()) mode.y = 1;
        if (material->Has("_DyeColor")) {
            const Color dye = material->GetColor("_DyeColor");
            to.dye = Vec4(dye.r, dye.g, dye.b, dye.a);
            mode.z = 1;
        }
        if (const Texture* over = material->GetTexture("_ColorTex")) to.overlay = ToVector(over->GetPagePart());
        to.repeat = Vec4(material->GetTextureScale(), material->GetTextureOffset());
        if (material->Has("_Scroll")) {
            const Vec4 scroll = material->GetVector("_Scroll");
            const double time = Material::GetGlobalFloat("_UnscaledTime");
            to.repeat.z += static_cast<float>(std::fmod(scroll.x + scroll.z * time, 1.0));
            to.repeat.w += static_cast<float>(std::fmod(scroll.y + scroll.w * time, 1.0));
        }
    } else {
        mode.y = state.isLit ? 1 : 0;
    }
    if (const auto* texture = static_cast<const Texture*>(state.texture)) {
        to.part = ToVector(texture->GetPagePart());
        mode.z = 1;
    }
    if (const auto* mask = static_cast<const Mask*>(state.mask)) {
        mask->GetWindow(to.maskX, to.maskY);
        to.maskPart =
            ToVector(mask->GetSprite() ? mask->GetSprite()->GetPagePart() : Texture::GetWhite().GetPagePart());
        mode.z = to.maskX.w = 1;
    } else if (state.isClipped) {
        const Vec2 size = glm::max(state.clip.GetSize(), Vec2(0.0001f));
        to.maskX = Vec4(1 / size.x, 0, -state.clip.x / size.x, 1);
        to.maskY = Vec4(0, 1 / size.y, -state.clip.y / size.y, 0);
        to.maskPart = ToVector(Texture::GetWhite().GetPagePart());
        mode.z = 1;
    }
}

void Painter::Flush() {
    if (cornerCount > 0) {
        glBindVertexArray(device->arrays);
        glBindBuffer(GL_ARRAY_BUFFER, device->corners);
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(cornerCount * sizeof(Corner)), corners.data(),
                     GL_STREAM_DRAW);
        glBindBuffer(GL_UNIFORM_BUFFER, device->looks);
        glBufferData(GL_UNIFORM_BUFFER, MaxLooks * sizeof(Look), nullptr, GL_STREAM_DRAW);
        glBufferSubData(GL_UNIFORM_BUFFER, 0, static_cast<GLsizeiptr>(looks.size() * sizeof(Look)), looks.data());
        glBindBufferBase(GL_UNIFORM_BUFFER, 0, device->looks);
        Pages::Bind(0);
        glEnable(GL_BLEND);
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        DrawRuns();
    }
    Forget();
}

void Painter::DrawRuns() {
    for (std::size_t i = 0; i < runs.size();) {
        auto getEnd = [&](std::size_t run) { return run + 1 < runs.size() ? runs[run + 1].begin : cornerCount; };
        auto isSpecial = [&](std::size_t run) {
            return runs[run].isSpecial || (runs.size() > 1 && getEnd(run) - runs[run].begin < ShortRun);
        };
        std::size_t last = i;
        while (last + 1 < runs.size() && isSpecial(last + 1) == isSpecial(i)) ++last;
        const std::size_t first = runs[i].begin / 4 * 6, end = getEnd(last) / 4 * 6;
        device->shaders[isSpecial(i)].Use();
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(end - first), GL_UNSIGNED_SHORT,
                       reinterpret_cast<const void*>(first * sizeof(std::uint16_t)));
        ++drawCalls;
        i = last + 1;
    }
}

void Painter::Forget() {
    cornerCount = 0;
    runs.clear();
    looks.clear();
    keys.clear();
    table.fill(-1);
    look = -1;
}

} // namespace Zorvan
