#pragma once

#include <array>
#include <bit>
#include <concepts>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/core/Curve.h"
#include "engine/core/Data.h"
#include "engine/core/EnumName.h"
#include "engine/core/Event.h"
#include "engine/core/Guid.h"
#include "engine/core/Math.h"
#include "engine/core/Object.h"

// How the values of fields are read from content, written to saves and copied with templates. KindOf<T>() answers for
// numbers, texts, vectors, enumerations, lists, maps, references, events, and for every record that describes itself:
//
//     struct Drop {
//         int count = 1;
//         Ptr<Node> item;
//         static void Describe(RecordBuilder<Drop>& record);
//     };
//     void Drop::Describe(RecordBuilder<Drop>& record) {
//         record.Field("count", &Drop::count).Field("item", &Drop::item);
//     }

namespace Zorvan {

/// Where a value is being read from: it finds what references mean and reports what does not fit, with its place.
class ReadContext {
public:
    explicit ReadContext(std::string file = {}) : file(std::move(file)) {}
    virtual ~ReadContext() = default;

    /// The object that a reference names, when it is a T; none, after a report, when there is no such thing.
    virtual Object* Find(const Data& reference, const Type& wanted);
    /// The object of a listener: of all that the reference can mean, the one that offers the operation.
    virtual Object* FindCallee(const Data& reference, std::string_view method);

    /// One line in the log: file, line, place, what was expected and what stands there.
    void Expected(std::string_view expected, const Data& found);
    void Report(const std::string& message, int line);
    int GetProblemCount() const { return problems; }

    /// Saves may hold members that this version does not know; content may not.
    bool ignoresUnknown = false;

    /// Names the place that is being read, for as long as it lasts.
    class Place {
    public:
        Place(ReadContext& context, std::string_view name) : context(context) { context.places.push_back(name); }
        ~Place() { context.places.pop_back(); }
        Place(const Place&) = delete;

    private:
        ReadContext& context;
    };
    const std::string& GetFile() const { return file; }

private:
    std::string file;
    std::vector<std::string_view> places;
    int problems = 0;
};

/// While a template is copied, references into it must point into the copy.
class CopyContext {
public:
    /// What the object was copied to; the object itself when it lies outside the template.
    Object* Map(Object* object) const {
        Object* copy = ObjectSlot::Of(object).copy;
        return copy ? copy : object;
    }
};

/// How values of one C++ type are read, written and copied.
class ValueKind {
public:
    virtual ~ValueKind() = default;

    virtual void Read(const Data& from, void* to, ReadContext& context) const = 0;
    virtual Data Write(const void* from) const = 0;
    virtual void Copy(const void* from, void* to, CopyContext& context) const = 0;
};

template<class T> const ValueKind& KindOf();

/// One authored field of a class: its stored name, and how its value is read, written and copied.
class Field {
public:
    Field(std::string name, const ValueKind& kind) : name(std::move(name)), kind(kind) {}
    virtual ~Field() = default;

    const std::string& GetName() const { return name; }
    const ValueKind& GetKind() const { return kind; }

    virtual void Read(const Data& from, void* owner, ReadContext& context) const = 0;
    virtual Data Write(const void* owner) const = 0;
    virtual void Copy(const void* from, void* to, CopyContext& context) const = 0;
    /// Where the value lies in its owner, or -1 when it is reached through operations.
    virtual std::ptrdiff_t GetOffset() const { return -1; }
    /// Gives the field a value of its own kind, as animations do.
    virtual void Set(void* owner, const void* value) const = 0;
    virtual void Get(const void* owner, void* value) const = 0;

private:
    std::string name;
    const ValueKind& kind;
};

namespace Detail {

template<class C, class V> class PlainField final : public Field {
public:
    PlainField(std::string name, V C::*member)
        : Field(std::move(name), KindOf<V>()), offset(std::bit_cast<std::ptrdiff_t>(member)) {}

    void Read(const Data& from, void* owner, ReadContext& context) const override {
        GetKind().Read(from, At(owner), context);
    }
    Data Write(const void* owner) const override { return GetKind().Write(At(const_cast<void*>(owner))); }
    void Copy(const void* from, void* to, CopyContext& context) const override {
        GetKind().Copy(At(const_cast<void*>(from)), At(to), context);
    }
    std::ptrdiff_t GetOffset() const override { return offset; }
    void Set(void* owner, const void* value) const override { *At(owner) = *static_cast<const V*>(value); }
    void Get(const void* owner, void* value) const override { *static_cast<V*>(value) = *At(const_cast<void*>(owner)); }

private:
    std::ptrdiff_t offset;
    V* At(void* owner) const { return reinterpret_cast<V*>(static_cast<std::byte*>(owner) + offset); }
};

} // namespace Detail

/// Reads and writes the described fields of an object.
void ReadFields(const std::vector<const Field*>& fields, const Data& from, void* owner, ReadContext& context);
Data WriteFields(const std::vector<const Field*>& fields, const void* owner);

/// The class that the "type" member of a record names, when it derives from the wanted one and can be made; none after
/// a report.
const Type* FindNamedType(const Data& from, const Type& wanted, ReadContext& context);

/// Collects the fields of a record.
template<class R> class RecordBuilder {
public:
    template<class V, class Owner> RecordBuilder& Field(std::string name, V Owner::*member) {
        owned.push_back(std::make_shared<Detail::PlainField<R, V>>(std::move(name), static_cast<V R::*>(member)));
        return *this;
    }
    /// The fields of a base record come first.
    template<class Base> RecordBuilder& Inherit() {
        RecordBuilder<Base> base;
        Base::Describe(base);
        for (auto& field : base.owned) owned.push_back(std::move(field));
        return *this;
    }
    /// A short form: something that is no record stands for the whole, such as one number for a range.
    RecordBuilder& Short(bool (*read)(const Data& from, R& to)) {
        readShort = read;
        return *this;
    }

    std::vector<std::shared_ptr<const Zorvan::Field>> owned;
    bool (*readShort)(const Data&, R&) = nullptr;
};

namespace Detail {

template<class T> class NumberKind final : public ValueKind {
public:
    void Read(const Data& from, void* to, ReadContext& context) const override {
        T& value = *static_cast<T*>(to);
        if constexpr (std::is_same_v<T, bool>) {
            if (!from.IsBool()) return context.Expected("true or false", from);
            value = from.AsBool();
        } else if constexpr (std::is_floating_point_v<T>) {
            if (!from.IsNumber()) return context.Expected("a number", from);
            value = static_cast<T>(from.AsReal());
        } else {
            if (!from.IsInteger()) return context.Expected("a whole number", from);
            const std::int64_t whole = from.AsInteger();
            // An unsigned mask may be written as -1.
            if (sizeof(T) < sizeof whole && !std::in_range<T>(whole) && !std::in_range<std::make_signed_t<T>>(whole))
                return context.Expected("a whole number of " + std::to_string(8 * sizeof(T)) + " bits", from);
            value = static_cast<T>(whole);
        }
    }
    Data Write(const void* from) const override {
        const T value = *static_cast<const T*>(from);
        if constexpr (std::is_same_v<T, bool> || std::is_same_v<T, float> || std::is_same_v<T, double>)
            return Data(value);
        else if constexpr (std::is_unsigned_v<T>)
            return Data(static_cast<std::uint64_t>(value));
        else
            return Data(static_cast<std::int64_t>(value));
    }
    void Copy(const void* from, void* to, CopyContext&) const override {
        *static_cast<T*>(to) = *static_cast<const T*>(from);
    }
};

/// Enumerations are stored as numbers; content may also use their names.
template<class E> class EnumKind final : public ValueKind {
public:
    void Read(const Data& from, void* to, ReadContext& context) const override {
        if (from.IsInteger()) {
            *static_cast<E*>(to) = static_cast<E>(from.AsInteger());
            return;
        }
        if constexpr (requires { NamesOf(E()); }) {
            std::string names;
            for (const auto& entry : NamesOf(E())) {
                if (from.IsText() && from.AsText() == entry.name) {
                    *static_cast<E*>(to) = entry.value;
                    return;
                }
                names += (names.empty() ? "one of " : ", ") + std::string(entry.name);
            }
            return context.Expected(names, from);
        }
        context.Expected("a whole number", from);
    }
    Data Write(const void* from) const override {
        return Data(static_cast<std::int64_t>(*static_cast<const E*>(from)));
    }
    void Copy(const void* from, void* to, CopyContext&) const override {
        *static_cast<E*>(to) = *static_cast<const E*>(from);
    }
};

/// For types with functions of their own that read and write them.
template<class T, void (*ReadIt)(const Data&, T&, ReadContext&), Data (*WriteIt)(const T&)> class CustomKind final
    : public ValueKind {
public:
    void Read(const Data& from, void* to, ReadContext& context) const override {
        ReadIt(from, *static_cast<T*>(to), context);
    }
    Data Write(const void* from) const override { return WriteIt(*static_cast<const T*>(from)); }
    void Copy(const void* from, void* to, CopyContext&) const override {
        *static_cast<T*>(to) = *static_cast<const T*>(from);
    }
};

void ReadValue(const Data&, std::string&, ReadContext&);
void ReadValue(const Data&, Vec2&, ReadContext&);
void ReadValue(const Data&, Vec3&, ReadContext&);
void ReadValue(const Data&, Vec4&, ReadContext&);
void ReadValue(const Data&, Int2&, ReadContext&);
void ReadValue(const Data&, Quat&, ReadContext&);
void ReadValue(const Data&, Color&, ReadContext&);
void ReadValue(const Data&, Rect&, ReadContext&);
void ReadValue(const Data&, Curve&, ReadContext&);
void ReadValue(const Data&, Guid&, ReadContext&);
Data WriteValue(const std::string&);
Data WriteValue(const Vec2&);
Data WriteValue(const Vec3&);
Data WriteValue(const Vec4&);
Data WriteValue(const Int2&);
Data WriteValue(const Quat&);
Data WriteValue(const Color&);
Data WriteValue(const Rect&);
Data WriteValue(const Curve&);
Data WriteValue(const Guid&);

template<class T>
concept HasReader = requires(const Data& data, T& value, ReadContext& context) {
    ReadValue(data, value, context);
    { WriteValue(std::as_const(value)) } -> std::same_as<Data>;
};

template<class T, class V> class ListKind final : public ValueKind {
public:
    void Read(const Data& from, void* to, ReadContext& context) const override {
        if (!from.IsList()) return context.Expected("a list", from);
        T& list = *static_cast<T*>(to);
        const auto& items = from.GetItems();
        if constexpr (requires { list.resize(items.size()); }) {
            list.clear();
            list.resize(items.size());
        } else if (items.size() != list.size()) {
            return context.Expected("a list of " + std::to_string(list.size()), from);
        }
        for (std::size_t i = 0; i < items.size(); ++i) {
            const std::string name = "[" + std::to_string(i) + "]";
            ReadContext::Place place(context, name);
            if constexpr (std::is_same_v<V, bool>) {
                bool value = false;
                KindOf<bool>().Read(items[i], &value, context);
                list[i] = value;
            } else {
                KindOf<V>().Read(items[i], &list[i], context);
            }
        }
    }
    Data Write(const void* from) const override {
        Data list = Data::List();
        for (const V& value : *static_cast<const T*>(from)) list.Append(KindOf<V>().Write(&value));
        return list;
    }
    void Copy(const void* from, void* to, CopyContext& context) const override {
        const T& source = *static_cast<const T*>(from);
        T& list = *static_cast<T*>(to);
        if constexpr (std::is_arithmetic_v<V> || std::is_enum_v<V>) {
            list = source;
        } else {
            if constexpr (requires { list.resize(source.size()); }) list.resize(source.size());
            for (std::size_t i = 0; i < source.size(); ++i) KindOf<V>().Copy(&source[i], &list[i], context);
        }
    }
};

/// A map is a record whose member names are its keys.
template<class T> class MapKind final : public ValueKind {
    using K = typename T::key_type;
    using V = typename T::mapped_type;

public:
    void Read(const Data& from, void* to, ReadContext& context) const override {
        if (!from.IsRecord()) return context.Expected("a record", from);
        T& map = *static_cast<T*>(to);
        map.clear();
        for (const auto& [name, value] : from.GetMembers()) {
            ReadContext::Place place(context, name);
            K key{};
            if constexpr (std::is_same_v<K, std::string>)
                key = name;
            else
                key = static_cast<K>(std::strtoll(name.c_str(), nullptr, 10));
            KindOf<V>().Read(value, &map[key], context);
        }
    }
    Data Write(const void* from) const override {
        Data record = Data::Record();
        for (const auto& [key, value] : *static_cast<const T*>(from)) {
            if constexpr (std::is_same_v<K, std::string>)
                record.Set(key, KindOf<V>().Write(&value));
            else
                record.Set(std::to_string(static_cast<std::int64_t>(key)), KindOf<V>().Write(&value));
        }
        return record;
    }
    void Copy(const void* from, void* to, CopyContext& context) const override {
        T& map = *static_cast<T*>(to);
        map.clear();
        for (const auto& [key, value] : *static_cast<const T*>(from)) KindOf<V>().Copy(&value, &map[key], context);
    }
};

/// References to nodes, components and assets.
template<class T> class PtrKind final : public ValueKind {
public:
    void Read(const Data& from, void* to, ReadContext& context) const override {
        Object* found = from.IsNone() ? nullptr : context.Find(from, TypeOf<T>);
        *static_cast<Ptr<T>*>(to) = static_cast<T*>(found);
    }
    Data Write(const void*) const override { return {}; } // live objects have no place in a save
    void Copy(const void* from, void* to, CopyContext& context) const override {
        T* target = static_cast<const Ptr<T>*>(from)->Get();
        *static_cast<Ptr<T>*>(to) = target ? static_cast<T*>(context.Map(target)) : nullptr;
    }
};

/// A counted record of one of several classes, named by its "type". Copies of a template share it.
template<class T> class RefKind final : public ValueKind {
public:
    void Read(const Data& from, void* to, ReadContext& context) const override {
        Ref<T>& ref = *static_cast<Ref<T>*>(to);
        ref = nullptr;
        if (from.IsNone()) return;
        const Type* type = FindNamedType(from, TypeOf<T>, context);
        if (!type) return;
        ref = static_cast<T*>(type->Make());
        ReadFields(type->GetFields(), from, ref.Get(), context);
    }
    Data Write(const void* from) const override {
        const Ref<T>& ref = *static_cast<const Ref<T>*>(from);
        return ref ? WriteFields(ref->GetType().GetFields(), ref.Get()) : Data();
    }
    void Copy(const void* from, void* to, CopyContext&) const override {
        *static_cast<Ref<T>*>(to) = *static_cast<const Ref<T>*>(from);
    }
};

/// A plain object that belongs to its owner: each copy gets one of its own. Content fills the one that the constructor
/// made, or names another class with "type". A class may name the field that a value which is no record stands for:
///     static constexpr std::string_view ShortField = "spells";
template<class T> class PlainObjectKind final : public ValueKind {
public:
    void Read(const Data& from, void* to, ReadContext& context) const override {
        T*& object = *static_cast<T**>(to);
        if (from.IsNone()) return void(object = nullptr);
        if constexpr (requires { T::ShortField; }) {
            if (!from.IsRecord()) {
                if (!object) object = New<T>();
                return object->GetType().FindField(T::ShortField)->Read(from, object, context);
            }
        }
        const bool isKept = object && from.IsRecord() && from["type"].IsNone();
        const Type* type = isKept ? &object->GetType() : FindNamedType(from, TypeOf<T>, context);
        if (!type) return;
        if (!object || &object->GetType() != type) object = Make(*type);
        ReadFields(type->GetFields(), from, object, context);
    }
    Data Write(const void* from) const override {
        const T* object = *static_cast<T* const*>(from);
        return object ? WriteFields(object->GetType().GetFields(), object) : Data();
    }
    void Copy(const void* from, void* to, CopyContext& context) const override {
        const T* source = *static_cast<T* const*>(from);
        T*& object = *static_cast<T**>(to);
        if (!source) return void(object = nullptr);
        if (!object || &object->GetType() != &source->GetType()) object = Make(source->GetType());
        for (const Field* field : source->GetType().GetFields()) field->Copy(source, object, context);
    }

private:
    static T* Make(const Type& type) {
        auto* object = static_cast<T*>(type.Make());
        PlainHeap::Current().Add(object);
        return object;
    }
};

void ReadListeners(const Data& from, std::vector<AuthoredListener>& to, ReadContext& context);
void CopyListeners(const std::vector<AuthoredListener>& from, std::vector<AuthoredListener>& to, CopyContext& context);

/// Of an event only the authored listeners are content.
template<class T> class EventKind final : public ValueKind {
public:
    void Read(const Data& from, void* to, ReadContext& context) const override {
        ReadListeners(from, static_cast<T*>(to)->GetAuthored(), context);
    }
    Data Write(const void*) const override { return {}; }
    void Copy(const void* from, void* to, CopyContext& context) const override {
        CopyListeners(static_cast<const T*>(from)->GetAuthored(), static_cast<T*>(to)->GetAuthored(), context);
    }
};

template<class T> class RecordKind final : public ValueKind {
public:
    RecordKind() {
        T::Describe(builder);
        for (auto& field : builder.owned) fields.push_back(field.get());
    }
    void Read(const Data& from, void* to, ReadContext& context) const override {
        if (!from.IsRecord() && builder.readShort && builder.readShort(from, *static_cast<T*>(to))) return;
        if (!from.IsRecord()) return context.Expected("a record", from);
        ReadFields(fields, from, to, context);
    }
    Data Write(const void* from) const override { return WriteFields(fields, from); }
    void Copy(const void* from, void* to, CopyContext& context) const override {
        // What is not described, such as caches, starts anew.
        for (const Field* field : fields) field->Copy(from, to, context);
    }

private:
    RecordBuilder<T> builder;
    std::vector<const Field*> fields;
};

template<class T> struct IsPtr : std::false_type {};
template<class T> struct IsPtr<Ptr<T>> : std::true_type { using Target = T; };
template<class T> struct IsRef : std::false_type {};
template<class T> struct IsRef<Ref<T>> : std::true_type { using Target = T; };

template<class T> const ValueKind& MakeKind() {
    if constexpr (std::is_arithmetic_v<T>) {
        static const NumberKind<T> kind;
        return kind;
    } else if constexpr (std::is_enum_v<T>) {
        static const EnumKind<T> kind;
        return kind;
    } else if constexpr (std::is_pointer_v<T>) {
        static const PlainObjectKind<std::remove_pointer_t<T>> kind;
        return kind;
    } else if constexpr (IsPtr<T>::value) {
        static const PtrKind<typename IsPtr<T>::Target> kind;
        return kind;
    } else if constexpr (IsRef<T>::value) {
        static const RefKind<typename IsRef<T>::Target> kind;
        return kind;
    } else if constexpr (HasReader<T>) {
        static const CustomKind<T, &ReadValue, &WriteValue> kind;
        return kind;
    } else if constexpr (requires(T & event) { event.GetAuthored(); }) {
        static const EventKind<T> kind;
        return kind;
    } else if constexpr (requires { typename T::mapped_type; }) {
        static const MapKind<T> kind;
        return kind;
    } else if constexpr (requires { typename T::value_type; }) {
        static const ListKind<T, typename T::value_type> kind;
        return kind;
    } else {
        static const RecordKind<T> kind;
        return kind;
    }
}

} // namespace Detail

template<class T> const ValueKind& KindOf() { return Detail::MakeKind<T>(); }

/// Writes a record as a save stores it, and reads it back into an existing one: members that are absent keep their
/// value, unknown ones are passed over.
template<class R> Data ToData(const R& record) { return KindOf<R>().Write(&record); }
template<class R> void FromData(const Data& data, R& record) {
    ReadContext context;
    context.ignoresUnknown = true;
    KindOf<R>().Read(data, &record, context);
}

} // namespace Zorvan
