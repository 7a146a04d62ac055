/*
 * Fills three tabs with instructions about equipment, choosing the texts by whether the ware is a
 * weapon. ShowInstruction stores the ware, opens the window and calls Refresh, which can also run
 * alone for the stored ware.
 */
#include "earlier/screens/wares/EquipInstructionWindow.h"

#include "earlier/wares/Ware.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "framework/widgets/TabView.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(EquipInstructionWindow) {
    ZORVAN_REQUIRED(_equipInstructionPanel, _propertyInstructionPanel, _potentialInstructionPanel);
    ZORVAN_OPTIONAL(_weaponInstruction, _equipInstruction, _propertyInstruction, _potentialInstruction);
    ZORVAN_OPTIONAL(_promoInstruction, _equipButtonText, _propertyButtonText, _potentialButtonText);
}

void EquipInstructionWindow::ShowInstruction(Ware* ware) {
    // Must be set before Refresh, which reads it to choose the texts.
    wareActor = ware;
    Open();
    Refresh();
}

void EquipInstructionWindow::Refresh() {
    auto show = [](const SkillInstruction& instruction, AnyLabel* caption, SkillInstructionPanel& panel) {
        Widgets::ShowText(caption, instruction.categoryText.GetText());
        panel.SetInstruction(instruction);
    };
    const bool isWeapon = Cast<WeaponWare>(wareActor);
    show(isWeapon ? _weaponInstruction : _equipInstruction, _equipButtonText, *_equipInstructionPanel);
    show(_propertyInstruction, _propertyButtonText, *_propertyInstructionPanel);
    // The third tab explains promotion for a weapon and potential for other equipment, in the same
    // panel and under the same button.
    show(isWeapon ? _promoInstruction : _potentialInstruction, _potentialButtonText, *_potentialInstructionPanel);
    // Each Refresh goes back to the start tab, whichever tab was open.
    _instructionTab->Active(_startTab);
}

} // namespace Zorvan::Game::Earlier
