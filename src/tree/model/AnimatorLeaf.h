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

/// The animation settings of a model.
struct FAnimationArgumentDefine {
    Ptr<Animator> animator;
    std::vector<SerializablePair<std::string, float>> floatParameters;

    static void Describe(RecordBuilder<FAnimationArgumentDefine>& record);
};

/// Controls the Animator of a model. It can store parameter values and pass them to the Animator later. It can also
/// replace clips by name. Parameters and states are chosen by name or by the HashName of the name. If the model has no
/// Animator, all calls do nothing.
class AnimatorLeaf : public SkillLeaf {
    ZORVAN_CLASS(AnimatorLeaf, SkillLeaf)
public:
    const FAnimationArgumentDefine* argumentData = nullptr; ///< Null if the model has no animation settings.
    Ptr<Animator> playerObject;

    void Construct() override;
    /// Copies `parameters` into `map`. The keys of the map are the hashes of the parameter names.
    template<class List, class Map> static void InitParameters(const List& parameters, Map& map) {
        map.clear();
        for (const auto& parameter : parameters) map[HashName(parameter.key)] = parameter.value;
    }

    /// Stores a value for a parameter. The animator gets the value when Refresh is called.
    void Assign(int parameter, bool value) { boolParameterHashDict[parameter] = value; }
    void Assign(int parameter, float value) { floatParameterHashDict[parameter] = value; }
    template<class Value> void Assign(std::string_view name, Value value) { Assign(HashName(name), value); }
    /// Passes the stored value of a parameter to the animator.
    void Refresh(int parameter);
    void Refresh(std::string_view name) { Refresh(HashName(name)); }
    void RefreshAll();

    /// Fires a trigger of the animator.
    void Set(int parameter);
    /// Sets a parameter of the animator immediately. Refresh need not be called.
    void Set(int parameter, bool value);
    void Set(int parameter, int value);
    void Set(int parameter, float value);
    template<class... Value> void Set(std::string_view name, Value... value) { Set(HashName(name), value...); }

    /// Enables the animator and plays a state from its beginning.
    void Replay(int state);
    void Replay(std::string_view name) { Replay(HashName(name)); }
    bool HasState(int state) const;
    bool HasState(std::string_view name) const { return HasState(HashName(name)); }

    /// Returns the animator's speed: 1 is the normal speed, 0 means paused.
    float GetSpeed() const;
    void SetSpeed(float value);
    void Pause() { SetSpeed(0); }
    void Resume() { SetSpeed(1); }
    bool IsPaused() const { return GetSpeed() <= 0.0001f; }
    /// Returns the length of the current animation state in seconds.
    float GetDuration() const;

    /// Returns the model's original clip for `name`, even if SetAnimation has replaced this clip.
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
