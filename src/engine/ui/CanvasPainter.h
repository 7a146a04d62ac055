#pragma once

namespace Zorvan {

class Painter;

/// Paints everything that is seen on all canvases.
void PaintCanvases(Painter& painter);

} // namespace Zorvan
