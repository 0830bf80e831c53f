#include "Tovrask.Bravadon.Logic/Quests/GameTaskCreator.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassCatchUpConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Quests/QuestsConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Config;
using namespace Data;

namespace
{

constexpr int RanksToClimb = 4;

// A champion, hero, origin or class that a quest may ask for. `total` is the sum of the levels or battles of the
// player's matching characters.
struct Candidate
{
    std::string id;
    int total = 0;
    int characters = 0;

    float Average() const { return static_cast<float>(total) / static_cast<float>(characters); }
};

// Returns the id of the character, or of the champion's origin or class. The id is empty for an unknown character.
std::string GetConditionId(BattleConditionType type, const std::string& characterId, const Catalogs& catalogs)
{
    if (type == BattleConditionType::Hero)
        return catalogs.HeroesCatalog->GetEntry(characterId) ? characterId : "";

    const ChampionCatalogEntry* champion = catalogs.ChampionsCatalog->GetEntry(characterId);
    if (!champion)
        return "";
    if (type == BattleConditionType::Origin)
        return Need(champion->origin).id;
    return type == BattleConditionType::Class ? Need(champion->championClass).id : characterId;
}

std::vector<Candidate> GetCandidates(
    const FormationConditionDefinitionConfig& definition, const PlayerUserData& player, const Catalogs& catalogs)
{
    const bool isHero = definition.ConditionType == BattleConditionType::Hero;
    const bool countsLevels = definition.ConditionSelectionType == ConditionSelectionType::LowestLevel;
    std::vector<Candidate> candidates;
    for (const auto& [characterId, level] : isHero ? player.UnlockedHeroLevels : player.UnlockedChampionLevels)
    {
        const std::string id = GetConditionId(definition.ConditionType, characterId, catalogs);
        if (level->Level < 1 || id.empty())
            continue;

        const auto known = std::ranges::find(candidates, id, &Candidate::id);
        Candidate& candidate = known == candidates.end() ? candidates.emplace_back(Candidate{id}) : *known;
        const auto* statistics = (isHero ? player.HeroStatistics : player.ChampionStatistics).TryGet(characterId);
        const int battles = statistics ? (*statistics)->NumberOfBattles : 0;
        candidate.total += countsLevels ? level->Level : battles;
        candidate.characters++;
    }
    return candidates;
}

// Returns the member of the task that holds a condition of this type.
std::string& GetMemberForCondition(
    FormationConditionGameTaskData& task, const FormationConditionDefinitionConfig& definition)
{
    switch (definition.ConditionType)
    {
    case BattleConditionType::Champion:
        return task.ChampionCondition;
    case BattleConditionType::Hero:
        return task.HeroCondition;
    case BattleConditionType::Origin:
        return task.OriginCondition;
    case BattleConditionType::Class:
        return task.ClassCondition;
    default:
        throw NotImplementedException(
            Format("Condition generation for: {0} is not implemented.", definition.ToString()));
    }
}

void SetCondition(FormationConditionGameTaskData& task, const FormationConditionDefinitionConfig& definition,
    const PlayerUserData& player, const Catalogs& catalogs)
{
    if (!definition.HasCondition())
        return;
    if (definition.ConditionSelectionType == ConditionSelectionType::None)
        throw NotSupportedException(Format("Condition generation for {0} is not supported.", definition.ToString()));

    std::string& conditionMember = GetMemberForCondition(task, definition);
    const std::vector<Candidate> candidates = GetCandidates(definition, player, catalogs);
    if (candidates.empty()) // The task stays without a condition.
        return;

    FixedPoint::Random random = NewRandom();
    if (definition.ConditionSelectionType == ConditionSelectionType::Random)
        conditionMember = DrawAny(candidates, random).id;
    else // LeastUsed and LowestLevel choose the candidate with the fewest battles or the lowest level on average.
        conditionMember = std::ranges::min_element(candidates, {}, &Candidate::Average)->id;
}

std::string GetRankToReach(const PlayerUserData& player, const RanksCatalog& ranks)
{
    const Ref<RankData> rank = player.ClassicRank();
    const int current = rank && !rank->RankId.empty() ? ranks.GetRankIndex(rank->RankId) : 0;
    return ranks.GetEntryAt(std::min(current + RanksToClimb, static_cast<int>(ranks.entries.size()) - 1))->id;
}

// Creates a task and sets one of its members.
template<class Task, class Value>
Ref<GameTaskData> NewWith(Value Task::*member, Value value)
{
    const auto task = New<Task>();
    (*task).*member = std::move(value);
    return task;
}

Ref<GameTaskData> CreateOfType(
    const GameTaskCatalogEntry& entry, const PlayerUserData& player, const Catalogs& catalogs)
{
    switch (entry.type)
    {
    case GameTaskType::PlayTournament:
        return NewWith(&PlayTournamentGameTaskData::WinCondition,
            As<const PlayTournamentGameTaskCatalogEntry>(&entry)->winCondition);
    case GameTaskType::PlayBattle:
        return NewWith(
            &PlayBattleGameTaskData::WinCondition, As<const PlayBattleGameTaskCatalogEntry>(&entry)->winCondition);
    case GameTaskType::OpenChest:
        return New<OpenChestGameTaskData>();
    case GameTaskType::GainCurrency:
        return NewWith(&GainCurrencyGameTaskData::CurrencyId,
            Need(As<const GainCurrencyGameTaskCatalogEntry>(&entry)->currencyCatalogEntry).id);
    case GameTaskType::SpendCurrency:
        return NewWith(&SpendCurrencyGameTaskData::CurrencyId,
            Need(As<const SpendCurrencyGameTaskCatalogEntry>(&entry)->currencyCatalogEntry).id);
    case GameTaskType::ClaimArtifact:
        return NewWith(&ClaimArtifactGameTaskData::MaxTierRequired,
            As<const ClaimArtifactGameTaskCatalogEntry>(&entry)->maxTierRequired);
    case GameTaskType::DealDamage:
        return New<DealDamageGameTaskData>();
    case GameTaskType::UpgradeCharacter:
        return NewWith(&UpgradeCharacterGameTaskData::UpgradeCharacterTypeCondition,
            As<const CharacterUpgradeGameTaskCatalogEntry>(&entry)->upgradeCharacterTypeCondition);
    case GameTaskType::PlayEvent:
        return New<PlayEventGameTaskData>();
    case GameTaskType::ReachNextRank:
        return NewWith(&ReachNextRankGameTaskData::RankToReach, GetRankToReach(player, *catalogs.RanksCatalog));
    }
    throw NotImplementedException(
        Format("Implementation for game task type: {0} is missing.", static_cast<int>(entry.type)));
}

}

Ref<GameTaskData> CreateGameTask(const GameTaskConfig& config, const PlayerUserData& player, const Catalogs& catalogs)
{
    const GameTaskCatalogEntry& entry = catalogs.GameTasksCatalog->GetByBackendId(config.Id);
    const Ref<GameTaskData> task = CreateOfType(entry, player, catalogs);
    task->Id = entry.id;
    task->Amount = config.Amount;
    task->SetCount(0); // If the amount is 0, the task is already done, and this call requests a notification.
    task->IsRepeatable = config.Repeatable;
    task->IsBattlePassTask = dynamic_cast<const BattlePassGameTaskConfig*>(&config) != nullptr;
    if (config.CustomReward)
    {
        task->CustomReward = New<GameTaskCustomRewardData>();
        CopyMembers(*config.CustomReward, *task->CustomReward);
    }

    auto* withFormation = dynamic_cast<FormationConditionGameTaskData*>(task.Get());
    if (withFormation && config.FormationConditionDefinition)
        SetCondition(*withFormation, *config.FormationConditionDefinition, player, catalogs);
    return task;
}

}
