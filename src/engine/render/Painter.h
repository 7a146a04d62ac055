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

/// Takes down what is to be drawn, in order, and hands it to the graphics card in as few calls as possible: neither
/// another texture nor another material costs a call. The scene is painted in units of the world, what lies over it in
/// pixels of the screen from the lower left corner.
///
/// How it works: everything becomes rectangles of four corners. A corner names its place on the pages that hold all
/// pictures, and a number in a table of looks: what the materials, masks and clips in use say. A call goes out only
/// when the table or the memory for corners is full.
class Painter {
public:
    /// Sets the material of all that follows. Null stands for a plain one.
    void SetMaterial(const Material* value);
    /// Turns the positions that follow into those of the world or the screen.
    void SetTransform(const Mat4& value) {
        right = Vec2(value[0]);
        up = Vec2(value[1]);
        origin = Vec2(value[3]);
    }
    /// Shows only what lies inside the area, of the world or the screen, until PopClip. Clips inside others get
    /// smaller.
    void PushClip(const Rect& area);
    void PopClip();

    /// Draws rectangles. Without a texture they are plain white.
    void Draw(const Quads& quads, const Texture* texture) { DrawQuads(quads.vertices, texture); }
    void DrawQuads(std::span<const Vertex> vertices, const Texture* texture);
    /// Draws triangles, each given by three indices. Without a texture they are plain white.
    void DrawTriangles(std::span<const Vertex> vertices, std::span<const int> indices, const Texture* texture);

    void DrawRect(const Rect& place, const Color& color);
    void DrawSprite(const Sprite& sprite, const Rect& place, const Color& color);

    /// Returns how many pixels one unit of the world takes.
    float GetPixelsPerUnit() const { return pixelsPerUnit; }

    // For whoever draws whole pictures.

    Painter();
    ~Painter();
    Painter(const Painter&) = delete;
    /// Begins to draw on the present target of so many pixels. The view turns positions into those of the picture, from
    /// -1 to 1.
    void Begin(const Mat4& view, Vec2 targetSize);
    /// Begins a picture that is lit. The map of the light lies over the whole target, and its white stands for the
    /// given strength.
    void BeginLit(const Mat4& view, Vec2 targetSize, float lightRange);
    void End();
    /// Sets whether the light falls on what follows, as far as its material takes it.
    void SetLit(bool value);
    void SetMask(const Mask* value);
    /// Returns how many calls went to the graphics card since the start.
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
    /// Corners one after the other whose looks need the same shader.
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
    /// Finds looks by their keys: numbers in an open table, -1 where nothing lies.
    std::array<std::int16_t, 256> table;
    int drawCalls = 0;

    // What holds for the shapes that follow.
    LookKey state;
    /// The number of the look in use; -1 while it must be looked for.
    int look = -1;
    /// True if the material moves or repeats its texture, or lays another one over it, so that pixels must know the
    /// whole texture.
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
