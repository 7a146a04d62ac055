/*
 * Runs one timed production at a time. StartProduce has the subclass's Produce create the ware and
 * put it in the inventory at once, then RunProduction counts the time and hands the ware to the
 * callback. Init must come first, because ProduceWithPotential returns null without an inventory.
 */
#include "earlier/player/WareProducer.h"

#include "earlier/player/PlayerInventory.h"
#include "earlier/wares/SuiteSource.h"
#include "earlier/wares/WareFormula.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(WareProducer, _qualityPriorList, _produceDuration);
ZORVAN_FIELDS(EquipWareProducer, _suiteList);
ZORVAN_FIELDS(ElixirWareProducer, _formulas);

void WareProducer::Init(PlayerInventory& inventory) {
    _playerInventory = &inventory;
    formulas.clear();
}

void WareProducer::StartProduce(WareFormula& formula, std::function<void(Ware*)> onProduceFinish) {
    // A ware still held here was never handed over, so it is destroyed before its pointer is
    // overwritten.
    if (_product) _product->Kill();
    _product = formula.source ? Produce(*formula.source) : nullptr;
    _produceTime = 0;
    _produceTask.Start(RunProduction(std::move(onProduceFinish)));
}

Routine WareProducer::RunProduction(std::function<void(Ware*)> onProduceFinish) {
    while (_produceTime < _produceDuration) {
        _produceTime += Time::GetDelta();
        co_await NextFrame();
    }
    // _product is cleared before the callback runs, so a later StartProduce can't kill the
    // finished ware.
    Ware* ware = std::exchange(_product, nullptr);
    if (onProduceFinish) onProduceFinish(ware);
}

float WareProducer::GetProduceProgress() const {
    // The last frame can overshoot: 2.01 of 2 seconds would give 1.005, so the result is capped at
    // 1.
    return _product ? std::min(_produceTime / _produceDuration, 1.0f) : 0;
}

int WareProducer::GetGeneratePotential() const {
    const int quality = CollectionExtention::RandomElementAt(_qualityPriorList, std::identity());
    return GetRandPotential(static_cast<ItemQuality>(std::max(quality, 0)));
}

int WareProducer::GetRandPotential(ItemQuality quality) {
    const int end = Ware::GetQualityMaxPotential(quality), begin = end - Ware::protentialQualityGrow;
    // Draws a step number and scales it back. With a step of 5, a growth of 20 and a maximum of
    // 40, Rand gets 4 and 7, and a 7 yields 35.
    return Ware::protentialStep * Utility::Rand(begin / Ware::protentialStep, end / Ware::protentialStep - 1);
}

Ware* WareProducer::SpawnEquip(WareSource& source, int potential, PlayerInventory& playerInventory) {
    Ware* ware = source.Generate(playerInventory);
    if (!ware) return nullptr;
    ware->SetUid(playerInventory.GenerateUid());
    ware->SetPotential({potential, potential});
    playerInventory.AddWare(*ware);
    return ware;
}

Ware* WareProducer::ProduceWithPotential(WareSource& source) {
    return _playerInventory ? SpawnEquip(source, GetGeneratePotential(), *_playerInventory) : nullptr;
}

void EquipWareProducer::Init(PlayerInventory& inventory) {
    WareProducer::Init(inventory);
    if (_suiteList) suites = _suiteList->suites;
}

void ElixirWareProducer::Init(PlayerInventory& inventory) {
    WareProducer::Init(inventory);
    // Must follow the base Init, which empties formulas.
    formulas = _formulas;
}

} // namespace Zorvan::Game::Earlier
