#pragma once

#include <array>
#include <string_view>

#include "engine/animation/HashName.h"

namespace Zorvan::Game {

/// The names of the input buttons. Content refers to the buttons by these names.
struct RuntimeConstant {
    struct Input {
        /// The fire buttons, one for each item group that has a button.
        static constexpr std::array<const char*, 7> fires = {"Fire0", "Fire1", "Fire2", "Fire3",
                                                             "Fire4", "Fire5", "Fire6"};
        static constexpr const char* interactive = "Interactive";
    };
};

/// The parameters of an effect's animator, as hashes of their names.
struct EffectAnimationId {
    static constexpr int speed = HashName("speed");
    static constexpr int appear = HashName("appear");
    static constexpr int idle = HashName("idle");
    static constexpr int disappear = HashName("disappear");
    static constexpr int active = HashName("active");
};

/// The states of an effect's animator, as hashes of their names.
struct EffectAnimationState {
    static constexpr int appear = HashName("Appear");
    static constexpr int effect = HashName("Effect");
};

/// The parameters of the animator of a role's body, as hashes of their names.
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

/// The states of the animator of a role's body, as hashes of their names.
struct CharacterAnimationState {
    static constexpr int attack = HashName("Attack");
};

/// The parameters of a bullet's animator, as hashes of their names.
struct BulletAnimationId {
    static constexpr int fade = HashName("fade");
    static constexpr int hit = HashName("hit");
    static constexpr int appearSpeed = HashName("appearSpeed");
    static constexpr int idleSpeed = HashName("idleSpeed");
    static constexpr int standbySpeed = HashName("standbySpeed");
    static constexpr int disappearSpeed = HashName("disappearSpeed");
    static constexpr int fadeSpeed = HashName("fadeSpeed");
};

/// The states of a bullet's animator, as hashes of their names.
struct BulletAnimationStateId {
    static constexpr int appear = HashName("Appear");
    static constexpr int fade = HashName("Fade");
    static constexpr int idle = HashName("Idle");
    static constexpr int hit = HashName("Hit");
};

/// The names of the values that a sprite's material has.
struct SpriteShaderId {
    static constexpr std::string_view mainTex = "_MainTex";
    static constexpr std::string_view flashColor = "_FlashColor";
    static constexpr std::string_view flashStrength = "_FlashStrength";
    static constexpr std::string_view scroll = "_Scroll";
};

/// The names of the layers by which pictures are sorted.
struct SortingLayerId {
    static constexpr std::string_view widget = "Widget";
};

} // namespace Zorvan::Game
