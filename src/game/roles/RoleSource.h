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

/// Base class for the parts of a role's source.
class CommonRoleSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(CommonRoleSourceBranch, SkillSourceBranch)
};

/// Base class for the sources of roles. A source contains the settings that all roles of one kind share. It is never
/// spawned itself. Content can omit any part; functions that return settings from that part then return null.
class CommonRoleSourceChunkBase : public CommonPawnChunk {
    ZORVAN_CLASS(CommonRoleSourceChunkBase, CommonPawnChunk)
public:
    std::string _roleName;
    Ptr<FlipbookRoleArgumentSourceBranch> _bodyArgument;

    const FFlipbookRoleArgumentDefine* GetBodyArgument() const;
    const FFlashBodyEffectDefine* GetFlashBodyEffect() const;

protected:
    /// If content has set no _roleName, derives it from the name of the template.
    void FillRoleName(const std::string& prefix);
};

/// Base class for the sources of roles that fight.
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
