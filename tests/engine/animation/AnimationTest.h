#pragma once

#include "SceneTest.h"
#include "TemporaryFolder.h"
#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/content/Assets.h"
#include "engine/scene/PictureShower.h"

namespace Zorvan {

/// Stands for a picture, which these tests need not see.
class Card : public Asset {
    ZORVAN_CLASS(Card, Asset)
};

/// Keeps a card under the name that an easel shows its own by.
class Wallet : public Component {
    ZORVAN_CLASS(Wallet, Component)
public:
    Ptr<Card> card;
    float _bulge = 0, _alpha = 0;
};

/// Shows a card, and hears the calls of clips.
class Easel : public Component, public PictureShower {
    ZORVAN_CLASS(Easel, Component)
public:
    Ptr<Card> card;
    Color color;
    float alpha = 1;
    bool isLit = false;
    int step = 0;
    /// What was called, with a blank behind each.
    std::string heard;
    std::function<void(const std::string&)> onCall;
    std::function<void()> onEnable;

    std::string GetCard() const { return card ? card->GetName() : "none"; }
    std::string TakeHeard() { return std::exchange(heard, {}); }
    void Hear(std::string text) {
        heard += text + " ";
        if (onCall) onCall(text);
    }
    void OnEnable() override {
        if (onEnable) onEnable();
    }
    void Notify() { Hear("notify"); }
    void NotifyInt(int value) { Hear(std::to_string(value)); }
};

/// An empty world with content files of its own and cards named a1 to a9.
class AnimationTest : public SceneTest {
protected:
    const TemporaryFolder folder;

    AnimationTest();
    ~AnimationTest() override;

    void Write(const std::string& path, const std::string& text) const { folder.Write(path, text); }
    /// Makes an easel with an animator that plays the controller of this text.
    Easel& Make(const std::string& controller, const std::string& path = "controller.json");
};

} // namespace Zorvan
