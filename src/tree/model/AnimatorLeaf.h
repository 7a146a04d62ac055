#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "engine/animation/HashName.h"
#include "engine/core/Values.h"
#include "tree/base/ScriptLibraries.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan {
class AnimationClip;
class Animator;
class OverrideController;
} // namespace Zorvan

namespace Zorvan::Game {

/// What content says about the animation of a model.
struct FAnimationArgumentDefine {
    Ptr<Animator> animator;
    std::vector<SerializablePair<std::string, float>> floatParameters;

    static void Describe(RecordBuilder<FAnimationArgumentDefine>& record);
};

/// The clips of an animator with what is played in their place.
class AnimationOverrideMap {
public:
    using Pair = std::pair<Ptr<AnimationClip>, Ptr<AnimationClip>>;

    AnimationClip* Get(const AnimationClip* clip) const;
    AnimationClip* Get(const std::string& name) const;
    /// Ignored for a clip that is not there.
    void Set(const AnimationClip* clip, AnimationClip* replacement);
    void Set(const std::string& name, AnimationClip* replacement);
    std::vector<Pair>& GetPairs() { return pairs; }

private:
    std::vector<Pair> pairs;

    template<class Match> const Pair* Find(Match&& match) const;
};

/// The hold that a model has on its animator. Values can be assigned beforehand and shown in one go, and clips replaced
/// by name. Parameters and states go by the HashName of their names. A body without an animator ignores all of it.
class AnimatorLeaf : public SkillLeaf {
    ZORVAN_CLASS(AnimatorLeaf, SkillLeaf)
public:
    void Construct() override;
    /// Fills a list of values by the hashes of their names.
    template<class List, class Map> static void InitParameters(const List& parameters, Map& map) {
        map.clear();
        for (const auto& parameter : parameters) map[HashName(parameter.key)] = parameter.value;
    }
    void BindPlayer(Animator* animator) { playerObject = animator; }
    Animator* GetPlayer() const;

    /// Remembers a value until Refresh.
    void Assign(int parameter, bool value) { boolParameterHashDict[parameter] = value; }
    void Assign(int parameter, float value) { floatParameterHashDict[parameter] = value; }
    void Refresh(int parameter);
    void RefreshAll();
    /// Sets the animator at once. Without a value it fires a trigger.
    void Set(int parameter);
    void Set(int parameter, bool value);
    void Set(int parameter, int value);
    void Set(int parameter, float value);
    /// Switches the animator on and plays a state from its beginning.
    void Replay(int state);
    bool HasState(int state) const;

    // The same by name.
    template<class Value> void Assign(std::string_view name, Value value) { Assign(HashName(name), value); }
    void Refresh(std::string_view name) { Refresh(HashName(name)); }
    template<class... Value> void Set(std::string_view name, Value... value) { Set(HashName(name), value...); }
    void Replay(std::string_view name) { Replay(HashName(name)); }
    bool HasState(std::string_view name) const { return HasState(HashName(name)); }

    /// 1 is the authored speed, 0 a pause.
    float GetSpeed() const;
    void SetSpeed(float value);
    void Pause() { SetSpeed(0); }
    void Resume() { SetSpeed(1); }
    bool IsPaused() const { return GetSpeed() <= 0.0001f; }
    /// Seconds that the playing state takes.
    float GetDuration() const;

    AnimationClip* GetAnimation(const std::string& name);
    void SetAnimation(const std::string& name, AnimationClip* clip);
    void InitOverriderMap();
    void InitOverrider();

    const FAnimationArgumentDefine* GetArgument() const { return argumentData; }
    void SetArgument(const FAnimationArgumentDefine* value) { argumentData = value; }

private:
    const FAnimationArgumentDefine* argumentData = nullptr;
    Ptr<Animator> playerObject;
    Ptr<OverrideController> animatorOverrider;
    AnimationOverrideMap animationOverrideMap;
    bool hasOverrideMap = false;
    std::map<int, bool> boolParameterHashDict;
    std::map<int, float> floatParameterHashDict;
};

} // namespace Zorvan::Game
