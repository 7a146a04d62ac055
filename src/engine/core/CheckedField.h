#pragma once

#include <functional>
#include <limits>
#include <string_view>
#include <vector>

#include "engine/core/Describe.h"

namespace Zorvan {

/// Wraps a plain field and checks each value that is read for it. Takes the place of the plain field in the description
/// of the class or record.
class CheckedField final : public Field {
public:
    /// A function that checks the value `from` before the field is set. It calls `plain.Read` to accept the value, or
    /// reports to the context what is wrong with it.
    using Reader = std::function<void(const Field& plain, const Data& from, void* owner, ReadContext& context)>;

    CheckedField(const Field& plain, Reader read)
        : Field(plain.GetName(), plain.GetKind()), plain(plain), read(std::move(read)) {}

    /// Finds the field called `name` and puts a field in its place that checks its values with `read`.
    static void Replace(std::vector<const Field*>& fields, std::string_view name, Reader read);

    void Read(const Data& from, void* owner, ReadContext& context) const override { read(plain, from, owner, context); }
    Data Write(const void* owner) const override { return plain.Write(owner); }
    void Copy(const void* from, void* to, CopyContext& context) const override { plain.Copy(from, to, context); }
    std::ptrdiff_t GetOffset() const override { return plain.GetOffset(); }
    bool IsRequired() const override { return plain.IsRequired(); }
    void Set(void* owner, const void* value) const override { plain.Set(owner, value); }
    void Get(const void* owner, void* value) const override { plain.Get(owner, value); }

private:
    const Field& plain;
    const Reader read;
};

constexpr double NoLimit = std::numeric_limits<double>::infinity();

namespace Detail {
void SetLimits(std::vector<const Field*>& fields, std::string_view name, double least, double most);
}

/// Allows a field only numbers from `least` to `most`, both included. Any other number in a file is logged as an error,
/// and the field keeps its value. Call this in the description of the class or record, after the field was added.
template<class C> void SetLimits(TypeBuilder<C>&, std::string_view name, double least, double most = NoLimit) {
    Detail::SetLimits(TypeOf<C>.GetDetails().description->fields, name, least, most);
}
template<class R> void SetLimits(RecordBuilder<R>& record, std::string_view name, double least, double most = NoLimit) {
    Detail::SetLimits(record.fields, name, least, most);
}

} // namespace Zorvan
