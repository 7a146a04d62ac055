/*
 * Draws small scenes on the hidden screen and checks the colors of single points, given in units
 * of the world. The view is 16 by 9 units with the origin in the middle, so the tests lay out
 * their shapes by simple sums. A change to a node, renderer or material shows after the next Draw,
 * which runs a frame and reads the screen back. The cases cover order, placement, materials,
 * masks, light, lines, texts, and how pictures share memory and draw calls.
 */
#include "RenderTest.h"
#include "engine/render/Light.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/WorldText.h"

namespace Zorvan {

TEST_F(RenderTest, WhatIsInFrontFollowsLayerThenOrderThenDepthThenTheFloor) {
    struct Place {
        const char* layer = "Default";
        int order = 0;
        Vec3 position = Vec3(0);
    };
    struct Case {
        const char* name;
        Place front, behind;
    };
    // In the first three cases the next weaker rule would decide the other way, which shows which
    // one is stronger: "Effect" wins with order -5 against 5, order 1 wins although it lies
    // deeper, and depth -0.1 wins although it stands higher on the floor. The smaller z is the
    // nearer.
    const Case cases[] = {
        {"layer beats order", {"Effect", -5}, {"Default", 5}},
        {"order beats depth", {"Default", 1, Vec3(0, 0, 5)}, {"Default", 0, Vec3(0, 0, -5)}},
        {"the nearer depth", {"Default", 0, Vec3(0, 0.5f, -0.1f)}, {"Default", 0, Vec3(0, -0.5f, 0)}},
        {"far negative depth", {"Default", 0, Vec3(0, 0, -10)}, {"Default", 0, Vec3(0, 0, -9)}},
        {"the lower on the floor", {"Default", 0, Vec3(0, -0.5f, 0)}, {"Default", 0, Vec3(0, 0.5f, 0)}},
    };
    Texture &red = MakeTexture(Int2(4), Red), &green = MakeTexture(Int2(4), Green);
    // Each case runs twice, with the front sprite made first and then last, so the order of
    // creation cannot produce the right picture by luck.
    for (const Case& c : cases)
        for (bool isFrontFirst : {true, false}) {
            std::vector<SpriteRenderer*> made;
            for (bool isFront : {isFrontFirst, !isFrontFirst}) {
                const Place& place = isFront ? c.front : c.behind;
                SpriteRenderer& renderer = *made.emplace_back(&AddSprite(isFront ? red : green, place.position));
                renderer.SetSortingLayer(place.layer);
                renderer.sortingOrder = place.order;
            }
            Draw();
            EXPECT_THAT(At(0, 0), LooksLike(Red)) << c.name;
            // The next round draws at the same place, so these sprites must be gone at once.
            for (SpriteRenderer* renderer : made) renderer->GetNode().DestroyNow();
        }

    // Two that stand alike keep their order, also when one was switched off for a while.
    SpriteRenderer& older = AddSprite(green);
    // Red is made later and lies in front. Switching the older sprite off and on must not make it
    // count as the newer one.
    AddSprite(red);
    older.SetEnabled(false);
    Draw();
    older.SetEnabled(true);
    Draw();
    EXPECT_THAT(At(0, 0), LooksLike(Red));
}

TEST_F(RenderTest, ASpriteIsHeldAtItsPivotAndTurnsWithItsNode) {
    Texture& texture = MakeHalves(Red, Blue);
    // With the pivot at the left edge, a width of 4 at x 1 covers 1 to 5: red up to 3, blue
    // beyond.
    texture.pivot = Vec2(0, 0.5f);
    SpriteRenderer& renderer = AddSprite(texture, Vec3(1, 0, 0), Vec2(4, 2));
    Draw();
    EXPECT_THAT(At(0.5f, 0), LooksLike(Black));
    EXPECT_THAT(At(2, 0), LooksLike(Red));
    EXPECT_THAT(At(4, 0), LooksLike(Blue));

    // Flipping mirrors about the pivot, not the middle, so the sprite now covers -3 to 1, with red
    // next to the pivot.
    renderer.isFlippedX = true;
    Draw();
    EXPECT_THAT(At(0, 0), LooksLike(Red));
    EXPECT_THAT(At(-2, 0), LooksLike(Blue));

    // Facing left is half a turn about the up axis.
    renderer.isFlippedX = false;
    renderer.GetNode().SetRotation(FromEuler(Vec3(0, 180, 0)));
    Draw();
    EXPECT_THAT(At(0, 0), LooksLike(Red));
    EXPECT_THAT(At(-2, 0), LooksLike(Blue));

    renderer.sprite = nullptr;
    Draw();
    EXPECT_THAT(At(0, 0), LooksLike(Black));
}

TEST_F(RenderTest, SlicedBordersKeepTheirSizeAndTilesRepeat) {
    Texture& texture = MakeHalves(Red, Blue);
    texture.pixelsPerUnit = 4; // two units wide
    // Two pixels at 4 per unit keep each side border 0.5 units wide. The middle stretches over the
    // remaining 7 units, and its halves still meet at 0.
    texture.border = {2, 0, 2, 0};
    SpriteRenderer& renderer = AddSprite(texture, Vec3(0), Vec2(8, 1));
    renderer.fill = SpriteFill::Slice;
    Draw();
    EXPECT_THAT(At(-3.8f, 0), LooksLike(Red));
    EXPECT_THAT(At(-0.5f, 0), LooksLike(Red));
    EXPECT_THAT(At(0.5f, 0), LooksLike(Blue));

    renderer.fill = SpriteFill::Tile;
    Draw();
    // Tiles are 2 units wide and start at -4, so red and blue take turns with every unit.
    for (float x : {-3.5f, -1.5f, 0.5f, 2.5f}) EXPECT_THAT(At(x, 0), LooksLike(Red)) << x;
    for (float x : {-2.5f, -0.5f, 1.5f, 3.5f}) EXPECT_THAT(At(x, 0), LooksLike(Blue)) << x;
}

TEST_F(RenderTest, ACopyOfAMaterialChangesOnlyItsOwner) {
    Texture& white = MakeTexture(Int2(4), White);
    auto* shared = new Material;
    Assets::Add("shared", *shared);
    shared->SetColor({0.5f, 0.5f, 0.5f, 1});
    SpriteRenderer &own = AddSprite(white, Vec3(-3, 0, 0)), &other = AddSprite(white, Vec3(3, 0, 0));
    own.SetMaterial(shared);
    other.SetMaterial(shared);
    // GetMaterial gives this renderer a copy of its own, so the flash does not reach the other
    // sprite, which uses the same shared material.
    own.GetMaterial().SetColor("_FlashColor", {1, 0, 0, 1});
    own.GetMaterial().SetFloat("_FlashStrength", 1);
    Draw();
    EXPECT_THAT(At(-3, 0), LooksLike(Red));
    EXPECT_THAT(At(3, 0), LooksLike(Gray));
    // Setting the shared material again drops the copy together with its flash.
    own.SetMaterial(shared);
    Draw();
    EXPECT_THAT(At(-3, 0), LooksLike(Gray));
}

TEST_F(RenderTest, MaterialsMoveRepeatAndOverlayTextures) {
    struct Case {
        const char* name;
        std::function<void(Material&)> change;
        /// At the quarters of the picture.
        std::array<Pixel, 4> expected;
    };
    Texture &overlay = MakeTexture(Int2(4), Green), &texture = MakeHalves(Red, Blue);
    // The points at -3, -1, 1 and 3 are the middles of the four quarters. An offset of 0.5 begins
    // at the blue half and wraps round to red. Scale 2 fits the picture in twice, and scale 0.5
    // with offset 0.5 shows its right half alone.
    const Case cases[] = {
        {"plain", [](Material&) {}, {Red, Red, Blue, Blue}},
        {"offset", [](Material& m) { m.SetTextureOffset(Vec2(0.5f, 0)); }, {Blue, Blue, Red, Red}},
        {"twice", [](Material& m) { m.SetTextureScale(Vec2(2, 1)); }, {Red, Blue, Red, Blue}},
        {"one of two parts",
         [](Material& m) {
             m.SetTextureScale(Vec2(0.5f, 1));
             m.SetTextureOffset(Vec2(0.5f, 0));
         },
         {Blue, Blue, Blue, Blue}},
        {"scrolled for two seconds",
         [](Material& m) { m.SetVector("_Scroll", Vec4(0, 0, 0.25f, 0)); },
         {Blue, Blue, Red, Red}},
        {"overlaid", [&](Material& m) { m.SetTexture("_ColorTex", &overlay); }, {Green, Green, Green, Green}},
    };
    // The scrolling case moves by 0.25 a second, so two seconds shift it by 0.5, and it looks like
    // the case with that offset.
    Material::SetGlobalFloat("_UnscaledTime", 2);
    SpriteRenderer& renderer = AddSprite(texture, Vec3(0), Vec2(8, 4));
    for (const Case& c : cases) {
        // Without this the changes of one case would carry over into the next.
        renderer.SetMaterial(nullptr);
        c.change(renderer.GetMaterial());
        Draw();
        for (int i = 0; i < 4; ++i)
            EXPECT_THAT(At(static_cast<float>(i * 2 - 3), 0), LooksLike(c.expected[static_cast<std::size_t>(i)]))
                << c.name << " " << i;
    }
}

TEST_F(RenderTest, ADyeChangesOnlyTheMarkedColors) {
    const Pixel brightMark{244, 154, 193, 255}, mark{158, 0, 93, 255}, skin{230, 180, 150, 255},
        steel{120, 130, 140, 255};
    struct Case {
        Pixel before, after;
    };
    // A marked color keeps its largest and smallest channel, and the dye decides where they go.
    // With blue, {158, 0, 93} becomes {0, 0, 158} and {244, 154, 193} becomes {154, 154, 244}.
    // Skin, steel and plain red are not marked and stay.
    const Case cases[] = {
        {mark, {0, 0, 158, 255}}, {brightMark, {154, 154, 244, 255}}, {skin, skin}, {steel, steel}, {Red, Red}};
    for (const Case& c : cases) {
        SpriteRenderer& renderer = AddSprite(MakeTexture(Int2(4), c.before));
        renderer.GetMaterial().SetColor("_DyeColor", {0, 0, 1, 1});
        Draw();
        EXPECT_THAT(At(0, 0), LooksLike(c.after));
        renderer.GetNode().DestroyNow();
    }
}

TEST_F(RenderTest, AddedLightShinesThroughAndHalfCoversHalf) {
    // The red sheet lies behind at z 1. Adding green to it gives {255, 255, 0}, while green at
    // half alpha takes half of each, {128, 128, 0}.
    AddSprite(MakeTexture(Int2(4), Red), Vec3(0, 0, 1), Vec2(8));
    Texture& green = MakeTexture(Int2(4), Green);
    AddSprite(green, Vec3(-2, 0, 0)).GetMaterial().blending = Blending::Add;
    AddSprite(green, Vec3(2, 0, 0)).color = {1, 1, 1, 0.5f};
    Draw();
    EXPECT_THAT(At(-2, 0), LooksLike(Pixel{255, 255, 0, 255}));
    EXPECT_THAT(At(2, 0), LooksLike(Pixel{128, 128, 0, 255}));
}

TEST_F(RenderTest, AMaskShowsOnlyWhatLiesInsideItWhereverItMoves) {
    Node& window = Node::Make("mask");
    auto& mask = window.Add<Mask>();
    mask.SetSize(Vec2(2));
    Texture& white = MakeTexture(Int2(4), White);
    // The sprite reaches from -5 to 5, so both tested points lie on it and the mask alone decides
    // which one shows.
    AddSprite(white, Vec3(0), Vec2(10, 2)).mask = &mask;
    AddSprite(white, Vec3(0, 3, 0), Vec2(10, 1));
    window.SetPosition(Vec3(-3, 0, 0));
    Draw();
    EXPECT_THAT(At(-3, 0), LooksLike(White));
    EXPECT_THAT(At(3, 0), LooksLike(Black));
    EXPECT_THAT(At(3, 3), LooksLike(White));
    window.SetPositionAndRotation(Vec3(3, 0, 0), RotationZ(45));
    Draw();
    EXPECT_THAT(At(-3, 0), LooksLike(Black));
    EXPECT_THAT(At(3, 0), LooksLike(White));
    // The point is 0.8 off the middle in both directions. An upright mask reaching 1 each way
    // would show it; turned by 45 degrees its corners reach 1.41 along the axes, and 0.8 + 0.8 =
    // 1.6 lies outside.
    EXPECT_THAT(At(3.8f, 0.8f), LooksLike(Black));
    window.SetActive(false);
    Draw();
    EXPECT_THAT(At(-3, 0), LooksLike(White)) << "with the mask switched off";
}

TEST_F(RenderTest, LightFallsOnTheFloorAndNotOnEffects) {
    Texture& white = MakeTexture(Int2(4), White);
    AddSprite(white, Vec3(-4, 0, 0)).SetSortingLayer("Floor");
    AddSprite(white, Vec3(4, 0, 0)).SetSortingLayer("Effect");
    Draw();
    EXPECT_THAT(At(-4, 0), LooksLike(White)) << "without lights";

    auto& dusk = Node::Make("dusk").Add<Light>();
    dusk.kind = LightKind::Everywhere;
    dusk.strength = 0.5f;
    Draw();
    // Once there is a light, the floor gets only what the lights give, half of white here. The
    // "Effect" layer keeps its full color.
    EXPECT_THAT(At(-4, 0), LooksLike(Gray));
    EXPECT_THAT(At(4, 0), LooksLike(White));

    Node& lamp = Node::Make("lamp");
    lamp.SetPosition(Vec3(-4, 0, 0));
    lamp.Add<Light>().color = {1, 0, 0, 1};
    Draw();
    // The red lamp adds to the dusk in the red channel alone, so green stays near 128.
    EXPECT_GT(At(-4, 0).r, 240);
    EXPECT_LT(At(-4, 0).g, 130);
}

TEST_F(RenderTest, LinesAndMeshesAreDrawnWhereTheirPointsLie) {
    auto& line = Node::Make("line").Add<LineRenderer>();
    line.SetPointCount(3);
    line.SetPoint(0, Vec3(-6, 3, 0));
    line.SetPoint(1, Vec3(0, 3, 0));
    line.SetPoint(2, Vec3(0, 0, 0));
    // The color runs along the whole length of 6 + 3 = 9 units. Near the start green is still
    // almost full; at (0, 0.2), 8.8 units along, about a fiftieth of it is left.
    line.endColor = {1, 0, 0, 1};

    Node& node = Node::Make("mesh");
    node.SetPosition(Vec3(4, 0, 0));
    auto mesh = MakeRef<Mesh>();
    mesh->vertices = {Vec3(-1, -1, 0), Vec3(-1, 1, 0), Vec3(1, -1, 0)};
    mesh->triangles = {0, 1, 2};
    node.Add<MeshFilter>().SetMesh(mesh);
    node.Add<MeshRenderer>().GetMaterial().SetColor({0, 1, 0, 1});
    Draw();
    EXPECT_GT(At(-5.9f, 3).g, 240);
    EXPECT_THAT(At(-3, 2), LooksLike(Black));
    EXPECT_LT(At(0, 0.2f).g, 20);
    // The corners lie at (3, -1), (3, 1) and (5, -1), so the slanted edge passes through (4, 0),
    // with this point below it and the next one above.
    EXPECT_THAT(At(3.5f, -0.5f), LooksLike(Green));
    EXPECT_THAT(At(4.5f, 0.5f), LooksLike(Black));
}

TEST_F(RenderTest, TextsStandInTheSceneWithAnOutline) {
    auto& text = Node::Make("text").Add<WorldText>();
    text.text = "III";
    text.size = 6;
    text.color = {1, 0, 0, 1};
    text.outlineColor = {0, 0, 1, 1};
    Draw();
    int reds = 0, blues = 0;
    for (int y = 0; y < 90; ++y)
        for (int x = 0; x < 160; ++x) {
            // Counting colored pixels over the whole screen leaves the exact place and shape of
            // the letters open. The fill alone gives red and the outline alone gives blue.
            reds += screen.At(x, y).r > 200;
            blues += screen.At(x, y).b > 200;
        }
    EXPECT_GT(reds, 100);
    EXPECT_GT(blues, 50);
}

TEST_F(RenderTest, PicturesAndOwnMaterialsCostNoCalls) {
    std::vector<Texture*> textures;
    for (int i = 0; i < 20; ++i) textures.push_back(&MakeTexture(Int2(4), White));
    // The places run from -7 to 7 and from -2 to 1, all within the view, so all 600 are counted.
    // With 20 pictures and 600 colored materials, at most 6 calls means that neither a picture nor
    // a material may need a call of its own.
    for (int i = 0; i < 600; ++i)
        AddSprite(*textures[static_cast<std::size_t>(i % 20)], Vec3(i % 15 - 7, i / 150 - 2, 0))
            .GetMaterial()
            .SetColor({static_cast<float>(i) / 600, 0, 0, 1});
    Step();
    EXPECT_EQ(Graphics::GetStatistics().renderers, 600);
    EXPECT_LE(Graphics::GetStatistics().drawCalls, 6);
}

TEST_F(RenderTest, PicturesSurviveTheGrowthOfTheirMemory) {
    AddSprite(MakeTexture(Int2(16), Green), Vec3(-4, 0, 0));
    // The green picture is drawn once before the large ones arrive, so it already has its place in
    // memory when that has to grow, and must still be found afterwards.
    Draw();
    for (int i = 0; i < 3; ++i) AddSprite(MakeTexture(Int2(1100), Blue), Vec3(0), Vec2(1));
    AddSprite(MakeTexture(Int2(5000, 30), Red), Vec3(4, 0, 0)); // larger than any page
    Draw();
    EXPECT_THAT(At(-4, 0), LooksLike(Green));
    EXPECT_THAT(At(0, 0), LooksLike(Blue));
    EXPECT_THAT(At(4, 0), LooksLike(Red));
}

} // namespace Zorvan
