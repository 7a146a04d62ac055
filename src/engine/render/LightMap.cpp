/*
 * Keeps the list of enabled lights and paints them as additive spots, first into the light map and
 * later as halos over the scene. Add and Remove keep the `place` of each light equal to its index
 * in the list. Paint runs before the lit scene is drawn and leaves the map bound for it, while
 * PaintGlows draws into a picture that the caller has already begun.
 */
#include "engine/render/LightMap.h"

#include <epoxy/gl.h>

#include "engine/core/Assert.h"
#include "engine/render/Light.h"
#include "engine/render/Material.h"
#include "engine/render/Painter.h"
#include "engine/render/Texture.h"

namespace Zorvan {

namespace {

const Material& GetAddingMaterial() {
    static const Material& material = []() -> Material& {
        auto& made = *new Material;
        made.blending = Blending::Add;
        return made;
    }();
    return material;
}

void PaintSpot(Painter& painter, const Light& light, float radius, float strength) {
    const Vec2 middle(light.GetNode().GetPosition());
    painter.DrawSprite(Texture::GetSpot(), {middle.x - radius, middle.y - radius, 2 * radius, 2 * radius},
                       (light.color * strength).WithAlpha(1));
}

} // namespace

std::vector<Light*>& LightMap::All() {
    // Never freed, because lights may still be destroyed at the end of the program.
    static auto* lights = new std::vector<Light*>;
    return *lights;
}

void LightMap::Add(Light& light) {
    light.place = All().size();
    All().push_back(&light);
}

void LightMap::Remove(Light& light) {
    ZORVAN_ASSERT(All().at(light.place) == &light);
    // Fills the gap with the last light, which avoids a search but changes the order: removing A
    // from A, B, C leaves C, B.
    All()[light.place] = All().back();
    All()[light.place]->place = light.place;
    All().pop_back();
}

void LightMap::Paint(Painter& painter, const Mat4& view, Int2 size) {
    Color everywhere{0, 0, 0, 1};
    int count = 0;
    for (const Light* light : All())
        if (light->kind == LightKind::Everywhere) {
            everywhere = everywhere + light->color * light->strength;
            ++count;
        }
    everywhere = count > 0 ? everywhere * (1.0f / static_cast<float>(count)) : Color();
    target.Begin(size);
    // Light is stored divided by Range, so a strength of 2 becomes 0.5 and sums up to 4 fit.
    glClearColor(everywhere.r / Range, everywhere.g / Range, everywhere.b / Range, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    painter.Begin(view, Vec2(size));
    painter.SetMaterial(&GetAddingMaterial());
    for (const Light* light : All())
        if (light->kind == LightKind::Point) PaintSpot(painter, *light, light->radius, light->strength / Range);
    painter.End();
    target.Bind(1);
}

void LightMap::PaintGlows(Painter& painter) {
    // Resets what earlier renderers may have set in the same picture. Halos are unlit, or the
    // light map would dim them.
    painter.SetMask(nullptr);
    painter.SetLit(false);
    painter.SetTransform(Mat4(1));
    painter.SetMaterial(&GetAddingMaterial());
    for (const Light* light : All())
        if (light->glow > 0) PaintSpot(painter, *light, light->radius / 2, light->glow);
}

} // namespace Zorvan
