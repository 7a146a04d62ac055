#pragma once

#include "engine/core/Values.h"
#include "engine/scene/Scenes.h"

namespace Zorvan::Runtime {

/// Adds a component whose fields are read as from a content file. References name a node anywhere below the top node.
template<class T> T& Author(Node& node, std::string_view json) {
    struct Context : ReadContext {
        Node* top;
        Object* Find(const Data& reference, const Type& wanted) override {
            Object* found = nullptr;
            top->FindBelow<Component>([&](Component& component) {
                if (component.GetNode().name != reference.AsText()) return false;
                if (component.GetType().Is(wanted)) found = &component;
                return found != nullptr;
            });
            if (found || !wanted.Is(TypeOf<Node>)) return found;
            for (Node* all = top; all;) {
                if (all->name == reference.AsText()) return all;
                Node* next = all->GetFirstChild();
                for (; !next && all; all = all->GetParent()) next = all->GetNextSibling();
                all = next;
            }
            return nullptr;
        }
    } context;
    context.top = &node;
    while (context.top->GetParent()) context.top = context.top->GetParent();
    const bool wasActive = node.IsActive();
    node.SetActive(false); // what is authored is there before the component wakes up
    T& component = node.Add<T>();
    ReadFields(component.GetType().GetFields(), Data::Parse(json), &component, context);
    node.SetActive(wasActive);
    return component;
}

} // namespace Zorvan::Runtime
