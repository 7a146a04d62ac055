#pragma once

#include "game/spells/CommonAffectBuilder.h"
#include "game/stats/CommonFormula.h"
#include "game/stats/Modifier.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

class CommonBarrelLeaf;
class ItemAffixCollectorLeaf;

/// The settings that a ticker has in addition to those in FPeriodTickerData.
class FCommonPeriodTickerData : public PlainObject {
    ZORVAN_CLASS(FCommonPeriodTickerData, PlainObject)
public:
    /// If true, the first tick comes after one period. If false, it comes at once.
    bool delayOnePeriod = false;
    std::vector<FBattleModifierDefine> affixList;
};

/// Provides the settings of a ticker, such as its period and its duration. Each value is picked at random from the
/// range that content sets, and then changed by an attribute. Runes and affixes can change these attributes.
class CommonPeriodTickerPropertyLeaf : public PeriodTickerPropertyLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(CommonPeriodTickerPropertyLeaf, PeriodTickerPropertyLeaf)
public:
    FCommonPeriodTickerData* commonTickerData = nullptr;

    CommonPeriodTickerPropertyLeaf();

    void Construct() override;
    /// Called when a role takes the item to which the ticker belongs. Adds the ticker's own affixes to the barrel.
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

    /// Sets the barrel, and makes this leaf belong to the barrel's object.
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

/// The lifetime and the ticks of the ammo that a barrel fires. Runes change them with the attributes "ammoDuration" and
/// "ammoFrequency".
class AmmoTickerPropertyLeaf : public CommonPeriodTickerPropertyLeaf, public IFormulaCombinable {
    ZORVAN_CLASS(AmmoTickerPropertyLeaf, CommonPeriodTickerPropertyLeaf)
public:
    void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// The bursts of a barrel: the volleys per second and the number of volleys. Runes change them with the attributes
/// "machineFrequency" and "machineTickMax".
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
    /// Adds `element`, for example a part of a rune, to this ticker. If `element` is an affect builder, its spells are
    /// added to the ticker's hooks. If it is an attribute, it is added to the ticker's formula, if there is one.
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
    /// `data` contains the basic settings of a ticker. Returns the additional settings of the same ticker, or null if
    /// there are none.
    static FCommonPeriodTickerData* GetCommonTickerOf(const FPeriodTickerData* data);

private:
    FCommonPeriodTickerData* commonTicker = New<FCommonPeriodTickerData>();
    FCommonAffectBuilderData affectCase;
    std::vector<FBattleModifierDefine> affixes;
};

/// Creates the tickers that measure how long an ammo lives. Description texts refer to the ticks per second as
/// "ammoFrequency".
class AmmoTickerSourceBranch : public CommonPeriodTickerSourceBranch {
    ZORVAN_CLASS(AmmoTickerSourceBranch, CommonPeriodTickerSourceBranch)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Creates the tickers that decide when a barrel fires. Each ticker has its own formula, through which runes can change
/// the frequency and the number of the volleys.
class MachineTickerSourceBranch : public CommonPeriodTickerSourceBranch {
    ZORVAN_CLASS(MachineTickerSourceBranch, CommonPeriodTickerSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
