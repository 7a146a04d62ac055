/*
 * Gives a reused ammo a new lifetime for each life. Init detaches the last ticker, and Build
 * attaches one that fits the current property.
 */
#include "game/ammo/AmmoTimerBehavior.h"

#include <utility>

#include "game/emitters/CommonTicker.h"
#include "tree/ammo/Particle.h"

namespace Zorvan::Game {

void AmmoTimerBehaviorLeaf::Init(FProbe* probe) {
    SkillLeaf::Init(probe);
    if (!std::exchange(periodTickerLeaf, nullptr)) return;
    thisAmmo->SetAffector(nullptr);
    thisAmmo->durationValue = 0;
}

void AmmoTimerBehaviorLeaf::Build(FProbe* probe) {
    thisAmmo->durationValue = tickerPropertyPtr->GetDuration(probe);
    PeriodTickerSourceBranch* source = tickerPropertyPtr->tickerData->sourceBranch;
    periodTickerLeaf = source ? GetTickerOf(*source, probe) : nullptr;
    if (!periodTickerLeaf) return;
    // Set before Init, so that the ticker starts with the property of this life.
    periodTickerLeaf->propertyPtr = tickerPropertyPtr;
    periodTickerLeaf->Init(probe);
    thisAmmo->SetAffector(periodTickerLeaf);
}

PeriodTickerLeaf* AmmoTimerBehaviorLeaf::GetTickerOf(PeriodTickerSourceBranch& source, FProbe* probe) {
    // For sources A, B, A, two tickers are created and the third call returns the first one.
    for (const KeptTicker& kept : keptTickers)
        if (kept.source == &source) return kept.ticker;
    auto* ticker = source.GetSpell<PeriodTickerLeaf>(this, probe);
    keptTickers.push_back({&source, ticker});
    return ticker;
}

} // namespace Zorvan::Game
