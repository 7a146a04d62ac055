#pragma once

namespace Zorvan {

/// Marks a component that draws what its field "sprite" holds. The pictures of a clip go to the first of them on or
/// below the animated node, and never to a component that only keeps a picture under that name.
class PictureShower {
protected:
    ~PictureShower() = default;
};

} // namespace Zorvan
