#pragma once

#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Tovrask.Bravadon.Data/Avatars/PlayerAvatarViewData.h"
#include "Tovrask.Bravadon.Views/Leagues/LeagueMapUiView.h"

namespace Tovrask::Bravadon::Views
{

// All leagues, one above the other, below a teaser for future ones. A map is created when it is first needed, and then
// kept. Only the maps near the window are active.
class LeaguesMapPanelUiView : public Host::ScrollArea
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(qreal cellSize MEMBER cellSize NOTIFY measuresChanged)
    Q_PROPERTY(qreal teaserSize MEMBER teaserSize NOTIFY measuresChanged)
    // The function Scroll moves the middle of a league to this y position in the window.
    Q_PROPERTY(qreal focusLine MEMBER focusLine NOTIFY measuresChanged)
    Q_PROPERTY(int leagueCount READ LeagueCount NOTIFY leaguesChanged)
    Q_PROPERTY(bool isTeaserLocked MEMBER isTeaserLocked NOTIFY leaguesChanged)
    Q_PROPERTY(QColor skyColor MEMBER skyColor NOTIFY skyColorChanged) // the sky of the league in view

public:
    Event<> OnScrollStart; // raised at each movement that the player causes
    Event<std::string> OnShowCollectionRequested;
    Event<LeagueMilestoneUiView&> OnMilestoneClicked;
    Event<const Data::LeagueIntermediateRewardData&> OnMilestoneUnlocked;
    Event<> OnProgressionAnimationFinished;
    Event<> OnUnlockFinished;

    void SetCellData(std::vector<Data::LeagueMapCellData> highestFirst);
    void UpdateHeroIcon(const Data::PlayerAvatarViewData& icon);
    // If the player scrolls before the animation ends, onArrived is not called.
    void Scroll(const std::string& leagueId, bool animate, std::function<void()> onArrived = {});
    void UnlockLeague(const std::string& leagueId, float normalizedProgression, int amount);
    void PlayAmbientAudio(); // plays the sounds of the league in view
    void StopAmbientAudio();

    LeagueMapUiView& GetMap(const std::string& leagueId) { return GetOrCreateMap(IndexOf(leagueId)); }
    const std::string& GetVisibleLeague() const { return At(cellData, VisibleIndex()).LeagueId; }

Q_SIGNALS:
    void measuresChanged();
    void leaguesChanged();
    void skyColorChanged();

protected:
    void OnCreated() override;

private:
    int LeagueCount() const { return static_cast<int>(cellData.size()); }
    int IndexOf(const std::string& leagueId) const;
    double FocusedIndex() const; // a fraction if the window is between two leagues
    int VisibleIndex() const { return static_cast<int>(std::lround(FocusedIndex())); }
    LeagueMapUiView& GetOrCreateMap(int index);
    void ShowNearMaps();
    void UpdateSkyColor(); // mixes the colors of the two leagues around the focus line
    void HandleMove();

    HOST_PART(SceneObject, mapsHolder)
    qreal cellSize = 1;
    qreal teaserSize = 0;
    qreal focusLine = 0;
    bool isTeaserLocked = true;
    QColor skyColor;

    std::vector<Data::LeagueMapCellData> cellData;
    std::vector<LeagueMapUiView*> maps; // null until the map is created
    Data::PlayerAvatarViewData heroIcon;
    bool isMovedByCode = false;
    Base::Timer ambientAudioTimer;
};

}
