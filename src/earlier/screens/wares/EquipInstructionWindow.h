#pragma once

#include "earlier/Forward.h"
#include "earlier/screens/menus/SkillInstruction.h"
#include "earlier/screens/wares/InstructionWindowBase.h"

namespace Zorvan {
class AnyLabel;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

/// Explains equipment on three tabs: what it is, its attributes, and its potential or a weapon's promotion. With other
/// texts it explains roles and the gacha too.
class EquipInstructionWindow : public InstructionWindowBase {
    ZORVAN_CLASS(EquipInstructionWindow, InstructionWindowBase)
public:
    /// Opens it. The ware may be null.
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
