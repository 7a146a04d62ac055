#pragma once

#include <vector>

#include "earlier/affixes/Affix.h"
#include "earlier/skills/Magic.h"

namespace Zorvan::Game::Earlier {

// The affixes that answer an event of their parent or of its owner.

/// Undoes its owner's death and plays its item's spell on the parent. Its item is used up after so many times.
class EscapeDeadAffix : public FunctionAffix {
    ZORVAN_CLASS(EscapeDeadAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override;
    void DetachAll() override { Detach(parent); }
    void EscapeDead(Damage* damage);

private:
    int _itemUseCount = 0; ///< 0 for no limit.
    int useCount = 0;
};

/// From this cost on, a MagicCostAffix's entry has this value.
struct CostCondition {
    float costValue = 0;
    float propertyValue = 0;

    static void Describe(RecordBuilder<CostCondition>& record);
};

/// Makes a stat of its parent depend on what the last cast has cost.
class MagicCostAffix : public FunctionAffix {
    ZORVAN_CLASS(MagicCostAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override;
    void DetachAll() override { Detach(parent); }
    void AffectCost(CostArg arg);

private:
    std::vector<ChargeTarget> _costTypes;
    AuthoredProperty<float> _property;
    std::vector<CostCondition> _costValues; ///< The last one that is reached counts.
    CostValueType _valueType = CostValueType::value;
};

/// When the hero casts a treasure with a full meter, the other treasures go off with it.
class TreasureUnionCastAffix : public FunctionAffix {
    ZORVAN_CLASS(TreasureUnionCastAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override;
    void DetachAll() override { Detach(parent); }
    void UnionCast(Skill* cast);

private:
    bool isCasting = false; ///< The casts that it causes must not cause more.
};

} // namespace Zorvan::Game::Earlier
