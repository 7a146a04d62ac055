/*
 * Describes the fields with which a role's source sets its body's animation speeds and flash. Both
 * groups are optional, and the header holds the defaults.
 */
#include "game/roles/RoleArgument.h"

#include "engine/core/Describe.h"
#include "engine/render/Material.h"
#include "framework/animation/CurveSource.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FFlipbookRoleArgumentDefine, _idleSpeed, _runSpeed, deadSpeed);
ZORVAN_RECORD(FFlashBodyEffectDefine, _flashCurve, _flashSpeed, _flashColor, _flashStrength, _brokenMaterial);
ZORVAN_DESCRIBE(FlipbookRoleArgumentSourceBranch) {
    ZORVAN_OPTIONAL(_bodyArgument, _flashBodyEffect);
    type.Main("_bodyArgument");
}

} // namespace Zorvan::Game
