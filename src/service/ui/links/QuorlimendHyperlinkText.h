#pragma once

#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pointer.h"

namespace Quorlimend::UI {

/// The rectangle of one letter, as the node of its label sees it.
struct ClickAreas {
    float xMin = 0, xMax = 0, yMin = 0, yMax = 0;
};

/// One link of a QuorlimendHyperlinkText.
struct HyperlinkInfo {
    /// The first corner of the link's first letter in the mesh, and the corner behind its last letter.
    int startIndex = 0, endIndex = 0;
    /// Both stand as they were written: the text keeps its tags, the address its quotes.
    std::string linkText, linkUrl;
    std::vector<ClickAreas> clickAreas;
};

/// A plain label that shows <a href=...>...</a> as colored text and tells when such a link is clicked.
class QuorlimendHyperlinkText : public Zorvan::Label, public Zorvan::ClickHandler {
    ZORVAN_CLASS(QuorlimendHyperlinkText, Zorvan::Label)
public:
    using HrefClickEvent = Zorvan::Event<const HyperlinkInfo&>;

    HrefClickEvent onHrefClick;

    /// The links in the order of the text. Their click areas follow whenever the mesh is built.
    const std::vector<HyperlinkInfo>& GetHrefInfos() const { return hrefInfos; }
    /// The color shows from the next change of the label on. Its opacity is ignored.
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
    /// The text that is drawn: each anchor has become a color tag.
    std::string colorAddedStr;
    std::string colorStartStr = "<color=#4376e2>";

    /// Counts the corners that a text adds to the mesh. Blanks and the tags that the label follows add none.
    int CountCorners(const std::string& text) const;
};

} // namespace Quorlimend::UI
