#pragma once

#include <string>
#include <vector>

#include "engine/content/Assets.h"

namespace OstraCommon::UI {

/// A text with a name, in the list of a NameSundry.
struct NameTuple {
    std::string Key, Value;
    static void Describe(Zorvan::RecordBuilder<NameTuple>& record);
};

/// A list of texts with names. The game never uses this class.
class NameSundry final : public Zorvan::Asset {
    ZORVAN_CLASS(NameSundry, Zorvan::Asset)
public:
    std::vector<NameTuple> tuples; ///< Content may set it, but nothing uses it.
};

} // namespace OstraCommon::UI
