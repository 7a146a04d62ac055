/*
 * Looks up a buff on a hero, reads its price from its spells, and ends it with or without its last
 * effect.
 */
#include "earlier/screens/battle/RerollBuff.h"

#include <cstdlib>

#include "earlier/attacks/ChargeSpell.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/buffs/Buff.h"
#include "earlier/buffs/BuffHandler.h"
#include "earlier/heroes/Hero.h"

namespace Zorvan::Game::Earlier {

Buff* RerollBuff::Find(Hero* hero, const Buff* source) {
    const BuffHandler* buffs = hero && source ? hero->proxySkill->buffHandler.Get() : nullptr;
    return buffs ? buffs->Find(source) : nullptr;
}

int RerollBuff::GetPrice(const Buff& buff) {
    const auto* charge = buff.FindProcedureSpell<StoneChargeSpell>();
    // Only the size of the charge counts: both -30 and 30 give a price of 30. Without such a spell
    // the price is 0.
    return charge ? std::abs(charge->GetValue()) : 0;
}

void RerollBuff::Use(Buff* buff) {
    const Ptr<Buff> used = buff;
    // Must come before Discard, which only kills the buff.
    if (used) used->Defect(used->GetAttachTarget());
    Discard(used);
}

void RerollBuff::Discard(Buff* buff) {
    if (buff) buff->Kill();
}

} // namespace Zorvan::Game::Earlier
