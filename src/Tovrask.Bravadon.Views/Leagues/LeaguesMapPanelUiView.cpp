#include "Tovrask.Bravadon.Views/Leagues/LeaguesMapPanelUiView.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr double ScrollSeconds = 0.5;
constexpr double LookAhead = 60; // Maps this close to the window are active, because their scenery may reach into it.
constexpr TimeSpan TimeUntilRest = TimeSpan::FromSeconds(0.3);

}

void LeaguesMapPanelUiView::SetCellData(std::vector<Data::LeagueMapCellData> highestFirst)
{
    cellData = std::move(highestFirst);
    maps.resize(cellData.size());
    isTeaserLocked = !At(cellData, 0).LeagueUnlocked; // The teaser lies beyond the highest league.
    Q_EMIT leaguesChanged();
}

void LeaguesMapPanelUiView::UpdateHeroIcon(const Data::PlayerAvatarViewData& icon)
{
    heroIcon = icon;
    for (LeagueMapUiView* map : maps)
        if (map)
            map->PlayerIconUiView().SetIcon(heroIcon);
}

void LeaguesMapPanelUiView::Scroll(const std::string& leagueId, bool animate, std::function<void()> onArrived)
{
    const double target = teaserSize + (IndexOf(leagueId) + 0.5) * cellSize - focusLine;
    const auto arrive = [this, onArrived]
    {
        isMovedByCode = false;
        // If the panel was already at the target, it did not move, and HandleMove has not updated it.
        ShowNearMaps();
        UpdateSkyColor();
        if (onArrived)
            onArrived();
    };

    isMovedByCode = true;
    if (animate)
        return GlideTo(target, ScrollSeconds, arrive);
    SetPosition(target);
    arrive();
}

void LeaguesMapPanelUiView::UnlockLeague(const std::string& leagueId, float normalizedProgression, int amount)
{
    const int index = IndexOf(leagueId);
    LeagueMapUiView& map = GetOrCreateMap(index);
    map.SetActive(true);
    map.UnlockLeague(normalizedProgression, amount);
    if (index == 0) // The teaser is locked as long as the highest league is locked.
        isTeaserLocked = false;
    Q_EMIT leaguesChanged();
}

void LeaguesMapPanelUiView::PlayAmbientAudio()
{
    for (int index = 0; index < LeagueCount(); index++)
    {
        LeagueMapUiView* map = At(maps, index);
        if (!map)
            continue;

        if (index == VisibleIndex())
            map->PlayAmbientAudio();
        else
            map->StopAmbientAudio();
    }
}

void LeaguesMapPanelUiView::StopAmbientAudio()
{
    ambientAudioTimer = {}; // Otherwise the timer of the last scroll would start the sounds again.
    for (LeagueMapUiView* map : maps)
        if (map)
            map->StopAmbientAudio();
}

void LeaguesMapPanelUiView::OnCreated()
{
    ScrollArea::OnCreated();
    OnMoved.Add([this] { HandleMove(); });
    OnScrollBegan.Add([this] { isMovedByCode = false; }); // raised only when the player scrolls
}

int LeaguesMapPanelUiView::IndexOf(const std::string& leagueId) const
{
    return static_cast<int>(
        std::ranges::find(cellData, leagueId, &Data::LeagueMapCellData::LeagueId) - cellData.begin());
}

double LeaguesMapPanelUiView::FocusedIndex() const
{
    return std::clamp((Position() + focusLine - teaserSize) / cellSize - 0.5, 0., LeagueCount() - 1.);
}

LeagueMapUiView& LeaguesMapPanelUiView::GetOrCreateMap(int index)
{
    LeagueMapUiView*& map = At(maps, index);
    if (map)
        return *map;

    const Data::LeagueMapCellData& league = At(cellData, index);
    map = As<LeagueMapUiView>(&Need(league.LeagueMap).Create(mapsHolder));
    map->setY(teaserSize + index * cellSize);
    map->setZ(index); // The bridge at the top of this map covers a part of the next island.
    map->SetData(league);
    map->PlayerIconUiView().SetIcon(heroIcon);
    map->OnShowCollectionRequested.Add([this, id = league.LeagueId] { OnShowCollectionRequested.Raise(id); });
    map->OnMilestoneClicked.Add([this](LeagueMilestoneUiView& milestone) { OnMilestoneClicked.Raise(milestone); });
    map->OnMilestoneUnlocked.Add([this](const auto& reward) { OnMilestoneUnlocked.Raise(reward); });
    map->OnProgressionAnimationFinish.Add([this] { OnProgressionAnimationFinished.Raise(); });
    map->OnUnlockFinished.Add([this] { OnUnlockFinished.Raise(); });
    return *map;
}

void LeaguesMapPanelUiView::ShowNearMaps()
{
    const double focused = FocusedIndex();
    for (int index = 0; index < LeagueCount(); index++)
    {
        const double top = teaserSize + index * cellSize - Position();
        const bool isNear = top < height() + LookAhead && top + cellSize > -LookAhead;
        if (!isNear && !At(maps, index))
            continue;

        LeagueMapUiView& map = GetOrCreateMap(index);
        map.SetActive(isNear);
        const double placeOnScreen = 0.5 + index - focused; // about 0 at the top, 0.5 in focus, and 1 at the bottom
        map.UpdateTitlePosition(placeOnScreen);
    }
}

void LeaguesMapPanelUiView::UpdateSkyColor()
{
    const double focused = FocusedIndex();
    const int above = static_cast<int>(focused);
    const int below = std::min(above + 1, LeagueCount() - 1);
    skyColor = ToQt(Tovrask::Timeline::Interpolate(
        At(cellData, above).SkyColor, At(cellData, below).SkyColor, static_cast<float>(focused - above)));
    Q_EMIT skyColorChanged();
}

void LeaguesMapPanelUiView::HandleMove()
{
    if (cellData.empty())
        return;

    ShowNearMaps();
    UpdateSkyColor();
    if (isMovedByCode)
        return;

    OnScrollStart.Raise();
    // The sounds start when the panel has not moved for a while. Each further movement restarts the timer.
    ambientAudioTimer = MainLoop::After(TimeUntilRest, [this] { PlayAmbientAudio(); });
}

}
