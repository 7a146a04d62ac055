#pragma once

#include "game/spells/FlipbookSpell.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

/// A condition that holds while the sum of its attributes is above 0.01. A card can make it true by adding an attribute
/// to it.
class AttributeSluiceLeaf : public WithProcedure<SpellConditionNativeLeaf, FFlipbookProcedure>, public IAttachmentPort {
    ZORVAN_CLASS(AttributeSluiceLeaf, WithProcedure<SpellConditionNativeLeaf, FFlipbookProcedure>)
public:
    bool CanUse(FProbe* probe = nullptr) override { return sluiceAttributeLeaf->GetValue(probe) > 0.01f; }
    void Play(FProbe* probe) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;

private:
    AccumulateExpressLeaf* sluiceAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// The attributes that an AttributeSluiceLeaf has from the start.
struct FAttributeSluiceData {
    std::vector<Ptr<AffixSourceBranch>> affixes;

    static void Describe(RecordBuilder<FAttributeSluiceData>& record);
};

/// Creates conditions that a card can make true by adding an attribute to them.
class AttributeSluiceSourceBranch : public CaseSpellConditionSourceBranch {
    ZORVAN_CLASS(AttributeSluiceSourceBranch, CaseSpellConditionSourceBranch)
public:
    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FAttributeSluiceData sluiceData;
};

} // namespace Zorvan::Game
