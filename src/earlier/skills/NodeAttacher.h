#pragma once

#include <vector>

#include "earlier/affixes/SourceTarget.h"
#include "earlier/skills/SkillComponent.h"

namespace Zorvan::Game::Earlier {

/// Placed on a child node of an item. When the item is attached, all other SkillComponents of that child node are
/// attached too.
class NodeAttacher : public SkillComponent {
    ZORVAN_CLASS(NodeAttacher, SkillComponent)
public:
    /// Collects the other SkillComponents of this node, and initialises them for the skill.
    void InitSub();
    void Attach(Skill* parent) override;
    void DetachAll() override;

private:
    bool _overrideCaster = false; ///< If true, a Caster on this node becomes the skill's caster.
    /// Names another skill of the owner. Attach attaches this skill together with the components on this node. May be
    /// empty.
    SourceTarget _source;
    /// If true, Attach detaches the components on this node, and also the skill named by _source.
    bool _invert = false;
    std::vector<Ptr<SkillComponent>> attachComponents;
};

} // namespace Zorvan::Game::Earlier
