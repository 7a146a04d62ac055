/*
 * Prepares the hero's bullets and filters their hits. HeroBulletBranch takes movement and body
 * settings from the source of its object's class, and HeroBulletLeaf drops some hits before the
 * base class handles them. The elemental library only maps an element to a field of the define.
 */
#include "game/ammo/HeroBullet.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FHeroBulletElementalDefine, _earth, _metal, _fire, _poison);
ZORVAN_DESCRIBE(HeroBulletElementalSourceBranch) {
    ZORVAN_OPTIONAL(_elemental);
    type.Main("_elemental");
}
ZORVAN_FIELDS(HeroBulletSourceChunk, movement, _elemental);
ZORVAN_FIELDS(HeroPureBulletBranch, _bodyArgument);
ZORVAN_REGISTER(HeroBulletBranch);

BulletAmmoChunk* HeroBulletElementalLibrary::GetBullet(const FHeroBulletElementalDefine& define, EElemental elemental) {
    switch (elemental) {
    case EElemental::Earth: return define._earth;
    case EElemental::Fire: return define._fire;
    case EElemental::Metal: return define._metal;
    case EElemental::Poison: return define._poison;
    // Elements without a field give null, just like a field that is left empty.
    default: return nullptr;
    }
}

void HeroBulletSourceChunk::DataLoaded() {
    CommonAmmoSourceChunk::DataLoaded();
    if (movement) movement->LoadData();
}

void HeroBulletLeaf::Enter(FProbe* probe) {
    if (const auto* hit = Cast<FAmmoTargetProbeContext>(probe); hit && penetrateBehaviorPtr) {
        // Looks for the hit that led to this bullet, starting at its creator's parent. A bullet
        // caused by a hit on role A ignores A but can still hit role B. Without such a hit, no
        // role is exempt.
        const auto* cause = FindProbe<FAmmoTargetProbeContext>(GetAmmoContext()->GetCreatorParent());
        if (cause && cause->GetTargetRole() == hit->GetTargetRole()) return;
    }
    TrailBulletLeaf::Enter(probe);
}

void HeroBulletBranch::Construct() {
    // Takes the settings from the template, because this object's own copy of them was never loaded.
    const auto* bulletClass = Cast<BulletAmmoChunk>(GetOwner()->GetObjectClass());
    if (auto* source = bulletClass ? Cast<HeroBulletSourceChunk>(bulletClass->GetSource()) : nullptr) {
        source->LoadData();
        if (AmmoMovementSourceBranch* movement = source->GetMovementSource())
            leaf->movementLeaf = movement->CreateMovement(this);
        GetBody().argumentData = source->GetBodyArgument();
    }
    // Runs last, so that the base class finds the movement leaf and the body settings already in
    // place.
    Concrete::Construct();
}

} // namespace Zorvan::Game
