/*
 * Offers two helpers without state: one casts a ray to find where a thrown object stops, the other
 * completes and opens a web address.
 */
#include "game/common/GameUtility.h"

#include "engine/core/Log.h"
#include "engine/platform/Platform.h"

namespace Zorvan::Game {

Vec3 GameUtility::GetBlockPosition(Vec3 start, Vec3 position, const Quat&, EmitBlockType emitBlock, float blockOffset,
                                   ContactFilter& contactFilter, std::vector<RaycastHit>& raycastResults) {
    if (emitBlock == EmitBlockType::None) return position;
    contactFilter.layerMask = 1 << Layers::Wall | (emitBlock == EmitBlockType::Block ? 1 << Layers::Block : 0);
    const Vec2 way(position - start), direction = Normalized(way);
    // The ray reaches blockOffset beyond the target, so an obstacle just behind it counts too.
    // With a way of 5 and an offset of 1, a wall at 5.5 stops the object at 4.5.
    Physics::Ray(start, direction, Length(way) + blockOffset, contactFilter, raycastResults);
    if (raycastResults.empty()) return position;
    return Vec3(raycastResults.front().point - direction * blockOffset, position.z);
}

void GameUtility::OpenURL(std::string url) {
    if (!url.starts_with("https://") && !url.starts_with("http://")) url.insert(0, "https://");
    OpenWebAddress(url);
    Log::Info("OpenURL: ", url);
}

} // namespace Zorvan::Game
