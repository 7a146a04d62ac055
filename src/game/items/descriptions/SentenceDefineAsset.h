#pragma once

#include <string>

#include "framework/texts/CultureText.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// The formats of lines in descriptions: for the main attribute of equipment, for its other attributes, for attributes
/// in the hero's summary, and for the amount of a material.
struct FCultivateItemAttributeFormat {
    CultureText main, sub, dungeon, craftStack;

    static void Describe(RecordBuilder<FCultivateItemAttributeFormat>& record);
};

/// The sentences that several descriptions of items and attributes use.
class SentenceDefineAsset : public DataAsset {
    ZORVAN_CLASS(SentenceDefineAsset, DataAsset)
public:
    /// Returns the asset that the running game uses.
    static SentenceDefineAsset* Get();

    const CultureText& GetWandAttackSpeed() const { return _wandAttackSpeed; }
    const CultureText& GetWandAttackSpeedScale() const { return _wandAttackSpeedScale; }
    const CultureText& GetWandCooldown() const { return _wandCooldown; }
    const CultureText& GetWandCooldownScale() const { return _wandCooldownScale; }
    const CultureText& GetWandManaCost() const { return _wandManaCost; }
    const CultureText& GetAdvanceRuneAttach() const { return _advanceRuneAttach; }
    const CultureText& GetAdvanceRuneUpgrade() const { return _advanceRuneUpgrade; }
    const CultureText& GetElementRuneAttach() const { return _elementRuneAttach; }
    const CultureText& GetElementRuneSummary() const { return _elementRuneSummary; }
    const CultureText& GetElementRuneAffectWand() const { return _elementRuneAffectWand; }
    const CultureText& GetElementRuneHint() const { return _elementRuneHint; }
    /// Returns the title of the page that shows the attributes of a hero.
    const CultureText& GetBattleAttribute() const { return _battleAttribute; }
    /// Returns the arrow that is written between a current value and the value after an upgrade.
    const std::string& GetUpgradeMark() const { return _upgradeMark; }
    const FCultivateItemAttributeFormat& GetCultivateItemAttributeFormat() const {
        return _cultivateItemAttributeFormat;
    }

private:
    CultureText _noneText;
    CultureText _wandAttackSpeed, _wandAttackSpeedScale, _wandCooldown, _wandCooldownScale, _wandManaCost;
    CultureText _advanceRuneAttach, _advanceRuneUpgrade;
    CultureText _elementRuneAttach, _elementRuneSummary, _elementRuneAffectWand, _elementRuneHint;
    CultureText _battleAttribute;
    std::string _upgradeMark;
    FCultivateItemAttributeFormat _cultivateItemAttributeFormat;
};

} // namespace Zorvan::Game
