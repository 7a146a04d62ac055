#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/content/Assets.h"
#include "engine/core/Math.h"
#include "engine/core/Values.h"

namespace Zorvan {

class Texture;

/// The id of a shader property. It is a hash of the property's name and never 0.
class ShaderId {
public:
    constexpr ShaderId(int value) : value(value) {}
    constexpr ShaderId(const char* name) : ShaderId(std::string_view(name)) {}
    constexpr ShaderId(std::string_view name) : value(Hash(name)) {}
    ShaderId(const std::string& name) : ShaderId(std::string_view(name)) {}
    constexpr operator int() const { return value; }

private:
    int value;

    static constexpr int Hash(std::string_view name) {
        std::uint32_t hash = 2166136261u;
        for (char c : name) hash = (hash ^ static_cast<std::uint8_t>(c)) * 16777619u;
        return hash == 0 ? 1 : static_cast<int>(hash);
    }
};

/// How a material is combined with what has been drawn behind it.
enum class Blending {
    /// Covers what is behind it, depending on its opacity.
    Normal,
    /// Adds its color to what is behind it.
    Add,
};

/// The way in which a renderer is drawn: blending, light and shader properties. The shaders use these properties:
///
///     _Color          color by which everything is multiplied; above 1 it glows
///     _MainTex        texture of lines, trails and meshes; its scale and offset apply to sprites, too
///     _FlashColor     color with which the picture is mixed
///     _FlashStrength  share of _FlashColor in that mixture, from 0 to 1
///     _ColorTex       texture that covers the picture wherever the picture is opaque
///     _DyeColor       color that replaces magenta in the picture, such as red for the clothes of enemies
///     _Scroll         vector: offset of the texture (x, y), and its change per second (z, w)
///
/// Several renderers can share a material. Renderer::GetMaterial gives a renderer its own copy.
class Material final : public Asset {
    ZORVAN_CLASS(Material, Asset)
public:
    Blending blending = Blending::Normal;

    Material() = default;
    /// Returns a copy with the same values.
    std::unique_ptr<Material> Copy() const;

    Color GetColor(ShaderId id = "_Color") const;
    void SetColor(const Color& value) { SetColor("_Color", value); }
    void SetColor(ShaderId id, const Color& value);
    float GetFloat(ShaderId id) const { return GetVector(id).x; }
    void SetFloat(ShaderId id, float value) { SetVector(id, Vec4(value, 0, 0, 0)); }
    Vec4 GetVector(ShaderId id) const;
    void SetVector(ShaderId id, Vec4 value);
    /// Returns true if the property was ever set.
    bool Has(ShaderId id) const;

    Texture* GetTexture(ShaderId id = "_MainTex") const;
    void SetTexture(Texture* value) { SetTexture("_MainTex", value); }
    void SetTexture(ShaderId id, Texture* value);
    Vec2 GetTextureOffset(ShaderId id = "_MainTex") const;
    void SetTextureOffset(Vec2 value) { SetTextureOffset("_MainTex", value); }
    void SetTextureOffset(ShaderId id, Vec2 value);
    Vec2 GetTextureScale(ShaderId id = "_MainTex") const;
    void SetTextureScale(Vec2 value) { SetTextureScale("_MainTex", value); }
    void SetTextureScale(ShaderId id, Vec2 value);

    /// Returns true if the lights of the scene fall on the material.
    bool IsLit() const { return isLit; }

    /// Sets a value that all shaders share, such as "_UnscaledTime".
    static void SetGlobalFloat(ShaderId id, float value);
    static float GetGlobalFloat(ShaderId id);

    void OnLoaded() override;

private:
    struct Value {
        int id;
        Vec4 value;
    };
    struct TextureValue {
        int id;
        Ptr<Texture> texture;
        Vec2 offset = Vec2(0), scale = Vec2(1);
    };
    std::vector<Value> values;
    std::vector<TextureValue> textures;
    bool isLit = true;

    /// The properties as written in the content file, with one map for each kind of value. OnLoaded copies them to
    /// `values` and `textures`.
    std::map<std::string, float> authoredFloats;
    std::map<std::string, Color> authoredColors;
    std::map<std::string, Vec4> authoredVectors;
    std::map<std::string, Ptr<Texture>> authoredTextures;

    TextureValue& NeedTexture(int id);
};

} // namespace Zorvan
