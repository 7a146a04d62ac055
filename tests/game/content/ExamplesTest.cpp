// The examples of docs/tree.md, word for word, and that they do what it says.

#include "engine/core/Describe.h"
#include "framework/timers/ComponentExtension.h"
#include "game/ammo/HeroBullet.h"
#include "tree/spell/Spell.h"

#include "game/GameTest.h"
#include "game/items/wands/HeroWand.h"
#include "game/roles/heroes/Career.h"

namespace Zorvan::Game {

// clang-format off
/// A bullet that ends after a way instead of a time, however fast runes have made it.
class RangedBulletLeaf : public HeroBulletLeaf {
    ZORVAN_CLASS(RangedBulletLeaf, HeroBulletLeaf)
public:
    /// How far the bullet flies, in units.
    float range = 0;

    void Init(FProbe* probe) override {
        HeroBulletLeaf::Init(probe);
        flown = 0; // the bullet may come from the pool
    }
    void Update(float deltaTime, FProbe* probe) override {
        HeroBulletLeaf::Update(deltaTime, probe);
        flown += movementLeaf->GetSpeed() * deltaTime;
        if (flown >= range && !IsFinished()) GetBulletObject()->Finish(probe);
    }

private:
    float flown = 0;
};

class RangedBulletBranch : public AuthoredBullet<TrailBulletBranch, RangedBulletLeaf> {
    ZORVAN_CLASS(RangedBulletBranch, AuthoredBullet<TrailBulletBranch, RangedBulletLeaf>)
public:
    void Construct() override {
        leaf->range = _range; // first the data, then the base constructs the leaf
        AuthoredBullet::Construct();
    }

private:
    float _range = 5;
};
ZORVAN_FIELDS(RangedBulletBranch, _range);

/// A spell that plays its hook at once, and again after a while.
class EchoLeaf : public SpellLeaf {
    ZORVAN_CLASS(EchoLeaf, SpellLeaf)
public:
    /// How many seconds pass before the hook plays again.
    float delay = 0;
    FFlipbookProcedure* const onSound = NewHook<FFlipbookProcedure>();

    void Play(FProbe* probe) override {
        SpellLeaf::Play(probe);
        onSound->Perform(probe);
        ComponentExtension::Invoke(*GetObject(), [this, kept = Ref(probe)] { onSound->Perform(kept); }, delay);
    }
};

class EchoSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(EchoSourceBranch, SpellSourceBranch)
public:
    void DataLoaded() override {
        SpellSourceBranch::DataLoaded();
        _onSound->LoadData();
    }
    SpellLeaf* CreateSpell(SkillLeaf* asking, FProbe* probe) override {
        auto* echo = NewFor<EchoLeaf>(asking);
        echo->delay = _delay;
        echo->Construct();
        _onSound->CreateAction(echo->onSound, asking, probe);
        return echo;
    }

private:
    float _delay = 0.2f;
    FFlipbookProcedureSourceData* _onSound = New<FFlipbookProcedureSourceData>();
};
ZORVAN_FIELDS(EchoSourceBranch, _delay, _onSound);
// clang-format on

namespace {

TEST_F(GameTest, TheExamplesOfTheGuideAreTheOnesThatAreTriedHere) {
    Assets::AddFolder(ZORVAN_TEST_DATA);
    std::string tried;
    for (const char* file : {"ExamplesTest.cpp", "examples/short_bolt.json", "examples/echo_wand.json"})
        tried += Assets::ReadText(file);
    const std::string guide = Assets::ReadText("../docs/tree.md");
    int examples = 0;
    for (std::size_t at = guide.find("## A whole bullet"); (at = guide.find("```", at)) != std::string::npos;
         ++examples) {
        const std::size_t begin = guide.find('\n', at) + 1, end = guide.find("```", begin);
        EXPECT_NE(tried.find(guide.substr(begin, end - begin)), std::string::npos) << guide.substr(begin, end - begin);
        at = end + 3;
    }
    EXPECT_EQ(examples, 5);
}

TEST_F(GameTest, TheEchoWandFiresTwiceAndItsBoltsEndAtTheirRange) {
    Assets::AddFolder(ZORVAN_TEST_DATA);
    const Ptr<HeroWandChunk> wand = Assets::Load<HeroWandChunk>("examples/echo_wand.json");
    Assets::Load<CareerSourceAsset>("heroes/pyromancer/career.json")->_skills.front() = wand;
    ReachDungeon();
    auto countBolts = [] { return Scenes::FindAll<RangedBulletBranch>().size(); };
    for (int life = 0; life < 2; ++life) {
        Driver::Hold("Fire0");
        Driver::Play(0.1f);
        Driver::Release("Fire0");
        EXPECT_EQ(countBolts(), 1u);
        Driver::Play(0.3f);
        EXPECT_EQ(countBolts(), 2u);
        Driver::Play(0.25f); // three units take half a second
        EXPECT_EQ(countBolts(), 1u);
        Driver::Play(0.6f);
        EXPECT_EQ(countBolts(), 0u);
    }
}

} // namespace
} // namespace Zorvan::Game
