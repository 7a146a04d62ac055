#pragma once

#include <string>
#include <vector>

#include "engine/content/Assets.h"

namespace OstraCommon::UI {

/// One text of a NameSundry, with the name by which it is found.
struct NameTuple {
    std::string Key, Value;
    static void Describe(Zorvan::RecordBuilder<NameTuple>& record);
};

/// A list of named texts that content can keep beside the templates of a folder.
class NameSundry final : public Zorvan::Asset {
    ZORVAN_CLASS(NameSundry, Zorvan::Asset)
public:
    std::vector<NameTuple> tuples;
};

} // namespace OstraCommon::UI
