/*
 * Describes the test components by key, so that clips can animate their fields and call their
 * methods, and prepares a world with cards to show. Each test object fills a folder of its own
 * with card files. A controller's text is written there first and then loaded into an animator.
 */
#include "AnimationTest.h"

#include "engine/animation/AnimatorController.h"
#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_REGISTER(Card);
ZORVAN_DESCRIBE(Wallet) {
    type.Field("sprite", &Wallet::card);
    ZORVAN_OPTIONAL(_bulge, _alpha);
}
ZORVAN_DESCRIBE(Easel) {
    type.Field("sprite", &Easel::card);
    type.Field("color", &Easel::color);
    type.Field("alpha", &Easel::alpha);
    type.Field("lit", &Easel::isLit);
    type.Field("step", &Easel::step);
    type.Method("Notify", &Easel::Notify);
    type.Method("NotifyInt", &Easel::NotifyInt);
}

AnimationTest::AnimationTest() {
    Assets::AddFolder(folder.GetPath());
    Assets::AddLoader(".card", [](const std::string&) { return new Card; });
    // The files stay empty because the loader above never reads them.
    for (int i = 1; i <= 9; ++i) Write("a" + std::to_string(i) + ".card", "");
}

AnimationTest::~AnimationTest() {
    Scenes::Clear();
    Assets::Clear();
}

Easel& AnimationTest::Make(const std::string& controller, const std::string& path) {
    Write(path, controller);
    Node& node = Node::Make("Easel");
    node.Add<Wallet>(); // comes first, and must not get the pictures
    Easel& easel = node.Add<Easel>();
    node.Add<Animator>().SetController(Assets::Load<AnimatorController>(path));
    return easel;
}

} // namespace Zorvan
