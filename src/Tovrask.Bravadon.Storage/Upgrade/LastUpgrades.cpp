#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"
#include "Tovrask.Bravadon.Data/Onboarding/PrologueTutorialStep.h"
#include "Tovrask.Bravadon.Storage/Upgrade/PlayerDocumentUpgraders.h"

namespace Tovrask::Bravadon::Storage
{

namespace
{

// ---- 1.5.0 ----

void UnlockGuilds(PlayerUserDocument& document, const UpgradeSources& sources)
{
    constexpr int NeededPrestigePoints = 800;
    const CurrencyValueDocument* prestige = FindPrestigePoints(document, sources.catalogs);
    if (prestige && prestige->Balance >= NeededPrestigePoints)
        document.UnlockedUnlockablesIdList.Add(Need(Need(sources.catalogs.UnlockablesCatalog).guilds).id);
}

// The limit is one point below the league's end, although the end itself still belongs to the league.
void KeepPrestigeWithinLeague(PlayerUserDocument& document, const UpgradeSources& sources)
{
    CurrencyValueDocument* prestige = FindPrestigePoints(document, sources.catalogs);
    const int end = document.LeagueDocument ? document.LeagueDocument->LeagueEndPrestigePoints : 0;
    if (!prestige || end <= 0 || prestige->Balance < end)
        return;

    prestige->Balance = end - 1;
    prestige->CumulativeCredit = end - 1;
    prestige->CumulativeDebit = 0;
}

// ---- 1.5.1, repeated in 1.5.10 ----

bool IsObtained(const Map<std::string, Ref<CharacterLevelDocument>>& levels, std::string_view id)
{
    const auto* level = levels.TryGet(id);
    return level && *level && (*level)->Level > 0;
}

Ref<ArmyDeckDocument> FindDeck(const PlayerUserDocument& document, std::string_view id)
{
    const auto* deck = document.ArmyDecksRepository ? document.ArmyDecksRepository->ArmyDecks.TryGet(id) : nullptr;
    return deck ? *deck : nullptr;
}

// Returns the hero of the main deck's selected army.
Ref<HeroDocument> FindOwnHero(const PlayerUserDocument& document)
{
    const Ref<ArmyDeckDocument> deck = FindDeck(document, "main");
    if (!deck || static_cast<size_t>(deck->SelectedDeckIndex) >= deck->Decks.size()) // also true for a negative index
        return nullptr;

    const Ref<ArmyDocument>& army = deck->Decks[deck->SelectedDeckIndex];
    return army ? army->Hero : nullptr;
}

template<class Character>
void RemoveForeign(List<Ref<Character>>& characters, const Map<std::string, Ref<CharacterLevelDocument>>& ownLevels)
{
    characters.RemoveIf([&](const auto& character) { return character && !IsObtained(ownLevels, character->Id); });
}

void RemoveForeignCharacters(ArmyDocument& army, const PlayerUserDocument& owner, const std::string& ownHeroId)
{
    if (army.Hero && !IsObtained(owner.UnlockedHeroLevels, army.Hero->Id))
        army.Hero->Id = ownHeroId;
    RemoveForeign(army.Champions, owner.UnlockedChampionLevels);
}

void CleanGuildDeck(PlayerUserDocument& document, const UpgradeSources&)
{
    const Ref<ArmyDeckDocument> deck = FindDeck(document, "guild");
    const Ref<HeroDocument> ownHero = FindOwnHero(document);
    if (deck && ownHero)
        for (const auto& army : Present(deck->Decks))
            RemoveForeignCharacters(*army, document, ownHero->Id);
}

// ---- 1.5.2 ----

// If one tournament has no opponents, all tournaments are dropped. The selected deck may belong to one of them, so the
// main deck is selected.
void DropBrokenTournaments(PlayerUserDocument& document, const UpgradeSources&)
{
    const auto tournaments = Present(document.Tournaments);
    if (std::all_of(tournaments.begin(), tournaments.end(), [](const auto& one) { return !one->Opponents.empty(); }))
        return;

    document.Tournaments = nullptr;
    if (document.ArmyDecksRepository)
        document.ArmyDecksRepository->SelectedId = "main";
}

// ---- 1.5.10 ----

void CleanGuildArmy(PlayerUserDocument& document, const UpgradeSources&)
{
    const Ref<ArmyDecksDocument>& decks = document.ArmyDecksRepository;
    const bool isGuildArmy = decks && decks->SelectedId == "guild" && FindDeck(document, "guild");
    const Ref<HeroDocument> ownHero = FindOwnHero(document);
    if (isGuildArmy && ownHero && document.Army)
        RemoveForeignCharacters(*document.Army, document, ownHero->Id);
}

void CleanGuildTournaments(PlayerUserDocument& document, const UpgradeSources&)
{
    for (const auto& tournament : Present(document.Tournaments))
    {
        const Ref<TournamentParametersDocument>& parameters = tournament->Parameters;
        if (!parameters || parameters->TournamentTypeId != "classicGuild" || !parameters->CustomArmyCollection)
            continue;

        RemoveForeign(parameters->CustomArmyCollection->Heroes, document.UnlockedHeroLevels);
        RemoveForeign(parameters->CustomArmyCollection->Champions, document.UnlockedChampionLevels);
    }
}

// ---- 2.0.0 ----

void GiveStartingHero(PlayerUserDocument& document, const UpgradeSources&)
{
    std::string& hero = GetOrCreate(document.Tutorial).StartingHero;
    if (hero.empty())
        hero = "EmpireHero";
}

void FinishPrologue(PlayerUserDocument& document, const UpgradeSources& sources)
{
    constexpr int PrologueStages = 7;
    constexpr int ArmySizeAfterPrologue = 4;
    if (!document.LeagueDocument || document.LeagueDocument->UnlockedLeagues.empty())
        return;

    OnboardingDocument& onboarding = GetOrCreate(document.Onboarding);
    for (const Config::OnboardingStepCatalogEntry* step : Need(sources.catalogs.OnboardingStepsCatalog).entries)
        if (step->unlockAtLeague && document.LeagueDocument->UnlockedLeagues.Contains(step->unlockAtLeague->id))
            onboarding.DoneOnboardingSteps.Add(step->id);

    onboarding.PrologueStage = PrologueStages;
    onboarding.UnlockedArmySize = ArmySizeAfterPrologue;
    onboarding.HasSeenUnlockedPvp = true;
}

static_assert(static_cast<int>(Data::PrologueTutorialStep::FinishTutorial) == 90,
    "Saved players contain this number, so it must not change.");

// Players without any tutorial step or tournament start again with the prologue. For this, the user is removed, because
// a document without a user is loaded as a new player.
void SkipTutorialOrBeginAnew(PlayerUserDocument& document, const UpgradeSources&)
{
    const GeneralStatisticsDocument* statistics =
        document.Statistics ? document.Statistics->GlobalStatistics.Get() : nullptr;
    const bool hasPlayed =
        GetOrCreate(document.Tutorial).DoneTutorialSteps > 0 || (statistics && statistics->TournamentsPlayed > 0);
    if (hasPlayed)
        GetOrCreate(document.Onboarding).CurrentPrologueStep =
            static_cast<int>(Data::PrologueTutorialStep::FinishTutorial);
    else
        document.User = nullptr;
}

}

std::vector<StorageUpgradeEntry> GetLastUpgrades()
{
    return {
        {"1.5.0", {UnlockGuilds, KeepPrestigeWithinLeague}},
        {"1.5.1", {CleanGuildDeck}},
        {"1.5.2", {DropBrokenTournaments}},
        {"1.5.10", {CleanGuildDeck, CleanGuildArmy, CleanGuildTournaments}},
        {"2.0.0", {GiveStartingHero, FinishPrologue, SkipTutorialOrBeginAnew}},
    };
}

}
