#pragma once

#include "game/roles/RoleSource.h"

namespace Zorvan {
class Material;
}
namespace Zorvan::Runtime {
class CurveSource;
}

namespace Zorvan::Game {

/// Factors on the speeds of a body's animations. The one of the run is the number of its rounds for each unit of the
/// way.
struct FFlipbookRoleArgumentDefine {
    float _idleSpeed = 1, _runSpeed = 1, deadSpeed = 1;

    static void Describe(RecordBuilder<FFlipbookRoleArgumentDefine>& record);
};

/// How a body flashes when it is hit. It doesn't flash without a curve.
struct FFlashBodyEffectDefine {
    Ptr<CurveSource> _flashCurve;
    /// How many flashes fit into a second.
    float _flashSpeed = 1;
    /// The colors for a hit that hurts and for one that was evaded.
    Color _flashColor, _evadeColor;
    float _flashStrength = 1;
    /// The material of particles that take their shape from this body.
    Ptr<Material> _brokenMaterial;

    static void Describe(RecordBuilder<FFlashBodyEffectDefine>& record);
};

/// The part of a role's source that says how its body moves and flashes.
class FlipbookRoleArgumentSourceBranch : public CommonRoleSourceBranch {
    ZORVAN_CLASS(FlipbookRoleArgumentSourceBranch, CommonRoleSourceBranch)
public:
    FFlipbookRoleArgumentDefine _bodyArgument;
    FFlashBodyEffectDefine _flashBodyEffect;
};

} // namespace Zorvan::Game
