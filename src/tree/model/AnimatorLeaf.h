#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/animation/HashName.h"
#include "engine/core/Values.h"
#include "framework/animation/AnimationClipOverrides.h"
#include "tree/base/SerializableDictionary.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan {
class Animator;
}

namespace Zorvan::Game {

/// Holds what content says about the animation of a model.
struct FAnimationArgumentDefine {
    Ptr<Animator> animator;
    std::vector<SerializablePair<std::string, float>> floatParameters;

    static void Describe(RecordBuilder<FAnimationArgumentDefine>& record);
};

/// The hold that a model has on its animator. Values can be assigned beforehand and shown in one go, and clips replaced
/// by name. Parameters and states go by their names or by the HashName of these. A body without an animator ignores all
/// of it.
class AnimatorLeaf : public SkillLeaf {
    ZORVAN_CLASS(AnimatorLeaf, SkillLeaf)
public:
    const FAnimationArgumentDefine* argumentData = nullptr; ///< Null if content says nothing.
    Ptr<Animator> playerObject;

    void Construct() override;
    /// Fills a map of values by the hashes of their names.
    template<class List, class Map> static void InitParameters(const List& parameters, Map& map) {
        map.clear();
        for (const auto& parameter : parameters) map[HashName(parameter.key)] = parameter.value;
    }

    /// Remembers a value until Refresh.
    void Assign(int parameter, bool value) { boolParameterHashDict[parameter] = value; }
    void Assign(int parameter, float value) { floatParameterHashDict[parameter] = value; }
    template<class Value> void Assign(std::string_view name, Value value) { Assign(HashName(name), value); }
    /// Gives the animator the value that was assigned to a parameter.
    void Refresh(int parameter);
    void Refresh(std::string_view name) { Refresh(HashName(name)); }
    void RefreshAll();

    /// Sets a parameter of the animator at once. Without a value it fires a trigger.
    void Set(int parameter);
    void Set(int parameter, bool value);
    void Set(int parameter, int value);
    void Set(int parameter, float value);
    template<class... Value> void Set(std::string_view name, Value... value) { Set(HashName(name), value...); }

    /// Switches the animator on and plays a state from its beginning.
    void Replay(int state);
    void Replay(std::string_view name) { Replay(HashName(name)); }
    bool HasState(int state) const;
    bool HasState(std::string_view name) const { return HasState(HashName(name)); }

    /// Returns the speed of the animator: 1 is the authored one, 0 a pause.
    float GetSpeed() const;
    void SetSpeed(float value);
    void Pause() { SetSpeed(0); }
    void Resume() { SetSpeed(1); }
    bool IsPaused() const { return GetSpeed() <= 0.0001f; }
    /// Returns how many seconds the playing state takes.
    float GetDuration() const;

    /// Returns what is played in place of the clip with a name.
    AnimationClip* GetAnimation(const std::string& name);
    void SetAnimation(const std::string& name, AnimationClip* clip);
    void InitOverriderMap();
    void InitOverrider();

private:
    Ptr<OverrideController> animatorOverrider;
    AnimationClipOverrides animationOverrideMap;
    bool hasOverrideMap = false;
    std::map<int, bool> boolParameterHashDict;
    std::map<int, float> floatParameterHashDict;
};

} // namespace Zorvan::Game
