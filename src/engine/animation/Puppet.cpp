/*
 * Writes the pose of a clip into the nodes and fields that it animates. PartOf searches for these
 * targets once per clip and keeps them in a linked list of parts, in which clips that animate the
 * same value share one AnimatedValue. Show then writes the curves first and the picture second,
 * and Leave restores what the next clip does not animate. Each write can run code that calls back
 * into the puppet, so the methods hold a Ref to their part and stop when Forget has marked it.
 */
#include "engine/animation/Puppet.h"

#include <algorithm>
#include <unordered_set>

#include "engine/animation/AnimatedValue.h"
#include "engine/animation/AnimationClip.h"
#include "engine/content/FieldReport.h"
#include "engine/core/Assert.h"
#include "engine/core/Text.h"
#include "engine/core/Values.h"
#include "engine/scene/Node.h"
#include "engine/scene/PictureShower.h"

namespace Zorvan {

namespace {

/// Logs an error in a clip, but the same error only once, because thousands of nodes may play the clip.
void Report(const AnimationClip& clip, std::string_view place, std::string_view problem) {
    // The key leaves out the problem, because its text can contain the path of a node and would
    // then count as a new error for each node.
    static std::unordered_set<std::string> reported;
    if (reported.insert(Concat(clip.GetPath(), ": ", place)).second) ReportField(clip, place, problem);
}

/// Sets each field that is read with this context to the given picture, or to null if the field cannot refer to an
/// object of the picture's class.
class PictureContext final : public ReadContext {
public:
    explicit PictureContext(Asset* picture) : picture(picture) {}
    Object* Find(const Data&, const Type& type) override {
        // Remembered so that ShowPicture can tell afterwards whether the field accepts the class
        // of the picture.
        wanted = &type;
        return picture && picture->GetType().Is(type) ? picture : nullptr;
    }
    const Type* wanted = nullptr;

private:
    Asset* picture;
};

} // namespace

Puppet::Puppet(Node& node) : node(node) {}
Puppet::~Puppet() = default;

void Puppet::Show(AnimationClip& clip, double moment, bool isForced) {
    ZORVAN_ASSERT(moment >= 0); // a clip has no negative times
    // The Ref keeps the part alive if a write below calls Forget. Through `next` it also keeps the
    // older parts, whose values this one may borrow.
    const Ref<Part> part = PartOf(clip);
    const double time = moment * clip.GetLength();
    for (const auto& [value, curve] : part->curves) {
        value->Follow(*curve, static_cast<float>(time), isForced);
        if (part->isForgotten) return;
    }
    if (!part->picture) return;
    // A field was found, so the clip has pictures and `last` is not negative. The limit matters at
    // the end: with 4 pictures at 10 per second, a time of 0.4 gives 4, which becomes 3.
    const int last = static_cast<int>(clip.GetPictures().size()) - 1;
    // The added 1e-3 makes up for rounding, so that no picture is shown too late.
    const int number = std::min(static_cast<int>(time * clip.GetFrameRate() + 1e-3), last);
    if (number != part->shown || isForced) ShowPicture(*part, number);
}

void Puppet::ShowPicture(Part& part, int number) {
    static const Data reference("a picture");
    // Set before the field is written, so that a nested call of Show does not write the same
    // picture again.
    part.shown = number;
    Component* canvas = part.canvas.Get();
    if (!canvas) return;
    Asset* picture = part.clip->GetPictures()[static_cast<std::size_t>(number)];
    PictureContext context(picture);
    part.picture->Read(reference, canvas, context);
    if (picture && !(context.wanted && picture->GetType().Is(*context.wanted)))
        Report(*part.clip, "frames",
               Concat("a ", canvas->GetType().GetName(), " cannot show a ", picture->GetType().GetName()));
}

Ref<Puppet::Part> Puppet::PartOf(AnimationClip& clip) {
    for (Part* part = firstPart; part; part = part->next)
        if (part->clip.Get() == &clip) return part;
    const Ref<Part> part = MakeRef<Part>();
    part->clip = &clip;
    FindValues(*part);
    if (!clip.GetPictures().empty()) FindCanvas(*part);
    // Linked in only now, so FindKnown has searched just the parts of other clips.
    part->next = firstPart;
    firstPart = part;
    return part;
}

void Puppet::FindValues(Part& part) {
    const auto& curves = part.clip->GetCurves();
    part.curves.reserve(curves.size());
    part.values.reserve(curves.size()); // `part.curves` points to them, so they must not move
    for (const auto& [path, curve] : curves) {
        try {
            const AnimatedValue value(node, path);
            // Leave relies on this sharing, because it compares values by their addresses.
            AnimatedValue* known = FindKnown(value); // an earlier clip may animate the same value
            part.curves.emplace_back(known ? known : &part.values.emplace_back(value), &curve);
        } catch (const std::runtime_error& error) {
            // A path that cannot be resolved costs only its own curve; the others still play.
            Report(*part.clip, path, error.what());
        }
    }
}

AnimatedValue* Puppet::FindKnown(const AnimatedValue& value) const {
    for (Part* part = firstPart; part; part = part->next)
        for (AnimatedValue& known : part->values)
            if (known == value) return &known;
    return nullptr;
}

void Puppet::FindCanvas(Part& part) {
    node.FindBelow<Component>([&](Component& component) {
        if (!dynamic_cast<PictureShower*>(&component)) return false;
        // Also set for a component that turns out to have no such field, so `picture`, not
        // `canvas`, tells whether the search succeeded.
        part.canvas = &component;
        part.picture = component.GetType().FindField("sprite");
        return part.picture != nullptr;
    });
    if (!part.picture)
        Report(*part.clip, "frames", Concat("nothing on ", node.GetPath(), " or below it has a \"sprite\""));
}

void Puppet::Leave(AnimationClip* clip, AnimationClip& next) {
    if (!clip) return;
    const Ref<Part> from = PartOf(*clip), to = PartOf(next);
    for (const auto& left : from->curves) {
        if (std::any_of(to->curves.begin(), to->curves.end(), [&](auto& entry) { return entry.first == left.first; }))
            continue;
        left.first->Restore();
        if (from->isForgotten) return;
    }
}

void Puppet::Forget() {
    // The list is emptied and all parts are marked before anything is restored. If Restore runs
    // code that calls Show, that call builds new parts, while interrupted calls see the mark and
    // stop.
    const Ref<Part> forgotten = std::exchange(firstPart, nullptr);
    for (Part* part = forgotten; part; part = part->next) part->isForgotten = true;
    for (Part* part = forgotten; part; part = part->next)
        for (AnimatedValue& value : part->values) value.Restore();
}

} // namespace Zorvan
