/*
 * Stores shader properties in two short lists, one for numbers and one for textures, which are
 * searched by id. Floats, colors and vectors share the first list as Vec4, so one id holds a
 * single value whichever setter wrote it. Getters return a default for an unknown id and add
 * nothing, while setters add the entry if needed.
 */
#include "engine/render/Material.h"

#include "engine/core/Describe.h"
#include "engine/render/Texture.h"

namespace Zorvan {

ZORVAN_DESCRIBE(Material) {
    ZORVAN_OPTIONAL(blending);
    type.Field("lit", &Material::isLit);
    type.Field("floats", &Material::authoredFloats);
    type.Field("colors", &Material::authoredColors);
    type.Field("vectors", &Material::authoredVectors);
    type.Field("textures", &Material::authoredTextures);
}

// The order matters if a name occurs in several maps: a vector replaces a color, and a color
// replaces a float.
void Material::OnLoaded() {
    for (const auto& [name, value] : authoredFloats) SetFloat(name, value);
    for (const auto& [name, value] : authoredColors) SetColor(name, value);
    for (const auto& [name, value] : authoredVectors) SetVector(name, value);
    for (const auto& [name, value] : authoredTextures) SetTexture(name, value);
}

// The authored maps are left out, because OnLoaded has already moved their content into `values`
// and `textures`. The copy refers to the same textures.
std::unique_ptr<Material> Material::Copy() const {
    auto copy = std::make_unique<Material>();
    copy->values = values;
    copy->textures = textures;
    copy->blending = blending;
    copy->isLit = isLit;
    return copy;
}

namespace {

// Returns a pointer into the list, or null. Adding an entry to the list can make the pointer
// invalid.
template<class List> auto* Find(List& list, int id) {
    const auto found = std::find_if(list.begin(), list.end(), [&](const auto& entry) { return entry.id == id; });
    return found == list.end() ? nullptr : &*found;
}

} // namespace

// An entry in `textures` counts even if only its offset or scale was set and it has no texture.
bool Material::Has(ShaderId id) const { return Find(values, id) || Find(textures, id); }

Vec4 Material::GetVector(ShaderId id) const {
    const Value* known = Find(values, id);
    return known ? known->value : Vec4(0);
}

void Material::SetVector(ShaderId id, Vec4 value) {
    if (Value* known = Find(values, id))
        known->value = value;
    else
        values.push_back({id, value});
}

Color Material::GetColor(ShaderId id) const {
    const Value* known = Find(values, id);
    return known ? Color{known->value.x, known->value.y, known->value.z, known->value.w} : Color();
}

void Material::SetColor(ShaderId id, const Color& value) { SetVector(id, Vec4(value.r, value.g, value.b, value.a)); }

// A new entry has no texture, offset 0 and scale 1, so these can be set in any order. Use the
// reference at once, since the next new entry may move it.
Material::TextureValue& Material::NeedTexture(int id) {
    if (TextureValue* known = Find(textures, id)) return *known;
    return textures.emplace_back(TextureValue{id, {}});
}

Texture* Material::GetTexture(ShaderId id) const {
    const TextureValue* known = Find(textures, id);
    return known ? known->texture.Get() : nullptr;
}
void Material::SetTexture(ShaderId id, Texture* value) { NeedTexture(id).texture = value; }

Vec2 Material::GetTextureOffset(ShaderId id) const {
    const TextureValue* known = Find(textures, id);
    return known ? known->offset : Vec2(0);
}
void Material::SetTextureOffset(ShaderId id, Vec2 value) { NeedTexture(id).offset = value; }

Vec2 Material::GetTextureScale(ShaderId id) const {
    const TextureValue* known = Find(textures, id);
    return known ? known->scale : Vec2(1);
}
void Material::SetTextureScale(ShaderId id, Vec2 value) { NeedTexture(id).scale = value; }

namespace {

// Created at the first call, so that other static objects can use it while they are being
// initialized.
std::map<int, float>& GlobalFloats() {
    static std::map<int, float> floats;
    return floats;
}

} // namespace

void Material::SetGlobalFloat(ShaderId id, float value) { GlobalFloats()[id] = value; }

float Material::GetGlobalFloat(ShaderId id) {
    const auto found = GlobalFloats().find(id);
    return found == GlobalFloats().end() ? 0 : found->second;
}

} // namespace Zorvan
