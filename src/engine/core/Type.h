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

/// Describes a class at run time: its name and base class, how to create an object, which fields content files may set,
/// and which methods can be called by name. Each class with ZORVAN_CLASS has one.
class Type {
public:
    static constexpr std::size_t MaxDepth = 20;

    /// Returns the name without its namespaces, such as "Pawn".
    constexpr std::string_view GetName() const { return name; }
    /// Returns the name with its namespaces, such as "Zorvan::Runtime::Pawn".
    constexpr std::string_view GetFullName() const { return fullName; }
    constexpr const Type* GetBase() const { return depth > 0 ? line[depth - 1] : nullptr; }

    /// Returns true if this class is `other` or derives from it.
    constexpr bool Is(const Type& other) const { return line[other.depth] == &other; }

    /// Returns the registered class with the given name, which may omit the namespaces. Returns null if there is none,
    /// or if a name without namespaces fits several classes.
    static const Type* Find(std::string_view name);
    /// Returns all registered classes that derive from `base`, and `base` itself, sorted by name.
    static std::vector<const Type*> GetAll(const Type& base);

    /// Creates an object of the class. Returns null if the class is abstract or needs constructor arguments.
    Typed* Make() const { return details->make ? details->make(*this) : nullptr; }
    bool CanMake() const { return details->make != nullptr; }

    /// Returns the described fields of the class and its base classes. Those of the base classes come first.
    const std::vector<const Field*>& GetFields() const;
    const Field* FindField(std::string_view name) const;
    const Method* FindMethod(std::string_view name) const;

    /// Returns the main field, or null if the class has none. Content files may write the members of this field as if
    /// they were members of the object itself.
    const Field* GetMainField() const;

    /// Returns the rank of the class, which is 0 for most. The engine calls components with a lower rank first.
    int GetRank() const;

    /// Returns flags that a base class computes for each class derived from it, such as which callbacks the class
    /// overrides.
    constexpr std::uint32_t GetTraits() const { return traits; }

    /// What ZORVAN_DESCRIBE lists for a class. Each Description is created when it is first needed, and never deleted.
    struct Description {
        int rank = 0;
        std::string_view mainField;
        /// The fields of the class and its base classes. Those of the base classes come first.
        std::vector<const Field*> fields;
        /// The methods of the class itself, without those of its base classes.
        std::vector<const Method*> methods;
    };
    /// Makes an object of the given class.
    using Maker = Typed* (*)(const Type&);
    /// The part of a Type that is filled in when the program starts. Has no destructor to call at exit, because
    /// thousands of these exist.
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
    /// The base classes, the topmost one first, and then the class itself at the index `depth`. All later elements are
    /// null.
    std::array<const Type*, MaxDepth> line{};

    const Description& Described() const;
    /// Writes the base classes and the class itself into `line`. Returns the number of base classes.
    template<class T> static consteval std::uint32_t FillLine(std::array<const Type*, MaxDepth>& line);
};

template<class T> inline constinit Type::Details DetailsOf;
/// Holds the Type of a class, which is computed at compile time. Read it through TypeOf.
template<class T> struct TypeHolder { static const Type type; };
/// The type of a class: TypeOf<Pawn>.
template<class T> constexpr const Type& TypeOf = TypeHolder<T>::type;

namespace Detail {

/// Returns the name of a class with its namespaces, as the compiler spells it.
template<class T> consteval std::string_view FullNameOf() {
    std::string_view text = __PRETTY_FUNCTION__;
    text.remove_prefix(text.find("T = ") + 4);
    return text.substr(0, text.find_first_of(";]"));
}

constexpr std::string_view LastName(std::string_view name) {
    // Searches for the last "::" that is not inside the arguments of a template.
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
    // Super may be a helper template without ZORVAN_CLASS, which has no Type. Super::ClassType is then the nearest base
    // class that has one.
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

/// The root of all classes that have a Type. If such a class has several base classes, the one that derives from Typed
/// must come first.
class Typed {
public:
    using ClassType = Typed;
    using Super = void;

    virtual ~Typed() = default;
    virtual const Type& GetType() const { return TypeOf<Typed>; }

    /// Returns true if the object is a T.
    template<class T> bool Is() const { return GetType().Is(TypeOf<T>); }
    /// Returns the object as a T, or null if it is not a T.
    template<class T> T* As() { return Is<T>() ? static_cast<T*>(this) : nullptr; }
    template<class T> const T* As() const { return Is<T>() ? static_cast<const T*>(this) : nullptr; }
};

/// Returns the object as a T, or null if it is null or not a T. T may also be an interface that has no Type.
template<class T, class From> auto Cast(From* object) -> std::conditional_t<std::is_const_v<From>, const T*, T*> {
    if constexpr (std::is_base_of_v<Typed, T> && std::is_base_of_v<Typed, From>)
        return object ? object->template As<T>() : nullptr;
    else
        return dynamic_cast<std::conditional_t<std::is_const_v<From>, const T*, T*>>(object);
}

/// Registers a class, so that content files can create objects of it by name.
bool RegisterType(const Type& type, Type::Maker make, void (*describe)(Type::Description&));

/// Returns a function that creates a T. Returns null if T is abstract or needs constructor arguments.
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

/// Must be the first line of each class that derives from Typed. Takes the class and its base class. Members that are
/// declared after this line are private until `public:` or `protected:` follows.
#define ZORVAN_CLASS(Class, ...)                                                        \
public:                                                                                 \
    using Super = __VA_ARGS__;                                                          \
    /* Until ClassType is declared below, Class::ClassType is the direct base. */       \
    static_assert(std::is_same_v<typename Class::ClassType, typename Super::ClassType>, \
                  "ZORVAN_CLASS names another base than " #Class " has");               \
    using ClassType = Class;                                                            \
    const ::Zorvan::Type& GetType() const override { return ::Zorvan::TypeOf<Class>; }  \
    static void DescribeType(::Zorvan::TypeBuilder<Class>& type);                       \
                                                                                        \
private:
