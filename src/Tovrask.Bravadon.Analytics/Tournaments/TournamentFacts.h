#pragma once

#include "Tovrask.Bravadon.Analytics/Schema/BattleRecords.h"

namespace Tovrask::Bravadon::Analytics::Schema
{
struct PlayerDescriptionEventData;
}

namespace Tovrask::Bravadon::BackendConfigs
{
struct RankedSeasonBackendConfig;
}

namespace Tovrask::Bravadon::Controllers
{
struct Context;
}

namespace Tovrask::Bravadon::Data
{
struct TournamentData;
}

namespace Tovrask::Bravadon::Networking
{
struct SocialUserData;
}

// What the events of rounds and of whole tournaments have in common.
namespace Tovrask::Bravadon::Analytics
{

enum class TournamentKind
{
    Classic,
    Event,
    Guild,
    Social, // against a friend
};

TournamentKind GetTournamentKind(const Controllers::Context& context); // of the current tournament

const Data::TournamentData& GetCurrentTournament(const Controllers::Context& context); // Throws without one.
std::optional<std::string> GetCurrentBattleText(const Controllers::Context& context);  // "3"

// The first parameter: the hero, the event or the challenge that the tournament is about. Guild tournaments have none.
std::optional<std::string> GetSubject(const Controllers::Context& context, TournamentKind kind);
// Tournaments that the player has begun and not forfeited. Against friends only those of the type.
int GetTournamentsPlayed(const Controllers::Context& context, TournamentKind kind, const std::string& tournamentTypeId);
int GetCurrentModeTournamentsPlayed(const Controllers::Context& context);

List<std::string> GetGuildConditions(const Data::TournamentData& tournament); // without the size of the army
std::string GetGuildId(const Controllers::Context& context);                  // Empty outside a guild.
Ref<Schema::SocialTournamentSettingsData> GetChallengeSettings(const Controllers::Context& context);
Ref<Schema::PlayerDescriptionEventData> GetPlayerDescription(const Networking::SocialUserData* user); // Null for null.

const BackendConfigs::RankedSeasonBackendConfig* TryGetRankedSeason(const Controllers::Context& context);
Ref<Schema::RankStatsData> GetRankStats(const Controllers::Context& context);          // the rank and the season's id
Ref<Schema::RankStatsData> GetRankStatsWithDates(const Controllers::Context& context); // also how long the season lasts

}
