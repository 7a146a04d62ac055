#pragma once

#include <string>
#include <string_view>
#include <variant>

#include "engine/core/Object.h"

namespace Zorvan {

/// What a call by name can carry: nothing, or one number, text or object.
using Argument = std::variant<std::monostate, int, float, std::string, Ptr<Object>>;

/// An operation of a class that content can call by its name.
class Method {
public:
    explicit Method(std::string name) : name(std::move(name)) {}
    virtual ~Method() = default;

    const std::string& GetName() const { return name; }
    /// Calls the operation with one authored argument. Returns false if it takes something else.
    virtual bool Call(Typed& target, const Argument& argument) const = 0;
    /// Returns what the operation takes, for error messages: "nothing", "a whole number".
    virtual std::string_view GetExpected() const = 0;

private:
    std::string name;
};

/// How an argument is handed to an operation that is called by name: texts and records without being copied.
template<class P> using Passed = std::conditional_t<std::is_class_v<P>, const P&, P>;

/// An operation with exactly these parameters; events call it with their own arguments.
template<class... Parameters> class MethodWith : public Method {
public:
    using Method::Method;
    virtual void Invoke(Typed& target, Parameters... arguments) const = 0;
};

/// Calls an operation by name on an object. Returns false, after a line in the log, if it has none that fits.
bool CallByName(Typed& target, std::string_view method, const Argument& argument = {});

} // namespace Zorvan
