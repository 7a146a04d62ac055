#pragma once

#include <algorithm>

#include "game/ammo/AmmoTarget.h"

namespace Zorvan::Game {

class CommonRoleBranch;
struct FBuffBundleData;

/// Tells whether the ammo of a hit was created from one of the templates.
template<class List> bool IsHitByOneOf(const List& ammoClasses, const FAmmoTargetProbeContext& hit) {
    const Chunk* ammo = hit.GetObject() ? hit.GetObject()->GetOwner() : nullptr;
    return ammo && std::any_of(ammoClasses.begin(), ammoClasses.end(),
                               [&](const auto& ammoClass) { return ammoClass.Get() == ammo->GetObjectClass(); });
}

/// Tells whether a role carries one of the buffs. A null role carries none.
bool CarriesOneOf(const FBuffBundleData& buffs, const CommonRoleBranch* role);

} // namespace Zorvan::Game
