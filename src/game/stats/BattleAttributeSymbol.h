/*
 * Gives one shared spelling to the names that tie formulas, attribute assets, rune modifiers and
 * description texts together. An operand or modifier reaches a bound attribute by carrying an
 * equal string, so changing a value here cuts the link to content that still uses the old
 * spelling. The constants are plain pointers: compare them with a std::string or std::string_view,
 * because == between two of them compares addresses.
 */
#pragma once

#include "tree/base/Names.h"

namespace Zorvan::Game {

/// The symbols of all battle attributes. Formulas bind attributes to these symbols, and description texts refer to
/// them.
struct FBattleAttributeSymbol {
    // Attacks
    static constexpr const char* damageIncrease = "damageIncrease";
    // CommonFormulaLeaf adds the lower end of an attack range under this symbol and the upper end
    // under `attackHigh`. DescribeAttackPower also accepts it, and then gives the power as a whole
    // number.
    static constexpr const char* attack = "attack";
    static constexpr const char* attackLow = "attackLow";
    static constexpr const char* attackHigh = "attackHigh";
    // AttackPowerSymbolOf falls back to this symbol when an operand's settings name no attribute.
    // In description texts it gives the power as a share.
    static constexpr const char* attackPower = "attackPower";
    static constexpr const char* attackPowerHigh = "attackPowerHigh";
    static constexpr const char* attackPlus = "attackPlus";
    static constexpr const char* attackSpeed = "attackSpeed";
    static constexpr const char* cooldownSpeed = "cooldownSpeed";
    // A fraction of the hero's attack in FAttackPlusAffixData: with 0.5, an attack of 200 adds 100
    // damage.
    static constexpr const char* wandPower = "wandPower";
    static constexpr const char* wandPowerHigh = "wandPowerHigh";

    // Energies
    static constexpr const char* cardEnergy = "cardEnergy";
    static constexpr const char* spiritPower = "spiritPower";
    static constexpr const char* talentEnergy = "talentEnergy";
    static constexpr const char* elementalEnergy = "elementalEnergy";
    static constexpr const char* limitCharge = "limitCharge";

    // Health and mana
    static constexpr const char* healthMax = "healthMax";
    static constexpr const char* healthIncrease = "healthIncrease";
    static constexpr const char* healthRecover = "healthRecover";
    static constexpr const char* hurtReduce = "hurtReduce";
    static constexpr const char* manaMax = "manaMax";
    static constexpr const char* manaRecover = "manaRecover";

    // Evasion, critical and direct hits, and proficiency
    static constexpr const char* agility = "agility";
    static constexpr const char* criticalRate = "criticalRate";
    static constexpr const char* criticalPower = "criticalPower";
    // Equals the symbol derived from the asset name "Attribute_DirectRate", so an asset with that
    // name needs no symbol of its own.
    static constexpr const char* directRate = "directRate";
    static constexpr const char* proficient = "proficient";

    // Tickers
    static constexpr const char* duration = "duration";
    static constexpr const char* period = "period";
    static constexpr const char* machineFrequency = "machineFrequency";
    static constexpr const char* machineFrequencyScale = "machineFrequencyScale";
    static constexpr const char* machineTickMax = "machineTickMax";
    static constexpr const char* ammoFrequency = "ammoFrequency";
    static constexpr const char* ammoFrequencyScale = "ammoFrequencyScale";
    static constexpr const char* ammoDuration = "ammoDuration";

    // Barrels and their ammo
    static constexpr const char* emitCount = "emitCount";
    static constexpr const char* muzzleCount = "muzzleCount";
    static constexpr const char* penetrateCount = "penetrateCount";
    static constexpr const char* emitSpeed = "emitSpeed";
    static constexpr const char* emitSpeedReduce = "emitSpeedReduce";
    static constexpr const char* stackMax = "stackMax";

    // Cooldowns, chances and stones
    static constexpr const char* cooldown = "cooldown";
    static constexpr const char* cooldownScale = "cooldownScale";
    static constexpr const char* cooldownReduce = "cooldownReduce";
    static constexpr const char* chanceRate = "chanceRate";
    static constexpr const char* chanceRateScale = "chanceRateScale";
    static constexpr const char* stone = "stone";
};

} // namespace Zorvan::Game
