#pragma once

#include "tree/ammo/Buff.h"
#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

class FighterBranch;

/// The share of its speed that a slowed fighter keeps; each level of the spell takes the same share again.
class SlowAttributeLeaf : public AttributeLeaf {
    ZORVAN_CLASS(SlowAttributeLeaf, AttributeLeaf)
public:
    float GetValue(FProbe* probe = nullptr) override;
    void SetSlow(const BuffLeaf* value, float perLevel) {
        buff = value;
        keptPerLevel = perLevel;
    }

private:
    const BuffLeaf* buff = nullptr;
    float keptPerLevel = 1;
};

/// Takes speed from a fighter and gives it back.
class SlowAffixLeaf : public AffixLeaf {
    ZORVAN_CLASS(SlowAffixLeaf, AffixLeaf)
public:
    void Attach(FProbe* probe) override;
    void Detach(FProbe* probe) override;
    SlowAttributeLeaf* GetOperand() const { return operand; }

private:
    SlowAttributeLeaf* operand = New<SlowAttributeLeaf>();
    Ptr<FighterBranch> slowed;
};

/// Lies on a fighter and slows it down. Laid on again it gets stronger, up to its highest level, and lasts anew.
class SlowLeaf : public BuffLeaf {
    ZORVAN_CLASS(SlowLeaf, BuffLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Refresh(FProbe* probe = nullptr) override;
    void Finished(FProbe* probe) override;

private:
    SlowAffixLeaf* affix = New<SlowAffixLeaf>();
};

class SlowBranch : public BuffConcreteBranch {
    ZORVAN_CLASS(SlowBranch, BuffConcreteBranch)
public:
    void Edit() override;
    void Construct() override;

private:
    friend class SlowLeaf;
    SlowLeaf* leaf = New<SlowLeaf>();
    float duration = 3, keptPerLevel = 0.7f;
    FBuffStackDefine* stack = New<FBuffStackDefine>();
};

} // namespace Zorvan::Game
