#pragma once

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game {

/// Helper functions for screens that show pictures.
class TextureExtention {
public:
    /// Returns true if an item slot must show this icon in its polygon instead of its square. The names of these icons
    /// begin with "IconP".
    static bool IsPolygonIcon(const Sprite* sprite);
};

} // namespace Zorvan::Game
