/*
 * Steps small scenes frame by frame and compares the lines, meshes, materials and trails that
 * effect components leave behind. LineTest holds the nodes at both ends of a bolt, and Strike
 * gives the bolt its renderer before its lightning. The tests then move, hide or destroy nodes and
 * step again, because shapes and triggers follow in later frames. Sizes of zero are checked
 * through the captured log and the values that replace them.
 */
#include "Authoring.h"
#include "LogCapture.h"
#include "SceneTest.h"
#include "engine/physics/Collider.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/Material.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/Texture.h"
#include "engine/render/TrailRenderer.h"
#include "engine/ui/Image.h"
#include "framework/effects/BloomBrightness.h"
#include "framework/effects/DepthOffsetConstraint.h"
#include "framework/effects/FanMesh.h"
#include "framework/effects/Lightning.h"
#include "framework/effects/LineCollision.h"
#include "framework/effects/RedBlender.h"
#include "framework/effects/SheetAnimator.h"
#include "framework/effects/TrailFadeout.h"

namespace Zorvan::Runtime {

namespace {

class LineTest : public SceneTest {
protected:
    Node& from = Node::Make("from");
    Node& to = Node::Make("to");
    Node& bolt = Node::Make("bolt");

    // The target sits at depth 0.1 to tell whose depth a vertex takes. A call adds new components,
    // so a test calls it once.
    Lightning& Strike(float length) {
        to.SetPosition({length, 0, 0.1f});
        bolt.Add<LineRenderer>();
        auto& lightning = bolt.Add<Lightning>();
        lightning.SetStart(&from);
        lightning.SetTarget(&to);
        return lightning;
    }
};

} // namespace

TEST_F(LineTest, ABoltIsSplitUntilItsPiecesAreSmall) {
    Lightning& lightning = Strike(3); // 3, 1.5, 0.75: split twice
    Step(2);
    std::vector<Vec3> shape = lightning.GetLineVertexList();
    ASSERT_EQ(shape.size(), 5u);
    EXPECT_EQ(shape[0], Vec3(0));
    EXPECT_EQ(shape[4], Vec3(3, 0, 0.1f));
    // Inner points stay at depth 0; the 0.1 of the target reaches its own end alone.
    for (int i = 1; i < 4; ++i) EXPECT_EQ(shape[static_cast<std::size_t>(i)].z, 0);
    Step(2);
    EXPECT_EQ(bolt.Get<LineRenderer>()->GetPointCount(), 5);
    EXPECT_EQ(lightning.GetLineVertexList(), shape); // until the next shape is due
    Step(4);
    EXPECT_NE(lightning.GetLineVertexList(), shape);

    bolt.SetActive(false); // as in a pool
    bolt.SetActive(true);
    // Taken after the switch, so the check below asks for a fresh shape within two frames of being
    // shown again.
    shape = lightning.GetLineVertexList();
    Step(2);
    EXPECT_NE(lightning.GetLineVertexList(), shape);

    lightning.SetTrembleAnimation(true); // twice on, and still one word turns it off
    lightning.SetTrembleAnimation(false);
    // Without trembling the line is not split, although 4 units are longer than the 3 that were
    // split above.
    to.SetPosition({4, 0, 0});
    Step(10);
    EXPECT_EQ(lightning.GetLineVertexList(), std::vector<Vec3>({Vec3(0), Vec3(4, 0, 0)}));

    to.Destroy();
    Step(2);
    EXPECT_EQ(lightning.GetTargetPosition(), Vec3(4, 0, 0)); // stays where it was
    // The start still follows its node: from -96 to the remembered 4 makes 100 units.
    from.SetPosition({-96, 0, 0});
    Step(1);
    EXPECT_EQ(Scenes::FindByName("bolt"), nullptr); // too long
}

TEST_F(SceneTest, ALineThatIsPulledTooLongGoes) {
    auto& line = Node::Make("rope").Add<LineComponent>();
    line.SetStartPosition({1, 0, 0});
    line.SetTargetPosition({100, 0, 0});
    Step(2);
    ASSERT_NE(Scenes::FindByName("rope"), nullptr);
    // From 1 to 100 was 99 units and held; one more makes 100, and the node goes.
    line.SetTargetPosition({101, 0, 0});
    Step(1);
    EXPECT_EQ(Scenes::FindByName("rope"), nullptr);
}

TEST_F(LineTest, ATriggerLiesAlongTheLine) {
    Lightning& lightning = Strike(10);
    lightning.SetTrembleAnimation(false);
    to.SetPosition({0, 10, 0});
    Node& trigger = Node::Make("trigger", &bolt);
    auto& capsule = trigger.Add<CapsuleCollider>();
    capsule.SetTrigger(true);
    auto& relay = trigger.Add<LineCollision>();
    std::string heard;
    relay.onCollisionBegin.Add([&](Collider& other) { heard += "+" + other.GetNode().name; });
    relay.onCollisionEnd.Add([&](Collider& other) { heard += "-" + other.GetNode().name; });
    Node& enemy = Node::Make("enemy");
    enemy.Add<CircleCollider>();
    // Beside the far end of a line that now runs up the y axis, so a capsule left at its start or
    // along x would miss it.
    enemy.SetPosition({0.8f, 9, 0});
    Step(3);
    EXPECT_EQ(heard, "+enemy");
    enemy.SetPosition({5, 0, 0});
    Step(3);
    EXPECT_EQ(heard, "+enemy-enemy");
}

TEST_F(SceneTest, AFanOpensToTheRight) {
    const Ref<Mesh> mesh = FanMesh::CreateMesh(2, 1, 90, 2);
    const float root = std::sqrt(0.5f);
    // Pairs of outer and inner points at 45, 0 and -45 degrees, since the 90 degrees open evenly
    // around the x axis in two segments.
    const std::vector<Vec3> expected = {{2 * root, 2 * root, 0},  {root, root, 0}, {2, 0, 0}, {1, 0, 0},
                                        {2 * root, -2 * root, 0}, {root, -root, 0}};
    ASSERT_EQ(mesh->vertices.size(), expected.size());
    for (std::size_t i = 0; i < expected.size(); ++i) EXPECT_LT(Length(mesh->vertices[i] - expected[i]), 1e-5f) << i;
    // Two triangles a segment, wound clockwise with y up.
    EXPECT_EQ(mesh->triangles, std::vector<int>({0, 3, 1, 2, 3, 0, 2, 5, 3, 4, 5, 2}));
    EXPECT_LT(Length(mesh->textureCoordinates[2] - Vec2(1, 0.5f)), 1e-5f);

    Node& node = Node::Make("fan");
    auto& filter = node.Add<MeshFilter>();
    node.Add<MeshRenderer>();
    auto& fan = node.Add<FanMesh>();
    // The ring keeps its width of 3, so 10 leaves 7 inside; 2 would leave -1, which is held at 0.
    for (const auto& [radius, inner] : {std::pair(10.0f, 7.0f), {2, 0}}) {
        fan.SetCircleRadius(radius);
        EXPECT_NEAR(Length(filter.GetMesh()->vertices[0]), radius, 1e-4f);
        EXPECT_NEAR(Length(filter.GetMesh()->vertices[1]), inner, 1e-4f);
    }
}

TEST_F(SceneTest, RenderersGetMaterialsOfTheirOwn) {
    Node& node = Node::Make("sprite");
    auto& sprite = node.Add<SpriteRenderer>();
    // Set before the brightness is added, which then doubles red, green and blue but not alpha.
    sprite.GetMaterial().SetColor({0.25f, 0.5f, 1, 0.5f});
    node.Add<BloomBrightness>();
    auto& sheet = Author<SheetAnimator>(node, R"({"sheet": [2, 2]})");
    Step(1);
    EXPECT_EQ(sprite.GetMaterial().GetColor(), Color({0.5f, 1, 2, 0.5f}));
    std::vector<Vec2> cells;
    for (int i = 0; i < 4; ++i) {
        cells.push_back(sprite.GetMaterial().GetTextureOffset());
        sheet.SheetAnimation();
    }
    // The first step has already moved on to the second cell; from there x runs before y, and
    // after the last cell it starts over.
    EXPECT_EQ(cells, std::vector<Vec2>({{0.5f, 0}, {0, 0.5f}, {0.5f, 0.5f}, {0, 0}}));
}

TEST_F(SceneTest, SizesOfNothingAreReportedAndReplaced) {
    LogCapture log;
    Node& bolt = Node::Make("bolt");
    bolt.Add<LineRenderer>();
    auto& lightning = Author<Lightning>(bolt, R"({"vertexDistance": 0})");
    Node& sprite = Node::Make("sprite");
    sprite.Add<SpriteRenderer>();
    auto& sheet = Author<SheetAnimator>(sprite, R"({"sheet": [0, 4]})");
    Step(2);
    EXPECT_EQ(lightning.GetLineVertexList().size(), 2u);
    EXPECT_EQ(sheet.sheet, Int2(1, 4));
    EXPECT_NE(log.GetErrors().find("bolt: vertexDistance"), std::string::npos) << log.GetErrors();
    EXPECT_NE(log.GetErrors().find("sprite: a sheet"), std::string::npos) << log.GetErrors();
}

TEST_F(SceneTest, ASecondPictureIsLaidOverAnImageAndStays) {
    Node& node = Node::Make("image");
    auto& image = node.Add<Image>();
    auto& blender = node.Add<RedBlender>();
    // The second round clears destSprite, and the texture laid over the image must stay. The cast
    // gives both entries one type, which the braced list needs.
    for (Sprite* picture : {&Texture::GetSpot(), static_cast<Texture*>(nullptr)}) {
        blender.destSprite = picture;
        Step(1);
        EXPECT_EQ(image.GetMaterial()->GetTexture("_ColorTex"), &Texture::GetSpot());
    }
}

TEST_F(SceneTest, ATrailFadesOnceItIsOnItsOwn) {
    Node& bullet = Node::Make("bullet");
    Node& node = Node::Make("trail", &bullet);
    auto& trail = node.Add<TrailRenderer>();
    node.Add<TrailFadeout>();
    node.SetLocalPosition({0, 0, 2});
    node.Add<DepthOffsetConstraint>();
    Step(101);
    bullet.SetPosition({0, 0, 7});
    Step(1);
    // Following the parent would put it at 9.
    EXPECT_EQ(node.GetPosition().z, 2);
    node.SetParent(nullptr);
    // 101 frames of 0.02 s less 0.1 make 1.92, set as the parent goes, with no frame in between.
    EXPECT_NEAR(trail.time, 101 * 0.02f - 0.1f, 1e-3f);
}

} // namespace Zorvan::Runtime
