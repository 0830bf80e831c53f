#include "Tovrask.Bravadon.Data/PlayerUserData.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Avatars/AvatarData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Chests/DailyChestData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/GameModes/GameModesData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Matchmaking/MatchmakingData.h"
#include "Tovrask.Bravadon.Data/News/NewsData.h"
#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/RewardTrack/RewardTrackData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOffersStateData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/TokenShop/TokenShopData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"

namespace Tovrask::Bravadon::Data
{

RECORD(PlayerUserData, Record,
    FIELD(User),
    FIELD(AppUsage),
    FIELD(Currencies),
    FIELD(League),
    FIELD(RewardTrack),
    FIELD(UnlockedChampionLevels),
    FIELD(Champions),
    FIELD(ChampionStatistics),
    FIELD(UnlockedHeroLevels),
    FIELD(Heroes),
    FIELD(HeroStatistics),
    FIELD(UnlockedAvatars),
    FIELD(UnlockedAvatarFrames),
    FIELD(NumberOfChestsOpened),
    FIELD(Army),
    FIELD(ArmyDecksRepository),
    FIELD(Tournaments),
    FIELD(Statistics),
    FIELD(Social),
    FIELD(SelectedTournamentTypeId),
    FIELD(Quests),
    FIELD(Settings),
    FIELD(IsBattleSpeedUpActive),
    FIELD(SelectedSpeedupFactor),
    FIELD(LastBattleOrMatchmakingDate),
    FIELD(Tutorial),
    FIELD(Onboarding),
    FIELD(DailyChest),
    FIELD(NextDailyRewardResetTime),
    FIELD(NextWeeklyResetTime),
    FIELD(Notifications),
    FIELD(DailyDeals),
    FIELD(BattlePass),
    FIELD(News),
    FIELD(Matchmaking),
    FIELD(RateThisApp),
    FIELD(BattleHubHintsShown),
    FIELD(HasPreRegistrationReward),
    FIELD(LastAppVersion),
    FIELD(SpecialOffers),
    FIELD(Maintenance),
    FIELD(LastScreenStateData),
    FIELD(RankedMode),
    FIELD(UnlockedUnlockablesIdList),
    FIELD(GameModesData),
    FIELD(Events),
    FIELD(Vault),
    FIELD(TokenShopData),
    FIELD(AppliedAdjustment),
    FIELD(SpeechDialogQueue),
    FIELD(LastNewRecruitSeen))

void DebugData::AddConfigurationValidationFailMessage(std::string_view message)
{
    configurationValidationFailMessage += "\n";
    configurationValidationFailMessage += message;
}

Ref<RankData> PlayerUserData::ClassicRank() const { return RankedMode->ClassicRank; }

bool PlayerUserData::IsEliminated() const { return Army->Hero->HealthRatio <= 0; }

Ref<TournamentData> PlayerUserData::CurrentTournament() const
{
    return IsInTournament() ? Tournaments.back() : nullptr;
}

bool PlayerUserData::WonLastBattle() const
{
    const auto& battles = CurrentTournament()->Battles;
    return !battles.empty() && battles.back()->Result == BattleResult::Won;
}

std::string PlayerUserData::TournamentTypeId() const
{
    const Ref<TournamentData> tournament = CurrentTournament();
    const bool hasOwnType = tournament && tournament->Parameters && !tournament->Parameters->TournamentTypeId.empty();
    return hasOwnType ? tournament->Parameters->TournamentTypeId : SelectedTournamentTypeId;
}

Ref<ArmyDeckData> PlayerUserData::ArmyDecks() const
{
    return ArmyDecksRepository->ArmyDecks.At(ArmyDecksRepository->SelectedId);
}

int PlayerUserData::NumberOfTournamentsPlayed() const { return Statistics->GlobalStatistics->TournamentsPlayed; }

void PlayerUserData::SetNumberOfTournamentsPlayed(int count)
{
    Statistics->GlobalStatistics->TournamentsPlayed = count;
}

}
