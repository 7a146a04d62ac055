/*
 * Mirrors a sprite by chance, whether it is set on a component or belongs to the body of a new
 * ammo. For ammo, CreateSpell copies the settings into a builder leaf, whose Construct passes them
 * to one inner spell. Each Build then points that spell at the new picture and plays it.
 */
#include "game/spells/RandomFlip.h"

#include "engine/core/Describe.h"
#include "engine/render/SpriteRenderer.h"
#include "framework/basics/Utility.h"
#include "tree/ammo/Ammo.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FRandomFlipSpellData, flipX, flipY);
ZORVAN_DESCRIBE(RandomFlipSpellBranch) {
    ZORVAN_OPTIONAL(randomFlip, spritePrimitive);
    type.Main("randomFlip");
}
ZORVAN_DESCRIBE(RandomFlipBuilderSourceBranch) {
    ZORVAN_OPTIONAL(randomFlip);
    type.Main("randomFlip");
}

void RandomFlipSpellLeaf::Play(FProbe* probe) {
    IntentSpellLeaf::Play(probe);
    if (!spritePrimitive) return;
    // The state is set outright, not toggled: a roll of 0.3 mirrors the picture and 0.7 leaves it
    // unmirrored, whatever it was before.
    if (defineData.flipX) spritePrimitive->isFlippedX = Utility::Rand(0.0f, 1.0f) < 0.5f;
    if (defineData.flipY) spritePrimitive->isFlippedY = Utility::Rand(0.0f, 1.0f) < 0.5f;
}

void RandomFlipSpellBranch::Construct() {
    leaf->defineData = randomFlip;
    leaf->spritePrimitive = spritePrimitive;
    Concrete::Construct();
}

void RandomFlipBuilderLeaf::Construct() {
    SkillBuilderLeaf::Construct();
    randomFlipSpellLeaf->defineData = defineData;
    ConstructLeaf(randomFlipSpellLeaf);
}

void RandomFlipBuilderLeaf::Build(SkillBranch* component, FProbe* probe) {
    const auto* ammo = Cast<AmmoBranch>(component);
    const AmmoModelLeaf* body = ammo && ammo->GetLeaf() ? ammo->GetLeaf()->GetBodyModel() : nullptr;
    auto* picture = body ? Cast<SpriteRenderer>(body->primitiveComponent.Get()) : nullptr;
    if (!picture) return;
    randomFlipSpellLeaf->spritePrimitive = picture;
    randomFlipSpellLeaf->Play(probe);
}

SpellLeaf* RandomFlipBuilderSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<RandomFlipBuilderLeaf>(asking);
    // The settings must be in place before Construct, which copies them on.
    leaf->defineData = randomFlip;
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
