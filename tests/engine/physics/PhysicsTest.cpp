#include "engine/physics/Physics.h"

#include "SceneTest.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"

namespace Zorvan {

namespace {

constexpr float Exact = 1e-4f;

class PhysicsTest : public SceneTest {
protected:
    std::vector<RaycastHit> hits;

    template<class Shape> static Shape& Make(Vec2 position, int layer = Layers::Wall) {
        Node& node = Node::Make("thing");
        node.layer = layer;
        node.SetPosition(Vec3(position, 0));
        return node.Add<Shape>();
    }
    static BoxCollider& MakeBox(Vec2 position, Vec2 size = Vec2(1), int layer = Layers::Wall) {
        BoxCollider& box = Make<BoxCollider>(position, layer);
        box.SetSize(size);
        return box;
    }
    std::vector<Collider*> HitColliders() const {
        std::vector<Collider*> all;
        for (const RaycastHit& hit : hits) all.push_back(hit.collider);
        return all;
    }
};

} // namespace

TEST_F(PhysicsTest, ACastStopsAtTheEdgeAndTellsWhichWayItFaces) {
    MakeBox(Vec2(5, 0), Vec2(2, 8));
    MakeBox(Vec2(0, 5), Vec2(2)).GetNode().Rotate(Vec3(0, 0, 1), 45);
    Make<CircleCollider>(Vec2(-5, 0)).SetRadius(1);
    Make<CapsuleCollider>(Vec2(0, -5)).SetSize(Vec2(6, 2));
    Make<EdgeCollider>(Vec2(100, 0)).SetPoints({Vec2(-1, 3), Vec2(0, 0), Vec2(-1, -3)});

    auto& box = MakeBox(Vec2(0), Vec2(1), Layers::Sprite);
    auto& ball = Make<CircleCollider>(Vec2(0), Layers::Sprite);
    const float diagonal = std::sqrt(2.f);
    struct Case {
        const char* name;
        Collider* mover;
        Vec2 start, direction;
        float distance;
        Vec2 normal, point;
    };
    const Case cases[] = {
        {"flat on flat", &box, Vec2(0), Vec2(1, 0), 3.5f, Vec2(-1, 0), Vec2(4, 0)},
        {"slanted", &ball, Vec2(0), Vec2(3, 3), 3.5f * diagonal, Vec2(-1, 0), Vec2(4, 3.5f)},
        {"short direction", &ball, Vec2(0), Vec2(0.1f, 0), 3.5f, Vec2(-1, 0), Vec2(4, 0)},
        {"on a corner", &ball, Vec2(0), Vec2(0, 1), 4.5f - diagonal, Vec2(0, -1), Vec2(0, 5 - diagonal)},
        {"on a circle", &ball, Vec2(0), Vec2(-1, 0), 3.5f, Vec2(1, 0), Vec2(-4, 0)},
        {"on a circle, off its middle", &ball, Vec2(0, 0.9f), Vec2(-1, 0), 3.8f, Vec2(0.8f, 0.6f), Vec2(-4.2f, 0.6f)},
        {"on a capsule", &ball, Vec2(-1.5f, 0), Vec2(0, -1), 3.5f, Vec2(0, 1), Vec2(-1.5f, -4)},
        {"on a line", &ball, Vec2(110, 0), Vec2(-1, 0), 9.5f, Vec2(1, 0), Vec2(100, 0)},
        {"on the nearer of two lines", &ball, Vec2(99, 10), Vec2(0, -1), 6.5f, Vec2(0, 1), Vec2(99, 3)},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        c.mover->GetNode().SetPosition(Vec3(c.start, 0));
        Physics::Cast(*c.mover, c.direction, 20, {1 << Layers::Wall}, hits);
        ASSERT_FALSE(hits.empty());
        EXPECT_NEAR(hits[0].distance, c.distance, Exact);
        EXPECT_LT(Length(hits[0].normal - c.normal), 0.01f);
        if (c.mover == &ball) {
            EXPECT_LT(Length(hits[0].point - c.point), 0.01f);
        }
        Physics::Cast(*c.mover, c.direction, c.distance - 0.01f, {1 << Layers::Wall}, hits);
        EXPECT_TRUE(hits.empty());
    }
}

TEST_F(PhysicsTest, ACastMeetsWhatTheFilterAdmitsTheNearestFirst) {
    auto& mover = Make<CircleCollider>(Vec2(0), Layers::Sprite);
    mover.GetNode().Add<Body>();
    Node& arm = Node::Make("arm", &mover.GetNode());
    arm.SetLocalPosition(Vec3(1, 0, 0));
    arm.Add<BoxCollider>();

    Collider& far = MakeBox(Vec2(6, 0));
    Collider& near = MakeBox(Vec2(4, 0), Vec2(1), Layers::Block);
    Collider& trigger = MakeBox(Vec2(2, 0), Vec2(1), Layers::Skill);
    trigger.SetTrigger(true);
    MakeBox(Vec2(3, 0)).SetEnabled(false);
    MakeBox(Vec2(3, 0)).GetNode().SetActive(false);

    struct Case {
        ContactFilter filter;
        std::vector<Collider*> expected;
    };
    const Case cases[] = {
        {{}, {&trigger, &near, &far}},
        {{Layers::All, false}, {&near, &far}},
        {{1 << Layers::Wall}, {&far}},
        {{0}, {}},
    };
    for (const Case& c : cases) {
        Physics::Cast(mover, Vec2(1, 0), 10, c.filter, hits);
        EXPECT_EQ(HitColliders(), c.expected);
        Physics::Ray(Vec2(0, 0.4f), Vec2(1, 0), 10, {c.filter.layerMask & ~(1 << Layers::Sprite), c.filter.useTriggers},
                     hits);
        EXPECT_EQ(HitColliders(), c.expected);
    }
}

TEST_F(PhysicsTest, WhatIsOverlappedStopsOnlyMovesThatLeadDeeper) {
    MakeBox(Vec2(0), Vec2(4));
    auto& box = MakeBox(Vec2(0), Vec2(1), Layers::Sprite);
    struct Case {
        float x;
        Vec2 direction;
        bool isHit;
    };
    const Case cases[] = {
        {2.4f, Vec2(-1, 0), true},   {2.4f, Vec2(1, 0), false}, {2.4f, Vec2(0, 1), false},   {2.4f, Vec2(-1, 5), true},
        {2.5f, Vec2(-1, 0), true},   {2.5f, Vec2(0, 1), false}, {2.5f, Vec2(0, -1), false},  {2.5f, Vec2(1, 1), false},
        {2.55f, Vec2(0, -1), false}, {-2.4f, Vec2(1, 0), true}, {-2.4f, Vec2(-1, 0), false},
    };
    for (const Case& c : cases) {
        box.GetNode().SetPosition(Vec3(c.x, 0.3f, 0));
        Physics::Cast(box, c.direction, 1, {1 << Layers::Wall}, hits);
        ASSERT_EQ(!hits.empty(), c.isHit) << c.x << ": " << c.direction.x << ", " << c.direction.y;
        if (!c.isHit) continue;
        EXPECT_NEAR(hits[0].distance, 0, Exact);
        EXPECT_LT(Length(hits[0].normal - Vec2(c.x > 0 ? 1 : -1, 0)), 0.01f);
    }
}

TEST_F(PhysicsTest, RaysReachFarAndMayStandStill) {
    Collider& start = MakeBox(Vec2(0));
    Collider& far = MakeBox(Vec2(300, 200), Vec2(10));
    MakeBox(Vec2(150, 120), Vec2(10));
    Physics::Ray(Vec2(0.2f, 0.1f), Vec2(3, 2), 1000, {}, hits);
    EXPECT_EQ(HitColliders(), (std::vector<Collider*>{&start, &far}));
    EXPECT_EQ(hits[0].distance, 0);
    EXPECT_EQ(hits[0].normal, Vec2(1, 0));
    EXPECT_EQ(hits[1].normal, Vec2(-1, 0));

    Physics::Ray(Vec2(0.2f, 0.1f), Vec2(0), 5, {}, hits);
    EXPECT_EQ(HitColliders(), std::vector<Collider*>{&start});
    Physics::Ray(Vec2(2, 0), Vec2(0), 5, {}, hits);
    EXPECT_TRUE(hits.empty());
    Physics::Ray(Vec2(2, 0), Vec2(-1, 0), std::numeric_limits<float>::infinity(), {}, hits);
    EXPECT_EQ(HitColliders(), std::vector<Collider*>{&start});
}

TEST_F(PhysicsTest, CollidersStandWhereTheirNodesStandAtThisMoment) {
    Node& parent = Node::Make("parent");
    Node& node = Node::Make("child", &parent);
    auto& box = node.Add<BoxCollider>();
    auto bounds = [&] {
        const Rect rect = box.GetBounds();
        // What a ray finds must agree.
        Physics::Ray(rect.GetCenter() - Vec2(50, 0), Vec2(1, 0), 100, {}, hits);
        EXPECT_EQ(HitColliders(), std::vector<Collider*>{&box});
        if (!hits.empty()) {
            EXPECT_NEAR(hits[0].point.x, rect.x, 0.001f);
        }
        return Vec4(rect.x, rect.y, rect.width, rect.height);
    };
    auto expect = [&](Vec4 expected) { EXPECT_LT(glm::length(bounds() - expected), 0.001f) << bounds().x; };
    expect(Vec4(-0.5f, -0.5f, 1, 1));
    box.SetSize(Vec2(2, 4));
    expect(Vec4(-1, -2, 2, 4));
    box.SetOffset(Vec2(3, 0));
    expect(Vec4(2, -2, 2, 4));
    parent.SetPosition(Vec3(10, 0, 5));
    expect(Vec4(12, -2, 2, 4));
    node.SetRotation(RotationAbout(Vec3(0, 1, 0), 180)); // it faces left
    expect(Vec4(6, -2, 2, 4));
    node.SetRotation(RotationZ(90));
    expect(Vec4(8, 2, 4, 2));
    parent.SetLocalScale(Vec3(2, 2, 0));
    expect(Vec4(6, 4, 8, 4));
    parent.Add<Body>().SetPosition(Vec2(0, 1));
    expect(Vec4(-4, 5, 8, 4));
    EXPECT_EQ(parent.GetPosition(), Vec3(0, 1, 5));
}

TEST_F(PhysicsTest, OverlapsAreFoundInTheOrderInWhichTheyWereMade) {
    std::vector<Ptr<Collider>> made, found;
    for (int i = 0; i < 20; ++i) made.push_back(&MakeBox(Vec2(5 - i % 7, i % 3), Vec2(2)));
    auto& area = Make<CircleCollider>(Vec2(2, 1), Layers::Skill);
    area.SetRadius(6);
    Physics::FindOverlaps(area, {}, found);
    EXPECT_EQ(found, made);
    Physics::FindOverlaps(*made[0], {1 << Layers::Skill}, found);
    EXPECT_EQ(found, std::vector<Ptr<Collider>>{&area});
}

TEST_F(PhysicsTest, AMovingBodyAndOneThatIsSwitchedOff) {
    auto& box = MakeBox(Vec2(0));
    auto& body = box.GetNode().Add<Body>();
    body.velocity = Vec2(10, 0);
    Step(11);
    EXPECT_NEAR(body.GetPosition().x, 2, Exact);
    Physics::Ray(Vec2(-5, 0), Vec2(1, 0), 50, {}, hits);
    EXPECT_EQ(hits.size(), 1u);
    body.SetEnabled(false);
    Physics::Ray(Vec2(-5, 0), Vec2(1, 0), 50, {}, hits);
    EXPECT_TRUE(hits.empty());
    // A body that is removed frees its colliders.
    body.Destroy();
    Step();
    Physics::Ray(Vec2(-5, 0), Vec2(1, 0), 50, {}, hits);
    EXPECT_EQ(hits.size(), 1u);
}

} // namespace Zorvan
