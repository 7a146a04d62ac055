#include "engine/debug/DebugGui.h"

#include <algorithm>
#include <filesystem>
#include <map>
#include <utility>
#include <vector>

#include <SDL.h>
#include <backends/imgui_impl_opengl3.h>
#include <backends/imgui_impl_sdl.h>
#include <imgui.h>
#include <imgui_internal.h>
#include <imgui_stdlib.h>

#include "engine/core/Log.h"
#include "engine/render/Window.h"

namespace Zorvan {

namespace {

/// A font file with Latin and Chinese letters. FontNumber is the index of its typeface for simplified Chinese.
constexpr const char* FontFile = ZORVAN_NOTO_FOLDER "/NotoSansCJK-Regular.ttc";
constexpr int FontNumber = 2;

struct Panel {
    std::string title;
    std::function<void()> content;
};
std::vector<Panel> panels;
bool isStarted = false;
/// The message of the last exception that a panel has thrown. The same message is not logged twice in a row.
std::string problem;
/// How often each text has been used for a control in the panel that is being drawn.
std::map<std::string, int> uses;

/// Gives a control a unique id, even if others have the same text. Create the control while this object exists.
class OwnName {
public:
    explicit OwnName(const std::string& text) { ImGui::PushID(uses[text]++); }
    ~OwnName() { ImGui::PopID(); }
    OwnName(const OwnName&) = delete;
};

void Start() {
    isStarted = true;
    ImGui::CreateContext();
    ImGuiIO& io = ImGui::GetIO();
    io.IniFilename = nullptr;
    ImFontConfig config;
    config.FontNo = FontNumber;
    if (std::filesystem::exists(FontFile))
        io.Fonts->AddFontFromFileTTF(FontFile, 18, &config, io.Fonts->GetGlyphRangesChineseFull());
    ImGui_ImplSDL2_InitForOpenGL(SDL_GL_GetCurrentWindow(), SDL_GL_GetCurrentContext());
    ImGui_ImplOpenGL3_Init("#version 300 es");
}

void Show(const Panel& panel) {
    uses.clear();
    try {
        panel.content();
    } catch (const std::exception& error) {
        if (problem != error.what()) Log::Write(LogLevel::Exception, Concat(panel.title, ": ", error.what()));
        problem = error.what();
    }
}

} // namespace

void DebugGui::Close() {
    panels.clear();
    if (!std::exchange(isStarted, false)) return;
    ImGui_ImplOpenGL3_Shutdown();
    ImGui_ImplSDL2_Shutdown();
    ImGui::DestroyContext();
}

bool DebugGui::Take(const SDL_Event& event) {
    if (!isStarted || panels.empty()) return false;
    ImGui_ImplSDL2_ProcessEvent(&event);
    const ImGuiIO& io = ImGui::GetIO();
    const bool isKey = event.type == SDL_KEYDOWN || event.type == SDL_TEXTINPUT;
    const bool isMouse = event.type == SDL_MOUSEBUTTONDOWN || event.type == SDL_MOUSEWHEEL;
    return (isKey && io.WantCaptureKeyboard) || (isMouse && io.WantCaptureMouse);
}

void DebugGui::Draw() {
    if (panels.empty()) return;
    if (!isStarted) Start();
    ImGui_ImplOpenGL3_NewFrame();
    ImGui_ImplSDL2_NewFrame();
    ImGui::NewFrame();
    ImVec2 place(24, 24);
    // The loop goes over a copy, because a panel may add or remove panels.
    for (const Panel& panel : std::vector(panels)) {
        ImGui::SetNextWindowPos(place, ImGuiCond_FirstUseEver);
        ImGui::SetNextWindowSize(ImVec2(520, 0)); // a height of 0 fits the panel to its content
        place = ImVec2(place.x + 32, place.y + 32);
        if (ImGui::Begin(panel.title.c_str())) Show(panel);
        // Ends the panel. Also ends the scroll areas and styles that `panel.content` has begun but not ended.
        ImGui::ErrorCheckEndFrameRecover(nullptr);
    }
    ImGui::Render();
    Window::BindScreen();
    ImGui_ImplOpenGL3_RenderDrawData(ImGui::GetDrawData());
}

void DebugGui::AddPanel(std::string title, std::function<void()> content) {
    RemovePanel(title);
    panels.push_back({std::move(title), std::move(content)});
}

void DebugGui::RemovePanel(const std::string& title) {
    std::erase_if(panels, [&](const Panel& panel) { return panel.title == title; });
}

void DebugGui::Label(const std::string& text) { ImGui::TextUnformatted(text.c_str()); }

bool DebugGui::Button(const std::string& text) {
    const OwnName name(text);
    return ImGui::Button(text.c_str());
}

bool DebugGui::Toggle(const std::string& text, bool& value) {
    const OwnName name(text);
    return ImGui::Checkbox(text.c_str(), &value);
}

bool DebugGui::TextField(const std::string& text, std::string& value) {
    const OwnName name(text);
    return ImGui::InputText(text.c_str(), &value);
}

bool DebugGui::NumberField(const std::string& text, double& value) {
    const OwnName name(text);
    return ImGui::InputDouble(text.c_str(), &value, 0, 0, "%.12g");
}

bool DebugGui::TextArea(const std::string& text, std::string& value, float height) {
    const OwnName name(text);
    return ImGui::InputTextMultiline(text.c_str(), &value, ImVec2(0, height));
}

void DebugGui::BeginScrollArea(const std::string& name, float height) {
    ImGui::BeginChild(name.c_str(), ImVec2(0, height), true);
}
void DebugGui::EndScrollArea() { ImGui::EndChild(); }

void DebugGui::BeginStyle(const Color& textColor, const Color& background) {
    const ImVec4 ground(background.r, background.g, background.b, background.a);
    ImGui::PushStyleColor(ImGuiCol_Text, ImVec4(textColor.r, textColor.g, textColor.b, textColor.a));
    ImGui::PushStyleColor(ImGuiCol_Button, ground);
    ImGui::PushStyleColor(ImGuiCol_FrameBg, ground);
}
void DebugGui::EndStyle() { ImGui::PopStyleColor(3); }

void DebugGui::StayInRow() { ImGui::SameLine(); }
void DebugGui::SetNextWidth(float pixels) { ImGui::SetNextItemWidth(pixels); }

} // namespace Zorvan
