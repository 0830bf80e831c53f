#pragma once

#include "Host.Qt/Input/IDragHandler.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/DeveloperMenus/LazyAssetComponent.h"

namespace Tovrask::Bravadon::Views
{

// The developer's button above the screens. It can be dragged out of the way.
class DeveloperMenuButtonComponent : public Tovrask::Bravadon::Views::LazyAssetComponent, public Host::IDragHandler
{
    Q_OBJECT
    QML_ELEMENT

public:
    using LazyAssetComponent::LazyAssetComponent;

    static DeveloperMenuButtonComponent* Instance() { return instance.Get(); } // Null without developer tools.

    Base::Event<> OnClicked;

    void SetButtonLabel(const std::string& label);
    void ResetToOriginalPosition() { setPosition(originalPosition); }
    void SetScreenRecordMode(bool isEnabled) { setOpacity(isEnabled ? 0 : 1); }

    void HandleBeginDrag(const Host::PointerDrag& drag) override { HandleDrag(drag); }
    void HandleDrag(const Host::PointerDrag& drag) override;
    void HandleEndDrag(const Host::PointerDrag&) override {}

protected:
    void OnCreated() override;
    void OnAssetLoad(Host::ISceneObject& made) override;
    void OnAssetDestroy(Host::ISceneObject&) override { click.End(); }

private:
    static inline Host::ScenePointer<DeveloperMenuButtonComponent> instance;

    Host::ScenePointer<ButtonComponent> developerMenuButton;
    Subscription click;
    QPointF originalPosition;
};

}
