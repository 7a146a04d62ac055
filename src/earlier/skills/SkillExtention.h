#pragma once

#include "earlier/Forward.h"
#include "engine/scene/Component.h"

/// Functions that search for objects related to a skill.
namespace Zorvan::Game::Earlier::SkillExtention {

/// Returns the body of a fighter. The actor may be the fighter or the body itself. Returns null for anything else.
ProxySkill* GetProxySkill(Component* actor);
/// Returns the emitter that emits the given template, or null. Searches the skill and the skills below it. Nothing
/// calls this.
Emitter* FindEmitterByProcedureSource(const Skill& skill, ProcedureNode* source);

} // namespace Zorvan::Game::Earlier::SkillExtention
