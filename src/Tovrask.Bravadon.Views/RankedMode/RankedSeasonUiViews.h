#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankBadgeUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// A large badge that flies to the small badge on the screen below.
class FlyingRankPanelUiView : public Tovrask::Bravadon::Views::RankPanelUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QPointF destination MEMBER destination NOTIFY destinationChanged) // in the panel's own coordinates

public:
    void SetDestination(const QQuickItem& smallBadge);

Q_SIGNALS:
    void destinationChanged();

private:
    void Follow();

    QPointF destination;
    QPointer<const QQuickItem> target;
    Subscription followSubscription;
};

class RankedBadgeFlyInStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    FlyingRankPanelUiView& Rank() const { return *rank; }

private:
    VIEW_PART(FlyingRankPanelUiView, rank)
};

class RankedSeasonStartStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnTapToContinue() { return tapToContinueButton->OnPressed; }

    FlyingRankPanelUiView& StartingRank() const { return *startingRank; }
    void ShowStartSeason(const std::string& seasonName); // Before this call, the content is hidden.

private:
    VIEW_PART(FlyingRankPanelUiView, startingRank)
    VIEW_PART(ButtonComponent, tapToContinueButton)
    HOST_PART(SceneObject, content)
    HOST_PART(TextComponent, seasonText)
};

class RankedSeasonEndStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnTapToContinueClicked() { return tapToContinueButton->OnPressed; }

    RankPanelUiView& LastRank() const { return *lastRank; }
    RankPanelUiView& NextRank() const { return *nextRank; }
    void SetSeasonEndedText(const std::string& text) { seasonEndedText->SetText(text); }

private:
    VIEW_PART(RankPanelUiView, lastRank)
    VIEW_PART(RankPanelUiView, nextRank)
    VIEW_PART(ButtonComponent, tapToContinueButton)
    HOST_PART(TextComponent, seasonEndedText)
};

class SeasonRewardsStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnTapToContinueClicked() { return tapToContinueButton->OnPressed; }

    RankPanelUiView& Rank() const { return *rank; }
    void Init(const std::vector<Data::TooltipRewardViewData>& chests, const std::string& positionText);

private:
    VIEW_PART(RankPanelUiView, rank)
    VIEW_PART(RewardListUiView, rewards)
    VIEW_PART(ButtonComponent, tapToContinueButton)
    HOST_PART(SceneObject, topPositionHolder)
    HOST_PART(TextComponent, topPositionText)
};

// Explains ranked play or its leaderboard.
class RankedTutorialStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnContinueButtonClicked() { return tapToContinueButton->OnClicked; }

private:
    VIEW_PART(ButtonComponent, tapToContinueButton)
};

}
