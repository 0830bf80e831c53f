#pragma once

#include "Tovrask.Bravadon.Logic/Adjustments/Adjuster.h"

namespace Tovrask::Store
{
struct BackendRewardData;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
struct SpecialOfferPackData;
}

namespace Tovrask::Bravadon::Logic
{

class IBanker;
struct ApplicationContext;

// Grants the backend's gifts without showing them.
class AdjusterRewardClaimer
{
public:
    AdjusterRewardClaimer(Data::PlayerUserData& player, const ApplicationContext& application, IBanker& banker)
        : player(player), application(application), banker(banker)
    {
    }

    std::vector<std::string> GetAllSupportedRewardIds() const;
    void Claim(const std::vector<RewardPack>& packs) const; // reports packs that fail, and grants the others

private:
    void ClaimPack(const RewardPack& pack) const;
    void ClaimCurrency(const std::string& backendId, int amount) const;
    void ClaimChests(const std::string& backendId, int count) const;
    void ClaimChest(const std::string& backendId) const;
    void ClaimBattlePassPremium() const;
    void ClaimSpecialOffer(const std::string& iapId) const;
    Data::SpecialOfferPackData GetOffer(const std::string& iapId) const;
    void ClaimOfferReward(const Store::BackendRewardData& reward) const;

    Data::PlayerUserData& player;
    const ApplicationContext& application;
    IBanker& banker;
};

}
