#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersProvider.h"

#include "Base/Unicode.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Characters/ICharacterCatalogEntry.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Config/SpecialOffers/SpecialOffersDefaultConfig.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Bravadon.Logic/Characters/MissingDuplicates.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Logic/Resetters/ResetCalculators.h"
#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferRules.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Data;

namespace
{

// Returns nothing if the offer has not started, or if the clock was wrong when it started. The offer then starts again.
std::optional<DateTime> GetActivation(const SpecialOfferStateData* state)
{
    return state && !HasBegunAtWrongDate(state->ActivatedDate) ? state->ActivatedDate : std::nullopt;
}

std::optional<DateTime> GetOfferExpiryDate(std::optional<int64_t> durationSeconds, std::optional<DateTime> activation)
{
    if (!durationSeconds || !activation)
        return std::nullopt;
    return activation->AddSeconds(static_cast<double>(*durationSeconds));
}

// Returns null if there is no state, or if the state belongs to another kind of offer, because the backend has changed
// the offer.
template<class OfferState>
const OfferState* TryGetState(const SpecialOffersStateData& offers, std::string_view offerId)
{
    const Ref<SpecialOfferStateData>* state = offers.Offers.TryGet(offerId);
    return state ? dynamic_cast<const OfferState*>(state->Get()) : nullptr;
}

// Returns null if the reward is a character, but no wanted character can be drawn.
const Config::CatalogEntry* TryDrawWanted(const BackendRewardProvider& rewards, const SpecialOfferRewardConfig& config)
{
    const Config::CatalogEntry& drawn = rewards.GetReward(config); // may be a character that is not wanted
    const auto* character = dynamic_cast<const Config::ICharacterCatalogEntry*>(&drawn);
    const bool isUnwanted = character && !rewards.IsWanted(*character);
    return isUnwanted ? nullptr : &drawn;
}

// Returns the text in the player's language, or in English, or an empty text.
std::string GetBackendText(const Map<std::string, std::string>& texts, std::span<const FormatArgument> values = {})
{
    const std::string* text = texts.TryGet(Localizer::Instance().Language());
    if (!text)
        text = texts.TryGet("en");
    return text ? Localization::FormatText(*text, values) : std::string();
}

// Throws if this version of the game lacks the creative pack.
void RequireCreativePack(const std::string& id, const Config::GameConfig& game)
{
    if (game.specialOffers)
        game.specialOffers->TryGetOfferFromId(id);
}

void FillOffer(const SpecialOfferConfig& config, const Config::GameConfig& game, SpecialOfferData& offer)
{
    RequireCreativePack(config.CreativePackId, game);
    offer.Id = config.Id;
    offer.LocalizedTitle = GetBackendText(config.Title);
    offer.CreativePackId = config.CreativePackId;
    offer.BackgroundColor = config.BackgroundColor;
}

const SpecialOfferPackConfig* TryGetPack(const SpecialOfferConfig& offer, const std::string& iapId)
{
    return Config::Lookup::FirstOrNull(offer.Packs, [&](const auto& pack) { return pack.IapId == iapId; });
}

// A rotational offer does not start while an unlock offer with the same pictures is on sale.
void RemoveOffersWithPicturesOfUnlockOffers(
    std::vector<std::shared_ptr<RotationalSpecialOfferData>>& available, const SpecialOffersProvider::Offers& onSale)
{
    for (const auto& other : onSale)
    {
        if (GetSpecialOfferType(*other) == SpecialOfferType::Unlock)
            std::erase_if(available, [&](const auto& offer) { return offer->CreativePackId == other->CreativePackId; });
    }
}

auto PlaceInShop(const std::shared_ptr<const SpecialOfferData>& offer)
{
    const bool isStarterPack = GetSpecialOfferType(*offer) == SpecialOfferType::StarterPack;
    return std::pair(!isStarterPack, offer->ExpiryDate.value_or(DateTime::MaxValue()));
}

}

// Also starts new offers, and lets the rotational offers take turns.
SpecialOffersProvider::Offers SpecialOffersProvider::GetAvailableOffers()
{
    if (!SpecialOffersConfig() || !player.Onboarding->IsInitialTutorialDone())
        return {};

    RemoveRotationalSpecialOffersThatPassedCooldown(State(), SpecialOffersConfig()->RotationalOffersCooldown);
    Offers offers;
    Rotation rotation;
    // An offer with an error must not hide the other offers.
    for (const Ref<OfferConfig>& config : SpecialOffersConfig()->Offers)
        GuardOnce([&] { AddOffer(*config, offers, rotation); });

    Rotate(rotation, offers);
    offers.insert(offers.end(), rotation.active.begin(), rotation.active.end());
    std::ranges::stable_sort(offers, {}, PlaceInShop);
    return offers;
}

std::shared_ptr<const SpecialOfferData> SpecialOffersProvider::TryGetAvailableOffer(std::string_view offerId)
{
    for (const auto& offer : GetAvailableOffers())
        if (offer->Id == offerId)
            return offer;
    return nullptr;
}

std::shared_ptr<const UnlockSpecialOfferData> SpecialOffersProvider::TryGetAvailableUnlockOffer(
    std::string_view leagueBackendId)
{
    if (!SpecialOffersConfig())
        return nullptr;

    const auto* config = Config::Lookup::FirstOrNull(SpecialOffersConfig()->Offers, [&](const OfferConfig& offer)
        { return offer.Type == SpecialOfferBackendType::Unlock && offer.MinimumLeagueId == leagueBackendId; });
    std::shared_ptr<const UnlockSpecialOfferData> offer;
    if (config)
        GuardOnce([&] { offer = TryMakeUnlockOffer(*config); });
    return offer;
}

bool SpecialOffersProvider::AnySpecialOfferContainsRewardWithId(std::string_view rewardId)
{
    const auto isInPack = [&](const SpecialOfferPackData& pack)
    {
        return std::ranges::any_of(
            pack.Rewards, [&](const auto& reward) { return !reward.IsRandom && reward.Reward->id == rewardId; });
    };
    for (const auto& offer : GetAvailableOffers())
        if (const auto* bundle = dynamic_cast<const BundleSpecialOfferData*>(offer.get()))
            if (std::ranges::any_of(bundle->Packs, isInPack))
                return true;
    return false;
}

// Offers of different leagues may share a product. In this case, the player has paid for the offer of the current
// league.
const SpecialOfferConfig& SpecialOffersProvider::GetOfferConfig(const std::string& iapId) const
{
    std::vector<const OfferConfig*> offersWithProduct;
    if (SpecialOffersConfig())
        for (const Ref<OfferConfig>& offer : SpecialOffersConfig()->Offers)
            if (TryGetPack(*offer, iapId))
                offersWithProduct.push_back(offer.Get());
    if (offersWithProduct.empty())
        throw ArgumentException("Cannot find offer with iap id: " + iapId);

    const auto* offerOfLeague =
        Config::Lookup::FirstOrNull(offersWithProduct, [this](const auto& offer) { return IsInLeagueRange(offer); });
    return offerOfLeague ? *offerOfLeague : *offersWithProduct.front();
}

SpecialOfferPackData SpecialOffersProvider::GetPackData(const std::string& iapId) const
{
    const OfferConfig& offer = GetOfferConfig(iapId);
    return MakePack(offer, *TryGetPack(offer, iapId));
}

void SpecialOffersProvider::AddOffer(const OfferConfig& config, Offers& offers, Rotation& rotation) const
{
    switch (config.Type)
    {
    case SpecialOfferBackendType::StarterPack:
        if (const auto offer = TryMakeStarterPack(config))
            offers.push_back(offer);
        return;
    case SpecialOfferBackendType::Unlock:
        if (const auto offer = TryMakeUnlockOffer(config))
            offers.push_back(offer);
        return;
    case SpecialOfferBackendType::Rotational:
        return AddRotationalOffer(config, rotation);
    }
    throw ArgumentOutOfRangeException("Type");
}

std::shared_ptr<StarterPackSpecialOfferData> SpecialOffersProvider::TryMakeStarterPack(const OfferConfig& config) const
{
    const bool isValid = config.Packs.size() == 1; // A starter pack has only one pack.
    if (!isValid || !IsInLeagueRange(config))
        return nullptr;

    // If this offer was of another kind before, its old purchases do not count.
    if (!TryGetState<StarterPackSpecialOfferStateData>(State(), config.Id))
        State().Offers.Remove(config.Id);
    const std::vector<SpecialOfferPackData> packs = GetPacksOnSale(config);
    if (packs.empty() || packs[0].IsSoldOut())
        return nullptr;

    const auto offer = std::make_shared<StarterPackSpecialOfferData>();
    FillOffer(config, application.GameConfig, *offer);
    offer->Pack = packs[0];
    return offer;
}

std::shared_ptr<UnlockSpecialOfferData> SpecialOffersProvider::TryMakeUnlockOffer(const OfferConfig& config) const
{
    const auto* state = TryGetState<UnlockSpecialOfferStateData>(State(), config.Id);
    const auto offer = std::make_shared<UnlockSpecialOfferData>();
    offer->ExpiryDate = GetOfferExpiryDate(config.Duration, GetActivation(state));
    if (HasExpired(*offer) || !TryFillBundle(config, *offer))
        return nullptr;

    offer->LeagueId = GetLeagueId(config.MinimumLeagueId);
    if (!GetActivation(state)) // The limited time starts when the offer becomes available for the first time.
        Activate(*offer);
    return offer;
}

void SpecialOffersProvider::AddRotationalOffer(const OfferConfig& config, Rotation& rotation) const
{
    const auto* state = TryGetState<RotationalSpecialOfferStateData>(State(), config.Id);
    const std::optional<DateTime> activation = GetActivation(state);
    const auto offer = std::make_shared<RotationalSpecialOfferData>();
    offer->ExpiryDate = GetOfferExpiryDate(config.Duration, activation);
    if (!TryFillBundle(config, *offer))
        return;

    const bool isOnCooldown = state && state->NumberOfRotationsOnCooldown;
    if (activation && !isOnCooldown && !HasExpired(*offer))
        return rotation.active.push_back(offer);

    // When the offer starts again, all its packs are on sale again, except packs that are of no use to the player.
    std::erase_if(offer->Packs, [this](const SpecialOfferPackData& pack) { return !IsOfUse(pack); });
    if (offer->Packs.empty())
        return;

    if (isOnCooldown)
        rotation.onCooldown.push_back(offer);
    else if (activation)
        rotation.expired.push_back(offer);
    else
        rotation.available.push_back(offer);
}

void SpecialOffersProvider::Rotate(Rotation& rotation, const Offers& otherOffers) const
{
    RotationalOffers& active = rotation.active;
    const size_t wanted = ShowsAll() ? active.size() + rotation.available.size()
                                     : static_cast<size_t>(std::max(0, SpecialOffersConfig()->RotationalOffersAmount));
    EndSurplusOffers(active, wanted);
    if (active.size() < wanted)
        StartRotation(rotation, /*missing=*/wanted - active.size(), otherOffers);
}

// Ends the offers without an expiry date first, then the offers that expire soonest.
void SpecialOffersProvider::EndSurplusOffers(RotationalOffers& active, size_t wanted) const
{
    while (active.size() > wanted)
    {
        const auto surplus = std::ranges::min_element(active, {}, [](const auto& offer) { return offer->ExpiryDate; });
        State().Offers.Remove((*surplus)->Id);
        active.erase(surplus);
    }
}

void SpecialOffersProvider::StartRotation(Rotation& rotation, size_t missing, const Offers& otherOffers) const
{
    RotationalOffers& available = rotation.available;
    if (available.size() < missing)
        RecallEarly(rotation, missing - available.size());

    // The cooldown of an offer is counted in rotations.
    IncreaseRotationalSpecialOffersCooldown(State());
    PutExpiredRotationalSpecialOffersOnCooldown(State(), {rotation.expired.begin(), rotation.expired.end()});

    if (!ShowsAll())
        RemoveOffersWithPicturesOfUnlockOffers(available, otherOffers);

    FixedPoint::Random random = NewRandom();
    for (const auto& offer : TakeRandomElements(available, std::min(available.size(), missing), random))
    {
        Activate(*offer);
        rotation.active.push_back(offer);
    }
}

// Makes offers available before their cooldown ends. The offers with the longest cooldown so far come first. If there
// are too few of them, all offers that have just expired are added. StartRotation then chooses at random.
void SpecialOffersProvider::RecallEarly(Rotation& rotation, size_t missing) const
{
    RotationalOffers recalled = rotation.onCooldown;
    std::ranges::stable_sort(recalled, std::greater(),
        [this](const auto& offer)
        {
            const auto* state = TryGetState<RotationalSpecialOfferStateData>(State(), offer->Id);
            // There is no state if an offer of another kind has the same id.
            return state ? state->NumberOfRotationsOnCooldown : std::nullopt;
        });
    if (recalled.size() >= missing)
        recalled.resize(missing);
    else
        recalled.insert(recalled.end(), rotation.expired.begin(), rotation.expired.end());
    // The offers also stay in their old lists, because offers that are not chosen still need their cooldown.
    rotation.available.insert(rotation.available.end(), recalled.begin(), recalled.end());
}

void SpecialOffersProvider::Activate(BundleSpecialOfferData& offer) const
{
    const DateTime now = DateTime::UtcNow();
    ActivateSpecialOffer(State(), offer, now);
    offer.ExpiryDate = GetOfferExpiryDate(offer.Duration, now);
    for (SpecialOfferPackData& pack : offer.Packs) // If the offer is rotational, its purchases have just been reset.
        pack.NumberOfPurchases = GetNumberOfPurchases(State(), offer.Id, pack.Iap->id);
}

// Returns false if the offer has nothing for this player.
bool SpecialOffersProvider::TryFillBundle(const OfferConfig& config, BundleSpecialOfferData& offer) const
{
    if (!IsInLeagueRange(config))
        return false;

    FillOffer(config, application.GameConfig, offer);
    offer.Duration = config.Duration;
    offer.Packs = GetPacksOnSale(config);
    std::ranges::stable_sort(offer.Packs, {}, &SpecialOfferPackData::Tier);
    return !offer.Packs.empty();
}

std::vector<SpecialOfferPackData> SpecialOffersProvider::GetPacksOnSale(const OfferConfig& config) const
{
    std::vector<SpecialOfferPackData> packs;
    for (const Ref<PackConfig>& packConfig : config.Packs)
    {
        const std::string& iapId = packConfig->IapId;
        if (!IsPackAvailable(*packConfig) || !application.StoreInfo.GetStoreIapPack(iapId) ||
            !application.Catalogs.IapsCatalog->GetEntry(iapId))
            continue;

        // A pack with an invalid reward is reported and left out.
        GuardOnce(
            [&]
            {
                SpecialOfferPackData pack = MakePack(config, *packConfig);
                if (pack.IsSoldOut() || IsOfUse(pack)) // The shop also shows what the player has bought.
                    packs.push_back(std::move(pack));
            });
    }
    return packs;
}

SpecialOfferPackData SpecialOffersProvider::MakePack(const OfferConfig& offer, const PackConfig& config) const
{
    SpecialOfferPackData pack{
        .Iap = &Need(application.Catalogs.IapsCatalog->GetEntry(config.IapId)),
        .Limit = config.Limit,
        .NumberOfPurchases = GetNumberOfPurchases(State(), offer.Id, config.IapId),
        .Value = config.Value,
        .Tier = config.Tier,
        .BackgroundColor = config.BackgroundColor,
        .RewardBackgroundColor = config.RewardBackgroundColor,
        .LimitBackgroundColor = config.LimitBackgroundColor,
    };
    // GetPackData may be called before the store has answered. Then there is no price.
    if (const Store::StoreIapPack* product = application.StoreInfo.GetStoreIapPack(config.IapId))
    {
        pack.FormattedPrice = product->FormattedPrice;
        pack.Price = product->Price;
    }

    for (const Ref<SpecialOfferRewardConfig>& reward : config.Rewards)
    {
        const FormatArgument amount[] = {reward->Amount};
        pack.Rewards.push_back({
            .Reward = &DrawReward(*reward),
            .Amount = reward->Amount,
            .LocalizedDescription = GetBackendText(reward->Description, amount),
            .IsRandom = reward->Filter != BackendRewardFilter::Exact,
        });
    }
    return pack;
}

// Prefers cards of a character that needs all of them, then cards of a character that needs at least one.
const Config::CatalogEntry& SpecialOffersProvider::DrawReward(const SpecialOfferRewardConfig& config) const
{
    BackendRewardProvider rewards(player, application.Catalogs);
    rewards.IsWanted = [this, &config](const auto& character)
    { return GetMissingDuplicates(player, application, character) >= config.Amount; };
    if (const Config::CatalogEntry* wanted = TryDrawWanted(rewards, config))
        return *wanted;

    rewards.IsWanted = [this](const auto& character) { return NeedsCards(player, application, character); };
    if (const Config::CatalogEntry* wanted = TryDrawWanted(rewards, config))
        return *wanted;

    return rewards.GetReward(config); // No character needs cards, so any character is drawn.
}

// Returns false if the pack contains cards of a character that needs none.
bool SpecialOffersProvider::IsOfUse(const SpecialOfferPackData& pack) const
{
    const auto isOfUse = [this](const SpecialOfferRewardData& reward)
    {
        const auto* character = dynamic_cast<const Config::ICharacterCatalogEntry*>(reward.Reward);
        return !character || NeedsCards(player, application, *character);
    };
    return std::ranges::all_of(pack.Rewards, isOfUse);
}

bool SpecialOffersProvider::IsInLeagueRange(const OfferConfig& config) const
{
    return ShowsAll() ||
           IsPlayerInRequiredLeague(player, GetLeagueId(config.MinimumLeagueId), GetLeagueId(config.MaximumLeagueId));
}

bool SpecialOffersProvider::IsPackAvailable(const PackConfig& config) const
{
    if (ShowsAll())
        return true;

    const Ref<BackendInitializationConfig>& backend = application.Configurations.InitializationConfig;
    const auto personal = backend ? backend->UserPersonalizationConfiguration : nullptr;
    if (!personal || personal->SpecialOfferIapIds.empty())
        return config.IsDefault;
    return personal->SpecialOfferIapIds.Contains(config.IapId);
}

std::string SpecialOffersProvider::GetLeagueId(const std::string& backendId) const
{
    return IsBlank(backendId) ? "" : application.Catalogs.LeaguesCatalog->GetByBackendId(backendId).id;
}

const Ref<SpecialOffersConfig>& SpecialOffersProvider::SpecialOffersConfig() const
{
    return application.Configurations.Get(&CdnItemConfigs::SpecialOffersConfig);
}

SpecialOffersStateData& SpecialOffersProvider::State() const { return *player.SpecialOffers; }

}
