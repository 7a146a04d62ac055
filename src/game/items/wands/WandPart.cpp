/*
 * Describes the source parts that shape a wand's pose, its concert and the steps of its combo, and
 * loads the data they refer to. Each DataLoaded runs that of its base class first, then loads the
 * parts that are set. The pose part also puts its builder into the settings struct, where users of
 * GetPoseCaster find it.
 */
#include "game/items/wands/WandPart.h"

#include "engine/core/Describe.h"
#include "game/ammo/CommonAmmo.h"
#include "game/ammo/FlipbookProcedure.h"
#include "game/emitters/BulletBarrelData.h"
#include "game/spells/CommonBuilders.h"
#include "tree/muzzle/Muzzle.h"
#include "tree/spell/SkillBuilder.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FPoseTickerData, _animationSpeed, _weightLevel);
ZORVAN_DESCRIBE(PoseCasterSourceBranch) {
    ZORVAN_OPTIONAL(_poseCaster, _poseBuilder);
    type.Main("_poseCaster");
}
// Empty because the struct has no fields.
void FConcertCasterDefine::Describe(RecordBuilder<FConcertCasterDefine>&) {}
ZORVAN_FIELDS(ConcertCasterSourceBranch, _concertCaster);
ZORVAN_FIELDS(ComboSourceBranch, ammoClass, _barrel, _barrelPlayProcedure, muzzle, _poseBuilder, builders);

void PoseCasterSourceBranch::DataLoaded() {
    ItemSourceBranch::DataLoaded();
    if (_poseBuilder) _poseBuilder->LoadData();
    _poseCaster.poseBuilderBranch = _poseBuilder;
}

ComboSourceBranch::ComboSourceBranch() : _barrelPlayProcedure(New<FFlipbookProcedureSourceData>()) {}

void ComboSourceBranch::DataLoaded() {
    SkillSourceBranch::DataLoaded();
    if (ammoClass) ammoClass->LoadData();
    if (_barrel) _barrel->LoadData();
    // The constructor creates this object, while the other parts may be null.
    _barrelPlayProcedure->LoadData();
    if (muzzle) muzzle->LoadData();
    if (_poseBuilder) _poseBuilder->LoadData();
    for (const Ptr<SkillBuilderSourceBranch>& builder : builders)
        if (builder) builder->LoadData();
}

} // namespace Zorvan::Game
