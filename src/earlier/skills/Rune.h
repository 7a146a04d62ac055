#pragma once

#include "earlier/skills/SkillComponent.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Game::Earlier {

class BuffEmitter;
struct BuffInfo;

using RuneEvent = TypeEvent<Rune*>;

/// Makes an item a passing one: it puts a buff on whoever takes the item, and unloads the item when that buff ends.
class Rune : public SkillComponent {
    ZORVAN_CLASS(Rune, SkillComponent)
public:
    Ptr<Skill> parent; ///< The skill that it was last attached to.

    void PreInit(Skill& newSkill) override;
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override;
    /// Hears what happens to its buff.
    void RuneBuff(BuffInfo buffInfo);

private:
    Ptr<BuffEmitter> _buffEmitter; ///< Null stands for the one on its node.
    Ptr<BuffEmitter> localBuffEmitter;
};

} // namespace Zorvan::Game::Earlier
