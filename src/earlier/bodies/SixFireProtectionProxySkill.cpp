/*
 * Each frame, the device's mana decides whether the shield item is used against the boss's burst,
 * and it also drives the bar and the ball's sprite. Receive drains the mana, and Recover refills
 * it on the timer that StartRecover sets going. Init has to come first, because OnFrame does
 * nothing until the item has been created from its template.
 */
#include "earlier/bodies/SixFireProtectionProxySkill.h"

#include "earlier/bosses/SixFireAIController.h"
#include "earlier/items/Item.h"
#include "earlier/monsters/Monster.h"
#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Scenes.h"
#include "game/screens/PercentBar.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(SixFireProtectionProxySkill) {
    ZORVAN_OPTIONAL(_manaLose, _manaRecover, _recoverTickSpan, _energyBar, _ball, _validBallColor);
    ZORVAN_REQUIRED(_protectionGun);
}

void SixFireProtectionProxySkill::Init() {
    ProxySkill::Init();
    // The ball's initial sprite stands for the unusable state, so it is saved before OnFrame
    // replaces it.
    if (_ball) _inValidBallColor = _ball->sprite;
    if (_energyBar) _energyBar->SetValue(mana);
    if (!_protectionGun) return;
    protectionGun = &Instantiate(*_protectionGun, &GetNode());
    protectionGun->SetOwner(GetOwner());
    protectionGun->Init();
}

bool SixFireProtectionProxySkill::IsBossBursting() const { return sixFireAttack && sixFireAttack->IsBursting(); }

void SixFireProtectionProxySkill::OnFrame() {
    if (!protectionGun) return;
    if (_energyBar) _energyBar->SetValue(mana);
    if (_ball) _ball->sprite = CanUse() ? _validBallColor : _inValidBallColor;
    if (!sixFireAttack) return;
    // If mana runs low during a burst, neither branch runs: Use is no longer called, but Cancel
    // waits for the end of the burst.
    if (!IsBossBursting())
        protectionGun->Cancel();
    else if (CanUse())
        protectionGun->Use();
}

void SixFireProtectionProxySkill::Receive(Damage& damage) {
    const auto* monster = Zorvan::Cast<Monster>(damage.GetOwner());
    if (!monster || monster->monsterType != MonsterType::boss) return;
    // With the default loss of 10, a hit at 60 mana leaves 50, which CanUse already rejects.
    if (const Skill* attack = damage.GetCreater()->skill; attack && attack->GetId() == 0) mana.Add(-_manaLose);
}

void SixFireProtectionProxySkill::StartRecover() {
    recoverTask.InvokeRepeating([this] { Recover(); }, _recoverTickSpan, _recoverTickSpan);
}

void SixFireProtectionProxySkill::Recover() {
    if (!IsBossBursting()) mana.Add(_manaRecover);
}

} // namespace Zorvan::Game::Earlier
