#pragma once

#include <deque>
#include <vector>

namespace Tovrask::Bravadon::Config
{
struct ChampionCatalogEntry;
struct RaritiesCatalog;
}

namespace Tovrask::Bravadon::Logic
{

class UserContext;

// Champions whose cards are presented, the rarest one last.
class NewCardPresentationStateModel
{
public:
    struct Card
    {
        const Config::ChampionCatalogEntry* Champion = nullptr;
        int AmountToReward = 0; // 0 if the caller gives no amounts
    };

    NewCardPresentationStateModel(const UserContext& user, const Config::RaritiesCatalog& rarities,
        const std::vector<const Config::ChampionCatalogEntry*>& champions, const std::vector<int>& amounts);

    bool IsQueueNotEmpty() const { return !newCardList.empty(); }
    Card PopNextCard(); // After this, the card's champion counts as seen.
    bool ShouldShowCardNewBadge(const Card& card) const;

private:
    const UserContext& user;
    std::deque<Card> newCardList;
};

}
