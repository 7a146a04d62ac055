#pragma once

#include <optional>
#include <string>

#include "game/items/ItemTag.h"
#include "game/items/descriptions/DescribeDefine.h"

namespace Zorvan::Game {

struct FInteractorDescribeDefine;

/// Derives item names and text ids from the names of templates, so that content need not repeat them. What follows the
/// first underscore of a template's name is its body. With the header "Armor", "armor_ember_hood" becomes the item name
/// "Armor_ember_hood", and its title has the text id "Armor_ember_hood_Title".
class AutoFillDescriptionLibrary {
public:
    static constexpr const char* FormatErrorText = "<format error>";

    /// Returns the body of a template's name with its underscore, or nothing for a name without one.
    static std::optional<std::string> GetBodyString(const std::string& name);
    /// Returns the header followed by the body of the name, or FormatErrorText for a name without a body.
    static std::string GenerateName(const std::string& header, const std::string& name);
    // These set the text ids of a description. A name without a body leads to the id FormatErrorText.
    static void AutoFill(FItemTagDescribeDefine& define, const std::string& header, const std::string& name);
    static void AutoFill(FCommonItemDescribeDefineBase& define, const std::string& header, const std::string& name);
    static void AutoFill(FCommonItemDescribeDefineBase& define, const std::string& name) {
        AutoFill(define, "String", name);
    }
    static void AutoFill(FHeroItemDescribeDefine& define, const std::string& header, const std::string& name);
    static void AutoFill(FHeroDescribeDefine& define, const std::string& name);
    static void AutoFill(FInteractorDescribeDefine& define, const std::string& header, const std::string& name);
    /// Sets the id of one text to the header, the body of the name and an underscore with the tail.
    static void AutoFill(CultureText& text, const std::string& name, const std::string& header,
                         const std::string& tail);

    /// Returns the name of the template that the source is a part of.
    static std::string GetAssetName(const Component& source);
    /// Sets an item name from the name of the source's template. Leaves it as it is when that name has no body, as
    /// those of the templates that others derive from.
    static void FillItemName(std::string& itemName, const std::string& header, const Component& source);
    /// Sets the text ids of a description that has no title yet, if the name has a body.
    template<class Define>
    static void FillUntitled(Define& define, const std::string& header, const std::string& name) {
        if (!define._title.IsValid() && GetBodyString(name)) AutoFill(define, header, name);
    }
    /// Sets the item name of a class of items and, unless it has a title, the text ids of its description.
    template<class Define>
    static void FillNames(std::string& itemName, Define& define, const std::string& header, const Component& source) {
        FillItemName(itemName, header, source);
        FillUntitled(define, header, GetAssetName(source));
    }
};

} // namespace Zorvan::Game
