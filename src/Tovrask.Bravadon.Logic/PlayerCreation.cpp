#include "Tovrask.Bravadon.Logic/PlayerCreation.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/GameModes/GameModesData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Matchmaking/MatchmakingData.h"
#include "Tovrask.Bravadon.Data/News/NewsData.h"
#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/RewardTrack/RewardTrackData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOffersStateData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/TokenShop/TokenShopData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

constexpr const char* StartingLeague = "EmpireLeague";
constexpr const char* StartingDeck = "main";

template<class... Records>
void MakeAll(Ref<Records>&... records)
{
    ((records = New<Records>()), ...);
}

Ref<ArmyDecksData> MakeArmyDecks()
{
    auto deck = New<ArmyDeckData>();
    for (int slot = 0; slot < ArmyDeckData::NumberOfSlots; slot++)
        deck->Decks.Add(New<ArmyData>());

    auto decks = New<ArmyDecksData>();
    decks->ArmyDecks[StartingDeck] = deck;
    decks->SelectedId = StartingDeck;
    return decks;
}

Ref<SettingsData> MakeSettings()
{
    auto settings = New<SettingsData>();
    settings->MusicEnabled = true;
    settings->SfxEnabled = true;
    settings->Quality = New<QualitySettingsData>();
    return settings;
}

}

Ref<PlayerUserData> CreatePlayer(std::string name, std::string appVersion, const ProgressionTables& tables)
{
    auto player = New<PlayerUserData>();
    MakeAll(player->User, player->AppUsage, player->League, player->RewardTrack, player->Army, player->Statistics,
        player->Social, player->Tutorial, player->Onboarding, player->Notifications, player->News, player->Quests,
        player->Matchmaking, player->RateThisApp, player->SpecialOffers, player->Maintenance, player->GameModesData,
        player->RankedMode, player->Events, player->Vault, player->TokenShopData);
    player->User->Name = std::move(name);
    player->LastAppVersion = std::move(appVersion);
    player->ArmyDecksRepository = MakeArmyDecks();
    player->Settings = MakeSettings();
    player->SelectedTournamentTypeId = Need(tables.catalogs.TournamentsCatalog).GetInitialTournamentCatalogEntry().id;

    SetPlayerData(*player, tables.catalogs);
    UnlockLeague(*player, Need(Need(tables.catalogs.LeaguesCatalog).GetEntry(StartingLeague)), tables,
        /*setActive=*/true, /*showShopOfferNotification=*/false);
    return player;
}

std::string GenerateDefaultPlayerName(
    std::string_view gameServicesName, std::string_view translatedPlayer, std::string_view deviceId)
{
    if (!gameServicesName.empty())
        return std::string(gameServicesName);

    std::string name = std::string(translatedPlayer) + " ";
    for (const char letter : deviceId.substr(0, 4))
        name += letter >= 'a' && letter <= 'z' ? static_cast<char>(letter - 'a' + 'A') : letter;
    return name;
}

void SetPlayerData(PlayerUserData& player, const Config::Catalogs& catalogs)
{
    SetAllHeroMaxHealths(player, Need(catalogs.HeroesCatalog));
    AddMissingCurrencies(player, Need(catalogs.CurrenciesCatalog));
}

}
