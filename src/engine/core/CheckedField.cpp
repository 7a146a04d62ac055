#include "engine/core/CheckedField.h"

#include <algorithm>

#include "engine/core/Assert.h"
#include "engine/core/Text.h"

namespace Zorvan {

void CheckedField::Replace(std::vector<const Field*>& fields, std::string_view name, Reader read) {
    const auto field = std::ranges::find(fields.rbegin(), fields.rend(), name, &Field::GetName);
    ZORVAN_ASSERT(field != fields.rend());
    // This is no leak: the field belongs to the description of a class or record, which is never freed.
    *field = new CheckedField(**field, std::move(read));
}

void Detail::SetLimits(std::vector<const Field*>& fields, std::string_view name, double least, double most) {
    const std::string expected =
        most == NoLimit ? Concat("a number from ", least, " on") : Concat("a number from ", least, " to ", most);
    CheckedField::Replace(fields, name, [=](const Field& plain, const Data& from, void* owner, ReadContext& context) {
        if (from.IsNumber() && (from.AsReal() < least || from.AsReal() > most)) return context.Expected(expected, from);
        plain.Read(from, owner, context);
    });
}

} // namespace Zorvan
