/*
 * Fires the shots of a volley from the muzzle positions in turn. The chamber asks its property
 * leaf for the number of positions and shots, then calls the emit delegate once per shot with the
 * current index and the number of positions.
 */
#include "tree/emitter/Chamber.h"

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FRevolveChamberHighDefine, emitCount, muzzleCount);
ZORVAN_FIELDS(FRevolveChamberData, emitCount, muzzleCount, high);
ZORVAN_REGISTER(ChamberBranch, RevolveChamberBranch, ChamberSourceBranch);
ZORVAN_DESCRIBE(RevolveChamberSourceBranch) {
    ZORVAN_OPTIONAL(revolve);
    type.Main("revolve");
}

void RevolveChamberPropertyLeaf::SetChamber(RevolveChamberLeaf* chamber) {
    chamber->SetRevolveProperty(this);
    // Needed if the chamber is already constructed, because only its Construct would otherwise
    // pass the settings on.
    defineData = chamber->defineData;
}

void ExpressRevolveChamberPropertyLeaf::Construct() {
    RevolveChamberPropertyLeaf::Construct();
    ZORVAN_ASSERT(defineData);
    // The attributes start from the plain values, so the limits in `high` have no effect with this
    // leaf.
    emitCountAttributeLeaf->SetInitial(static_cast<float>(defineData->emitCount));
    muzzleCountAttributeLeaf->SetInitial(static_cast<float>(defineData->muzzleCount));
}

RevolveChamberLeaf::RevolveChamberLeaf() { SetRevolveProperty(New<RevolveChamberPropertyLeaf>()); }

void RevolveChamberLeaf::SetRevolveProperty(RevolveChamberPropertyLeaf* value) {
    // Both pointers have to name the same leaf: the chamber reads its counts through the first,
    // and the base class exposes the second.
    revolvePropertyPointer = value;
    propertyPointer = value;
}

void RevolveChamberLeaf::Construct() {
    ChamberLeaf::Construct();
    // Has to come before ConstructLeaf, because the property's Construct may read the settings, as
    // ExpressRevolveChamberPropertyLeaf does.
    revolvePropertyPointer->defineData = defineData;
    ConstructLeaf(revolvePropertyPointer);
}

void RevolveChamberLeaf::Emit(FProbe* probe) {
    // Set before the first shot, because GetWidth and Revolve read it.
    nextMuzzleCount = revolvePropertyPointer->GetMuzzleCount(probe);
    int shots = revolvePropertyPointer->GetEmitCount(probe);
    // With 3 positions and an emit count of 0, three shots leave from 0, 1 and 2. With a count of
    // 5, starting at 0, they leave from 0, 1, 2, 0 and 1, and the next volley starts at 2.
    if (shots == 0) shots = nextMuzzleCount;
    for (int i = 0; i < shots; ++i) {
        ExecuteEmit(GetBand(), GetWidth(), probe);
        Revolve(probe);
    }
}

RevolveChamberLeaf* RevolveChamberSourceBranch::Create(FRevolveChamberData* define, SkillLeaf* leaf) {
    auto* chamber = NewFor<RevolveChamberLeaf>(leaf);
    // Construct passes this pointer on to the property leaf, so it has to be set first.
    chamber->defineData = define;
    chamber->Construct();
    return chamber;
}

} // namespace Zorvan::Game
