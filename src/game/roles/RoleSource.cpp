/*
 * Gives access to the settings that a role's content refers to, and completes them after loading.
 * Each getter first tests the reference to its part, so callers must expect null. The results
 * point to settings shared by all roles of the source and are not copies.
 */
#include "game/roles/RoleSource.h"

#include "engine/core/Describe.h"
#include "game/items/descriptions/AutoFillDescription.h"
#include "game/roles/RoleAction.h"
#include "game/roles/RoleArgument.h"
#include "game/stats/RoleStatistic.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(CommonRoleSourceBranch);
ZORVAN_FIELDS(CommonRoleSourceChunkBase, _roleName, _bodyArgument);
ZORVAN_FIELDS(BattleRoleSourceChunk, _statistic, _defaultAttributeAsset, _actionSourceBranch);

const FFlipbookRoleArgumentDefine* CommonRoleSourceChunkBase::GetBodyArgument() const {
    return _bodyArgument ? &_bodyArgument->_bodyArgument : nullptr;
}

const FFlashBodyEffectDefine* CommonRoleSourceChunkBase::GetFlashBodyEffect() const {
    return _bodyArgument ? &_bodyArgument->_flashBodyEffect : nullptr;
}

// A name set by content is kept, so a second call changes nothing once the name is filled.
void CommonRoleSourceChunkBase::FillRoleName(const std::string& prefix) {
    if (_roleName.empty()) AutoFillDescriptionLibrary::FillItemName(_roleName, prefix, *this);
}

void BattleRoleSourceChunk::DataLoaded() {
    CommonRoleSourceChunkBase::DataLoaded();
    if (_actionSourceBranch) _actionSourceBranch->LoadData();
}

// Null can also mean that the statistic part exists but its _survive is null.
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
