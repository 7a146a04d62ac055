#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class FItemRouteData;
class ItemParameterPropertyAsset;

/// Interface for leaves to which other code can attach elements: attribute operands, builders, affixes. Elements of a
/// class that the leaf cannot use are ignored.
class IAttachmentPort {
public:
    virtual ~IAttachmentPort() = default;
    virtual void AddPortElement(SkillLeaf* element, FProbe* probe) = 0;
};

/// Interface for the leaves of an item. It gives access to the ItemRouteLeaf that all leaves of the item share.
class IItemRoutable {
public:
    virtual ~IItemRoutable() = default;
    virtual ItemRouteLeaf* GetRoute() const = 0;
    virtual void SetRoute(ItemRouteLeaf* value) = 0;

    /// Returns the ItemRouteLeaf of a leaf, or null if the leaf belongs to no item.
    static ItemRouteLeaf* GetRoute(SkillLeaf* leaf);
    static bool TryGetRoute(SkillLeaf* leaf, ItemRouteLeaf*& route) { return (route = GetRoute(leaf)) != nullptr; }
};

/// Adds IItemRoutable to a leaf class. Objects of the class store the ItemRouteLeaf of their item.
template<class Base> class Routable : public Base, public IItemRoutable {
public:
    using Base::Base;
    ItemRouteLeaf* GetRoute() const override { return routePtr; }
    void SetRoute(ItemRouteLeaf* value) override { routePtr = value; }

private:
    ItemRouteLeaf* routePtr = nullptr;
};

/// The directory through which the parts of an item find each other's leaves. Each source creates at most one leaf per
/// item. A leaf can always be found by its source. If content has given the source a parameter name, the leaf can also
/// be found by this name, otherwise by the class of the source.
class ItemRouteLeaf : public SkillLeaf {
    ZORVAN_CLASS(ItemRouteLeaf, SkillLeaf)
public:
    using CreateDelegate = std::function<SkillLeaf*(SkillLeaf* leaf, FProbe* probe)>;

    FItemRouteData* dataPtr = nullptr; ///< The names that content gives to parts of the item. Null if there are none.

    void Init(FProbe* probe) override;
    void Clear(FProbe* probe) override;
    /// Calls Mounted on all affixes in the directory, to tell them that the item has been mounted.
    void Mounted(FProbe* probe);

    SkillLeaf* GetSkill() const { return skillLeaf; }
    void SetSkill(SkillLeaf* value);

    void Set(Object* source, SkillLeaf* entity);
    void Set(const std::string& parameterName, SkillLeaf* entity);
    SkillLeaf* Get(const Object* source) const;
    SkillLeaf* Get(const std::string& parameterName) const;
    SkillLeaf* Get(const ItemParameterPropertyAsset* parameter) const;
    SkillLeaf* Get(const Type& sourceClass) const;
    /// Returns the leaf stored under `key` as a T. Returns null if there is none or if it is of another class.
    template<class T, class Key> T* Get(const Key& key) const { return Cast<T>(Get(key)); }
    /// Returns the leaf that a source of the class `Source` has created, for example Get<WandSourceBranch>(). Does
    /// not find a leaf whose source has a name in content: use Get with this name instead.
    template<class Source> SkillLeaf* Get() const { return Get(TypeOf<Source>); }
    template<class Source, class T> T* Get() const { return Cast<T>(Get<Source>()); }

    SkillLeaf* GetOrCreate(Object* source, const CreateDelegate& create, SkillLeaf* leaf, FProbe* probe,
                           bool* isNew = nullptr);
    /// Returns the leaf called `name`. If `name` is empty, returns the leaf that was set with SetSkill. Returns null if
    /// there is no such leaf or if it is not an IAttachmentPort.
    IAttachmentPort* GetPort(const std::string& name) const;
    /// Returns all leaves in the directory. The list can contain the same leaf twice.
    std::vector<SkillLeaf*> GetEntities() const;

    /// Each item has at most one leaf of `source`. Returns this leaf for the item to which `leaf` belongs, and creates
    /// it on the first call. If `leaf` belongs to no item, every call creates a new leaf.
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
    /// The leaves in the order in which they were created. The fixed order keeps the game reproducible.
    std::vector<SourceEntity> sourceEntityDict;
    std::map<const Type*, SkillLeaf*> typeEntityDict;
};

} // namespace Zorvan::Game
