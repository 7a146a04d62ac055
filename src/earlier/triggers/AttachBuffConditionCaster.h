#pragma once

#include "earlier/buffs/BuffInfo.h"
#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

/// Casts on the carrier whenever one of certain buffs of its owner is attached or stacked.
class AttachBuffConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(AttachBuffConditionCaster, ConditionCaster)
public:
    void Init() override;
    void Attach(Skill* parent) override;
    void BuffCast(BuffInfo info);

private:
    std::vector<Ptr<Buff>> _buffs; ///< Templates.
    int _requestStack = 0;
    bool _childBuff = false;                   ///< The buff that its spell applies lasts as long as the one it answers.
    std::vector<BuffCategory> _buffCategories; ///< The buff that it answers gets these too.
    std::vector<Ptr<PropertyAffix>> _propertyAffixes;
};

} // namespace Zorvan::Game::Earlier
