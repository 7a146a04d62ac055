#pragma once

#include <map>
#include <string>

#include "engine/core/Values.h"
#include "engine/render/Sprite.h"

namespace Zorvan {

class Texture;

/// Settings for picture files. Each content folder may have a file "pictures.json", which maps the beginnings of paths
/// to settings. If several entries match a path, the longer one overrides the shorter one:
///
///     {
///         "units/": {"pivot": [0.5, 0.2], "pixelsPerUnit": 72},
///         "art/panel.png": {"border": 12},
///         "art/gems.png": {"parts": {"ruby": [0, 0, 16, 16], "opal": [16, 0, 16, 16]}},
///         "art/flame.png": {"grid": [8, 2]}
///     }
///
/// A part is a rectangle in pixels, counted from the upper left corner. Content refers to it as "art/gems.png#ruby". A
/// grid divides the picture into columns and rows of parts, which are numbered row by row, starting with
/// "art/flame.png#0".
struct PictureNotes {
    Vec2 pivot = Vec2(0.5f);
    float pixelsPerUnit = Sprite::DefaultPixelsPerUnit;
    Sprite::Border border;
    Int2 grid = Int2(0);
    std::map<std::string, Rect> parts;

    static void Describe(RecordBuilder<PictureNotes>& record);

    /// Returns the settings for a file in one of the content folders.
    static PictureNotes Of(const std::string& file);
    /// Loads a picture file, and adds a sprite to Assets for each of its parts.
    static Texture* LoadTexture(const std::string& file);
};

} // namespace Zorvan
