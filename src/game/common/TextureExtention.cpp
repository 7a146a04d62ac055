#include "game/common/TextureExtention.h"

#include "engine/render/Sprite.h"

namespace Zorvan::Game {

bool TextureExtention::IsPolygonIcon(const Sprite* sprite) {
    // Reads the path, because screens call this in every frame and GetName would copy a string.
    return sprite &&
           std::string_view(sprite->GetPath()).substr(sprite->GetPath().find_last_of("#/") + 1).starts_with("IconP");
}

} // namespace Zorvan::Game
