/*
 * Presses and releases one button of an InputCache over frames of 0.05 seconds and checks which
 * events its listeners hear, noted as "u" for pressed and "c" for released.
 */
#include "TreeTest.h"
#include "tree/domain/PlayerInput.h"

namespace Zorvan::Game {

TEST_F(TreeTest, AQuickNewPressKeepsAnAttackGoing) {
    auto* cache = New<InputCache>();
    cache->Set(2, 0.2f);
    std::string heard;
    cache->BindAction(EInputEvent::pressed, [&](int button) { heard += "u" + std::to_string(button); });
    cache->BindAction(EInputEvent::released, [&](int button) { heard += "c" + std::to_string(button); });
    auto frames = [&](int count) {
        for (int i = 0; i < count; ++i) {
            Step(1, 0.05f);
            cache->Update();
        }
        return std::exchange(heard, {});
    };
    cache->Press(1);
    EXPECT_EQ(frames(3), "u1u1u1");
    cache->Release(1);
    // Two frames make 0.1 seconds, still within the 0.2 given to Set, so the release is held back.
    EXPECT_EQ(frames(2), "");
    cache->Press(1);
    EXPECT_EQ(frames(1), "u1");
    cache->Release(1);
    EXPECT_EQ(frames(10), "c1");
}

} // namespace Zorvan::Game
