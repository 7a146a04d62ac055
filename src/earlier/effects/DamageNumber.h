#pragma once

#include "earlier/effects/FloatingNumber.h"
#include "framework/texts/CultureText.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game::Earlier {

enum class ElementType;

/// The colors of damage numbers for the different kinds of hits. Direct, critical, health, mana and hurt are unused.
class DamageColorDefinition : public DataAsset {
    ZORVAN_CLASS(DamageColorDefinition, DataAsset)
public:
    Color normal, direct, critical, weapon, vigor;
    Color metal, elect, wind, flower, ice, poison, fire, earth, voidance;
    Color health, mana, hurt;
};

/// Shows the damage of a hit as a number above the fighter. Successive numbers appear at five different heights, so
/// that they don't cover each other.
class DamageNumber : public FloatingNumber {
    ZORVAN_CLASS(DamageNumber, FloatingNumber)
public:
    static constexpr int LayerMax = 5;
    static constexpr float LayerHeight = 1;

    Ptr<FloatingNumberWidget> criticalWidget, directWidget;
    /// Templates of the floating texts about health and mana. BattleCharacter and Hero play them.
    Ptr<FloatingNumberWidget> healthWidget, manaWidget, manaOutWidget;
    CultureText manaOutText;
    Ref<Damage> damage; ///< The hit whose damage Play shows.

    DamageNumber();
    ~DamageNumber() override;

    using FloatingNumber::Play;
    FloatingNumberWidget* Play(const FloatingNumberWidget* original) override;
    /// Shows the value of `damage` at the node `slot`. Ignores both parameters.
    void Play(Vec3 position, const Quat& rotation) override;
    void SetDamageColor(FloatingNumberWidget& number) const;
    static Color GetElementColor(ElementType element, const DamageColorDefinition& definition);

private:
    CultureText _evadeText;
    Ptr<DamageColorDefinition> _colorDefinition;
    int currentLayer = 0;
};

} // namespace Zorvan::Game::Earlier
