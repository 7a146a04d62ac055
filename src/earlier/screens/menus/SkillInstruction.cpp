/*
 * Draws one page of instructions as a list of lines with an optional picture. The panel keeps its
 * own page, so Refresh can rebuild everything without the caller.
 */
#include "earlier/screens/menus/SkillInstruction.h"

#include "engine/core/Describe.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/RichLabel.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(SkillInstruction, name, instructions, categoryText, image, subIndices);

ZORVAN_DESCRIBE(SkillInstructionPanel) {
    ZORVAN_REQUIRED(_descriptionListView, _descriptionSource);
    ZORVAN_OPTIONAL(descriptionImageMargin, _descriptionImage);
}

void SkillInstructionPanel::SetInstruction(SkillInstruction value) {
    skillInstructionData = std::move(value);
    Refresh();
}

void SkillInstructionPanel::Refresh() {
    // Lines are appended below, so the old ones have to go first.
    Widgets::DestroyChildren(_descriptionListView);
    for (int index = 0; const CultureText& text : skillInstructionData.instructions) {
        const Node& line = Widgets::AddEntry(_descriptionSource, _descriptionListView);
        Widgets::ShowText(line.GetBelow<RichLabel>(), text.GetText());
        // The increment sits in the condition, so it runs once for every line. With subIndices
        // {2}, the third line loses its mark.
        if (std::ranges::count(skillInstructionData.subIndices, index++) > 0)
            Widgets::ShowText(line.GetBelow<Label>(), "");
    }
    Sprite* picture = skillInstructionData.image;
    Widgets::ShowItemIcon(picture, false, _descriptionImage, nullptr, nullptr);
    // The margin is hidden along with a missing picture.
    Widgets::SetShown(descriptionImageMargin, picture != nullptr);
}

} // namespace Zorvan::Game::Earlier
