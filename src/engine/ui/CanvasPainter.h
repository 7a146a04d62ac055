#pragma once

namespace Zorvan {

class Node;
class Painter;

/// Draws all active canvases.
void PaintCanvases(Painter& painter);
/// Draws the elements on a node and its descendants. Used for a WorldCanvas, whose elements are in the scene.
void PaintElements(Painter& painter, Node& top);

} // namespace Zorvan
