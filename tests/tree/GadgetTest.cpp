/*
 * Spawns gadgets from content and follows one through being ruined and used again, then loads a
 * maze room as part of a scene. The chest's gold serves as a trace: it shows whether a leaf was
 * freshly loaded or has lived before.
 */
#include "tree/obstacle/Gadget.h"
#include "ContentFolder.h"
#include "TreeTest.h"
#include "tree/obstacle/Maze.h"
#include "tree/obstacle/Mechanism.h"

namespace Zorvan::Game {

namespace {

class ChestLeaf : public MechanismLeaf {
    ZORVAN_CLASS(ChestLeaf, MechanismLeaf)
public:
    int gold = 0;
    // Adds instead of setting, so what was there before stays visible: 7 from content gives 107,
    // an emptied chest gives 100.
    void Init(FProbe*) override { gold += 100; }
    void Interact(FProbe*) override { gold = 0; }
};
ZORVAN_DESCRIBE(ChestLeaf) { type.Field("gold", &ChestLeaf::gold); }

} // namespace

TEST_F(TreeTest, AGadgetStandsForItsSourceAndWaitsThereForItsNextLife) {
    ContentFolder content;
    content.Write("chest.json", R"({"components": [{"type": "GadgetObstacle"}, {"type": "ActorPoolEntry"}],
        "children": [{"components": [{"type": "MechanismBranch", "mechanismPtr": {"type": "ChestLeaf", "gold": 7}}]}]})");
    content.Write("hoard.json", R"({"components": [{"type": "GadgetSourceChunk", "gadgetClass": "chest.json"}]})");
    auto* chest = Assets::Load<GadgetObstacle>("chest.json");
    auto* hoard = Assets::Load<GadgetSourceChunk>("hoard.json");
    Node& slot = Node::Make("slot");
    slot.SetPositionAndRotation(Vec3(2, 3, 0), RotationZ(90));

    GadgetObstacle* gadget = GadgetSourceChunk::SpawnGadget(hoard, &slot, nullptr);
    ASSERT_TRUE(gadget);
    EXPECT_EQ(gadget->GetNode().GetParent(), &slot);
    EXPECT_NEAR(Length(gadget->GetNode().GetPosition() - Vec3(2, 3, 0)), 0, 1e-5);
    // The slot is turned by 90 degrees, so the gadget's right points up.
    EXPECT_NEAR(Length(gadget->GetNode().GetRight() - Vec3(0, 1, 0)), 0, 1e-5);
    EXPECT_EQ(gadget->GetSourceChunk(), hoard);
    EXPECT_EQ(gadget->GetObjectClass(), hoard);

    auto* leaf = Cast<ChestLeaf>(gadget->GetGadgetRoot()->GetLeaf());
    ASSERT_TRUE(leaf);
    EXPECT_EQ(leaf->GetGadgetChunk(), gadget);
    EXPECT_EQ(leaf->gold, 107);
    leaf->Interact(nullptr);

    // The gadget's own asset can be the source as well; it then counts as its own source chunk.
    GadgetObstacle* plain = GadgetSourceChunk::SpawnGadget(chest, nullptr, nullptr);
    EXPECT_EQ(plain->GetSourceChunk(), chest);
    EXPECT_EQ(Cast<ChestLeaf>(plain->GetGadgetRoot()->GetLeaf())->gold, 107) << "each has a leaf of its own";

    gadget->Ruin();
    // Asked for first on purpose: the ruined gadget must not go to another source, even though
    // both spawn the same chest. Only the hoard gets it back, in the next line.
    EXPECT_NE(GadgetSourceChunk::SpawnGadget(chest, nullptr, nullptr), gadget);
    EXPECT_EQ(GadgetSourceChunk::SpawnGadget(hoard, FTransform(), nullptr, nullptr), gadget);
    // 0 after Interact plus 100 from the new Init: the old leaf lives on and is not filled from
    // content again.
    EXPECT_EQ(leaf->gold, 100);
    EXPECT_EQ(GadgetSourceChunk::SpawnGadget(nullptr, nullptr, nullptr), nullptr);
}

TEST_F(TreeTest, AMazeIsBuiltWhereItStands) {
    ContentFolder content;
    // The arena is inactive, and still it has to be found as the root of the maze as soon as the
    // scene is loaded.
    content.Write("scenes/room.json", R"({"children": [{"name": "Room", "components": [{"type": "MazeObstacle"}],
        "children": [{"active": false, "components": [{"type": "ArenaBranch"}]}]}]})");
    Scenes::LoadNow("room");
    auto* room = Scenes::FindByName("Room")->Get<MazeObstacle>();
    ASSERT_TRUE(room->GetMazeRoot());
    EXPECT_EQ(room->GetMazeRoot()->mazeObstacle, room);
}

} // namespace Zorvan::Game
