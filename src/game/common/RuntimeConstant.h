#pragma once

#include <array>
#include <string_view>

#include "engine/animation/HashName.h"

namespace Zorvan::Game {

/// The names that code and content have agreed on.
struct RuntimeConstant {
    struct Input {
        /// One button for each skill slot.
        static constexpr std::array<const char*, 7> fires = {"Fire0", "Fire1", "Fire2", "Fire3",
                                                             "Fire4", "Fire5", "Fire6"};
        static constexpr const char* interactive = "Interactive";
    };
};

// Parameters (…Id) and states (…State) of animators.

struct EffectAnimationId {
    static constexpr int speed = HashName("speed");
    static constexpr int appear = HashName("appear");
    static constexpr int idle = HashName("idle");
    static constexpr int disappear = HashName("disappear");
    static constexpr int active = HashName("active");
};

struct EffectAnimationState {
    static constexpr int appear = HashName("Appear");
    static constexpr int effect = HashName("Effect");
};

struct CharacterAnimationId {
    static constexpr int move = HashName("move");
    static constexpr int attack = HashName("attack");
    static constexpr int hurt = HashName("hurt");
    static constexpr int stun = HashName("stun");
    static constexpr int dead = HashName("dead");
    static constexpr int idleSpeed = HashName("idleSpeed");
    static constexpr int runSpeed = HashName("runSpeed");
    static constexpr int attackSpeed = HashName("attackSpeed");
    static constexpr int hurtSpeed = HashName("hurtSpeed");
    static constexpr int deadSpeed = HashName("deadSpeed");
};

struct CharacterAnimationState {
    static constexpr int attack = HashName("Attack");
};

struct BulletAnimationId {
    static constexpr int fade = HashName("fade");
    static constexpr int hit = HashName("hit");
    static constexpr int appearSpeed = HashName("appearSpeed");
    static constexpr int idleSpeed = HashName("idleSpeed");
    static constexpr int standbySpeed = HashName("standbySpeed");
    static constexpr int disappearSpeed = HashName("disappearSpeed");
    static constexpr int fadeSpeed = HashName("fadeSpeed");
};

struct BulletAnimationStateId {
    static constexpr int appear = HashName("Appear");
    static constexpr int fade = HashName("Fade");
    static constexpr int idle = HashName("Idle");
    static constexpr int hit = HashName("Hit");
};

/// The values of a sprite's material, which go by their names.
struct SpriteShaderId {
    static constexpr std::string_view mainTex = "_MainTex";
    static constexpr std::string_view flashColor = "_FlashColor";
    static constexpr std::string_view flashStrength = "_FlashStrength";
    static constexpr std::string_view scroll = "_Scroll";
};

struct SortingLayerId {
    static constexpr std::string_view widget = "Widget";
};

} // namespace Zorvan::Game
