#pragma once

#include "Host.Qt/Scene/CanvasComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Host/Scene/Geometry.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

#include <map>

namespace Host
{
class Camera;
}

namespace Tovrask::Bravadon::Views
{

enum class SimulationDebugType
{
    Status,
    Log,
    Fx,
    Path,
    Modifiers,
};

// Shows a button on every character of a battle, and details of the character that was tapped.
class SimulationDebugUiView : public Host::CanvasComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using CanvasComponent::CanvasComponent;

    struct Character
    {
        const void* Id;
        Host::Vector3 Position;
        std::string Status;
    };

    void ShowCharacters(const std::vector<Character>& characters, const Host::Camera& camera);
    void ShowPage(const std::string& text);
    void Close();

    const void* Selected() const { return selected; } // Null while the panel is closed.
    SimulationDebugType Page() const { return page; }

protected:
    void OnCreated() override;

private:
    void PlaceButton(const Character& character, const Host::Camera& camera);
    void Select(const void* id);

    HOST_PART(SceneObject, panel)
    HOST_PART(TextComponent, details)
    VIEW_PART(ButtonComponent, closeButton)
    VIEW_PART(ButtonComponent, statusButton)
    VIEW_PART(ButtonComponent, logsButton)
    VIEW_PART(ButtonComponent, fxButton)
    VIEW_PART(ButtonComponent, pathButton)
    VIEW_PART(ButtonComponent, modifiersButton)
    PART(QQmlComponent, characterButton) // a ButtonComponent

    std::map<const void*, Host::ScenePointer<ButtonComponent>> buttons;
    const void* selected = nullptr;
    SimulationDebugType page = SimulationDebugType::Status;
};

}
