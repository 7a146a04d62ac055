#pragma once

#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pointer.h"

namespace Quorlimend::UI {

/// The rectangle of one letter, in the coordinates of the label's node.
struct ClickAreas {
    float xMin = 0, xMax = 0, yMin = 0, yMax = 0;
};

/// One link of a QuorlimendHyperlinkText.
struct HyperlinkInfo {
    /// The vertices of the link's text in the mesh: the index of the first vertex, and the index after the last vertex.
    int startIndex = 0, endIndex = 0;
    /// The text and the address of the link as the author has written them, including tags and quotes.
    std::string linkText, linkUrl;
    std::vector<ClickAreas> clickAreas; ///< The rectangles of the link's letters, in which clicks are detected.
};

/// A plain label that shows <a href=...>...</a> as colored text and reports clicks on it.
class QuorlimendHyperlinkText : public Zorvan::Label, public Zorvan::ClickHandler {
    ZORVAN_CLASS(QuorlimendHyperlinkText, Zorvan::Label)
public:
    using HrefClickEvent = Zorvan::Event<const HyperlinkInfo&>;

    HrefClickEvent onHrefClick;

    /// Returns the links in the order of the text. Their click areas are updated whenever the mesh is built. The game
    /// never calls this.
    const std::vector<HyperlinkInfo>& GetHrefInfos() const { return hrefInfos; }
    /// Sets the color of links. The color's opacity is ignored. Links that are shown already keep their color until the
    /// label changes.
    void SetHyperLinkColorHtml(const Zorvan::Color& color);

    void MarkMeshDirty() override;
    void OnPointerClick(const Zorvan::PointerEvent& event) override;
    std::string GetShownText() const override { return colorAddedStr; }

protected:
    void BuildMesh(Zorvan::Quads& mesh) override;

private:
    static constexpr int perCharVerCount = 4;
    static constexpr std::string_view colorEndStr = "</color>";

    std::vector<HyperlinkInfo> hrefInfos;
    /// The text that is drawn, in which color tags have replaced the link tags.
    std::string colorAddedStr;
    std::string colorStartStr = "<color=#4376e2>";

    /// Returns the number of mesh vertices for a text. Spaces and markup tags have none.
    int CountCorners(const std::string& text) const;
};

} // namespace Quorlimend::UI
