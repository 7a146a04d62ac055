#pragma once

#include "engine/core/Values.h"

namespace Zorvan::Runtime::ObjectCopier {

/// Returns a deep copy of a record that has a Describe function. Fields that are not described get their default
/// values.
template<class Record> Record Clone(const Record& source) {
    static_assert(
        requires(RecordBuilder<Record> & record) { Record::Describe(record); }, "The type must be serializable.");
    Record copy;
    FromData(ToData(source), copy);
    return copy;
}

/// Returns a deep copy of an object, or null for null. Fields that are not described get their default values. Throws
/// if the class cannot be instantiated.
Ref<Counted> CloneObject(const Counted* source);
template<class T> Ref<T> Clone(const Ref<T>& source) { return static_cast<T*>(CloneObject(source.Get()).Get()); }

} // namespace Zorvan::Runtime::ObjectCopier
