/*
 * Compares two wares by a chain of keys. CompareWare asks the subclass's CompareKey first and
 * turns to nextOrder only on a tie, so the first order in the chain weighs most. Each order
 * applies its own `invert`, which doesn't affect the orders after it.
 */
#include "earlier/wares/WareGroupOrder.h"

#include <utility>

#include "earlier/wares/RoleAffix.h"
#include "earlier/wares/SuiteSource.h"
#include "earlier/wares/SuiteWare.h"
#include "earlier/wares/WareSource.h"

namespace Zorvan::Game::Earlier {

// Inverting swaps the arguments. With levels 2 for x and 5 for y, the inverted comparison is 5
// against 2, which gives 1, so y comes first. An unordered result, such as from a NaN, counts as a
// tie.
int WareGroupOrder::CompareWare(const Ware& x, const Ware& y) const {
    const std::partial_ordering order = invert ? CompareKey(y, x) : CompareKey(x, y);
    if (std::is_lt(order)) return -1;
    if (std::is_gt(order)) return 1;
    return nextOrder ? nextOrder->CompareWare(x, y) : 0;
}

// Both wares must have a source, because it is dereferenced unchecked.
std::partial_ordering WareSourceGroupOrder::CompareKey(const Ware& x, const Ware& y) const {
    return x.source->GetNode().name <=> y.source->GetNode().name;
}

std::partial_ordering WareSuiteGroupOrder::CompareKey(const Ware& x, const Ware& y) const {
    const auto key = [](const Ware& ware) {
        const SuiteSource* suite = ware.source->suiteSource;
        const auto* piece = ware.As<SuiteWare>();
        // The pair compares the set first and the slot second. Wares without a set use 0, and
        // wares that aren't armor use the head slot.
        return std::pair(suite ? suite->sourceOrder : 0, piece ? piece->suiteGroupId : SuiteGroupId::head);
    };
    return key(x) <=> key(y);
}

std::partial_ordering WareLevelGroupOrder::CompareKey(const Ware& x, const Ware& y) const {
    // Level 3 with 4 steps sorts before level 4 with 0 steps, because steps count only within
    // equal levels.
    return std::pair(x.GetLevel(), x.GetSubLevel()) <=> std::pair(y.GetLevel(), y.GetSubLevel());
}

std::partial_ordering WareQualityGroupOrder::CompareKey(const Ware& x, const Ware& y) const {
    return x.GetQuality() <=> y.GetQuality();
}

std::partial_ordering WarePotentialGroupOrder::CompareKey(const Ware& x, const Ware& y) const {
    return x.GetPotential().max <=> y.GetPotential().max;
}

std::partial_ordering WareAffixGroupOrder::CompareKey(const Ware& x, const Ware& y) const {
    const auto valueOf = [&](const Ware& ware) {
        const RoleAffixValue* value = ware.roleAffix ? ware.roleAffix->GetAffixValue(key) : nullptr;
        // With -1, a ware without the bonus sorts before one whose bonus is 0, or after it if
        // `invert` is set.
        return value && value->GetProperty() ? value->GetProperty()->GetFloat() : -1.0f;
    };
    return valueOf(x) <=> valueOf(y);
}

} // namespace Zorvan::Game::Earlier
