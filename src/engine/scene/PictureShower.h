#pragma once

namespace Zorvan {

/// The base class of components that draw the picture in their field "sprite". An animation clip changes this field of
/// the first such component on the animated node or below it.
class PictureShower {
protected:
    ~PictureShower() = default;
};

} // namespace Zorvan
