#pragma once

#include <string>

#include "framework/texts/CultureText.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// How the lines of what is kept at home are written: a main attribute, a further one, the dungeon level, a stack.
struct FCultivateItemAttributeFormat {
    CultureText main, sub, dungeon, craftStack;
    static void Describe(RecordBuilder<FCultivateItemAttributeFormat>& record);
};

/// The fixed sentences of item and attribute descriptions.
class SentenceDefineAsset : public DataAsset {
    ZORVAN_CLASS(SentenceDefineAsset, DataAsset)
public:
    /// That of the game instance.
    static SentenceDefineAsset* Get();

    /// Stands where there is nothing to name.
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
    /// The title of the hero's sheet.
    const CultureText& GetBattleAttribute() const { return _battleAttribute; }
    /// Follows a value that was raised.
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
