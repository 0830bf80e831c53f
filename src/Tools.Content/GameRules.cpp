#include "Tools.Content/GameRules.h"

#include "Base/Format.h"
#include "Base/RecordValues.h"
#include "Base/RecordWalk.h"
#include "Base/Unicode.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassValues.h"
#include "Tovrask.Bravadon.BackendConfigs/Battles/BattleRewardRow.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Characters/ChampionsStaminaConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Characters/CharacterUpgradePriceListRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Chests/ChestRewardConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/DailyDeals/DailyDealRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventTemplatesConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventsScheduleConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/News/NewsConfigEntry.h"
#include "Tovrask.Bravadon.BackendConfigs/Opponents/OpponentsGenerationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Quests/QuestsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/BonusPackBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/ShopCurrencyAssetRangeRow.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/EventTournamentParametersConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentRewardConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/SpriteCatalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Events/EventsCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/News/NewsSite.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/CouponCodes.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/ShopCurrencyConfig.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentBalancingConfiguration.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifiersCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/Validators/ConfigurationsValidator.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestRewardsConfigs.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/News/NewsActions.h"
#include "Tovrask.Bravadon.Logic/Quests/GameTaskCreator.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardAmount.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopPacks.h"
#include "Tovrask.Bravadon.Networking/Names/Gate.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Store/StoreProducts.h"

#include <algorithm>
#include <set>

namespace Content
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon::BackendConfigs;
using namespace Tovrask::Bravadon::Config;
using namespace Tovrask::Bravadon::Data;
using namespace Tovrask::Bravadon::Logic;

constexpr size_t SmallestArmy = 3;
constexpr size_t LargestArmy = 10;
constexpr size_t ChampionsInARound = 3;
constexpr float MilestoneDistance = 0.06f; // fraction of the path; closer milestones would cover each other
// With fewer artifacts, the ten draws for a round often find fewer than three different artifacts.
constexpr size_t ArtifactsOfTheFirstLeague = 12;
constexpr size_t PrologueStages = 7;
constexpr size_t StagesWithoutHeroes = 6;
constexpr size_t GoldPiles = 3;
constexpr std::string_view ArmySize = "army-size";

// Runs `create` only to find out whether the game can create this thing. Reports an exception as a problem of `object`.
void ReportIfThrows(
    const Record& object, const std::string& name, const Blame& blame, const std::function<void()>& create)
{
    try
    {
        create();
    }
    catch (const Exception& error)
    {
        blame(object, Format("{0} cannot be created: {1}", name, error.Message()));
    }
}

class GameRules
{
public:
    GameRules(const StartupStateConfig& startup, const Blame& blame)
        : startup(startup), catalogs(*startup.catalogIndex), tables(startup.GetDefaultConfigs()), blame(blame)
    {
    }

    void Check()
    {
        CheckChampions();
        CheckHeroes();
        CheckCurrencies();
        CheckFirstLeague();
        CheckLeaguesMap();
        CheckBattleModifiers();
        CheckFormations();
        CheckBalancing();
        CheckRarityWeights();
        CheckRoundRewards();
        CheckRoundCards();
        CheckTournamentRewards();
        CheckRewardAmounts();
        CheckStandingNumbers();
        CheckChests();
        CheckQuests();
        CheckBattlePass();
        CheckLentArtifact();
        CheckVault();
        CheckEventModifiers();
        CheckEventSchedule();
        CheckPrologue();
    }

private:
    void Expect(bool isRight, const Record& object, const std::string& text) const
    {
        if (!isRight)
            blame(object, text);
    }

    void CheckChampions() const
    {
        const auto highestLevel = static_cast<size_t>(HighestLevel(tables->ChampionUpgradePriceList));
        for (const ChampionCatalogEntry* champion : catalogs.ChampionsCatalog->entries)
        {
            Expect(champion->unlockLeague, *champion, "A champion needs a league that unlocks it.");
            const auto& specification = champion->Specification();
            Expect(specification.ClassSpecification == champion->championClass->SynergyBase() &&
                       specification.OriginSpecification == champion->origin->SynergyBase(),
                *champion, "The specification must have the same class and origin as the entry.");
            Expect(specification.LevelMultipliers->AttackMultiplier.size() >= highestLevel &&
                       specification.LevelMultipliers->HealthMultiplier.size() >= highestLevel,
                *champion, "The champion can reach higher levels than its LevelMultipliers have.");
            CheckHasSynergy(*champion->championClass);
            CheckHasSynergy(*champion->origin);
        }
    }

    void CheckHasSynergy(const IChampionSynergyEntry& classOrOrigin) const
    {
        Expect(catalogs.SynergiesCatalog->TryGetOf(classOrOrigin.SynergyBase()), classOrOrigin,
            "The album needs a synergy for " + classOrOrigin.id + " to list the champions.");
    }

    void CheckHeroes() const
    {
        const auto highestLevel = static_cast<size_t>(HighestLevel(tables->HeroUpgradePriceList));
        for (const HeroCatalogEntry* hero : catalogs.HeroesCatalog->entries)
        {
            Expect(hero->unlockLeague, *hero, "A hero needs a league that unlocks it.");
            Expect(Need(hero->Specification().LevelMultipliers).HealthMultiplier.size() >= highestLevel, *hero,
                "The hero can reach higher levels than its LevelMultipliers have.");
        }
    }

    static int HighestLevel(const List<Ref<CharacterUpgradePriceListRow>>& prices)
    {
        return prices[prices.size() - 1]->Level;
    }

    void CheckCurrencies() const
    {
        for (const CurrencyCatalogEntry* currency : catalogs.CurrenciesCatalog->entries)
        {
            if (currency->type == CurrencyType::Champion || currency->type == CurrencyType::Hero)
                continue; // Cards are shown with the rarity and the picture of their character.
            Expect(currency->rarity && currency->viewConfig.RuntimeKeyIsValid(), *currency,
                "A currency needs a rarity and a viewConfig.");
        }
    }

    // New players draw their first rewards from what this league unlocks.
    void CheckFirstLeague() const
    {
        const LeagueCatalogEntry* firstLeague = catalogs.LeaguesCatalog->GetEntryAt(0);
        const auto unlockedChampions = catalogs.ChampionsCatalog->GetAllByUnlockLeague(firstLeague);
        Expect(unlockedChampions.size() >= ChampionsInARound, *firstLeague,
            Format("The first league must unlock at least {0} champions.", ChampionsInARound));
        CheckRaritiesOfFirstLeague(*firstLeague, unlockedChampions);

        const auto unlockedArtifacts = catalogs.ArtifactsCatalog->GetAllByUnlockLeague(firstLeague);
        const auto artifactsForRounds = std::ranges::count_if(
            unlockedArtifacts, [](const auto* artifact) { return !artifact->excludeFromRoundRewards; });
        Expect(static_cast<size_t>(artifactsForRounds) >= ArtifactsOfTheFirstLeague, *firstLeague,
            Format("The first league must unlock at least {0} artifacts that rounds can give.",
                ArtifactsOfTheFirstLeague));
    }

    // Checks that the first league unlocks a champion of each rarity that a round can give.
    void CheckRaritiesOfFirstLeague(
        const LeagueCatalogEntry& firstLeague, const ChampionsCatalog::Entries& unlockedChampions) const
    {
        const auto canRoundsGive = [this](float BattleRewardRow::*weight)
        {
            return std::ranges::any_of(tables->BattleRewardList,
                [weight](const auto& row) { return row->Reward == "Champion" && (*row).*weight > 0; });
        };
        const std::pair<const char*, float BattleRewardRow::*> rarities[] = {
            {RaritiesCatalog::CommonRarity, &BattleRewardRow::Common},
            {RaritiesCatalog::RareRarity, &BattleRewardRow::Rare},
            {RaritiesCatalog::LegendaryRarity, &BattleRewardRow::Legendary},
            {RaritiesCatalog::MythicRarity, &BattleRewardRow::Mythic},
        };
        for (const auto& [id, weight] : rarities)
        {
            const bool isUnlocked = std::ranges::any_of(unlockedChampions,
                [&](const auto* champion) { return champion->rarity && champion->rarity->id == id; });
            Expect(isUnlocked || !canRoundsGive(weight), firstLeague,
                "The first league must unlock a champion of the rarity " + std::string(id) +
                    ", because rounds can give one.");
        }
    }

    void CheckBattleModifiers() const
    {
        for (const TournamentModifierCatalogEntry* modifier : catalogs.TournamentModifiersCatalog->entries)
            if (const auto* config = dynamic_cast<const EnableBattleModifierConfig*>(modifier->config))
                Expect(config->battleModifierCatalogEntry && config->battleModifierCatalogEntry->id == modifier->id,
                    *modifier, "The battle modifier must have the same id, because battles find it by that id.");
    }

    void CheckFormations() const
    {
        const FormationTemplatesCatalog& formations = *catalogs.FormationTemplatesCatalog;
        for (size_t size = SmallestArmy; size <= LargestArmy; ++size)
        {
            const auto entriesForSize = std::ranges::count_if(formations.entries, [size](const auto* entry)
                { return entry->armySize == static_cast<int>(size) && !entry->templateConfigs.empty(); });
            Expect(entriesForSize == 1, formations, "Expected one entry for armies of " + std::to_string(size) + ".");
        }
    }

    void CheckBalancing() const
    {
        const TournamentBalancingConfiguration& balancing = Need(startup.tournamentBalancingConfig);
        Expect(balancing.tournamentTargetWinRate > 1 && balancing.battleTargetWinRate > 1, balancing,
            "Win rates are percentages, not fractions.");
        // The first value makes opponents easier for players with few victories. The second value makes opponents
        // harder for players with many victories.
        for (const LeaguePersonalizationBalancing& league : balancing.personalizationBalancing)
            Expect(league.difficultyPersonalizationRange.x <= 0 && league.difficultyPersonalizationRange.y >= 0,
                balancing, "A difficultyPersonalizationRange must begin at 0 or below, and end at 0 or above.");
    }

    void CheckRarityWeights() const
    {
        const RarityPowerLevelConfig& power = Need(Need(startup.tournamentBalancingConfig).powerLevelConfig);
        for (const RaritiesCatalogEntry* rarity : catalogs.RaritiesCatalog->entries)
        {
            Expect(std::ranges::count(power.raritiesWeight, rarity->backendId, &RarityPowerLevelPair::rarityId) == 1,
                power, "Expected one weight for " + rarity->backendId + ".");
            Expect(Need(tables->ChampionsStaminaConfig).RarityWeights.TryGet(rarity->id), *rarity,
                "The ChampionsStaminaConfig has no weight for this rarity.");
        }
    }

    void CheckRoundRewards() const
    {
        for (const auto& rewardList : {tables->BattleRewardList, startup.incursionBattleRewardList})
            for (const auto& row : rewardList)
                Expect(row->Reward == "Champion" || row->Reward == "Artifact", startup,
                    "A round can only give a \"Champion\" or an \"Artifact\", not a \"" + row->Reward + "\".");
    }

    // Checks that the table has a row for each league and each rarity. The row says how many cards of a champion a
    // round gives.
    void CheckRoundCards() const
    {
        for (const LeagueCatalogEntry* league : catalogs.LeaguesCatalog->entries)
        {
            for (const RaritiesCatalogEntry* rarity : catalogs.RaritiesCatalog->entries)
            {
                const auto isForLeagueAndRarity = [&](const auto& row)
                { return row->LeagueId == league->backendId && row->RarityId == rarity->backendId; };
                Expect(std::ranges::any_of(tables->BattleRewardChampionAmountList, isForLeagueAndRarity), *league,
                    "The BattleRewardChampionAmountList has no number of " + rarity->backendId +
                        " cards for this league.");
            }
        }
    }

    void CheckTournamentRewards() const
    {
        // Before the player has finished the tutorial, every tournament gives this reward.
        const auto isTutorial = [](const auto& reward)
        { return reward->TournamentRewardId == "tutorial" && reward->FormulaConfig; };
        Expect(std::ranges::any_of(tables->TournamentRewardConfigs, isTutorial), startup,
            "Expected a tournament reward \"tutorial\" with a formula.");
        for (const TournamentCatalogEntry* tournament : catalogs.TournamentsCatalog->entries)
            Expect(std::ranges::any_of(tables->TournamentRewardConfigs, [&](const auto& reward)
                       { return reward->TournamentRewardId == tournament->tournamentRewardId; }),
                *tournament, "The TournamentRewardConfigs do not contain " + tournament->tournamentRewardId + ".");
    }

    // Many tables contain rewards, so this function looks for them among all values of all tables.
    void CheckRewardAmounts() const
    {
        ForEachValue(*tables,
            [&](const InnerValue& inner)
            {
                if (inner.type.kind != ValueKind::Record)
                    return;
                const Record* record = Details::RecordIn(inner.type, inner.value);
                const auto* reward = dynamic_cast<const RewardAmountConfig*>(record);
                if (reward) // GetAmount throws if the highest amount is below the lowest one.
                    ReportIfThrows(startup, inner.path, blame, [&] { GetAmount(*reward); });
            });
    }

    void CheckStandingNumbers() const
    {
        int place = 1;
        for (const SpriteCatalogEntry* number : catalogs.StandingNumberCatalog->entries)
        {
            Expect(number->id == std::to_string(place), *catalogs.StandingNumberCatalog,
                "The ids of standing numbers must be \"1\", \"2\" and so on.");
            ++place;
        }
    }

    void CheckChests() const
    {
        for (const auto& amounts : tables->ChestRewardsAmountConfigs)
        {
            const ChestCatalogEntry& chest = Need(catalogs.ChestsCatalog->GetByBackendId(amounts->ChestId));
            const auto& slots = Need(chest.modelConfig).rewards;
            const auto holdsCurrency = [](const ChestRewardConfig& slot)
            { return slot.chestRewardQuery.currency != nullptr; };
            Expect(std::ranges::count_if(slots, holdsCurrency) <= 1, chest,
                "A chest can contain only one currency, because the table of amounts has one range for all of them.");
            for (const ChestRewardConfig& slot : slots)
            {
                if (!holdsCurrency(slot))
                    CheckCardAmounts(chest, slot.chestRewardQuery.currencyType, *amounts);
            }
        }
    }

    // Checks that the table has an amount of these cards for each rarity.
    void CheckCardAmounts(
        const ChestCatalogEntry& chest, CurrencyType cardType, const ChestRewardsAmountConfig& amounts) const
    {
        for (const RaritiesCatalogEntry* rarity : catalogs.RaritiesCatalog->entries)
            ReportIfThrows(chest, "Its " + rarity->backendId + " cards", blame,
                [&] { ChestRewardsAmountConfigHelper::GetConfigForReward(amounts, cardType, rarity); });
    }

    void CheckQuests() const
    {
        const QuestsConfig& quests = *tables->QuestsConfig;
        Expect(std::ssize(quests.DailyQuestGroups) >= quests.NumberOfDailyQuests &&
                   std::ssize(quests.WeeklyQuestsGroups) >= quests.NumberOfWeeklyQuests &&
                   std::ssize(quests.GuildQuestsGroups) >= quests.NumberOfGuildQuests,
            startup, "The QuestsConfig needs as many groups of quests as a player gets at the same time.");
        const auto player = New<PlayerUserData>();
        GetOrCreate(player->RankedMode); // A quest to reach a higher rank starts from the player's rank.
        for (const auto* groups : {&quests.DailyQuestGroups, &quests.WeeklyQuestsGroups, &quests.GuildQuestsGroups})
            for (const List<Ref<GameTaskConfig>>& group : *groups)
                for (const Ref<GameTaskConfig>& quest : group)
                    CheckQuest(*quest, *player);
    }

    void CheckQuest(const GameTaskConfig& quest, const PlayerUserData& player) const
    {
        const GameTaskCatalogEntry& task = catalogs.GameTasksCatalog->GetByBackendId(quest.Id);
        const auto& formation = quest.FormationConditionDefinition;
        Expect(task.type != GameTaskType::DealDamage || (formation && formation->HasCondition()), task,
            "This quest needs a condition that says whose damage counts.");
        ReportIfThrows(task, "The quest", blame, [&] { CreateGameTask(quest, player, catalogs); });
    }

    void CheckBattlePass() const
    {
        for (const auto& pass : tables->BattlePassConfigs)
        {
            // The game ignores the whole pass if one of its rewards is an Unlockable.
            for (const auto& tier : pass->TierRewards)
                for (const auto& reward : {tier->FreeReward, tier->PremiumReward})
                    Expect(!reward || reward->Reward->Type != BackendRewardType::Unlockable, startup,
                        "A tier of the pass \"" + pass->Id + "\" cannot give an Unlockable.");
            const BattlePassTier& lastTier = *At(pass->TierRewards, pass->TierRewards.size() - 1);
            for (const auto& reward : {lastTier.FreeReward, lastTier.PremiumReward})
                Expect(reward && reward->Reward->Type == BackendRewardType::Currency, startup,
                    "The last tier of the pass \"" + pass->Id +
                        "\" can be won several times, so it must give currencies.");
        }
    }

    // Checks the artifact that the premium battle pass lends.
    void CheckLentArtifact() const
    {
        const ArtifactsCatalogEntry& reRoll = Need(Need(startup.specialArtifactsConfig).freeRewardReRoll);
        Expect(reRoll.isObtainableWithBattlePass, reRoll,
            "The premium pass lends this artifact, so it needs \"isObtainableWithBattlePass\". Otherwise, it counts as "
            "won.");
    }

    void CheckVault() const
    {
        Expect(tables->VaultConfig->Milestones.size() >= GoldPiles, startup,
            Format("The vault needs at least {0} milestones, because its pile of gold grows at the first {0}.",
                GoldPiles));
    }

    void CheckLeaguesMap() const
    {
        for (const auto& league : tables->LeagueIntermediateMilestonesList)
        {
            float previousValue = 0;
            for (const auto& milestone : league->IntermediateRewards)
            {
                if (milestone->NormalizedValue <= 0)
                    continue; // This reward is at the beginning of the league, or it is not on the map.
                Expect(milestone->NormalizedValue - previousValue >= MilestoneDistance, startup,
                    Format("On the path of {0}, {1} at {2} points is too close to the reward before it. Its "
                           "\"NormalizedValue\" must be at least {3} higher.",
                        league->Id, milestone->Reward->Id, milestone->ProgressionAmount, MilestoneDistance));
                previousValue = milestone->NormalizedValue;
            }
        }
    }

    // Checks that the game can draw enough different modifiers for each event.
    void CheckEventModifiers() const
    {
        for (const auto& event : tables->EventTemplatesConfig->TournamentEventTemplates)
        {
            const EventTournamentParametersConfig& rules = *event->EventTournamentParameters;
            const bool hasTemplateForAnyClass = std::ranges::any_of(
                rules.ModifierTemplates, [](const auto& modifier) { return modifier->ClassOriginId.empty(); });
            if (hasTemplateForAnyClass)
                continue; // The game makes many modifiers from such a template: one for each class or origin.

            const bool limitsArmySize = std::ranges::any_of(event->OpponentsGenerationConfigs,
                [](const auto& opponents) { return opponents->PlayerArmySizeLimit >= 1; });
            auto modifiers = std::ssize(rules.ModifierTemplates);
            if (limitsArmySize)
                ++modifiers; // A limit of the army's size counts as a modifier.
            Expect(rules.AmountOfModifiers <= modifiers, startup,
                "The event " + event->Id + " needs more modifiers than its ModifierTemplates contain.");
        }
    }

    void CheckEventSchedule() const
    {
        const EventTemplatesConfig& templates = *tables->EventTemplatesConfig;
        const EventsScheduleConfig& schedule = *tables->EventsScheduleConfig;
        for (const auto& event : schedule.DailyEvents)
            Expect(templates.GetConfigById(event->Id) != nullptr, startup,
                "Expected an event template " + event->Id + ".");

        const LeagueIntermediateMilestonesList milestones(tables->LeagueIntermediateMilestonesList);
        for (const auto& day : schedule.LimitedTimeModeWeeklyRotation)
            for (const auto& event : day->EventTemplates)
                Expect(templates.GetConfigById(event->Id) && milestones.IsUnlockableEnabled(event->Id), startup,
                    "Expected an event template " + event->Id + ", and a league that unlocks it under this id.");
    }

    void CheckPrologue() const
    {
        const PrologueConfig& prologue = Need(startup.defaultPrologueConfig);
        Expect(prologue.prologStages.size() == PrologueStages, prologue,
            Format("The lessons of the prologue need {0} stages.", PrologueStages));
        for (size_t i = 0; i < prologue.prologStages.size(); ++i)
        {
            const BattleStageConfig& stage = *prologue.prologStages[i];
            Expect(stage.shouldDisableHeroes == (i < StagesWithoutHeroes), stage,
                Format("\"shouldDisableHeroes\" must be true in the first {0} stages, and false in the others.",
                    StagesWithoutHeroes));
            CheckTiles(stage);
            CheckRewards(stage);
        }
    }

    void CheckRewards(const BattleStageConfig& stage) const
    {
        for (const StageReward& reward : stage.rewards)
        {
            const bool isUnlockable = reward.reward->Type == BackendRewardType::Unlockable;
            Expect(!isUnlockable || reward.reward->Id.starts_with(ArmySize), stage,
                "A stage can only unlock the size of the army.");
        }
    }

    // Checks that each champion of a stage has a tile of its own, on the right side of the board.
    void CheckTiles(const BattleStageConfig& stage) const
    {
        const auto& board = stage.arena->BoardSpecification();
        const int rowsOfSide = board.Height / 2;
        std::set<std::pair<int, int>> occupiedTiles;
        const auto checkSide = [&](const auto& champions, int firstRow)
        {
            for (const auto& champion : champions)
            {
                const auto [x, y] = champion.position;
                const bool isOnItsSide = x >= 0 && x < board.Width && y >= firstRow && y < firstRow + rowsOfSide;
                const bool isFree = !occupiedTiles.contains({x, y});
                Expect(isOnItsSide && isFree, stage,
                    Format("The tile {0}, {1} is already occupied, or on the wrong side of the board.", x, y));
                if (isOnItsSide)
                    occupiedTiles.emplace(x, y);
            }
        };
        checkSide(stage.champions, /*firstRow=*/rowsOfSide); // the opponent's champions
        checkSide(stage.hintFormation, /*firstRow=*/0);      // the player's champions
    }

    const StartupStateConfig& startup;
    const Catalogs& catalogs;
    const Ref<CdnItemConfigs> tables;
    const Blame& blame;
};

void CheckLook(const ArtifactsCatalogEntry& artifact, const ArtifactViewConfig& look, const Blame& blame)
{
    using enum Tovrask::Bravadon::Simulation::ArtifactKind;
    const auto expect = [&](bool isRight, const char* text)
    {
        if (!isRight)
            blame(look, text);
    };
    const auto kind = Need(artifact.Specification().ArtifactType).Kind();
    const bool addsCurse = dynamic_cast<const PreBattleModifyArtifactsConfig*>(artifact.effectConfig);
    const bool isCurse = kind == Curse || addsCurse;
    expect(look.shouldAffectOpponent == isCurse,
        "\"shouldAffectOpponent\" must be true for curses and false for all other artifacts.");

    // An artifact without "boostStats", such as GamblersDie, changes no champion and marks no rows.
    const bool changesChampions = !look.boostStatsConfig.boostStats.empty();
    const auto& [area, rows] = look.boardTooltip;
    const bool isForRows = area == BoardAreaOfEffectView::FrontRows || area == BoardAreaOfEffectView::BackRows;
    const bool marksRows = changesChampions && isForRows;
    expect(!marksRows || rows > 0, "Expected a \"count\" of the rows that the tooltip marks.");

    const bool helpsChampions = changesChampions && !isCurse;
    expect(!helpsChampions || look.artifactActivationViewPrefab.RuntimeKeyIsValid(),
        "Expected an \"artifactActivationViewPrefab\", which shows the champions that the artifact helps.");
    const bool isShownInBattle = kind == Champion || kind == Curse;
    expect(!isShownInBattle || look.artifactAppliedViewPrefab.RuntimeKeyIsValid(),
        "Expected an \"artifactAppliedViewPrefab\", which the battle shows when the artifact takes effect.");
}

bool CanCouponGive(const BackendRewardConfig& reward, const Catalogs& catalogs)
{
    if (reward.RewardType == "CURRENCY")
        return catalogs.CurrenciesCatalog->TryGetByBackendId(reward.Id) != nullptr;
    if (reward.RewardType == "SPECIAL") // a chest
        return catalogs.ChestsCatalog->GetByBackendId(reward.Id) != nullptr;
    return false; // Coupons give only currencies and chests.
}

// Returns the news and promotions whose button has this action.
std::vector<const NewsPage*> GetPagesWith(std::string_view action, const NewsSite& news)
{
    std::vector<const NewsPage*> found;
    for (const auto* pages : {&news.news, &news.promos})
        for (const NewsPage& page : *pages)
            if (page.action == action)
                found.push_back(&page);
    return found;
}

// Players only see the news whose tag they have. They get tags from leagues, seasons and game modes.
bool CanPlayersGetTag(const std::string& tag, const Catalogs& catalogs)
{
    if (tag.empty())
        return false; // Most game modes have an empty tag, so the count below would accept an empty tag.
    const auto& modes = catalogs.TournamentsCatalog->entries;
    return tag == "all" || tag.starts_with("Season") || catalogs.LeaguesCatalog->GetEntry(tag) ||
           std::ranges::count(modes, tag, &TournamentCatalogEntry::tournamentEntryNewsTag) > 0;
}

bool IsForOneLeague(const SpecialOfferConfig& offer)
{
    return !offer.MinimumLeagueId.empty() && offer.MinimumLeagueId == offer.MaximumLeagueId;
}

bool AreForDifferentLeagues(const SpecialOfferConfig& a, const SpecialOfferConfig& b)
{
    return IsForOneLeague(a) && IsForOneLeague(b) && a.MinimumLeagueId != b.MinimumLeagueId;
}

// Checks that no two offers sell the same product to the same players.
void CheckProductsOfOffers(const CdnItemConfigs& tables, const Blame& blame)
{
    std::map<std::string, std::vector<const SpecialOfferConfig*>> sellers; // by product
    for (const auto& offer : tables.SpecialOffersConfig->Offers)
        for (const auto& pack : offer->Packs)
        {
            // If the saved order of a purchase is missing, the game finds the offer by the product and the player's
            // league. So only offers for different leagues may sell the same product.
            std::vector<const SpecialOfferConfig*>& others = sellers[pack->IapId];
            for (const SpecialOfferConfig* other : others)
                if (!AreForDifferentLeagues(*other, *offer))
                    blame(
                        tables, Format("{0} and {1} sell the same product to the same players.", other->Id, offer->Id));
            others.push_back(offer.Get());
        }
}

}

void CheckGameRules(const StartupStateConfig& startup, const Blame& blame) { GameRules(startup, blame).Check(); }

void CheckArtifactLooks(const ArtifactsCatalog& artifacts, const FindObject& find, const Blame& blame)
{
    for (const ArtifactsCatalogEntry* artifact : artifacts.entries)
    {
        const auto* look = dynamic_cast<const ArtifactViewConfig*>(find(artifact->viewConfig.RuntimeKey()));
        if (look)
            CheckLook(*artifact, *look, blame);
        else
            blame(*artifact, "\"viewConfig\" must name a file in artifactViews/.");
    }
}

void CheckNames(const Record& object, const Catalogs& catalogs, const Blame& blame)
{
    // LeaveOutUnknown returns the values that are in no catalog, but also removes them. So the function gets a copy.
    const Ref<Record> copy = CloneRecord(&object);
    const std::vector<std::string> unknownValues = Tovrask::Bravadon::Networking::LeaveOutUnknown(*copy, catalogs);
    for (const std::string& value : unknownValues)
        blame(object, "The game cannot use " + value + ".");
}

void CheckTables(const CdnItemConfigs& tables, const Record& source, const Catalogs& catalogs, const Blame& blame)
{
    const auto faults = ConfigurationsValidator::ValidateCdnItemConfigs(tables, catalogs);
    if (!faults.ValidationPassed())
        blame(source, "The tables do not fit the catalogs:\n" + faults.GetMessage());
    for (const auto& deal : tables.DailyDealsLoot)
        if (deal->Reward && deal->Reward->Id == deal->PriceCurrencyBackendId)
            blame(source, "A deal of the day sells " + deal->Reward->Id + " for itself.");
}

void CheckFirstAnswer(const BackendInitializationConfig& answer, const Catalogs& catalogs, const Blame& blame)
{
    // The server adds the data of the current week to each answer. The validator expects such data, so this check adds
    // dummy data.
    const Ref<BackendInitializationConfig> completeAnswer = Clone(&answer);
    const DateTime now = DateTime::UtcNow();
    DungeonCycleConfig& dungeon = *completeAnswer->ConfigTk->DungeonCycleConfiguration;
    dungeon.DungeonCycleUid = "week";
    dungeon.StartDate = now;
    dungeon.EndDate = now.AddDays(7);
    TokenShopBackendConfig& shop = *completeAnswer->ConfigTk->TokenShopBackendConfig;
    shop.Id = "week";
    shop.StartDate = now;
    shop.EndDate = now.AddDays(7);

    const auto faults = ConfigurationsValidator::ValidateBackendInitializationConfig(*completeAnswer, catalogs);
    if (!faults.ValidationPassed())
        blame(answer, "The server's configuration does not fit the catalogs:\n" + faults.GetMessage());
    for (const auto& pack : answer.BonusPacks)
        ReportIfThrows(answer, "A bonus pack", blame, [&] { GetBonusPack(*pack, catalogs); });
}

void CheckCoupons(const CouponCodes& codes, const Catalogs& catalogs, const Blame& blame)
{
    for (const auto& [code, rewards] : codes.rewards)
    {
        const bool canBeEntered = code == ToUpperCase(code); // The server changes entered codes to capital letters.
        if (!canBeEntered || rewards.empty())
            blame(codes, "A code needs capital letters and a gift: " + code + ".");
        for (const auto& reward : rewards)
        {
            if (!CanCouponGive(*reward, catalogs) || reward->Amount < 1)
                blame(codes,
                    Format("{0} cannot give {1} {2} '{3}'.", code, reward->Amount, reward->RewardType, reward->Id));
        }
    }
}

void CheckNewsGifts(const NewsSite& news, const CdnItemConfigs& tables, const Blame& blame)
{
    for (const NewsPage* page : GetPagesWith(NewsActionTypes::ClaimReward, news))
        if (std::ranges::none_of(
                tables.NewsRewardsList, [&](const auto& gift) { return gift->RewardId == page->value; }))
            blame(
                news, "Expected a gift \"" + page->value + "\" in the NewsRewardsList, for the page " + page->id + ".");
}

void CheckNewsTags(const NewsSite& news, const Catalogs& catalogs, const Blame& blame)
{
    for (const auto* pages : {&news.news, &news.promos})
        for (const NewsPage& page : *pages)
        {
            const bool isGuide = page.slug == NewsMetadataPayload::GameGuideSlug;
            if (isGuide)
                continue; // Players open the guide with a button, so it needs no tag.
            if (!CanPlayersGetTag(page.tag, catalogs))
                blame(news,
                    "Nobody would see the page " + page.id + ": no player ever gets the tag \"" + page.tag + "\".");
        }
}

void CheckShopPictures(const ShopCurrencyConfig& shop, const Blame& blame)
{
    // The ranges of each currency must follow each other without a gap, from 1 to the highest possible amount.
    std::vector ranges(shop.currencyAssetRangeJson.begin(), shop.currencyAssetRangeJson.end());
    std::ranges::stable_sort(ranges, {}, [](const auto& range) { return range->MinimumAmount; });
    std::map<std::string, int64_t> lastAmounts; // the last amount of each currency that has a picture so far
    for (const auto& range : ranges)
    {
        const std::string& currency = range->CurrencyBackendId;
        const int64_t nextAmount = lastAmounts[currency] + 1;
        if (range->MinimumAmount != nextAmount)
        {
            // This amount has no picture if there is a gap, and two pictures if the ranges overlap.
            const int64_t firstWrongAmount = std::min<int64_t>(nextAmount, range->MinimumAmount);
            blame(shop, Format("Expected exactly one picture for {0} of {1}.", firstWrongAmount, currency));
        }
        if (std::ranges::count(shop.currencyAssets, range->AssetId, &ShopCurrencyAsset::assetId) != 1)
            blame(shop, "Expected one picture \"" + range->AssetId + "\".");
        lastAmounts[currency] = range->MaximumAmount;
    }
    for (const auto& [currency, amount] : lastAmounts)
        if (amount != INT32_MAX)
            blame(shop, Format("Expected a picture for more than {0} of {1}.", amount, currency));
}

void CheckStore(const Tovrask::Store::StoreProducts& store, const Catalogs& catalogs, const Blame& blame)
{
    for (const IapCatalogEntry* product : catalogs.IapsCatalog->entries)
    {
        if (!store.TryFind(product->id))
            blame(store, "Expected the store to sell " + product->id + ".");
    }
}

void CheckOffers(const CdnItemConfigs& tables, const NewsSite& news, const Blame& blame)
{
    CheckProductsOfOffers(tables, blame);
    for (const NewsPage* page : GetPagesWith(NewsActionTypes::OpenSpecialOffer, news))
        if (std::ranges::none_of(
                tables.SpecialOffersConfig->Offers, [&](const auto& offer) { return offer->Id == page->value; }))
            blame(news, "Expected a special offer \"" + page->value + "\", for the page " + page->id + ".");
}

}
