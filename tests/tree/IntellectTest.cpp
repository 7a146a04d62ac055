/*
 * Checks how a mind moves between its states and when it arms the transits that lead away from
 * them. The states and transits here note what happens to them, so that a text such as
 * "-rest+hunt" gives the exact order of leaving and entering. The first test starts a mind, lets
 * its transits fire and reads the notes after each update. The second checks the link from a state
 * to its mind.
 */
#include "tree/pawn/Intellect.h"
#include "NotingParts.h"
#include "TreeTest.h"

namespace Zorvan::Game {

namespace {

class Mood : public IntellectState {
    ZORVAN_CLASS(Mood, IntellectState)
public:
    std::string name;
    void Enter(FProbe* probe) override {
        steps += "+" + name;
        IntellectState::Enter(probe);
    }
    void Exit(FProbe* probe) override {
        steps += "-" + name;
        IntellectState::Exit(probe);
    }
    // Leaves out the base call. The transits are heard all the same, so their listening does not
    // hang on this method.
    void Update(float, FProbe*) override { steps += "=" + name; }
};

/// A transit that is armed only while the state it leads away from is the current one.
class When : public IntellectTransit {
    ZORVAN_CLASS(When, IntellectTransit)
public:
    bool holds = false, isArmed = false;
    void Init(FProbe*) override { isArmed = true; }
    void Clear(FProbe*) override { isArmed = false; }
    void Listen(float, FProbe* probe) override {
        if (holds) Transit(probe);
    }
};

} // namespace

TEST_F(TreeTest, AMindGoesFromStateToState) {
    auto& branch = Node::Make("Bat").Add<IntellectConcreteBranch>();
    branch.Edit();
    IntellectLeaf* mind = branch.GetLeaf();
    mind->Start(nullptr);
    mind->Update(0.1f, nullptr); // nothing is built yet

    auto make = [&](const char* name) {
        Mood* mood = New<Mood>();
        mood->name = name;
        mood->SetObject(&branch);
        mood->Construct();
        return mood;
    };
    Mood *rest = make("rest"), *hunt = make("hunt"), *flee = make("flee");
    When* hungry = rest->AddTransit<When>(hunt);
    When* afraid = rest->AddTransit<When>(flee);
    When* again = flee->AddTransit<When>(flee);
    mind->currentState = rest;
    mind->Start(nullptr);
    mind->Update(0.1f, nullptr);
    EXPECT_EQ(TakeSteps(), "+rest=rest");
    EXPECT_TRUE(hungry->isArmed && afraid->isArmed && !again->isArmed);

    // Both listen in the same pass, and the later one leads on from where the first has led.
    hungry->holds = afraid->holds = true;
    // The first transit leads from rest to hunt and the second from hunt to flee, both before any
    // state is updated. So hunt is entered and left without an update, and "=flee" comes once at
    // the end.
    mind->Update(0.1f, nullptr);
    EXPECT_EQ(TakeSteps(), "-rest+hunt-hunt+flee=flee");
    EXPECT_TRUE(!hungry->isArmed && !afraid->isArmed && again->isArmed);
    again->holds = true;
    mind->Update(0.1f, nullptr);
    // A transit back to its own state is a full one: the state is left and entered again.
    EXPECT_EQ(TakeSteps(), "-flee+flee=flee");
}

TEST_F(TreeTest, StatesOfOtherOwnersKeepTheMindTheyWereGiven) {
    auto* mind = New<IntellectLeaf>();
    auto* state = New<IntellectState>();
    state->SetObject(pool);
    // Set before Construct and owned by the pool rather than by a mind's branch, so Construct has
    // to leave the pointer as it is.
    state->intellectPointer = mind;
    state->Construct();
    EXPECT_EQ(state->intellectPointer, mind);
}

} // namespace Zorvan::Game
