// Fails when a picture that the game has saved is missing, black or of a single color:
//
//   picture_check build/release/ci.png
#include <algorithm>
#include <exception>
#include <iostream>

#include "engine/render/Picture.h"

using namespace Zorvan;

namespace {

/// Differences up to this are the noise that the game lays over its pictures.
constexpr int Noise = 8;

/// Returns what is wrong with the picture; an empty text when there is something to see.
std::string FindProblem(const Picture& picture) {
    Picture::Pixel darkest{255, 255, 255, 255}, brightest{};
    for (int y = 0; y < picture.GetSize().y; ++y)
        for (int x = 0; x < picture.GetSize().x; ++x) {
            const Picture::Pixel& pixel = picture.At(x, y);
            darkest = {std::min(darkest.r, pixel.r), std::min(darkest.g, pixel.g), std::min(darkest.b, pixel.b), 255};
            brightest = {std::max(brightest.r, pixel.r), std::max(brightest.g, pixel.g), std::max(brightest.b, pixel.b),
                         255};
        }
    if (std::max({brightest.r, brightest.g, brightest.b}) <= Noise) return "the picture is black";
    const int range = std::max({brightest.r - darkest.r, brightest.g - darkest.g, brightest.b - darkest.b});
    return range <= Noise ? "the picture has only one color" : "";
}

} // namespace

int main(int count, char** arguments) {
    if (count != 2) {
        std::cerr << "Usage: picture_check FILE.png\n";
        return 2;
    }
    try {
        const std::string problem = FindProblem(Picture::Load(arguments[1]));
        if (problem.empty()) return 0;
        std::cerr << arguments[1] << ": " << problem << "\n";
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
    }
    return 1;
}
