/*
 * Checks labels and icons by the quads they build, without drawing them. Four vertices belong to
 * each visible letter, so letter n begins at vertex 4 * n; corner 0 is the upper left one and
 * corner 2 the lower right one, with y growing upwards. Tests ask for the mesh or the size
 * straight after a change, with no frame between, and so rely on the label bringing itself up to
 * date.
 */
#include "engine/ui/Label.h"
#include "TemporaryFolder.h"
#include "UiTest.h"
#include "engine/core/Describe.h"
#include "engine/render/Texture.h"
#include "engine/ui/ContentFitter.h"
#include "engine/ui/RichLabel.h"

namespace Zorvan {
namespace {

class LabelTest : public UiTest {
protected:
    // Kind is the label class to test; its place is 400 wide, the width at which long lines break.
    template<class Kind> Kind& MakeLabel(const std::string& text) {
        auto& label = MakeImage("Text", *canvas, {0, 0}, {400, 100}).GetNode().template Add<Kind>();
        label.SetText(text);
        return label;
    }
};

TEST_F(LabelTest, PlainLabelHasFourCornersForEachCharacterThatIsSeen) {
    struct Case {
        const char* text;
        std::size_t seen;
    };
    // Spaces, line breaks and understood tags make no quads: "ab c\nd" has 4. A tag that is not
    // understood counts letter by letter, so "<color=red>" gives 11 and the x makes 12.
    const Case cases[] = {
        {"ab c\nd", 4},         {"<color=#FF0000>a</color> <b>b</b>", 2},
        {"1 < 2 <u>x</u>", 11}, // underlining is not for plain ones: the tags are shown as they are written
        {"<color=red>x", 12},   {"", 0},
    };
    for (const Case& c : cases) EXPECT_EQ(MakeLabel<Label>(c.text).GetMesh().vertices.size(), c.seen * 4) << c.text;

    const auto& corners = MakeLabel<Label>("<color=#FF0000>a</color>b").GetMesh().vertices;
    EXPECT_LT(corners[0].position.x, corners[2].position.x);
    EXPECT_GT(corners[0].position.y, corners[2].position.y);
    EXPECT_EQ(corners[0].color, (Color{1, 0, 0, 1}));
    // Vertex 4 is the first corner of b, which stands behind the closing tag.
    EXPECT_NE(corners[4].color, corners[0].color);
}

/// Shows its text louder than it was given.
class LoudLabel final : public Label {
    ZORVAN_CLASS(LoudLabel, Label)
public:
    // Relies on SetText marking the mesh dirty. The shown text is made anew here, before the mesh
    // is next built from GetShownText, while GetText keeps the plain one.
    void MarkMeshDirty() override {
        Label::MarkMeshDirty();
        loudText = GetText() + "!!";
    }

protected:
    std::string GetShownText() const override { return loudText; }

private:
    std::string loudText;
};

ZORVAN_REGISTER(LoudLabel);

TEST_F(LabelTest, SubclassesMayShowAnotherText) {
    auto& label = MakeLabel<LoudLabel>("a");
    // "a!!" has three letters of four corners.
    EXPECT_EQ(label.GetMesh().vertices.size(), 12u);
    EXPECT_EQ(label.GetText(), "a");
}

TEST_F(LabelTest, LinksAreFoundUnderTheFinger) {
    auto& label = MakeLabel<RichLabel>("read <u><link=\"https://a.example\">the <b>news</b></link></u> now");
    label.SetAlignment(Alignment::Left);
    // The lines under the words come after the letters: one for each stretch of one kind.
    EXPECT_EQ(label.GetMesh().vertices.size(), (14 + 2) * 4u);
    // Takes the middle between two opposite corners of a letter and turns it into a world point,
    // as a finger would hit it. The mesh is fetched on each call because a new text rebuilds it.
    auto at = [&](std::size_t letter) {
        const auto& corners = label.GetMesh().vertices;
        const Vec2 middle = (corners[letter * 4].position + corners[letter * 4 + 2].position) / 2.0f;
        return label.FindLink(Vec2(label.GetNode().ToWorldPoint(Vec3(middle, 0))));
    };
    // Without spaces the letters are read 0 to 3, the 4 to 6, news 7 to 10 and now 11 to 13. So 4
    // and 10 are the ends of the link, and 0 and 11 lie outside it.
    EXPECT_EQ(at(0), -1);
    EXPECT_EQ(at(4), 0);
    EXPECT_EQ(at(10), 0);
    EXPECT_EQ(at(11), -1);
    EXPECT_EQ(label.GetLinkId(0), "https://a.example");
    EXPECT_EQ(label.GetLinkText(0), "the news");

    // Wraps the text before its tags are read, so the link it adds works like a written one.
    struct Numbered : TextPreprocessor {
        std::string Preprocess(const std::string& text) override { return "<link=1>" + text + "</link>"; }
    };
    label.SetPreprocessor(std::make_unique<Numbered>());
    label.SetText("abc");
    EXPECT_EQ(at(2), 0);
    EXPECT_EQ(label.GetLinkId(0), "1");
}

TEST_F(LabelTest, GrowsWithItsText) {
    auto& label = MakeLabel<Label>("one");
    label.GetNode().Add<ContentFitter>();
    // The fitter has set the height to that of one line, the measure for the checks below.
    const float line = label.GetUiRect().GetSize().y;
    label.SetText("one\ntwo\nthree");
    EXPECT_GT(label.GetUiRect().GetSize().y, line * 2);
    // One word without a gap, so it must be broken inside the word.
    label.SetText(std::string(200, 'm'));
    EXPECT_GT(label.GetUiRect().GetSize().y, line * 2) << "long lines are broken";
    EXPECT_EQ(label.GetUiRect().GetSize().x, 400);
}

TEST_F(LabelTest, TheMarginMovesTheTextAndCountsInItsSize) {
    auto& label = MakeLabel<Label>("one");
    label.SetAlignment(Alignment::TopLeft);
    const Vec2 corner = label.GetMesh().vertices[0].position, size = label.Measure(0);
    label.SetMargin({.left = 10, .right = 4, .top = 6, .bottom = 1});
    // 10 from the left and 6 down, which is negative as y grows upwards. The size gains both
    // sides: 10 + 4 and 6 + 1.
    EXPECT_EQ(label.GetMesh().vertices[0].position, corner + Vec2(10, -6));
    EXPECT_EQ(label.Measure(0), size + Vec2(14, 7));
}

TEST_F(LabelTest, AFontMayHaveAColorAndNameAFaceOfItsFile) {
    const TemporaryFolder folder;
    Assets::AddFolder(folder.GetPath());
    folder.Write("red.json", R"({"type": "Font", "color": "#ff0000"})");
    auto& label = MakeLabel<Label>("a<color=#00FF00>b</color>");
    label.color = {1, 1, 1, 0.5f};
    label.SetFont(Assets::Load<Font>("red.json"));
    // The font's red colours the letter that has no tag, and the label's half alpha still applies.
    // The tag of b replaces the red instead of being multiplied with it, which would give black.
    EXPECT_EQ(label.GetMesh().vertices[0].color, (Color{1, 0, 0, 0.5f}));
    EXPECT_EQ(label.GetMesh().vertices[4].color, (Color{0, 1, 0, 0.5f}));

    // In this collection the faces from 5 on give all letters one width.
    folder.Write("mono.json", R"({"type": "Font", "files": [{"face": 5, "file": "NotoSansCJK-Regular.ttc"}]})");
    Font* mono = Assets::Load<Font>("mono.json");
    const float narrow = mono->GetGlyph('i', {}).advance;
    // i and m are equally wide only in a font of fixed width.
    EXPECT_EQ(narrow, mono->GetGlyph('m', {}).advance);
    EXPECT_GT(narrow, Font::GetDefault().GetGlyph('i', {}).advance);
    Assets::Clear();
}

TEST_F(LabelTest, AnIconThatTrimsFillsItsPlaceWithWhatCanBeSeen) {
    Picture picture(Int2(8));
    // The two pixels span columns 2 to 5 and rows 4 to 5, a box of 4 by 2.
    picture.At(2, 4) = picture.At(5, 5) = {255, 255, 255, 255};
    const auto texture = std::make_unique<Texture>(std::move(picture));
    Image& icon = MakeImage("Icon", *canvas, {0, 0}, {100, 100});
    icon.SetSprite(texture.get());
    icon.keepsAspect = true;
    icon.trims = true;
    Quads mesh;
    icon.BuildMesh(mesh);
    // The box is twice as wide as high, so in a place of 100 by 100 it becomes 100 by 50, from -50
    // to 50 across and from 25 to -25 down.
    EXPECT_EQ(mesh.vertices[0].position, Vec2(-50, 25));
    // In eighths of the picture: columns 2 to 6 give 0.25 to 0.75, rows 6 to 4 give 0.75 to 0.5.
    EXPECT_EQ(mesh.vertices[0].texture, Vec2(0.25f, 0.75f));
    EXPECT_EQ(mesh.vertices[2].texture, Vec2(0.75f, 0.5f));
}

} // namespace
} // namespace Zorvan
