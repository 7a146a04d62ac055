/*
 * Takes a fighter through its life: Hurt lowers the health, and the hit that empties it leads to
 * Die. Die switches the target off and starts Lie, which waits and then calls Dead. Despite its
 * name, Dead brings the fighter back to its home and sets its health anew. Land is reached apart
 * from this, through FighterBody, and performs its procedure at the place of the fighter. The
 * branch holds the parts and settings, and the leaf holds the state of the present life.
 */
#include "game/practice/Fighter.h"

#include "engine/animation/Animator.h"
#include "engine/animation/HashName.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "game/ground/Walker.h"

namespace Zorvan::Game {

namespace {

constexpr int IsDead = HashName("dead"), HurtNow = HashName("hurt");

} // namespace

ZORVAN_DESCRIBE(FHitProbeContext) {}
ZORVAN_DESCRIBE(FighterLeaf) {}
ZORVAN_DESCRIBE(FighterBranch) {
    type.Field("health", &FighterBranch::health);
    type.Field("rest", &FighterBranch::rest);
    type.Field("target", &FighterBranch::target);
    type.Field("healthBar", &FighterBranch::healthBar);
    type.Field("hurtProcedure", &FighterBranch::hurtProcedure);
    type.Field("fallProcedure", &FighterBranch::fallProcedure);
    type.Field("landProcedure", &FighterBranch::landProcedure);
    type.Field("riseProcedure", &FighterBranch::riseProcedure);
}
ZORVAN_DESCRIBE(DummyBranch) {}
ZORVAN_DESCRIBE(FighterBody) { type.Method("DeadFinished", &FighterBody::DeadFinished); }

FighterBranch& FighterLeaf::GetFighter() const { return static_cast<FighterBranch&>(*GetObject()); }

void FighterBranch::Construct() {
    RoleBranch::Construct();
    walker = Get<Walker>();
    body = GetNode().GetBelow<Animator>();
    // All four procedures must be set, because they are used without a check for null.
    for (FProcedure* procedure : {hurtProcedure, fallProcedure, landProcedure, riseProcedure}) {
        procedure->SetObject(this);
        procedure->Construct();
    }
}

void FighterLeaf::Construct() {
    RoleLeaf::Construct();
    if (const Walker* walker = GetFighter().walker) speed->SetInitial(walker->GetSpeed());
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

void FighterLeaf::Hurt(FHitProbeContext& hit) {
    // Hits on a fighter that lies dead are ignored, so Die runs once in each life.
    if (!IsAlive()) return;
    FighterBranch& fighter = GetFighter();
    health.Add(-hit.GetDamage());
    ShowHealth();
    if (fighter.body) fighter.body->SetTrigger(HurtNow);
    fighter.hurtProcedure->Perform(&hit);
    // The hurt procedure has already run, so a deadly hit performs both hurt and fall.
    if (!IsAlive()) Die(&hit);
}

void FighterLeaf::Die(FProbe* probe) {
    FighterBranch& fighter = GetFighter();
    if (fighter.body) fighter.body->SetBool(IsDead, true);
    if (fighter.target) fighter.target->SetEnabled(false);
    fighter.fallProcedure->Perform(probe);
    fighter.StartRoutine(Lie());
}

void FighterLeaf::Land() {
    auto place = MakeRef<FTransformProbeContext>();
    place->SetWorldTransform(FTransform(GetObject()->GetNode()));
    GetFighter().landProcedure->Perform(place);
}

void FighterBody::DeadFinished() { GetNode().GetAbove<FighterBranch>()->GetLeaf()->Land(); }

Routine FighterLeaf::Lie() {
    co_await Seconds(GetFighter().rest);
    Dead(nullptr);
}

void FighterLeaf::Dead(FProbe* probe) {
    FighterBranch& fighter = GetFighter();
    fighter.GetNode().SetPosition(home);
    // This and the next line undo the switches of Die. Without them, the fighter would stay down
    // and its target would stay disabled.
    if (fighter.body) fighter.body->SetBool(IsDead, false);
    if (fighter.target) fighter.target->SetEnabled(true);
    Init(probe);
    fighter.riseProcedure->Perform(probe);
}

void FighterLeaf::Walk(Vec2 direction) {
    Walker* walker = GetFighter().walker;
    if (!walker) return;
    // Set at each call, so that a changed speed takes effect with the next step.
    walker->SetSpeed(speed->GetValue());
    walker->Walk(IsAlive() ? direction : Vec2(0));
}

void FighterLeaf::ShowHealth() const {
    Node* bar = GetFighter().healthBar;
    if (!bar) return;
    // The bar shows only while the fighter is wounded but alive.
    bar->SetActive(IsAlive() && !health.IsFull());
    // Only the width shrinks: 30 of 40 health gives a scale of 0.75.
    bar->SetLocalScale(Vec3(health.GetFraction(), 1, 1));
}

} // namespace Zorvan::Game
