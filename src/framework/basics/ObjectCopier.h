#pragma once

#include "engine/core/Values.h"

namespace Zorvan::Runtime::ObjectCopier {

/// Returns a deep copy of a record that describes itself, by way of its stored form: what is not stored starts anew.
template<class Record> Record Clone(const Record& source) {
    static_assert(
        requires(RecordBuilder<Record> & record) { Record::Describe(record); }, "The type must be serializable.");
    Record copy;
    FromData(ToData(source), copy);
    return copy;
}

/// Returns a deep copy of an object, of the same class, by way of its stored form. Null stays null. Throws for a class
/// that cannot be made.
Ref<Counted> CloneObject(const Counted* source);
template<class T> Ref<T> Clone(const Ref<T>& source) { return static_cast<T*>(CloneObject(source.Get()).Get()); }

} // namespace Zorvan::Runtime::ObjectCopier
