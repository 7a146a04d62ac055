#pragma once

#include <string>
#include <string_view>
#include <variant>

#include "engine/core/Object.h"

namespace Zorvan {

/// The argument of a method that is called by name: nothing, a number, a text or an object.
using Argument = std::variant<std::monostate, int, float, std::string, Ptr<Object>>;

/// A method of a class that content files can call by its name.
class Method {
public:
    explicit Method(std::string name) : name(std::move(name)) {}
    virtual ~Method() = default;

    const std::string& GetName() const { return name; }
    /// Calls the method with an argument from a content file. Returns false if the method does not take this type of
    /// argument.
    virtual bool Call(Typed& target, const Argument& argument) const = 0;
    /// Describes the argument that the method takes, such as "nothing" or "a whole number". Used in error messages.
    virtual std::string_view GetExpected() const = 0;

private:
    std::string name;
};

/// How a parameter of the type P is passed to a method that is called by name: as const P& if P is a class, otherwise
/// as P.
template<class P> using Passed = std::conditional_t<std::is_class_v<P>, const P&, P>;

/// A method with exactly these parameters. An event that has arguments of these types calls Invoke with them.
template<class... Parameters> class MethodWith : public Method {
public:
    using Method::Method;
    virtual void Invoke(Typed& target, Parameters... arguments) const = 0;
};

/// Calls a method of an object by its name. Logs an error and returns false if there is no such method, or if the
/// method does not take the argument.
bool CallByName(Typed& target, std::string_view method, const Argument& argument = {});

} // namespace Zorvan
