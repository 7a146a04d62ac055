#include "game/common/TextureExtention.h"

#include "engine/render/Sprite.h"

namespace Zorvan::Game {

bool TextureExtention::IsPolygonIcon(const Sprite* sprite) {
    // Takes the name from the path. GetName would copy it, and screens call this function in every frame.
    return sprite &&
           std::string_view(sprite->GetPath()).substr(sprite->GetPath().find_last_of("#/") + 1).starts_with("IconP");
}

} // namespace Zorvan::Game
