#pragma once

#include <vector>

#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// Something that hears what is broadcast: an emitted bullet, a hit, a death.
class ISkillListener {
public:
    virtual ~ISkillListener() = default;
    virtual void Receive(SkillBranch* component, FProbe* probe) = 0;
};

/// Tells its listeners what happens, in the order in which they were bound. A listener may leave, or be gone, at any
/// time.
class SkillListenerNotifyLeaf : public SkillLeaf {
    ZORVAN_CLASS(SkillListenerNotifyLeaf, SkillLeaf)
public:
    void BindListener(ISkillListener* listener);
    void UnbindListener(ISkillListener* listener);
    void Broadcast(SkillBranch* component, FProbe* probe);

private:
    struct Entry {
        ISkillListener* listener;
        Ptr<Object> object; ///< The listener as an object, which tells whether it still exists.
        bool isObject;

        bool IsGone() const { return !listener || (isObject && !object); }
    };

    std::vector<Entry> listenerList;
    int broadcastDepth = 0;
};
/// The base of the branches that broadcast.
class SkillListenerNotifyBranch : public SkillBranch {
    ZORVAN_CLASS(SkillListenerNotifyBranch, SkillBranch)
};

/// A spell that waits for a broadcast.
class SkillListenerLeaf : public SpellLeaf, public ISkillListener {
    ZORVAN_CLASS(SkillListenerLeaf, SpellLeaf)
public:
    void Receive(SkillBranch* component, FProbe* probe) override {}
};
/// The base of the branches of spells that wait for a broadcast.
class SkillListenerBranch : public SpellBranch {
    ZORVAN_CLASS(SkillListenerBranch, SpellBranch)
};

} // namespace Zorvan::Game
