#pragma once

#include <string>

#include "engine/storage/JsonShape.h"

namespace Quorlimend::RealName {

/// Describes a record for JSON. Its members get the names "Item1", "Item2" and so on, in the order of the arguments.
template<class Record, class... Values>
void DescribeItems(Zorvan::JsonMembers<Record>& json, Values Record::*... members) {
    int number = 0;
    (json.Member("Item" + std::to_string(++number), members), ...);
}

} // namespace Quorlimend::RealName
