/*
 * Loads nodes and materials from JSON, draws them, and compares the log with the exact text
 * expected. The first test writes one large scene that uses many component types together and must
 * cause no error at all. The other two make one mistake each, a wrong vertex number and a wrong
 * layer name, and expect a single line that says where it is.
 */
#include "RenderTest.h"
#include "TemporaryFolder.h"

namespace Zorvan {

TEST_F(RenderTest, ContentCanAuthorAllThatIsSeen) {
    const TemporaryFolder folder;
    Picture(Int2(8, 8), White).SavePng(folder / "white.png");
    folder.Write("ghost.json", R"({
        "type": "Material", "blending": "add", "lit": false, "floats": {"_FlashStrength": 1},
        "colors": {"_FlashColor": "#ff0000"}, "vectors": {"_Scroll": [0, 0, 1, 0]}, "textures": {"_MainTex": "white.png"}
    })");
    // The references are of several kinds: "white.png" and "ghost.json" name assets, "#Lamp" names
    // a child, and "#all" names the root itself, whose Mask the sprite renderer uses.
    folder.Write("all.json", R"({
        "components": [
            {"type": "Camera", "orthographicSize": 6, "viewport": [0, 0, 1, 1], "letterboxed": false, "order": 2,
             "backgroundColor": "#102030"},
            {"type": "PixelPerfectCamera"},
            {"type": "PositionConstraint", "sources": [{"node": "#Lamp", "weight": 2}], "offset": [0, 0, 0], "active": true},
            {"type": "Mask", "sprite": "white.png", "size": [4, 4]},
            {"type": "SpriteRenderer", "sprite": "white.png", "color": "#ffffff80", "flipX": true, "flipY": true,
             "size": [1, 2], "fill": "slice", "material": "ghost.json", "sortingLayer": "Effect", "sortingOrder": 3,
             "mask": "#all"},
            {"type": "LineRenderer", "points": [[0, 0], [1, 1]], "startWidth": 1, "endWidth": 0.5, "startColor": "#ffffff",
             "endColor": "#000000", "inWorld": false}
        ],
        "children": [
            {"name": "Lamp", "components": [
                {"type": "Light", "kind": "point", "color": "#ffcc88", "strength": 0.8, "radius": 3, "glow": 0.2},
                {"type": "Shadow", "size": [1, 0.5], "offset": [0, 0.1], "strength": 0.4},
                {"type": "ParticleSystem", "shape": "circle", "area": [1, 1], "life": [1, 2], "gravity": [0, -1]},
                {"type": "ParticleRenderer", "sprites": ["white.png"], "stretch": 0.1}]},
            {"name": "Sign", "components": [
                {"type": "WorldText", "text": "Inn", "size": 0.5, "color": "#ffffff", "outlineColor": "#000000",
                 "outline": 0.1},
                {"type": "TrailRenderer", "time": 1, "pointDistance": 0.1, "startWidth": 1, "endWidth": 0,
                 "startColor": "#ffffff", "endColor": "#ffffff00", "emitting": true}]}
        ]
    })");
    Assets::AddFolder(folder.GetPath());
    LogCapture log;
    const Node* all = Assets::Load<Node>("all.json");
    ASSERT_TRUE(all);
    const Node& copy = Instantiate(*all);
    // Several frames are drawn so that particles, the trail and the constraint also run, and
    // errors that appear only while updating or drawing reach the log.
    for (int i = 0; i < 5; ++i) Draw();
    EXPECT_EQ(log.GetErrors(), "");
    // The reference "#all" has to lead to the Mask of the copy. If it still led to the loaded
    // original, moving the mask of the copy would not affect its sprite.
    EXPECT_EQ(copy.Get<SpriteRenderer>()->mask, copy.Get<Mask>()) << "the copy's own";
    // A color written without alpha, as "#ff0000" in the material, is opaque.
    EXPECT_EQ(Assets::Load<Material>("ghost.json")->GetColor("_FlashColor"), (Color{1, 0, 0, 1}));
}

TEST_F(RenderTest, ATriangleWithoutAllItsCornersGetsOneLine) {
    const TemporaryFolder folder;
    // The first triangle is complete; the second names vertex 3000000 where the numbers run from 0
    // to 2. The components stand here directly under their type names, without a list.
    folder.Write("kite.json", R"({
        "MeshFilter": {"mesh": {"vertices": [[0, 0], [0, 1], [1, 0]], "triangles": [0, 1, 2, 0, 1, 3000000]}},
        "MeshRenderer": {}
    })");
    Assets::AddFolder(folder.GetPath());
    LogCapture log;
    Instantiate(*Assets::Load<Node>("kite.json"));
    Draw();
    // The comparison is exact, so a second report while drawing would fail the test as well.
    EXPECT_EQ(log.GetErrors(), "/kite: mesh: a triangle names the vertex 3000000, but there are 3\n");
}

TEST_F(RenderTest, AnUnknownSortingLayerNamesTheKnownOnes) {
    LogCapture log;
    AddSprite(MakeTexture(Int2(1), White)).SetSortingLayer("Widgets");
    // The complaint comes from setting the layer, before anything is drawn, and "/sprite" is the
    // path of the node that AddSprite makes.
    EXPECT_EQ(log.GetErrors(), "/sprite: there is no sorting layer \"Widgets\"; there are: Floor, Shadow, Default, "
                               "Effect, Widget\n");
}

} // namespace Zorvan
