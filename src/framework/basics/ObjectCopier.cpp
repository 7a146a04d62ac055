/*
 * Copies an object by writing its described fields to data and reading them into a new instance of
 * the type that the source reports.
 */
#include "framework/basics/ObjectCopier.h"

#include <stdexcept>

namespace Zorvan::Runtime {

Ref<Counted> ObjectCopier::CloneObject(const Counted* source) {
    if (!source) return nullptr;
    const Type& type = source->GetType();
    if (!type.CanMake()) throw std::invalid_argument("The type must be serializable. (source)");
    const Ref<Counted> copy = static_cast<Counted*>(type.Make());
    ReadContext context;
    ReadFields(type.GetFields(), WriteFields(type.GetFields(), source), copy.Get(), context);
    return copy;
}

} // namespace Zorvan::Runtime
