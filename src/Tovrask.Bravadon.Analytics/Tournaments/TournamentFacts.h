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
struct ArmyCharacterData;
struct TournamentData;
}

namespace Tovrask::Bravadon::Networking
{
struct SocialTournamentParams;
struct SocialUserData;
}

// Data that the analytics events of rounds and of whole tournaments have in common.
namespace Tovrask::Bravadon::Analytics
{

enum class TournamentKind
{
    Classic,
    Event,
    Guild,
    Social, // against a friend
};

TournamentKind GetTournamentKind(const Controllers::Context& context); // the kind of the current tournament

const Data::TournamentData& GetCurrentTournament(const Controllers::Context& context); // throws if there is none
std::optional<std::string> GetCurrentBattleText(const Controllers::Context& context);  // for example "3"

// Returns the first parameter of the analytics events: the id of the tournament's hero, event or challenge. Null for
// guild tournaments.
std::optional<std::string> GetSubjectId(const Controllers::Context& context, TournamentKind kind);
// Returns how many tournaments the player has begun and not forfeited. Against friends, only tournaments of this type
// count.
int GetTournamentsPlayed(const Controllers::Context& context, TournamentKind kind, const std::string& tournamentTypeId);
int GetCurrentModeTournamentsPlayed(const Controllers::Context& context);

List<std::string> GetGuildConditions(const Data::TournamentData& tournament); // without the modifier for the army size
std::string GetGuildId(const Controllers::Context& context);                  // empty if the player is in no guild
// Returns the parameters of the current challenge between friends. Throws if there is no challenge.
const Networking::SocialTournamentParams& GetChallenge(const Controllers::Context& context);
Ref<Schema::SocialTournamentSettingsData> GetChallengeSettings(const Controllers::Context& context);
// null if `user` is null
Ref<Schema::PlayerDescriptionEventData> GetPlayerDescription(const Networking::SocialUserData* user);

List<std::string> GetCharacterIds(const List<Ref<Data::ArmyCharacterData>>& characters);

const BackendConfigs::RankedSeasonBackendConfig* TryGetRankedSeason(const Controllers::Context& context);
Ref<Schema::RankStatsData> GetRankStats(const Controllers::Context& context);          // the rank and the season's id
Ref<Schema::RankStatsData> GetRankStatsWithDates(const Controllers::Context& context); // also the season's dates

}
