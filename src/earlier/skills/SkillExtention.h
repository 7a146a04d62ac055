#pragma once

#include "earlier/Forward.h"
#include "engine/scene/Component.h"

/// Finds things around a skill.
namespace Zorvan::Game::Earlier::SkillExtention {

/// Returns the actor if it is a fighter's body, its body if it is a fighter, and else null.
ProxySkill* GetProxySkill(Component* actor);
/// Returns the emitter of the skill, or of a skill below it, that emits the given template, or null.
Emitter* FindEmitterByProcedureSource(const Skill& skill, ProcedureNode* source);

} // namespace Zorvan::Game::Earlier::SkillExtention
