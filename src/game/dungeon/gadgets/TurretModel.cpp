/*
 * Shows the state of a turret: its energy on a bar and, for the Void model, attack and idle
 * through the color of a ball. The branches copy the parts set by content into their leaf and then
 * construct it. The leaf registers itself with the turret, which from then on reports attacks and
 * energy to it.
 */
#include "game/dungeon/gadgets/TurretModel.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/render/SpriteRenderer.h"
#include "game/dungeon/gadgets/Turret.h"
#include "game/screens/PercentBar.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FlipbookTurretModelBranch, energyBar);
ZORVAN_REGISTER(FlipbookTurretModelConcreteBranch);
ZORVAN_FIELDS(VoidTurretModelBranch, ball, idleColor);

void FlipbookTurretModelLeaf::Construct() {
    FlipbookInteractorModelLeaf::Construct();
    // TurretLeaf::GetTurretModel reads this pointer, so the turret's calls reach this model from
    // here on.
    GetTurret()->modelPtr = this;
}

void FlipbookTurretModelLeaf::SetEnergy(float value) {
    // Values outside the bar are cut off. For example, -0.25 is shown as 0, which can occur when
    // the ticker runs past its duration.
    if (energyBar) energyBar->SetProgress(std::clamp(value, 0.0f, 1.0f));
}

TurretChunk* FlipbookTurretModelLeaf::GetTurretOwner() const { return Cast<TurretChunk>(GetOwner()); }
TurretBranch* FlipbookTurretModelLeaf::GetTurretObject() const { return GetTurretOwner()->turret; }
TurretLeaf* FlipbookTurretModelLeaf::GetTurret() const { return GetTurretOwner()->GetTurret(); }
// Takes the turret from the owning chunk instead of the root leaf. The base class calls this in
// Construct.
CommonInteractorLeaf* FlipbookTurretModelLeaf::FindInteractor() const { return GetTurret(); }

void VoidTurretModelLeaf::Construct() {
    FlipbookTurretModelLeaf::Construct();
    // The color set by content is the attack color. It must be saved before the first
    // AttackFinished, which overwrites it with the idle color.
    if (ball) attackColor = ball->color;
}

void VoidTurretModelLeaf::AttackStarted(FProbe* probe) {
    FlipbookTurretModelLeaf::AttackStarted(probe);
    if (ball) ball->color = attackColor;
}

void VoidTurretModelLeaf::AttackFinished(FProbe* probe) {
    FlipbookTurretModelLeaf::AttackFinished(probe);
    if (ball) ball->color = idleColor;
}

void FlipbookTurretModelBranch::Construct() {
    GadgetModelBranch::Construct();
    FlipbookTurretModelLeaf* leaf = GetLeaf();
    if (!leaf) return;
    // The bar is passed on before the leaf is constructed, so it is there for the first energy
    // value.
    leaf->energyBar = energyBar;
    leaf->Construct();
}

void FlipbookTurretModelConcreteBranch::Edit() {
    flipbookTurretModelLeaf->SetObject(this);
    EnrolLeaf(flipbookTurretModelLeaf);
    FlipbookTurretModelBranch::Edit();
}

void VoidTurretModelBranch::Edit() {
    voidTurretModelLeaf->SetObject(this);
    // The leaf is bound to this branch and enrolled before the base class's Edit runs.
    EnrolLeaf(voidTurretModelLeaf);
    FlipbookTurretModelBranch::Edit();
}

void VoidTurretModelBranch::Construct() {
    // Must come before the base class's Construct, which constructs the leaf. The leaf reads the
    // color of the ball there, and without the ball it would save no attack color.
    voidTurretModelLeaf->ball = ball;
    voidTurretModelLeaf->idleColor = idleColor;
    FlipbookTurretModelBranch::Construct();
}

} // namespace Zorvan::Game
