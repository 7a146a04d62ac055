#pragma once

#include "game/spells/CommonBuilders.h"
#include "game/stats/CommonFormula.h"
#include "game/stats/Modifier.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

class CommonBarrelLeaf;
class ItemAffixCollectorLeaf;

/// What the live game adds to the numbers of a ticker.
class FCommonPeriodTickerData : public PlainObject {
    ZORVAN_CLASS(FCommonPeriodTickerData, PlainObject)
public:
    /// The first tick waits one period instead of coming at once.
    bool IsDelayOnePeriod() const { return delayOnePeriod; }
    std::vector<FBattleModifierDefine> affixList;

private:
    bool delayOnePeriod = false;
};

/// The numbers of a ticker, which runes and affixes raise: each is what the data draws plus an attribute, and the
/// period is divided by a frequency that begins at 1.
class CommonPeriodTickerPropertyLeaf : public PeriodTickerPropertyLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(CommonPeriodTickerPropertyLeaf, PeriodTickerPropertyLeaf)
public:
    CommonPeriodTickerPropertyLeaf();

    void Construct() override;
    /// Hands its affixes to the barrel.
    void Mounted(FProbe* probe);
    float GetDelay(FProbe* probe) override;
    float GetDuration(FProbe* probe) override;
    float GetTickDelay(FProbe* probe) override;
    float GetPeriod(FProbe* probe) override;
    float GetStay(FProbe* probe) override;
    int GetTickMax(FProbe* probe) override;
    /// Ticks a second.
    float GetFrequency(FProbe* probe) { return 1 / GetPeriod(probe); }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    /// Also takes the barrel's object.
    void SetBarrel(CommonBarrelLeaf* value);
    FCommonPeriodTickerData* commonTickerData = nullptr;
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

/// The life of a barrel's ammo: it binds "ammoFrequency" and "ammoDuration".
class AmmoTickerPropertyLeaf : public CommonPeriodTickerPropertyLeaf, public IFormulaCombinable {
    ZORVAN_CLASS(AmmoTickerPropertyLeaf, CommonPeriodTickerPropertyLeaf)
public:
    void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// The bursts of a barrel: it binds "machineFrequency" and "machineTickMax".
class MachineTickerPropertyLeaf : public CommonPeriodTickerPropertyLeaf, public IFormulaCombinable {
    ZORVAN_CLASS(MachineTickerPropertyLeaf, CommonPeriodTickerPropertyLeaf)
public:
    void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) override;
};

/// A ticker whose hooks play effects.
class CommonPeriodTickerLeaf : public PeriodTickerNativeLeaf {
    ZORVAN_CLASS(CommonPeriodTickerLeaf, PeriodTickerNativeLeaf)
public:
    FProcedure* NewProcedure() override;
    /// An attribute goes to the ticker's formula, if it has one.
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;

    CommonPeriodTickerPropertyLeaf* GetCommonProperty() const {
        return Cast<CommonPeriodTickerPropertyLeaf>(propertyPtr);
    }
    FCommonPeriodTickerData* commonTickerData = nullptr;
    CommonFormulaLeaf* tickerFormulaPtr = nullptr;
};

/// Makes such tickers, with the hooks and affixes that content lists.
class CommonPeriodTickerSourceBranch : public PeriodTickerSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(CommonPeriodTickerSourceBranch, PeriodTickerSourceBranch)
public:
    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    FCommonPeriodTickerData* GetCommonTicker() const { return commonTicker; }
    float GetFrequency() const { return 1 / GetTickerData()->period; }
    /// The common record behind a ticker's data; none when its source is of a plainer kind.
    static FCommonPeriodTickerData* GetCommonTickerOf(const FPeriodTickerData* data);

private:
    FCommonPeriodTickerData* commonTicker = New<FCommonPeriodTickerData>();
    FCommonAffectBuilderData affectCase;
    std::vector<FBattleModifierDefine> affixes;
};

/// The lifetime of an ammo; it also tells its ticks a second, as "ammoFrequency".
class AmmoTickerSourceBranch : public CommonPeriodTickerSourceBranch {
    ZORVAN_CLASS(AmmoTickerSourceBranch, CommonPeriodTickerSourceBranch)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Its tickers come with a formula of their own, through which runes reach their numbers.
class MachineTickerSourceBranch : public CommonPeriodTickerSourceBranch {
    ZORVAN_CLASS(MachineTickerSourceBranch, CommonPeriodTickerSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
