#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <type_traits>
#include <variant>
#include <vector>

namespace Zorvan {

class JavaObject;
using JavaRef = std::shared_ptr<JavaObject>;

/// A value that the game and Java exchange: nothing, a boolean, an integer, a text, an object or an array.
struct JavaValue : std::variant<std::monostate, bool, int, std::string, JavaRef, std::vector<JavaValue>> {
    using variant::variant;
};
using JavaArray = std::vector<JavaValue>;

/// Thrown if a Java method throws, or if a class, method or field does not exist or has another type.
class JavaError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// A Java object with its methods and fields, or a Java class with its static ones. The game uses them by name. The
/// platform, or a test, defines what they do.
class JavaObject {
public:
    using Method = std::function<JavaValue(const JavaArray& arguments)>;

    explicit JavaObject(std::string className) : className(std::move(className)) {}
    /// Creates an object with which the game implements a Java interface. Java calls the methods of this object, on
    /// threads of its own.
    static JavaRef MakeProxy(std::string interfaceName);

    JavaObject& Define(std::string method, Method body);

    /// Calls a method, such as Call<bool>("canRead") or Call("toast", message). If Java returns nothing, the result is
    /// an empty text, a null object or an empty std::optional. Throws a JavaError if the method does not exist, if its
    /// result has another type, or if the current thread is not attached to Java.
    template<class Result = void, class... Arguments>
    Result Call(const std::string& method, const Arguments&... arguments) const {
        JavaValue value = Invoke(method, {JavaValue(arguments)...});
        if constexpr (!std::is_void_v<Result>) return Convert<Result>(value, method);
    }
    JavaValue Invoke(const std::string& method, const JavaArray& arguments) const;

    template<class Value> Value Get(const std::string& field) const { return Convert<Value>(GetField(field), field); }
    void Set(const std::string& field, JavaValue value) { fields[field] = std::move(value); }

    const std::string& GetClassName() const { return className; }

private:
    std::string className;
    bool isProxy = false;
    std::map<std::string, Method> methods;
    std::map<std::string, JavaValue> fields;

    const JavaValue& GetField(const std::string& field) const;
    [[noreturn]] void Fail(const std::string& member, std::string_view reason) const;

    template<class T> struct IsOptional : std::false_type {};
    template<class T> struct IsOptional<std::optional<T>> : std::true_type { using Value = T; };

    template<class Result> Result Convert(const JavaValue& value, const std::string& member) const {
        if constexpr (IsOptional<Result>::value) {
            if (std::holds_alternative<std::monostate>(value)) return std::nullopt;
            return Convert<typename IsOptional<Result>::Value>(value, member);
        } else {
            if (auto* result = std::get_if<Result>(&value)) return *result;
            constexpr bool mayBeNothing = std::is_same_v<Result, std::string> || std::is_same_v<Result, JavaRef>;
            if (mayBeNothing && std::holds_alternative<std::monostate>(value)) return Result();
            Fail(member, "gives something else than is asked for");
        }
    }
};

/// Gives access to the Java classes of a phone. On a desktop there are none. On a phone, the program must define them
/// with DefineClass when it starts, on the main thread. Tests define classes of their own.
class Java {
public:
    static JavaObject& DefineClass(const std::string& name);
    static void SetActivity(JavaRef activity);
    /// Undoes all calls of DefineClass and SetActivity.
    static void Reset();

    static bool IsPresent();
    /// Returns the class with the given full name, or null.
    static JavaRef FindClass(const std::string& name);
    /// Returns the class with the given full name. Throws a JavaError if it does not exist.
    static JavaRef GetClass(const std::string& name);
    /// Creates an object of a class by calling the static method "new" of that class.
    static JavaRef MakeObject(const std::string& className) { return GetClass(className)->Call<JavaRef>("new"); }
    /// Returns the main window of the application on the phone, or null.
    static JavaRef GetActivity();

    /// Attaches the current thread to Java. A thread must be attached while it calls Java; the main thread always is.
    /// Returns false if there is no Java.
    static bool AttachCurrentThread();
    static void DetachCurrentThread();
    static bool IsCurrentThreadAttached();
};

} // namespace Zorvan
