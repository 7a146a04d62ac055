// What sources, branches and routes pass on to their leaves.

#include "ContentFolder.h"
#include "Frames.h"
#include "TestAmmo.h"
#include "tree/emitter/Crane.h"
#include "tree/emitter/Summoner.h"
#include "tree/emitter/Treasury.h"
#include "tree/item/ItemRoute.h"
#include "tree/spell/Cooldown.h"

namespace Zorvan::Game {

namespace {

// Notes which hook was called and when in the shared text `played`. TakePlayed returns that text
// and empties it, so a test sees what was noted since it last asked.
class Waking : public SkillBranch {
    ZORVAN_CLASS(Waking, SkillBranch)
public:
    void Resume(FProbe*) override { played += "resume "; }
    void Init(FProbe*) override { played += "init "; }
};
ZORVAN_REGISTER(Waking);

// Notes the three calls that an item route hands on. The test never calls this leaf itself, so
// each note proves that the route passed the call along.
class RoutedAffix : public AffixLeaf {
    ZORVAN_CLASS(RoutedAffix, AffixLeaf)
public:
    void Init(FProbe*) override { played += "init "; }
    void Mounted(FProbe*) override { played += "mounted "; }
    void Clear(FProbe*) override { played += "clear "; }
};

// Adds its name to `played` instead of changing the branch it is given, so the order of names is
// the order in which a barrel asked its builders.
class NamedBuilder : public SkillBuilderLeaf {
    ZORVAN_CLASS(NamedBuilder, SkillBuilderLeaf)
public:
    explicit NamedBuilder(const char* name) : name(name) {}
    void Build(SkillBranch*, FProbe*) override { played += name + " "; }

private:
    std::string name;
};

class HandOverTest : public TreeTest {
protected:
    ContentFolder content;

    // `played` outlives a single test, so leftovers from an earlier one are dropped before the
    // first check.
    HandOverTest() { TakePlayed(); }
    // Spawns without a slot or a probe at (3, 4, 0). The emitter test compares against this place,
    // so change both together.
    static AmmoAbility* Spawn(const char* file) {
        return SpawnEntity(Assets::Load<AmmoAbility>(file), FTransform(Vec3(3, 4, 0)), nullptr, nullptr);
    }
    /// Returns the spell that the source in this text makes, ready to be played.
    SpellLeaf& MakeSpell(const char* text) {
        content.Write("spell.json", text);
        auto* source = Assets::Load<SpellSourceBranch>("spell.json");
        // The order matters to the callers: data is loaded first, then a spell is asked for, then
        // it is initialised, so a test can play the result at once.
        source->LoadData();
        SpellLeaf* spell = source->GetSpell(pool->NewLeaf<SkillLeaf>(), nullptr);
        spell->Init();
        return *spell;
    }
};

} // namespace

TEST_F(HandOverTest, CranesSummonersAndTreasuriesEmitTheTemplateThatContentNames) {
    // These three templates are written before the horn is spawned, because its emitters refer to
    // them by file name.
    content.Write("chest.json", R"({"GadgetObstacle": {}, "GadgetBranch": {}})");
    content.Write("imp.json", R"({"RolePawn": {}, "RoleConcreteBranch": {}})");
    content.Write("coin.json", R"({"ItemAbility": {}, "ItemBranch": {}})");
    content.Write("horn.json", R"({"AmmoAbility": {}, "SonicBranch": {},
        "CraneConcreteBranch": {"gadgetClass": "chest.json"}, "SummonerConcreteBranch": {"pawnClass": "imp.json"},
        "TreasuryConcreteBranch": {"itemClass": "coin.json"}})");
    LogCapture log;
    // The three emitters are different classes, so they are collected through the base they share
    // and played alike.
    for (SkillEmitterBranch* emitter : Spawn("horn.json")->GetNode().GetAll<SkillEmitterBranch>()) emitter->Play();
    // An emitted object carries the name of its template with "(Clone)" behind it, so chest.json
    // is looked up as "chest(Clone)".
    for (const char* name : {"chest(Clone)", "imp(Clone)", "coin(Clone)"}) {
        const Node* emitted = Scenes::FindByName(name);
        // This stops the test when nothing was found, as the next line reads through the pointer.
        ASSERT_TRUE(emitted) << name;
        // The content gives no place for what is emitted, so it has to appear where the horn
        // stands.
        EXPECT_EQ(emitted->GetPosition(), Vec3(3, 4, 0)) << name;
    }
    EXPECT_EQ(log.GetErrors(), "");
}

TEST_F(HandOverTest, ARoleThatWasPlacedInsteadOfSpawnedSaysSoAndStaysOff) {
    content.Write("imp.json", R"({"RolePawn": {}, "RoleConcreteBranch": {}})");
    // A bare copy, made without SpawnEntity, stands for a role that was put into the scene by
    // hand. The complaint comes during the step below, which is why the log is captured only from
    // there.
    const Node& imp = Instantiate(*Assets::Load<Node>("imp.json"));
    LogCapture log;
    Step();
    EXPECT_NE(log.GetErrors().find("a director or a summoner spawns it"), std::string::npos);
    EXPECT_FALSE(imp.IsActive());
}

TEST_F(HandOverTest, AParkedAmmoIsResumedBeforeItIsInitialised) {
    content.Write("dart.json", R"({"AmmoAbility": {}, "ActorPoolEntry": {}, "Dart": {}, "Waking": {}})");
    // The first life notes "init " and is parked by Ruin. The second spawn takes the parked object
    // and adds "resume init ". A newly made object would have added "init " alone.
    Spawn("dart.json")->Ruin();
    Spawn("dart.json");
    EXPECT_EQ(TakePlayed(), "init resume init ");
}

TEST_F(HandOverTest, ALeafThatWasNeverConstructedSaysSoOnce) {
    // Made with New instead of pool->NewLeaf, so nothing has constructed it. It still gets an
    // owner, because the message begins with the owner's path, here "/Mode/Pool".
    auto* leaf = New<SkillLeaf>();
    leaf->SetObject(pool);
    LogCapture log;
    leaf->Init();
    leaf->Init();
    const std::string errors = log.GetErrors();
    EXPECT_TRUE(errors.starts_with("/Mode/Pool: a SkillLeaf is initialised but was never constructed")) << errors;
    // Each message ends in a line break, so one break after two calls of Init shows that the
    // second call stayed silent.
    EXPECT_EQ(std::ranges::count(errors, '\n'), 1);
}

TEST_F(HandOverTest, ARouteLeadsItsLeavesThroughTheLifeOfTheirItem) {
    auto* route = pool->NewLeaf<ItemRouteLeaf>();
    route->Set(pool, route->NewLeaf<RoutedAffix>());
    route->Init(nullptr);
    route->Mounted(nullptr);
    route->Clear(nullptr);
    EXPECT_EQ(TakePlayed(), "init mounted clear ");
}

TEST_F(HandOverTest, ABarrelBuildsWithTheBuildersThatItHasNow) {
    content.Write("dart.json", R"({"AmmoAbility": {}, "Dart": {}})");
    BarrelLeaf& barrel = MakeBarrel(*pool, "dart.json");
    for (const char* name : {"a", "b", "c"}) barrel.AddBuilder(barrel.NewLeaf<NamedBuilder>(name));
    // Index 1 is "b", and the other two keep their order, hence "a c ".
    barrel.RemoveBuilder(barrel.GetBuilders()[1]);
    barrel.Play(nullptr);
    EXPECT_EQ(TakePlayed(), "a c ");
    // The barrel has already played once by now. Hearing just "d " shows that the builders are
    // read at each play and not kept from the first.
    barrel.ClearBuilders();
    barrel.AddBuilder(barrel.NewLeaf<NamedBuilder>("d"));
    barrel.Play(nullptr);
    EXPECT_EQ(TakePlayed(), "d ");
}

TEST_F(HandOverTest, AnAuthoredDelayPlaysOneHookAtOnceAndOneLater) {
    // The delay lasts 0.5 seconds and the frames below last 0.25, so the stop hook is due in frame
    // 0.5 / 0.25 = 2, while the play hook sounds within Play itself.
    SpellLeaf& delay = MakeSpell(R"({"DelaySpell": {"duration": 0.5, "taskCase": {
        "onPlay": [{"type": "NoteSource", "name": "now"}], "onStop": [{"type": "NoteSource", "name": "later"}]}}})");
    Step(1, 0.25f);
    delay.Play(nullptr);
    EXPECT_EQ(TakePlayed(), "now ");
    EXPECT_EQ(PlayedByFrame(4, 0.25f), "2: later ");
}

TEST_F(HandOverTest, AnAuthoredCooldownTakesANewDurationAtItsNextStart) {
    // MakeSpell returns the base type, and the cast gives access to the duration and the progress
    // that belong to the cooldown.
    auto& cooldown = *MakeSpell(R"({"Cooldown": {"duration": 1,
        "playProcedure": [{"type": "NoteSource", "name": "fire"}]}})")
                          .As<CooldownLeaf>();
    cooldown.Play(nullptr);
    // Changed while the cooldown runs. The running one still counts against 1 second: after 0.25
    // seconds, 1 - 0.25 / 1 = 0.75 is left. Measured against 4 it would be about 0.94.
    cooldown.durationValue = 4;
    cooldown.Update(0.25f, nullptr);
    // Played while still cooling down, so the procedure is not run again and "fire " is heard once
    // for the two plays.
    cooldown.Play(nullptr);
    EXPECT_EQ(TakePlayed(), "fire ");
    EXPECT_NEAR(cooldown.GetReverseProgress().GetFraction(), 0.75f, 0.01f);
    // Ends the running cooldown early, so the next play fires and starts with the new duration:
    // after 2 seconds 1 - 2 / 4 = 0.5 is left.
    cooldown.StopCooldown();
    cooldown.Play(nullptr);
    cooldown.Update(2, nullptr);
    EXPECT_EQ(TakePlayed(), "fire ");
    EXPECT_NEAR(cooldown.GetReverseProgress().GetFraction(), 0.5f, 0.01f);
}

} // namespace Zorvan::Game
