#include "Tovrask.Bravadon.Views/Challenges/ChallengeUiViews.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void FriendlyChallengeCreativeUiView::SetUp(const FriendlyChallengeSelectionViewData& data)
{
    titleText->SetText(data.TitleText);
    descriptionText->SetText(data.DescriptionText);
    winRatioText->SetText(data.WinRatioText);
    ShowSprite(*gameModeImage, data.MainGameModeSprite);
    setProperty("isChosen", data.IsSelected);
}

FriendlyChallengeCreativeUiView& FriendlyChallengeSelectionStateUiView::AddCard(
    const FriendlyChallengeSelectionViewData& data)
{
    auto& card = Host::LoadView<FriendlyChallengeCreativeUiView>(*creativeUiViewPrefab, *gameModeHolder);
    card.SetUp(data);
    if (const QQuickItem* const first = gameModeHolder->childItems().front(); first != &card)
        card.stackBefore(first);
    return card;
}

void FriendlyChallengeSettingsRowUiView::SetUp(const Data::FriendlyChallengeSettingsSelectionRowData& data)
{
    title->SetText(data.Title);
    const double buttonWidth = buttonHolder->width() / static_cast<double>(data.SettingsOptions.size());
    for (const int option : data.SettingsOptions)
    {
        auto& button = Host::LoadView<ButtonComponent>(*buttonPrefab, *buttonHolder);
        button.setWidth(buttonWidth);
        // A number of rounds is shown as the number of wins that a player needs, such as 2 wins for 3 rounds.
        const int shownNumber = data.IsChampionCountRow ? option : (option + 1) / 2;
        button.SetText(std::to_string(shownNumber));
        button.OnClicked.Add([this, index = static_cast<int>(cachedButtons.size())] { ActivateButton(index); });
        cachedButtons.push_back(&button);
    }
    ActivateButton(0);
}

void FriendlyChallengeSettingsRowUiView::ActivateButton(int sequenceNumber)
{
    chosen = sequenceNumber;
    for (ButtonComponent* button : cachedButtons)
        button->setProperty("isChosen", button == At(cachedButtons, chosen));
}

void FriendlyChallengeSettingsStateUiView::SetUp(const std::string& title, const AssetReference& mainGameModeSprite)
{
    titleText->SetText(title);
    ShowSprite(*creativeImage, mainGameModeSprite);
}

void FriendlyChallengeSentStateUiView::Setup(const FriendlyChallengeSentViewData& data)
{
    titleText->SetText(data.TitleText);
    userAvatarNameUiView->Initialize(data.UserAvatarNameData);
    friendAvatarNameUiView->Initialize(data.FriendAvatarNameData);
    tournamentPauseFooter->SetActive(data.ShowTournamentPauseFooter);
}

void FriendlyChallengeRequestStateUiView::SetLoaderActive(bool isActive)
{
    loaderHolder->SetActive(isActive);
    contentHolder->SetActive(!isActive);
}

void FriendlyChallengeRequestStateUiView::UpdateView(const FriendlyChallengeRequestViewData& data)
{
    descriptionText->SetText(data.DescriptionText);
    challengeTitleText->SetText(data.ChallengeTitleText);
    challengeSettingsText->SetText(data.ChallengeSettingsText);
    ShowSprite(*challengeImage, data.ChallengeSprite);
    tournamentTextHolder->SetActive(data.ShowTournamentTexts);
}

}
