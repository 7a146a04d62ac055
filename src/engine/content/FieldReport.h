#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace Zorvan {

class Asset;
class Component;

// Log what is wrong with a field that content has set, with its file and line. They are for mistakes that only show
// when several fields are looked at together, or when they are used; all others are found while the field is read.

/// Returns where content has written something of an asset, a member or a text: the file with the line, and the name
/// that the asset has there.
std::string FindPlace(const Asset& asset, std::string_view written);
void ReportField(const Asset& asset, std::string_view field, std::string_view problem);

/// Is to be called from OnFieldsRead. In a field that holds a list, `item` says which of its items is wrong. Logs
/// nothing if the component is just as its template has it, since that one has been reported.
void ReportField(const Component& component, std::string_view field, std::string_view problem, std::size_t item = 0);

} // namespace Zorvan
