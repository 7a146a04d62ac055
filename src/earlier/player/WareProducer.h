#pragma once

#include <functional>
#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"
#include "framework/timers/CoroutineTask.h"
#include "game/items/ItemQuality.h"

namespace Zorvan::Game::Earlier {

class SuiteSource;
class SuiteSourceList;
class WareFormula;

/// The base of the workshops at home, where the player makes wares from recipes. A new ware is added to the player's
/// inventory at once, but only shown after the production time. The caller of StartProduce must remove the materials
/// and save.
class WareProducer : public ActorComponent {
    ZORVAN_CLASS(WareProducer, ActorComponent)
public:
    std::vector<Ptr<WareFormula>> formulas; ///< The recipes that this workshop offers.
    std::vector<Ptr<SuiteSource>> suites;   ///< The sets of armor that this workshop offers.

    virtual void Init(PlayerInventory& inventory);
    /// Creates a ware and adds it to the inventory. The base class returns null.
    virtual Ware* Produce(WareSource& source) { return nullptr; }
    /// Creates a ware. After the production time, calls onProduceFinish with the ware, or with null if the ware no
    /// longer exists. onProduceFinish may be empty. If an earlier ware is still in production, the earlier ware is
    /// destroyed.
    void StartProduce(WareFormula& formula, std::function<void(Ware*)> onProduceFinish);
    /// Returns the progress of the production from 0 to 1, or 0 if none is running.
    float GetProduceProgress() const;

    /// Picks a quality at random by _qualityPriorList, and returns a random potential of that quality.
    int GetGeneratePotential() const;
    static int GetRandPotential(ItemQuality quality);
    /// Creates a ware with a new uid, and adds it to the inventory. Returns null if the source can't create one.
    static Ware* SpawnEquip(WareSource& source, int potential, PlayerInventory& playerInventory);

protected:
    Ware* ProduceWithPotential(WareSource& source);

private:
    std::vector<int> _qualityPriorList; ///< The weight of each quality, starting with the normal one.
    float _produceDuration = 2;         ///< Production time in seconds. The recipe's own produceDuration is ignored.
    Ptr<PlayerInventory> _playerInventory;
    Ptr<Ware> _product; ///< The ware that is being produced, or null.
    float _produceTime = 0;
    CoroutineTask _produceTask{*this};

    Routine RunProduction(std::function<void(Ware*)> onProduceFinish);
};

/// The forge, which makes pieces of armor.
class EquipWareProducer : public WareProducer {
    ZORVAN_CLASS(EquipWareProducer, WareProducer)
public:
    void Init(PlayerInventory& inventory) override;
    Ware* Produce(WareSource& source) override { return ProduceWithPotential(source); }

private:
    Ptr<SuiteSourceList> _suiteList;
};

/// The cauldron, which makes elixirs.
class ElixirWareProducer : public WareProducer {
    ZORVAN_CLASS(ElixirWareProducer, WareProducer)
public:
    void Init(PlayerInventory& inventory) override;
    Ware* Produce(WareSource& source) override { return ProduceWithPotential(source); }

private:
    std::vector<Ptr<WareFormula>> _formulas;
};

} // namespace Zorvan::Game::Earlier
