#pragma once

#include <string>
#include <vector>

#include "earlier/wares/RoleAffixValue.h"
#include "engine/content/Assets.h"
#include "framework/actors/SourceComponent.h"

namespace Zorvan::Game::Earlier {

class RoleAffixGenerator;

/// Describes a kind of bonus that wares can have.
class RoleAffixSource : public SourceComponent {
    ZORVAN_CLASS(RoleAffixSource, SourceComponent)
public:
    // The ranks with which the affixes of armor begin, and by which upgrades raise them.
    static constexpr int baseMainRank = 100, baseSubRankLow = 72, baseSubRankHigh = 128;
    static constexpr int upgradeMainRank = 25, upgradeSubRankLow = 18, upgradeSubRankHigh = 32, upgradeFullRank = 50;

    std::string key;                           ///< The attribute.
    int prior = 100;                           ///< Its weight when affixes are picked.
    PropertyType type = PropertyType::integer; ///< Content calls it "_type".
    PropertyOp operation = PropertyOp::add;

    virtual void Init(RoleAffixGenerator& generator) { _roleAffixGenerator = &generator; }
    virtual Ref<RoleAffixValue> Spawn(Ware& ware, int rank);
    float GetRankValue(int rank) const { return _rankBase + _rankCoeff * static_cast<float>(rank); }

    /// Returns the name of the attribute; it is empty until Init.
    std::string GetKeyText() const;
    virtual std::string GetValueText() const { return {}; }
    /// Returns a line with the attribute's name and its value at a rank.
    std::string FillRankDescription(int rank) const;

private:
    float _rankBase = 0, _rankCoeff = 1;
    Ptr<RoleAffixGenerator> _roleAffixGenerator;
};

/// Describes a gift of points. The rank says where in the two ranges it lies, as a percentage.
class ChargeRoleAffixSource : public RoleAffixSource {
    ZORVAN_CLASS(ChargeRoleAffixSource, RoleAffixSource)
public:
    RandInt range;
    RandFloat levelGrow; ///< What each level of the ware adds.

    Ref<RoleAffixValue> Spawn(Ware& ware, int rank) override;
    std::string GetValueText() const override { return range.ToString(); }
};

/// Holds the sources from which one list of a ware's affixes is picked: those on its node, and those that it names.
class RoleAffixGenerateData : public SourceComponent {
    ZORVAN_CLASS(RoleAffixGenerateData, SourceComponent)
public:
    std::vector<Ptr<RoleAffixSource>> affixes; ///< Empty until Init.

    void Init(RoleAffixGenerator& generator);
    /// Returns the last source with that key, or null.
    RoleAffixSource* GetItem(const std::string& key) const;

private:
    std::vector<Ptr<RoleAffixSource>> _affixSources;
};

/// Lists the affixes by which the player can sort armor.
class RoleAffixSourceList : public Asset {
    ZORVAN_CLASS(RoleAffixSourceList, Asset)
public:
    std::vector<Ptr<RoleAffixSource>> affixSources;
};

} // namespace Zorvan::Game::Earlier
