// Prints what it takes to bring a parked object with 10 branches back to life, how much memory is asked for meanwhile,
// and how long a procedure with two spells and two listeners takes.

#include <cstdio>
#include <cstdlib>

#include "Allocations.h"
#include "PoolScene.h"
#include "Stopwatch.h"
#include "tree/base/Procedure.h"
#include "tree/pool/Ability.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// A spell with a hook of its own, as most branches of a bullet have.
class Charm : public SpellLeaf {
    ZORVAN_CLASS(Charm, SpellLeaf)
protected:
    void SetUp() override {
        SpellLeaf::SetUp();
        onPlay = NewProcedure();
    }
};
class CharmBranch : public Concrete<SpellBranch, Charm> {
    ZORVAN_CLASS(CharmBranch, Concrete<SpellBranch, Charm>)
};

class Spark : public Ability, public ISkillEmitterEntity<Spark> {
    ZORVAN_CLASS(Spark, Ability)
public:
    void Construct() override { ConstructBranches(Get<SkillRootBranch>()); }
    void Init(FProbe* probe) override { InitBranches(probe); }
    Spark* SpawnBegin(const FTransform& transform, Node* slot, FProbe*) override {
        return SpawnCopy(*this, transform, slot);
    }
    void SpawnEnd(const FTransform&, FProbe*) override { Construct(); }
};

class Quiet : public SpellLeaf {
    ZORVAN_CLASS(Quiet, SpellLeaf)
public:
    int plays = 0;
    void Play(FProbe*) override { ++plays; }
};

void MeasureSpawning() {
    constexpr int count = 1000, rounds = 50;
    Node& node = Node::MakeIn(Scenes::GetTemplates(), "Spark");
    Spark& original = node.Add<Spark>();
    node.Add<ActorPoolEntry>();
    node.Add<SkillRootBranch>();
    for (int i = 0; i < 9; ++i) node.Add<CharmBranch>();
    std::vector<Spark*> sparks(count);
    std::vector<double> times;
    times.reserve(rounds);
    long asked = 0;
    for (int round = 0; round < rounds; ++round) {
        const long before = allocations;
        const double time = Measure([&] {
            for (Spark*& spark : sparks) spark = SpawnEntity(&original, FTransform(Vec3(1, 2, 0)), nullptr, nullptr);
        });
        if (round >= 2) { // the first life makes them, and the second finds room in all lists
            times.push_back(time);
            asked += allocations - before;
        }
        for (Spark* spark : sparks) spark->Ruin();
    }
    std::printf("tree spawn us %.2f allocations %ld\n", Median(times) / count * 1e6, asked);
}

void MeasureProcedure() {
    constexpr int count = 100000;
    auto* procedure = New<FProcedure>();
    for (int i = 0; i < 2; ++i) procedure->initSpellLeafList.push_back(New<Quiet>());
    int heard = 0;
    procedure->BindDelegate([&](FProbe*) { ++heard; });
    procedure->NativeData().Add([&](FProbe*) { ++heard; });
    procedure->Init();
    std::vector<double> times;
    for (int round = 0; round < 30; ++round)
        times.push_back(Measure([&] {
            for (int i = 0; i < count; ++i) procedure->Perform();
        }));
    std::printf("tree perform ns %.0f\n", Median(times) / count * 1e9);
}

} // namespace Zorvan::Game

int main() {
    Zorvan::Game::MakePoolScene();
    Zorvan::Game::MeasureSpawning();
    Zorvan::Game::MeasureProcedure();
    return 0;
}
