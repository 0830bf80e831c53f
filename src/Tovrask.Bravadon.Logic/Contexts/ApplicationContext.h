#pragma once

#include "Tovrask.Bravadon.Logic/Contexts/ServiceOwner.h"

namespace Tovrask::ApplicationEvents
{
class ApplicationEventsDispatcher;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct GameConfig;
struct IapCatalogEntry;
struct StartupStateConfig;
struct Versions;
}

namespace Tovrask::Bravadon::Data
{
struct StoreInfo;
}

namespace Tovrask::Bravadon::Logic
{

class ApplicationConfigurations;
class Banker;
class CachedRankedLeaderboardDataProvider;
class HallOfFameProvider;
class NewsContentProvider;
class OnboardingContext;
class PlayerRepository;
class SocialContext;
struct TournamentContext;
class UserContext;
class UserStateHandler;

// The services that the whole game shares, except for those of the screens. To use a service, include that service's
// own header.
struct ApplicationContext
{
private:
    ServiceOwner services;

public:
    ApplicationContext(const Config::StartupStateConfig& authored, const UserContext& user,
        ApplicationEvents::ApplicationEventsDispatcher& eventsDispatcher);

    const Config::Catalogs& Catalogs;
    const Config::Versions& Versions;
    const Config::GameConfig& GameConfig;
    const Config::IapCatalogEntry* const DefaultBattlePassIapEntry;
    ApplicationConfigurations& Configurations;
    ApplicationEvents::ApplicationEventsDispatcher& EventsDispatcher;
    CachedRankedLeaderboardDataProvider& RankedLeaderboardDataProvider;
    Logic::HallOfFameProvider& HallOfFameProvider;
    PlayerRepository& Players;
    Logic::OnboardingContext& OnboardingContext;
    Logic::Banker& Banker;
    TournamentContext& Tournament;
    Data::StoreInfo& StoreInfo;
    Logic::NewsContentProvider& NewsContentProvider;

    // Null in some tests.
    Logic::UserStateHandler* UserStateHandler = nullptr;
    SocialContext* Social = nullptr;

    // Returns the battle pass that the backend offers, or else the default one.
    const Config::IapCatalogEntry& GetBattlePassIapEntry() const;
};

}
