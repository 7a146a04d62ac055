/*
 * Ends buffs on a body after a delay. Affect picks the body and starts the timer. Erase then looks
 * up the matching buffs, first by template and then by category, and Remove ends each one and can
 * also drop its dependents from the handler.
 */
#include "earlier/buffs/BuffEraser.h"

#include <algorithm>

#include "earlier/bodies/ProxySkill.h"
#include "earlier/buffs/Buff.h"
#include "earlier/buffs/BuffHandler.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(BuffEraser, _buffs, _buffCategories, _delay, _immediateEraseChild, _attachOwner);

void BuffEraser::Affect(Skill* target, Vec3, const Quat&, Vec3) {
    const Ptr<Skill> carrier = target && !_attachOwner ? target : GetProxy();
    eraseTask.Stop();
    eraseTask.Invoke([this, carrier] { Erase(carrier); }, _delay.Get());
}

void BuffEraser::Erase(Skill* target) {
    const Skill* carrier = target ? target->GetProxy() : nullptr;
    const Ref<BuffHandler> handler = carrier ? carrier->buffHandler : nullptr;
    if (!handler) return;
    // Find returns a single buff, so each template entry removes at most one copy, while a
    // category below removes every match.
    for (const Buff* source : _buffs)
        if (Buff* buff = handler->Find(source)) Remove(*buff, *handler);
    for (const BuffCategory category : _buffCategories) {
        const auto isOfCategory = [&](const Buff& buff) {
            return std::ranges::count(buff.buffCategories, category) > 0;
        };
        for (Buff* buff : handler->FindAll(isOfCategory)) Remove(*buff, *handler);
    }
}

void BuffEraser::Remove(Buff& buff, BuffHandler& buffHandler) {
    buff.Dead();
    if (_immediateEraseChild) buffHandler.RemoveAll([&](const Buff& other) { return other.parentBuff == &buff; });
}

} // namespace Zorvan::Game::Earlier
