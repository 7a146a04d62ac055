#pragma once

#include <vector>

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class AmmoTickerPropertyLeaf;
class ParticleLeaf;
class PeriodTickerLeaf;
class PeriodTickerSourceBranch;

/// Ends an ammo when its lifetime is over. The barrel sets the lifetime for each shot. If it sets none, the ammo lives
/// until other code ends it.
class AmmoTimerBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(AmmoTimerBehaviorLeaf, SkillLeaf)
public:
    Ptr<AmmoTickerPropertyLeaf> tickerPropertyPtr;

    explicit AmmoTimerBehaviorLeaf(ParticleLeaf* ammo = nullptr) : thisAmmo(ammo) {}

    /// Removes the ticker of the previous life from the ammo.
    void Init(FProbe* probe = nullptr) override;
    /// Gives the ammo the lifetime that tickerPropertyPtr describes.
    void Build(FProbe* probe);

private:
    struct KeptTicker {
        Ptr<PeriodTickerSourceBranch> source;
        PeriodTickerLeaf* ticker;
    };

    ParticleLeaf* thisAmmo;
    /// The ticker of the current life. Null if the ammo has no lifetime.
    PeriodTickerLeaf* periodTickerLeaf = nullptr;
    /// The tickers that this leaf has created, one for each source. Later lives of the ammo use them again.
    std::vector<KeptTicker> keptTickers;

    PeriodTickerLeaf* GetTickerOf(PeriodTickerSourceBranch& source, FProbe* probe);
};

} // namespace Zorvan::Game
