// Prints how long it takes to copy a template of 20 nodes and 60 components, and to bring the copy to life.

#include <cstdio>

#include "Stopwatch.h"
#include "engine/core/Describe.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"

namespace Zorvan {

/// A component with the usual mix of fields.
class Part : public Component {
    ZORVAN_CLASS(Part, Component)
public:
    float speed = 1, radius = 2;
    int count = 3;
    Vec2 offset = Vec2(1, 2);
    Color color;
    Ptr<Node> node;
    Ptr<Part> other;
    std::vector<int> numbers = {1, 2, 3};
};
ZORVAN_DESCRIBE(Part) {
    type.Field("speed", &Part::speed);
    type.Field("radius", &Part::radius);
    type.Field("count", &Part::count);
    type.Field("offset", &Part::offset);
    type.Field("color", &Part::color);
    type.Field("node", &Part::node);
    type.Field("other", &Part::other);
    type.Field("numbers", &Part::numbers);
}

} // namespace Zorvan

int main() {
    using namespace Zorvan;
    Node& original = Node::MakeIn(Scenes::GetTemplates(), "original");
    // Each new child hangs below nodes[size / 3], so the tree both branches and grows deep: nodes
    // 1 and 2 go below index 0, node 3 below index 1, and node 19 below index 6.
    std::vector<Node*> nodes = {&original};
    while (nodes.size() < 20) nodes.push_back(&Node::Make("child", nodes[nodes.size() / 3]));
    Part* last = nullptr;
    for (Node* node : nodes) {
        for (int i = 0; i < 3; ++i) {
            Part& part = node->Add<Part>();
            // Both references point into the tree that is copied: node to the last child, and
            // other to the part added before, across node borders. Only the very first part has a
            // null other.
            part.node = nodes.back();
            part.other = last;
            last = &part;
        }
    }
    constexpr int copies = 200;
    std::vector<double> times;
    for (int round = 0; round < 30; ++round) {
        // Copying and destroying are timed together, in batches of 200. The median of the 30
        // batches is divided by 200 and turned from seconds into microseconds.
        times.push_back(Measure([&] {
            for (int i = 0; i < copies; ++i) Instantiate(original).Destroy();
        }));
        // The frame runs between the rounds, outside the measured time.
        FrameLoop::Step(0.02f);
    }
    std::printf("template_copy us %.1f\n", Median(times) / copies * 1e6);
    return 0;
}
