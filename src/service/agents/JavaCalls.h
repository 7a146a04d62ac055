#pragma once

#include <string>
#include <vector>

#include "engine/platform/Java.h"

namespace DuveRed::Agent {

/// Converts a C++ value to an argument for a Java method. A vector becomes a Java array.
template<class T> Zorvan::JavaValue ToJava(const T& value) { return Zorvan::JavaValue(value); }
template<class T> Zorvan::JavaValue ToJava(const std::vector<T>& values) {
    return Zorvan::JavaArray(values.begin(), values.end());
}

/// Calls a method of a Java object. If the object is null, returns false, zero or an empty value.
template<class Result, class... Arguments>
Result CallIfPresent(const Zorvan::JavaRef& object, const std::string& method, const Arguments&... arguments) {
    if (!object) return Result();
    return object->Call<Result>(method, ToJava(arguments)...);
}

} // namespace DuveRed::Agent
