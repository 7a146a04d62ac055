/*
 * Tests the notes in pictures.json, which give pictures their pivot, scale, border, parts and
 * grid, and what happens to pictures that are damaged or missing. The fixture writes three good
 * pictures of 8 by 4 pixels, a broken one and the notes into a temporary folder, then adds that
 * folder to the assets. The tests load from there and compare both the sprites and the logged
 * errors.
 */
#include "engine/render/PictureNotes.h"

#include <fstream>

#include "RenderTest.h"
#include "TemporaryFolder.h"

namespace Zorvan {

namespace {

class PictureNotesTest : public RenderTest {
protected:
    const TemporaryFolder folder;

    PictureNotesTest() {
        // The entry "units/" applies to the pictures below that folder, and the entry for mage.png
        // replaces its pivot. The part "lost" starts at 6 and is 4 wide, so it ends at 10, beyond
        // the 8 pixels of the picture.
        folder.Write("pictures.json", R"({
            "units/mage.png": {"pivot": [0.5, 0], "parts": {"wand": [2, 1, 4, 2], "lost": [6, 0, 4, 4]}},
            "units/": {"pixelsPerUnit": 8, "pivot": [0.5, 0.25], "border": 2},
            "strip.png": {"grid": [4, 2], "pivt": [0, 0]}
        })");
        std::filesystem::create_directory(folder / "units");
        for (const char* name : {"units/mage.png", "units/orc.png", "strip.png"})
            Picture(Int2(8, 4), Red).SavePng(folder / name);
        folder.Write("broken.png", "not a picture");
        Assets::AddFolder(folder.GetPath());
    }
};

} // namespace

TEST_F(PictureNotesTest, LongerPathsAddToWhatShorterOnesSay) {
    LogCapture log;
    const auto* orc = Assets::Load<Sprite>("units/orc.png");
    ASSERT_TRUE(orc);
    EXPECT_EQ(orc->pivot, Vec2(0.5f, 0.25f));
    // At 8 pixels per unit, 8 by 4 pixels make 1 by 0.5 units. The wand below gets its scale from
    // the same folder entry: 4 by 2 pixels make 0.5 by 0.25.
    EXPECT_EQ(orc->GetSize(), Vec2(1, 0.5f));
    EXPECT_EQ(orc->border, (Sprite::Border{2, 2, 2, 2}));

    const auto* wand = Assets::Load<Sprite>("units/mage.png#wand");
    ASSERT_TRUE(wand);
    const auto* mage = Assets::Load<Sprite>("units/mage.png");
    EXPECT_EQ(mage->pivot, Vec2(0.5f, 0));
    EXPECT_EQ(wand->GetRect(), (Rect{2, 1, 4, 2}));
    EXPECT_EQ(wand->GetSize(), Vec2(0.5f, 0.25f));
    EXPECT_EQ(&wand->GetTexture(), mage);
    EXPECT_EQ(log.GetErrors(), "units/mage.png#lost: the part reaches beyond the picture, which is 8 by 4 pixels\n");

    ASSERT_TRUE(Assets::Load<Texture>("strip.png"));
    // A grid of 4 by 2 cuts the picture into cells of 2 by 2 pixels, numbered from 0 by rows from
    // the top. Cell 5 is the second of the lower row, so it starts at x 2 and y 0.
    EXPECT_EQ(Assets::Load<Sprite>("strip.png#5")->GetRect(), (Rect{2, 0, 2, 2}));
    EXPECT_NE(log.GetErrors().find("pictures.json:4: strip.png.pivt: there is no such field"), std::string::npos)
        << log.GetErrors();
}

TEST_F(PictureNotesTest, DamagedPixelsAreReportedOnceAndLeaveTheSize) {
    std::ifstream file(folder / "strip.png", std::ios::binary);
    std::string bytes(std::istreambuf_iterator<char>(file), {});
    // Skipping the four letters of the chunk name, this overwrites the start of the compressed
    // pixels. The header before it stays whole, so the size of 8 by 4 can still be read.
    bytes.replace(bytes.find("IDAT") + 4, 4, "junk");
    folder.Write("units/smudge.png", bytes);

    LogCapture log;
    const auto* smudge = Assets::Load<Texture>("units/smudge.png");
    ASSERT_TRUE(smudge);
    EXPECT_EQ(smudge->GetVisibleRect(), (Rect{0, 0, 8, 4}));
    EXPECT_GT(smudge->GetPagePart().width, 0);
    // One line in the log, although two calls asked about the picture.
    EXPECT_EQ(std::ranges::count(log.GetErrors(), '\n'), 1);
    EXPECT_NE(log.GetErrors().find("smudge.png: not a picture that can be read"), std::string::npos);
}

TEST_F(PictureNotesTest, WhatIsMissingOrBrokenIsSeenAndSaidOnce) {
    for (const char* name : {"none.png", "broken.png"}) {
        LogCapture log;
        folder.Write("chest.json", R"({"components": [{"type": "SpriteRenderer", "sprite": ")" + std::string(name) +
                                       R"(", "size": [2, 2]}]})");
        // Both rounds use the path chest.json, so without clearing, the second would get the chest
        // loaded in the first.
        Assets::Clear();
        const Node* chest = Assets::Load<Node>("chest.json");
        ASSERT_TRUE(chest);
        Instantiate(*chest).DestroyAfter(0);
        Draw();
        // Black is the empty background, so another color shows that something visible is drawn in
        // place of the picture.
        EXPECT_NE(At(0.5f, 0.5f), Black) << name;
        const std::string errors = log.GetErrors();
        EXPECT_NE(errors.find(name), std::string::npos) << errors;
        EXPECT_EQ(std::count(errors.begin(), errors.end(), '\n'), 1) << errors;
    }
}

} // namespace Zorvan
