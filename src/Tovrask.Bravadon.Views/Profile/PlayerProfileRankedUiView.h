#pragma once

#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Tovrask.Bravadon.Data/Profile/PlayerProfileViewData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankBadgeUiView.h"

namespace Tovrask::Bravadon::Views
{

class PlayerProfilePastSeasonEntryUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    ButtonComponent& PositionButton() const { return *positionButton; } // hidden if there is no leaderboard position

    void SetUp(const Data::PlayerProfileRankEntryViewData& season);

private:
    VIEW_PART(RankBadgeUiView, badge)
    HOST_PART(TextComponent, seasonText)
    HOST_PART(TextComponent, rankText)
    VIEW_PART(ButtonComponent, positionButton)
};

// Shows the player's ranked seasons. If there are none, shows a button to play ranked mode, or a note.
class PlayerProfileRankedUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnPlayRanksButtonClicked() { return playRanksButton->OnClicked; }
    Event<Host::SceneObject*> OnPastSeasonTooltipRequested;

    // Call one of these functions, and only once.
    void SetUpClassicRankedGameMode(const Data::PlayerProfileRankEntryViewData& best,
        const std::vector<Data::PlayerProfileRankEntryViewData>& seasons);
    void SetUpPlayRanksMode(bool isButtonAvailable);
    void SetUpRankedLockedMode(bool isStranger);

private:
    void SetUp(PlayerProfilePastSeasonEntryUiView& entry, const Data::PlayerProfileRankEntryViewData& season);

    HOST_PART(SceneObject, classicRanked)
    VIEW_PART(PlayerProfilePastSeasonEntryUiView, bestSeason)
    PART(QQmlComponent, pastSeasonPrefab) // a PlayerProfilePastSeasonEntryUiView
    HOST_PART(ScrollArea, scrollRect)
    PART(QQuickItem, pastSeasonEntriesHolder)
    HOST_PART(SceneObject, playRanks)
    VIEW_PART(ButtonComponent, playRanksButton)
    HOST_PART(SceneObject, rankedLocked)
    HOST_PART(SceneObject, playerOnlyText)
};

}
