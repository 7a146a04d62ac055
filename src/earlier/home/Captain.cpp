/*
 * Shows the captain at home and earns wisdom over time. Init writes the animation parameters, and
 * SetAlive writes them again each time he is shown. The routine started in OnStart runs in an
 * endless loop beside this and isn't stopped by SetAlive.
 */
#include "earlier/home/Captain.h"

#include "earlier/characters/BodyCollider.h"
#include "earlier/effects/EffectPlayer.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/screens/menus/EarlierHomeWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/shell/HomeGameMode.h"
#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "game/common/RuntimeConstant.h"
#include "game/screens/home/RoleStateView.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(Captain, _cultivatingSpeed, _cultivationEffectPlayer, wisdomRecoverSpan);

void Captain::Init() {
    HomeCharacter::Init();
    // Must come before WriteAnimation, which does nothing without an animator.
    model.GetComponents(*this);
    WriteAnimation();
}

void Captain::OnStart() { wisdomRecoverTask.Start(TickRecoverWisdom()); }

void Captain::SetAlive(bool value) {
    SetEnabled(value);
    if (body) body->SetActive(value);
    if (bodyCollider) bodyCollider->SetCollision(value);
    if (value) WriteAnimation(); // An animator loses its parameters while it is hidden.
}

void Captain::WriteAnimation() {
    if (!model.animator) return;
    model.animator->SetInteger(CharacterAnimationId::move, 0);
    model.animator->SetFloat(CharacterAnimationId::idleSpeed, _cultivatingSpeed);
}

void Captain::SpawnCultivationEffect(Node* slot) {
    if (!_cultivationEffectPlayer) return;
    cultivationEffectPlayerCom = &Instantiate(*_cultivationEffectPlayer, slot);
    cultivationEffectPlayerCom->Play();
}

Routine Captain::TickRecoverWisdom() {
    for (;;) {
        // The wait comes first, so with a span of 12 the points arrive after 12, 24 and 36
        // seconds. A changed span counts from the next round.
        co_await RealSeconds(wisdomRecoverSpan);
        if (PlayerInventory* inventory = PlayerInventory::GetMain()) inventory->AddWisdom(1);
        // Wisdom is added even if there is no home window to refresh.
        if (const HomeGameMode* home = HomeGameMode::GetMain(); home && home->canvas)
            home->canvas->homeWindow->_roleState->Refresh();
    }
}

} // namespace Zorvan::Game::Earlier
