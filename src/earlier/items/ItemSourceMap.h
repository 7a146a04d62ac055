#pragma once

#include <unordered_map>
#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/SourceComponent.h"

namespace Zorvan::Game::Earlier {

class ClassSkillTree;

/// An entry of RoleItemSourceMap: the ItemSource that is used for the roles of one hero class.
struct RoleItemSourcePair {
    Ptr<ClassSkillTree> skillTree;
    Ptr<ItemSource> source;

    static void Describe(RecordBuilder<RoleItemSourcePair>& record);
};

/// Replaces the ItemSource on this node by another one, depending on the hero's role. The first entry that matches the
/// role is used.
class RoleItemSourceMap : public SourceComponent {
    ZORVAN_CLASS(RoleItemSourceMap, SourceComponent)
public:
    void Init();
    /// Returns the ItemSource that is used for the given role, or null if the role has no entry. The role must be a
    /// template.
    ItemSource* GetSource(const Role* role) const;

private:
    std::vector<RoleItemSourcePair> _roleSources;
    std::unordered_map<const Role*, Ptr<ItemSource>> roleItemSourceDict;
};

/// An entry of SkillItemSourceMap: the ItemSource that is used if the hero's magic spell is one of `skills`.
struct SkillItemSourcePair {
    std::vector<Ptr<ItemSource>> skills;
    Ptr<ItemSource> source;

    static void Describe(RecordBuilder<SkillItemSourcePair>& record);
};

/// Replaces the ItemSource on this node by another one, depending on the hero's magic spell. The first entry that
/// contains the spell is used.
class SkillItemSourceMap : public SourceComponent {
    ZORVAN_CLASS(SkillItemSourceMap, SourceComponent)
public:
    void Init();
    /// Returns the ItemSource that is used for the given magic spell, or null if the spell has no entry.
    ItemSource* GetSource(const ItemSource* skillSource) const;

private:
    std::vector<SkillItemSourcePair> _skillSources;
    std::unordered_map<const ItemSource*, Ptr<ItemSource>> skillItemSourceDict;
};

} // namespace Zorvan::Game::Earlier
