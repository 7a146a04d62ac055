#pragma once

#include <optional>
#include <string>

#include "game/items/ItemTag.h"
#include "game/items/descriptions/DescribeDefine.h"

namespace Zorvan::Game {

struct FInteractorDescribeDefine;

/// Derives item names and text ids from the names of templates, so that content does not have to repeat them. The part
/// of a template's name from the first underscore on is called its body. With the header "Armor", the template
/// "armor_ember_hood" gets the item name "Armor_ember_hood", and its title has the text id "Armor_ember_hood_Title".
class AutoFillDescriptionLibrary {
public:
    static constexpr const char* FormatErrorText = "<format error>";

    /// Returns the part of a template's name from the first underscore on. Returns no value if there is no underscore.
    static std::optional<std::string> GetBodyString(const std::string& name);
    /// Returns `header`, followed by the part of `name` from the first underscore on. Returns FormatErrorText if `name`
    /// has no underscore.
    static std::string GenerateName(const std::string& header, const std::string& name);
    // These functions set the text ids of a description. If `name` has no underscore, they set the ids to
    // FormatErrorText.
    static void AutoFill(FItemTagDescribeDefine& define, const std::string& header, const std::string& name);
    static void AutoFill(FCommonItemDescribeDefineBase& define, const std::string& header, const std::string& name);
    static void AutoFill(FCommonItemDescribeDefineBase& define, const std::string& name) {
        AutoFill(define, "String", name);
    }
    static void AutoFill(FHeroItemDescribeDefine& define, const std::string& header, const std::string& name);
    static void AutoFill(FHeroDescribeDefine& define, const std::string& name);
    static void AutoFill(FInteractorDescribeDefine& define, const std::string& header, const std::string& name);
    /// Sets the id of one text. The id consists of `header`, the part of `name` from its first underscore on, another
    /// underscore and `tail`.
    static void AutoFill(CultureText& text, const std::string& name, const std::string& header,
                         const std::string& tail);

    /// Returns the name of the template to which `source` belongs.
    static std::string GetAssetName(const Component& source);
    /// Derives an item name from the name of the template to which `source` belongs. Does nothing if that name has no
    /// underscore, as in templates that are only bases for others.
    static void FillItemName(std::string& itemName, const std::string& header, const Component& source);
    /// Sets the text ids of a description. Does nothing if the description already has a title, or if `name` has no
    /// underscore.
    template<class Define>
    static void FillUntitled(Define& define, const std::string& header, const std::string& name) {
        if (!define._title.IsValid() && GetBodyString(name)) AutoFill(define, header, name);
    }
    /// Sets the item name of a class of items. Also sets the text ids of the class's description, unless the
    /// description already has a title.
    template<class Define>
    static void FillNames(std::string& itemName, Define& define, const std::string& header, const Component& source) {
        FillItemName(itemName, header, source);
        FillUntitled(define, header, GetAssetName(source));
    }
};

} // namespace Zorvan::Game
