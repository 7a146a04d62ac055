#pragma once

#include "earlier/affixes/Affix.h"
#include "earlier/skills/SkillGroupId.h"

namespace Zorvan::Game::Earlier {

/// Gives one of the hero's skill groups more slots for upgrades.
class SkillSpaceAffix : public FunctionAffix {
    ZORVAN_CLASS(SkillSpaceAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;
    void DetachAll() override { SetExtraSpace(0); }
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;

private:
    int _space = 1;
    SkillGroupId _group = SkillGroupId::mainSpell;

    void SetExtraSpace(int value);
};

} // namespace Zorvan::Game::Earlier
