#pragma once

#include "earlier/skills/SkillComponent.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Game::Earlier {

class BuffEmitter;
struct BuffInfo;

using RuneEvent = TypeEvent<Rune*>;

/// Makes an item temporary. The item puts a buff on the fighter who takes it, and is unloaded when that buff ends.
class Rune : public SkillComponent {
    ZORVAN_CLASS(Rune, SkillComponent)
public:
    Ptr<Skill> parent; ///< The skill that the rune was last attached to. Written, but never read.

    void PreInit(Skill& newSkill) override;
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override;
    /// Called when the state of the rune's buff changes. Unloads the item when the buff has ended.
    void RuneBuff(BuffInfo buffInfo);

private:
    Ptr<BuffEmitter> _buffEmitter; ///< If null, PreInit uses the BuffEmitter on this node.
    Ptr<BuffEmitter> localBuffEmitter;
};

} // namespace Zorvan::Game::Earlier
