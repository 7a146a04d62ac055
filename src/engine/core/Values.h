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

// These classes read the values of fields from files, write them to saves, and copy them when a template is copied.
// KindOf<T>() supports numbers, texts, vectors, enumerations, lists, maps, references, events, and every record that
// describes itself:
//
//     struct Drop {
//         int count = 1;
//         Ptr<Node> item;
//         static void Describe(RecordBuilder<Drop>& record);
//     };
//     ZORVAN_RECORD(Drop, count, item);

namespace Zorvan {

/// The source from which values are read, such as a content file. Finds the objects to which references refer, and logs
/// errors with file, line and field.
class ReadContext {
public:
    explicit ReadContext(std::string file = {}) : file(std::move(file)) {}
    virtual ~ReadContext() = default;

    /// Returns the object that a reference names. Logs an error and returns null if the reference names no object of
    /// the wanted class.
    virtual Object* Find(const Data& reference, const Type& wanted);
    /// Reads an object from a record that a field contains instead of a reference. Logs an error and returns null if
    /// this fails. `present` is the object to which the field has pointed until now, or null.
    virtual Object* ReadPart(const Data& record, const Type& wanted, Object* present) { return Find(record, wanted); }
    /// Returns the object on which a listener calls its method. If the reference can mean several objects, such as a
    /// node and its components, returns the one that has the method. Logs an error and returns null if there is none.
    virtual Object* FindCallee(const Data& reference, std::string_view method);

    /// Logs an error that names the file, the line, the field, what was expected and what was found.
    void Expected(std::string_view expected, const Data& found);
    void Report(const std::string& message, int line);
    int GetProblemCount() const { return problems; }

    /// True for saved data and network messages, and false for content files. If true, unknown members are ignored, and
    /// each field must be named exactly. If false, unknown members are errors, and a field may be named without its
    /// leading underscore.
    bool ignoresUnknown = false;
    /// If true, unknown members are logged as errors even if `ignoresUnknown` is true. Set when a saved game is read.
    bool reportsUnknown = false;

    /// Names the field or the list index that is being read. Error messages contain this name while the Place exists.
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

/// Finds the copies of objects while a template is being copied. References within the template then become references
/// within the copy.
class CopyContext {
public:
    /// Returns the copy of an object, or the object itself if it has no copy.
    Object* Map(Object* object) const {
        Object* copy = ObjectSlot::Of(object).copy;
        return copy ? copy : object;
    }
};

/// Reads, writes and copies values of one C++ type.
class ValueKind {
public:
    virtual void Read(const Data& from, void* to, ReadContext& context) const = 0;
    virtual Data Write(const void* from) const = 0;
    virtual void Copy(const void* from, void* to, CopyContext& context) const = 0;
    /// Copies a value with operator=. A copied reference refers to the same object as before.
    virtual void Assign(const void* from, void* to) const = 0;
    /// Returns true for null references, empty texts and empty lists, and false for everything else.
    virtual bool IsEmpty(const void* value) const = 0;
    /// Returns the plain object that the value points to and owns. Returns null if there is none.
    virtual const PlainObject* GetOwned(const void* value) const { return nullptr; }
    /// Returns the fields if the type is a record or a plain object, and null for all other types.
    virtual const std::vector<const Field*>* GetRecordFields() const { return nullptr; }

protected:
    /// Not virtual, since there are only static constants of this class, which need no destructor call at exit.
    ~ValueKind() = default;
};

template<class T> const ValueKind& KindOf();

/// Describes a field of a class or record. Knows the name of the field in files, and reads, writes and copies its
/// value.
class Field {
public:
    Field(std::string name, const ValueKind& kind) : name(std::move(name)), kind(kind) {}
    virtual ~Field() = default;

    const std::string& GetName() const { return name; }
    /// Returns the name without its leading underscore, as content files may write it. Keeps the underscore if the rest
    /// would be a keyword of content files, such as "type".
    std::string_view GetShortName() const;
    const ValueKind& GetKind() const { return kind; }

    virtual void Read(const Data& from, void* owner, ReadContext& context) const = 0;
    virtual Data Write(const void* owner) const = 0;
    virtual void Copy(const void* from, void* to, CopyContext& context) const = 0;
    /// Returns the offset of the value in its owner in bytes, or -1 if the value is accessed through a getter and a
    /// setter.
    virtual std::ptrdiff_t GetOffset() const { return -1; }
    /// Returns true if content files must set the field.
    virtual bool IsRequired() const { return false; }
    /// Sets the field. `value` must point to a value of the field's type.
    virtual void Set(void* owner, const void* value) const = 0;
    /// Copies the value of the field to `value`, which must point to a value of the same type.
    virtual void Get(const void* owner, void* value) const = 0;

private:
    std::string name;
    const ValueKind& kind;
};

namespace Detail {

template<class C, class V, class Owner> std::ptrdiff_t OffsetOf(V Owner::*member) {
    return std::bit_cast<std::ptrdiff_t>(static_cast<V C::*>(member));
}

/// Adds the description of a field that lies at a fixed offset in its owner. The description is never deleted.
void AddField(std::vector<const Field*>& fields, std::string_view name, const ValueKind& kind, std::ptrdiff_t offset,
              bool isRequired);

/// Implements Assign, IsEmpty and the usual Copy, which only assigns the value.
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

/// Returns the field with the name `key`, or else the one with the short name `key` (see Field::GetShortName). Returns
/// null if there is neither.
const Field* FindFieldByKey(const std::vector<const Field*>& fields, std::string_view key);

/// Reads the members of a record into the fields of an object.
void ReadFields(const std::vector<const Field*>& fields, const Data& from, void* owner, ReadContext& context);
/// Returns a record with the fields of an object.
Data WriteFields(const std::vector<const Field*>& fields, const void* owner);
/// Reads a record into an object. Members that are not fields of the object are read into its main field (see
/// Type::GetMainField).
void ReadObject(const Data& from, Object& object, ReadContext& context);
/// Copies the fields of `type` from one object to another. Objects that these fields own are copied, too, and the
/// copies belong to `to`.
void CopyObject(const Type& type, const Object& from, Object& to, CopyContext& context);
/// Returns the required fields of an object that are empty, as paths such as "barrel.bulletClass".
std::vector<std::string> FindUnsetFields(const Object& object);

/// Returns the class with the given name, which may omit the ending "SourceBranch", "Asset" or "SourceAsset". Returns
/// null if there is no such class that derives from `wanted` and can be created.
const Type* FindType(std::string_view name, const Type& wanted);
/// Returns the class that the member "type" of a record names, or `wanted` if the record has no "type". Logs an error
/// and returns null if this class does not fit or cannot be created. The same happens if "type" is missing although the
/// record has members that only a subclass can have.
const Type* FindNamedType(const Data& from, const Type& wanted, ReadContext& context);

/// Collects the fields that a record adds in its function Describe.
template<class R> class RecordBuilder {
public:
    template<class V, class Owner> RecordBuilder& Field(std::string_view name, V Owner::*member) {
        Detail::AddField(fields, name, KindOf<V>(), Detail::OffsetOf<R>(member), false);
        return *this;
    }
    /// Adds the fields of a base class.
    template<class Base> RecordBuilder& Inherit() {
        RecordBuilder<Base> base;
        Base::Describe(base);
        fields.insert(fields.end(), base.fields.begin(), base.fields.end());
        return *this;
    }
    /// Sets a function that reads the record from a short form, such as one number for a range. The function returns
    /// false if it cannot read the given value.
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
            // Unsigned types accept negative numbers, too, because files may write a mask with all bits set as -1.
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

/// Stores a value of an enumeration as a number. Content files may also contain the name of the value.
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

/// Reads values with the function `ReadIt`, and writes them with `WriteIt`.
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

/// Converts the name of a member to a number. Logs an error and returns nullopt if the name is not a whole number.
std::optional<std::int64_t> ReadKey(const std::string& name, const Data& member, ReadContext& context);

/// Stores a map as a record whose members are named by the keys.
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

/// Handles fields of the type std::optional. In files, null means that the field is empty.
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

/// Reads and copies references to nodes, components and assets.
template<class T> class PtrKind final : public KindBase<Ptr<T>> {
public:
    void Read(const Data& from, void* to, ReadContext& context) const override {
        Ptr<T>& reference = *static_cast<Ptr<T>*>(to);
        reference = static_cast<T*>(ReadReference(from, TypeOf<T>, reference.Get(), context));
    }
    Data Write(const void*) const override { return {}; } // a saved game contains no references to objects
    void Copy(const void* from, void* to, CopyContext& context) const override {
        T* target = static_cast<const Ptr<T>*>(from)->Get();
        *static_cast<Ptr<T>*>(to) = target ? static_cast<T*>(context.Map(target)) : nullptr;
    }
};

/// Handles references to records that derive from Counted. In a file, the member "type" names the class of the record.
/// If an object with such a reference is copied, the copy refers to the same record.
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

/// Stores a plain object that belongs to the owner of the field. Each copy of a template gets its own object. Content
/// files fill the object that the constructor has created, or replace it by naming another class in "type". If the
/// class names one of its fields in ShortField, content may write only the value of that field instead of a record:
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

/// Reads and copies the listeners that content files add to an event. Other listeners are not copied.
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
        // Fields that are not described, such as caches, are not copied.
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

/// Converts a record to Data, which FromData can read again.
template<class R> Data ToData(const R& record) { return KindOf<R>().Write(&record); }
/// Reads saved data into a record. Fields that are missing in the data keep their value, and unknown members are
/// ignored.
template<class R> void FromData(const Data& data, R& record) {
    ReadContext context;
    context.ignoresUnknown = true;
    KindOf<R>().Read(data, &record, context);
}

} // namespace Zorvan
