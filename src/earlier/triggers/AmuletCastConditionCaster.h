#pragma once

#include <unordered_map>

#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

/// Casts its own spell after _castCount casts of the hero's amulets. If _stopCastCount is 0, the count then starts
/// again. Otherwise each further amulet cast repeats the spell, until _stopCastCount further casts are reached and the
/// effect of the spell ends.
class AmuletCastConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(AmuletCastConditionCaster, ConditionCaster)
public:
    /// Which amulet casts are counted. "current": each amulet has its own count, and the spell aims at the amulet that
    /// was cast. "all": the amulets share one count, and the spell aims at the hero. With the other values nothing is
    /// counted.
    enum class ListenTarget { current = 0, treasure0 = 1, treasure1 = 2, treasure2 = 3, all = 4 };

    struct TreasureCastCount {
        int count = 0;
        int maxCount = 0;  ///< After this many amulet casts, the spell is cast for the first time.
        int nextCount = 0; ///< After this many amulet casts, the effect of the spell ends.

        void Reset(int castCount, int stopCastCount) { *this = {0, castCount, castCount + stopCastCount}; }
    };

    /// Which amulet casts are counted at the moment. Affixes may change this value, and ResetListenTarget restores it.
    ListenTarget listenTarget = ListenTarget::current;

    void Init() override;
    void Attach(Skill* parent) override;
    void DetachAll() override;
    void ResetListenTarget() { listenTarget = _listenTarget; }
    /// Finds the hero's amulets and starts to listen to their casts.
    void WatchCasters();
    void ListenCast(CastArg arg);

private:
    /// _castCount: the number of amulet casts after which the spell is cast. _stopCastCount: the number of further
    /// amulet casts after which the effect of the spell ends. If _stopCastCount is 0, the effect isn't ended.
    int _castCount = 1, _stopCastCount = 0;
    ListenTarget _listenTarget = ListenTarget::current;
    std::unordered_map<Ptr<Caster>, TreasureCastCount> _treasureDict;
    TreasureCastCount allCast;
    /// True if the spell has been cast, and a later amulet cast must still end its effect.
    bool awaitsStop = false;

    /// Returns the counter for the casts of the given amulet, or null if these casts aren't counted. Also sets the
    /// target of this caster's spell, as described at ListenTarget.
    TreasureCastCount* FindCounter(Caster& caster);
};

} // namespace Zorvan::Game::Earlier
