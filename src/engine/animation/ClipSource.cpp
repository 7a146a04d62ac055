/*
 * Reads a clip that is written inside a controller's file and turns it into an asset. Describe
 * wraps each field of AnimationClip, so that a ClipSource accepts the same fields and passes them
 * on to its own clip. A source given as a text only stores it, and Resolve later decides what it
 * means.
 */
#include "engine/animation/ClipSource.h"

#include "engine/animation/AnimationClip.h"
#include "engine/core/Describe.h"

namespace Zorvan {

namespace {

/// A field of ClipSource whose value is stored in the clip of the ClipSource. Read creates the clip if there is none
/// yet.
class FieldOfClip final : public Field {
public:
    // Keeps a reference, so `field` must outlive this object.
    explicit FieldOfClip(const Field& field) : Field(field.GetName(), field.GetKind()), field(field) {}

    void Read(const Data& from, void* owner, ReadContext& context) const override {
        auto& clip = static_cast<ClipSource*>(owner)->clip;
        if (!clip) clip = new AnimationClip;
        field.Read(from, clip.Get(), context);
    }
    Data Write(const void* owner) const override { return field.Write(ClipOf(owner)); }
    // Both sources then share one clip. Each field repeats the same assignment, which changes
    // nothing more.
    void Copy(const void* from, void* to, CopyContext&) const override {
        static_cast<ClipSource*>(to)->clip = static_cast<const ClipSource*>(from)->clip;
    }
    void Set(void* owner, const void* value) const override { field.Set(ClipOf(owner), value); }
    void Get(const void* owner, void* value) const override { field.Get(ClipOf(owner), value); }

private:
    const Field& field;
    // The source must already have a clip, which only Read creates.
    static AnimationClip* ClipOf(const void* owner) { return &*static_cast<const ClipSource*>(owner)->clip; }
};

} // namespace

void ClipSource::Describe(RecordBuilder<ClipSource>& record) {
    record.Short([](const Data& from, ClipSource& to) {
        to.text = from.AsText();
        return from.IsText();
    });
    for (const Field* field : TypeOf<AnimationClip>.GetFields()) record.fields.push_back(new FieldOfClip(*field));
}

// "Idle" is a plain name, while a text with a dot, such as a file name, is not.
std::string_view ClipSource::GetPlainName() const {
    return text.find('.') == std::string::npos ? std::string_view(text) : std::string_view();
}

AnimationClip* ClipSource::Resolve(const std::string& file, const std::string& name) const {
    if (text.ends_with(".json")) return Assets::Load<AnimationClip>(text);
    // A plain name is not passed on as pictures, so the clip stays empty.
    AnimationClip* made = clip ? clip.Get() : new AnimationClip(GetPlainName().empty() ? text : std::string());
    Assets::Add(file + "/" + name, *made);
    // The clip was not loaded from a file of its own, so this is called here, after the clip was
    // added under its path.
    made->OnLoaded();
    return made;
}

} // namespace Zorvan
