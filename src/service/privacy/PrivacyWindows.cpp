/*
 * Builds the two windows that present the game's agreements, using the document that
 * PrivacyViewManager holds. ReadAgreements splits that document into the agreements that players
 * must accept and the others. PrivacySumWindow shows both groups as buttons, while
 * PrivacyPopWindow shows the first group as links inside one text. Clicks on entries and links go
 * back to PrivacyViewManager, which opens the page or the other window. Each window has one shared
 * instance that is created hidden on demand; closing destroys PrivacySumWindow but only hides
 * PrivacyPopWindow.
 */
#include "service/privacy/PrivacyWindows.h"

#include <cstdlib>

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "service/common/ConcreteResources.h"
#include "service/common/Localization.h"
#include "service/privacy/PrivacyViewManager.h"
#include "service/ui/Widgets.h"

namespace Quorlimend::Privacy {

using OstraCommon::UI::FindWidget;
using Zorvan::AnyLabel;
using Zorvan::Button;
using Zorvan::Data;

ZORVAN_REGISTER(PrivacySumWindow, PrivacyPopWindow);

namespace {

struct ListedAgreement {
    std::string name, url;
};

/// The game's agreements: those that players must accept, and the others.
struct ListedAgreements {
    std::vector<ListedAgreement> authorized, others;
};

/// Returns the game's agreements. If the list of agreements is missing, logs an error and returns nothing.
std::optional<ListedAgreements> ReadAgreements() {
    const Data* document = PrivacyViewManager::GetInstance().GetAssetJObject();
    // A null document and a document whose `agreements` is not a list end the same way, so callers
    // have one kind of failure to handle.
    if (!document || !(*document)["agreements"].IsList()) {
        Zorvan::Log::Error("下发的隐私json中，不存在字段agreements的值", document ? document->ToJson() : "");
        return std::nullopt;
    }
    ListedAgreements agreements;
    for (const Data& entry : (*document)["agreements"].GetItems()) {
        const Data& flag = entry["isAuthorized"];
        // The flag may be a boolean or a text in any letter case, so `true`, "true" and "True" all
        // put the agreement into the first group.
        const bool isAuthorized = flag.AsBool() || Zorvan::ToLower(flag.AsText()) == "true";
        auto& list = isAuthorized ? agreements.authorized : agreements.others;
        list.push_back({entry["name"].AsText(), entry["url"].AsText()});
    }
    return agreements;
}

std::string PrivacyText(const std::string& key, const std::string& defaultText) {
    return Localize::Localization::GetInstance().GetNetLocalization(key, defaultText);
}

/// Joins the names of agreements in the player's language, as in "A, B and C".
std::string JoinNames(const std::vector<ListedAgreement>& agreements) {
    std::string text;
    for (std::size_t i = 0; i < agreements.size(); ++i) {
        // For three names, the second (i = 1) has another after it and gets the separator, and the
        // third (i = 2) gets `privacy/and_last`. For two names, the last one has i = 1 and gets
        // `privacy/and`. An empty list gives an empty text.
        if (i > 0 && i + 1 < agreements.size())
            text += PrivacyText("privacy/separator", "");
        else if (i > 0)
            text += i == 1 ? PrivacyText("privacy/and", "和") : PrivacyText("privacy/and_last", "以及");
        text += agreements[i].name;
    }
    return text;
}

// The result is null if the template is missing. `m_instance` then stays empty, so the next
// GetInstance call tries to load the template again.
template<class Window> Window* MakeHiddenWindow(const std::string& path) {
    const auto* prefab = OstraCommon::Wrapper::ConcreteResources().Load<Window>(path);
    if (!prefab) {
        Zorvan::Log::Error("path:", path, "没有找到隐私弹窗的预制体");
        return nullptr;
    }
    Window& window = Zorvan::Instantiate(*prefab);
    window.GetNode().name = Zorvan::TypeOf<Window>.GetName();
    window.GetNode().SetActive(false);
    return &window;
}

} // namespace

PrivacySumWindow* PrivacySumWindow::GetInstance() {
    if (!m_instance) m_instance = MakeHiddenWindow<PrivacySumWindow>("Prefab/PrivacySumWindow3");
    return m_instance;
}

void PrivacySumWindow::Show(Zorvan::Node* parent, int sortingOrder, std::function<void()> callback) {
    if (parent) GetNode().SetParent(parent, false);
    if (auto* canvas = Get<Zorvan::Canvas>()) canvas->sortingOrder = sortingOrder;
    closeCallback = std::move(callback);
    GetNode().SetActive(true);
}

void PrivacySumWindow::OnCreate() {
    item = FindWidget<Button>(GetNode(), "Scroll View/Viewport/Content/item");
    closeButton = FindWidget<Button>(GetNode(), "bg/close");
    item->GetNode().SetActive(false);
}

void PrivacySumWindow::OnStart() {
    // Connected before the agreements are read, so that the window can be closed even if there is
    // no list. In that case the return below leaves `item` hidden, as OnCreate set it.
    closeButton->onClick.AddListener(this, &PrivacySumWindow::Close);
    const auto agreements = ReadAgreements();
    if (!agreements) return;
    const auto show = [](Button& entry, const std::string& text, const Zorvan::Callback<>& onClick) {
        FindWidget<AnyLabel>(entry.GetNode(), "Text")->SetText(text);
        entry.onClick.AddListener(onClick);
        entry.GetNode().SetActive(true);
    };
    show(*item, JoinNames(agreements->authorized), [] { PrivacyViewManager::GetInstance().ShowPopWindow(0, nullptr); });
    // Each handler keeps its own copy of the address, because `agreements` no longer exists when
    // the player clicks.
    for (const ListedAgreement& agreement : agreements->others)
        show(Zorvan::Instantiate(*item, item->GetNode().GetParent()), agreement.name,
             [url = agreement.url] { PrivacyViewManager::GetInstance().OpenAgreement(url); });
}

void PrivacySumWindow::Close() {
    // Cleared before the callback runs, so that a callback which asks for the window gets a new
    // one and not the one being destroyed.
    m_instance = nullptr;
    GetNode().Destroy();
    if (closeCallback) closeCallback();
}

PrivacyPopWindow* PrivacyPopWindow::GetInstance() {
    if (!m_instance) m_instance = MakeHiddenWindow<PrivacyPopWindow>("Prefab/PrivacyPopWindow2");
    return m_instance;
}

void PrivacyPopWindow::OnCreate() {
    Zorvan::Scenes::Keep(GetNode());
    m_contenText = FindWidget<UI::QuorlimendHyperlinkText>(GetNode(), "view/Scroll View/Viewport/Content");
    // Connected here and not in Show, which can run many times for the same window: a handler
    // added on each opening would make one click open the page repeatedly.
    m_contenText->onHrefClick.AddListener(this, &PrivacyPopWindow::OpenLink);
    FindWidget<Button>(GetNode(), "view/close")->onClick.AddListener([this] { GetNode().SetActive(false); });
}

void PrivacyPopWindow::Show() {
    std::string text =
        PrivacyText("privacy/consent_intro", "登录或注册前，请阅读以下协议。点击名称可查看全文。") + "\n";
    addresses.clear();
    // Without a list of agreements the loop runs zero times, and the window shows just the
    // introduction.
    for (const ListedAgreement& agreement : ReadAgreements().value_or(ListedAgreements()).authorized) {
        // The size is read before the address is added, so it equals the index that the address is
        // about to get: 0 for the first link, 1 for the second.
        text += Zorvan::Concat("\n<a href=", addresses.size(), ">", agreement.name, "</a>");
        addresses.push_back(agreement.url);
    }
    m_contenText->SetText(text);
    // Needed if the text is the same as before but the color of the links has changed.
    m_contenText->MarkMeshDirty();
    GetNode().SetActive(true);
}

void PrivacyPopWindow::OpenLink(const UI::HyperlinkInfo& link) {
    const std::size_t place = std::strtoul(link.linkUrl.c_str(), nullptr, 10);
    // A number beyond the end of the list is ignored.
    if (place < addresses.size()) PrivacyViewManager::GetInstance().OpenAgreement(addresses[place]);
}

} // namespace Quorlimend::Privacy
