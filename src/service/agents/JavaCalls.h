#pragma once

#include <string>
#include <vector>

#include "engine/platform/Java.h"

namespace DuveRed::Agent {

/// Turns an argument into what Java gets. A list becomes one argument: the whole array.
template<class T> Zorvan::JavaValue ToJava(const T& value) { return Zorvan::JavaValue(value); }
template<class T> Zorvan::JavaValue ToJava(const std::vector<T>& values) {
    return Zorvan::JavaArray(values.begin(), values.end());
}

/// Calls a method of a Java object that may be missing. Without the object the result is false, zero or empty.
template<class Result, class... Arguments>
Result CallIfPresent(const Zorvan::JavaRef& object, const std::string& method, const Arguments&... arguments) {
    if (!object) return Result();
    return object->Call<Result>(method, ToJava(arguments)...);
}

} // namespace DuveRed::Agent
