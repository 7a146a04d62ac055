#pragma once

#include <vector>

#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// Interface for listeners to game events, such as an emitted bullet, a hit or a death.
class ISkillListener {
public:
    virtual ~ISkillListener() = default;
    virtual void Receive(SkillBranch* component, FProbe* probe) = 0;
};

/// Notifies its listeners of game events, in the order in which they were bound. Listeners may be unbound or destroyed
/// at any time, even during a broadcast.
class SkillListenerNotifyLeaf : public SkillLeaf {
    ZORVAN_CLASS(SkillListenerNotifyLeaf, SkillLeaf)
public:
    void BindListener(ISkillListener* listener);
    void UnbindListener(ISkillListener* listener);
    void Broadcast(SkillBranch* component, FProbe* probe);

private:
    struct Entry {
        ISkillListener* listener;
        Ptr<Object> object; ///< The listener, if it is an Object. Becomes null when the listener is destroyed.
        bool isObject;

        bool IsGone() const { return !listener || (isObject && !object); }
    };

    std::vector<Entry> listenerList;
    int broadcastDepth = 0;
};
/// Base class for components that notify listeners of game events.
class SkillListenerNotifyBranch : public SkillBranch {
    ZORVAN_CLASS(SkillListenerNotifyBranch, SkillBranch)
};

/// A spell that reacts to game events from a SkillListenerNotifyLeaf.
class SkillListenerLeaf : public SpellLeaf, public ISkillListener {
    ZORVAN_CLASS(SkillListenerLeaf, SpellLeaf)
public:
    void Receive(SkillBranch* component, FProbe* probe) override {}
};
/// Base class for components that hold a SkillListenerLeaf, a spell that reacts to game events.
class SkillListenerBranch : public SpellBranch {
    ZORVAN_CLASS(SkillListenerBranch, SpellBranch)
};

} // namespace Zorvan::Game
