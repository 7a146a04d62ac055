#pragma once

#include <map>
#include <string>

#include "engine/core/Values.h"
#include "engine/render/Sprite.h"

namespace Zorvan {

class Texture;

/// What content says of its picture files. Each content folder may hold a file "pictures.json", whose names are the
/// beginnings of paths; a longer one adds to what the shorter ones say:
///
///     {
///         "units/": {"pivot": [0.5, 0.2], "pixelsPerUnit": 72},
///         "art/panel.png": {"border": 12},
///         "art/gems.png": {"parts": {"ruby": [0, 0, 16, 16], "opal": [16, 0, 16, 16]}},
///         "art/flame.png": {"grid": [8, 2]}
///     }
///
/// Parts are measured in pixels from the upper left corner, as programs for pictures do. Content names one behind the
/// file, "art/gems.png#ruby"; those of a grid of columns and rows are numbered line by line, "art/flame.png#0".
struct PictureNotes {
    Vec2 pivot = Vec2(0.5f);
    float pixelsPerUnit = Sprite::DefaultPixelsPerUnit;
    Sprite::Border border;
    Int2 grid = Int2(0);
    std::map<std::string, Rect> parts;

    static void Describe(RecordBuilder<PictureNotes>& record);

    /// Returns what is said of a file that lies in one of the content folders.
    static PictureNotes Of(const std::string& file);
    /// Loads a picture file, with the sprites that its notes name.
    static Texture* LoadTexture(const std::string& file);
};

} // namespace Zorvan
