/*
 * Gives role and hero sources their effect hooks and loads these together with the source. The
 * constructors create an object for each hook, so LoadData can use the pointers without a check.
 * DataLoaded runs from the base class down.
 */
#include "game/roles/RoleAction.h"

#include "engine/core/Describe.h"
#include "game/ammo/FlipbookProcedure.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FRoleActionDefine, _born, _hurt, _dead);
ZORVAN_RECORD(FHeroActionDefine, _flyIn, _flyOut);
ZORVAN_DESCRIBE(RoleActionSourceBranch) {
    ZORVAN_OPTIONAL(_roleAction);
    type.Main("_roleAction");
}
ZORVAN_FIELDS(HeroActionSourceBranch, _heroAction);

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
    // Loads the birth, hit and death hooks. Without this call, a hero would get only its flight
    // hooks loaded.
    RoleActionSourceBranch::DataLoaded();
    _heroAction.LoadData();
}

} // namespace Zorvan::Game
