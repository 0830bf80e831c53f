#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankViewData.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankBadgeUiView.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// Raises events when the animations of the bar and the badges are finished. The controller then chooses the next step.
class RankChangeStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float barProgress READ BarProgress WRITE SetBarProgress) // animated by timelines, like musicVolume
    Q_PROPERTY(float musicVolume READ MusicVolume WRITE SetMusicVolume)
    Q_PROPERTY(bool isLoss MEMBER isLoss NOTIFY stepChanged)
    Q_PROPERTY(int splendor MEMBER splendor NOTIFY stepChanged) // 1: higher tier; 2: higher rank; 3: highest rank

public:
    Event<> OnProgressBarTimelineSignal;
    Event<> OnRankOrTierChangeSignal;
    Event<float> OnMusicVolumeChanged;

    void SetPreviousRank(const Config::RankViewConfig& rank, const std::string& name) { oldRank->SetData(rank, name); }
    void SetNextRank(const Config::RankViewConfig& rank, const std::string& name);
    void SetDecayTextActive(bool isActive) { rankDecayText->SetActive(isActive); }
    void SetDemotedText(const std::string& text) { demotedText->SetText(text); }
    void SetBackgroundActive(bool isActive) { background->SetActive(isActive); }

    void PlayTrophiesAnimation(int change);
    void PlayBar(Data::TrophySpan span, int from, int to);
    void PlayRankChange(Data::RankChangeStep step);
    void EnableTapToContinueOverlay() { closeButton->SetActive(true); }

    Q_INVOKABLE void FireOnProgressBarSignalReceived() { OnProgressBarTimelineSignal.Raise(); }
    Q_INVOKABLE void FireRankOrTierActionReceived() { OnRankOrTierChangeSignal.Raise(); }
    Q_INVOKABLE void OnTriggerTierChangeSfx();

Q_SIGNALS:
    void stepChanged();

protected:
    void OnCreated() override;

private:
    float BarProgress() const { return barProgress; }
    void SetBarProgress(float share);
    float MusicVolume() const { return musicVolume; }
    void SetMusicVolume(float volume);

    VIEW_PART(RankPanelUiView, oldRank)
    VIEW_PART(RankPanelUiView, newRank)
    HOST_PART(SceneObject, background)
    HOST_PART(TextComponent, rankDecayText)
    HOST_PART(TextComponent, demotedText)
    HOST_PART(TextComponent, trophiesChangeText)
    HOST_PART(TextComponent, trophiesCountText)
    HOST_PART(ImageComponent, barFill)
    HOST_PART(ImageComponent, barChange)
    HOST_PART(Director, trophiesDirector)
    HOST_PART(Director, barDirector)
    HOST_PART(Director, riseDirector)
    HOST_PART(Director, fallDirector)
    bool isLoss = false;
    int splendor = 1;

    AssetReference tierChangeSfx;
    Data::TrophySpan barSpan;
    float barFrom = 0;
    float barTo = 0;
    float barProgress = 0;
    float musicVolume = 1;
};

}
