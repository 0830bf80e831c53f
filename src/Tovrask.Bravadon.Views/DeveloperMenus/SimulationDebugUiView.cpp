#include "Tovrask.Bravadon.Views/DeveloperMenus/SimulationDebugUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Host.Qt/Scene/Stage.h"
#include "Host.Qt/World/Camera.h"

namespace Tovrask::Bravadon::Views
{

void SimulationDebugUiView::OnCreated()
{
    CanvasComponent::OnCreated();
    const std::pair<ButtonComponent*, const char*> pages[] = {{statusButton, "Stats"}, {logsButton, "Logs"},
        {fxButton, "FX"}, {pathButton, "Path"}, {modifiersButton, "Modifiers"}};
    for (int index = 0; const auto& [button, text] : pages)
    {
        button->SetText(text);
        button->OnClicked.Add([this, type = static_cast<SimulationDebugType>(index++)] { page = type; });
    }
    closeButton->SetText("X");
    closeButton->OnClicked.Add([this] { Close(); });
    Close();
}

void SimulationDebugUiView::ShowCharacters(const std::vector<Character>& characters, const Host::Camera& camera)
{
    constexpr QPointF Offset(-47.5, -50);

    std::map<const void*, Host::ScenePointer<ButtonComponent>> shown;
    for (const Character& character : characters)
    {
        auto& button = shown[character.Id] = buttons[character.Id];
        if (!button)
        {
            button = &Host::LoadView<ButtonComponent>(*characterButton, *this);
            button->OnClicked.Add([this, id = character.Id] { Select(id); });
        }
        const Host::Vector2 point = camera.WorldToScreen(character.Position).point;
        button->setPosition(Host::Stage::Current().Screen().PointIn(*this, point) + Offset);
        button->SetText(character.Status);
        button->SetLook(character.Id == selected ? ButtonComponent::Yellow : ButtonComponent::Grey);
        buttons.erase(character.Id);
    }
    for (const auto& [id, button] : buttons)
    {
        if (button)
            button->Destroy();
    }
    buttons = std::move(shown);
}

void SimulationDebugUiView::ShowPage(const std::string& text) { details->SetText(text); }

void SimulationDebugUiView::Close() { Select(nullptr); }

void SimulationDebugUiView::Select(const void* id)
{
    selected = id;
    panel->SetActive(id);
}

}
