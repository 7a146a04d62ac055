#pragma once

#include "earlier/effects/FloatingNumber.h"
#include "framework/texts/CultureText.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game::Earlier {

enum class ElementType;

/// The colors of damage numbers, by the kind of hit.
class DamageColorDefinition : public DataAsset {
    ZORVAN_CLASS(DamageColorDefinition, DataAsset)
public:
    Color normal, direct, critical, weapon, vigor;
    Color metal, elect, wind, flower, ice, poison, fire, earth, voidance;
    Color health, mana, hurt;
};

/// Shows what a hit has done to a fighter. Numbers that follow each other rise to five different heights in turn, so
/// that they do not cover each other.
class DamageNumber : public FloatingNumber {
    ZORVAN_CLASS(DamageNumber, FloatingNumber)
public:
    static constexpr int LayerMax = 5;
    static constexpr float LayerHeight = 1;

    Ptr<FloatingNumberWidget> criticalWidget, directWidget;
    /// The fighter plays these itself, after it has set the text.
    Ptr<FloatingNumberWidget> healthWidget, manaWidget, manaOutWidget;
    CultureText manaOutText;
    Ref<Damage> damage; ///< The hit that the next play shows.

    DamageNumber();
    ~DamageNumber() override;

    using FloatingNumber::Play;
    FloatingNumberWidget* Play(const FloatingNumberWidget* original) override;
    /// Shows the damage at its slot, whatever place is given.
    void Play(Vec3 position, const Quat& rotation) override;
    void SetDamageColor(FloatingNumberWidget& number) const;
    static Color GetElementColor(ElementType element, const DamageColorDefinition& definition);

private:
    CultureText _evadeText;
    Ptr<DamageColorDefinition> _colorDefinition;
    int currentLayer = 0;
};

} // namespace Zorvan::Game::Earlier
