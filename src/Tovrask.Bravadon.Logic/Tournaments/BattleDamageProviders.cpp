#include "Tovrask.Bravadon.Logic/Tournaments/BattleDamageProviders.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactEffects.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"

#include <cmath>

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

constexpr float LeastHealthRatio = 1e-6f; // Smaller ratios are rounding errors that remain after a deadly hit.

using ArtifactRule = float (*)(const Config::BattleEndDamageBoostArtifactConfig&, int artifactTier, float damage);

float ChangedByArtifacts(
    float damage, const ArmyData& army, const Config::ArtifactsCatalog& artifacts, ArtifactRule rule)
{
    for (const Ref<ArtifactData>& artifact : army.Artifacts)
    {
        const Config::ArtifactsCatalogEntry& entry = Need(artifacts.GetEntry(artifact->Id));
        const auto* boost = dynamic_cast<const Config::BattleEndDamageBoostArtifactConfig*>(entry.effectConfig);
        const int tier = boost ? entry.Specification().GetArtifactTier(artifact->Count) : 0;
        if (tier > 0)
            damage = rule(*boost, tier, damage);
    }
    return damage;
}

// Returns a fixed damage. The surviving champions add nothing to it.
RoundDamageData DamageWithoutPoints(const BattleDamageProviderParameters& battleOutcome, float finalDamage)
{
    RoundDamageData damage;
    damage.FinalDamage = finalDamage;
    for (const auto& [champion, points] : battleOutcome.AliveChampionsDamage)
        damage.ChampionToDamage[champion] = 0;
    return damage;
}

void ApplyDamageToOpponent(const TournamentData& tournament, const TournamentOpponentMatchResult& matchResult)
{
    const Ref<TournamentOpponentData> opponent = GetOpponentById(tournament, matchResult.PlayerId);
    if (!opponent)
        throw ArgumentException(Format("Opponent with id {0} could not be found in the list of current tournament "
                                       "opponents.",
                                    matchResult.PlayerId),
            "PlayerId");

    const int round = tournament.NumberOfCurrentRound;
    HeroData& hero = *GetHeroForRound(*opponent, round);
    DamageHero(hero, matchResult.Damage);
    // Each round has its own copy of the hero, so the later copies get the same health.
    for (int later = round + 1; std::cmp_less_equal(later, opponent->Battles.size()); later++)
        if (const Ref<HeroData> laterHero = GetHeroForRound(*opponent, later))
            laterHero->HealthRatio = hero.HealthRatio;
    opponent->NumberOfLastPlayedBattle = tournament.NumberOfCurrentBattle;
}

}

RoundDamageData ClassicBattleDamageProvider::GetBattleDamage(const BattleDamageProviderParameters& battleOutcome) const
{
    constexpr int HeroPoints = 1;
    int points = HeroPoints;
    for (const auto& [champion, championPoints] : battleOutcome.AliveChampionsDamage)
        points += championPoints;

    const auto total = static_cast<float>(battleOutcome.NumberOfCurrentBattle * points);
    const float boosted = ChangedByArtifacts(total, battleOutcome.WinnerArmy, artifacts, ModifyHeroDealDamage);
    const float defended = ChangedByArtifacts(boosted, battleOutcome.LoserArmy, artifacts, ModifyHeroReceiveDamage);
    return {
        .HeroDamage = HeroPoints,
        .BoostedDamage = boosted - total,
        .DefendedDamage = defended - boosted,
        .RoundDamageMultiplier = static_cast<float>(battleOutcome.NumberOfCurrentBattle),
        .FinalDamage = defended,
        .ChampionToDamage = battleOutcome.AliveChampionsDamage,
    };
}

RoundDamageData SingleBattleBattleDamageProvider::GetBattleDamage(
    const BattleDamageProviderParameters& battleOutcome) const
{
    return DamageWithoutPoints(battleOutcome, battleOutcome.LoserArmy.Hero->Health());
}

RoundDamageData LivesBattleDamageProvider::GetBattleDamage(const BattleDamageProviderParameters& battleOutcome) const
{
    const float life = battleOutcome.LoserArmy.Hero->MaxHealth / static_cast<float>(numberOfLives);
    return DamageWithoutPoints(battleOutcome, std::ceil(life));
}

RoundDamageData GauntletBattleDamageProvider::GetBattleDamage(const BattleDamageProviderParameters& battleOutcome) const
{
    return battleOutcome.PlayerWon ? SingleBattleBattleDamageProvider().GetBattleDamage(battleOutcome)
                                   : playerDamageProvider->GetBattleDamage(battleOutcome);
}

void DamageHero(HeroData& hero, float damage)
{
    const float taken = std::min(damage, hero.Health());
    hero.HealthRatio = hero.MaxHealth > 0 ? (hero.Health() - taken) / hero.MaxHealth : 0;
    if (hero.HealthRatio < LeastHealthRatio)
        hero.HealthRatio = 0; // Such a small remainder is only a rounding error.
    hero.HealthLostInLastBattle = taken;
}

void ApplyDamageToOpponents(
    const PlayerUserData& player, const std::vector<TournamentOpponentMatchResult>& matchResults)
{
    // The round must go on, even if an opponent cannot be found.
    for (const TournamentOpponentMatchResult& matchResult : matchResults)
        Guard([&] { ApplyDamageToOpponent(*player.CurrentTournament(), matchResult); });
}

void ApplyDamageForPlayerMatch(const PlayerUserData& player, bool playerWon, float damage)
{
    DamageHero(*player.Army->Hero, playerWon ? 0 : damage);
    ApplyDamageToOpponents(player, {{player.CurrentTournament()->CurrentOpponent->Id, playerWon ? damage : 0}});
}

}
