#pragma once

#include <string>
#include <vector>

#include "framework/texts/CultureText.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

/// One page of a window that explains something to the player.
struct SkillInstruction {
    std::string name;                      ///< The name by which a window finds the page.
    std::vector<CultureText> instructions; ///< The text of the page. Each entry is one line.
    CultureText categoryText;              ///< The caption of the tab that shows the page.
    Ptr<Sprite> image;                     ///< The picture on the page. May be null.
    /// The indices of lines that continue the line before them. These lines don't begin with a bullet mark.
    std::vector<int> subIndices;

    static void Describe(RecordBuilder<SkillInstruction>& record);
};

/// Shows the lines and the picture of a SkillInstruction.
class SkillInstructionPanel : public Widget {
    ZORVAN_CLASS(SkillInstructionPanel, Widget)
public:
    /// Sets the instruction that the panel shows, and redraws the panel.
    void SetInstruction(SkillInstruction value);
    void Refresh() override;

private:
    Ptr<Node> _descriptionListView; ///< The parent node for the lines of text.
    Ptr<Node> descriptionImageMargin;
    Ptr<Image> _descriptionImage;
    /// The template for one line. It needs a RichLabel for the text, and a Label for the mark at the beginning.
    Ptr<Node> _descriptionSource;
    SkillInstruction skillInstructionData;
};

} // namespace Zorvan::Game::Earlier
