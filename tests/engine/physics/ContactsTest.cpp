#include <functional>
#include <random>
#include <set>

#include "AllocationCount.h"
#include "SceneTest.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Layers.h"

namespace Zorvan {

namespace {

/// Writes down whom its node touches, and then does what the test wants.
class Listener final : public Component {
    ZORVAN_CLASS(Listener, Component)
public:
    static inline std::string heard;
    std::function<void(Collider&)> onEnter, onExit;

    void OnTriggerEnter(Collider& other) override { Hear("+", other, onEnter); }
    void OnTriggerStay(Collider& other) override { Hear("=", other, {}); }
    void OnTriggerExit(Collider& other) override { Hear("-", other, onExit); }
    void OnContactEnter(Collider& other) override { Hear("[", other, onEnter); }
    void OnContactExit(Collider& other) override { Hear("]", other, onExit); }

private:
    void Hear(const char* what, Collider& other, const std::function<void(Collider&)>& function) {
        heard += GetNode().name + what + other.GetNode().name + " ";
        if (function) function(other);
    }
};

class ContactsTest : public SceneTest {
protected:
    ContactsTest() { Listener::heard.clear(); }

    static Node& Make(const char* name, Vec2 position, bool isTrigger = true, int layer = Layers::Sprite) {
        Node& node = Node::Make(name);
        node.layer = layer;
        node.SetPosition(Vec3(position, 0));
        node.Add<CircleCollider>().SetTrigger(isTrigger);
        return node;
    }
    /// Makes a thing that listens to its contacts.
    static Listener& MakeListener(const char* name, Vec2 position, bool isTrigger = true, int layer = Layers::Sprite) {
        return Make(name, position, isTrigger, layer).Add<Listener>();
    }
    /// Steps, and returns what was heard meanwhile, without the stays.
    static std::string Hear(int steps = 1) {
        Step(steps);
        std::string text;
        for (std::size_t at = 0, end; (end = Listener::heard.find(' ', at)) != std::string::npos; at = end + 1) {
            const std::string word = Listener::heard.substr(at, end + 1 - at);
            if (word.find('=') == std::string::npos) text += word;
        }
        Listener::heard.clear();
        return text;
    }
};

} // namespace

TEST_F(ContactsTest, BothSidesHearOfAContactFromItsBeginningToItsEnd) {
    Listener& a = MakeListener("a", Vec2(0));
    Listener& b = MakeListener("b", Vec2(2, 0));
    b.SetEnabled(false); // contacts go on
    Step(2);
    EXPECT_EQ(Listener::heard, "");
    b.GetNode().SetPosition(Vec3(0.9f, 0, 5));
    Step(2);
    EXPECT_EQ(Listener::heard, "a+b b+a a=b b=a a=b b=a ");
    Listener::heard.clear();
    a.GetNode().SetPosition(Vec3(-1, 0, 0));
    Step(2);
    EXPECT_EQ(Listener::heard, "a-b b-a ");
}

TEST_F(ContactsTest, WhoMeetsWhom) {
    struct Case {
        const char* name;
        bool isTrigger, isOtherTrigger;
        int layer, otherLayer;
        const char* expected;
    };
    const Case cases[] = {
        {"trigger and trigger", true, true, Layers::Sprite, Layers::Sprite, "a+b "},
        {"trigger and solid", true, false, Layers::Sprite, Layers::Wall, "a+b "},
        {"solid and trigger", false, true, Layers::Sprite, Layers::Default, "a+b "},
        {"solid and solid", false, false, Layers::Sprite, Layers::Wall, "a[b "},
        {"bullet and target", true, true, Layers::Skill, Layers::Sprite, "a+b "},
        {"target and bullet", true, true, Layers::Sprite, Layers::Skill, "a+b "},
        {"bullet and bullet", true, true, Layers::Skill, Layers::Skill, ""},
        {"camera bounds", true, true, Layers::CameraBounds, Layers::Skill, ""},
    };
    for (const Case& c : cases) {
        Listener& a = MakeListener("a", Vec2(0), c.isTrigger, c.layer);
        Node& b = Make("b", Vec2(0.5f), c.isOtherTrigger, c.otherLayer);
        EXPECT_EQ(Hear(), c.expected) << c.name;
        a.GetNode().Destroy();
        b.Destroy();
        Hear();
    }
    // What belongs to one body never meets itself.
    Listener& root = MakeListener("root", Vec2(0));
    root.GetNode().Add<Body>();
    Node& arm = Make("arm", Vec2(0));
    arm.SetParent(&root.GetNode());
    EXPECT_EQ(Hear(), "");
    arm.SetParent(nullptr);
    EXPECT_EQ(Hear(), "root+arm ");
    // A node may change its layer at any time.
    arm.layer = Layers::Skill;
    root.GetNode().layer = Layers::Skill;
    EXPECT_EQ(Hear(), "root-arm ");
    root.GetNode().layer = Layers::Default;
    EXPECT_EQ(Hear(), "root+arm ");
}

TEST_F(ContactsTest, ASkillThatIsSetToMeetSkillsMeetsBulletsAndItsOwnKind) {
    MakeListener("shield", Vec2(0), true, Layers::Skill).Get<Collider>()->isMeetingSkills = true;
    MakeListener("bullet", Vec2(0.5f, 0), true, Layers::Skill);
    EXPECT_EQ(Hear(), "shield+bullet bullet+shield ");
    Make("sweep", Vec2(-0.8f, 0), true, Layers::Skill).Get<Collider>()->isMeetingSkills = true;
    EXPECT_EQ(Hear(), "shield+sweep ");
}

TEST_F(ContactsTest, WhoLeavesIsMissedBeforeTheCallReturns) {
    MakeListener("a", Vec2(0)).onExit = [](Collider& other) {
        EXPECT_TRUE(other.GetNode().Get<CircleCollider>()); // it can still be looked up
    };
    Node& parent = Node::Make("parent");
    Node& b = Make("b", Vec2(0.5f, 0));
    b.SetParent(&parent);
    Collider& collider = *b.Get<Collider>();
    struct Case {
        const char* name;
        std::function<void()> leave, comeBack;
    };
    const Case cases[] = {
        {"disabled", [&] { collider.SetEnabled(false); }, [&] { collider.SetEnabled(true); }},
        {"hidden", [&] { b.SetActive(false); }, [&] { b.SetActive(true); }},
        {"parked", [&] { parent.SetActive(false); }, [&] { parent.SetActive(true); }},
        {"other kind", [&] { collider.SetTrigger(false); }, [&] { collider.SetTrigger(true); }},
    };
    EXPECT_EQ(Hear(), "a+b ");
    for (const Case& c : cases) {
        c.leave();
        EXPECT_EQ(Listener::heard, "a-b ") << c.name;
        Listener::heard.clear();
        c.comeBack();
        EXPECT_EQ(Listener::heard, "") << c.name;
        EXPECT_EQ(Hear(2), "a+b ") << c.name;
    }
    b.Destroy();
    EXPECT_EQ(Listener::heard, "");
    EXPECT_EQ(Hear(), "a-b ");
}

TEST_F(ContactsTest, WhatAHandlerDoesCountsForTheContactsThatFollow) {
    struct Case {
        const char* name;
        std::function<void(Node& bullet)> onHit;
        const char* expected;
    };
    // The bullet touches two targets at once.
    const Case cases[] = {
        {"nothing", [](Node&) {}, "one+bullet bullet+one two+bullet bullet+two "},
        {"park", [](Node& bullet) { bullet.SetActive(false); }, "one+bullet bullet+one one-bullet bullet-one "},
        {"move away", [](Node& bullet) { bullet.SetPosition(Vec3(9, 0, 0)); }, "one+bullet bullet+one "},
        {"destroy", [](Node& bullet) { bullet.Destroy(); }, "one+bullet bullet+one one-bullet bullet-one "},
        {"reuse at once",
         [](Node& bullet) {
             bullet.SetActive(false);
             bullet.SetPosition(Vec3(9, 0, 0));
             bullet.SetActive(true);
         },
         "one+bullet bullet+one one-bullet bullet-one "},
        {"hang on to a target", [](Node& bullet) { bullet.SetParent(Scenes::FindByName("two")); },
         "one+bullet bullet+one two+bullet bullet+two "},
    };
    for (const Case& c : cases) {
        MakeListener("one", Vec2(0, 0));
        MakeListener("two", Vec2(0, 1.6f));
        Listener& bullet = MakeListener("bullet", Vec2(0, 0.8f), true, Layers::Skill);
        bullet.onEnter = [&](Collider&) { c.onHit(bullet.GetNode()); };
        EXPECT_EQ(Hear(), c.expected) << c.name;
        Scenes::Clear();
        EXPECT_EQ(Hear(), "");
    }
}

TEST_F(ContactsTest, AHandlerMayEndWhateverIsThereAndMakeMore) {
    std::vector<Ptr<Node>> all;
    for (int i = 0; i < 12; ++i) {
        Listener& listener = MakeListener(std::to_string(i).c_str(), Vec2(0.05f * i, 0));
        Node* self = &listener.GetNode();
        all.push_back(self);
        // Whoever is touched first clears the room, in one way or another, and leaves something new behind.
        listener.onEnter = [&all, self](Collider&) {
            for (std::size_t k = 0; k < all.size(); ++k) {
                if (k % 3 == 0 && all[k] && all[k] != self) all[k]->DestroyNow();
                if (k % 3 == 1 && all[k]) all[k]->Destroy();
                if (k % 3 == 2 && all[k]) all[k]->SetActive(false);
            }
            all = {&Make("new", Vec2(0))};
        };
    }
    EXPECT_EQ(Hear().substr(0, 4), "0+1 ");
    Step(3);
    EXPECT_TRUE(all.back());
}

TEST_F(ContactsTest, ContactsAreToldInTheOrderInWhichTheirCollidersWereMade) {
    std::vector<Node*> nodes;
    Listener& wide = MakeListener("w", Vec2(0));
    wide.Get<CircleCollider>()->SetRadius(9);
    for (const char* name : {"a", "b", "c", "d", "e"}) nodes.push_back(&Make(name, Vec2(nodes.size() * 3 % 5, 0)));
    EXPECT_EQ(Hear(), "w+a w+b w+c w+d w+e ");
    for (int i : {3, 0, 4, 1, 2}) nodes[i]->SetActive(false);
    EXPECT_EQ(Hear(), "w-d w-a w-e w-b w-c ");
    for (int i : {4, 1, 0, 2, 3}) nodes[i]->SetActive(true);
    EXPECT_EQ(Hear(), "w+a w+b w+c w+d w+e ");
}

TEST_F(ContactsTest, WhatAHandlerThrowsStopsNobodyElse) {
    MakeListener("a", Vec2(0)).onEnter = [](Collider&) { throw std::runtime_error("no target"); };
    MakeListener("b", Vec2(0));
    LogCapture log;
    EXPECT_EQ(Hear(), "a+b b+a ");
    EXPECT_EQ(log.GetErrors(), "/a: Listener::OnTriggerEnter: no target\n");
}

/// Throws things about and compares what they hear with what a plain comparison of all pairs finds.
TEST_F(ContactsTest, NothingIsMissedAndNothingIsToldTwice) {
    std::mt19937 random(7);
    auto draw = [&](float low, float high) { return std::uniform_real_distribution<float>(low, high)(random); };
    struct Thing {
        Node* node;
        CircleCollider* collider;
        bool isSkill;
    };
    std::vector<Thing> things;
    std::set<std::pair<Node*, Node*>> heard;
    for (int i = 0; i < 120; ++i) {
        const bool isSkill = i % 3 == 0;
        Listener& listener = MakeListener("", Vec2(0), true, isSkill ? Layers::Skill : Layers::Sprite);
        Node* self = &listener.GetNode();
        listener.onEnter = [&heard, self](Collider& other) {
            EXPECT_TRUE(heard.insert({self, &other.GetNode()}).second);
        };
        listener.onExit = [&heard, self](Collider& other) { EXPECT_EQ(heard.erase({self, &other.GetNode()}), 1u); };
        things.push_back({self, listener.Get<CircleCollider>(), isSkill});
    }
    for (int step = 0; step < 300; ++step) {
        for (Thing& thing : things) {
            const float dice = draw(0, 1);
            if (dice < 0.5f) thing.node->Translate(Vec3(draw(-0.5f, 0.5f), draw(-0.5f, 0.5f), 0));
            if (dice > 0.97f) thing.node->SetActive(!thing.node->IsActive());
            if (dice > 0.5f && dice < 0.52f) thing.collider->SetRadius(draw(0, 3));
            // Far places share the squares of near ones.
            if (dice > 0.52f && dice < 0.54f)
                thing.node->SetPosition(Vec3(draw(-4, 4) + 64 * int(draw(-2, 2)), draw(-4, 4), 0));
        }
        Step();
        std::set<std::pair<Node*, Node*>> expected;
        for (const Thing& a : things)
            for (const Thing& b : things)
                if (&a != &b && !(a.isSkill && b.isSkill) && a.node->IsActive() && b.node->IsActive() &&
                    Length(Vec2(a.node->GetPosition() - b.node->GetPosition())) <
                        a.collider->GetRadius() + b.collider->GetRadius())
                    expected.insert({a.node, b.node});
        ASSERT_EQ(heard, expected) << "step " << step;
    }
    EXPECT_GT(heard.size(), 50u);
}

#if defined(__SANITIZE_ADDRESS__)

TEST_F(ContactsTest, AStormThatIsUnderWayAllocatesNothing) {
    constexpr int count = 300;
    std::vector<Node*> bullets;
    for (int i = 0; i < 20; ++i) Make("target", Vec2(i, 0), false);
    for (int i = 0; i < count; ++i) bullets.push_back(&Make("bullet", Vec2(0), true, Layers::Skill));
    // Each bullet flies along the targets, is parked, and starts again.
    auto fly = [&](int step) {
        for (int i = 0; i < count; ++i) {
            const int age = (step + i) % 60;
            if (age == 0) bullets[i]->Get<Collider>()->SetEnabled(false);
            if (age == 5) bullets[i]->Get<Collider>()->SetEnabled(true);
            bullets[i]->SetPosition(Vec3(age * 0.3f, 0, 0));
        }
        Step();
    };
    for (int step = 0; step < 120; ++step) fly(step);
    TakeAllocations();
    for (int step = 0; step < 120; ++step) fly(step);
    EXPECT_EQ(TakeAllocations(), 0);
}

#endif

} // namespace Zorvan
