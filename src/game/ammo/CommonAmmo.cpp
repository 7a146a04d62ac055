#include "game/ammo/CommonAmmo.h"

#include "engine/core/Describe.h"
#include "game/ammo/CommonBuff.h"
#include "game/ammo/CommonBullet.h"
#include "tree/pool/ActorPool.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(CommonAmmoChunk);
ZORVAN_FIELDS(CommonAmmoSourceChunk, _bodyArgument);
ZORVAN_FIELDS(BulletAmmoChunk, _bullet, _bulletSource);
ZORVAN_FIELDS(BuffAmmoChunk, _buff, _buffSource);
ZORVAN_FIELDS(ParticleAmmoChunk, _particle);
ZORVAN_RECORD(FCommonAmmoSlotProperty, _ammoRoot, _body);

void CommonAmmoChunk::OnConstruction() {
    AmmoAbility::OnConstruction();
    auto* entry = NewOwned<ActorPoolEntryLeaf>(this);
    entry->SetObject(GetAmmoRoot());
    SetActorPoolEntry(entry);
}

void CommonAmmoChunk::Construct() {
    AmmoAbility::Construct();
    OnConstruct()();
}

FFlipbookAmmoArgumentDefine* CommonAmmoSourceChunk::GetBodyArgument() const {
    return _bodyArgument ? _bodyArgument->GetBodyArgument() : nullptr;
}

AmmoBranch* BulletAmmoChunk::GetAmmoRootBranch() const { return GetCommonBullet(); }
CommonBulletBranch* BulletAmmoChunk::GetCommonBullet() const {
    return _bullet ? _bullet.Get() : GetNode().GetBelow<CommonBulletBranch>();
}

void BuffAmmoChunk::OnConstruction() {
    if (CommonBuffBranch* buff = GetCommonBuff()) buff->NewLeaf(GetSource());
    CommonAmmoChunk::OnConstruction();
}

AmmoBranch* BuffAmmoChunk::GetAmmoRootBranch() const { return GetCommonBuff(); }
CommonBuffBranch* BuffAmmoChunk::GetCommonBuff() const {
    return _buff ? _buff.Get() : GetNode().GetBelow<CommonBuffBranch>();
}

AmmoBranch* ParticleAmmoChunk::GetAmmoRootBranch() const {
    return _particle ? _particle.Get() : GetNode().GetBelow<ParticleBranch>();
}

} // namespace Zorvan::Game
