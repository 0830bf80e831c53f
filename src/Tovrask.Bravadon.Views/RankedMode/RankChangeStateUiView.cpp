#include "Tovrask.Bravadon.Views/RankedMode/RankChangeStateUiView.h"

#include "Tovrask.Audio/AudioManager.h"
#include "Tovrask.Bravadon.Config/RankedMode/RankViewConfig.h"

#include <cmath>

namespace Tovrask::Bravadon::Views
{

using Data::RankChangeStep;

namespace
{

constexpr int TierSplendor = 1;
constexpr int RankSplendor = 2;
constexpr int MythicSplendor = 3;

// A greater success is celebrated with more light and more sparks.
int GetSplendor(RankChangeStep step)
{
    if (step == RankChangeStep::MythicRankUp)
        return MythicSplendor;
    if (step == RankChangeStep::RankUp)
        return RankSplendor;
    return TierSplendor;
}

}

void RankChangeStateUiView::SetNextRank(const Config::RankViewConfig& rank, const std::string& name)
{
    newRank->SetData(rank, name);
    tierChangeSfx = rank.tierChangeSfx;
}

void RankChangeStateUiView::PlayTrophiesAnimation(int change)
{
    isLoss = change < 0;
    Q_EMIT stepChanged();
    trophiesChangeText->SetText((isLoss ? "" : "+") + std::to_string(change));
    trophiesDirector->PlayFromStart();
}

void RankChangeStateUiView::PlayBar(Data::TrophySpan span, int from, int to)
{
    barSpan = span;
    barFrom = static_cast<float>(from);
    barTo = static_cast<float>(to);
    SetBarProgress(0);
    barDirector->PlayFromStart();
}

void RankChangeStateUiView::PlayRankChange(RankChangeStep step)
{
    splendor = GetSplendor(step);
    Q_EMIT stepChanged();
    const bool falls = step == RankChangeStep::TierDown || step == RankChangeStep::RankDown;
    if (falls)
        fallDirector->PlayFromStart();
    else
        riseDirector->PlayFromStart();
}

void RankChangeStateUiView::OnTriggerTierChangeSfx() { Audio::AudioManager::PlayOneShot(tierChangeSfx); }

void RankChangeStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    closeButton->SetActive(false); // EnableTapToContinueOverlay shows the button after the animations.
    barDirector->MustHave().Signal(*this, "FireOnProgressBarSignalReceived");
    riseDirector->MustHave().Signal(*this, "FireRankOrTierActionReceived");
    fallDirector->MustHave().Signal(*this, "FireRankOrTierActionReceived");
}

void RankChangeStateUiView::SetBarProgress(float share)
{
    barProgress = share;
    const float trophies = std::lerp(barFrom, barTo, share);
    barFill->SetFillAmount(barSpan.Fill(trophies));
    // This bar lies behind the first one. Its visible part shows the trophies that are won or lost.
    barChange->SetFillAmount(barSpan.Fill(std::max(barFrom, barTo)));
    trophiesCountText->SetText(barSpan.Text(static_cast<int>(trophies)));
}

void RankChangeStateUiView::SetMusicVolume(float volume)
{
    musicVolume = volume;
    OnMusicVolumeChanged.Raise(volume);
}

}
