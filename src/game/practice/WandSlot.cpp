/*
 * Shows one wand of the player's mage and how far it has recovered. While no wand is known,
 * OnFrame searches again each frame, from the player's pawn through its mage to the wand with this
 * slot's number. The same search finds the cooldown that the shade then reads.
 */
#include "game/practice/WandSlot.h"

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "engine/ui/Image.h"
#include "game/practice/Mage.h"
#include "game/practice/WandBarrel.h"
#include "tree/base/ScriptLibraries.h"
#include "tree/pawn/RolePawn.h"
#include "tree/spell/Cooldown.h"
#include "tree/domain/DirectorScriptLibrary.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(WandSlot) {
    type.Field("number", &WandSlot::number);
    type.Field("icon", &WandSlot::icon);
    type.Field("shade", &WandSlot::shade);
}

void WandSlot::OnFrame() {
    if (!wand) FindWand();
    const CooldownLeaf* recovery = cooldown ? cooldown->GetLeaf() : nullptr;
    // Without a running recovery the fill is set to 0, so the shade does not keep its last amount.
    if (shade)
        shade->SetFillAmount(recovery && !recovery->IsCooldown() ? recovery->GetReverseProgress().GetFraction() : 0);
}

void WandSlot::FindWand() {
    const RolePawn* pawn = DirectorScriptLibrary::GetPlayerPawn();
    const auto* mage = pawn ? Cast<MageBranch>(pawn->GetRoleRoot()) : nullptr;
    wand = mage ? Cast<PracticeWandBranch>(mage->GetLeaf()->GetWand(number)) : nullptr;
    if (!wand) return;
    cooldown = wand->GetNode().GetBelow<CooldownBranch>();
    if (!icon) return;
    // FindWand runs only while `wand` is null, so a later change of the wand's icon does not reach
    // the slot.
    icon->SetSprite(wand->GetIcon());
    icon->GetNode().SetActive(true);
}

} // namespace Zorvan::Game
