/*
 * Keeps a list of titled panel functions and shows them with Dear ImGui on top of the finished
 * frame. Draw runs each function inside its own ImGui window, and the control functions add to
 * whichever window is current, so they belong inside a panel function. Until Install has run,
 * panels can be added and removed, but Take and Draw do nothing.
 */
#include "engine/host/DebugGui.h"

#include <algorithm>

#include <SDL.h>
#include <backends/imgui_impl_opengl3.h>
#include <backends/imgui_impl_sdl.h>
#include <imgui.h>
#include <imgui_stdlib.h>

#include "engine/render/Window.h"

namespace Zorvan {

namespace {

struct Panel {
    std::string title;
    std::function<void()> content;
};
std::vector<Panel> panels;
bool isInstalled = false;

} // namespace

void DebugGui::Install() {
    ImGui::CreateContext();
    // Without a file name, ImGui neither loads nor saves the layout of its windows.
    ImGui::GetIO().IniFilename = nullptr;
    ImGui_ImplSDL2_InitForOpenGL(SDL_GL_GetCurrentWindow(), SDL_GL_GetCurrentContext());
    ImGui_ImplOpenGL3_Init("#version 300 es");
    isInstalled = true;
}

void DebugGui::Close() {
    if (!isInstalled) return;
    isInstalled = false;
    panels.clear();
    // The backends keep their data in the ImGui context, so they must shut down before it is
    // destroyed.
    ImGui_ImplOpenGL3_Shutdown();
    ImGui_ImplSDL2_Shutdown();
    ImGui::DestroyContext();
}

bool DebugGui::Take(const SDL_Event& event) {
    if (!isInstalled || panels.empty()) return false;
    // ImGui sees every event, but only presses, text and the wheel can be reported as used.
    // Releases also reach the game, so a button that it holds cannot stay down.
    ImGui_ImplSDL2_ProcessEvent(&event);
    const ImGuiIO& io = ImGui::GetIO();
    const bool isKey = event.type == SDL_KEYDOWN || event.type == SDL_TEXTINPUT;
    const bool isMouse = event.type == SDL_MOUSEBUTTONDOWN || event.type == SDL_MOUSEWHEEL;
    return (isKey && io.WantCaptureKeyboard) || (isMouse && io.WantCaptureMouse);
}

void DebugGui::Draw() {
    if (panels.empty() || !isInstalled) return;
    ImGui_ImplOpenGL3_NewFrame();
    ImGui_ImplSDL2_NewFrame();
    ImGui::NewFrame();
    // A panel may add or remove panels while it is shown.
    for (const Panel& panel : std::vector(panels)) {
        // Begin returns false for a collapsed window, whose controls are then skipped. End must
        // follow in either case.
        if (ImGui::Begin(panel.title.c_str())) panel.content();
        ImGui::End();
    }
    ImGui::Render();
    Window::BindScreen();
    ImGui_ImplOpenGL3_RenderDrawData(ImGui::GetDrawData());
}

void DebugGui::AddPanel(std::string title, std::function<void()> content) {
    // Keeps titles unique. A replaced panel moves to the end of the list.
    RemovePanel(title);
    panels.push_back({std::move(title), std::move(content)});
}

void DebugGui::RemovePanel(const std::string& title) {
    std::erase_if(panels, [&](const Panel& panel) { return panel.title == title; });
}

// TextUnformatted shows a percent sign as it is instead of reading it as a format.
void DebugGui::Label(const std::string& text) { ImGui::TextUnformatted(text.c_str()); }
bool DebugGui::Button(const std::string& text) { return ImGui::Button(text.c_str()); }
bool DebugGui::Toggle(const std::string& text, bool& value) { return ImGui::Checkbox(text.c_str(), &value); }
bool DebugGui::TextField(const std::string& text, std::string& value) { return ImGui::InputText(text.c_str(), &value); }
bool DebugGui::NumberField(const std::string& text, double& value) { return ImGui::InputDouble(text.c_str(), &value); }

bool DebugGui::TextArea(const std::string& text, std::string& value, float height) {
    return ImGui::InputTextMultiline(text.c_str(), &value, ImVec2(0, height));
}

void DebugGui::BeginScrollArea(const std::string& name, float height) {
    ImGui::BeginChild(name.c_str(), ImVec2(0, height), true);
}
void DebugGui::EndScrollArea() { ImGui::EndChild(); }

void DebugGui::BeginStyle(const Color& textColor) {
    ImGui::PushStyleColor(ImGuiCol_Text, ImVec4(textColor.r, textColor.g, textColor.b, textColor.a));
}
void DebugGui::EndStyle() { ImGui::PopStyleColor(); }

} // namespace Zorvan
