#include "Tovrask.Bravadon.Views/Leagues/LeagueCollectionStateUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Audio/AudioManager.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

// the time between two rows, even if no league was unlocked
constexpr TimeSpan UnlockLeagueTimerOffset = TimeSpan::FromSeconds(0.05);

}

void LeagueCollectionEntryInstanceUiView::SetData(const Data::LeagueCollectionEntryData& entry)
{
    // The template of a hero, a champion or an artifact has only some of these parts.
    if (icon)
        ShowSprite(*icon, entry.Icon);
    if (nameText)
        nameText->SetText(entry.IsLocked() ? "" : entry.Name);
    if (hero)
        hero->Initialize(entry.Hero.value());
    if (card)
        card->SetData(entry.Card.value());
    isObtained = entry.IsObtained();
    Q_EMIT statusChanged();
}

void LeagueCollectionSectionUiView::CreateEntries(std::vector<Data::LeagueCollectionEntryData> data, bool playsUnlock)
{
    entries = std::move(data);
    SetActive(!entries.empty());
    const auto obtained = std::ranges::count_if(entries, &Data::LeagueCollectionEntryData::IsObtained);
    countText->SetText(std::to_string(obtained) + "/" + std::to_string(entries.size()));
    AddRow(/*first=*/0, playsUnlock);
}

// Adds one row at a time, because all rows at once would make the first frame long. The pause between two rows is the
// same whether the unlock animation plays or not.
void LeagueCollectionSectionUiView::AddRow(size_t first, bool playsUnlock)
{
    const size_t end = std::min(entries.size(), first + static_cast<size_t>(entriesPerRow));
    for (size_t index = first; index < end; index++)
    {
        auto* view = &Host::LoadView<LeagueCollectionEntryInstanceUiView>(*entryPrefab, *holder);
        view->SetData(entries[index]);
        view->OnEntryClick().Add([this, index, view] { OnEntryClicked.Raise(entries[index], *view); });
        if (playsUnlock)
            view->OnLeagueUnlocked(unlockDelay);
    }
    if (end < entries.size())
        nextRowTimer = MainLoop::After(UnlockLeagueTimerOffset, [this, end, playsUnlock] { AddRow(end, playsUnlock); });
}

void LeagueCollectionStateUiView::SetData(const Data::LeagueCollectionViewData& league)
{
    titleText->SetText(league.TitleText);
    unlockText->SetText(league.UnlockText);
    prestigeRequiredText->SetText(league.PrestigeAmount);
    ShowSprite(*landmark, league.Landmark);
    isLeagueLocked = league.IsLeagueLocked;
    Q_EMIT leagueChanged();

    heroes->CreateEntries(league.Heroes, league.TriggerLeagueUnlocked);
    champions->CreateEntries(league.Champions, league.TriggerLeagueUnlocked);
    artifacts->CreateEntries(league.Artifacts, league.TriggerLeagueUnlocked);
    if (league.TriggerLeagueUnlocked)
        Audio::AudioManager::PlayOneShot(league.LeagueUnlockedAudio);
}

}
