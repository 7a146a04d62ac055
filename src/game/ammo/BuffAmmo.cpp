/*
 * Creates the leaf of a buff's root branch during construction and finds that branch for the base
 * class.
 */
#include "game/ammo/BuffAmmo.h"

#include "engine/core/Describe.h"
#include "game/ammo/CommonBuff.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(BuffAmmoChunk, _buff, _buffSource);

void BuffAmmoChunk::OnConstruction() {
    // Done before the base class's construction, so the leaf already exists when that runs.
    if (CommonBuffBranch* buff = GetCommonBuff()) buff->NewLeaf(GetSource());
    CommonAmmoChunk::OnConstruction();
}

AmmoBranch* BuffAmmoChunk::GetAmmoRootBranch() const { return GetCommonBuff(); }

CommonBuffBranch* BuffAmmoChunk::GetCommonBuff() const {
    return _buff ? _buff.Get() : GetNode().GetBelow<CommonBuffBranch>();
}

} // namespace Zorvan::Game
