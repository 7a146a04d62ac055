#pragma once

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game {

/// Helper functions for screens that show pictures.
class TextureExtention {
public:
    /// Returns true if an item slot must show the icon in a polygon instead of a square. The names of such icons begin
    /// with "IconP".
    static bool IsPolygonIcon(const Sprite* sprite);
};

} // namespace Zorvan::Game
