#pragma once

#include <string>

#include "tree/pawn/RolePawn.h"

namespace Zorvan::Game {

class BattleRoleDefaultStatisticSourceAsset;
class BattleRoleStatisticSourceBranch;
class CommonRoleSourceChunkBase;
class CommonSkillDescriptorLeaf;
class FFlipbookProcedureSourceData;
class FlipbookRoleArgumentSourceBranch;
class WidgetStream;
class FBattleRoleDefaultStatisticDefine;
struct FFlashBodyEffectDefine;
struct FFlipbookRoleArgumentDefine;
class FSurviveStatisticDefine;

/// The object of a role of this game, as a template or in a scene.
class CommonPawnChunk : public RolePawn {
    ZORVAN_CLASS(CommonPawnChunk, RolePawn)
public:
    /// What takes the role's description when nobody brings a stream of their own.
    virtual WidgetStream* GetDescribeSerializer(FProbe* probe = nullptr) { return nullptr; }
    /// The data that says what kind of role it is.
    virtual CommonRoleSourceChunkBase* GetSource() const { return nullptr; }

    void Describe(FProbe* probe = nullptr) { Describe(GetDescribeSerializer(probe), probe); }
    void Describe(WidgetStream* serializer, FProbe* probe);
    CommonSkillDescriptorLeaf* GetDescriptor(FProbe* probe) const;

protected:
    /// Lets the pawn be parked when it is ruined, whatever its template says.
    void CreatePoolEntry();
};

/// What is seen and heard when a role is born, hurt and killed.
struct FRoleActionDefine {
    FFlipbookProcedureSourceData *_born, *_hurt, *_dead;

    FRoleActionDefine();
    void LoadData();

    static void Describe(RecordBuilder<FRoleActionDefine>& record);
};

/// The same for a hero's way from one room to the next.
struct FHeroActionDefine {
    FFlipbookProcedureSourceData *_flyIn, *_flyOut;

    FHeroActionDefine();
    void LoadData();

    static void Describe(RecordBuilder<FHeroActionDefine>& record);
};

/// The base of the parts that a role's source is put together from.
class CommonRoleSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(CommonRoleSourceBranch, SkillSourceBranch)
};

/// The part of a role's source that holds the hooks of its birth, its hurt and its death.
class RoleActionSourceBranch : public CommonRoleSourceBranch {
    ZORVAN_CLASS(RoleActionSourceBranch, CommonRoleSourceBranch)
public:
    FRoleActionDefine _roleAction;

    void DataLoaded() override;
};

/// The same for a hero, who also flies.
class HeroActionSourceBranch : public RoleActionSourceBranch {
    ZORVAN_CLASS(HeroActionSourceBranch, RoleActionSourceBranch)
public:
    FHeroActionDefine _heroAction;

    void DataLoaded() override;
};

/// The data of one kind of role. It stays in its file, is loaded and never spawned, and all roles of the kind share it.
/// Each record is none when the part that holds it was left out.
class CommonRoleSourceChunkBase : public CommonPawnChunk {
    ZORVAN_CLASS(CommonRoleSourceChunkBase, CommonPawnChunk)
public:
    std::string _roleName;
    Ptr<FlipbookRoleArgumentSourceBranch> _bodyArgument;

    const FFlipbookRoleArgumentDefine* GetBodyArgument() const;
    const FFlashBodyEffectDefine* GetFlashBodyEffect() const;

protected:
    /// Names the role after its node, unless content has named it.
    void FillRoleName(const std::string& prefix);
};

/// The data of a kind of role that fights.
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
