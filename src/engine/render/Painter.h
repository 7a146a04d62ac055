#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "engine/core/Math.h"
#include "engine/render/Quads.h"

namespace Zorvan {

class Mask;
class Material;
class Sprite;
class Texture;

/// Draws shapes with as few draw calls as possible. Shapes with different textures and materials can share a draw call.
/// For the scene, coordinates are units of the world. For overlays, they are pixels of the screen, counted from the
/// lower left corner.
///
/// How it works: all shapes consist of quads with four corners. Each corner refers to a Look, which contains the values
/// of material, mask and clip. All pictures are in one texture, Pages. The shapes are sent to the graphics card only
/// when the table of looks or the buffer for corners is full, or at the end of a picture.
class Painter {
public:
    /// Sets the material of all following shapes. Null means the default material.
    void SetMaterial(const Material* value);
    /// Sets the matrix that converts the coordinates of all following shapes to those of the world or the screen.
    void SetTransform(const Mat4& value) {
        right = Vec2(value[0]);
        up = Vec2(value[1]);
        origin = Vec2(value[3]);
    }
    /// Limits drawing to an area until PopClip is called. If drawing is already limited to another area, shapes are
    /// drawn only where both areas overlap. SetTransform does not affect the area: for the scene, it is given in units
    /// of the world, and for overlays in pixels of the screen.
    void PushClip(const Rect& area);
    void PopClip();

    /// Draws quads. If the texture is null, they only have the colors of their vertices.
    void Draw(const Quads& quads, const Texture* texture) { DrawQuads(quads.vertices, texture); }
    void DrawQuads(std::span<const Vertex> vertices, const Texture* texture);
    /// Draws triangles, each given by three indices into `vertices`. If the texture is null, they only have the colors
    /// of their vertices.
    void DrawTriangles(std::span<const Vertex> vertices, std::span<const int> indices, const Texture* texture);

    void DrawRect(const Rect& place, const Color& color);
    void DrawSprite(const Sprite& sprite, const Rect& place, const Color& color);

    /// Returns the size in pixels of one unit of the world.
    float GetPixelsPerUnit() const { return pixelsPerUnit; }

    // The following functions are only for Graphics, LightMap and RenderQueue, which draw whole pictures. Renderers and
    // overlays use the functions above.

    Painter();
    ~Painter();
    Painter(const Painter&) = delete;
    /// Begins to draw on the bound render target. `targetSize` is its size in pixels. `view` converts positions to the
    /// coordinates of the target, which go from -1 to 1.
    void Begin(const Mat4& view, Vec2 targetSize);
    /// Begins a picture that is lit by the light map in texture unit 1. White in the light map means the brightness
    /// `lightRange`.
    void BeginLit(const Mat4& view, Vec2 targetSize, float lightRange);
    void End();
    /// Sets whether light affects the following shapes. Shapes whose Material::IsLit returns false are never affected.
    void SetLit(bool value);
    void SetMask(const Mask* value);
    /// Returns the number of draw calls since the painter was created.
    int GetDrawCalls() const { return drawCalls; }

private:
    struct Corner {
        Vec2 place, texel;
        std::uint32_t color, look;
    };
    struct Look;
    struct LookKey {
        const void *material = nullptr, *texture = nullptr, *mask = nullptr;
        Rect clip;
        bool isClipped = false, isLit = false;
        bool operator==(const LookKey&) const = default;
    };
    struct Device;
    /// Consecutive corners that are drawn with the same shader.
    struct Run {
        std::size_t begin;
        bool isSpecial;
    };

    std::unique_ptr<Device> device;
    std::vector<Corner> corners;
    std::size_t cornerCount = 0;
    std::vector<Look> looks;
    std::vector<LookKey> keys;
    std::vector<Run> runs;
    /// A hash table that maps each LookKey to an index in `looks`. Unused entries are -1.
    std::array<std::int16_t, 256> table;
    int drawCalls = 0;

    // The state that applies to all following shapes.
    LookKey state;
    /// The index in `looks` for the present state, or -1 if FindLook must be called first.
    int look = -1;
    /// True if the material moves or repeats its texture, or covers the texture with another one. The shader then needs
    /// the position of the whole texture in Pages.
    bool needsTexture = false;
    Vec2 right = Vec2(1, 0), up = Vec2(0, 1), origin = Vec2(0);
    std::vector<Rect> clips;
    bool hasLight = false;
    float pixelsPerUnit = 1;

    Vec2 Place(Vec2 point) const { return origin + right * point.x + up * point.y; }
    Corner* AddCorners(const Texture* texture);
    void FindLook();
    void FillLook(Look& to) const;
    void ApplyClips();
    void BeginRun();
    void Flush();
    void DrawRuns();
    void Forget();
};

} // namespace Zorvan
