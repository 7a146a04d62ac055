#pragma once

#include <string>

#include "engine/storage/JsonShape.h"

namespace Quorlimend::RealName {

/// Describes a small record whose members the files only number: "Item1", "Item2" and so on.
template<class Record, class... Values>
void DescribeItems(Zorvan::JsonMembers<Record>& json, Values Record::*... members) {
    int number = 0;
    (json.Member("Item" + std::to_string(++number), members), ...);
}

} // namespace Quorlimend::RealName
