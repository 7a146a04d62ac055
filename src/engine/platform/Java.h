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

/// What passes between the game and Java: nothing, a truth value, a whole number, a text, an object or an array.
struct JavaValue : std::variant<std::monostate, bool, int, std::string, JavaRef, std::vector<JavaValue>> {
    using variant::variant;
};
using JavaArray = std::vector<JavaValue>;

/// A failure on the Java side: what its methods throw, and calls that it cannot answer.
class JavaError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// A Java object with its methods and fields, or a class with its static ones. The platform, or a test, defines what
/// they do; the game calls them by name.
class JavaObject {
public:
    using Method = std::function<JavaValue(const JavaArray& arguments)>;

    explicit JavaObject(std::string className) : className(std::move(className)) {}
    /// An object of the game that implements a Java interface. It is handed to Java, which calls it on threads of its
    /// own.
    static JavaRef MakeProxy(std::string interfaceName);

    JavaObject& Define(std::string method, Method body);

    /// Calls a method, as in Call<bool>("canRead") or Call("toast", message). Where Java gives nothing a text is empty,
    /// an object is null, and a std::optional has no value. Throws a JavaError when the method is unknown or gives
    /// something else, and on a thread that is not attached.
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

/// The Java side of a phone, as far as the game speaks to it. A desktop has none: there is no activity and no class is
/// found. Whoever stands in for it defines its classes at the start, on the main thread.
class Java {
public:
    static JavaObject& DefineClass(const std::string& name);
    static void SetActivity(JavaRef activity);
    /// Forgets everything that was defined.
    static void Reset();

    static bool IsPresent();
    /// Returns a class by its full name, or null.
    static JavaRef FindClass(const std::string& name);
    /// Returns a class that has to be there. Throws a JavaError if it is not.
    static JavaRef GetClass(const std::string& name);
    /// A new object of a class, which the class makes in its static method "new".
    static JavaRef MakeObject(const std::string& className) { return GetClass(className)->Call<JavaRef>("new"); }
    /// Returns the application's own window on the phone, or null.
    static JavaRef GetActivity();

    /// A thread of the game has to be attached while it calls Java. The main thread always is, and stays so. Attaching
    /// fails where there is no Java.
    static bool AttachCurrentThread();
    static void DetachCurrentThread();
    static bool IsCurrentThreadAttached();
};

} // namespace Zorvan
