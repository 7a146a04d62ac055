#pragma once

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
//     ZORVAN_RECORD(Drop, count, item);

namespace Zorvan {

/// Where a value is being read from: it finds what references mean and reports what does not fit, with its place.
class ReadContext {
public:
    explicit ReadContext(std::string file = {}) : file(std::move(file)) {}
    virtual ~ReadContext() = default;

    /// Returns the object that a reference names, or null, after a report, if it names none of the wanted class.
    virtual Object* Find(const Data& reference, const Type& wanted);
    /// Returns the object that is written out where it is used, or null after a report. The field has held the present
    /// one until now.
    virtual Object* ReadPart(const Data& record, const Type& wanted, Object* present) { return Find(record, wanted); }
    /// Returns the object of a listener: of all that the reference can mean, the one that has the operation.
    virtual Object* FindCallee(const Data& reference, std::string_view method);

    /// Logs one line: file, line, place, what was expected and what stands there.
    void Expected(std::string_view expected, const Data& found);
    void Report(const std::string& message, int line);
    int GetProblemCount() const { return problems; }

    /// Set for saves and protocols. They may hold members that this version does not know, and name each field exactly;
    /// content may hold no unknown member, and may leave out the underscore with which a field's name begins.
    bool ignoresUnknown = false;
    /// Set for the player's saves beside `ignoresUnknown`. Reports unknown members, and goes on without them.
    bool reportsUnknown = false;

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
    /// Returns the copy of an object, or the object itself if it lies outside the template.
    Object* Map(Object* object) const {
        Object* copy = ObjectSlot::Of(object).copy;
        return copy ? copy : object;
    }
};

/// How values of one C++ type are read, written and copied.
class ValueKind {
public:
    virtual void Read(const Data& from, void* to, ReadContext& context) const = 0;
    virtual Data Write(const void* from) const = 0;
    virtual void Copy(const void* from, void* to, CopyContext& context) const = 0;
    /// Copies a value as the language does: what it refers to stays shared.
    virtual void Assign(const void* from, void* to) const = 0;
    /// Returns true for a null reference, and for a text or a list with nothing in it.
    virtual bool IsEmpty(const void* value) const = 0;
    /// Returns the plain object that the value holds, or null.
    virtual const PlainObject* GetOwned(const void* value) const { return nullptr; }
    /// Returns the fields of a record, or null for other kinds.
    virtual const std::vector<const Field*>* GetRecordFields() const { return nullptr; }

protected:
    /// Kinds are constants without state, which cost nothing at the start or the end of the program.
    ~ValueKind() = default;
};

template<class T> const ValueKind& KindOf();

/// One authored field of a class: its stored name, and how its value is read, written and copied.
class Field {
public:
    Field(std::string name, const ValueKind& kind) : name(std::move(name)), kind(kind) {}
    virtual ~Field() = default;

    const std::string& GetName() const { return name; }
    /// Returns the name without its leading underscore, unless that would be a word of the loader, such as "type".
    std::string_view GetShortName() const;
    const ValueKind& GetKind() const { return kind; }

    virtual void Read(const Data& from, void* owner, ReadContext& context) const = 0;
    virtual Data Write(const void* owner) const = 0;
    virtual void Copy(const void* from, void* to, CopyContext& context) const = 0;
    /// Returns where the value lies in its owner, or -1 if it is reached through operations.
    virtual std::ptrdiff_t GetOffset() const { return -1; }
    /// Returns true if content must set the field.
    virtual bool IsRequired() const { return false; }
    /// Gives the field a value of its own kind, as animations do.
    virtual void Set(void* owner, const void* value) const = 0;
    virtual void Get(const void* owner, void* value) const = 0;

private:
    std::string name;
    const ValueKind& kind;
};

namespace Detail {

template<class C, class V, class Owner> std::ptrdiff_t OffsetOf(V Owner::*member) {
    return std::bit_cast<std::ptrdiff_t>(static_cast<V C::*>(member));
}

/// Describes a field that lies at a fixed place in its owner. Descriptions are never freed.
void AddField(std::vector<const Field*>& fields, std::string_view name, const ValueKind& kind, std::ptrdiff_t offset,
              bool isRequired);

/// What is the same for all kinds. Values without references are copied as they are.
template<class T> class KindBase : public ValueKind {
public:
    void Copy(const void* from, void* to, CopyContext&) const override { Assign(from, to); }
    void Assign(const void* from, void* to) const final { *static_cast<T*>(to) = *static_cast<const T*>(from); }
    bool IsEmpty(const void* value) const final {
        if constexpr (requires(const T& list) { list.empty(); })
            return static_cast<const T*>(value)->empty();
        else if constexpr (std::is_pointer_v<T> || requires(const T& reference) { reference.operator->(); })
            return !*static_cast<const T*>(value);
        else
            return false;
    }
};

} // namespace Detail

/// Returns the field that content means by a key: the one of that very name, or else the one with that short name, or
/// null.
const Field* FindFieldByKey(const std::vector<const Field*>& fields, std::string_view key);

/// Reads the members of a record into the fields of an object.
void ReadFields(const std::vector<const Field*>& fields, const Data& from, void* owner, ReadContext& context);
/// Returns a record with the fields of an object.
Data WriteFields(const std::vector<const Field*>& fields, const void* owner);
/// Reads an object of a described class. Members that are none of its fields are those of its main record.
void ReadObject(const Data& from, Object& object, ReadContext& context);
/// Copies the fields that a class describes from one object to another, which owns what is made for it.
void CopyObject(const Type& type, const Object& from, Object& to, CopyContext& context);
/// Returns the paths of the required fields that are empty, from the object on: "barrel.bulletClass".
std::vector<std::string> FindUnsetFields(const Object& object);

/// Returns the class that content means by a name, which may lack its ending "SourceBranch" or "Asset". It is null if
/// no such class derives from the wanted one and can be made.
const Type* FindType(std::string_view name, const Type& wanted);
/// Returns the class that the "type" member of a record names. It is null, after a report, if that does not derive from
/// the wanted one or cannot be made.
const Type* FindNamedType(const Data& from, const Type& wanted, ReadContext& context);

/// Collects the fields of a record.
template<class R> class RecordBuilder {
public:
    template<class V, class Owner> RecordBuilder& Field(std::string_view name, V Owner::*member) {
        Detail::AddField(fields, name, KindOf<V>(), Detail::OffsetOf<R>(member), false);
        return *this;
    }
    /// The fields of a base record come first.
    template<class Base> RecordBuilder& Inherit() {
        RecordBuilder<Base> base;
        Base::Describe(base);
        fields.insert(fields.end(), base.fields.begin(), base.fields.end());
        return *this;
    }
    /// Sets a short form: something that is no record stands for the whole, such as one number for a range.
    RecordBuilder& Short(bool (*read)(const Data& from, R& to)) {
        readShort = read;
        return *this;
    }

    std::vector<const Zorvan::Field*> fields;
    bool (*readShort)(const Data&, R&) = nullptr;
};

namespace Detail {

template<class T> class NumberKind final : public KindBase<T> {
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
};

std::optional<std::int64_t> ReadEnum(const Data& from, const EnumNames& names, ReadContext& context);

/// Enumerations are stored as numbers; content may also use their names.
template<class E> class EnumKind final : public KindBase<E> {
public:
    void Read(const Data& from, void* to, ReadContext& context) const override {
        static const EnumNames names = FindEnumNames<E>();
        if (const auto value = ReadEnum(from, names, context)) *static_cast<E*>(to) = static_cast<E>(*value);
    }
    Data Write(const void* from) const override {
        return Data(static_cast<std::int64_t>(*static_cast<const E*>(from)));
    }
};

/// Serves types with functions of their own that read and write them.
template<class T, void (*ReadIt)(const Data&, T&, ReadContext&), Data (*WriteIt)(const T&)> class CustomKind final
    : public KindBase<T> {
public:
    void Read(const Data& from, void* to, ReadContext& context) const override {
        ReadIt(from, *static_cast<T*>(to), context);
    }
    Data Write(const void* from) const override { return WriteIt(*static_cast<const T*>(from)); }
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

template<class T, class V> class ListKind final : public KindBase<T> {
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

/// Returns the number that the name of a member stands for, or none after a report.
std::optional<std::int64_t> ReadKey(const std::string& name, const Data& member, ReadContext& context);

/// A map is a record whose member names are its keys.
template<class T> class MapKind final : public KindBase<T> {
    using K = typename T::key_type;
    using V = typename T::mapped_type;

public:
    void Read(const Data& from, void* to, ReadContext& context) const override {
        if (!from.IsRecord()) return context.Expected("a record", from);
        T& map = *static_cast<T*>(to);
        map.clear();
        for (const auto& [name, value] : from.GetMembers()) {
            ReadContext::Place place(context, name);
            if constexpr (std::is_same_v<K, std::string>)
                KindOf<V>().Read(value, &map[name], context);
            else if (const auto key = ReadKey(name, value, context))
                KindOf<V>().Read(value, &map[static_cast<K>(*key)], context);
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
        T map;
        for (const auto& [key, value] : *static_cast<const T*>(from)) KindOf<V>().Copy(&value, &map[key], context);
        *static_cast<T*>(to) = std::move(map);
    }
};

/// A value that may be absent, which is written as null.
template<class V> class OptionalKind final : public KindBase<std::optional<V>> {
public:
    void Read(const Data& from, void* to, ReadContext& context) const override {
        auto& value = *static_cast<std::optional<V>*>(to);
        if (from.IsNone()) return value.reset();
        KindOf<V>().Read(from, value ? &*value : &value.emplace(), context);
    }
    Data Write(const void* from) const override {
        const auto& value = *static_cast<const std::optional<V>*>(from);
        return value ? KindOf<V>().Write(&*value) : Data();
    }
    void Copy(const void* from, void* to, CopyContext& context) const override {
        const auto& source = *static_cast<const std::optional<V>*>(from);
        auto& value = *static_cast<std::optional<V>*>(to);
        if (!source) return value.reset();
        KindOf<V>().Copy(&*source, &value.emplace(), context);
    }
};

Object* ReadReference(const Data& from, const Type& wanted, Object* present, ReadContext& context);

/// References to nodes, components and assets.
template<class T> class PtrKind final : public KindBase<Ptr<T>> {
public:
    void Read(const Data& from, void* to, ReadContext& context) const override {
        Ptr<T>& reference = *static_cast<Ptr<T>*>(to);
        reference = static_cast<T*>(ReadReference(from, TypeOf<T>, reference.Get(), context));
    }
    Data Write(const void*) const override { return {}; } // live objects have no place in a save
    void Copy(const void* from, void* to, CopyContext& context) const override {
        T* target = static_cast<const Ptr<T>*>(from)->Get();
        *static_cast<Ptr<T>*>(to) = target ? static_cast<T*>(context.Map(target)) : nullptr;
    }
};

/// A counted record of one of several classes, named by its "type". Copies of a template share it.
template<class T> class RefKind final : public KindBase<Ref<T>> {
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
};

PlainObject* ReadOwned(const Data& from, const Type& wanted, std::string_view shortField, PlainObject* present,
                       ReadContext& context);
PlainObject* CopyOwned(const PlainObject* from, PlainObject* present, CopyContext& context);

/// A plain object that belongs to its owner: each copy gets one of its own. Content fills the one that the constructor
/// made, or names another class with "type". A class may name the field that a value which is no record stands for:
///     static constexpr std::string_view ShortField = "spells";
template<class T> class PlainObjectKind final : public KindBase<T*> {
public:
    PlainObjectKind() {
        if (!DetailsOf<T>.make) DetailsOf<T>.make = MakerOf<T>();
    }
    void Read(const Data& from, void* to, ReadContext& context) const override {
        std::string_view shortField;
        if constexpr (requires { T::ShortField; }) shortField = T::ShortField;
        T*& object = *static_cast<T**>(to);
        object = static_cast<T*>(ReadOwned(from, TypeOf<T>, shortField, object, context));
    }
    Data Write(const void* from) const override {
        const PlainObject* object = GetOwned(from);
        return object ? WriteFields(object->GetType().GetFields(), object) : Data();
    }
    void Copy(const void* from, void* to, CopyContext& context) const override {
        T*& object = *static_cast<T**>(to);
        object = static_cast<T*>(CopyOwned(GetOwned(from), object, context));
    }
    const PlainObject* GetOwned(const void* value) const override { return *static_cast<T* const*>(value); }
    const std::vector<const Field*>* GetRecordFields() const override { return &TypeOf<T>.GetFields(); }
};

void ReadListeners(const Data& from, std::vector<AuthoredListener>& to, ReadContext& context);
void CopyListeners(const std::vector<AuthoredListener>& from, std::vector<AuthoredListener>& to, CopyContext& context);

/// Of an event only the authored listeners are content.
template<class T> class EventKind final : public KindBase<T> {
public:
    void Read(const Data& from, void* to, ReadContext& context) const override {
        ReadListeners(from, static_cast<T*>(to)->GetAuthored(), context);
    }
    Data Write(const void*) const override { return {}; }
    void Copy(const void* from, void* to, CopyContext& context) const override {
        CopyListeners(static_cast<const T*>(from)->GetAuthored(), static_cast<T*>(to)->GetAuthored(), context);
    }
};

template<class T> class RecordKind final : public KindBase<T> {
public:
    void Read(const Data& from, void* to, ReadContext& context) const override {
        const RecordBuilder<T>& record = Described();
        if (!from.IsRecord() && record.readShort && record.readShort(from, *static_cast<T*>(to))) return;
        if (!from.IsRecord()) return context.Expected("a record", from);
        ReadFields(record.fields, from, to, context);
    }
    Data Write(const void* from) const override { return WriteFields(Described().fields, from); }
    void Copy(const void* from, void* to, CopyContext& context) const override {
        // What is not described, such as caches, starts anew.
        for (const Field* field : Described().fields) field->Copy(from, to, context);
    }
    const std::vector<const Field*>* GetRecordFields() const override { return &Described().fields; }

private:
    static const RecordBuilder<T>& Described() {
        static const RecordBuilder<T>* record = [] {
            auto* builder = new RecordBuilder<T>;
            T::Describe(*builder);
            return builder;
        }();
        return *record;
    }
};

template<class T> struct IsPtr : std::false_type {};
template<class T> struct IsPtr<Ptr<T>> : std::true_type { using Target = T; };
template<class T> struct IsRef : std::false_type {};
template<class T> struct IsRef<Ref<T>> : std::true_type { using Target = T; };

template<class> constexpr bool IsNever = false;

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
    } else if constexpr (requires(T & value) { value.has_value(); }) {
        static const OptionalKind<typename T::value_type> kind;
        return kind;
    } else if constexpr (requires { typename T::mapped_type; }) {
        static const MapKind<T> kind;
        return kind;
    } else if constexpr (requires { typename T::value_type; }) {
        static const ListKind<T, typename T::value_type> kind;
        return kind;
    } else if constexpr (requires(RecordBuilder<T> & record) { T::Describe(record); }) {
        static const RecordKind<T> kind;
        return kind;
    } else {
        static_assert(IsNever<T>, "content can't read a field of this type: a record needs Describe and ZORVAN_RECORD");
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
