/*
 * Builds spells, builders, listeners and items from small content files and checks what they do to
 * the item, ammo or damage record they are given. The fixture writes the shared files and keeps
 * one asking leaf; Make loads a source, lets it create a leaf for that asker and then initialises
 * the asker's route. As in the other tree tests, effects are read from the words gathered in
 * played. Several tests also pass an object of the wrong kind, which has to be ignored.
 */
#include "ContentFolder.h"
#include "Frames.h"
#include "TestAmmo.h"
#include "tree/ammo/AmmoEmitListener.h"
#include "tree/domain/Directors.h"
#include "tree/emitter/Attacker.h"
#include "tree/item/Equip.h"
#include "tree/spell/AffectBuilder.h"
#include "tree/spell/BuffBuilder.h"
#include "tree/spell/BulletBuilder.h"
#include "tree/spell/Conductor.h"
#include "tree/spell/Cost.h"

namespace Zorvan::Game {

namespace {

class NotingAffixSource : public AffixSourceBranch {
    ZORVAN_CLASS(NotingAffixSource, AffixSourceBranch)
public:
    // The affix becomes a leaf of whoever asks, so it belongs to the item that the source is used
    // for.
    AffixLeaf* CreateAffix(SkillLeaf* asking, FProbe*) override { return asking->NewLeaf<NotingAffix>(); }
};

// Replaces both steps of equipping by words, so that a track which calls them by name can be
// followed in played.
class NotingEquipLeaf : public EquipLeaf {
    ZORVAN_CLASS(NotingEquipLeaf, EquipLeaf)
public:
    void Mount(FProbe*) override { played += "mount "; }
    void Unload(FProbe*) override { played += "unload "; }
};
// The content files name these classes as types.
ZORVAN_REGISTER(NotingAffixSource, NotingEquipLeaf);

/// A leaf of an item, for which each source makes one leaf only.
class AskingPart : public Routable<SkillLeaf> {
    ZORVAN_CLASS(AskingPart, Routable<SkillLeaf>)
public:
    // The route has to exist before Make is used, since Make calls its Init without a check.
    void Construct() override { SetRoute(NewLeaf<ItemRouteLeaf>()); }
};

class SpellKindsTest : public TreeTest {
protected:
    ContentFolder content;
    AskingPart* asking = pool->NewLeaf<AskingPart>();

    SpellKindsTest() {
        // bolt.json is built on dart.json, so the two differ as files but not in their parts. The
        // six notes each play their own letter when they are performed.
        content.Write("dart.json", R"({"AmmoAbility": {}, "ActorPoolEntry": {}, "Dart": {"targets": 3}})");
        content.Write("bolt.json", R"({"from": "dart.json"})");
        content.Write("notes.json", R"({"children": {"a": {"NoteSource": {}}, "b": {"NoteSource": {}},
            "c": {"NoteSource": {}}, "d": {"NoteSource": {}}, "e": {"NoteSource": {}}, "f": {"NoteSource": {}}}})");
        // Throws away whatever was played during the setup, so that each test starts with an empty
        // record.
        TakePlayed();
    }
    /// Returns what the source on the root of a file makes for the asking leaf.
    template<class T = SpellLeaf> T* Make(const char* file, const char* text) {
        content.Write(file, text);
        auto* source = Assets::Load<SpellSourceBranch>(file);
        source->LoadData();
        T* spell = source->GetSpell<T>(asking, nullptr);
        // Runs after GetSpell, so the new leaf already exists when the route is initialised.
        asking->GetRoute()->Init(nullptr);
        return spell;
    }
    // Each call writes over object.json, so a test should spawn one kind of item only.
    ItemAbility* SpawnObject(const char* text) {
        content.Write("object.json", text);
        return ItemSourceChunk::SpawnItem(Assets::Load<ItemAbility>("object.json"), nullptr, nullptr, nullptr);
    }
};

} // namespace

TEST_F(SpellKindsTest, AnIntentActsOnWhatItsItemHasAlready) {
    Make("attach.json", R"({"AffixAttachSpellSourceBranch": {"affix": {"type": "NotingAffixSource"}}})")->Play(nullptr);
    EXPECT_EQ(TakePlayed(), "+ ");

    SpellLeaf* delay = Make("delay.json", R"({"DelaySpellSourceBranch": {"delay": {"duration": 1},
        "taskCase": {"onStop": ["notes.json#a"]}}})");
    // Refers to the delay by its file. Both spells are made for the same asker, for which a source
    // makes one leaf only, so this finds the delay that is already running.
    SpellLeaf* stop = Make("stop.json", R"({"TaskStopSpellSourceBranch": {"task": "delay.json"}})");
    delay->Play(nullptr);
    // A quarter of the delay of 1 has passed, so nothing is heard yet.
    EXPECT_EQ(PlayedByFrame(1, 0.25f), "");
    stop->Play(nullptr);
    EXPECT_EQ(TakePlayed(), "a ");
    // Six more frames of 0.25 make 1.5, well past the delay, so a stopped task does not finish
    // later.
    EXPECT_EQ(PlayedByFrame(6, 0.25f), "");

    // Without a task or an affix to act on, both spells do nothing.
    Make("no_task.json", R"({"TaskStopSpellSourceBranch": {}})")->Play(nullptr);
    Make("no_affix.json", R"({"AffixAttachSpellSourceBranch": {}})")->Play(nullptr);
    EXPECT_EQ(TakePlayed(), "");
}

TEST_F(SpellKindsTest, AConductorPerformsTracksByNumberAndName) {
    ItemAbility* item = SpawnObject(R"({"ItemAbility": {}, "EquipBranch": {"equipPointer": {"type": "NotingEquipLeaf"}},
        "TrackConductorBranch": {"tracks": [
            {"name": "on", "action": {"spells": ["#first"], "delegates": [{"target": "#", "call": "Mount"}]}},
            {"name": "off", "action": {"delegates": [{"target": "#", "call": "Unload"}]}}]},
        "children": {"first": {"Note": {}}}})");
    auto* conductor = item->Get<TrackConductorBranch>();
    LogCapture log;
    conductor->ExecuteTrack(0);
    conductor->ExecuteTrack("off");
    conductor->ExecuteTrack("unknown");
    conductor->ExecuteTrack(1);
    // Track 0 plays its spell before its delegate. "off" and number 1 are the same track, hence
    // two unloads, and the unknown name adds nothing.
    EXPECT_EQ(TakePlayed(), "first mount unload unload ");
    EXPECT_EQ(log.GetErrors(), "");
    // Numbers start at 0, so with two tracks 2 is the first one out of range. Unlike an unknown
    // name, it is logged as an error.
    conductor->ExecuteTrack(2);
    EXPECT_NE(log.GetErrors().find("no track 2"), std::string::npos);
}

TEST_F(SpellKindsTest, AFinishSpellEndsTheAmmoThatItsProbeSpeaksFor) {
    SpellLeaf* finish = Make("finish.json", R"({"AmmoFinishSpellSourceBranch": {}})");
    BarrelLeaf& barrel = MakeBarrel(*pool, "dart.json");
    barrel.Play(nullptr);
    AmmoBranch* dart = barrel.GetEntity();
    // Neither a null probe nor one that speaks for the asking leaf names any ammo, so the dart
    // lives on.
    finish->Play(nullptr);
    finish->Play(MakeRef<FProbeContext>(asking));
    EXPECT_TRUE(IsLive(dart->GetOwner()));
    // Only the dart's own context leads the spell to it.
    finish->Play(dart->GetLeaf()->GetAmmoContext());
    EXPECT_EQ(TakePlayed(), "end ");
    EXPECT_FALSE(IsLive(dart->GetOwner()));
}

TEST_F(SpellKindsTest, AnEmitListenerPlaysForItsOwnAmmoOnly) {
    // Lists dart.json alone. The bolt is built on that file, yet it does not count as a dart.
    auto* listener = Make<AmmoEmitListenerLeaf>(
        "listener.json", R"({"AmmoEmitListenerSourceBranch": {"listener": {"ammoClasses": ["dart.json"]}}})");
    listener->onPlay = listener->NewProcedure();
    NoteHook(listener->onPlay, "heard");
    auto* herald = pool->NewLeaf<SkillListenerNotifyLeaf>();
    herald->BindListener(listener);
    for (const auto& [ammo, expected] : {std::pair("bolt.json", ""), {"dart.json", "heard "}}) {
        BarrelLeaf& barrel = MakeBarrel(*pool, ammo);
        barrel.Play(nullptr);
        herald->Broadcast(barrel.GetEntity(), nullptr);
        EXPECT_EQ(TakePlayed(), expected) << ammo;
    }
    // The pool is no ammo at all, so the listener must pass over it too.
    herald->Broadcast(pool, nullptr);
    EXPECT_EQ(TakePlayed(), "");
}

TEST_F(SpellKindsTest, EachHookOfABuilderJoinsTheHookOfTheSameName) {
    content.Write("curse.json", R"({"AmmoAbility": {}, "Curse": {}})");
    BuffBranch* curse = SpawnEntity(Assets::Load<AmmoAbility>("curse.json"), {}, nullptr, nullptr)->GetBuffObject();
    auto* dart = SpawnEntity(Assets::Load<AmmoAbility>("dart.json"), {}, nullptr, nullptr)->GetBulletObject();
    content.Write("bare.json", R"({"AmmoAbility": {}, "BulletBranch": {}})");
    // A bullet branch that has no leaf, and so no hooks that a builder could join.
    auto* leafless = SpawnEntity(Assets::Load<AmmoAbility>("bare.json"), {}, nullptr, nullptr)->GetBulletObject();
    auto* forBuffs = Make<SkillBuilderLeaf>("buff.json", R"({"BuffBuilderSourceBranch": {"buffBuilder": {
        "affixes": [{"type": "NotingAffixSource"}], "affect": ["notes.json#a"], "stack": ["notes.json#b"],
        "suffice": ["notes.json#c"], "refresh": ["notes.json#d"], "reduce": ["notes.json#e"],
        "defect": ["notes.json#f"]}}})");
    auto* forBullets = Make<SkillBuilderLeaf>("bullet.json", R"({"BulletBuilderSourceBranch": {"bulletBuilder": {
        "emit": ["notes.json#a"], "enter": ["notes.json#b"], "penetrate": ["notes.json#c"]}}})");
    auto* forAffectors = Make<AffectBuilderLeaf>("affect.json", R"({"AffectBuilderSourceBranch": {"affectBuilder": {
        "start": ["notes.json#a"], "tick": ["notes.json#b"], "finish": ["notes.json#c"], "stop": ["notes.json#d"]}}})");
    auto* ticker = pool->NewLeaf<PeriodTickerNativeLeaf>();
    // Init comes before the build, because initialising a procedure drops the spells that were
    // added to it.
    ticker->Init();
    forAffectors->BuildAffector(ticker);
    // Each passes over what is not of its kind, and over a bullet without a leaf.
    for (SkillBuilderLeaf* builder : {forBuffs, forBullets})
        for (SkillBranch* built : std::initializer_list<SkillBranch*>{curse, dart, leafless, pool})
            builder->Build(built, nullptr);

    const BuffLeaf& buff = *curse->GetLeaf();
    // Four objects went through each builder, but the buff got the affix exactly once.
    EXPECT_EQ(buff.GetAffixes().size(), 1u);
    // Pairs the hooks of one target with their expected notes in the same order.
    const std::pair<std::vector<FProcedure*>, const char*> cases[] = {
        {{buff.OnAffect(), buff.OnStack(), buff.OnSuffice(), buff.OnRefresh(), buff.OnReduce(), buff.OnDefect()},
         "a |b |c |d |e |f |"},
        {{dart->GetLeaf()->onEmit, dart->GetLeaf()->onPenetrate}, "a |c |"},
        {{ticker->onStart, ticker->onTick, ticker->onFinish, ticker->onStop}, "a |b |c |d |"},
    };
    for (const auto& [hooks, expected] : cases) {
        for (FProcedure* hook : hooks) {
            hook->Perform();
            // The bar closes the notes of one hook, so a note that landed on the wrong hook or
            // came twice would show.
            played += "|";
        }
        EXPECT_EQ(TakePlayed(), expected);
    }
}

TEST_F(SpellKindsTest, DamageBuildersWorkOnTheRecordInTurn) {
    // Multiplies and then adds, so the result depends on the order in which the builders run.
    class Linear : public DamageBuilderLeaf {
    public:
        Linear(float factor, float summand) : factor(factor), summand(summand) {}
        void Build(FProbe* probe) override {
            auto* damage = probe->Get<FDamage>();
            damage->valueData = damage->valueData * factor + summand;
        }

    private:
        float factor, summand;
    };
    auto* attacker = Make<AttackerLeaf>("attacker.json", R"({"AttackerSourceBranch": {}})");
    // Starts from a new record each time, so no damage is carried over from the call before.
    auto dealt = [&] {
        const Ref<FDamage> damage = MakeRef<FDamage>();
        attacker->BuildDamage(damage);
        return damage->valueData;
    };
    Linear *add = pool->NewLeaf<Linear>(1.0f, 5.0f), *triple = pool->NewLeaf<Linear>(3.0f, 0.0f);
    for (Linear* builder : {add, triple, add}) attacker->AddDamageBuilder(builder);
    // From 0: plus 5 is 5, times 3 is 15, plus 5 is 20. The same builder may be listed twice and
    // then works twice.
    EXPECT_EQ(dealt(), 20);
    attacker->RemoveDamageBuilder(add);
    // What remains is 0 times 3 plus 5. Had the last one been removed instead, the result would be
    // 15, and 0 without both.
    EXPECT_EQ(dealt(), 5) << "only the first of the two is gone";
}

TEST_F(SpellKindsTest, APriceIsPaidOnlyWhileItCanBe) {
    class Toll : public NativeSpell<CostLeaf> {
    public:
        int coins = 2;
        bool CanUse(FProbe*) override { return coins > 0; }
        // Notes the coins left after the payment.
        void Cost(FProbe*) override { played += Concat(--coins, " "); }
    };
    auto* toll = pool->NewLeaf<Toll>();
    toll->Init();
    NoteHook(toll->onPlay, "pay");
    for (int i = 0; i < 3; ++i) toll->Play(nullptr);
    // The hook plays before the price is taken. Two coins pay for two plays, and the third is
    // refused by CanUse without a note.
    EXPECT_EQ(TakePlayed(), "pay 1 pay 0 ");
}

TEST_F(SpellKindsTest, ADirectorBranchBringsALeafThatKnowsItsOwner) {
    ItemAbility* item = SpawnObject(R"({"ItemAbility": {}, "ItemBranch": {}, "RoleDirectorConcreteBranch": {},
        "ItemDirectorConcreteBranch": {}, "GadgetDirectorConcreteBranch": {}})");
    // Content names the concrete classes, while the lookup goes by their base classes.
    for (Branch* branch : std::initializer_list<Branch*>{
             item->Get<RoleDirectorBranch>(), item->Get<ItemDirectorBranch>(), item->Get<GadgetDirectorBranch>()}) {
        // Stops the test here, since the lines below dereference the branch and its leaf.
        ASSERT_TRUE(branch && branch->GetRootLeaf());
        EXPECT_EQ(branch->GetRootLeaf()->GetObject(), branch);
        EXPECT_EQ(branch->GetRootLeaf()->GetOwner(), item);
    }
}

} // namespace Zorvan::Game
