#include "engine/core/Type.h"

#include <map>

#include "engine/core/Describe.h"
#include "engine/core/Log.h"

namespace Zorvan {

namespace {

struct Registry {
    std::vector<const Type*> all;
    /// By full name and by short name; a short name that two classes share stands for neither.
    std::map<std::string_view, const Type*, std::less<>> byName;
};

Registry& GetRegistry() {
    static Registry registry;
    return registry;
}

} // namespace

Type::Details::~Details() {
    for (const Field* field : ownFields) delete field;
    for (const Method* method : ownMethods) delete method;
}

void RegisterType(const Type& type, Typed* (*make)(), void (*describe)(Type::Details&)) {
    Type::Details& details = type.GetDetails();
    details.make = make;
    details.describe = describe;
    Registry& registry = GetRegistry();
    registry.all.push_back(&type);
    registry.byName[type.GetFullName()] = &type;
    if (type.GetName() == type.GetFullName()) return;
    auto [entry, isNew] = registry.byName.try_emplace(type.GetName(), &type);
    if (!isNew && entry->second != &type && entry->first != type.GetFullName()) entry->second = nullptr;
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

const Type::Details& Type::Described() const {
    if (details->isDescribed) return *details;
    details->isDescribed = true;
    if (details->describe) details->describe(*details);
    if (const Type* base = GetBase()) {
        const Details& above = base->Described();
        details->fields = above.fields;
        if (details->rank == 0) details->rank = above.rank;
    }
    details->fields.insert(details->fields.end(), details->ownFields.begin(), details->ownFields.end());
    return *details;
}

const std::vector<const Field*>& Type::GetFields() const { return Described().fields; }

const Field* Type::FindField(std::string_view fieldName) const {
    for (const Field* field : GetFields())
        if (field->GetName() == fieldName) return field;
    return nullptr;
}

const Method* Type::FindMethod(std::string_view methodName) const {
    for (const Type* type = this; type; type = type->GetBase())
        for (const Method* method : type->Described().ownMethods)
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
