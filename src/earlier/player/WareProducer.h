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

/// A workshop at home. The ware of a recipe is the player's at once, so that no end of the game can lose it, but it is
/// shown only after some seconds. Whoever starts a production pays the materials and saves.
class WareProducer : public ActorComponent {
    ZORVAN_CLASS(WareProducer, ActorComponent)
public:
    std::vector<Ptr<WareFormula>> formulas; ///< The recipes on offer.
    std::vector<Ptr<SuiteSource>> suites;   ///< The sets on offer.

    virtual void Init(PlayerInventory& inventory);
    /// Makes a ware at once and adds it to the inventory. This base class makes nothing.
    virtual Ware* Produce(WareSource& source) { return nullptr; }
    /// Makes the ware, and passes it to the callback when the production time is over. A production that runs is
    /// replaced, and its ware destroyed. The callback may be empty, and gets null if the ware is gone by then.
    void StartProduce(WareFormula& formula, std::function<void(Ware*)> onProduceFinish);
    /// Returns a share from 0 to 1, which is 0 while it is idle.
    float GetProduceProgress() const;

    /// Picks a quality by the workshop's weights, and a potential of that quality.
    int GetGeneratePotential() const;
    static int GetRandPotential(ItemQuality quality);
    /// Generates a ware with a new uid, and adds it to the inventory.
    static Ware* SpawnEquip(WareSource& source, int potential, PlayerInventory& playerInventory);

protected:
    Ware* ProduceWithPotential(WareSource& source);

private:
    std::vector<int> _qualityPriorList; ///< The weight of each quality, from normal upwards.
    float _produceDuration = 2;         ///< In seconds, whatever the recipe says.
    Ptr<PlayerInventory> _playerInventory;
    Ptr<Ware> _product; ///< Null while it is idle.
    float _produceTime = 0;
    CoroutineTask _produceTask{*this};

    Routine RunProduction(std::function<void(Ware*)> onProduceFinish);
};

/// The forge, which offers the pieces of sets.
class EquipWareProducer : public WareProducer {
    ZORVAN_CLASS(EquipWareProducer, WareProducer)
public:
    void Init(PlayerInventory& inventory) override;
    Ware* Produce(WareSource& source) override { return ProduceWithPotential(source); }

private:
    Ptr<SuiteSourceList> _suiteList;
};

/// The cauldron, which offers a list of recipes.
class ElixirWareProducer : public WareProducer {
    ZORVAN_CLASS(ElixirWareProducer, WareProducer)
public:
    void Init(PlayerInventory& inventory) override;
    Ware* Produce(WareSource& source) override { return ProduceWithPotential(source); }

private:
    std::vector<Ptr<WareFormula>> _formulas;
};

} // namespace Zorvan::Game::Earlier
