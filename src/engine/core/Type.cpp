/*
 * Keeps a program-wide list of registered classes and answers questions about a class by name, by
 * base class or by its described members. RegisterType fills the list and the name index that Find
 * and GetAll read, so these two know only classes registered before the call. Descriptions are
 * built on first use, the base class first. CallByName goes from the run-time class of an object
 * to a method and logs why a call failed.
 */
#include "engine/core/Type.h"

#include <map>

#include "engine/core/Describe.h"
#include "engine/core/Log.h"

namespace Zorvan {

namespace {

struct Registry {
    std::vector<const Type*> all;
    /// The classes by their names, once with and once without namespaces. If several classes have the same name without
    /// namespaces, this name is mapped to null.
    std::map<std::string_view, const Type*, std::less<>> byName;
};

Registry& GetRegistry() {
    // Created by the first call, so classes can register while other static objects are still
    // being initialized, in whatever order that happens.
    static Registry registry;
    return registry;
}

} // namespace

bool RegisterType(const Type& type, Type::Maker make, void (*describe)(Type::Description&)) {
    Type::Details& details = type.GetDetails();
    details.make = make;
    if (describe) details.describe = describe;
    Registry& registry = GetRegistry();
    // A repeated registration has updated the functions above but adds no second entry to the
    // list.
    if (Type::Find(type.GetFullName()) == &type) return true;
    registry.all.push_back(&type);
    registry.byName[type.GetFullName()] = &type;
    if (type.GetName() == type.GetFullName()) return true;
    auto [entry, isNew] = registry.byName.try_emplace(type.GetName(), &type);
    // With A::Door and B::Door, "Door" becomes null while both full names still work. A third Door
    // leaves it null.
    if (!isNew && entry->second != &type && entry->first != type.GetFullName()) entry->second = nullptr;
    return true;
}

const Type* Type::Find(std::string_view name) {
    const auto& names = GetRegistry().byName;
    auto found = names.find(name);
    return found == names.end() ? nullptr : found->second;
}

std::vector<const Type*> Type::GetAll(const Type& base) {
    std::vector<const Type*> found;
    for (const Type* type : GetRegistry().all)
        if (type->Is(base)) found.push_back(type);
    std::sort(found.begin(), found.end(), [](auto* a, auto* b) { return a->GetFullName() < b->GetFullName(); });
    return found;
}

const Type::Description& Type::Described() const {
    if (details->description) return *details->description;
    Description& description = *(details->description = new Description);
    if (const Type* base = GetBase()) {
        description = base->Described();
        // Rank, main field and fields are inherited through the copy, but FindMethod walks up the
        // base classes itself.
        description.methods.clear();
    }
    if (details->describe) details->describe(description);
    return description;
}

const Field* Type::GetMainField() const {
    return Described().mainField.empty() ? nullptr : FindField(Described().mainField);
}

const std::vector<const Field*>& Type::GetFields() const { return Described().fields; }

const Field* Type::FindField(std::string_view fieldName) const {
    for (const Field* field : GetFields())
        if (field->GetName() == fieldName) return field;
    return nullptr;
}

const Method* Type::FindMethod(std::string_view methodName) const {
    // Starts at the class itself, so its method hides one of the same name in a base class.
    for (const Type* type = this; type; type = type->GetBase())
        for (const Method* method : type->Described().methods)
            if (method->GetName() == methodName) return method;
    return nullptr;
}

int Type::GetRank() const { return Described().rank; }

bool CallByName(Typed& target, std::string_view name, const Argument& argument) {
    const Method* method = target.GetType().FindMethod(name);
    if (!method) {
        Log::Error("a ", target.GetType().GetName(), " has no operation \"", name, "\"");
        return false;
    }
    if (method->Call(target, argument)) return true;
    Log::Error("\"", name, "\" of a ", target.GetType().GetName(), " takes ", method->GetExpected());
    return false;
}

} // namespace Zorvan
