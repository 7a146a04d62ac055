/*
 * Checks two helpers: one that shortens a path in front of obstacles, using real colliders in a
 * scene, and one that completes web addresses, with a substitute for the browser.
 */
#include "game/common/GameUtility.h"
#include "NoBrowser.h"
#include "SceneTest.h"
#include "engine/physics/Collider.h"

namespace Zorvan::Game {

class GameUtilityTest : public SceneTest {};

TEST_F(GameUtilityTest, WhatIsEmittedStopsShortOfTheFirstObstacleOfItsKind) {
    // The boxes are 1 wide, so the wall begins at 4 and the block at 2. With a margin of 0.25, a
    // path stops at 3.75 or 1.75.
    for (const auto& [layer, x] : {std::pair(Layers::Wall, 4.5f), std::pair(Layers::Block, 2.5f)}) {
        Node& node = Node::Make("obstacle");
        node.layer = layer;
        node.SetPosition(Vec3(x, 0, 0));
        node.Add<BoxCollider>().SetSize(Vec2(1));
    }
    struct Case {
        EmitBlockType type;
        float goal, expected;
    };
    ContactFilter filter;
    std::vector<RaycastHit> hits;
    // The wall case passes through the block, as only its own kind stops it. A goal of 1.9 lies
    // before the block but inside the margin, so it is pulled back to 1.75, while 1.5 stays. The
    // height comes from the goal, not the start.
    for (const Case& c : {Case{EmitBlockType::None, 9, 9}, Case{EmitBlockType::Wall, 9, 3.75f},
                          Case{EmitBlockType::Block, 9, 1.75f}, Case{EmitBlockType::Block, 1.9f, 1.75f},
                          Case{EmitBlockType::Block, 1.5f, 1.5f}, Case{EmitBlockType::Block, 0, 0}}) {
        const Vec3 place =
            GameUtility::GetBlockPosition(Vec3(0), Vec3(c.goal, 0, 7), Quat(), c.type, 0.25f, filter, hits);
        EXPECT_NEAR(place.x, c.expected, 0.02f) << c.goal;
        EXPECT_EQ(place.z, 7);
    }
}

// An address that already has a scheme stays unchanged, even plain http.
TEST(OpenURLTest, AnAddressWithoutASchemeIsOpenedAsASecureOne) {
    const NoBrowser browser;
    for (const auto& [address, expected] : {std::pair("a.invalid/x", "https://a.invalid/x"),
                                            {"http://b.invalid", "http://b.invalid"},
                                            {"https://c.invalid", "https://c.invalid"}}) {
        GameUtility::OpenURL(address);
        EXPECT_EQ(browser.TakeAddress(std::chrono::seconds(10)), expected);
    }
}

} // namespace Zorvan::Game
