#pragma once

#include "game/spells/CommonAffectBuilder.h"
#include "game/stats/CommonFormula.h"
#include "game/stats/Modifier.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

class CommonBarrelLeaf;
class ItemAffixCollectorLeaf;

/// What the live game adds to the data of a ticker.
class FCommonPeriodTickerData : public PlainObject {
    ZORVAN_CLASS(FCommonPeriodTickerData, PlainObject)
public:
    /// Whether the first tick comes only after a whole period, and not at once.
    bool delayOnePeriod = false;
    std::vector<FBattleModifierDefine> affixList;
};

/// The numbers of a ticker, which runes and affixes can raise. Each is picked from the range in the data, and an
/// attribute is added to it. The period is also divided by a frequency factor, which is 1 at first.
class CommonPeriodTickerPropertyLeaf : public PeriodTickerPropertyLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(CommonPeriodTickerPropertyLeaf, PeriodTickerPropertyLeaf)
public:
    FCommonPeriodTickerData* commonTickerData = nullptr;

    CommonPeriodTickerPropertyLeaf();

    void Construct() override;
    /// Hands the ticker's affixes to the barrel.
    void Mounted(FProbe* probe);
    float GetDelay(FProbe* probe) override;
    float GetDuration(FProbe* probe) override;
    float GetTickDelay(FProbe* probe) override;
    float GetPeriod(FProbe* probe) override;
    float GetStay(FProbe* probe) override;
    int GetTickMax(FProbe* probe) override;
    /// Returns the number of ticks per second.
    float GetFrequency(FProbe* probe) { return 1 / GetPeriod(probe); }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    /// Sets the barrel, and takes over its object.
    void SetBarrel(CommonBarrelLeaf* value);
    AccumulateExpressLeaf* GetDurationAttribute() const { return durationAttributeLeaf; }
    AccumulateExpressLeaf* GetFrequencyAttribute() const { return frequencyAttributeLeaf; }
    AccumulateExpressLeaf* GetTickMaxAttribute() const { return tickMaxAttributeLeaf; }

private:
    CommonBarrelLeaf* barrelPtr = nullptr;
    AccumulateExpressLeaf* delayAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* durationAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* frequencyAttributeLeaf = New<AccumulateExpressLeaf>(1.0f);
    AccumulateExpressLeaf* stayAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* tickMaxAttributeLeaf = New<AccumulateExpressLeaf>();
    ItemAffixCollectorLeaf* itemAffixCollectorLeaf;
};

/// The lifetime and the ticks of the ammo that a barrel fires. Runes change them as "ammoDuration" and "ammoFrequency".
class AmmoTickerPropertyLeaf : public CommonPeriodTickerPropertyLeaf, public IFormulaCombinable {
    ZORVAN_CLASS(AmmoTickerPropertyLeaf, CommonPeriodTickerPropertyLeaf)
public:
    void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// The bursts of a barrel: how often it fires, and how many times. Runes change them as "machineFrequency" and
/// "machineTickMax".
class MachineTickerPropertyLeaf : public CommonPeriodTickerPropertyLeaf, public IFormulaCombinable {
    ZORVAN_CLASS(MachineTickerPropertyLeaf, CommonPeriodTickerPropertyLeaf)
public:
    void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) override;
};

/// A ticker whose hooks can play effects.
class CommonPeriodTickerLeaf : public PeriodTickerNativeLeaf {
    ZORVAN_CLASS(CommonPeriodTickerLeaf, PeriodTickerNativeLeaf)
public:
    FCommonPeriodTickerData* commonTickerData = nullptr;
    CommonFormulaLeaf* tickerFormulaPtr = nullptr;

    FProcedure* NewProcedure() override;
    /// Takes the attribute that a rune brings into the ticker's formula, if it has one.
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;

    CommonPeriodTickerPropertyLeaf* GetCommonProperty() const {
        return Cast<CommonPeriodTickerPropertyLeaf>(propertyPtr);
    }
};

/// Creates a ticker with the hooks and the affixes that content lists.
class CommonPeriodTickerSourceBranch : public PeriodTickerSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(CommonPeriodTickerSourceBranch, PeriodTickerSourceBranch)
public:
    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    FCommonPeriodTickerData* GetCommonTicker() const { return commonTicker; }
    /// Returns the number of ticks per second.
    float GetFrequency() const { return 1 / GetTickerData()->period; }
    /// Returns what the live game adds to the given data, or null if the data comes from a source of another kind.
    static FCommonPeriodTickerData* GetCommonTickerOf(const FPeriodTickerData* data);

private:
    FCommonPeriodTickerData* commonTicker = New<FCommonPeriodTickerData>();
    FCommonAffectBuilderData affectCase;
    std::vector<FBattleModifierDefine> affixes;
};

/// Creates the lifetime of an ammo. Descriptions can ask it for "ammoFrequency", the number of ticks per second.
class AmmoTickerSourceBranch : public CommonPeriodTickerSourceBranch {
    ZORVAN_CLASS(AmmoTickerSourceBranch, CommonPeriodTickerSourceBranch)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Creates the ticker that decides when a barrel fires. It brings a formula of its own, through which runes change its
/// numbers.
class MachineTickerSourceBranch : public CommonPeriodTickerSourceBranch {
    ZORVAN_CLASS(MachineTickerSourceBranch, CommonPeriodTickerSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
