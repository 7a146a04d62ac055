#pragma once

#include <vector>

#include "earlier/affixes/SourceTarget.h"
#include "earlier/skills/SkillComponent.h"

namespace Zorvan::Game::Earlier {

/// Sits on a child of an item, and attaches all the other components of that child when the item is attached.
class NodeAttacher : public SkillComponent {
    ZORVAN_CLASS(NodeAttacher, SkillComponent)
public:
    /// Gathers the other components and binds them to its skill.
    void InitSub();
    void Attach(Skill* parent) override;
    void DetachAll() override;

private:
    bool _overrideCaster = false; ///< Makes a caster among them the skill's own.
    SourceTarget _source;         ///< Names another skill of the owner to attach too.
    bool _invert = false;         ///< Detaches all of them instead.
    std::vector<Ptr<SkillComponent>> attachComponents;
};

} // namespace Zorvan::Game::Earlier
