#pragma once

#include "Tovrask.Bravadon.Logic/Adjustments/Adjuster.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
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
    void ClaimChest(const std::string& backendId) const;
    void ClaimBattlePassPremium() const;
    void ClaimSpecialOffer(const std::string& iapId) const;

    Data::PlayerUserData& player;
    const ApplicationContext& application;
    IBanker& banker;
};

}
