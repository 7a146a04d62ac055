"""Lets gdb show a node by its path and components, and a Ptr as the object that it refers to.

    gdb -x tools/gdb.py build/inspect/tests/test_engine_scene

Then `print *node` reads "/Arena/Mage (SpriteRenderer, Hero)", and `print/r *node` shows the plain fields.
"""
import gdb
import gdb.types


def describe_node(node):
    names = []
    above = node
    while above:
        names.append(above["name"].format_string(raw=False).strip('"'))
        above = above["parent"]
    start = node["components"]["_M_impl"]["_M_start"]
    count = int(node["components"]["_M_impl"]["_M_finish"] - start)
    components = ", ".join(get_class(start[i].dereference()) for i in range(count))
    switched_off = "" if node["isActive"] else ", switched off"
    return "/{} ({}{})".format("/".join(reversed(names)), components or "no components", switched_off)


def get_class(instance):
    return str(instance.dynamic_type).split("::")[-1]


def describe_object(pointer):
    """Names the class of an object, and the node if it is one or stands on one."""
    instance = pointer.cast(gdb.lookup_type("Zorvan::Object").pointer()).dereference()
    instance = instance.cast(instance.dynamic_type)
    name = get_class(instance)
    if name == "Node":
        return describe_node(instance.address)
    fields = {field.name for base in bases_of(instance.type) for field in base.fields()}
    return "{} on {}".format(name, describe_node(instance["node"])) if "node" in fields else name


def bases_of(kind):
    yield kind
    for field in kind.fields():
        if field.is_base_class:
            yield from bases_of(field.type)


class PtrPrinter:
    def __init__(self, value):
        self.target, self.serial = value["target"], value["serial"]

    def to_string(self):
        if not self.target:
            return "null"
        slot = self.target.cast(gdb.lookup_type("Zorvan::ObjectSlot").pointer()) - 1
        if slot["serial"] != self.serial:
            return "an object that was destroyed"
        return "{} at {:#x}".format(describe_object(self.target), int(self.target))


class NodePrinter:
    def __init__(self, value):
        self.address = value.address

    def to_string(self):
        return describe_node(self.address)


def find_printer(value):
    name = str(gdb.types.get_basic_type(value.type))
    if name.startswith("Zorvan::Ptr<"):
        return PtrPrinter(value)
    if name == "Zorvan::Node" and value.address:
        return NodePrinter(value)
    return None


gdb.pretty_printers.append(find_printer)
