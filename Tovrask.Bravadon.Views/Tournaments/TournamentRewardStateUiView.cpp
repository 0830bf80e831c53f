#include "Tovrask.Bravadon.Views/Tournaments/TournamentRewardStateUiView.h"

#include "Base/Format.h"
#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* PlacementCoinsTrackName = "CoinsAwardedPlacementTweenTrack";
constexpr const char* ArtifactCoinsTrackName = "CoinsAwardedArtifactsTweenTrack";
constexpr const char* VictoryTrackName = "VictoryTrack";
constexpr const char* DefeatTrackName = "DefeatTrack";

}

void MeltingArtifactUiView::SetIcon(const AssetReference& icon) { ShowSprite(*artifactIcon, icon); }

void TournamentRewardStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    for (const char* track : {PlacementCoinsTrackName, VictoryTrackName, DefeatTrackName})
        placementDirector->Expect().Track(track);
    placementDirector->Expect().End();
    artifactsMeltdownDirector->Expect().Track(ArtifactCoinsTrackName);

    const auto showCoins = [this](float coins) { UpdateCoinsAwardedText(coins); };
    placementCoins = Tovrask::Timeline::GetTweenTrack<float>(*placementDirector, PlacementCoinsTrackName, showCoins);
    artifactCoins =
        Tovrask::Timeline::GetTweenTrack<float>(*artifactsMeltdownDirector, ArtifactCoinsTrackName, showCoins);
    subscriptions.push_back(
        continueButton->OnClicked.Subscribe(this, &TournamentRewardStateUiView::FireContinueButtonEvent));
    subscriptions.push_back(placementDirector->OnStopped.Subscribe(
        [this]
        {
            if (!artifactTimelines->Directors.empty())
                artifactsMeltdownDirector->PlayFromStart();
        }));
}

void TournamentRewardStateUiView::Initialize(const Data::TournamentRewardStateViewData& data)
{
    placementText->SetText(data.PlacementText);
    playerHero->SetCharacter(QString::fromStdString(data.HeroId));
    victory->SetActive(data.PlayerWon);
    placementDirector->MuteTrack(data.PlayerWon ? DefeatTrackName : VictoryTrackName);

    const auto coins = static_cast<float>(data.ResultRewardAmount.value_or(0));
    rewardPanel->SetActive(data.ResultRewardAmount.has_value());
    placementCoins->FinalValue = coins;
    artifactCoins->StartValue = coins;
    artifactCoins->FinalValue = coins + static_cast<float>(data.ArtifactMeltdownRewardAmount);
    for (const AssetReference& icon : data.ArtifactIcons)
    {
        auto& artifact = Host::LoadView<MeltingArtifactUiView>(*artifactUiViewPrefab, *artifactSpots);
        artifact.SetIcon(icon);
        artifactTimelines->Directors.emplace_back(&artifact.MeltdownDirector());
    }
}

void TournamentRewardStateUiView::FireContinueButtonEvent()
{
    for (Host::Director* part : {placementDirector, artifactsMeltdownDirector})
        if (part->IsPlaying())
            return part->SetTime(part->Duration());
    OnContinueButton.Raise();
}

void TournamentRewardStateUiView::UpdateCoinsAwardedText(float coinsAwarded)
{
    coinsAwardedText->SetText(Format("+{0}", std::lround(coinsAwarded)));
}

}
