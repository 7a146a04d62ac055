#include "game/practice/Fighter.h"

#include "engine/animation/Animator.h"
#include "engine/animation/HashName.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "framework/movement/KinematicMovement.h"

namespace Zorvan::Game {

namespace {

const int Move = HashName("move"), IsDead = HashName("dead"), HurtNow = HashName("hurt");
constexpr float StandingStill = 0.01f;

} // namespace

ZORVAN_DESCRIBE(FHitProbeContext) {}
ZORVAN_DESCRIBE(FighterLeaf) {}
ZORVAN_DESCRIBE(FighterBranch) {
    type.Field("health", &FighterBranch::health);
    type.Field("walkSpeed", &FighterBranch::walkSpeed);
    type.Field("rest", &FighterBranch::rest);
    type.Field("figure", &FighterBranch::figure);
    type.Field("healthBar", &FighterBranch::healthBar);
    type.Field("animator", &FighterBranch::animator);
    type.Field("body", &FighterBranch::body);
    type.Field("movement", &FighterBranch::movement);
    type.Field("hurtProcedure", &FighterBranch::hurtProcedure);
    type.Field("fallProcedure", &FighterBranch::fallProcedure);
    type.Field("riseProcedure", &FighterBranch::riseProcedure);
}
ZORVAN_DESCRIBE(DummyBranch) {}

FighterBranch& FighterLeaf::GetFighter() const { return static_cast<FighterBranch&>(*GetObject()); }

void FighterBranch::Construct() {
    RoleBranch::Construct();
    for (FProcedure* procedure : {hurtProcedure, fallProcedure, riseProcedure}) {
        procedure->SetObject(this);
        procedure->Construct();
    }
    GetLeaf()->Construct();
}

void FighterLeaf::Construct() {
    RoleLeaf::Construct();
    speed->SetInitial(GetFighter().walkSpeed);
}

void FighterLeaf::Init(FProbe* probe) {
    RoleLeaf::Init(probe);
    health = Percent(GetFighter().health);
    ShowHealth();
}

void FighterLeaf::Spawned(FProbe* probe) {
    RoleLeaf::Spawned(probe);
    home = GetObject()->GetNode().GetPosition();
}

void FighterLeaf::Update(float deltaTime, FProbe*) { Walk(Vec2(0), deltaTime); }

void FighterLeaf::Hurt(FHitProbeContext& hit) {
    if (!IsAlive()) return;
    FighterBranch& fighter = GetFighter();
    health.Add(-hit.GetDamage());
    ShowHealth();
    if (fighter.animator) fighter.animator->SetTrigger(HurtNow);
    fighter.hurtProcedure->Perform(&hit);
    if (!IsAlive()) Die(&hit);
}

void FighterLeaf::Die(FProbe* probe) {
    FighterBranch& fighter = GetFighter();
    if (fighter.animator) fighter.animator->SetBool(IsDead, true);
    if (fighter.body) fighter.body->SetEnabled(false);
    fighter.fallProcedure->Perform(probe);
    fighter.StartRoutine(Lie());
}

Routine FighterLeaf::Lie() {
    co_await Seconds(GetFighter().rest);
    Dead(nullptr);
}

void FighterLeaf::Dead(FProbe* probe) {
    FighterBranch& fighter = GetFighter();
    fighter.GetNode().SetPosition(home);
    if (fighter.animator) fighter.animator->SetBool(IsDead, false);
    if (fighter.body) fighter.body->SetEnabled(true);
    Init(probe);
    fighter.riseProcedure->Perform(probe);
}

void FighterLeaf::Walk(Vec2 direction, float deltaTime) {
    FighterBranch& fighter = GetFighter();
    const bool isWalking = IsAlive() && glm::length(direction) > StandingStill;
    if (isWalking && fighter.movement) fighter.movement->MoveDelta(direction, speed->GetValue() * deltaTime);
    if (isWalking) Face(direction.x);
    if (fighter.animator) fighter.animator->SetInteger(Move, isWalking ? 1 : 0);
}

void FighterLeaf::Face(float side) {
    Node* figure = GetFighter().figure;
    if (figure && std::abs(side) > StandingStill) figure->SetLocalRotation(FromEuler(Vec3(0, side < 0 ? 180 : 0, 0)));
}

void FighterLeaf::ShowHealth() const {
    Node* bar = GetFighter().healthBar;
    if (!bar) return;
    bar->SetActive(IsAlive() && !health.IsFull());
    bar->SetLocalScale(Vec3(health.GetFraction(), 1, 1));
}

} // namespace Zorvan::Game
