#pragma once

#include <string>
#include <string_view>
#include <utility>

#include "engine/core/Method.h"
#include "engine/core/Values.h"

namespace Zorvan {

namespace Detail {

template<class C, class V, class Getter, class Setter> class Property final : public Field {
public:
    Property(std::string name, Getter getter, Setter setter)
        : Field(std::move(name), KindOf<V>()), getter(getter), setter(setter) {}

    void Read(const Data& from, void* owner, ReadContext& context) const override {
        V value = (static_cast<C*>(owner)->*getter)();
        GetKind().Read(from, &value, context);
        (static_cast<C*>(owner)->*setter)(std::move(value));
    }
    Data Write(const void* owner) const override {
        const V value = (static_cast<const C*>(owner)->*getter)();
        return GetKind().Write(&value);
    }
    void Copy(const void* from, void* to, CopyContext& context) const override {
        const V value = (static_cast<const C*>(from)->*getter)();
        V copy{};
        GetKind().Copy(&value, &copy, context);
        (static_cast<C*>(to)->*setter)(std::move(copy));
    }
    void Set(void* owner, const void* value) const override {
        (static_cast<C*>(owner)->*setter)(*static_cast<const V*>(value));
    }
    void Get(const void* owner, void* value) const override {
        *static_cast<V*>(value) = (static_cast<const C*>(owner)->*getter)();
    }

private:
    Getter getter;
    Setter setter;
};

template<class C, class Function, class... Parameters> class PlainMethod final : public MethodWith<Parameters...> {
public:
    PlainMethod(std::string name, Function function) : MethodWith<Parameters...>(std::move(name)), function(function) {}

    void Invoke(Typed& target, Parameters... arguments) const override {
        (static_cast<C&>(target).*function)(std::forward<Parameters>(arguments)...);
    }
    bool Call(Typed& target, const Argument& argument) const override {
        if constexpr (sizeof...(Parameters) == 0) {
            Invoke(target);
            return true;
        } else if constexpr (sizeof...(Parameters) == 1) {
            return CallWithOne<std::decay_t<Parameters>...>(target, argument);
        } else {
            return false;
        }
    }
    std::string_view GetExpected() const override {
        if constexpr (sizeof...(Parameters) == 0)
            return "nothing";
        else if constexpr (sizeof...(Parameters) == 1)
            return KindName<std::decay_t<Parameters>...>();
        else
            return "several arguments";
    }

private:
    Function function;

    template<class P> static constexpr std::string_view KindName() {
        if constexpr (std::is_same_v<P, bool>)
            return "true or false";
        else if constexpr (std::is_integral_v<P> || std::is_enum_v<P>)
            return "a whole number";
        else if constexpr (std::is_floating_point_v<P>)
            return "a number";
        else if constexpr (std::is_same_v<P, std::string>)
            return "a text";
        else
            return "an object";
    }
    template<class P> bool CallWithOne(Typed& target, const Argument& argument) const {
        if constexpr (std::is_arithmetic_v<P> || std::is_enum_v<P>) {
            if (auto* whole = std::get_if<int>(&argument)) return Invoke(target, static_cast<P>(*whole)), true;
            if constexpr (std::is_floating_point_v<P>)
                if (auto* real = std::get_if<float>(&argument)) return Invoke(target, *real), true;
        } else if constexpr (std::is_same_v<P, std::string>) {
            if (auto* text = std::get_if<std::string>(&argument)) return Invoke(target, *text), true;
        } else if constexpr (std::is_pointer_v<P> && std::is_base_of_v<Typed, std::remove_pointer_t<P>>) {
            auto* object = std::get_if<Ptr<Object>>(&argument);
            if (!object && !std::holds_alternative<std::monostate>(argument)) return false;
            return Invoke(target,
                          Cast<std::remove_const_t<std::remove_pointer_t<P>>>(object ? object->Get() : nullptr)),
                   true;
        }
        return false;
    }
};

} // namespace Detail

/// Collects the description of a class. The body of ZORVAN_DESCRIBE gets the builder under the name `type`.
template<class C> class TypeBuilder {
public:
    explicit TypeBuilder(Type::Description& description) : description(description) {}

    /// Adds a field that content files may set. `name` is the name of the field in files.
    template<class V, class Owner> TypeBuilder& Field(std::string_view name, V Owner::*member) {
        Detail::AddField(description.fields, name, KindOf<V>(), Detail::OffsetOf<C>(member), false);
        return *this;
    }
    /// Adds a field that content files must set: a reference, a text or a list.
    template<class V, class Owner> TypeBuilder& Required(std::string_view name, V Owner::*member) {
        Detail::AddField(description.fields, name, KindOf<V>(), Detail::OffsetOf<C>(member), true);
        return *this;
    }
    /// Chooses the main field. Content files may write the members of this field as if they were members of the object
    /// itself.
    TypeBuilder& Main(const char* fieldName) {
        description.mainField = fieldName;
        return *this;
    }
    /// Adds a field that content files may set, and that is accessed through a getter and a setter.
    template<class Getter, class Setter> TypeBuilder& Property(std::string name, Getter getter, Setter setter) {
        using V = std::decay_t<decltype((std::declval<const C&>().*getter)())>;
        description.fields.push_back(new Detail::Property<C, V, Getter, Setter>(std::move(name), getter, setter));
        return *this;
    }
    /// Adds a method that listeners, animations and platform messages may call by name.
    template<class Result, class Owner, class... Parameters>
    TypeBuilder& Method(std::string name, Result (Owner::*method)(Parameters...)) {
        using Stored = Result (C::*)(Parameters...);
        description.methods.push_back(
            new Detail::PlainMethod<C, Stored, Passed<Parameters>...>(std::move(name), static_cast<Stored>(method)));
        return *this;
    }
    /// Sets the rank of the class, which is 0 by default. The engine calls components with a lower rank first.
    TypeBuilder& Rank(int rank) {
        description.rank = rank;
        return *this;
    }

private:
    Type::Description& description;
};

} // namespace Zorvan

// These macros list the fields of a class that content files may set, and the methods that content files may call. They
// stand in the .cpp file of the class. Classes that content files never name need none of them.
//
//     ZORVAN_REGISTER(Latch, Bolt);            classes that add no fields
//     ZORVAN_FIELDS(Hinge, _angle, squeaks);   fields, stored under the names that they have in the class
//     ZORVAN_RECORD(Size, width, height);      the same for a struct that declares Describe
//     ZORVAN_DESCRIBE(Door) {                  everything else; see TypeBuilder
//         ZORVAN_REQUIRED(_leaf);
//         ZORVAN_OPTIONAL(_speed, onOpen);
//         ZORVAN_METHODS(Open, Close);
//     }

#define ZORVAN_REGISTER(...) ZORVAN_AT_START(::Zorvan::RegisterTypes<__VA_ARGS__>())

#define ZORVAN_DESCRIBE(Class)                                                                                         \
    ZORVAN_AT_START(                                                                                                   \
        ::Zorvan::RegisterType(::Zorvan::TypeOf<Class>, ::Zorvan::MakerOf<Class>(), &::Zorvan::DescribeClass<Class>)); \
    void Class::DescribeType([[maybe_unused]] ::Zorvan::TypeBuilder<Class>& type)

#define ZORVAN_FIELDS(Class, ...)                            \
    ZORVAN_DESCRIBE(Class) { ZORVAN_OPTIONAL(__VA_ARGS__); } \
    static_assert(true)

#define ZORVAN_RECORD(Struct, ...)                                                  \
    void Struct::Describe([[maybe_unused]] ::Zorvan::RecordBuilder<Struct>& type) { \
        using ClassType [[maybe_unused]] = Struct;                                  \
        ZORVAN_OPTIONAL(__VA_ARGS__);                                               \
    }                                                                               \
    static_assert(true)

#define ZORVAN_OPTIONAL(...) ZORVAN_EACH(Field, __VA_ARGS__) static_assert(true)
#define ZORVAN_REQUIRED(...) ZORVAN_EACH(Required, __VA_ARGS__) static_assert(true)
#define ZORVAN_METHODS(...) ZORVAN_EACH(Method, __VA_ARGS__) static_assert(true)

#define ZORVAN_JOIN_INNER(a, b) a##b
#define ZORVAN_JOIN(a, b) ZORVAN_JOIN_INNER(a, b)
#define ZORVAN_AT_START(...) [[maybe_unused]] static const bool ZORVAN_JOIN(isRegistered, __COUNTER__) = __VA_ARGS__

// Expands to `type.call(…)` for each of up to 80 names. Each time the preprocessor scans the result again, it expands
// the next name.
#define ZORVAN_EACH(call, ...) __VA_OPT__(ZORVAN_AGAIN_64(ZORVAN_FIRST(call, __VA_ARGS__)))
#define ZORVAN_FIRST(call, name, ...)   \
    type.call(#name, &ClassType::name); \
    __VA_OPT__(ZORVAN_REST ZORVAN_NOW(call, __VA_ARGS__))
#define ZORVAN_REST() ZORVAN_FIRST
#define ZORVAN_NOW ()
#define ZORVAN_AGAIN_64(...) ZORVAN_AGAIN_16(ZORVAN_AGAIN_16(ZORVAN_AGAIN_16(ZORVAN_AGAIN_16(__VA_ARGS__))))
#define ZORVAN_AGAIN_16(...) ZORVAN_AGAIN_4(ZORVAN_AGAIN_4(ZORVAN_AGAIN_4(ZORVAN_AGAIN_4(__VA_ARGS__))))
#define ZORVAN_AGAIN_4(...) ZORVAN_AGAIN(ZORVAN_AGAIN(ZORVAN_AGAIN(ZORVAN_AGAIN(__VA_ARGS__))))
#define ZORVAN_AGAIN(...) __VA_ARGS__
