/*
 * Keeps three indexes of an item's leaves: by source, by parameter name and by class of the
 * source. Storing a leaf by source fills the source list and one of the two maps, while each
 * lookup reads a single index. Init, Mounted and Clear walk just the source list, so a leaf stored
 * by name alone gets none of these calls from here.
 */
#include "tree/item/ItemRoute.h"

#include "framework/basics/FindOrNone.h"
#include "tree/base/Describable.h"
#include "tree/item/ItemRouteSource.h"
#include "tree/spell/Affix.h"

namespace Zorvan::Game {

ItemRouteLeaf* IItemRoutable::GetRoute(SkillLeaf* leaf) {
    // IItemRoutable is not a base of SkillLeaf, so only a dynamic_cast can reach it. A null leaf
    // gives null.
    auto* routable = dynamic_cast<IItemRoutable*>(leaf);
    return routable ? routable->GetRoute() : nullptr;
}

// Init, Mounted and Clear may add new leaves to the list, so the loops use an index instead of iterators.

void ItemRouteLeaf::Init(FProbe* probe) {
    SkillLeaf::Init(probe);
    for (std::size_t i = 0; i < sourceEntityDict.size(); ++i)
        if (SkillLeaf* leaf = sourceEntityDict[i].entity) leaf->Init(probe);
}

void ItemRouteLeaf::Mounted(FProbe* probe) {
    for (std::size_t i = 0; i < sourceEntityDict.size(); ++i)
        if (auto* affix = Cast<AffixLeaf>(sourceEntityDict[i].entity)) affix->Mounted(probe);
}

void ItemRouteLeaf::Clear(FProbe* probe) {
    for (std::size_t i = 0; i < sourceEntityDict.size(); ++i)
        if (SkillLeaf* leaf = sourceEntityDict[i].entity) leaf->Clear(probe);
    // Reverses the order of Init: the leaves are cleared before the route's own base state.
    SkillLeaf::Clear(probe);
}

void ItemRouteLeaf::SetSkill(SkillLeaf* value) {
    skillLeaf = value;
    // With null, the object of the previous skill stays set.
    if (value) SetObject(value->GetObject());
}

void ItemRouteLeaf::Set(Object* source, SkillLeaf* entity) {
    const auto found = std::find_if(sourceEntityDict.begin(), sourceEntityDict.end(),
                                    [&](const SourceEntity& entry) { return entry.source == source; });
    // Replacing the leaf in place keeps the source's position, so the order of the Init calls does
    // not change.
    if (found == sourceEntityDict.end())
        sourceEntityDict.push_back({source, entity});
    else
        found->entity = entity;
    // The name is looked up at this moment, so dataPtr must be set first. Otherwise a named source
    // is filed under its class.
    const ItemParameter* parameter = dataPtr ? dataPtr->FindParameter(source) : nullptr;
    // Two unnamed sources of one class share a key: the later leaf replaces the earlier one in
    // this map, but both can still be found by source.
    if (parameter)
        parameterEntityDict[parameter->GetParameterName()] = entity;
    else
        typeEntityDict[&source->GetType()] = entity;
}

void ItemRouteLeaf::Set(const std::string& parameterName, SkillLeaf* entity) {
    parameterEntityDict[parameterName] = entity;
}

SkillLeaf* ItemRouteLeaf::Get(const Object* source) const {
    for (const SourceEntity& entry : sourceEntityDict)
        if (entry.source == source) return entry.entity;
    return nullptr;
}
SkillLeaf* ItemRouteLeaf::Get(const std::string& parameterName) const {
    return FindOrNone(parameterEntityDict, parameterName);
}
SkillLeaf* ItemRouteLeaf::Get(const ItemParameterPropertyAsset* parameter) const {
    return parameter ? Get(parameter->GetSymbol()) : nullptr;
}
SkillLeaf* ItemRouteLeaf::Get(const Type& sourceClass) const { return FindOrNone(typeEntityDict, &sourceClass); }

SkillLeaf* ItemRouteLeaf::GetOrCreate(Object* source, const CreateDelegate& create, SkillLeaf* leaf, FProbe* probe,
                                      bool* isNew) {
    SkillLeaf* entity = Get(source);
    if (isNew) *isNew = !entity;
    if (entity) return entity;
    entity = create(leaf, probe);
    // A null result is stored too, but the next call finds null, runs create again and reuses the
    // entry.
    Set(source, entity);
    return entity;
}

IAttachmentPort* ItemRouteLeaf::GetPort(const std::string& name) const {
    return dynamic_cast<IAttachmentPort*>(name.empty() ? skillLeaf : Get(name));
}

std::vector<SkillLeaf*> ItemRouteLeaf::GetEntities() const {
    // One named and one unnamed source give four entries, as each leaf is in the source list and
    // in one map.
    std::vector<SkillLeaf*> entities;
    for (const auto& [name, leaf] : parameterEntityDict) entities.push_back(leaf);
    for (const SourceEntity& entry : sourceEntityDict) entities.push_back(entry.entity);
    for (const auto& [type, leaf] : typeEntityDict) entities.push_back(leaf);
    return entities;
}

} // namespace Zorvan::Game
