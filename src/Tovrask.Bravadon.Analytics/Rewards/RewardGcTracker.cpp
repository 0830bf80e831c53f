#include "Tovrask.Bravadon.Analytics/Rewards/RewardGcTracker.h"

#include "Tovrask.Bravadon.Analytics/AnalyticsEvent.h"
#include "Tovrask.Bravadon.Analytics/Schema/ShopRecords.h"
#include "Tovrask.Bravadon.Analytics/Statistics/TournamentsPlayedAnalyticData.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"
#include "Tovrask.Bravadon.Data/Rewards/ObtainedRewardData.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Mappers/RewardMapper.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/Rewards/LootRewardGenerator.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

using Data::RewardSource;
using Data::RewardType;

constexpr std::pair<RewardSource, const char*> SourceIds[] = {
    {RewardSource::Debug, "debug"},
    {RewardSource::LeagueMap, "progression-reward"},
    {RewardSource::RewardTrack, "track-reward"},
    {RewardSource::BattleChest, "battle-chest-reward"},
    {RewardSource::DailyDeal, "daily-deal-item"},
    {RewardSource::Shop, "shop"},
    {RewardSource::TutorialHero, "tutorial-hero"},
    {RewardSource::RoundReward, "round-reward"},
    {RewardSource::BattlePass, "battle-pass-reward"},
    {RewardSource::News, "news"},
    {RewardSource::PromoCode, "promo-code"},
    {RewardSource::PreRegistration, "pre-registration"},
    {RewardSource::Iap, "iap"},
    {RewardSource::Event, "event-reward"},
    {RewardSource::TokenShop, "token-purchase"},
    {RewardSource::SeasonEnd, "end-of-season"},
    {RewardSource::GuildWeekEnd, "guild-weekly"},
    {RewardSource::GuildSeasonEnd, "guild-season"},
};

constexpr const char* ChampionDuplicates = "champion-duplicates";
constexpr const char* HeroDuplicates = "hero-duplicates";

// Returns the balance of a currency, or the number of cards of a champion or hero. Null if the player's data does not
// contain the currency.
std::optional<int64_t> TryGetBalance(const Controllers::Context& context, RewardType type, const std::string& id)
{
    const Config::Catalogs& catalogs = context.Application.Catalogs;
    std::string currencyId = id;
    if (type == RewardType::Champion)
        currencyId = Need(Need(catalogs.ChampionsCatalog->GetEntry(id)).upgradeCurrency).id;
    else if (type == RewardType::Hero)
        currencyId = Need(Need(catalogs.HeroesCatalog->GetEntry(id)).upgradeCurrency).id;

    const auto* currency = context.User.CurrentPlayer()->Currencies.TryGet(currencyId);
    return currency ? std::optional<int64_t>((*currency)->Balance) : std::nullopt;
}

RewardType GetRewardType(Config::CurrencyType type)
{
    switch (type)
    {
    case Config::CurrencyType::Basic:
        return RewardType::Currency;
    case Config::CurrencyType::Champion:
        return RewardType::Champion;
    case Config::CurrencyType::Hero:
        return RewardType::Hero;
    default:
        throw NotImplementedException(Format("Reward type for {0} is not defined.", NameOfValue(type)));
    }
}

struct ToRewardGcCustomData
{
    using Result = Ref<Schema::RewardGcCustomData>;

    Result operator()(std::monostate) const { return New<Schema::RewardGcCustomData>(); }
    Result operator()(const Data::IapRewardAnalyticsCustomData& source) const
    {
        const auto data = New<Schema::IapRewardGcCustomData>();
        data->IapId = source.IapId;
        return data;
    }
    Result operator()(const Data::EventRewardAnalyticsCustomData& source) const
    {
        const auto data = New<Schema::EventRewardGcCustomData>();
        data->Type = source.EventId;
        return data;
    }
    Result operator()(const Data::RoundRewardAnalyticsCustomData& source) const
    {
        const auto data = New<Schema::RoundRewardGcCustomData>();
        data->RoundId = source.BattleNumber;
        return data;
    }
    Result operator()(const Data::LeagueMapRewardAnalyticsCustomData& source) const
    {
        const auto data = New<Schema::LeagueMapRewardGcCustomData>();
        data->RewardPrestigePoints = source.RewardPrestigePoints;
        return data;
    }
    Result operator()(const Data::BattlePassRewardAnalyticsCustomData& source) const
    {
        const auto data = New<Schema::BattlePassRewardGcCustomData>();
        data->BattlePassStatus = source.HasPremium ? Schema::BattlePassStatus::Premium : Schema::BattlePassStatus::Free;
        return data;
    }
    Result operator()(const Data::RewardTrackRewardAnalyticsCustomData& source) const
    {
        const auto data = New<Schema::RewardTrackRewardGcCustomData>();
        data->RewardTier = source.RewardTier;
        return data;
    }
    Result operator()(const Data::ShopRewardAnalyticsCustomData& source) const
    {
        const auto data = New<Schema::ShopRewardGcCustomData>();
        data->ItemId = source.OfferId;
        return data;
    }
    Result operator()(const Data::GuildRewardAnalyticsCustomData& source) const
    {
        const auto data = New<Schema::GuildRewardGcCustomData>();
        data->GuildId = source.GuildId;
        return data;
    }
};

List<Ref<Schema::ChestRewardData>> DescribeChestRewards(const List<Ref<Data::ObtainedRewardData>>& rewards)
{
    auto result = List<Ref<Schema::ChestRewardData>>::New();
    for (const Ref<Data::ObtainedRewardData>& reward : rewards)
    {
        const auto data = New<Schema::ChestRewardData>();
        data->Id = reward->Id;
        data->Type = ToBattleRewardType(reward->Type);
        data->Amount = reward->Amount;
        data->Obtained = reward->Obtained;
        result.Add(data);
    }
    return result;
}

void AddOpenChestEvent(const Controllers::Context& context, const Config::ChestCatalogEntry& chest,
    const List<Ref<Data::ObtainedRewardData>>& rewards, const Data::RewardAnalyticsData& origin)
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    Schema::ChestOpenData data;
    data.LeagueId = player.League->ActiveLeagueId;
    data.Rewards = DescribeChestRewards(rewards);
    if (const auto* purchase = std::get_if<Data::IapRewardAnalyticsCustomData>(&origin.CustomData))
        data.IapId = purchase->IapId;

    const int* const openedCount = player.NumberOfChestsOpened.TryGet(chest.id);
    Post("chest-info", "open-chest",
        {.p1 = chest.id,
            .p2 = ToAnalyticsId(origin.Source),
            .p3 = openedCount ? std::optional(*openedCount) : std::nullopt,
            .p4 = Logic::GetTotalNumberOfChestsOpened(player),
            .p5 = std::to_string(rewards.size()),
            .data = data});
}

}

void AddRewardGcEvent(const Controllers::Context& context, const RewardGcData& data)
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    const Ref<Schema::RewardGcCustomData> customData = std::visit(ToRewardGcCustomData(), data.CustomData);
    customData->LeagueId = player.League->ActiveLeagueId;
    customData->TournamentNumber = player.NumberOfTournamentsPlayed();
    customData->Tutorial = !player.Onboarding->IsInitialTutorialDone();
    customData->Mode = player.TournamentTypeId();
    customData->ModeTournamentNumber = GetTournamentsPlayed(player, customData->Mode);

    const bool isCurrency = data.Type == RewardType::Currency;
    Post("gc", ToAnalyticsId(data.Source),
        {.p1 = GetAnalyticsCurrencyType(data.Type, data.Id),
            .p2 = isCurrency ? std::nullopt : std::optional(data.Id),
            .p3 = data.Amount,
            .p4 = data.Balance ? data.Balance : TryGetBalance(context, data.Type, data.Id),
            .p5 = NoneIfEmpty(data.ChestId),
            .data = customData});
}

void AddCurrencyGcEvent(
    const Controllers::Context& context, const Data::CurrencyData& currency, const Data::RewardAnalyticsData& origin)
{
    const Config::CurrencyCatalogEntry& entry = Need(currency.Entry);
    const Config::ICharacterCatalogEntry* const character = Logic::TryGetCharacterOfCards(entry);
    AddRewardGcEvent(context,
        {.Source = origin.Source,
            .Type = character ? GetRewardType(entry.type) : RewardType::Currency,
            .Id = character ? character->id : entry.id,
            .Amount = currency.Amount,
            .CustomData = origin.CustomData});
}

void AddOpenedChestEvents(const Controllers::Context& context, const Config::ChestCatalogEntry& chest,
    const List<Ref<Data::ObtainedRewardData>>& rewards, const Data::RewardAnalyticsData& origin)
{
    AddOpenChestEvent(context, chest, rewards, origin);
    for (const Ref<Data::ObtainedRewardData>& reward : rewards)
        AddRewardGcEvent(context,
            {.Source = origin.Source,
                .Type = reward->Type,
                .Id = reward->Id,
                .Amount = reward->Amount,
                .ChestId = chest.id,
                .CustomData = origin.CustomData});
}

// For cards, the backend expects the id of the cards, not of their champion or hero. AddRewardGcEvent cannot find the
// balance with this id, so the balance is passed, too.
void AddGridRewardEvents(const Controllers::Context& context, const List<Ref<Data::CurrencyData>>& rewards,
    const Data::RewardAnalyticsData& origin)
{
    for (const Ref<Data::CurrencyData>& reward : rewards)
        AddRewardGcEvent(context,
            {.Source = origin.Source,
                .Type = GetRewardType(Need(reward->Entry).type),
                .Id = reward->Id(),
                .Amount = reward->Amount,
                .Balance = Logic::GetCurrencyBalance(*context.User.CurrentPlayer(), reward->Id()),
                .CustomData = origin.CustomData});
}

void AddPresentEvents(const Controllers::Context& context, const Data::GridRewardPresent& present,
    const Data::RewardAnalyticsData& origin)
{
    if (const auto* chest = dynamic_cast<const Data::GridRewardChestPresent*>(&present))
        AddOpenedChestEvents(context, Need(chest->Chest), Logic::ToObtainedRewardData(chest->Rewards.value()), origin);
    else
        AddGridRewardEvents(context, As<const Data::GridRewardCurrencyPresent>(&present)->Rewards, origin);
}

const char* ToAnalyticsId(RewardSource source)
{
    for (const auto& [knownSource, id] : SourceIds)
    {
        if (knownSource == source)
            return id;
    }
    throw NotImplementedException("Reward source " + GetSerializedValue(source) + " is not supported as analytics id");
}

Schema::BattleRewardType ToBattleRewardType(RewardType type)
{
    switch (type)
    {
    case RewardType::Artifact:
        return Schema::BattleRewardType::Artifact;
    case RewardType::Currency:
        return Schema::BattleRewardType::Currency;
    default: // the cards of a champion or hero
        return Schema::BattleRewardType::Duplicates;
    }
}

std::string GetAnalyticsRewardType(const Config::CatalogEntry& entry)
{
    if (dynamic_cast<const Config::CurrencyCatalogEntry*>(&entry))
        return "currency";
    if (dynamic_cast<const Config::ChampionCatalogEntry*>(&entry))
        return ChampionDuplicates;
    if (dynamic_cast<const Config::HeroCatalogEntry*>(&entry))
        return HeroDuplicates;
    if (dynamic_cast<const Config::ChestCatalogEntry*>(&entry))
        return "chest";
    throw NotSupportedException(
        "Catalog entry of type " + NameOf(typeid(entry)) + " is not supported as analytics reward type");
}

std::string GetAnalyticsCurrencyType(RewardType type, const std::string& id)
{
    switch (type)
    {
    case RewardType::Champion:
        return ChampionDuplicates;
    case RewardType::Hero:
        return HeroDuplicates;
    case RewardType::Currency:
        return id;
    default:
        throw NotSupportedException(
            "Reward type " + GetSerializedValue(type) + " is not supported as analytics currency type");
    }
}

std::string GetAnalyticsCurrencyType(const Config::CurrencyCatalogEntry& entry)
{
    if (dynamic_cast<const Config::ChampionCurrencyCatalogEntry*>(&entry))
        return ChampionDuplicates;
    if (dynamic_cast<const Config::HeroCurrencyCatalogEntry*>(&entry))
        return HeroDuplicates;
    return entry.id;
}

}
