#pragma once

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game {

/// Tells screens how to show pictures.
class TextureExtention {
public:
    /// Tells whether an icon is shown in the polygon of a slot instead of its square. The names of such icons begin
    /// with "IconP".
    static bool IsPolygonIcon(const Sprite* sprite);
};

} // namespace Zorvan::Game
