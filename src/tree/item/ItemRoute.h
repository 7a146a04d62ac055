#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class FItemRouteData;
class ItemParameterPropertyAsset;

/// Takes elements that are handed to it by name: attribute operands, builders, affixes. It ignores kinds that it does
/// not understand.
class IAttachmentPort {
public:
    virtual ~IAttachmentPort() = default;
    virtual void AddPortElement(SkillLeaf* element, FProbe* probe) = 0;
};

/// Is implemented by the leaves of an item, and leads to the route that they share.
class IItemRoutable {
public:
    virtual ~IItemRoutable() = default;
    virtual ItemRouteLeaf* GetRoute() const = 0;
    virtual void SetRoute(ItemRouteLeaf* value) = 0;

    /// Returns the route of a leaf, or null if the leaf belongs to no item.
    static ItemRouteLeaf* GetRoute(SkillLeaf* leaf);
    static bool TryGetRoute(SkillLeaf* leaf, ItemRouteLeaf*& route) { return (route = GetRoute(leaf)) != nullptr; }
};

/// Gives a leaf the route that its item shares.
template<class Base> class Routable : public Base, public IItemRoutable {
public:
    using Base::Base;
    ItemRouteLeaf* GetRoute() const override { return routePtr; }
    void SetRoute(ItemRouteLeaf* value) override { routePtr = value; }

private:
    ItemRouteLeaf* routePtr = nullptr;
};

/// The directory of an item's leaves. One source makes at most one leaf for an item, and the parts of the item find
/// each other here: by the source that made them, by the name of a parameter that content has set, or by the source's
/// class.
class ItemRouteLeaf : public SkillLeaf {
    ZORVAN_CLASS(ItemRouteLeaf, SkillLeaf)
public:
    using CreateDelegate = std::function<SkillLeaf*(SkillLeaf* leaf, FProbe* probe)>;

    FItemRouteData* dataPtr = nullptr; ///< The names of the item's parts, or null if they have none.

    void Init(FProbe* probe) override;
    void Clear(FProbe* probe) override;
    /// Tells the affixes among the leaves that the item has been mounted.
    void Mounted(FProbe* probe);

    SkillLeaf* GetSkill() const { return skillLeaf; }
    void SetSkill(SkillLeaf* value);

    void Set(Object* source, SkillLeaf* entity);
    void Set(const std::string& parameterName, SkillLeaf* entity);
    SkillLeaf* Get(const Object* source) const;
    SkillLeaf* Get(const std::string& parameterName) const;
    SkillLeaf* Get(const ItemParameterPropertyAsset* parameter) const;
    SkillLeaf* Get(const Type& sourceClass) const;
    /// Returns a leaf, or null if it is missing or of another class.
    template<class T, class Key> T* Get(const Key& key) const { return Cast<T>(Get(key)); }
    /// Returns the leaf that a source of a class has made: Get<WandSourceBranch>().
    template<class Source> SkillLeaf* Get() const { return Get(TypeOf<Source>); }
    template<class Source, class T> T* Get() const { return Cast<T>(Get<Source>()); }

    SkillLeaf* GetOrCreate(Object* source, const CreateDelegate& create, SkillLeaf* leaf, FProbe* probe,
                           bool* isNew = nullptr);
    /// Returns the leaf with a name as a port, or null if it is none. An empty name stands for the item's skill.
    IAttachmentPort* GetPort(const std::string& name) const;
    /// Returns every leaf that can be reached. One that was stored by its source stands in the list twice.
    std::vector<SkillLeaf*> GetEntities() const;

    /// Returns the leaf that a source makes for another leaf: shared within an item, new for everybody else.
    template<class T, class Source> static T* GetOrCreateFor(Source& source, SkillLeaf* leaf, FProbe* probe,
                                                             T* (Source::*create)(SkillLeaf*, FProbe*)) {
        ItemRouteLeaf* route = IItemRoutable::GetRoute(leaf);
        if (!route) return (source.*create)(leaf, probe);
        return Cast<T>(route->GetOrCreate(
            &source, [&](SkillLeaf* asking, FProbe* context) { return (source.*create)(asking, context); }, leaf,
            probe));
    }

private:
    struct SourceEntity {
        Ptr<Object> source;
        SkillLeaf* entity;
    };

    SkillLeaf* skillLeaf = nullptr;
    std::map<std::string, SkillLeaf*, std::less<>> parameterEntityDict;
    /// The leaves in the order in which they were made, so that the same game always runs the same way.
    std::vector<SourceEntity> sourceEntityDict;
    std::map<const Type*, SkillLeaf*> typeEntityDict;
};

} // namespace Zorvan::Game
