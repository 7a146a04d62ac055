/*
 * Shows anchors as colored text and detects clicks through one rectangle per letter. Marking the
 * mesh dirty replaces the anchors by color tags and counts the vertex range of each link. Building
 * the mesh turns these ranges into rectangles, against which a click is tested. The ranges fit
 * only as long as CountCorners skips the same characters for which the mesh has no vertices.
 */
#include "service/ui/links/QuorlimendHyperlinkText.h"

#include <algorithm>
#include <cstdio>

#include "engine/core/Describe.h"
#include "engine/core/Text.h"

namespace Quorlimend::UI {

using namespace Zorvan;

ZORVAN_FIELDS(QuorlimendHyperlinkText, onHrefClick);

void QuorlimendHyperlinkText::SetHyperLinkColorHtml(const Color& color) {
    const auto toByte = [](float channel) -> unsigned char {
        // Clamping keeps the result between 0 and 255, so it fits into a byte: 0.2 gives 51, and
        // 1.5 gives 255.
        return RoundToInt(std::clamp(channel, 0.0f, 1.0f) * 255);
    };
    char tag[sizeof "<color=#RRGGBB>"];
    std::snprintf(tag, sizeof tag, "<color=#%02hhX%02hhX%02hhX>", toByte(color.r), toByte(color.g), toByte(color.b));
    colorStartStr = tag;
}

void QuorlimendHyperlinkText::MarkMeshDirty() {
    static const Pattern anchor(R"((?s)<a href=([^>\n\s]+)>(.*?)(</a>))");
    Label::MarkMeshDirty();
    hrefInfos.clear();
    colorAddedStr.clear();
    const std::string& written = GetText();
    std::size_t readPosition = 0;
    for (const Pattern::Match& match : anchor.FindAll(written)) {
        HyperlinkInfo link{.linkText = match.groups[2], .linkUrl = match.groups[1], .clickAreas = {}};
        colorAddedStr += written.substr(readPosition, match.begin - readPosition) + colorStartStr;
        // Counts over the whole text built so far, color tags included. If the label reads tags,
        // "Hi " before a link "ok" gives a start of 2 * 4 = 8 and an end of 4 * 4 = 16.
        link.startIndex = CountCorners(colorAddedStr);
        colorAddedStr += link.linkText;
        link.endIndex = CountCorners(colorAddedStr);
        colorAddedStr += colorEndStr;
        hrefInfos.push_back(std::move(link));
        readPosition = match.end;
    }
    // Adds the text after the last link. Without links, this is the whole text.
    colorAddedStr += written.substr(readPosition);
}

int QuorlimendHyperlinkText::CountCorners(const std::string& text) const {
    static const Pattern drawn(R"([^\s\p{Z}])");
    std::size_t letters = 0;
    for (const MarkedRun& run : ReadMarkup(text, ReadsTags() ? GetTags() : MarkupTags::None).runs)
        letters += drawn.FindAll(run.text).size();
    return static_cast<int>(letters) * perCharVerCount;
}

void QuorlimendHyperlinkText::BuildMesh(Quads& mesh) {
    Label::BuildMesh(mesh);
    const auto& corners = mesh.vertices;
    for (HyperlinkInfo& link : hrefInfos) {
        link.clickAreas.clear();
        // The mesh can have fewer vertices than were counted. The limit here and the loop
        // condition keep the corner indices inside the mesh.
        const std::size_t end = std::min(static_cast<std::size_t>(link.endIndex), corners.size());
        for (auto first = static_cast<std::size_t>(link.startIndex); first + perCharVerCount <= end;
             first += perCharVerCount) {
            // Relies on the order of the corners in a quad: the first is the upper left one, the
            // third the lower right one.
            const auto upperLeft = corners[first].position, lowerRight = corners[first + 2].position;
            link.clickAreas.push_back({upperLeft.x, lowerRight.x, lowerRight.y, upperLeft.y});
        }
    }
}

void QuorlimendHyperlinkText::OnPointerClick(const PointerEvent& event) {
    // After MarkMeshDirty, the links have no click areas until BuildMesh has run, so the mesh is
    // requested before the test.
    GetMesh();
    const Vec2 point = GetUiRect().ToLocalPoint(event.position);
    const auto isHit = [&](const ClickAreas& area) {
        return area.xMin < point.x && point.x < area.xMax && area.yMin < point.y && point.y < area.yMax;
    };
    // Iterates over a copy, since a listener may change the text and so also the links.
    for (const HyperlinkInfo& link : std::vector(hrefInfos))
        if (std::ranges::any_of(link.clickAreas, isHit)) onHrefClick.Invoke(link);
}

} // namespace Quorlimend::UI
