/*
 * Declares a ladder of ranks as a scrolling list, with one cell for each tier and one extra. The
 * list pulls its content: it asks the screen for the number of cells, the size of a cell and its
 * view, and the screen counts them from the ladder data it keeps. A tier cell holds rank cells,
 * which pass their state to QML through properties.
 */
#pragma once

#include "Host.Qt/Scrolling/ScrollList.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankViewData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankBadgeUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardUiView.h"

namespace Tovrask::Bravadon::Views
{

// A rank in the list of ranks.
class RankDisplayCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isCurrent MEMBER isCurrent NOTIFY rankChanged)
    Q_PROPERTY(bool isPassed MEMBER isPassed NOTIFY rankChanged)
    Q_PROPERTY(qreal shine MEMBER shine NOTIFY rankChanged) // 0 to 1

public:
    void SetUp(const Data::RankDisplayCellViewData& rank);

Q_SIGNALS:
    // The three properties share this signal. Assigning a member in C++ does not raise it, so code
    // that changes one must emit it, or QML bindings keep the old look.
    void rankChanged();

protected:
    void OnCreated() override;

private:
    VIEW_PART(RankBadgeUiView, badge)
    VIEW_PART(ButtonComponent, button)
    HOST_PART(TextComponent, rankNameText)
    HOST_PART(TextComponent, trophyRequirementText)
    HOST_PART(TextComponent, trophyCountText)
    HOST_PART(ImageComponent, trophyProgress)
    HOST_PART(SceneObject, trophyRequirement)
    HOST_PART(SceneObject, lockImage)
    HOST_PART(Director, clickTimeline)
    bool isCurrent = false;
    bool isPassed = false;
    qreal shine = 0;
};

// The ranks of one tier, and their rewards at the end of a season.
class TierDisplayCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor backgroundColor MEMBER backgroundColor NOTIFY tierChanged)

public:
    void Init(const Data::TierDisplayCellViewData& tier);

Q_SIGNALS:
    void tierChanged();

private:
    PART(QQmlComponent, rankDisplayCell)
    PART(QQuickItem, content)
    HOST_PART(ImageComponent, separatorImage)
    HOST_PART(SceneObject, rankRewardsHolder)
    VIEW_PART(RewardListUiView, rewards)
    QColor backgroundColor = Qt::gray;
    std::vector<RankDisplayCellUiView*> cells; // all cells created so far; unused ones are hidden
};

// The text below the lowest tier.
class TextCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Refresh(bool showPlayRanksText, bool showSeasonNotAvailableText);

private:
    HOST_PART(TextComponent, playRanksText)
    HOST_PART(TextComponent, seasonNotAvailableText)
};

// The data source interface is inherited privately, so only this class itself can hand the screen
// to the scroller as a source.
class RanksProgressionUiView : public Host::SceneObject, private Host::ScrollList::IDataSource
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(qreal baseCellSize MEMBER baseCellSize)
    Q_PROPERTY(qreal additionalSizePerCell MEMBER additionalSizePerCell)
    Q_PROPERTY(qreal baseTextCellSize MEMBER baseTextCellSize)

public:
    void Setup(Data::RanksProgressionViewData shown); // Scrolls to the player's rank, or else to the end of the list.

private:
    void ScrollToOwnRank();
    void ScrollToRank(int tierIndex, int rankIndex);
    // The extra cell is there even without tiers: 0 tiers give 1 cell, and 8 tiers give 9, with
    // indices 0 to 8.
    int GetNumberOfCells() const override { return static_cast<int>(ladder.Tiers.size()) + 1; }
    // The index may be one past the last tier, so it is not always valid for ladder.Tiers.
    double GetCellViewSize(int dataIndex) const override;
    SceneObject& GetCellView(Host::ScrollList& list, int dataIndex) override;

    HOST_PART(ScrollList, scroller)
    PART(QQmlComponent, tierDisplayCell)
    PART(QQmlComponent, textCell)
    HOST_PART(SceneObject, overlay)
    HOST_PART(TextComponent, pointsNeededText)
    qreal baseCellSize = 0;
    qreal additionalSizePerCell = 0;
    qreal baseTextCellSize = 0;
    // Held by value, because the list can ask for cells after Setup has returned.
    Data::RanksProgressionViewData ladder;
};

}
