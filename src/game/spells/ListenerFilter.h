#pragma once

#include <algorithm>

#include "game/ammo/AmmoTarget.h"

namespace Zorvan::Game {

class CommonRoleBranch;
struct FBuffBundleData;

/// Returns true if the ammo of a hit was spawned from one of the templates.
template<class List> bool IsHitByOneOf(const List& ammoClasses, const FAmmoTargetProbeContext& hit) {
    const Chunk* ammo = hit.GetObject() ? hit.GetObject()->GetOwner() : nullptr;
    return ammo && std::any_of(ammoClasses.begin(), ammoClasses.end(),
                               [&](const auto& ammoClass) { return ammoClass.Get() == ammo->GetObjectClass(); });
}

/// Returns true if the role has one of the buffs, and false if `role` is null.
bool CarriesOneOf(const FBuffBundleData& buffs, const CommonRoleBranch* role);

} // namespace Zorvan::Game
