#pragma once

#include "earlier/Forward.h"
#include "earlier/screens/menus/SkillInstruction.h"
#include "earlier/screens/wares/InstructionWindowBase.h"

namespace Zorvan {
class AnyLabel;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

/// Explains equipment to the player on three tabs. The same class explains roles and the gacha, in windows with other
/// texts.
class EquipInstructionWindow : public InstructionWindowBase {
    ZORVAN_CLASS(EquipInstructionWindow, InstructionWindowBase)
public:
    /// Opens the window and explains the kind of equipment that `ware` belongs to. If `ware` is null, shows the texts
    /// for armor.
    void ShowInstruction(Ware* ware);
    void Refresh() override;

private:
    SkillInstruction _weaponInstruction, _equipInstruction, _propertyInstruction, _potentialInstruction;
    SkillInstruction _promoInstruction;
    Ptr<AnyLabel> _equipButtonText, _propertyButtonText, _potentialButtonText;
    Ptr<SkillInstructionPanel> _equipInstructionPanel, _propertyInstructionPanel, _potentialInstructionPanel;
    Ptr<Ware> wareActor;
};

} // namespace Zorvan::Game::Earlier
