#include "engine/input/Input.h"

#include <algorithm>

#include "engine/core/Assert.h"
#include "engine/core/Log.h"
#include "engine/core/Values.h"
#include "engine/scene/FrameLoop.h"

namespace Zorvan {

void AxisKeys::Describe(RecordBuilder<AxisKeys>& record) {
    record.Field("negative", &AxisKeys::negative);
    record.Field("positive", &AxisKeys::positive);
    record.Field("sticks", &AxisKeys::sticks);
}

void KeyBindings::Describe(RecordBuilder<KeyBindings>& record) {
    record.Field("buttons", &KeyBindings::buttons);
    record.Field("axes", &KeyBindings::axes);
}

namespace {

/// A stick whose value is closer to 0 than this counts as released. Values go from -1 to 1.
constexpr float DeadZone = 0.2f;

struct Button {
    int holders = 0;             ///< How many of the keys bound to this button are held.
    bool isPressed = false;      ///< True while the key with the button's own name is held.
    std::uint64_t downFrame = 0, ///< The number of the frame in which the button last went down.
        upFrame = 0;             ///< The number of the frame in which the button last went up.
};

struct State {
    /// The state of each button of the game, such as "Fire0", by name. Each key is also a button with its own name.
    std::map<std::string, Button, std::less<>> buttons;
    std::map<std::string, float, std::less<>> sticks;
    KeyBindings bindings;

    std::uint64_t frame = 1;
    bool isFrameOver = true;

    State() {
        FrameLoop::AddHook(FrameLoop::Moment::Input, [this] {
            ++frame;
            isFrameOver = false;
        });
        FrameLoop::AddHook(FrameLoop::Moment::Draw, [this] { isFrameOver = true; });
    }

    /// Returns the number of the first frame in which the game can react to input that arrives now.
    std::uint64_t GetNextFrame() const { return isFrameOver ? frame + 1 : frame; }

    Button& GetButton(std::string_view name) {
        const auto known = buttons.find(name);
        return known != buttons.end() ? known->second : buttons[std::string(name)];
    }
    /// Calls the function with each button that the key presses: the button with the key's own name, and all buttons to
    /// which the key is bound.
    template<class Function> void ForEachButtonOf(std::string_view key, Function&& function) {
        function(GetButton(key));
        for (const auto& [button, keys] : bindings.buttons)
            if (button != key && std::find(keys.begin(), keys.end(), key) != keys.end()) function(GetButton(button));
    }
};

State& state = *new State; // never freed, because the window may report input until the program ends

const Button* FindButton(std::string_view name) {
    const auto found = state.buttons.find(name);
    return found != state.buttons.end() ? &found->second : nullptr;
}

float GetStick(std::string_view name) {
    const auto found = state.sticks.find(name);
    return found != state.sticks.end() && std::abs(found->second) > DeadZone ? found->second : 0;
}

/// Reports an error for each key or stick in `data` whose name is unknown.
void CheckNames(const Data& data, bool (*isKnown)(const std::string& name), ReadContext& context) {
    for (const auto& [name, value] : data.GetMembers()) {
        const ReadContext::Place place(context, name);
        CheckNames(value, isKnown, context);
    }
    for (const Data& key : data.GetItems())
        if (key.IsText() && !isKnown(key.AsText()))
            context.Expected("the name of a key or a stick, such as \"Left Shift\", \"Mouse Left\" or \"Pad A\"", key);
}

bool IsAnyDown(const std::vector<std::string>& keys) {
    return std::any_of(keys.begin(), keys.end(), [](const std::string& key) { return Input::IsDown(key); });
}

} // namespace

bool Input::WentDown(std::string_view name) {
    const Button* button = FindButton(name);
    return button && button->downFrame == state.frame;
}

bool Input::WentUp(std::string_view name) {
    const Button* button = FindButton(name);
    return button && button->upFrame == state.frame;
}

bool Input::IsDown(std::string_view name) {
    const Button* button = FindButton(name);
    return button && (button->holders > 0 || button->downFrame == state.frame);
}

float Input::GetAxis(std::string_view name) {
    float value = GetStick(name);
    const auto found = state.bindings.axes.find(std::string(name));
    if (found == state.bindings.axes.end()) return value;
    const AxisKeys& keys = found->second;
    if (const int pushed = IsAnyDown(keys.positive) - IsAnyDown(keys.negative)) return static_cast<float>(pushed);
    for (const std::string& stick : keys.sticks)
        if (std::abs(GetStick(stick)) > std::abs(value)) value = GetStick(stick);
    return value;
}

void Input::Press(std::string_view key) {
    if (std::exchange(state.GetButton(key).isPressed, true)) return;
    state.ForEachButtonOf(key, [](Button& button) {
        if (button.holders++ > 0) return;
        button.downFrame = state.GetNextFrame();
        if (button.upFrame > button.downFrame) button.upFrame = 0;
    });
}

void Input::Release(std::string_view key) {
    if (!std::exchange(state.GetButton(key).isPressed, false)) return;
    state.ForEachButtonOf(key, [](Button& button) {
        // Press has counted this key. The bindings are still the same, because SetBindings releases all keys first.
        ZORVAN_ASSERT(button.holders > 0);
        if (--button.holders == 0) button.upFrame = std::max(state.GetNextFrame(), button.downFrame + 1);
    });
}

void Input::Tilt(std::string_view stick, float value) { state.sticks[std::string(stick)] = value; }

void Input::ReleaseAll() {
    for (const auto& [name, button] : state.buttons)
        if (button.isPressed) Release(name);
    state.sticks.clear();
}

void Input::SetBindings(KeyBindings bindings) {
    ReleaseAll();
    state.bindings = std::move(bindings);
}

void Input::LoadBindings(const std::string& file, bool (*isKnown)(const std::string& name)) {
    try {
        const Data data = Data::ParseFile(file);
        ReadContext context(file);
        KeyBindings bindings;
        KindOf<KeyBindings>().Read(data, &bindings, context);
        if (context.GetProblemCount() == 0) SetBindings(std::move(bindings));
        if (isKnown) CheckNames(data, isKnown, context);
    } catch (const DataError& error) {
        Log::Error(error.what());
    }
}

} // namespace Zorvan
