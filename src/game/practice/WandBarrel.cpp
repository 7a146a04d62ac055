/*
 * Lets a wand's barrel shoot freely or cling to whoever was hit. The branch builds the authored
 * parts and hands them to the leaf before the base is constructed. When clinging, the leaf takes
 * the target of the hit as the place to attach, and looks there for ammo of its own class that can
 * be used again.
 */
#include "game/practice/WandBarrel.h"

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "game/practice/Fighter.h"
#include "tree/ammo/Ammo.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(WandBarrelLeaf) {}
ZORVAN_DESCRIBE(WandBarrelBranch) {
    type.Field("ammo", &WandBarrelBranch::ammo);
    type.Field("machine", &WandBarrelBranch::machine);
    type.Field("chamber", &WandBarrelBranch::chamber);
    type.Field("muzzle", &WandBarrelBranch::muzzle);
    type.Field("emitProcedure", &WandBarrelBranch::emitProcedure);
    type.Field("clinging", &WandBarrelBranch::clinging);
}
ZORVAN_DESCRIBE(PracticeWandBranch) { type.Field("icon", &PracticeWandBranch::icon); }

void WandBarrelLeaf::EmitEntity(const FTransform& transform, Node* attachSlot, FProbe* probe) {
    // The sound and the flash of the shot are to be where it leaves.
    GetContext()->SetWorldTransform(transform);
    BarrelLeaf::EmitEntity(transform, attachSlot, probe);
}

Node* WandBarrelLeaf::FindAttach(FProbe* probe) {
    const auto* hit = isClinging ? FindProbe<FHitProbeContext>(probe) : nullptr;
    // Without a hit or a target, a clinging barrel attaches where any other barrel would.
    return hit && hit->GetTarget() ? &hit->GetTarget()->GetNode() : BarrelLeaf::FindAttach(probe);
}

SkillBranch* WandBarrelLeaf::FindEntity(FProbe* probe) {
    // A barrel that does not cling gets no node to search, so the loop is skipped and the answer
    // is null.
    const Node* target = isClinging ? FindAttach(probe) : nullptr;
    for (Node* child = target ? target->GetFirstChild() : nullptr; child; child = child->GetNextSibling()) {
        const auto* lying = child->Get<AmmoAbility>();
        // Only direct children count, and they must be live and of the same class, so a different
        // spell on the same fighter is left alone.
        if (IsLive(lying) && lying->GetObjectClass() == GetAmmoClass()) return lying->GetAmmoRoot();
    }
    return nullptr;
}

void WandBarrelBranch::Construct() {
    leaf->SetAmmoClass(ammo);
    leaf->SetClinging(clinging);
    // The machine, chamber and muzzle are optional; one that is null leaves the leaf's own setting
    // untouched.
    if (machine) ConstructMachine();
    if (chamber) {
        leaf->SetChamber(RevolveChamberSourceBranch::Create(chamber, leaf));
        leaf->ConstructChamber();
    }
    if (muzzle) leaf->SetLocalMuzzle(MuzzleFactoryAsset::Create(muzzle, leaf));
    leaf->BindEmitProcedure(emitProcedure);
    emitProcedure->SetObject(this);
    emitProcedure->Construct();
    Concrete::Construct();
}

void WandBarrelBranch::ConstructMachine() {
    auto* ticker = New<PeriodTickerNativeLeaf>();
    ticker->SetObject(this);
    ticker->SetTickerData(machine);
    // The ticker gets its object and data before Construct, and the leaf receives it only when it
    // is complete.
    ticker->Construct();
    leaf->SetMachine(ticker);
}

} // namespace Zorvan::Game
