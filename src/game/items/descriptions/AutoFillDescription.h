#pragma once

#include <optional>
#include <string>

#include "game/items/ItemTag.h"
#include "game/items/descriptions/DescribeDefine.h"

namespace Zorvan::Game {

struct FInteractorDescribeDefine;

/// Derives item names and text ids from the names of assets, so that content need not repeat them. The body of a name
/// runs from its first underscore to its end: the header "Armor" turns "armor_ember_hood" into "Armor_ember_hood",
/// whose title is "Armor_ember_hood_Title".
class AutoFillDescriptionLibrary {
public:
    static constexpr const char* FormatErrorText = "<format error>";

    static std::optional<std::string> GetBodyString(const std::string& name);
    /// The format error for a name without a body, as are the ids that AutoFill sets.
    static std::string GenerateName(const std::string& header, const std::string& name);
    static void AutoFill(FItemTagDescribeDefine& define, const std::string& header, const std::string& name);
    static void AutoFill(FCommonItemDescribeDefineBase& define, const std::string& header, const std::string& name);
    static void AutoFill(FCommonItemDescribeDefineBase& define, const std::string& name) {
        AutoFill(define, "String", name);
    }
    static void AutoFill(FHeroItemDescribeDefine& define, const std::string& header, const std::string& name);
    static void AutoFill(FHeroDescribeDefine& define, const std::string& name);
    static void AutoFill(FInteractorDescribeDefine& define, const std::string& header, const std::string& name);
    /// A name without a body gives the header alone.
    static void AutoFill(CultureText& text, const std::string& name, const std::string& header,
                         const std::string& tail);

    /// The name of the template that a source is part of: that of the nearest node with a chunk.
    static std::string GetAssetName(const Component& source);
    /// What sources do once their fields are read. Both leave a template without a body, such as a base for others,
    /// alone.
    static void FillItemName(std::string& itemName, const std::string& header, const Component& source);
    template<class Define>
    static void FillUntitled(Define& define, const std::string& header, const std::string& name) {
        if (!define._title.IsValid() && GetBodyString(name)) AutoFill(define, header, name);
    }
};

} // namespace Zorvan::Game
