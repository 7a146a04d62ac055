#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace Zorvan {

class Asset;
class Component;

// These functions report errors in content files, with file and line. Use them for errors that are only found after all
// fields were read, for example if two fields contradict each other.

/// Returns file and line for an error message, such as "rat.json:12". `written` is the wrong member or text in the file
/// of the asset. If the asset is only a part of the file, its name follows: "states.json:12: walker".
std::string FindPlace(const Asset& asset, std::string_view written);
void ReportField(const Asset& asset, std::string_view field, std::string_view problem);

/// Logs an error in a field of a component. Call this in OnFieldsRead. If the field is a list, `item` is the index of
/// the wrong item. Logs nothing if the component was copied from a template without changes, because the error was
/// already logged for the template.
void ReportField(const Component& component, std::string_view field, std::string_view problem, std::size_t item = 0);

} // namespace Zorvan
