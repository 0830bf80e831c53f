#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// A heart that is full for a favourite champion.
class FavoriteButtonComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isFavorite MEMBER isFavorite NOTIFY isFavoriteChanged)

public:
    using SceneObject::SceneObject;

    Event<>& OnFavoriteButtonClicked() { return button->OnClicked; }

    void SetActiveState(bool isActive)
    {
        statusChangeTimeline->Stop(); // The status text of the previous champion may still be visible.
        isFavorite = isActive;
        Q_EMIT isFavoriteChanged();
    }

    void SetActiveStateAnimated(bool isActive, const std::string& status)
    {
        SetActiveState(isActive);
        statusText->SetText(status);
        statusChangeTimeline->PlayFromStart();
    }

Q_SIGNALS:
    void isFavoriteChanged();

private:
    VIEW_PART(ButtonComponent, button)
    HOST_PART(TextComponent, statusText)
    HOST_PART(Director, statusChangeTimeline)
    bool isFavorite = false;
};

}
