#pragma once

namespace Zorvan {

class Node;
class Painter;

/// Draws all active canvases.
void PaintCanvases(Painter& painter);
/// Draws the elements on a node and below it. Used for a WorldCanvas, whose elements are in the scene.
void PaintElements(Painter& painter, Node& top);

} // namespace Zorvan
