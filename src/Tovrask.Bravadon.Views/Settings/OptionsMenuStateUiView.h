#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// The options menu. It unfolds below a copy of the options button.
class OptionsMenuStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnBackgroundClicked() { return backgroundTouchArea->OnClicked; }
    Event<>& OnOptionsClicked() { return optionsButton->OnClicked; }
    Event<>& OnNewsButtonClicked() { return newsButton->OnClicked; }
    Event<>& OnGameGuideClicked() { return gameGuideButton->OnClicked; }
    Event<>& OnPlayerProfileClickedEvent() { return playerProfileButton->OnClicked; }
    Event<>& OnSettingsButtonClicked() { return settingsButton->OnClicked; }
    Event<>& OnDiscordClicked() { return discordButton->OnClicked; }

    void SetOptionsPlace(QPointF middle) // `middle` is a position in the safe area.
    {
        // If the window is resized, the button keeps its distance to the middle of the upper edge, as the board's gear.
        const double x = middle.x() - optionsButton->parentItem()->width() / 2;
        optionsButton->SetAnchor({0.5f, 1});
        optionsButton->SetAnchoredPosition({static_cast<float>(x), static_cast<float>(-middle.y())});
    }
    void SetNewsVisibility(bool canShowNews) // Both buttons open news pages.
    {
        newsButton->SetActive(canShowNews);
        gameGuideButton->SetActive(canShowNews);
    }
    void SetNewsNotificationVisibility(bool hasNotification) { newsBadge->SetActive(hasNotification); }

private:
    VIEW_PART(ButtonComponent, backgroundTouchArea)
    VIEW_PART(ButtonComponent, optionsButton)
    VIEW_PART(ButtonComponent, newsButton)
    HOST_PART(SceneObject, newsBadge)
    VIEW_PART(ButtonComponent, gameGuideButton)
    VIEW_PART(ButtonComponent, playerProfileButton)
    VIEW_PART(ButtonComponent, settingsButton)
    VIEW_PART(ButtonComponent, discordButton)
};

}
