#pragma once

#include <string>

#include "game/roles/CommonPawn.h"

namespace Zorvan::Game {

class BattleRoleDefaultStatisticSourceAsset;
class BattleRoleStatisticSourceBranch;
class FBattleRoleDefaultStatisticDefine;
struct FFlashBodyEffectDefine;
struct FFlipbookRoleArgumentDefine;
class FlipbookRoleArgumentSourceBranch;
struct FRoleActionDefine;
class FSurviveStatisticDefine;
class RoleActionSourceBranch;

/// The base of the parts from which content puts together the source of a role.
class CommonRoleSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(CommonRoleSourceBranch, SkillSourceBranch)
};

/// The base of the sources of roles. A source is the data of one kind of role. It stays in its file and is never
/// spawned, and all roles of the kind share it. Content may leave out each part, and what belongs to that part is then
/// null.
class CommonRoleSourceChunkBase : public CommonPawnChunk {
    ZORVAN_CLASS(CommonRoleSourceChunkBase, CommonPawnChunk)
public:
    std::string _roleName;
    Ptr<FlipbookRoleArgumentSourceBranch> _bodyArgument;

    const FFlipbookRoleArgumentDefine* GetBodyArgument() const;
    const FFlashBodyEffectDefine* GetFlashBodyEffect() const;

protected:
    /// Makes the role's name from the name of the template, unless content gives one.
    void FillRoleName(const std::string& prefix);
};

/// The base of the sources of roles that fight.
class BattleRoleSourceChunk : public CommonRoleSourceChunkBase {
    ZORVAN_CLASS(BattleRoleSourceChunk, CommonRoleSourceChunkBase)
public:
    Ptr<BattleRoleStatisticSourceBranch> _statistic;
    Ptr<BattleRoleDefaultStatisticSourceAsset> _defaultAttributeAsset;
    Ptr<RoleActionSourceBranch> _actionSourceBranch;

    void DataLoaded() override;
    virtual const FSurviveStatisticDefine* GetSurvive() const;
    const FBattleRoleDefaultStatisticDefine* GetDefaultAttribute() const;
    const FRoleActionDefine* GetRoleAction() const;
};

} // namespace Zorvan::Game
