/*
 * Declares a screen that compares two games in two columns of the same class. Data goes in through
 * one setter for each column, which forwards to the same SetData, and each column offers a parent
 * object for its arena. The screen does not act on the player's choice itself: it only exposes the
 * clicks of its two buttons.
 */
#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/Restore/RestoreUiData.h"
#include "Tovrask.Bravadon.Views/Avatars/PlayerAvatarBaseUiView.h"
#include "Tovrask.Bravadon.Views/Cameras/CameraWorldView.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"
#include "Tovrask.Bravadon.Views/Navigation/ProgressionHolderUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// A column that shows one of two games: the saved game or the current game.
class SavedGameUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    // Even a const column hands out a mutable object, so callers can change what is below it.
    Host::SceneObject& ArenaParent() const { return *arenaParent; }

    void SetData(const Data::RestoreUiData& data);

private:
    HOST_PART(TextComponent, playerNameText)
    HOST_PART(TextComponent, dateText)
    HOST_PART(TextComponent, arenaIndexText)
    HOST_PART(TextComponent, leagueNameText)
    HOST_PART(TextComponent, heroLevelText)
    VIEW_PART(ProgressionHolderUiView, prestigePoints)
    VIEW_PART(CurrencyHolderUiView, softCurrency)
    VIEW_PART(CurrencyHolderUiView, premiumCurrency)
    HOST_PART(ImageComponent, heroImage)
    HOST_PART(ImageComponent, levelBadgeImage)
    HOST_PART(SceneObject, arenaParent) // holds the arena, which is shown in the column's picture
    VIEW_PART(PlayerAvatarBaseUiView, playerAvatarUiView)
};

class RestoreStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    // This is the button's own event, not a copy, so handlers are attached to the button directly.
    Event<>& OnAcceptRestoreButtonClick() { return acceptRestoreButton->OnClicked; }
    Event<>& OnCancelRestoreButtonClick() { return cancelRestoreButton->OnClicked; }

    // The method has the same name as its return type, so the type is written with its namespace.
    Views::CameraWorldView& CameraWorldView() const { return *cameraWorldView; }
    // Names without "Current" belong to the saved game, here and in the setters below.
    Host::SceneObject& ArenaParent() const { return savedGame->ArenaParent(); }
    Host::SceneObject& CurrentArenaParent() const { return currentGame->ArenaParent(); }

    void SetData(const Data::RestoreUiData& data) { savedGame->SetData(data); }
    void SetCurrentData(const Data::RestoreUiData& data) { currentGame->SetData(data); }

private:
    VIEW_PART(CameraWorldView, cameraWorldView)
    VIEW_PART(SavedGameUiView, savedGame)
    VIEW_PART(SavedGameUiView, currentGame)
    VIEW_PART(ButtonComponent, acceptRestoreButton)
    VIEW_PART(ButtonComponent, cancelRestoreButton)
};

}
