#pragma once

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game {

/// Helper functions for screens that show pictures.
class TextureExtention {
public:
    /// An item slot shows some icons in a square, and others in a polygon. Returns true if this icon needs the polygon.
    /// The names of these icons begin with "IconP".
    static bool IsPolygonIcon(const Sprite* sprite);
};

} // namespace Zorvan::Game
