#pragma once

#include <vector>

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class AmmoTickerPropertyLeaf;
class ParticleLeaf;
class PeriodTickerLeaf;
class PeriodTickerSourceBranch;

/// Ends an ammo when its lifetime is over. The barrel sets the lifetime anew for each shot; an ammo for which it sets
/// none lives on until something else ends it. The hooks of the lifetime differ from one ticker source to the next, so
/// the ammo keeps a ticker for each source that it has met.
class AmmoTimerBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(AmmoTimerBehaviorLeaf, SkillLeaf)
public:
    Ptr<AmmoTickerPropertyLeaf> tickerPropertyPtr;

    explicit AmmoTimerBehaviorLeaf(ParticleLeaf* ammo = nullptr) : thisAmmo(ammo) {}

    /// Takes the ticker of the last life away from the ammo.
    void Init(FProbe* probe = nullptr) override;
    /// Starts a lifetime with the numbers of the ticker property.
    void Build(FProbe* probe);

private:
    struct KeptTicker {
        Ptr<PeriodTickerSourceBranch> source;
        PeriodTickerLeaf* ticker;
    };

    ParticleLeaf* thisAmmo;
    /// The ticker of the present life; null if the ammo has no lifetime.
    PeriodTickerLeaf* periodTickerLeaf = nullptr;
    std::vector<KeptTicker> keptTickers;

    PeriodTickerLeaf* GetTickerOf(PeriodTickerSourceBranch& source, FProbe* probe);
};

} // namespace Zorvan::Game
