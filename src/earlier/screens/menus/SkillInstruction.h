#pragma once

#include <string>
#include <vector>

#include "framework/texts/CultureText.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

/// Holds one page of an instruction window.
struct SkillInstruction {
    std::string name;                      ///< The key by which a window finds it.
    std::vector<CultureText> instructions; ///< One for each line.
    CultureText categoryText;              ///< The caption of its tab.
    Ptr<Sprite> image;                     ///< May be null.
    std::vector<int> subIndices;           ///< The lines that continue the one before, and get no mark.

    static void Describe(RecordBuilder<SkillInstruction>& record);
};

/// Shows the lines and the picture of an instruction.
class SkillInstructionPanel : public Widget {
    ZORVAN_CLASS(SkillInstructionPanel, Widget)
public:
    /// Sets the instruction that the panel shows, and redraws it.
    void SetInstruction(SkillInstruction value);
    void Refresh() override;

private:
    Ptr<Node> _descriptionListView; ///< The lines are its children.
    Ptr<Node> descriptionImageMargin;
    Ptr<Image> _descriptionImage;
    Ptr<Node> _descriptionSource; ///< The template of a line: a rich label for the words, and a plain one for the mark.
    SkillInstruction skillInstructionData;
};

} // namespace Zorvan::Game::Earlier
