/*
 * Varies the look of objects by mirroring a sprite or turning a node. Each effect sits in one
 * spell leaf that can be reached in two ways: a component gives it a fixed target on Construct,
 * while a builder gives it a new target before each Play. Mirroring makes a builder leaf for each
 * CreateSpell, whereas turning keeps its spell leaf in the source.
 */
#include "game/spells/RandomSpells.h"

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
ZORVAN_RECORD(FRandomRotateBuilderData, localRotate, beginAngle, endAngle);
ZORVAN_FIELDS(RandomRotateSpellBranch, _node);
ZORVAN_DESCRIBE(RandomRotateBuilderSourceBranch) {
    ZORVAN_OPTIONAL(randomRotate);
    type.Main("randomRotate");
}

void RandomFlipSpellLeaf::Play(FProbe* probe) {
    IntentSpellLeaf::Play(probe);
    if (!spritePrimitive) return;
    if (defineData.flipX) spritePrimitive->SetFlippedX(Utility::Rand(0.0f, 1.0f) < 0.5f);
    if (defineData.flipY) spritePrimitive->SetFlippedY(Utility::Rand(0.0f, 1.0f) < 0.5f);
}

void RandomFlipSpellBranch::Construct() {
    leaf->SetDefine(randomFlip);
    leaf->spritePrimitive = spritePrimitive;
    Concrete::Construct();
}

void RandomFlipBuilderLeaf::Construct() {
    SkillBuilderLeaf::Construct();
    // This copy is made once, so a later SetDefine on the builder doesn't reach the inner spell.
    randomFlipSpellLeaf->SetDefine(defineData);
    ConstructLeaf(randomFlipSpellLeaf);
}

void RandomFlipBuilderLeaf::Build(SkillBranch* component, FProbe* probe) {
    const auto* ammo = Cast<AmmoBranch>(component);
    // A component that is no ammo, or an ammo without a leaf, a body model or a sprite, leaves
    // picture null, and Build then changes nothing.
    const AmmoModelLeaf* body = ammo && ammo->GetLeaf() ? ammo->GetLeaf()->GetBodyModel() : nullptr;
    auto* picture = body ? Cast<SpriteRenderer>(body->GetPrimitive()) : nullptr;
    if (!picture) return;
    randomFlipSpellLeaf->spritePrimitive = picture;
    randomFlipSpellLeaf->Play(probe);
}

SpellLeaf* RandomFlipBuilderSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<RandomFlipBuilderLeaf>(asking);
    leaf->SetDefine(randomFlip);
    leaf->Construct();
    return leaf;
}

void RandomRotateSpellLeaf::Play(FProbe* probe) {
    IntentSpellLeaf::Play(probe);
    if (!nodeObject) return;
    const FRandomRotateBuilderData& data = randomRotateData;
    nodeObject->SetRotation(data.localRotate ? RandRotation(nodeObject->GetRotation(), data.beginAngle, data.endAngle)
                                             : RandRotation());
}

Quat RandomRotateSpellLeaf::RandRotation() { return RandRotation(Quat(1, 0, 0, 0), 0, 360); }

Quat RandomRotateSpellLeaf::RandRotation(const Quat& start, float beginAngle, float endAngle) {
    // The factor on the right turns within the axes of `start`. With the identity as `start` and
    // limits of 0 and 360, the result is just the random turn.
    return start * RotationAbout(Vec3(0, 0, 1), Utility::Rand(beginAngle, endAngle));
}

void RandomRotateSpellBranch::Construct() {
    // Only the node is handed over, not the angles. With the default settings, localRotate is
    // false and the node gets a direction out of the full circle.
    leaf->SetNode(_node);
    Concrete::Construct();
}

SpellLeaf* RandomRotateBuilderSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    return CreateAgent(asking, probe);
}

void RandomRotateBuilderSourceBranch::Build(SkillBranch* component, FProbe* probe) {
    if (!component) return;
    randomRotateSpellLeaf->SetNode(&component->GetNode());
    randomRotateSpellLeaf->randomRotateData = randomRotate;
    randomRotateSpellLeaf->Play(probe);
}

} // namespace Zorvan::Game
