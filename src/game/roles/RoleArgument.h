#pragma once

#include "game/roles/RoleSource.h"

namespace Zorvan {
class Material;
}
namespace Zorvan::Runtime {
class CurveSource;
}

namespace Zorvan::Game {

/// The speeds of a body's animations. _idleSpeed and deadSpeed are factors for the normal speed. _runSpeed is how many
/// times the run animation is played while the role moves by one unit.
struct FFlipbookRoleArgumentDefine {
    float _idleSpeed = 1, _runSpeed = 1, deadSpeed = 1;

    static void Describe(RecordBuilder<FFlipbookRoleArgumentDefine>& record);
};

/// Defines how a body flashes when it is hit. If _flashCurve is null, the body does not flash.
struct FFlashBodyEffectDefine {
    Ptr<CurveSource> _flashCurve;
    /// The number of flashes that fit into one second.
    float _flashSpeed = 1;
    Color _flashColor;
    float _flashStrength = 1;
    /// The material for particles that are made of this body's picture. If null, they keep their usual material.
    Ptr<Material> _brokenMaterial;

    static void Describe(RecordBuilder<FFlashBodyEffectDefine>& record);
};

/// The part of a role's source that defines how fast its body's animations are and how the body flashes.
class FlipbookRoleArgumentSourceBranch : public CommonRoleSourceBranch {
    ZORVAN_CLASS(FlipbookRoleArgumentSourceBranch, CommonRoleSourceBranch)
public:
    FFlipbookRoleArgumentDefine _bodyArgument;
    FFlashBodyEffectDefine _flashBodyEffect;
};

} // namespace Zorvan::Game
