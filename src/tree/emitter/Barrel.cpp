/*
 * Hands the ammo template from the content to the barrel's leaf.
 */
#include "tree/emitter/Barrel.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(BarrelBranch, ammoClass);
ZORVAN_REGISTER(BarrelConcreteBranch);

void BarrelBranch::Construct() {
    SkillEmitterBranch::Construct();
    // Without a template, the leaf keeps the ammo class it already has.
    if (GetLeaf() && ammoClass) GetLeaf()->SetAmmoClass(ammoClass);
}

} // namespace Zorvan::Game
