#include "Tovrask.Bravadon.Views/Profile/PlayerProfileSections.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Localization/PercentageText.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void PlayerProfileScrollableUiView::SetPage(const std::string& title, int index, int count)
{
    titleText->SetText(title);
    leftArrowButton->SetActive(count > 1);
    rightArrowButton->SetActive(count > 1);
    page = index;
    pageCount = count;
    Q_EMIT pageChanged();
}

void PlayerProfileScrollableUiView::OnCreated()
{
    leftArrowButton->OnClicked.Add([this] { OnSwitchRequested.Raise(false); });
    rightArrowButton->OnClicked.Add([this] { OnSwitchRequested.Raise(true); });
}

void PlayerProfileStatisticsModeUiView::SetUp(
    const Data::PlayerProfileCasualGameModeData& mode, const Data::PlayerProfileNavigationVisualizerData& pages)
{
    pager->SetPage(mode.Title, pages.CurrentGameModeIndex, pages.TotalNumberOfGameModes);
    tournamentsPlayed->SetText(std::to_string(mode.TournamentsPlayedCount));
    winRate->SetText(Localization::GetPercentageText(mode.WinRatePercentage));
    winAmount->SetText(std::to_string(mode.BattlesWonCount));
    totalBattles->SetText(std::to_string(mode.TotalBattlesCount));
}

void PlayerProfileMostUsedUiView::SetUp(const Data::MostUsedItemViewData& item)
{
    image->SetActive(item.Icon.RuntimeKeyIsValid());
    ShowSprite(*image, item.Icon);
    nameText->SetText(item.Name);
    rarityColor = ToQt(item.RarityColor);
    Q_EMIT itemChanged();
}

void PlayerProfileGameProgressUiView::SetUpGameProgressSection(const Data::PlayerProfileGameProgressData& progress)
{
    heroStatistics->SetText(Format("{0}/{1}", progress.HeroesFound, progress.HeroesAll));
    championsStatistics->SetText(Format("{0}/{1}", progress.ChampionsFound, progress.ChampionsAll));
    artifactStatistics->SetText(Format("{0}/{1}", progress.ArtifactsFound, progress.ArtifactsAll));
    championsDefeated->SetText(std::to_string(progress.ChampionsDefeated));
    heroesDefeated->SetText(std::to_string(progress.HeroesDefeated));
}

void PlayerProfileGameProgressUiView::SetUpMostUsedSection(const Data::MostUsedViewData& mostUsed)
{
    mostUsedChampion->SetUp(mostUsed.Champion);
    mostUsedHero->SetUp(mostUsed.Hero);
    mostUsedArtifact->SetUp(mostUsed.Artifact);
}

void PlayerProfileFormationsUiView::SetUpChampions(
    const std::vector<Data::ChampionPanelCardData>& cards, const std::string& caption, int index, int count)
{
    pager->SetPage(caption, index, count);

    while (std::ssize(places) < totalNumberOfChampionPlaces)
        places.push_back(&Host::LoadView<ButtonComponent>(*championPlacePrefab, *championHolder));
    championClicks.clear();
    for (size_t place = 0; place < places.size(); place++)
    {
        auto& card = Need(places[place]->Find<ChampionCardInstanceUiView>());
        card.SetActive(place < cards.size());
        places[place]->SetEnabled(card.IsActive());
        if (!card.IsActive())
            continue;

        card.SetData(cards[place]);
        card.SetProgressBarVisible(false);
        championClicks.push_back(places[place]->OnClicked.Subscribe([this, champion = cards[place].ChampionPanelData]
            { OnChampionClicked.Raise(champion.ChampionId(), champion.Level); }));
    }

    for (int deck = static_cast<int>(decks.size()); deck < count; deck++)
    {
        decks.push_back(&Host::LoadView<ButtonComponent>(*armyDeckCellPrefab, *buttonHolder));
        decks.back()->SetText(std::to_string(deck + 1));
        decks.back()->OnClicked.Add([this, deck] { OnFormationClicked.Raise(deck); });
    }
    for (int deck = 0; deck < std::ssize(decks); deck++)
    {
        decks[deck]->SetActive(deck < count);
        decks[deck]->SetLook(deck == index ? ButtonComponent::Green : ButtonComponent::Purple);
    }
}

}
