#pragma once

#include <unordered_map>
#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/SourceComponent.h"

namespace Zorvan::Game::Earlier {

class ClassSkillTree;

/// What a source stands for with the roles of one class.
struct RoleItemSourcePair {
    Ptr<ClassSkillTree> skillTree;
    Ptr<ItemSource> source;

    static void Describe(RecordBuilder<RoleItemSourcePair>& record);
};

/// Lets the source on its node stand for another one, by the hero's role. The first pair that fits counts.
class RoleItemSourceMap : public SourceComponent {
    ZORVAN_CLASS(RoleItemSourceMap, SourceComponent)
public:
    void Init();
    /// The role is a source role. Returns null when no pair names its class.
    ItemSource* GetSource(const Role* role) const;

private:
    std::vector<RoleItemSourcePair> _roleSources;
    std::unordered_map<const Role*, Ptr<ItemSource>> roleItemSourceDict;
};

/// What a source stands for with some magic spells.
struct SkillItemSourcePair {
    std::vector<Ptr<ItemSource>> skills;
    Ptr<ItemSource> source;

    static void Describe(RecordBuilder<SkillItemSourcePair>& record);
};

/// Lets the source on its node stand for another one, by the hero's magic spell. The first pair that fits counts.
class SkillItemSourceMap : public SourceComponent {
    ZORVAN_CLASS(SkillItemSourceMap, SourceComponent)
public:
    void Init();
    /// Returns null when no pair names the spell.
    ItemSource* GetSource(const ItemSource* skillSource) const;

private:
    std::vector<SkillItemSourcePair> _skillSources;
    std::unordered_map<const ItemSource*, Ptr<ItemSource>> skillItemSourceDict;
};

} // namespace Zorvan::Game::Earlier
