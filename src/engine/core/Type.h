#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace Zorvan {

class Field;
class Method;
class Typed;
template<class R> class RecordBuilder;
template<class T> class TypeBuilder;

/// What a class says of itself at run time: its name, its base, how one is made, which of its fields are authored and
/// which of its operations can be called by name. There is one for each class that carries ZORVAN_CLASS.
class Type {
public:
    static constexpr std::size_t MaxDepth = 20;

    /// Returns the name without its namespaces, such as "Pawn".
    constexpr std::string_view GetName() const { return name; }
    /// Returns the name with its namespaces, such as "Zorvan::Runtime::Pawn".
    constexpr std::string_view GetFullName() const { return fullName; }
    constexpr const Type* GetBase() const { return depth > 0 ? line[depth - 1] : nullptr; }

    /// Returns true if this is the other class or derives from it.
    constexpr bool Is(const Type& other) const { return line[other.depth] == &other; }

    /// Returns the class with a name, which may lack its namespaces, or null.
    static const Type* Find(std::string_view name);
    /// Returns all registered classes that derive from a base, for error messages and tools.
    static std::vector<const Type*> GetAll(const Type& base);

    /// Makes an object of the class. Returns null if that is abstract or takes arguments.
    Typed* Make() const { return details->make ? details->make(*this) : nullptr; }
    bool CanMake() const { return details->make != nullptr; }

    /// Returns the fields that the class and its bases describe, those of the bases first.
    const std::vector<const Field*>& GetFields() const;
    const Field* FindField(std::string_view name) const;
    const Method* FindMethod(std::string_view name) const;

    /// Returns the field whose members content may write directly in the object, or null as for most classes.
    const Field* GetMainField() const;

    /// Returns the rank, which is 0 for most. Classes with a lower one come first in all that the engine does for a
    /// scene.
    int GetRank() const;

    /// Returns bits that a family of classes works out for each of its members, such as the callbacks that it
    /// overrides.
    constexpr std::uint32_t GetTraits() const { return traits; }

    /// What a class has said of itself. It is taken down when somebody first asks, and never freed.
    struct Description {
        int rank = 0;
        std::string_view mainField;
        /// The fields of its bases come first; the operations are its own.
        std::vector<const Field*> fields;
        std::vector<const Method*> methods;
    };
    /// Makes an object of the given class.
    using Maker = Typed* (*)(const Type&);
    /// What is filled in while the program starts. Thousands of these exist, so it needs no destructor.
    struct Details {
        Maker make = nullptr;
        void (*describe)(Description&) = nullptr;
        Description* description = nullptr;
    };
    Details& GetDetails() const { return *details; }

    template<class T> static consteval Type Of();

private:
    std::string_view name, fullName;
    std::uint32_t traits = 0;
    std::uint32_t depth = 0;
    Details* details = nullptr;
    /// The class at its own depth, and above it its bases from the root on.
    std::array<const Type*, MaxDepth> line{};

    const Description& Described() const;
    /// Enters the bases and the class itself; gives its depth.
    template<class T> static consteval std::uint32_t FillLine(std::array<const Type*, MaxDepth>& line);
};

template<class T> inline constinit Type::Details DetailsOf;
/// Keeps the one Type of each class, which is worked out at compile time. Other code reads it through TypeOf.
template<class T> struct TypeHolder { static const Type type; };
/// The type of a class: TypeOf<Pawn>.
template<class T> constexpr const Type& TypeOf = TypeHolder<T>::type;

namespace Detail {

/// The name of a class with its namespaces, as the compiler spells it.
template<class T> consteval std::string_view FullNameOf() {
    std::string_view text = __PRETTY_FUNCTION__;
    text.remove_prefix(text.find("T = ") + 4);
    return text.substr(0, text.find_first_of(";]"));
}

constexpr std::string_view LastName(std::string_view name) {
    // The last "::" that is not inside a template's arguments.
    int depth = 0;
    for (std::size_t i = name.size(); i > 0; --i) {
        const char c = name[i - 1];
        if (c == '>') ++depth;
        if (c == '<') --depth;
        if (c == ':' && depth == 0) return name.substr(i);
    }
    return name;
}

} // namespace Detail

template<class T> consteval std::uint32_t Type::FillLine(std::array<const Type*, MaxDepth>& line) {
    std::uint32_t depth = 0;
    // A helper template between two classes has no type of its own: the class above it stands for it.
    if constexpr (!std::is_void_v<typename T::Super>) depth = FillLine<typename T::Super::ClassType>(line) + 1;
    line[depth] = &TypeHolder<T>::type;
    return depth;
}

template<class T> consteval Type Type::Of() {
    static_assert(std::is_same_v<typename T::ClassType, T>, "this class lacks ZORVAN_CLASS");
    Type type;
    type.fullName = Detail::FullNameOf<T>();
    type.name = Detail::LastName(type.fullName);
    type.details = &DetailsOf<T>;
    type.depth = FillLine<T>(type.line);
    if constexpr (requires { typename T::TraitsRoot; })
        if constexpr (!std::is_same_v<T, typename T::TraitsRoot>) type.traits = T::template FindTraits<T>();
    return type;
}

template<class T> constinit const Type TypeHolder<T>::type = Type::Of<T>();

/// The root of all classes that can be asked for their type. It must be the first base of what derives from it.
class Typed {
public:
    using ClassType = Typed;
    using Super = void;

    virtual ~Typed() = default;
    virtual const Type& GetType() const { return TypeOf<Typed>; }

    /// Returns true if the object is a T.
    template<class T> bool Is() const { return GetType().Is(TypeOf<T>); }
    /// Returns the object as a T, or null.
    template<class T> T* As() { return Is<T>() ? static_cast<T*>(this) : nullptr; }
    template<class T> const T* As() const { return Is<T>() ? static_cast<const T*>(this) : nullptr; }
};

/// Returns the object as a T, which may also be an interface, or null. Null stays null.
template<class T, class From> auto Cast(From* object) -> std::conditional_t<std::is_const_v<From>, const T*, T*> {
    if constexpr (std::is_base_of_v<Typed, T> && std::is_base_of_v<Typed, From>)
        return object ? object->template As<T>() : nullptr;
    else
        return dynamic_cast<std::conditional_t<std::is_const_v<From>, const T*, T*>>(object);
}

/// Enters a class into the registry, so that content can name it.
bool RegisterType(const Type& type, Type::Maker make, void (*describe)(Type::Description&));

/// Returns how a T is made without arguments, or null if that is impossible.
template<class T> constexpr Type::Maker MakerOf() {
    if constexpr (std::is_default_constructible_v<T> && !std::is_abstract_v<T>)
        return [](const Type&) -> Typed* { return new T; };
    else
        return nullptr;
}

template<class T> void DescribeClass(Type::Description& description) {
    TypeBuilder<T> builder(description);
    T::DescribeType(builder);
}

template<class... T> bool RegisterTypes() { return (RegisterType(TypeOf<T>, MakerOf<T>(), nullptr) && ...); }

} // namespace Zorvan

/// The first line of a class that derives from Typed. What follows it is private, as at the start of any class.
#define ZORVAN_CLASS(Class, ...)                                                        \
public:                                                                                 \
    using Super = __VA_ARGS__;                                                          \
    /* Here Class::ClassType is still that of the direct base. */                       \
    static_assert(std::is_same_v<typename Class::ClassType, typename Super::ClassType>, \
                  "ZORVAN_CLASS names another base than " #Class " has");               \
    using ClassType = Class;                                                            \
    const ::Zorvan::Type& GetType() const override { return ::Zorvan::TypeOf<Class>; }  \
    static void DescribeType(::Zorvan::TypeBuilder<Class>& type);                       \
                                                                                        \
private:
