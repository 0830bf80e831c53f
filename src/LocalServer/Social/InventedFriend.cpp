#include "LocalServer/Social/InventedFriend.h"

#include "LocalServer/Matchmaking/InventedArmies.h"
#include "LocalServer/Players/InventedPlayers.h"
#include "LocalServer/ServerTables.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyDraftStateModel.h"
#include "Tovrask.Bravadon.Logic/Challenges/FriendlyChallengeModels.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon;
using BackendConfigs::CdnItemConfigs;

namespace
{

// If champions have stamina, only the `armySize + Spared` champions with the most stamina may be chosen.
constexpr int Spared = 2;

// The player's device uses the same seed, so both players get the same champions and heroes.
Ref<Data::ArmyCollectionData> Deal(GameServer& server, const Networking::SocialTournamentParams& rules)
{
    const Config::Catalogs& catalogs = server.Catalogs();
    const auto& challenge = Need(catalogs.FriendlyChallengeCatalog->GetEntry(rules.FriendlyChallengeId));
    Tovrask::FixedPoint::Random random(Logic::GetSharedSeed(rules));
    return Logic::DealArmy(catalogs, Need(challenge.armyDraftConfig),
        Logic::GetSharedStamina(rules, catalogs, server.Feature<ServerTables>()), random);
}

}

InventedFriend::InventedFriend(
    GameServer& server, const InventedPlayer& player, const Networking::SocialTournamentParams& rules)
    : server(server),
      skill(player.skill),
      armySize(rules.NumberOfChampions),
      board(Logic::GetSharedArena(rules, server.Catalogs()).BoardSpecification()),
      random(Logic::NewRandom()),
      dealt(Deal(server, rules))
{
}

Ref<Networking::ArmySchema> InventedFriend::PlaceArmy()
{
    const Config::Catalogs& catalogs = server.Catalogs();
    std::vector<std::string> leagues;
    for (const auto* league : catalogs.LeaguesCatalog->entries)
        leagues.push_back(league->id);
    InventedArmies armies(
        {
            .catalogs = catalogs,
            .board = board,
            .rewards = Logic::BattleRewardList(server.Feature<ServerTables>().Get(&CdnItemConfigs::BattleRewardList)),
            // Rare champions are chosen as often as others, because both players have the same champions.
            .powerPerLevel = [](const std::string&) { return 1.f; },
            .leagues = leagues,
            .armySize = armySize,
            .levelOfAll = dealt->Champions.front()->Level,
            .lent = ChooseCharacters(),
        },
        random);
    const InventedArmies::Strength strength{.heroLevel = dealt->Heroes.front()->Level, .skill = skill};
    const auto army = armies.InventBattles(strength, /*rounds=*/1).front()->Army;
    UseStamina(*army);
    return army;
}

void InventedFriend::UseStamina(const Networking::ArmySchema& army) const
{
    for (const Ref<Data::ArmyCharacterData>& champion : dealt->Champions)
        if (champion->StaminaData &&
            std::ranges::any_of(army.Champions, [&](const auto& placed) { return placed->Id == champion->Id; }))
            --champion->StaminaData->Current;
}

// Returns the ids of all heroes, and of the champions with the most stamina. The others rest, so that enough champions
// are left for later rounds. If the challenge does not use stamina, all champions are returned.
std::vector<std::string> InventedFriend::ChooseCharacters() const
{
    const auto staminaOf = [](const Ref<Data::ArmyCharacterData>& champion)
    { return champion->StaminaData ? champion->StaminaData->Current : 1; };
    std::vector<Ref<Data::ArmyCharacterData>> champions(dealt->Champions.begin(), dealt->Champions.end());
    std::erase_if(champions, [&](const auto& champion) { return staminaOf(champion) < 1; });
    std::ranges::stable_sort(champions, std::greater(), staminaOf);
    if (dealt->Champions.front()->StaminaData && std::ssize(champions) > armySize + Spared)
        champions.resize(armySize + Spared);

    std::vector<std::string> chosen;
    for (const auto& champion : champions)
        chosen.push_back(champion->Id);
    for (const auto& hero : dealt->Heroes)
        chosen.push_back(hero->Id);
    return chosen;
}

}
