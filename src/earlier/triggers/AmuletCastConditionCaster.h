#pragma once

#include <unordered_map>

#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

/// Counts the casts of the hero's amulets that have a magic, and casts at every so-manieth. With a stop count it casts
/// that many times in a row, and withdraws its spell at the next.
class AmuletCastConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(AmuletCastConditionCaster, ConditionCaster)
public:
    /// Says whose casts are counted: with "current" those of each amulet by itself, at which the caster then aims, and
    /// with "all" those of all together, when it aims at its owner. The other values count nothing.
    enum class ListenTarget { current = 0, treasure0 = 1, treasure1 = 2, treasure2 = 3, all = 4 };

    struct TreasureCastCount {
        int count = 0;
        int maxCount = 0;  ///< The count from which it casts.
        int nextCount = 0; ///< The count at which it stops.

        void Reset(int castCount, int stopCastCount) { *this = {0, castCount, castCount + stopCastCount}; }
    };

    ListenTarget listenTarget = ListenTarget::current; ///< The one in force, which an affix may change.

    void Init() override;
    void Attach(Skill* parent) override;
    void DetachAll() override;
    void ResetListenTarget() { listenTarget = _listenTarget; }
    /// Finds the casters to watch anew.
    void GetCaster();
    void ListenCast(CastArg arg);

private:
    int _castCount = 1, _stopCastCount = 0;
    ListenTarget _listenTarget = ListenTarget::current;
    std::unordered_map<Ptr<Caster>, TreasureCastCount> _treasureDict;
    TreasureCastCount allCast;
    bool awaitsStop = false; ///< It has cast, and the stop count has yet to withdraw the spell.

    /// Also aims its skill. Returns null when the cast does not count.
    TreasureCastCount* FindCounter(Caster& caster);
};

} // namespace Zorvan::Game::Earlier
