#include "tree/base/Procedure.h"
#include "ContentFolder.h"
#include "TreeTest.h"
#include "tree/spell/ProcedureCount.h"

namespace Zorvan::Game {

namespace {

class NotingBranch : public Concrete<SpellBranch, NotingSpell> {
    ZORVAN_CLASS(NotingBranch, Concrete<SpellBranch, NotingSpell>)
public:
    NotingBranch& Call(const char* name) {
        Edit();
        leaf->name = name;
        return *this;
    }
};

} // namespace

TEST_F(TreeTest, AProcedurePerformsInAFixedOrder) {
    Node& node = Node::Make("a");
    auto* procedure = New<FProcedure>();
    SetField(*procedure, "spells", std::vector<Ptr<SpellBranch>>{&node.Add<NotingBranch>().Call("authored")});
    procedure->GetActionDefine().push_back(New<NotingSpell>("made"));
    procedure->BindDelegate([](FProbe*) { played += "delegate "; });
    procedure->NativeData().Add([](FProbe*) { played += "data "; });
    procedure->Native().Add([](FProbe*) { played += "dropped "; });
    procedure->Init();
    EXPECT_TRUE(procedure->IsBound());
    procedure->Native().Add([](FProbe*) { played += "native "; });
    procedure->SetSpellObject(&node.Add<NotingBranch>().Call("added"));
    procedure->AddSpell(New<NotingSpell>("leaf"));
    procedure->Perform();
    EXPECT_EQ(TakePlayed(), "authored added made leaf delegate data native ");

    auto* other = New<FProcedure>();
    other->Init();
    other->AddProcedure(procedure);
    other->Perform();
    EXPECT_EQ(TakePlayed(), "added made leaf delegate "); // neither what content has set on it nor its natives

    procedure->Init(); // a new life
    procedure->Perform();
    EXPECT_EQ(TakePlayed(), "authored made delegate data ");
}

namespace {

class NotingSource : public SpellSourceBranch {
    ZORVAN_CLASS(NotingSource, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe*) override { return NewFor<NotingSpell>(leaf, "made"); }
};
ZORVAN_DESCRIBE(NotingSource) {}

class Trap : public AffixSourceBranch {
    ZORVAN_CLASS(Trap, AffixSourceBranch)
public:
    FProcedureSourceData* onHit = New<FProcedureSourceData>();
    SkillLeaf* heard = nullptr;
    void Hit(FProcedure*, SkillLeaf* leaf, FProbe*) {
        heard = leaf;
        played += "hit ";
    }
};
ZORVAN_DESCRIBE(Trap) {
    type.Field("onHit", &Trap::onHit);
    type.Method("Hit", &Trap::Hit);
}

} // namespace

TEST_F(TreeTest, SourcesFillTheProceduresOfNewLeaves) {
    ContentFolder content;
    // The trap itself makes no spells and is passed over.
    content.Write("trap.json", R"({"components": [{"type": "NotingSource"}, {"type": "Trap", "onHit": {
        "spells": ["#:Trap", "#:NotingSource"], "delegates": [{"target": "#", "call": "Hit"}]}}]})");
    Trap* trap = Assets::Load<Trap>("trap.json");
    ASSERT_TRUE(trap);
    auto* leaf = New<SkillLeaf>();
    leaf->SetObject(pool);
    auto perform = [&](FProcedureSourceData* source) {
        source->BindDelegate([](auto...) { played += "later "; });
        FProcedure* procedure = leaf->NewProcedure();
        source->CreateAction(procedure, leaf, nullptr);
        procedure->Init();
        procedure->Perform();
        return procedure;
    };
    FProcedure* procedure = perform(trap->onHit);
    EXPECT_EQ(TakePlayed(), "made hit later ");
    EXPECT_EQ(trap->heard, leaf);
    EXPECT_EQ(procedure->GetSpell()->GetObject(), pool);

    // Listeners added at run time alone do not make a hook worth binding.
    auto* bare = New<FProcedureSourceData>();
    perform(bare);
    EXPECT_EQ(TakePlayed(), "");
    EXPECT_FALSE(bare->IsBound());
}

TEST_F(TreeTest, ProbesAreFoundUpTheChain) {
    const Ref<FProbeContext> outer = MakeRef<FIndexProbeContext>();
    const Ref<FProbeContext> inner = MakeRef<FProbeContext>();
    inner->SetParent(outer);
    EXPECT_EQ(FindProbe<FIndexProbeContext>(inner), outer);
    EXPECT_EQ(inner->Get<FProbeContext>(), inner);
    EXPECT_EQ(FindProbe<FIndexProbeContext>(nullptr), nullptr);
    outer->SetParent(inner); // would never end
    EXPECT_EQ(outer->GetParent(), nullptr);
}

TEST_F(TreeTest, LimitsAndSkipsThinOutAndBeginAnewWhenTheyAreMerged) {
    auto setUp = [](auto* leaf, auto* data, const char* field, int count) {
        SetField(*data, field, count);
        leaf->SetData(data);
        leaf->OnPlay()->GetActionDefine().push_back(New<NotingSpell>("x"));
        leaf->Construct();
        leaf->Init();
        return leaf;
    };
    auto* limit = setUp(New<ProcedureLimitNativeLeaf>(), New<FProcedureLimitData>(), "executeMax", 2);
    auto* skip = setUp(New<ProcedureSkipNativeLeaf>(), New<FProcedureSkipData>(), "count", 1);
    for (int i = 0; i < 5; ++i) limit->Play(nullptr);
    EXPECT_EQ(TakePlayed(), "x x ");
    limit->ProcedureCombined(nullptr, nullptr);
    limit->Play(nullptr);
    EXPECT_EQ(TakePlayed(), "x ");
    for (int i = 0; i < 5; ++i) skip->Play(nullptr);
    EXPECT_EQ(TakePlayed(), "x x ");
}

} // namespace Zorvan::Game
