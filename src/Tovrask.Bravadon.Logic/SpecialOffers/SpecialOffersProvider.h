#pragma once

#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOfferData.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
struct SpecialOffersStateData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Finds the special offers that a player can see. This also starts their timers and rotates them, which changes the
// player's data. Invalid offers and packs are reported and left out.
class SpecialOffersProvider
{
public:
    using Offers = std::vector<std::shared_ptr<const Data::SpecialOfferData>>;

    SpecialOffersProvider(const ApplicationContext& application, Data::PlayerUserData& player)
        : application(application), player(player)
    {
    }

    void GenerateOffers() { GetAvailableOffers(); }
    Offers GetAvailableOffers(); // Starter packs come first, then the offers that end soonest.
    std::shared_ptr<const Data::SpecialOfferData> TryGetAvailableOffer(std::string_view offerId);
    std::shared_ptr<const Data::UnlockSpecialOfferData> TryGetAvailableUnlockOffer(std::string_view leagueBackendId);
    bool AnySpecialOfferContainsRewardWithId(std::string_view rewardId); // Ignores starter packs and random rewards.

    // Both functions also find offers that are not available. They throw if no offer has the pack.
    const BackendConfigs::SpecialOfferConfig& GetOfferConfig(const std::string& iapId) const;
    // The pack has no price until the store answers.
    Data::SpecialOfferPackData GetPackData(const std::string& iapId) const;

private:
    using OfferConfig = BackendConfigs::SpecialOfferConfig;
    using PackConfig = BackendConfigs::SpecialOfferPackConfig;
    using RotationalOffers = std::vector<std::shared_ptr<Data::RotationalSpecialOfferData>>;

    struct Rotation
    {
        RotationalOffers active;
        RotationalOffers expired;
        RotationalOffers onCooldown; // offers that have ended and must pause for some rotations
        RotationalOffers available;
    };

    void AddOffer(const OfferConfig& config, Offers& offers, Rotation& rotation) const;
    std::shared_ptr<Data::StarterPackSpecialOfferData> TryMakeStarterPack(const OfferConfig& config) const;
    std::shared_ptr<Data::UnlockSpecialOfferData> TryMakeUnlockOffer(const OfferConfig& config) const;
    void AddRotationalOffer(const OfferConfig& config, Rotation& rotation) const;
    void Rotate(Rotation& rotation, const Offers& otherOffers) const;
    void EndSurplusOffers(RotationalOffers& active, size_t wanted) const;
    void StartRotation(Rotation& rotation, size_t missing, const Offers& otherOffers) const;
    void RecallEarly(Rotation& rotation, size_t missing) const;
    void Activate(Data::BundleSpecialOfferData& offer) const;

    bool TryFillBundle(const OfferConfig& config, Data::BundleSpecialOfferData& offer) const;
    std::vector<Data::SpecialOfferPackData> GetPacksOnSale(const OfferConfig& config) const;
    Data::SpecialOfferPackData MakePack(const OfferConfig& offer, const PackConfig& config) const;
    const Config::CatalogEntry& DrawReward(const BackendConfigs::SpecialOfferRewardConfig& config) const;
    bool IsOfUse(const Data::SpecialOfferPackData& pack) const;
    bool IsInLeagueRange(const OfferConfig& config) const;
    bool IsPackAvailable(const PackConfig& config) const;
    std::string GetLeagueId(const std::string& backendId) const;

    const Ref<BackendConfigs::SpecialOffersConfig>& SpecialOffersConfig() const;
    bool ShowsAll() const { return SpecialOffersConfig()->ShowAll.value_or(false); }
    Data::SpecialOffersStateData& State() const;

    const ApplicationContext& application;
    Data::PlayerUserData& player;
};

}
