/*
 * Refuses a shot if a wall or block stops the way from the middle of the room to the place of
 * emission.
 */
#include "game/spells/RoomBlockDetector.h"

#include "engine/core/Describe.h"
#include "game/common/GameUtility.h"
#include "tree/emitter/SkillEmitter.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(RoomBlockDetectorSourceBranch);

bool RoomBlockDetectorLeaf::CanUse(FProbe* probe) {
    const auto* emission = FindProbe<FEmitEntityProbeContext>(probe);
    if (!emission) return true;
    static std::vector<RaycastHit> raycastResults;
    ContactFilter contactFilter{.layerMask = 0, .useTriggers = false};
    const Vec3 place = emission->emitTransform.position;
    const Vec3 reached = GameUtility::GetBlockPosition(Vec3(0), place, Quat(1, 0, 0, 0), EmitBlockType::Block, 0,
                                                       contactFilter, raycastResults);
    // If the way to (5, 0, 0) ends at (3, 0, 0), the squared gap is 4 and the shot is refused. The
    // limit allows gaps below 0.01 units, which absorbs rounding.
    return LengthSquared(reached - place) < 0.0001f;
}

SpellLeaf* RoomBlockDetectorSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    return asking->NewLeaf<RoomBlockDetectorLeaf>();
}

} // namespace Zorvan::Game
