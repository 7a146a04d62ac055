/*
 * Builds text ids and item names by joining a header, the body of a template's name and a tail.
 * The overloads that fill whole descriptions go through MakeTextId, which gives the error text for
 * a name without a body. The overload for a single text leaves the body out instead. For
 * components, the name comes from a node found by walking up the scene tree.
 */
#include "game/items/descriptions/AutoFillDescription.h"

#include "engine/scene/Node.h"
#include "game/dungeon/gadgets/InteractorAsset.h"

namespace Zorvan::Game {

namespace {

// The body keeps its leading underscore, so no separator is added: "Armor", "armor_ember_hood" and
// "_Detail" give "Armor_ember_hood_Detail".
std::string MakeTextId(const std::string& header, const std::string& name, const char* tail) {
    const std::optional<std::string> body = AutoFillDescriptionLibrary::GetBodyString(name);
    return body ? header + *body + tail : AutoFillDescriptionLibrary::FormatErrorText;
}

} // namespace

std::optional<std::string> AutoFillDescriptionLibrary::GetBodyString(const std::string& name) {
    // In "armor_ember_hood" the first underscore is at index 5, which leaves "_ember_hood". A name
    // that ends in its only underscore still has a body, "_".
    const std::size_t begin = name.find('_');
    return begin == std::string::npos ? std::nullopt : std::optional(name.substr(begin));
}

std::string AutoFillDescriptionLibrary::GenerateName(const std::string& header, const std::string& name) {
    return MakeTextId(header, name, "");
}

void AutoFillDescriptionLibrary::AutoFill(FItemTagDescribeDefine& define, const std::string& header,
                                          const std::string& name) {
    define._title.id = MakeTextId(header, name, "_Title");
}

void AutoFillDescriptionLibrary::AutoFill(FCommonItemDescribeDefineBase& define, const std::string& header,
                                          const std::string& name) {
    define._title.id = MakeTextId(header, name, "_Title");
}

void AutoFillDescriptionLibrary::AutoFill(FHeroItemDescribeDefine& define, const std::string& header,
                                          const std::string& name) {
    define._title.id = MakeTextId(header, name, "_Title");
    define._article.detail.id = MakeTextId(header, name, "_Detail");
    define._article.summary.id = MakeTextId(header, name, "_Summary");
}

// The header is fixed here, so "pawn_fox" gives "String_fox_Title" and "String_fox_Detail".
void AutoFillDescriptionLibrary::AutoFill(FHeroDescribeDefine& define, const std::string& name) {
    define._title.id = MakeTextId("String", name, "_Title");
    define._article.id = MakeTextId("String", name, "_Detail");
}

void AutoFillDescriptionLibrary::AutoFill(FInteractorDescribeDefine& define, const std::string& header,
                                          const std::string& name) {
    define.title.id = MakeTextId(header, name, "_Title");
    define.article.id = MakeTextId(header, name, "_Detail");
}

void AutoFillDescriptionLibrary::AutoFill(CultureText& text, const std::string& name, const std::string& header,
                                          const std::string& tail) {
    // An empty tail adds no underscore. A name without a body is no error here: "Skill", "dash"
    // and "Title" give "Skill_Title".
    text.id = header + GetBodyString(name).value_or("") + (tail.empty() ? "" : "_" + tail);
}

std::string AutoFillDescriptionLibrary::GetAssetName(const Component& source) {
    // The walk stops at the nearest node with a Chunk, starting with the component's own node. If
    // there is none, the root's name is used.
    const Node* node = &source.GetNode();
    while (!node->Get<Chunk>() && node->GetParent()) node = node->GetParent();
    return node->name;
}

void AutoFillDescriptionLibrary::FillItemName(std::string& itemName, const std::string& header,
                                              const Component& source) {
    const std::string name = GetAssetName(source);
    // The check keeps the error text from replacing an existing item name.
    if (GetBodyString(name)) itemName = GenerateName(header, name);
}

} // namespace Zorvan::Game
