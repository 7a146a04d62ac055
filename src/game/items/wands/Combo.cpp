/*
 * Loads the assets that one combo step refers to, starting from the DataLoaded event of the step's
 * branch.
 */
#include "game/items/wands/Combo.h"

#include "engine/core/Describe.h"
#include "game/ammo/BulletAmmo.h"
#include "game/ammo/FlipbookProcedure.h"
#include "game/emitters/BulletBarrelData.h"
#include "game/spells/CommonAffectBuilder.h"
#include "tree/spell/SkillBuilder.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(ComboSourceBranch, ammoClass, _barrel, _barrelPlayProcedure, muzzle, _poseBuilder, builders);

ComboSourceBranch::ComboSourceBranch() : _barrelPlayProcedure(New<FFlipbookProcedureSourceData>()) {}

void ComboSourceBranch::DataLoaded() {
    SkillSourceBranch::DataLoaded();
    if (ammoClass) ammoClass->LoadData();
    if (_barrel) _barrel->LoadData();
    // Needs no null check, because the constructor creates this record. The other parts are
    // optional, so a null one is skipped.
    _barrelPlayProcedure->LoadData();
    if (muzzle) muzzle->LoadData();
    if (_poseBuilder) _poseBuilder->LoadData();
    for (const Ptr<SkillBuilderSourceBranch>& builder : builders)
        if (builder) builder->LoadData();
}

} // namespace Zorvan::Game
