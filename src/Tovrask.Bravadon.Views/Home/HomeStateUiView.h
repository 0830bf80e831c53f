#pragma once

#include "Tovrask.Bravadon.Views/BattlePass/BattlePassProgressUiView.h"
#include "Tovrask.Bravadon.Views/Events/EventsEntryPointUiView.h"
#include "Tovrask.Bravadon.Views/GameModes/GameModeSelectionUiView.h"
#include "Tovrask.Bravadon.Views/GameModes/TournamentEntryDecorationView.h"
#include "Tovrask.Bravadon.Views/Home/HubUiView.h"
#include "Tovrask.Bravadon.Views/Profile/PlayerProfileEntryPointUiView.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankedNotificationUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Bravadon.Views/Social/SocialEntryPointUiView.h"
#include "Tovrask.Bravadon.Views/TokenShop/TokenShopEntryPointUiView.h"

namespace Tovrask::Bravadon::Views
{

// The main screen. The next casual or ranked tournament starts here.
class HomeStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Views::HubUiView& HubUiView() const { return *hubUiView; }
    TokenShopEntryPointUiView& TokenShopEntryPoint() const { return *tokenShopEntryPoint; }
    Views::EventsEntryPointUiView& EventsEntryPointUiView() const { return *eventsEntryPointUiView; }
    Views::GameModeSelectionUiView& GameModeSelectionUiView() const { return *gameModeSelectionUiView; }

    PlayerProfileEntryPointUiView& PlayerProfileEntryPoint() const { return *playerProfileEntryPoint; }
    SocialEntryPointUiView& SocialEntryPoint() const { return *socialEntryPoint; }
    BattlePassProgressBarButtonUiView& BattlePassButton() const { return *battlePassButton; }
    BattlePassCatchUpBannerUiView& CatchUpBanner() const { return *catchUpBanner; }
    RankedNotificationUiView& RankedNotification() const { return *rankedNotification; }
    Event<>& OnHeroButtonClicked() { return heroButton->OnClicked; } // the hero that stands in the arena
    Event<>& OnClickAlbumCollection() { return albumCollectionEntryPoint->OnClicked; }
    Event<>& OnClickHallOfFame() { return hallOfFameEntryPoint->OnClicked; }

    void SetLeague(const std::string& name) { leagueText->SetText(name); }
    void BindHeroButtonFeedback(QQuickItem& figure); // The figure shrinks a little when the player taps it.

    // The first call creates the flags. All modes with flags use the same flags.
    void InstantiateGameModeFlavour(const AssetBundles::ViewTemplate& flags, bool onStart);
    void HideRankedFlags();
    Views::TournamentEntryDecorationView* TournamentEntryDecorationView() const { return decoration; } // may be null

protected:
    void OnCreated() override;

private:
    VIEW_PART(HubUiView, hubUiView)
    VIEW_PART(TokenShopEntryPointUiView, tokenShopEntryPoint)
    VIEW_PART(EventsEntryPointUiView, eventsEntryPointUiView)
    VIEW_PART(GameModeSelectionUiView, gameModeSelectionUiView)
    VIEW_PART(PlayerProfileEntryPointUiView, playerProfileEntryPoint)
    VIEW_PART(SocialEntryPointUiView, socialEntryPoint)
    VIEW_PART(BattlePassProgressBarButtonUiView, battlePassButton)
    VIEW_PART(BattlePassCatchUpBannerUiView, catchUpBanner)
    VIEW_PART(RankedNotificationUiView, rankedNotification)
    HOST_PART(TextComponent, leagueText)
    VIEW_PART(ButtonComponent, heroButton)
    HOST_PART(Director, heroButtonFeedbackDirector)
    HOST_PART(SceneObject, flagParent)

    VIEW_PART(ButtonComponent, albumCollectionEntryPoint)
    VIEW_PART(ButtonComponent, hallOfFameEntryPoint)

    Views::TournamentEntryDecorationView* decoration = nullptr;
};

}
