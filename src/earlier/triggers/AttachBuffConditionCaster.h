#pragma once

#include "earlier/buffs/BuffInfo.h"
#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

/// Casts its spell on a fighter whenever this caster's owner puts one of certain buffs on that fighter, or adds a stack
/// to such a buff.
class AttachBuffConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(AttachBuffConditionCaster, ConditionCaster)
public:
    void Init() override;
    void Attach(Skill* parent) override;
    void BuffCast(BuffInfo info);

private:
    std::vector<Ptr<Buff>> _buffs; ///< Templates of the buffs that trigger a cast.
    int _requestStack = 0;         ///< How many stacks a buff must have at least to trigger a cast.
    /// If true, the buff that this caster's spell applies ends together with the buff that has triggered the cast.
    bool _childBuff = false;
    std::vector<BuffCategory> _buffCategories; ///< Categories that are added to the buff that has triggered the cast.
    std::vector<Ptr<PropertyAffix>> _propertyAffixes; ///< Affixes that change this caster's own skill.
};

} // namespace Zorvan::Game::Earlier
