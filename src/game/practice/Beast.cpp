/*
 * Lets a beast change between rest and stroll while it is alive. Each of the two states has one
 * transit, which counts its time down and then leads to the other state. The leaf builds this
 * machine in Construct and drives it from Update, and the stroll state calls back to the leaf to
 * walk.
 */
#include "game/practice/Beast.h"

#include "engine/core/Describe.h"
#include "engine/core/Random.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(BeastMindLeaf) {}
ZORVAN_DESCRIBE(PatienceTransit) {}
ZORVAN_DESCRIBE(RestState) {}
ZORVAN_DESCRIBE(StrollState) {}
ZORVAN_DESCRIBE(BeastLeaf) {}
ZORVAN_DESCRIBE(BeastBranch) {
    type.Field("restSpan", &BeastBranch::restSpan);
    type.Field("strollSpan", &BeastBranch::strollSpan);
}

void BeastMindLeaf::BuildStateMachine() {
    const auto& beast = static_cast<BeastBranch&>(*GetObject());
    auto* rest = New<RestState>();
    auto* stroll = New<StrollState>();
    for (IntellectState* state : {static_cast<IntellectState*>(rest), static_cast<IntellectState*>(stroll)}) {
        state->SetObject(GetObject());
        state->SetIntellect(this);
    }
    rest->AddTransit<PatienceTransit>(stroll)->SetSpan(beast.GetRestSpan());
    stroll->AddTransit<PatienceTransit>(rest)->SetSpan(beast.GetStrollSpan());
    SetCurrent(rest);
}

void PatienceTransit::Init(FProbe* probe) {
    IntellectTransit::Init(probe);
    // Each Init draws a new time, by default from 0.5 to 2 seconds for a rest.
    left = span.Get();
}

void PatienceTransit::Listen(float deltaTime, FProbe* probe) {
    left -= deltaTime;
    if (left <= 0) Transit(probe);
}

void StrollState::Enter(FProbe* probe) {
    IntellectState::Enter(probe);
    const float angle = Random::Range(0.0f, glm::two_pi<float>());
    direction = Vec2(std::cos(angle), std::sin(angle));
}

void StrollState::Update(float, FProbe*) { static_cast<BeastBranch&>(*GetObject()).GetLeaf()->Walk(direction); }
void StrollState::Exit(FProbe* probe) {
    IntellectState::Exit(probe);
    static_cast<BeastBranch&>(*GetObject()).GetLeaf()->Walk(Vec2(0));
}

void BeastLeaf::Construct() {
    FighterLeaf::Construct();
    // Comes first, because BuildStateMachine reads the spans from this object.
    mind->SetObject(GetObject());
    mind->BuildStateMachine();
    mind->Start(nullptr);
}

void BeastLeaf::Update(float deltaTime, FProbe* probe) {
    // The mind stands still in a dead beast and goes on from the same point once the health is
    // refilled.
    if (IsAlive()) mind->Update(deltaTime, probe);
}

} // namespace Zorvan::Game
