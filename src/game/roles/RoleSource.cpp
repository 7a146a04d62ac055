#include "game/roles/RoleSource.h"

#include "engine/core/Describe.h"
#include "game/ammo/FlipbookProcedure.h"
#include "game/items/descriptions/AutoFillDescription.h"
#include "game/items/descriptions/CommonDescriptor.h"
#include "game/roles/RoleModel.h"
#include "game/stats/Statistic.h"
#include "tree/pool/ActorPool.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(CommonPawnChunk, CommonRoleSourceBranch);
ZORVAN_RECORD(FRoleActionDefine, _born, _hurt, _dead);
ZORVAN_RECORD(FHeroActionDefine, _flyIn, _flyOut);
ZORVAN_DESCRIBE(RoleActionSourceBranch) {
    ZORVAN_OPTIONAL(_roleAction);
    type.Main("_roleAction");
}
ZORVAN_FIELDS(HeroActionSourceBranch, _heroAction);
ZORVAN_FIELDS(CommonRoleSourceChunkBase, _roleName, _bodyArgument);
ZORVAN_FIELDS(BattleRoleSourceChunk, _statistic, _defaultAttributeAsset, _actionSourceBranch);

void CommonPawnChunk::Describe(WidgetStream* serializer, FProbe* probe) {
    if (CommonSkillDescriptorLeaf* descriptor = GetDescriptor(probe)) descriptor->Describe(serializer, probe);
}

CommonSkillDescriptorLeaf* CommonPawnChunk::GetDescriptor(FProbe* probe) const {
    return GetRoleRoot() ? Cast<CommonSkillDescriptorLeaf>(GetRoleRoot()->GetDescriptor(probe)) : nullptr;
}

void CommonPawnChunk::CreatePoolEntry() {
    if (GetRoleRoot()) SetActorPoolEntry(GetRoleRoot()->NewLeaf<ActorPoolEntryLeaf>());
}

FRoleActionDefine::FRoleActionDefine()
    : _born(New<FFlipbookProcedureSourceData>()), _hurt(New<FFlipbookProcedureSourceData>()),
      _dead(New<FFlipbookProcedureSourceData>()) {}

void FRoleActionDefine::LoadData() {
    for (FFlipbookProcedureSourceData* hook : {_born, _hurt, _dead}) hook->LoadData();
}

FHeroActionDefine::FHeroActionDefine()
    : _flyIn(New<FFlipbookProcedureSourceData>()), _flyOut(New<FFlipbookProcedureSourceData>()) {}

void FHeroActionDefine::LoadData() {
    for (FFlipbookProcedureSourceData* hook : {_flyIn, _flyOut}) hook->LoadData();
}

void RoleActionSourceBranch::DataLoaded() {
    CommonRoleSourceBranch::DataLoaded();
    _roleAction.LoadData();
}

void HeroActionSourceBranch::DataLoaded() {
    RoleActionSourceBranch::DataLoaded();
    _heroAction.LoadData();
}

const FFlipbookRoleArgumentDefine* CommonRoleSourceChunkBase::GetBodyArgument() const {
    return _bodyArgument ? &_bodyArgument->_bodyArgument : nullptr;
}

const FFlashBodyEffectDefine* CommonRoleSourceChunkBase::GetFlashBodyEffect() const {
    return _bodyArgument ? &_bodyArgument->_flashBodyEffect : nullptr;
}

void CommonRoleSourceChunkBase::FillRoleName(const std::string& prefix) {
    if (_roleName.empty()) AutoFillDescriptionLibrary::FillItemName(_roleName, prefix, *this);
}

void BattleRoleSourceChunk::DataLoaded() {
    CommonRoleSourceChunkBase::DataLoaded();
    if (_actionSourceBranch) _actionSourceBranch->LoadData();
}

const FSurviveStatisticDefine* BattleRoleSourceChunk::GetSurvive() const {
    return _statistic ? _statistic->_survive : nullptr;
}

const FBattleRoleDefaultStatisticDefine* BattleRoleSourceChunk::GetDefaultAttribute() const {
    return _defaultAttributeAsset ? _defaultAttributeAsset->_defaultAttribute : nullptr;
}

const FRoleActionDefine* BattleRoleSourceChunk::GetRoleAction() const {
    return _actionSourceBranch ? &_actionSourceBranch->_roleAction : nullptr;
}

} // namespace Zorvan::Game
