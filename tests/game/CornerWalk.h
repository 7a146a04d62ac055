#pragma once

#include <utility>

#include "ScreenHands.h"

namespace Zorvan::Game {

/// Walks a hero into the corners of a boss's room, and looks at each of them on three screens.
class CornerWalk : protected ScreenHands {
protected:
    /// Checks that neither the screens nor the edge of the view hide the hero.
    static void WalkIntoCorners(const Node& hero, const std::string& room) {
        const std::pair<const char*, Vec2> corners[] = {
            {"se", {1, -1}}, {"sw", {-1, -1}}, {"nw", {-1, 1}}, {"ne", {1, 1}}};
        for (const auto& [corner, way] : corners) {
            Driver::MoveStick(way);
            Driver::Play(7, 20);
            Driver::MoveStick(Vec2(0));
            const Vec2 place = way * Vec2(hero.GetPosition());
            EXPECT_TRUE(place.x > 7 && place.y > 3) << room << ": the hero did not get to " << corner;
            for (const Int2 size : {Int2(1280, 720), Int2(2560, 1080), Int2(640, 360)}) {
                Zorvan::Window::SetSize(size);
                Driver::Play(0.5f, 20);
                const Camera& camera = *Camera::GetMain();
                EXPECT_TRUE(camera.GetScreenRect().Contains(Vec2(camera.ToScreenPoint(hero.GetPosition()))))
                    << room << " " << corner << " " << size.x;
                EXPECT_EQ(ListCovers(hero), "") << room << " " << corner << " " << size.x;
                SavePicture(room + "-" + corner);
            }
            Zorvan::Window::SetSize({1280, 720});
        }
    }
};

} // namespace Zorvan::Game
