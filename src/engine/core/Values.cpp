/*
 * Moves values between Data trees and live objects, copies objects, and reports mistakes with
 * their file, line and path. ReadObject divides a record between an object's own fields and its
 * main field, ReadFields matches names to fields, and each field hands its value to its kind, for
 * which the ReadValue functions parse numbers, colors, curves and the like. ReadOwned and
 * FindNamedType decide which object is filled or created on the way. Nested reads learn about the
 * records around them through two thread-local chains, PassedOn and Reading. If the context has
 * ignoresUnknown set, only full field names match; otherwise short names work too.
 */
#include "engine/core/Values.h"

#include <algorithm>
#include <charconv>
#include <numeric>

#include "engine/core/CurrentReading.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"

namespace Zorvan {

Object* ReadContext::Find(const Data& reference, const Type& wanted) {
    Report(Concat("a reference to a ", wanted.GetName(), " has no meaning here"), reference.GetLine());
    return nullptr;
}

Object* ReadContext::FindCallee(const Data& reference, std::string_view) { return Find(reference, TypeOf<Object>); }

void ReadContext::Expected(std::string_view expected, const Data& found) {
    Report(Concat("expected ", expected, ", found ", found.Describe()), found.GetLine());
}

void ReadContext::Report(const std::string& message, int line) {
    std::string text = file;
    if (line > 0) text += (text.empty() ? "line " : ":") + std::to_string(line);
    std::string path;
    for (std::string_view place : places) {
        // An index such as "[2]" follows its list directly, without a dot.
        if (!path.empty() && !place.starts_with('[')) path += '.';
        path += place;
    }
    for (const std::string& part : {path, message})
        if (!part.empty()) text += (text.empty() ? "" : ": ") + part;
    ++problems;
    Log::Error(text);
}

// Drops a leading underscore, so "_speed" becomes "speed". The four exceptions keep it: "_type"
// must not become "type", for example, because ReadFields skips a member of that name.
std::string_view Field::GetShortName() const {
    if (!name.starts_with('_')) return name;
    const std::string_view rest = std::string_view(name).substr(1);
    return rest == "type" || rest == "name" || rest == "from" || rest == "remove" ? name : rest;
}

namespace {

using Fields = std::vector<const Field*>;

/// Returns the field with exactly this name, or null. If a class and its base class both have such a field, returns
/// that of the derived class.
const Field* FindExactly(const Fields& fields, std::string_view name) {
    // Searches backwards because the fields of base classes come first in the list.
    const auto found = std::ranges::find(fields.rbegin(), fields.rend(), name, &Field::GetName);
    return found == fields.rend() ? nullptr : *found;
}

/// Returns the fields inside the main field of `object` (see Type::GetMainField). Main fields can be nested. Then the
/// result contains the fields of all levels, the outermost first.
Fields GetMainFields(const Object& object) {
    const Field* main = object.GetType().GetMainField();
    if (!main) return {};
    const void* value = reinterpret_cast<const std::byte*>(&object) + main->GetOffset();
    // An owned object adds its own fields and, through the recursion, those of its main field. A
    // record adds just the list of its kind, and other kinds add nothing. This depends on the
    // object that is present now, not only on its class.
    if (const PlainObject* owned = main->GetKind().GetOwned(value)) {
        Fields fields = GetMainFields(*owned);
        fields.insert(fields.begin(), owned->GetType().GetFields().begin(), owned->GetType().GetFields().end());
        return fields;
    }
    const Fields* fields = main->GetKind().GetRecordFields();
    return fields ? *fields : Fields();
}

/// Returns the name by which content files set the field. This is its short name, or its full name if the short name
/// would mean another field.
std::string_view GetKey(const Field& field, const Fields& others) {
    // If `others` contains both "_speed" and "speed", the first is written with its underscore. A
    // field without an underscore has two equal names, so it does not matter that the search may
    // find the field itself.
    return FindExactly(others, field.GetShortName()) ? field.GetName() : field.GetShortName();
}

/// Exists while an object passes members that it does not know on to its main field (see Type::GetMainField). If the
/// main field does not know a member either, the error message lists the fields of both.
struct PassedOn {
    const Data& members;
    /// The class of the object whose main field is being read.
    const Type& part;
    /// Main fields can be nested: if the object whose main field is being read is itself a main field, this is the
    /// PassedOn of the object around it. Otherwise null.
    const PassedOn* const before;
    // Links this object into the chain of the current thread, and the destructor unlinks it.
    // Instances must therefore end in the reverse order of their creation, as local variables do.
    const PassedOn* const outer = std::exchange(innermost, this);
    ~PassedOn() { innermost = outer; }

    static inline thread_local const PassedOn* innermost = nullptr;
    static const PassedOn* Of(const Data& data) {
        // Compares addresses, not contents. Only the very record that was passed on counts, so an
        // ordinary object nested inside it does not list the fields of the objects around it.
        return innermost && &innermost->members == &data ? innermost : nullptr;
    }
};

/// The record that is being read, with the line of its current field.
struct Reading {
    ReadContext& context;
    int line = 0;
    // Once a nested record has been read, the destructor makes the outer one current again, so
    // later problems are reported at the outer field's line.
    const Reading* const outer = std::exchange(innermost, this);
    ~Reading() { innermost = outer; }

    static inline thread_local const Reading* innermost = nullptr;
};

std::string ListFieldNames(std::vector<const Field*> fields, const Data& record) {
    // Adds the fields of the object around the main field, then those of the next object further
    // out, and so on. For a record that was not passed on, the loop does not run.
    for (const PassedOn* passed = PassedOn::Of(record); passed; passed = passed->before)
        fields.insert(fields.end(), passed->part.GetFields().begin(), passed->part.GetFields().end());
    std::string names;
    // Keys are chosen against the joined list, so a short name that means a field of another level
    // is shown in full.
    for (const Field* field : fields) names += Concat(names.empty() ? "" : ", ", GetKey(*field, fields));
    return names.empty() ? "none" : names;
}

} // namespace

// Lets code without a ReadContext report a problem at the line of the field being read. Returns
// false, and reports nothing, if this thread is reading no record or the context ignores unknown
// fields. The caller then has to deal with the problem itself.
bool ReportCurrentField(const std::string& problem) {
    const Reading* reading = Reading::innermost;
    if (!reading || reading->context.ignoresUnknown) return false;
    reading->context.Report(problem, reading->line);
    return true;
}

const Field* FindFieldByKey(const std::vector<const Field*>& fields, std::string_view key) {
    // Full names go first: with the fields "speed" and "_speed", the key "speed" means the former,
    // although it is also the short name of the latter.
    if (const Field* field = FindExactly(fields, key)) return field;
    const auto found = std::ranges::find(fields.rbegin(), fields.rend(), key, &Field::GetShortName);
    return found == fields.rend() ? nullptr : *found;
}

void ReadFields(const std::vector<const Field*>& fields, const Data& from, void* owner, ReadContext& context) {
    // Reads the fields in the order in which the class describes them, not in that of the file, because some of them
    // depend on others.
    std::vector<std::pair<std::size_t, const Data::Member*>> found;
    for (const Data::Member& member : from.GetMembers()) {
        const std::string& name = member.first;
        // This member selects the class (see FindNamedType) and is not a field.
        if (name == "type") continue;
        if (const Field* field = context.ignoresUnknown ? FindExactly(fields, name) : FindFieldByKey(fields, name)) {
            // Remembers the position of the field in the description, which the sort below uses as
            // its first key.
            found.emplace_back(std::ranges::find(fields, field) - fields.begin(), &member);
        } else if (!context.ignoresUnknown || context.reportsUnknown) {
            ReadContext::Place place(context, name);
            context.Report("there is no such field; there are: " + ListFieldNames(fields, from),
                           member.second.GetLine());
        }
    }
    // If the class describes a before b and the record holds b before a, the pairs (1, b) and (0,
    // a) are swapped, and a is read first. Two members for one field, such as "_speed" and
    // "speed", have equal positions and compare by address.
    std::sort(found.begin(), found.end());
    Reading reading{context};
    for (const auto& [number, member] : found) {
        // Must be set before Read, because ReportCurrentField takes the line from here.
        reading.line = member->second.GetLine();
        ReadContext::Place place(context, member->first);
        fields[number]->Read(member->second, owner, context);
    }
}

// Uses full names, which ReadFields also matches when the context ignores unknown fields. Does not
// write the class: a caller that needs "type" has to add it.
Data WriteFields(const std::vector<const Field*>& fields, const void* owner) {
    Data record = Data::Record();
    for (const Field* field : fields) record.GetMembers().emplace_back(field->GetName(), field->Write(owner));
    return record;
}

void ReadObject(const Data& from, Object& object, ReadContext& context) {
    const OwnerScope scope(&object);
    const Type& type = object.GetType();
    const Field* main = type.GetMainField();
    if (!main) return ReadFields(type.GetFields(), from, &object, context);
    Data own = Data::Record(), ofMain = Data::Record();
    // Decides which part gets a member. A full name of an own field always wins. A short name wins
    // only if the main field has no field of exactly that name: with an own "_size" and a "size"
    // in the main field, "size" goes to the main field and "_size" stays here. Unknown names go to
    // the main field too, which then reports them.
    const auto isOwn = [&](const std::string& key) {
        const Field* field = FindFieldByKey(type.GetFields(), key);
        if (!field || field->GetName() == key) return field != nullptr;
        return !context.ignoresUnknown && !FindExactly(GetMainFields(object), key);
    };
    for (const Data::Member& member : from.GetMembers())
        if (member.first != "type") (isOwn(member.first) ? own : ofMain).GetMembers().push_back(member);
    ReadFields(type.GetFields(), own, &object, context);
    // The record was put together here, so it needs the line of the original for error messages.
    ofMain.SetLine(from.GetLine());
    // Must exist during the Read below, which is when ListFieldNames looks for it. Of(from) is not
    // null if this object is itself being read as a main field.
    const PassedOn passed{ofMain, type, PassedOn::Of(from)};
    // Without members for it, the main field is not read at all and keeps its value.
    if (!ofMain.GetMembers().empty()) main->Read(ofMain, &object, context);
}

// Both objects must be of the given class or derive from it, because the fields are applied to
// their bare addresses.
void CopyObject(const Type& type, const Object& from, Object& to, CopyContext& context) {
    const OwnerScope scope(&to);
    for (const Field* field : type.GetFields()) field->Copy(&from, &to, context);
}

std::vector<std::string> FindUnsetFields(const Object& object) {
    // Names a field as content would write it, taking into account that the fields of the main
    // field share the same record.
    const auto keyOf = [&](const Field& field) {
        Fields all = GetMainFields(object);
        all.insert(all.end(), object.GetType().GetFields().begin(), object.GetType().GetFields().end());
        return GetKey(field, all);
    };
    std::vector<std::string> unset;
    for (const Field* field : object.GetType().GetFields()) {
        // Such a field has no place inside the object where its value could be inspected.
        if (field->GetOffset() < 0) continue;
        const void* value = reinterpret_cast<const std::byte*>(&object) + field->GetOffset();
        if (field->IsRequired() && field->GetKind().IsEmpty(value)) unset.emplace_back(keyOf(*field));
        // Looks into owned objects whether or not the field itself is required, and puts the key
        // in front: a missing "mass" in "body" is listed as "body.mass".
        if (const PlainObject* owned = field->GetKind().GetOwned(value))
            for (const std::string& name : FindUnsetFields(*owned)) unset.push_back(Concat(keyOf(*field), ".", name));
    }
    return unset;
}

// Lets content shorten class names: "Door" is tried as Door, DoorSourceBranch, DoorAsset and
// DoorSourceAsset. A class that exists but does not derive from `wanted`, or cannot be created,
// does not end the search.
const Type* FindType(std::string_view name, const Type& wanted) {
    for (const char* ending : {"", "SourceBranch", "Asset", "SourceAsset"})
        if (const Type* type = Type::Find(Concat(name, ending)); type && type->Is(wanted) && type->CanMake())
            return type;
    return nullptr;
}

namespace {

/// Returns the edit distance of two words: how many letters must be added, removed or replaced to turn one into the
/// other.
std::size_t CountEdits(std::string_view from, std::string_view to) {
    // row[j] is the number of edits from the letters of `from` handled so far to the first j
    // letters of `to`. At the start, this is j additions. For "cat" and "cart", the row goes from
    // 0 1 2 3 4 over 1 0 1 2 3 and 2 1 0 1 2 to 3 2 1 1 1, so the result is 1.
    std::vector<std::size_t> row(to.size() + 1);
    std::iota(row.begin(), row.end(), std::size_t(0));
    for (std::size_t i = 0; i < from.size(); ++i) {
        std::size_t corner = std::exchange(row[0], i + 1);
        for (std::size_t j = 0; j < to.size(); ++j) {
            const std::size_t replaced = corner + (from[i] != to[j]);
            // Saves the old value before it is overwritten. Below, `corner + 1` stands for a
            // removed letter and `row[j] + 1` for an added one, and the next round needs `corner`
            // as its diagonal neighbor.
            corner = row[j + 1];
            row[j + 1] = std::min({replaced, corner + 1, row[j] + 1});
        }
    }
    return row.back();
}

/// Is called for a record without the member "type". Returns true if the record has members although `wanted` has no
/// fields. These members must belong to a subclass, which "type" has to name.
bool LacksType(const Data& record, const Type& wanted) {
    // A class that has no field but "enabled" counts as having none, and a member "name" alone
    // does not hint at a subclass.
    const auto isOwn = [](const Field* field) { return field->GetName() != "enabled"; };
    const auto isUnknown = [&](const Data::Member& member) {
        return member.first != "name" && !FindFieldByKey(wanted.GetFields(), member.first);
    };
    // GetAll includes `wanted` itself if it is registered, so one result means that there is no
    // subclass to name.
    return std::ranges::none_of(wanted.GetFields(), isOwn) && std::ranges::any_of(record.GetMembers(), isUnknown) &&
           Type::GetAll(wanted).size() > 1;
}

} // namespace

// Returns `wanted` itself if the record names no class and nothing suggests a subclass. Null means
// that the problem has already been reported, so callers only need to stop.
const Type* FindNamedType(const Data& from, const Type& wanted, ReadContext& context) {
    if (!from.IsRecord()) return context.Expected("a record", from), nullptr;
    const Data& name = from["type"];
    if (name.IsNone() && wanted.CanMake() && !LacksType(from, wanted)) return &wanted;
    if (const Type* type = name.IsText() ? FindType(name.AsText(), wanted) : nullptr) return type;
    std::vector<const Type*> all = Type::GetAll(wanted);
    // Suggests only classes that FindType would accept.
    std::erase_if(all, [](const Type* known) { return !known->CanMake(); });
    constexpr std::size_t most = 12;
    const bool isLong = all.size() > most;
    if (isLong) {
        // The error message lists only the classes with the most similar names.
        auto distance = [&](const Type* known) {
            // FindType also accepts names without this ending, so a misspelled short name should
            // still be close to the full one.
            return std::min(CountEdits(known->GetName(), name.AsText()),
                            CountEdits(known->GetName(), name.AsText() + "SourceBranch"));
        };
        // Being stable, the sort leaves equally similar names in the alphabetical order of GetAll.
        std::stable_sort(all.begin(), all.end(),
                         [&](const Type* a, const Type* b) { return distance(a) < distance(b); });
        all.resize(3);
    }
    std::string names;
    for (const Type* known : all) names += (names.empty() ? "" : ", ") + std::string(known->GetName());
    if (isLong) names = "such as " + names;
    const std::string expected = Concat("the name of a ", wanted.GetName(), " (", names, ")");
    // Distinguishes three mistakes: no "type" at all, a known class that does not fit here, and a
    // name that fits no class that can be created.
    if (name.IsNone())
        context.Report("expected \"type\": " + expected, from.GetLine());
    else if (FindType(name.AsText(), TypeOf<Typed>))
        context.Expected(expected, name);
    else
        context.Report(Concat("expected ", expected, ", found ", name.Describe(),
                              "; content knows a new class once it stands in ZORVAN_REGISTER or ZORVAN_FIELDS"),
                       name.GetLine());
    return nullptr;
}

namespace Detail {

namespace {

// A field that lies at a fixed number of bytes from the start of its owner. The kind does the
// actual work on that address, so the owner passed in must be the object from whose start the
// offset was measured.
class PlainField final : public Field {
public:
    PlainField(std::string_view name, const ValueKind& kind, std::ptrdiff_t offset, bool isRequired)
        : Field(std::string(name), kind), offset(offset), isRequired(isRequired) {}

    void Read(const Data& from, void* owner, ReadContext& context) const override {
        GetKind().Read(from, At(owner), context);
    }
    Data Write(const void* owner) const override { return GetKind().Write(At(owner)); }
    void Copy(const void* from, void* to, CopyContext& context) const override {
        GetKind().Copy(At(from), At(to), context);
    }
    std::ptrdiff_t GetOffset() const override { return offset; }
    bool IsRequired() const override { return isRequired; }
    // Assign takes the source first and the target second, which is why Set and Get pass their
    // addresses in opposite order.
    void Set(void* owner, const void* value) const override { GetKind().Assign(value, At(owner)); }
    void Get(const void* owner, void* value) const override { GetKind().Assign(At(owner), value); }

private:
    std::ptrdiff_t offset;
    bool isRequired;

    void* At(void* owner) const { return static_cast<std::byte*>(owner) + offset; }
    const void* At(const void* owner) const { return static_cast<const std::byte*>(owner) + offset; }
};

/// Reads numbers from a list such as [1, 2] or from a record such as {"x": 1, "y": 2}.
template<class Vector, std::size_t Count> void ReadNumbers(const Data& from, Vector& to, ReadContext& context,
                                                           const std::array<const char*, Count>& names,
                                                           std::size_t least, std::string_view expected) {
    constexpr bool isWhole = std::is_integral_v<std::decay_t<decltype(to[0])>>;
    const auto fits = [](const Data& number) { return isWhole ? number.IsInteger() : number.IsNumber(); };
    std::array<double, Count> values;
    // Starts with the present numbers, so those that a short list or a record leaves out are kept.
    for (std::size_t i = 0; i < Count; ++i) values[i] = static_cast<double>(to[static_cast<int>(i)]);
    if (from.IsList()) {
        const auto& items = from.GetItems();
        // The lower limit holds only for lists. A record may name a single member.
        if (items.size() < least || items.size() > Count) return context.Expected(expected, from);
        for (std::size_t i = 0; i < items.size(); ++i) {
            if (!fits(items[i])) return context.Expected(isWhole ? "a whole number" : "a number", items[i]);
            values[i] = items[i].AsReal();
        }
    } else if (from.IsRecord()) {
        for (const auto& [name, value] : from.GetMembers()) {
            std::size_t i = 0;
            while (i < Count && name != names[i]) ++i;
            if (i == Count || !fits(value)) return context.Expected(expected, value);
            values[i] = value.AsReal();
        }
    } else {
        return context.Expected(expected, from);
    }
    // Reached only if the whole input was valid. After an error, `to` is unchanged.
    for (std::size_t i = 0; i < Count; ++i)
        to[static_cast<int>(i)] = static_cast<std::decay_t<decltype(to[0])>>(values[i]);
}

template<class Vector, std::size_t Count>
Data WriteNumbers(const Vector& from, const std::array<const char*, Count>& names) {
    Data record = Data::Record();
    for (std::size_t i = 0; i < Count; ++i) record.GetMembers().emplace_back(names[i], Data(from[static_cast<int>(i)]));
    return record;
}

constexpr std::array<const char*, 2> XY = {"x", "y"};
constexpr std::array<const char*, 3> XYZ = {"x", "y", "z"};
constexpr std::array<const char*, 4> XYZW = {"x", "y", "z", "w"};
constexpr std::array<const char*, 4> RGBA = {"r", "g", "b", "a"};
constexpr std::array<const char*, 4> XYSize = {"x", "y", "width", "height"};

} // namespace

void AddField(std::vector<const Field*>& fields, std::string_view name, const ValueKind& kind, std::ptrdiff_t offset,
              bool isRequired) {
    // Description lists hold bare pointers, and Type::Described copies them from a base class into
    // the lists of its subclasses. They share this one object, so it must not be deleted with one
    // of the lists.
    fields.push_back(new PlainField(name, kind, offset, isRequired));
}

std::optional<std::int64_t> ReadKey(const std::string& name, const Data& member, ReadContext& context) {
    std::int64_t key = 0;
    const char* const end = name.data() + name.size();
    const auto [behind, error] = std::from_chars(name.data(), end, key);
    // The number must fill the whole name: "12" and "-3" are accepted, while "", "12a", "+12" and
    // numbers beyond 64 bits are reported.
    if (error == std::errc() && behind == end) return key;
    context.Report("expected a whole number as the name", member.GetLine());
    return {};
}

std::optional<std::int64_t> ReadEnum(const Data& from, const EnumNames& names, ReadContext& context) {
    if (from.IsInteger()) return from.AsInteger();
    std::string all;
    for (const auto& [name, value] : names) {
        if (from.IsText() && from.AsText() == name) return value;
        // Collects the names during the search, so the error message can list them if none fits.
        all += (all.empty() ? "one of " : ", ") + name;
    }
    context.Expected(all.empty() ? "a whole number" : all, from);
    return {};
}

// A record describes the object in place and is read as a part. Other values refer to an object
// that exists elsewhere, and null clears the reference.
Object* ReadReference(const Data& from, const Type& wanted, Object* present, ReadContext& context) {
    if (from.IsNone()) return nullptr;
    return from.IsRecord() ? context.ReadPart(from, wanted, present) : context.Find(from, wanted);
}

PlainObject* ReadOwned(const Data& from, const Type& wanted, std::string_view shortField, PlainObject* present,
                       ReadContext& context) {
    // Null never removes the object that the constructor has created, because the code relies on this object. In saved
    // data, null changes nothing. In content, null resets the object to its defaults if its class has a ShortField (see
    // PlainObjectKind). Without a ShortField, null is an error there.
    if (from.IsNone() && (!present || context.ignoresUnknown)) return present;
    if (from.IsNone() && !shortField.empty()) {
        CopyContext plain;
        // Copies the values of a new object instead of putting it in place of the present one, so
        // pointers to the present object stay valid.
        CopyObject(present->GetType(), *PlainHeap::Make(present->GetType()), *present, plain);
        return present;
    }
    // If the "type" of a record does not derive from `wanted`, the record is not the whole object but the value of its
    // field `shortField`.
    const bool isForeign = from["type"].IsText() && !FindType(from["type"].AsText(), wanted);
    if (!shortField.empty() && (!from.IsRecord() || isForeign)) {
        PlainObject* object = present ? present : PlainHeap::Make(wanted);
        const OwnerScope scope(object);
        // The result of FindField is used at once, so `shortField` must name a field that the
        // object's class really has.
        object->GetType().FindField(shortField)->Read(from, object, context);
        return object;
    }
    // A record without "type" changes the present object and keeps its class, even if that is a
    // subclass of `wanted`.
    const bool isKept = present && from.IsRecord() && from["type"].IsNone();
    const Type* type = isKept ? &present->GetType() : FindNamedType(from, wanted, context);
    // FindNamedType has reported the problem, and the present object stays as it was.
    if (!type) return present;
    // Reuses the object if the class is the same. Fields that the record does not mention then
    // keep their values, whereas a new object starts with its defaults.
    PlainObject* object = present && &present->GetType() == type ? present : PlainHeap::Make(*type);
    ReadObject(from, *object, context);
    return object;
}

PlainObject* CopyOwned(const PlainObject* from, PlainObject* present, CopyContext& context) {
    if (!from) return nullptr;
    const Type& type = from->GetType();
    // Keeps the target's object if it has exactly the same class, so pointers to it survive the
    // copy. A subclass is not enough, because the result must have the class of the source.
    PlainObject* object = present && &present->GetType() == &type ? present : PlainHeap::Make(type);
    CopyObject(type, *from, *object, context);
    return object;
}

void ReadValue(const Data& from, std::string& to, ReadContext& context) {
    if (!from.IsText()) return context.Expected("a text", from);
    to = from.AsText();
}
void ReadValue(const Data& from, Vec2& to, ReadContext& context) {
    ReadNumbers(from, to, context, XY, 2, "two numbers, [x, y]");
}
void ReadValue(const Data& from, Int2& to, ReadContext& context) {
    ReadNumbers(from, to, context, XY, 2, "two whole numbers, [x, y]");
}
void ReadValue(const Data& from, Vec3& to, ReadContext& context) {
    // Two numbers are enough: [1, 2] read into (0, 0, 5) gives (1, 2, 5).
    ReadNumbers(from, to, context, XYZ, 2, "two or three numbers, [x, y, z]");
}
void ReadValue(const Data& from, Vec4& to, ReadContext& context) {
    ReadNumbers(from, to, context, XYZW, 4, "four numbers, [x, y, z, w]");
}

void ReadValue(const Data& from, Quat& to, ReadContext& context) {
    // In a 2D scene, one angle about z is all that is needed, so a single number is accepted.
    if (from.IsNumber()) {
        to = RotationZ(static_cast<float>(from.AsReal()));
        return;
    }
    // Starts at zero and not at the present rotation: {"y": 90} means no turn about x and z.
    Vec3 degrees(0);
    ReadNumbers(from, degrees, context, XYZ, 3, "degrees about z, or about [x, y, z]");
    to = FromEuler(degrees);
}

void ReadValue(const Data& from, Color& to, ReadContext& context) {
    constexpr std::string_view expected = "a color: \"#rrggbb\", \"#rrggbbaa\" or [r, g, b, a] from 0 to 1";
    if (from.IsText()) {
        const std::optional<Color> color = Color::Parse(from.AsText());
        if (!color) return context.Expected(expected, from);
        to = *color;
        return;
    }
    // Starts with the present channels, so [r, g, b] leaves the alpha value as it is.
    Vec4 channels(to.r, to.g, to.b, to.a);
    ReadNumbers(from, channels, context, RGBA, 3, expected);
    to = {channels.x, channels.y, channels.z, channels.w};
}

void ReadValue(const Data& from, Rect& to, ReadContext& context) {
    // A record may change a single side, such as {"width": 10}. The other sides come from the
    // present rectangle.
    Vec4 sides(to.x, to.y, to.width, to.height);
    ReadNumbers(from, sides, context, XYSize, 4, "four numbers, [x, y, width, height]");
    to = {sides.x, sides.y, sides.z, sides.w};
}

void ReadValue(const Data& from, Curve& to, ReadContext& context) {
    constexpr std::string_view expected = "a list of keys: [time, value] or [time, value, slope before, slope behind]";
    if (!from.IsList()) return context.Expected(expected, from);
    // Keys without slopes are connected by straight lines.
    std::vector<Curve::Key> keys;
    std::vector<bool> isStraight;
    for (const Data& item : from.GetItems()) {
        const auto& numbers = item.GetItems();
        if (numbers.size() != 2 && numbers.size() != 4) return context.Expected(expected, item);
        for (const Data& number : numbers)
            if (!number.IsNumber()) return context.Expected("a number", number);
        auto at = [&](std::size_t i) { return static_cast<float>(numbers[i].AsReal()); };
        keys.push_back({at(0), at(1), numbers.size() == 4 ? at(2) : 0, numbers.size() == 4 ? at(3) : 0});
        isStraight.push_back(numbers.size() == 2);
        // Equal times are accepted; only a step back in time is an error.
        if (keys.size() > 1 && keys.back().time < keys[keys.size() - 2].time)
            return context.Expected("a key that is later than the one before", item);
    }
    for (std::size_t i = 1; i < keys.size(); ++i) {
        const float span = keys[i].time - keys[i - 1].time;
        // The keys [0, 0] and [2, 4] get the slope 4 / 2 = 2 between them. Two keys at the same
        // time get 0, which avoids a division by zero.
        const float slope = span > 0 ? (keys[i].value - keys[i - 1].value) / span : 0;
        // Each key is handled by itself: where a key with slopes meets one without, only the
        // latter is changed. The outer sides of the first and last key have no neighbor and keep
        // 0.
        if (isStraight[i - 1]) keys[i - 1].outTangent = slope;
        if (isStraight[i]) keys[i].inTangent = slope;
    }
    to = Curve(std::move(keys));
}

void ReadValue(const Data& from, Guid& to, ReadContext& context) {
    if (!from.IsText()) return context.Expected("an id of 36 characters", from);
    to = Guid::Parse(from.AsText());
}

Data WriteValue(const std::string& from) { return Data(from); }
Data WriteValue(const Vec2& from) { return WriteNumbers(from, XY); }
Data WriteValue(const Int2& from) { return WriteNumbers(from, XY); }
Data WriteValue(const Vec3& from) { return WriteNumbers(from, XYZ); }
Data WriteValue(const Vec4& from) { return WriteNumbers(from, XYZW); }
Data WriteValue(const Quat& from) { return WriteValue(ToEuler(from)); }
Data WriteValue(const Color& from) { return WriteNumbers(Vec4(from.r, from.g, from.b, from.a), RGBA); }
Data WriteValue(const Rect& from) { return WriteNumbers(Vec4(from.x, from.y, from.width, from.height), XYSize); }
Data WriteValue(const Curve& from) {
    Data list = Data::List();
    for (const Curve::Key& key : from.GetKeys()) {
        Data numbers = Data::List();
        // Always writes four numbers. With two, reading the curve back would replace its slopes by
        // straight lines.
        for (float number : {key.time, key.value, key.inTangent, key.outTangent}) numbers.Append(Data(number));
        list.Append(std::move(numbers));
    }
    return list;
}
Data WriteValue(const Guid& from) { return Data(from.ToString()); }

void ReadListeners(const Data& from, std::vector<AuthoredListener>& to, ReadContext& context) {
    constexpr std::string_view expected = "a list of listeners: {\"target\": …, \"call\": …, \"with\": …}";
    if (from.IsNone()) return; // a saved game contains no listeners
    if (!from.IsList()) return context.Expected(expected, from);
    // A valid list replaces the present listeners instead of adding to them.
    to.clear();
    for (const Data& item : from.GetItems()) {
        if (!item.IsRecord() || !item["call"].IsText() || item["target"].IsNone()) {
            context.Expected(expected, item);
            // One faulty listener is reported and left out, and the others are still read.
            continue;
        }
        AuthoredListener listener;
        listener.method = item["call"].AsText();
        listener.target = context.FindCallee(item["target"], listener.method);
        const Data& with = item["with"];
        // Whole numbers are tested before numbers in general, so 3 is passed as an int and 3.5 as
        // a float. A bool also becomes an int. A record stands for an object, which its member
        // "object" refers to.
        if (with.IsInteger() || with.IsBool())
            listener.argument = static_cast<int>(with.AsInteger());
        else if (with.IsNumber())
            listener.argument = static_cast<float>(with.AsReal());
        else if (with.IsText())
            listener.argument = with.AsText();
        else if (with.IsRecord())
            listener.argument = Ptr<Object>(context.Find(with["object"], TypeOf<Object>));
        if (!listener.target) continue; // FindCallee has logged an error
        const Type& type = listener.target->GetType();
        // Searches the actual class of the target, as CallByName does later. A wrong name is thus
        // reported here with its line in the file, not only when the listener is called.
        if (!type.FindMethod(listener.method)) {
            context.Expected(Concat("an operation that a ", type.GetName(), " offers"), item["call"]);
            continue;
        }
        to.push_back(std::move(listener));
    }
}

void CopyListeners(const std::vector<AuthoredListener>& from, std::vector<AuthoredListener>& to, CopyContext& context) {
    // Copies everything first and then replaces the objects in it by what the context maps them
    // to, both the target and an object passed as the argument. Arguments of other kinds stay as
    // they are, and null is not mapped.
    to = from;
    for (AuthoredListener& listener : to) {
        if (listener.target) listener.target = context.Map(listener.target);
        if (auto* object = std::get_if<Ptr<Object>>(&listener.argument); object && *object)
            *object = context.Map(*object);
    }
}

} // namespace Detail

} // namespace Zorvan
