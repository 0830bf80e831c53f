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

// Limits the prestige points to one point below the league's end. The end itself would also belong to the league.
void KeepPrestigeWithinLeague(PlayerUserDocument& document, const UpgradeSources& sources)
{
    CurrencyValueDocument* prestige = FindPrestigePoints(document, sources.catalogs);
    const int end = document.LeagueDocument ? document.LeagueDocument->LeagueEndPrestigePoints : 0;
    const bool hasEnd = end > 0;
    if (!prestige || !hasEnd || prestige->Balance < end)
        return;

    prestige->Balance = end - 1;
    prestige->CumulativeCredit = prestige->Balance; // The balance is the credit minus the debit.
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

// Returns the hero of the main deck's selected army, or null.
Ref<HeroDocument> FindMainHero(const PlayerUserDocument& document)
{
    const Ref<ArmyDeckDocument> deck = FindDeck(document, "main");
    if (!deck || static_cast<size_t>(deck->SelectedDeckIndex) >= deck->Decks.size()) // also true for a negative index
        return nullptr;

    const Ref<ArmyDocument>& army = deck->Decks[deck->SelectedDeckIndex];
    return army ? army->Hero : nullptr;
}

template<class Character>
void RemoveUnobtained(List<Ref<Character>>& characters, const Map<std::string, Ref<CharacterLevelDocument>>& levels)
{
    characters.RemoveIf([&](const auto& character) { return character && !IsObtained(levels, character->Id); });
}

// Removes the champions that the player does not have. A hero that the player does not have is replaced, because an
// army needs a hero.
void RemoveUnobtainedCharacters(ArmyDocument& army, const PlayerUserDocument& player, const std::string& newHeroId)
{
    if (army.Hero && !IsObtained(player.UnlockedHeroLevels, army.Hero->Id))
        army.Hero->Id = newHeroId;
    RemoveUnobtained(army.Champions, player.UnlockedChampionLevels);
}

// In old versions, the armies for guild tournaments could contain characters that the player does not have.
void CorrectGuildDeck(PlayerUserDocument& document, const UpgradeSources&)
{
    const Ref<ArmyDeckDocument> guildDeck = FindDeck(document, "guild");
    const Ref<HeroDocument> mainHero = FindMainHero(document);
    if (!guildDeck || !mainHero)
        return;

    for (const auto& army : WithoutNulls(guildDeck->Decks))
        RemoveUnobtainedCharacters(*army, document, mainHero->Id);
}

// ---- 1.5.2 ----

// A tournament without opponents is broken. If the player has such a tournament, all tournaments are removed.
void RemoveBrokenTournaments(PlayerUserDocument& document, const UpgradeSources&)
{
    const auto hasNoOpponents = [](const auto& tournament) { return tournament->Opponents.empty(); };
    if (!std::ranges::any_of(WithoutNulls(document.Tournaments), hasNoOpponents))
        return;

    document.Tournaments = nullptr;
    if (document.ArmyDecksRepository)
        document.ArmyDecksRepository->SelectedId = "main"; // The selected deck may belong to a removed tournament.
}

// ---- 1.5.10 ----

// While the guild's deck is selected, the current army also belongs to this deck.
void CorrectGuildArmy(PlayerUserDocument& document, const UpgradeSources&)
{
    const Ref<ArmyDecksDocument>& decks = document.ArmyDecksRepository;
    const bool isGuildArmy = decks && decks->SelectedId == "guild" && FindDeck(document, "guild");
    const Ref<HeroDocument> mainHero = FindMainHero(document);
    if (isGuildArmy && mainHero && document.Army)
        RemoveUnobtainedCharacters(*document.Army, document, mainHero->Id);
}

// In old versions, guild tournaments could offer characters that the player does not have.
void CorrectGuildTournaments(PlayerUserDocument& document, const UpgradeSources&)
{
    for (const auto& tournament : WithoutNulls(document.Tournaments))
    {
        const Ref<TournamentParametersDocument>& parameters = tournament->Parameters;
        if (!parameters || parameters->TournamentTypeId != "classicGuild" || !parameters->CustomArmyCollection)
            continue;

        RemoveUnobtained(parameters->CustomArmyCollection->Heroes, document.UnlockedHeroLevels);
        RemoveUnobtained(parameters->CustomArmyCollection->Champions, document.UnlockedChampionLevels);
    }
}

// ---- 2.0.0 ----

void GiveStartingHero(PlayerUserDocument& document, const UpgradeSources&)
{
    std::string& hero = GetOrCreate(document.Tutorial).StartingHero;
    if (hero.empty())
        hero = "EmpireHero";
}

// The prologue is new. Players that already have a league skip the prologue. They also skip the introductions that
// would start in their leagues.
void FinishPrologue(PlayerUserDocument& document, const UpgradeSources& sources)
{
    constexpr int NumberOfPrologueStages = 7;
    constexpr int ArmySizeAfterPrologue = 4;
    if (!document.LeagueDocument || document.LeagueDocument->UnlockedLeagues.empty())
        return;

    OnboardingDocument& onboarding = GetOrCreate(document.Onboarding);
    for (const Config::OnboardingStepCatalogEntry* step : Need(sources.catalogs.OnboardingStepsCatalog).entries)
        if (step->unlockAtLeague && document.LeagueDocument->UnlockedLeagues.Contains(step->unlockAtLeague->id))
            onboarding.DoneOnboardingSteps.Add(step->id);

    onboarding.PrologueStage = NumberOfPrologueStages; // PrologueStage is the number of stages won.
    onboarding.UnlockedArmySize = ArmySizeAfterPrologue;
    onboarding.HasSeenUnlockedPvp = true;
}

static_assert(static_cast<int>(Data::PrologueTutorialStep::FinishTutorial) == 90,
    "Saved players contain this number, so it must not change.");

// The prologue replaces the old tutorial. Only players that have never played must play the prologue.
void SkipOrStartPrologue(PlayerUserDocument& document, const UpgradeSources&)
{
    const GeneralStatisticsDocument* statistics =
        document.Statistics ? document.Statistics->GlobalStatistics.Get() : nullptr;
    const bool hasPlayed =
        GetOrCreate(document.Tutorial).DoneTutorialSteps > 0 || (statistics && statistics->TournamentsPlayed > 0);
    if (!hasPlayed)
    {
        document.User = nullptr; // A document without a user is loaded as a new player.
        return;
    }
    GetOrCreate(document.Onboarding).CurrentPrologueStep = static_cast<int>(Data::PrologueTutorialStep::FinishTutorial);
}

}

std::vector<StorageUpgradeEntry> GetLastUpgrades()
{
    return {
        {"1.5.0", {UnlockGuilds, KeepPrestigeWithinLeague}},
        {"1.5.1", {CorrectGuildDeck}},
        {"1.5.2", {RemoveBrokenTournaments}},
        {"1.5.10", {CorrectGuildDeck, CorrectGuildArmy, CorrectGuildTournaments}},
        {"2.0.0", {GiveStartingHero, FinishPrologue, SkipOrStartPrologue}},
    };
}

}
