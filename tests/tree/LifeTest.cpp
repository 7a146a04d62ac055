/*
 * Checks the life of pooled objects: edited and constructed once, then initialised and cleared in
 * each life. The parts note their steps in a shared text, and the tests compare it whole, so the
 * order of parts counts as much as the steps. Ruin parks an object with the pool, and the next
 * spawn from the same original takes it back. Further tests cover a spawn during clearing, size,
 * double pushes, lost parts, sounds, source data that is loaded once and a game without a pool.
 */
#include "NotingParts.h"
#include "TreeTest.h"
#include "engine/audio/AudioSource.h"
#include "tree/pool/Ability.h"
#include "tree/pool/AudioPoolEntry.h"
#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

namespace {

class RootPart : public NotingUse<SkillRootBranch> {
    ZORVAN_CLASS(RootPart, NotingUse<SkillRootBranch>)
public:
    // The root sits on a child node, so its owner has to be looked up above it.
    Chunk* GetOwner() const override { return GetNode().GetAbove<Chunk>(); }
};
ZORVAN_REGISTER(RootPart);

class SkillPart : public NotingUse<SkillBranch> {
    ZORVAN_CLASS(SkillPart, NotingUse<SkillBranch>)
public:
    void Edit() override {
        NotingUse::Edit();
        // Edit runs before the root is known, so a part must not rely on its owner there.
        // Construct is the first step that may.
        EXPECT_EQ(GetOwner(), nullptr);
    }
    void Construct() override {
        EXPECT_EQ(GetOwner(), Get<Chunk>()); // the root is known by now
        NotingUse::Construct();
    }
};
ZORVAN_REGISTER(SkillPart);

class PlainPart : public Noting<Branch> {
    ZORVAN_CLASS(PlainPart, Noting<Branch>)
};
ZORVAN_REGISTER(PlainPart);

// The spawned object of these tests. SpawnBegin makes the copy and SpawnEnd constructs its
// branches, while Init leads them into each life.
class Spark : public Ability, public ISkillEmitterEntity<Spark> {
    ZORVAN_CLASS(Spark, Ability)
public:
    Ptr<RootPart> root;
    void OnConstruction() override {
        Ability::OnConstruction();
        // Stays null in the templates that have no root part. The branches are then constructed
        // without a root.
        root = GetNode().GetBelow<RootPart>();
    }
    void Construct() override { ConstructBranches(root); }
    void Init(FProbe* probe) override { InitBranches(probe); }
    Spark* SpawnBegin(const FTransform& transform, Node* slot, FProbe*) override {
        return SpawnCopy(*this, transform, slot);
    }
    void SpawnEnd(const FTransform&, FProbe*) override { Construct(); }
    SkillRootBranch* GetSkillRootBranch() const override { return root; }
};
ZORVAN_REGISTER(Spark);

} // namespace

TEST_F(TreeTest, AnObjectIsBuiltOnceAndLivesManyTimes) {
    Node& original = MakeTemplate("spark");
    Spark& spark = original.Add<Spark>();
    original.Add<PlainPart>();
    original.Add<SkillPart>();
    original.Add<ActorPoolEntry>();
    Node& child = Node::Make("core", &original);
    // The root's node is switched off, and yet its part must be edited, constructed and led
    // through each life like the others.
    child.SetActive(false);
    child.Add<RootPart>();
    // Adding parts to a template runs none of their steps. They begin with the spawned copy.
    EXPECT_EQ(TakeSteps(), "");

    const FTransform place(RotationZ(90), Vec3(1, 2, 0));
    Spark* first = SpawnEntity(&spark, place, nullptr, nullptr);
    // Edit follows the order of adding, parent before child. Construct starts at the root, so that
    // the others can find their owner, and Init ends there. The plain part is no skill branch and
    // is not initialised.
    EXPECT_EQ(TakeSteps(), "PlainPart.edit SkillPart.edit RootPart.edit "
                           "RootPart.construct SkillPart.construct PlainPart.construct SkillPart.init RootPart.init ");
    EXPECT_EQ(first->GetObjectClass(), &spark);
    EXPECT_TRUE(IsLive(first));

    first->Ruin();
    EXPECT_EQ(TakeSteps(), "PlainPart.clear SkillPart.clear RootPart.clear ");
    EXPECT_FALSE(IsLive(first));
    EXPECT_FALSE(first->GetNode().IsActive());
    // A parked object is switched off and also moved far away. The number is exact as a float, so
    // it can be compared without a tolerance.
    EXPECT_EQ(first->GetNode().GetPosition(), Vec3(0, -999999.875f, 0));
    // Ruining a parked object again must not clear it a second time.
    first->Ruin();
    EXPECT_EQ(TakeSteps(), "");

    Node& slot = Node::Make("slot");
    slot.SetPosition({5, 5, 0});
    Spark* second = SpawnEntity(&spark, place, &slot, nullptr);
    EXPECT_EQ(second, first);
    // The second life skips Edit and Construct, so what is set up there has to last for every
    // life.
    EXPECT_EQ(TakeSteps(), "SkillPart.init RootPart.init ");
    EXPECT_EQ(second->GetNode().GetParent(), &slot);
    // The transform is a place in the world: y stays 2 although the slot stands at 5.
    EXPECT_NEAR(second->GetNode().GetPosition().y, 2, 1e-5);
    // The first object is alive again, so the pool has none to give and a new one is made.
    EXPECT_NE(SpawnEntity(&spark, place, nullptr, nullptr), first);
    TakeSteps();
}

namespace {

/// A part that spawns its object again while that is being cleared.
class Restless : public PlainPart {
    ZORVAN_CLASS(Restless, PlainPart)
public:
    // Static, because the part that is cleared sits on a copy and needs the original from the
    // test. Both pointers outlast a test, so the test sets them anew.
    static inline Spark* original = nullptr;
    static inline Spark* spawned = nullptr;
    void Clear(FProbe*) override {
        // Spawns in the first clearing alone, so that a later one does not bring forth yet another
        // object.
        if (!spawned) spawned = SpawnEntity(original, FTransform(), nullptr, nullptr);
    }
};
ZORVAN_REGISTER(Restless);

} // namespace

TEST_F(TreeTest, AnObjectIsNotHandedOutWhileItIsStillBeingCleared) {
    Node& node = MakeTemplate("spark");
    Restless::original = &node.Add<Spark>();
    Restless::spawned = nullptr;
    node.Add<Restless>();
    node.Add<ActorPoolEntry>();
    Spark* first = SpawnEntity(Restless::original, FTransform(), nullptr, nullptr);
    first->Ruin();
    // The object becomes available after its clearing has ended. The spawn from within Clear
    // therefore got a new one, and the spawn below gets the first.
    EXPECT_NE(Restless::spawned, first);
    EXPECT_TRUE(IsLive(Restless::spawned));
    EXPECT_EQ(SpawnEntity(Restless::original, FTransform(), nullptr, nullptr), first);
    TakeSteps();
}

TEST_F(TreeTest, AnObjectKeepsItsSizeInEachOfItsLives) {
    Node& node = MakeTemplate("spark");
    Spark& original = node.Add<Spark>();
    node.Add<ActorPoolEntry>();
    Node& giant = Node::Make("giant");
    giant.SetLocalScale(Vec3(4));
    for (int life = 0; life < 3; ++life) {
        // Under a slot of scale 4 the object must measure 4 in each life. If its scale were
        // multiplied again on reuse, the second life would show 16.
        Spark* spark = SpawnEntity(&original, FTransform(Vec3(2, 0, 0)), &giant, nullptr);
        EXPECT_EQ(spark->GetNode().GetWorldScale(), Vec3(4)) << life;
        EXPECT_NEAR(spark->GetNode().GetPosition().x, 2, 1e-5);
        spark->Ruin();
    }
    // Taken from the pool without a slot, it is back at the size of its original.
    EXPECT_EQ(SpawnEntity(&original, FTransform(), nullptr, nullptr)->GetNode().GetWorldScale(), Vec3(1));
}

TEST_F(TreeTest, WhatIsPushedTwiceIsHandedOutOnce) {
    Node& node = MakeTemplate("spark");
    Spark& original = node.Add<Spark>();
    node.Add<ActorPoolEntry>();
    Spark* spark = SpawnEntity(&original, FTransform(), nullptr, nullptr);
    // Pushes the same entry twice, which would let two owners hold one object if both pushes
    // counted.
    for (int i = 0; i < 2; ++i) pool->PushInstance(spark->GetNode().Get<ActorPoolEntry>()->GetLeaf());
    EXPECT_EQ(pool->PopInstance(&original), spark);
    // PopInstance does not make a new object when nothing is parked. It returns null.
    EXPECT_EQ(pool->PopInstance(&original), nullptr);
}

TEST_F(TreeTest, APartMayBeGoneBeforeItsObject) {
    Node& node = MakeTemplate("spark");
    Spark& original = node.Add<Spark>();
    Node::Make("wing", &node).Add<SkillPart>();
    node.Add<ActorPoolEntry>();
    Spark* spark = SpawnEntity(&original, FTransform(), nullptr, nullptr);
    // Destroys the wing together with its part. Clearing and the next life must pass over that
    // part, and as it was the one that notes steps, the text stays empty.
    spark->GetNode().GetChild(0)->DestroyNow();
    TakeSteps();
    spark->Ruin();
    EXPECT_EQ(SpawnEntity(&original, FTransform(), nullptr, nullptr), spark);
    EXPECT_EQ(TakeSteps(), "");
}

TEST_F(TreeTest, ASoundThatWasEndedEarlyIsParkedOnce) {
    AudioSource& original = MakeTemplate("chime").Add<AudioSource>();
    auto* entry = New<AudioPoolEntryLeaf>(pool, &original, &Instantiate(original));
    entry->Play();
    // Ends the sound before it is over. The end that the first play was waiting for must not reach
    // the second life, which begins with the pop below.
    entry->Ruin();
    EXPECT_EQ(pool->PopAudio(&original), entry);
    entry->Resume();
    Step(3); // the first play would have ended here
    EXPECT_FALSE(entry->IsRuined());
    entry->Play();
    Step(3);
    EXPECT_TRUE(entry->IsRuined());
    EXPECT_FALSE(entry->GetAudio()->GetNode().IsActive());
    // The sound has parked itself at its end, so this call adds nothing: one pop finds the entry
    // and the next finds none.
    entry->Ruin();
    EXPECT_EQ(pool->PopAudio(&original), entry);
    EXPECT_EQ(pool->PopAudio(&original), nullptr);
}

namespace {

class Table : public SkillSourceBranch {
    ZORVAN_CLASS(Table, SkillSourceBranch)
public:
    int loads = 0;
    FloatAttributeLeaf* price = nullptr;
    void DataLoaded() override {
        ++loads;
        price = New<FloatAttributeLeaf>(7.0f);
        // Loading has to be marked as done before DataLoaded is called, or this call would recurse
        // without end. The test sees it as `loads` staying at 1.
        LoadData(); // templates may load each other in a circle
    }
};

} // namespace

TEST_F(TreeTest, DataIsLoadedOnceForAllScenes) {
    Table& table = MakeTemplate("table").Add<Table>();
    {
        // The scope makes a node of the scene the current owner. The price must not end up
        // belonging to it, because that scene is gone when the price is read below.
        const OwnerScope scope(&Node::Make("asker")); // as when an object of the scene is constructed
        table.LoadData();
    }
    Scenes::SetLoader({});
    Scenes::LoadNow("next");
    table.LoadData();
    EXPECT_EQ(table.loads, 1);
    EXPECT_EQ(table.price->GetValue(), 7);

    // A new object in an old one's place has not loaded anything.
    Node* node = &Node::Make("a");
    for (int i = 0; i < 3; ++i) {
        Table& placed = node->Add<Table>();
        placed.LoadData();
        EXPECT_EQ(placed.loads, 1);
        node->DestroyNow();
        node = &Node::Make("a");
    }
}

TEST_F(TreeTest, WithoutAPoolObjectsStayWhereTheyAre) {
    Node& node = MakeTemplate("spark");
    Spark& original = node.Add<Spark>();
    node.Add<ActorPoolEntry>();
    Spark* spark = SpawnEntity(&original, FTransform(Vec3(3, 0, 0)), nullptr, nullptr);
    // Takes away the game mode, through which the pool is reached. Ruin then logs a message and
    // leaves the object active and in place.
    GameInstanceRootBranch::Get()->gameModeBranch = nullptr;
    LogCapture log;
    spark->Ruin();
    EXPECT_EQ(log.GetText(), "ActorPool is null.\n");
    EXPECT_TRUE(spark->GetNode().IsActive());
    EXPECT_EQ(spark->GetNode().GetPosition().x, 3);
}

} // namespace Zorvan::Game
