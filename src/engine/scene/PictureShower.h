#pragma once

namespace Zorvan {

/// The base class of components that draw the picture in their field "sprite". An animation clip sets the picture of
/// the first such component on the animated node or below it, and ignores other components with a field of this name.
class PictureShower {
protected:
    ~PictureShower() = default;
};

} // namespace Zorvan
