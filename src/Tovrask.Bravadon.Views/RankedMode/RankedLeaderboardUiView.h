#pragma once

#include "Host.Qt/Scrolling/ScrollList.h"
#include "Tovrask.Bravadon.Views/Controls/ToggleGroupComponent.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankedLeaderboardCellUiView.h"

namespace Tovrask::Bravadon::Views
{

// A panel with the leaderboard that slides over the list of ranks. While the player's own row is not visible, a copy of
// it is shown at the bottom.
class RankedLeaderboardUiView : public Host::SceneObject, private Host::ScrollList::IDataSource
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(qreal cellSize MEMBER cellSize)
    Q_PROPERTY(qreal moved READ Moved WRITE SetMoved) // moveTimeline changes it from 0 to 1.
    Q_PROPERTY(bool isUserPanelVisible MEMBER isUserPanelVisible NOTIFY userPanelChanged)

public:
    Event<>& OnLeaderboardRevealClicked() { return revealButton->OnClicked; }
    Event<int>& OnTabClicked() { return tabs->OnChange; }
    Event<>& OnUserButtonClicked() { return userCell->OnClicked(); }
    Event<std::string> OnUserClicked;  // the social id of the player in the row
    Event<> OnIntroEnded;              // also raised if the view is deactivated before the end
    Event<> OnPositionTransitionEnded; // also raised if the view is deactivated before the end

    void SetTabs(const std::string& localTitle, Data::RankedLeaderboardTab selected);
    void SetRevealed(bool revealed, bool animate);
    void ShowOnScreen() { enterDirector->PlayFromStart(); }

    // Hides the loading indicator, and scrolls until the player's row is in the middle.
    void SetCells(std::vector<Data::RankedLeaderboardCell> shown, const Data::RankedLeaderboardViewData& user);
    void PlayIntroTimeline() { introTimeline->PlayFromStart(); }
    void TransitionPlayerToNewPosition();
    void ScrollToUser(); // scrolls to the end if the player is not listed

Q_SIGNALS:
    void userPanelChanged();

protected:
    void OnCreated() override;

private:
    // The last cell leaves space for the player's own row at the bottom.
    int GetNumberOfCells() const override { return static_cast<int>(cells.size()) + 1; }
    double GetCellViewSize(int) const override { return cellSize; }
    SceneObject& GetCellView(Host::ScrollList& list, int dataIndex) override;

    double CenteredOn(double index) const;
    qreal Moved() const { return moved; }
    void SetMoved(qreal share);
    void UpdateUserPanel();
    bool IsPlayerInSight() const;

    HOST_PART(ScrollList, scroller)
    PART(QQmlComponent, positionCellPrefab)
    PART(QQmlComponent, rewardCellPrefab)
    PART(QQmlComponent, spacerPrefab)
    VIEW_PART(ToggleGroupComponent, tabs)
    VIEW_PART(ButtonComponent, revealButton)
    VIEW_PART(RankedLeaderboardCellUiView, userCell)
    VIEW_PART(RankedLeaderboardCellUiView, movingCell)
    HOST_PART(SceneObject, loadingIndicator)
    HOST_PART(SceneObject, emptyListIndicator)
    HOST_PART(Director, showDirector)
    HOST_PART(Director, hideDirector)
    HOST_PART(Director, enterDirector)
    HOST_PART(Director, introTimeline)
    HOST_PART(Director, moveTimeline)
    qreal cellSize = 1;
    qreal moved = 0;
    bool isUserPanelVisible = false;

    std::vector<Data::RankedLeaderboardCell> cells;
    std::vector<RankedLeaderboardCellUiView*> rows; // all created rows, including unused ones
    std::optional<int> userIndex;
    bool isRevealed = false;
};

}
