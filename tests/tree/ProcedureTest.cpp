/*
 * Checks what a procedure plays and in which order: the spells, delegates and natives set on it,
 * those lent by another procedure, and those made by sources in content files. The test parts
 * append words to the shared string played, and TakePlayed hands over and empties it, so each
 * expectation covers only what has been played since the last take. Further tests cover probe
 * chains, limits and skips that count plays, hooks used before their first Init, and lists whose
 * entries belong to a destroyed node. Init matters throughout, since it begins a new life and
 * drops part of what was added at run time.
 */
#include "tree/base/Procedure.h"
#include "ContentFolder.h"
#include "TreeTest.h"
#include "tree/spell/ProcedureLimit.h"
#include "tree/spell/ProcedureSkip.h"
#include "tree/spell/SkillListener.h"
#include "tree/stat/Formula.h"

namespace Zorvan::Game {

namespace {

class NotingBranch : public Concrete<SpellBranch, NotingSpell> {
    ZORVAN_CLASS(NotingBranch, Concrete<SpellBranch, NotingSpell>)
public:
    // Edit runs first because leaf is dereferenced right after it without a check. Returning the
    // branch lets a test name it and take its address in one expression.
    NotingBranch& Call(const char* name) {
        Edit();
        leaf->name = name;
        return *this;
    }
};

class HookedLeaf : public SpellLeaf {
    ZORVAN_CLASS(HookedLeaf, SpellLeaf)
public:
    // Made with the leaf itself, so the hook can be bound before the branch has had its first
    // Init.
    FProcedure* hook = NewHook<FProcedure>();
};

class HookedBranch : public Concrete<SpellBranch, HookedLeaf> {
    ZORVAN_CLASS(HookedBranch, Concrete<SpellBranch, HookedLeaf>)
public:
    FProcedure* GetHook() const { return leaf->hook; }
};

// Notes each message it receives and, if leaves is set, unbinds itself while the broadcast is
// still running.
class NotingListener : public SkillListenerLeaf {
    ZORVAN_CLASS(NotingListener, SkillListenerLeaf)
public:
    explicit NotingListener(std::string name) : name(std::move(name)) {}
    std::string name;
    // Null means that the listener stays bound; otherwise it hears one broadcast only.
    SkillListenerNotifyLeaf* leaves = nullptr;
    void Receive(SkillBranch*, FProbe*) override {
        played += name + " ";
        if (leaves) leaves->UnbindListener(this);
    }
};

} // namespace

TEST_F(TreeTest, AProcedurePerformsInAFixedOrder) {
    Node& node = Node::Make("a");
    auto* procedure = New<FProcedure>();
    SetField(*procedure, "spells", std::vector<Ptr<SpellBranch>>{&node.Add<NotingBranch>().Call("authored")});
    // Put straight into the list that outlasts Init, unlike AddSpell below, whose leaf lasts for
    // one life.
    procedure->initSpellLeafList.push_back(New<NotingSpell>("made"));
    procedure->BindDelegate([](FProbe*) { played += "delegate "; });
    procedure->NativeData().Add([](FProbe*) { played += "data "; });
    // Added before Init, which empties the natives, so this word must not turn up. The data
    // listener above it stays.
    procedure->Native().Add([](FProbe*) { played += "dropped "; });
    procedure->Init();
    EXPECT_TRUE(procedure->IsBound());
    procedure->Native().Add([](FProbe*) { played += "native "; });
    procedure->SetSpellObject(&node.Add<NotingBranch>().Call("added"));
    procedure->AddSpell(New<NotingSpell>("leaf"));
    procedure->Perform();
    // The order goes by kind and not by time of adding: "added" was set after "made" was listed,
    // yet it plays before it.
    EXPECT_EQ(TakePlayed(), "authored added made leaf delegate data native ");

    auto* other = New<FProcedure>();
    other->Init();
    // Lending passes on the spell object, the spell leaves and the delegate. "authored", "data"
    // and "native" stay with the lender.
    other->AddProcedure(procedure);
    other->Perform();
    EXPECT_EQ(TakePlayed(), "added made leaf delegate "); // neither what content has set on it nor its natives

    procedure->Init(); // a new life
    procedure->Perform();
    // The second Init has dropped the spell object, the added leaf and the native. The authored
    // spells, the initial list, the delegate and the data listener are still there.
    EXPECT_EQ(TakePlayed(), "authored made delegate data ");
}

namespace {

class NotingSource : public SpellSourceBranch {
    ZORVAN_CLASS(NotingSource, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe*) override { return NewFor<NotingSpell>(leaf, "made"); }
};
ZORVAN_REGISTER(NotingSource);

class Trap : public AffixSourceBranch {
    ZORVAN_CLASS(Trap, AffixSourceBranch)
public:
    FProcedureSourceData* onHit = New<FProcedureSourceData>();
    SkillLeaf* heard = nullptr;
    // Called by its name from the content file. It keeps the leaf so that the test can see for
    // whom the hook was performed.
    void Hit(FProcedure*, SkillLeaf* leaf, FProbe*) {
        heard = leaf;
        played += "hit ";
    }
};
// The content file below reaches the hook and the method by these two names.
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
    // Binds a listener at run time, lets the source fill a new procedure of the leaf, and only
    // then runs Init and Perform. What CreateAction puts in therefore has to survive Init.
    auto perform = [&](FProcedureSourceData* source) {
        source->BindDelegate([](auto...) { played += "later "; });
        FProcedure* procedure = leaf->NewProcedure();
        source->CreateAction(procedure, leaf, nullptr);
        procedure->Init();
        procedure->Perform();
        return procedure;
    };
    FProcedure* procedure = perform(trap->onHit);
    // "made" comes from NotingSource, "hit" from the delegate in the file and "later" from the
    // listener bound in perform.
    EXPECT_EQ(TakePlayed(), "made hit later ");
    EXPECT_EQ(trap->heard, leaf);
    // The spell made by the source takes over the object of the leaf that asked for it.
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
    // The inner context is not of the wanted type, so the search climbs to its parent.
    EXPECT_EQ(FindProbe<FIndexProbeContext>(inner), outer.Get());
    EXPECT_EQ(inner->Get<FProbeContext>(), inner.Get());
    EXPECT_EQ(FindProbe<FIndexProbeContext>(nullptr), nullptr);
    outer->SetParent(inner); // would never end
    // The refused call leaves the parent unset, so the chain still ends at outer.
    EXPECT_EQ(outer->GetParent(), nullptr);
}

TEST_F(TreeTest, LimitsAndSkipsThinOutAndBeginAnewWhenTheyAreMerged) {
    // Works for both kinds of leaf. The data is in place before Construct and Init, and the number
    // is set through the name of its field.
    auto setUp = [](auto* leaf, auto* data, const char* field, int count) {
        SetField(*data, field, count);
        leaf->data = data;
        leaf->onPlay->initSpellLeafList.push_back(New<NotingSpell>("x"));
        leaf->Construct();
        leaf->Init();
        return leaf;
    };
    auto* limit = setUp(New<ProcedureLimitNativeLeaf>(), New<FProcedureLimitData>(), "executeMax", 2);
    auto* skip = setUp(New<ProcedureSkipNativeLeaf>(), New<FProcedureSkipData>(), "count", 1);
    for (int i = 0; i < 5; ++i) limit->Play(nullptr);
    // With a maximum of 2, the first two of five plays get through and the other three are silent.
    EXPECT_EQ(TakePlayed(), "x x ");
    // Being merged sets the count back, so the next play is heard although the limit was used up.
    limit->ProcedureCombined(nullptr, nullptr);
    limit->Play(nullptr);
    EXPECT_EQ(TakePlayed(), "x ");
    for (int i = 0; i < 5; ++i) skip->Play(nullptr);
    // Five plays with a count of 1 give two notes, which fits one play being passed over before
    // each that is heard: the second and the fourth.
    EXPECT_EQ(TakePlayed(), "x x ");
}

TEST_F(TreeTest, ALentLimitCountsForEachObject) {
    // No data is set here; the expectations below show that such a limit lets one play through for
    // each borrower.
    auto* limit = New<ProcedureLimitNativeLeaf>();
    limit->onPlay->initSpellLeafList.push_back(New<NotingSpell>("x"));
    limit->Construct();
    limit->Init();
    auto *lender = New<FProcedure>(), *first = New<FProcedure>(), *second = New<FProcedure>();
    lender->AddSpell(limit);

    first->AddProcedure(lender);
    first->Perform();
    second->AddProcedure(lender); // must not give the first one another turn
    first->Perform();
    EXPECT_EQ(TakePlayed(), "x ");
    second->Perform();
    second->Perform();
    EXPECT_EQ(TakePlayed(), "x ");

    // Init drops what was lent, so the lender has to be added again. The count for this borrower
    // starts over with it.
    first->Init();
    first->AddProcedure(lender);
    first->Perform();
    EXPECT_EQ(TakePlayed(), "x ") << "in its next life";
}

TEST_F(TreeTest, AHookIsHeardBeforeItsFirstInitAndServedByItsLeaf) {
    LogCapture log;
    auto& branch = Node::Make("a").Add<HookedBranch>();
    branch.Edit();
    branch.Construct();
    FProcedure* hook = branch.GetHook();
    // Edit and Construct are enough to tie the hook to its branch; Init has not run yet.
    EXPECT_EQ(hook->thisObject, &branch);
    hook->BindDelegate([](FProbe*) { played += "bound "; });
    hook->Native().Add([](FProbe*) { played += "native "; });
    hook->Perform();
    EXPECT_EQ(TakePlayed(), "bound native ");
    branch.Init();
    hook->Perform();
    // The first Init of the branch drops the native but keeps the bound delegate.
    EXPECT_EQ(TakePlayed(), "bound ");
    EXPECT_EQ(log.GetErrors(), "");
}

TEST_F(TreeTest, LastingListsPassOverWhatIsGoneOrNone) {
    Node& owner = Node::Make("Gone");
    auto* sum = NewOwned<AccumulateExpressLeaf>(pool, 1.0f);
    auto* formula = NewOwned<FormulaLeaf>(pool);
    auto* hook = NewOwned<FProcedure>(pool);
    auto* notify = NewOwned<SkillListenerNotifyLeaf>(pool);
    auto* leaving = NewOwned<NotingListener>(pool, "leaving");
    leaving->leaves = notify;
    const Ref<FProbe> probe = MakeRef<FProbe>();

    // Whatever is made for owner goes with it, while the lists themselves belong to pool and live
    // on.
    auto* operand = NewOwned<FloatAttributeLeaf>(&owner, 2.0f);
    sum->AddAttribute(operand);
    formula->BindAttribute("gone", operand);
    probe->SetContent(operand);
    hook->AddSpell(NewOwned<NotingSpell>(&owner, "gone"));
    notify->BindListener(NewOwned<NotingListener>(&owner, "gone"));
    notify->BindListener(leaving);
    notify->BindListener(NewOwned<NotingListener>(pool, "staying"));
    {
        LogCapture log;
        sum->AddAttribute(nullptr);
        formula->AddAttribute(nullptr);
        hook->AddSpell(nullptr);
        const std::string lines = log.GetErrors();
        // Each of the three null additions logs one line, and none of them enters a list.
        EXPECT_EQ(std::count(lines.begin(), lines.end(), '\n'), 3) << lines;
    }
    // The base of 1 plus the operand of 2; the null operand adds nothing.
    EXPECT_EQ(sum->GetValue(), 3);

    // The node is destroyed, a step passes and the heap is swept before any list is read, so the
    // lists meet entries that are really gone.
    owner.Destroy();
    Step();
    PlainHeap::Sweep();
    EXPECT_EQ(sum->GetValue(), 1);
    EXPECT_EQ(formula->GetAttribute("gone"), nullptr);
    EXPECT_EQ(probe->GetContent(), nullptr);
    hook->Perform();
    notify->Broadcast(nullptr, nullptr);
    notify->Broadcast(nullptr, nullptr);
    // The first broadcast reaches both living listeners, although one unbinds itself in the middle
    // of it. The second reaches only the one that stayed, and the hook adds nothing because its
    // only spell is gone.
    EXPECT_EQ(TakePlayed(), "leaving staying staying ");
}

} // namespace Zorvan::Game
