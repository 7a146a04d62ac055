#pragma once

namespace Zorvan {

class Node;
class Painter;

/// Paints everything that is seen on all canvases.
void PaintCanvases(Painter& painter);
/// Paints the elements on a node and below it, where their nodes stand.
void PaintElements(Painter& painter, Node& top);

} // namespace Zorvan
