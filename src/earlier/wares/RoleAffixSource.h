#pragma once

#include <string>
#include <vector>

#include "earlier/wares/RoleAffixValue.h"
#include "engine/content/Assets.h"
#include "framework/actors/SourceComponent.h"

namespace Zorvan::Game::Earlier {

class RoleAffixGenerator;

/// One kind of bonus that wares can have, such as more strength.
class RoleAffixSource : public SourceComponent {
    ZORVAN_CLASS(RoleAffixSource, SourceComponent)
public:
    // The ranks that the bonuses of new armor have, and by how much upgrades raise the ranks. Nothing uses
    // upgradeSubRankLow and upgradeSubRankHigh.
    static constexpr int baseMainRank = 100, baseSubRankLow = 72, baseSubRankHigh = 128;
    static constexpr int upgradeMainRank = 25, upgradeSubRankLow = 18, upgradeSubRankHigh = 32, upgradeFullRank = 50;

    std::string key; ///< The key of the attribute that the bonus changes.
    /// The weight of this bonus when bonuses are picked at random. A larger weight makes it more frequent.
    int prior = 100;
    /// Whether the bonus is a whole or a real number. Content calls this field "_type".
    PropertyType type = PropertyType::integer;
    PropertyOp operation = PropertyOp::add;

    virtual void Init(RoleAffixGenerator& generator) { _roleAffixGenerator = &generator; }
    /// Creates a bonus of this kind for a ware.
    virtual Ref<RoleAffixValue> Spawn(Ware& ware, int rank);
    /// Returns by how much a bonus of the given rank raises its attribute.
    float GetRankValue(int rank) const { return _rankBase + _rankCoeff * static_cast<float>(rank); }

    /// Returns the name of the bonus's attribute as the player sees it. Empty until Init.
    std::string GetKeyText() const;
    virtual std::string GetValueText() const { return {}; }
    /// Returns a line of text with the name of the attribute, and with the bonus's value at the given rank.
    std::string FillRankDescription(int rank) const;

private:
    float _rankBase = 0, _rankCoeff = 1;
    Ptr<RoleAffixGenerator> _roleAffixGenerator;
};

/// A bonus that gives a role points and doesn't raise an attribute. The rank decides how many points: rank 0 uses the
/// lower ends of `range` and levelGrow, and rank 100 the upper ends.
class ChargeRoleAffixSource : public RoleAffixSource {
    ZORVAN_CLASS(ChargeRoleAffixSource, RoleAffixSource)
public:
    RandInt range;
    /// How many points each level of the ware adds to the bonus. A bonus of rank 0 uses the lower end of this range,
    /// and a bonus of rank 100 the upper end.
    RandFloat levelGrow;

    Ref<RoleAffixValue> Spawn(Ware& ware, int rank) override;
    std::string GetValueText() const override { return range.ToString(); }
};

/// A list of possible bonuses, from which some are picked for a new ware. It consists of the RoleAffixSources on this
/// node and those in _affixSources.
class RoleAffixGenerateData : public SourceComponent {
    ZORVAN_CLASS(RoleAffixGenerateData, SourceComponent)
public:
    std::vector<Ptr<RoleAffixSource>> affixes; ///< All possible bonuses of the list. Empty until Init.

    void Init(RoleAffixGenerator& generator);
    /// Returns the last RoleAffixSource in the list that has the given key, or null.
    RoleAffixSource* GetItem(const std::string& key) const;

private:
    std::vector<Ptr<RoleAffixSource>> _affixSources;
};

/// The kinds of bonuses by which the player can sort a list of armor.
class RoleAffixSourceList : public Asset {
    ZORVAN_CLASS(RoleAffixSourceList, Asset)
public:
    std::vector<Ptr<RoleAffixSource>> affixSources;
};

} // namespace Zorvan::Game::Earlier
