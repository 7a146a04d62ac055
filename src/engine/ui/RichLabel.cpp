/*
 * Passes the label's text through an optional preprocessor and looks up links in the marked text.
 * FindLink yields the index that GetLinkId and GetLinkText take.
 */
#include "engine/ui/RichLabel.h"

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_REGISTER(RichLabel);

void RichLabel::SetPreprocessor(std::unique_ptr<TextPreprocessor> value) {
    preprocessor = std::move(value);
    MarkMeshDirty();
}

std::string RichLabel::GetShownText() const { return preprocessor ? preprocessor->Preprocess(GetText()) : GetText(); }

int RichLabel::FindLink(Vec2 screenPoint) {
    GetMesh(); // updates the positions of the letters
    const Vec2 point = GetUiRect().ToLocalPoint(screenPoint) - GetOrigin();
    const float size = GetFontSize();
    for (const TextLayout::Letter& letter : GetLayout().GetLetters()) {
        // With a font size of 20, the box begins 6 below the letter's origin and is 26 high.
        const Rect box{letter.origin.x, letter.origin.y - size * 0.3f, letter.advance, size * 1.3f};
        const int link = GetMarkedText().runs[letter.run].link;
        if (link >= 0 && box.Contains(point)) return link;
    }
    return -1;
}

// An index out of range, such as -1, makes `at` throw.
std::string RichLabel::GetLinkId(int link) { return GetMarkedText().links.at(static_cast<std::size_t>(link)); }

std::string RichLabel::GetLinkText(int link) {
    std::string text;
    // Tags inside a link split it into several runs, which are joined here.
    for (const MarkedRun& run : GetMarkedText().runs)
        if (run.link == link) text += run.text;
    return text;
}

} // namespace Zorvan
