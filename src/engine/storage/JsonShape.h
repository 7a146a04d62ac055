#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <tuple>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/core/Data.h"
#include "engine/core/Guid.h"
#include "engine/core/Text.h"
#include "engine/core/Values.h"
#include "engine/storage/DateTimeOffset.h"
#include "engine/storage/Json.h"

// Include this file only in the .cpp files that describe records. The header of a record only declares its function
// Describe:
//
//     template<class R> class JsonMembers;
//     struct Announcement {
//         Guid id;
//         std::optional<std::string> title;
//         static void Describe(JsonMembers<Announcement>& json);
//     };
//
//     void Announcement::Describe(JsonMembers<Announcement>& json) {
//         json.Member("id", &Announcement::id).Member("title", &Announcement::title);
//     }
//
// When JSON is read, null is an error for numbers, enumerations, ids and times. For texts, lists, records,
// std::optional and std::shared_ptr, null means an empty value. When JSON is written, an empty std::optional or
// std::shared_ptr is omitted.

namespace Zorvan {

/// Converts values of one C++ type to JSON and back.
class JsonShape {
public:
    virtual ~JsonShape() = default;
    /// Throws a JsonShapeError if the data does not fit the type.
    virtual void Read(const Data& from, void* to, const JsonStyle& style) const = 0;
    virtual Data Write(const void* from, const JsonStyle& style) const = 0;
};

/// Additional rules for a member, which can be combined with |.
enum JsonRule : unsigned {
    /// Null is an error, even if the type of the member allows it.
    JsonNotNull = 1,
    /// It is an error if the member is missing or null.
    JsonRequired = 2,
    /// Enumerations are written as names instead of numbers, in the member itself and in everything inside it.
    JsonByName = 4,
};

/// The list of members of a record. Members are written in the order in which they were added.
template<class R> class JsonMembers {
public:
    struct Entry {
        std::string name;
        unsigned rules = 0;
        std::function<void(const Data&, void*, const JsonStyle&)> read;
        std::function<Data(const void*, const JsonStyle&)> write;
    };

    template<class V, class Owner> JsonMembers& Member(std::string name, V Owner::*member, unsigned rules = 0) {
        V R::*own = member;
        entries.push_back({std::move(name), rules,
                           [own](const Data& from, void* owner, const JsonStyle& style) {
                               ShapeOf<V>().Read(from, &(static_cast<R*>(owner)->*own), style);
                           },
                           [own](const void* owner, const JsonStyle& style) {
                               return ShapeOf<V>().Write(&(static_cast<const R*>(owner)->*own), style);
                           }});
        return *this;
    }
    /// Adds a member that is calculated from the others. It is written, but ignored when JSON is read.
    template<class Function> JsonMembers& Computed(std::string name, Function function) {
        entries.push_back({std::move(name), 0, nullptr, [function](const void* owner, const JsonStyle& style) {
                               const auto value = std::invoke(function, *static_cast<const R*>(owner));
                               return ShapeOf<std::decay_t<decltype(value)>>().Write(&value, style);
                           }});
        return *this;
    }
    /// Adds the members of a base class.
    template<class Base> JsonMembers& Inherit() {
        JsonMembers<Base> base;
        Base::Describe(base);
        for (auto& [name, rules, read, write] : base.entries) {
            Entry own{std::move(name), rules, nullptr, nullptr};
            if (read)
                own.read = [read = read](const Data& from, void* owner, const JsonStyle& style) {
                    read(from, static_cast<Base*>(static_cast<R*>(owner)), style);
                };
            own.write = [write = write](const void* owner, const JsonStyle& style) {
                return write(static_cast<const Base*>(static_cast<const R*>(owner)), style);
            };
            entries.push_back(std::move(own));
        }
        return *this;
    }

    std::vector<Entry> entries;
};

namespace Detail {

[[noreturn]] void ThrowShapeError(std::string_view expected, const Data& found);
std::int64_t ReadWhole(const Data& from, std::int64_t least, std::int64_t most);
std::uint64_t ReadUnsigned(const Data& from);
double ReadReal(const Data& from);
bool ReadBool(const Data& from);
std::string ReadText(const Data& from);
bool AreNamesEqual(std::string_view a, std::string_view b, bool ignoresCase);
/// Parses a whole number. Returns false if the text is anything else.
bool ParseWhole(std::string_view text, std::int64_t& value);

template<class E> constexpr bool HasNames = requires { NamesOf(E()); };

template<class E> std::string NameOfValue(E value) {
    if constexpr (HasNames<E>)
        for (const auto& entry : NamesOf(E()))
            if (entry.value == value) return std::string(entry.name);
    return std::to_string(static_cast<std::int64_t>(value));
}

template<class E> bool FindByName(std::string_view name, E& value) {
    if constexpr (HasNames<E>) {
        for (const auto& entry : NamesOf(E())) {
            if (!AreNamesEqual(entry.name, name, true)) continue;
            value = entry.value;
            return true;
        }
    }
    std::int64_t number = 0;
    if (!ParseWhole(name, number)) return false;
    value = static_cast<E>(number);
    return true;
}

/// Converts numbers, enumerations, texts, ids and times.
template<class T> class ValueShape final : public JsonShape {
public:
    void Read(const Data& from, void* to, const JsonStyle&) const override {
        T& value = *static_cast<T*>(to);
        if constexpr (std::is_same_v<T, bool>) {
            value = ReadBool(from);
        } else if constexpr (std::is_floating_point_v<T>) {
            value = static_cast<T>(ReadReal(from));
        } else if constexpr (std::is_same_v<T, std::uint64_t>) {
            value = ReadUnsigned(from);
        } else if constexpr (std::is_integral_v<T>) {
            value = static_cast<T>(ReadWhole(from, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
        } else if constexpr (std::is_enum_v<T>) {
            if (from.IsInteger())
                value = static_cast<T>(from.AsInteger());
            else if (!from.IsText() || !FindByName(from.AsText(), value))
                ThrowShapeError("a name or number", from);
        } else if constexpr (std::is_same_v<T, Guid>) {
            value = Guid::Parse(from.AsText());
            if (value.IsEmpty() && from.AsText() != Guid().ToString()) ThrowShapeError("an id", from);
        } else if constexpr (std::is_same_v<T, DateTimeOffset>) {
            if (!DateTimeOffset::TryParse(from.AsText(), value)) ThrowShapeError("a date and time", from);
        } else if constexpr (std::is_same_v<T, DateTime>) {
            // A DateTime has no time zone, so an offset in the text is ignored.
            DateTimeOffset time;
            if (!DateTimeOffset::TryParse(from.AsText(), time)) ThrowShapeError("a date and time", from);
            value = time.local;
        } else if constexpr (std::is_same_v<T, Data>) {
            value = from;
        } else {
            value = from.IsNone() ? std::string() : ReadText(from);
        }
    }
    Data Write(const void* from, const JsonStyle& style) const override {
        const T& value = *static_cast<const T*>(from);
        if constexpr (std::is_same_v<T, std::int64_t>) {
            return style.writesLongAsText ? Data(std::to_string(value)) : Data(value);
        } else if constexpr (std::is_enum_v<T>) {
            return style.writesEnumNames ? Data(NameOfValue(value)) : Data(static_cast<std::int64_t>(value));
        } else if constexpr (std::is_same_v<T, Guid> || std::is_same_v<T, DateTimeOffset>) {
            return Data(value.ToString());
        } else if constexpr (std::is_same_v<T, DateTime>) {
            const std::string text = DateTimeOffset::FromUtc(value).ToString();
            return Data(text.substr(0, text.size() - 6));
        } else if constexpr (std::is_integral_v<T> && !std::is_same_v<T, bool>) {
            return Data(static_cast<std::conditional_t<std::is_signed_v<T>, std::int64_t, std::uint64_t>>(value));
        } else {
            return Data(value);
        }
    }
};

/// Converts std::optional and std::shared_ptr, which are null in JSON if they are empty. If the data decides which
/// subclass of T is created, T must have the two functions below. MakeFor creates an object of the right subclass.
///     static std::shared_ptr<T> MakeFor(const Data& data);
///     virtual const JsonShape& GetShape() const;
template<class P, class T> class PointerShape final : public JsonShape {
    static constexpr bool IsChosen = requires(const Data& data) { T::MakeFor(data); };

public:
    void Read(const Data& from, void* to, const JsonStyle& style) const override {
        P& pointer = *static_cast<P*>(to);
        if (from.IsNone()) {
            pointer.reset();
        } else if constexpr (IsChosen) {
            pointer = T::MakeFor(from);
            pointer->GetShape().Read(from, dynamic_cast<void*>(pointer.get()), style);
        } else {
            if constexpr (std::is_same_v<P, std::optional<T>>)
                pointer.emplace();
            else
                pointer = std::make_shared<T>();
            ShapeOf<T>().Read(from, &*pointer, style);
        }
    }
    Data Write(const void* from, const JsonStyle& style) const override {
        const P& pointer = *static_cast<const P*>(from);
        if (!pointer) return {};
        if constexpr (IsChosen)
            return pointer->GetShape().Write(dynamic_cast<const void*>(pointer.get()), style);
        else
            return ShapeOf<T>().Write(&*pointer, style);
    }
};

template<class L, class V> class ListShape final : public JsonShape {
public:
    void Read(const Data& from, void* to, const JsonStyle& style) const override {
        L& list = *static_cast<L*>(to);
        list.clear();
        if (from.IsNone()) return;
        if (!from.IsList()) ThrowShapeError("a list", from);
        for (const Data& item : from.GetItems()) {
            V value{};
            try {
                ShapeOf<V>().Read(item, &value, style);
            } catch (const JsonShapeError& error) {
                throw error.In("[" + std::to_string(list.size()) + "]");
            }
            list.push_back(std::move(value));
        }
    }
    Data Write(const void* from, const JsonStyle& style) const override {
        Data list = Data::List();
        for (const V& value : *static_cast<const L*>(from)) list.Append(ShapeOf<V>().Write(&value, style));
        return list;
    }
};

/// Converts maps. In JSON a map is a record whose member names are the keys: texts, whole numbers, or names of an
/// enumeration.
template<class M> class MapShape final : public JsonShape {
    using K = typename M::key_type;
    using V = typename M::mapped_type;

public:
    void Read(const Data& from, void* to, const JsonStyle& style) const override {
        M& map = *static_cast<M*>(to);
        map.clear();
        if (from.IsNone()) return;
        if (!from.IsRecord()) ThrowShapeError("a record", from);
        for (const auto& [name, item] : from.GetMembers()) {
            V value{};
            try {
                ShapeOf<V>().Read(item, &value, style);
            } catch (const JsonShapeError& error) {
                throw error.In(name);
            }
            if constexpr (std::is_same_v<K, std::string>)
                map[name] = std::move(value);
            else if (!map.emplace(ToKey(name), std::move(value)).second)
                throw JsonShapeError("", "failed to parse json property " + name);
        }
    }
    Data Write(const void* from, const JsonStyle& style) const override {
        Data record = Data::Record();
        for (const auto& [key, value] : *static_cast<const M*>(from)) {
            std::string name;
            if constexpr (std::is_same_v<K, std::string>)
                name = key;
            else if constexpr (std::is_enum_v<K>)
                name = NameOfValue(key);
            else
                name = std::to_string(key);
            record.GetMembers().emplace_back(std::move(name), ShapeOf<V>().Write(&value, style));
        }
        return record;
    }

private:
    static K ToKey(const std::string& name) {
        if constexpr (std::is_enum_v<K>) {
            K key{};
            if (!FindByName(name, key)) throw JsonShapeError("", "failed to parse json property " + name);
            return key;
        } else {
            std::int64_t number = 0;
            if (!ParseWhole(Trim(name), number) || !std::in_range<K>(number))
                throw JsonShapeError("", "failed to parse json property " + name + " into a whole number");
            return static_cast<K>(number);
        }
    }
};

/// Converts tuples to records with the members "Item1", "Item2" and so on.
template<class T> class TupleShape final : public JsonShape {
public:
    void Read(const Data& from, void* to, const JsonStyle& style) const override {
        if (!from.IsRecord()) ThrowShapeError("a record", from);
        ForEach(*static_cast<T*>(to), [&](const std::string& name, auto& item) {
            if (const Data* found = from.Find(name)) ShapeOf<std::decay_t<decltype(item)>>().Read(*found, &item, style);
        });
    }
    Data Write(const void* from, const JsonStyle& style) const override {
        Data record = Data::Record();
        ForEach(*static_cast<const T*>(from), [&](const std::string& name, const auto& item) {
            record.GetMembers().emplace_back(name, ShapeOf<std::decay_t<decltype(item)>>().Write(&item, style));
        });
        return record;
    }

private:
    template<class Tuple, class Function> static void ForEach(Tuple& tuple, Function function) {
        std::apply(
            [&, number = 0](auto&... items) mutable { (function("Item" + std::to_string(++number), items), ...); },
            tuple);
    }
};

template<class R> class RecordShape final : public JsonShape {
    using Entry = typename JsonMembers<R>::Entry;

public:
    RecordShape() { R::Describe(members); }

    void Read(const Data& from, void* to, const JsonStyle& style) const override {
        if (from.IsNone()) {
            if constexpr (std::is_copy_assignable_v<R> && std::is_default_constructible_v<R>)
                *static_cast<R*>(to) = R{};
            return;
        }
        if (!from.IsRecord()) ThrowShapeError("a record", from);
        for (const auto& [name, value] : from.GetMembers())
            if (const Entry* entry = Find(name, style)) ReadMember(*entry, value, to, style);
        for (const Entry& entry : members.entries) {
            if (!(entry.rules & JsonRequired)) continue;
            const bool isThere =
                std::any_of(from.GetMembers().begin(), from.GetMembers().end(), [&](const auto& member) {
                    return AreNamesEqual(entry.name, member.first, style.ignoresCase);
                });
            if (!isThere) throw JsonShapeError(entry.name, "the member is missing");
        }
    }
    Data Write(const void* from, const JsonStyle& style) const override {
        Data record = Data::Record();
        for (const Entry& entry : members.entries) {
            JsonStyle inner = style;
            inner.writesEnumNames |= (entry.rules & JsonByName) != 0;
            Data value = entry.write(from, inner);
            if (!value.IsNone() || style.writesNull) record.GetMembers().emplace_back(entry.name, std::move(value));
        }
        return record;
    }

private:
    JsonMembers<R> members;

    const Entry* Find(std::string_view name, const JsonStyle& style) const {
        for (const Entry& entry : members.entries)
            if (AreNamesEqual(entry.name, name, style.ignoresCase)) return &entry;
        return nullptr;
    }
    static void ReadMember(const Entry& entry, const Data& from, void* to, const JsonStyle& style) {
        if (!entry.read) return;
        try {
            if (from.IsNone() && (entry.rules & (JsonNotNull | JsonRequired))) ThrowShapeError("a value", from);
            entry.read(from, to, style);
        } catch (const JsonShapeError& error) {
            throw error.In(entry.name);
        }
    }
};

/// Converts records that have no description for JSON, but one for content files (see engine/core/Values.h).
template<class R> class ContentShape final : public JsonShape {
public:
    void Read(const Data& from, void* to, const JsonStyle&) const override {
        if (from.IsNone()) return;
        ReadContext context;
        context.ignoresUnknown = true;
        KindOf<R>().Read(from, to, context);
        if (context.GetProblemCount() > 0) throw JsonShapeError("", "the members do not fit; the log says which");
    }
    Data Write(const void* from, const JsonStyle&) const override { return KindOf<R>().Write(from); }
};

template<class T> struct PointerTarget;
template<class T> struct PointerTarget<std::optional<T>> { using Type = T; };
template<class T> struct PointerTarget<std::shared_ptr<T>> { using Type = T; };

template<class T> auto MakeShape() {
    if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T> || std::is_same_v<T, std::string> ||
                  std::is_same_v<T, Guid> || std::is_same_v<T, DateTimeOffset> || std::is_same_v<T, DateTime> ||
                  std::is_same_v<T, Data>)
        return ValueShape<T>();
    else if constexpr (requires { typename PointerTarget<T>::Type; })
        return PointerShape<T, typename PointerTarget<T>::Type>();
    else if constexpr (requires { typename T::mapped_type; })
        return MapShape<T>();
    else if constexpr (requires { typename T::value_type; })
        return ListShape<T, typename T::value_type>();
    else if constexpr (requires { std::tuple_size<T>::value; })
        return TupleShape<T>();
    else if constexpr (requires(JsonMembers<T> & json) { T::Describe(json); })
        return RecordShape<T>();
    else
        return ContentShape<T>();
}

} // namespace Detail

template<class T> const JsonShape& ShapeOf() {
    // Never freed, because a thread may still read a reply while main returns.
    static const auto& shape = *new auto(Detail::MakeShape<T>());
    return shape;
}

} // namespace Zorvan
