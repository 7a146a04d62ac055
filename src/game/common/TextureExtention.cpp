#include "game/common/TextureExtention.h"

#include "engine/render/Sprite.h"

namespace Zorvan::Game {

bool TextureExtention::IsPolygonIcon(const Sprite* sprite) {
    // This looks at the path, since screens ask in every frame and the name would be a copy.
    return sprite &&
           std::string_view(sprite->GetPath()).substr(sprite->GetPath().find_last_of("#/") + 1).starts_with("IconP");
}

} // namespace Zorvan::Game
