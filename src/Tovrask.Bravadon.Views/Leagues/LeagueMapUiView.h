#pragma once

#include "Base/Task.h"
#include "Host.Qt/Sprites/SpriteLayer.h"
#include "Tovrask.Bravadon.Views/Leagues/LeagueMilestoneUiView.h"
#include "Tovrask.Bravadon.Views/Leagues/LeaguePlayerIconUiView.h"

namespace Tovrask::Bravadon::Views
{

// The island of one league, with its path, its milestones and the hero.
class LeagueMapUiView : public Host::SceneObject, public Base::TaskOwner
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isUnlocked MEMBER isUnlocked NOTIFY lookChanged)
    Q_PROPERTY(QPointF center MEMBER center NOTIFY lookChanged)
    // When the league is unlocked, its milestones appear one after the other, with this delay in seconds.
    Q_PROPERTY(double leagueUnlockRewardDelay MEMBER leagueUnlockRewardDelay)
    Q_PROPERTY(float walked READ Walked WRITE SetWalked) // animated from 0 to 1 by the walk's timeline

public:
    struct Walk
    {
        float from; // position on the path, from 0 to 1
        float to;
        int amountBefore;
        int amountAfter;
    };

    Event<> OnShowCollectionRequested;
    Event<LeagueMilestoneUiView&> OnMilestoneClicked;
    Event<const Data::LeagueIntermediateRewardData&> OnMilestoneUnlocked;
    // These two events are not raised if the map is switched off before the animation ends.
    Event<> OnProgressionAnimationFinish;
    Event<> OnUnlockFinished;

    LeaguePlayerIconUiView& PlayerIconUiView() const { return *playerIcon; }

    void SetData(const Data::LeagueMapCellData& league);
    void UpdateProgression(const Walk& newWalk);
    // The hero appears at `normalizedProgression`, with `amount` points.
    void UnlockLeague(float normalizedProgression, int amount);
    void UpdateTitlePosition(double lambda); // `lambda` is 0 if the map is high on the screen, and 1 if it is low.
    void PlayAmbientAudio();
    void StopAmbientAudio() { ambientAudioTimeline->Stop(); }

    Q_INVOKABLE void OnProgressionEnd();
    Q_INVOKABLE void OnUnlockFadeOverlaySignalReceived();
    Q_INVOKABLE void OnUnlockShowRewardsSignalReceived() { Spawn(RevealRewards()); }

Q_SIGNALS:
    void lookChanged();

protected:
    void OnCreated() override;
    void OnDisabled() override;

private:
    void AddMilestone(const Data::LeaguePathRewardData& reward);
    float Walked() const { return walked; }
    void SetWalked(float share);
    void ShowProgression(float normalizedProgression, int amount);
    double GetNeighbour(const QQuickItem& item) const;
    void FillPath(float normalizedProgression);
    void UnlockIfReached(LeagueMilestoneUiView& milestone, float normalizedProgression);
    Task<> RevealRewards();

    PART(QQmlComponent, milestonePrefab)
    HOST_PART(SceneObject, dynamicElementsParent)
    PART(QQuickItem, titleObject)
    HOST_PART(ImageComponent, landmark)
    HOST_PART(SpriteLayer, pathStones)
    VIEW_PART(LeaguePlayerIconUiView, playerIcon)
    VIEW_PART(ButtonComponent, arenaClickableArea)
    HOST_PART(TextComponent, titleText)
    HOST_PART(TextComponent, prestigePointsText)
    HOST_PART(Director, fillPathTimeline)
    HOST_PART(Director, unlockDirector)
    HOST_PART(Director, ambientAudioTimeline)
    bool isUnlocked = false;
    QPointF center;
    double leagueUnlockRewardDelay = 0.2;

    Data::LinePathData path;
    std::vector<LeagueMilestoneUiView*> milestones;
    int maxAmount = 0;
    bool hidesHeroOnEnd = false;
    Walk walk{};
    float walked = 0;
    bool isUnlocking = false;
};

}
