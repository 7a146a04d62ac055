/*
 * Gives ammo its entry for the actor pool, and runs the callbacks that wait for the end of
 * construction.
 */
#include "game/ammo/CommonAmmo.h"

#include "engine/core/Describe.h"
#include "game/ammo/FlipbookAmmoModel.h"
#include "tree/pool/ActorPool.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(CommonAmmoChunk);
ZORVAN_FIELDS(CommonAmmoSourceChunk, _bodyArgument);
ZORVAN_RECORD(FCommonAmmoSlotProperty, _ammoRoot, _body);

void CommonAmmoChunk::OnConstruction() {
    AmmoAbility::OnConstruction();
    auto* entry = NewOwned<ActorPoolEntryLeaf>(this);
    entry->SetObject(GetAmmoRoot());
    SetActorPoolEntry(entry);
}

void CommonAmmoChunk::Construct() {
    AmmoAbility::Construct();
    // CommonBuffBranch adds its callback while the base constructs, so an earlier call here would
    // miss it.
    OnConstruct()();
}

FFlipbookAmmoArgumentDefine* CommonAmmoSourceChunk::GetBodyArgument() const {
    return _bodyArgument ? _bodyArgument->GetBodyArgument() : nullptr;
}

} // namespace Zorvan::Game
