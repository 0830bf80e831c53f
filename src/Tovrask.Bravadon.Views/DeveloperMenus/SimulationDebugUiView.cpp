#include "Tovrask.Bravadon.Views/DeveloperMenus/SimulationDebugUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Host.Qt/Scene/Stage.h"
#include "Host.Qt/World/Camera.h"

namespace Tovrask::Bravadon::Views
{

void SimulationDebugUiView::OnCreated()
{
    CanvasComponent::OnCreated();
    using enum SimulationDebugType;
    const std::tuple<SimulationDebugType, ButtonComponent*, const char*> pages[] = {
        {Status, statusButton, "Stats"},
        {Log, logsButton, "Logs"},
        {Fx, fxButton, "FX"},
        {Path, pathButton, "Path"},
        {Modifiers, modifiersButton, "Modifiers"},
    };
    for (const auto& [type, button, text] : pages)
    {
        button->SetText(text);
        button->OnClicked.Add([this, type = type] { page = type; });
    }
    closeButton->SetText("X");
    closeButton->OnClicked.Add([this] { Close(); });
    Close();
}

void SimulationDebugUiView::ShowCharacters(const std::vector<Character>& characters, const Host::Camera& camera)
{
    for (const Character& character : characters)
        PlaceButton(character, camera);

    for (const auto& [id, button] : buttons)
    {
        const bool hasLeft = std::ranges::find(characters, id, &Character::Id) == characters.end();
        if (hasLeft && button)
            button->Destroy();
    }
    std::erase_if(buttons, [](const auto& entry) { return !entry.second; }); // Pointers to destroyed buttons are null.
}

void SimulationDebugUiView::PlaceButton(const Character& character, const Host::Camera& camera)
{
    auto& button = buttons[character.Id];
    if (!button)
    {
        button = &Host::LoadView<ButtonComponent>(*characterButton, *this);
        button->OnClicked.Add([this, id = character.Id] { Select(id); });
    }
    const Host::Vector2 point = camera.WorldToScreen(character.Position).point;
    const QPointF middle = Host::Stage::Current().Screen().PointIn(*this, point);
    button->setPosition(middle - button->boundingRect().center());
    button->SetText(character.Status);
    button->SetLook(character.Id == selected ? ButtonComponent::Yellow : ButtonComponent::Grey);
}

void SimulationDebugUiView::ShowPage(const std::string& text) { details->SetText(text); }

void SimulationDebugUiView::Close() { Select(nullptr); }

void SimulationDebugUiView::Select(const void* id)
{
    selected = id;
    panel->SetActive(id);
}

}
