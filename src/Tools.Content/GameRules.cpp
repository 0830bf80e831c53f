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

// Creates an object in the same way as the game. If something is missing, the exception is reported.
void TryToMake(const Record& object, const std::string& name, const Blame& blame, const std::function<void()>& make)
{
    try
    {
        make();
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
        CheckBattles();
        CheckBalancing();
        CheckRoundRewards();
        CheckTournamentRewards();
        CheckRewardAmounts();
        CheckStandingNumbers();
        CheckChests();
        CheckQuests();
        CheckBattlePass();
        CheckVault();
        CheckEvents();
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
            CheckGroup(*champion->championClass);
            CheckGroup(*champion->origin);
        }
    }

    void CheckGroup(const IChampionSynergyEntry& classOrOrigin) const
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
        const LeagueCatalogEntry* first = catalogs.LeaguesCatalog->GetEntryAt(0);
        const auto champions = catalogs.ChampionsCatalog->GetAllByUnlockLeague(first);
        Expect(champions.size() >= ChampionsInARound, *first,
            Format("The first league must unlock at least {0} champions.", ChampionsInARound));
        CheckFirstRarities(*first, champions);

        const auto artifacts = catalogs.ArtifactsCatalog->GetAllByUnlockLeague(first);
        const auto offered =
            std::ranges::count_if(artifacts, [](const auto* artifact) { return !artifact->excludeFromRoundRewards; });
        Expect(static_cast<size_t>(offered) >= ArtifactsOfTheFirstLeague, *first,
            Format("The first league must unlock at least {0} artifacts that rounds can give.",
                ArtifactsOfTheFirstLeague));
    }

    // Checks that the first league unlocks a champion of each rarity that a round can give.
    void CheckFirstRarities(const LeagueCatalogEntry& first, const ChampionsCatalog::Entries& champions) const
    {
        const auto isDrawn = [this](float BattleRewardRow::*weight)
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
            const bool isUnlocked = std::ranges::any_of(
                champions, [&](const auto* champion) { return champion->rarity && champion->rarity->id == id; });
            Expect(!isDrawn(weight) || isUnlocked, first,
                "The first league must unlock a champion of the rarity " + std::string(id) +
                    ", because rounds can give one.");
        }
    }

    void CheckBattles() const
    {
        for (const TournamentModifierCatalogEntry* modifier : catalogs.TournamentModifiersCatalog->entries)
            if (const auto* bonus = dynamic_cast<const EnableBattleModifierConfig*>(modifier->config))
                Expect(bonus->battleModifierCatalogEntry && bonus->battleModifierCatalogEntry->id == modifier->id,
                    *modifier, "The battle modifier must have the same id, because battles find it by that id.");

        const FormationTemplatesCatalog& formations = *catalogs.FormationTemplatesCatalog;
        for (size_t size = SmallestArmy; size <= LargestArmy; ++size)
        {
            const auto ofSize = std::ranges::count_if(formations.entries, [size](const auto* entry)
                { return entry->armySize == static_cast<int>(size) && !entry->templateConfigs.empty(); });
            Expect(ofSize == 1, formations, "Expected one entry for armies of " + std::to_string(size) + ".");
        }
    }

    void CheckBalancing() const
    {
        const TournamentBalancingConfiguration& balancing = Need(startup.tournamentBalancingConfig);
        Expect(balancing.tournamentTargetWinRate > 1 && balancing.battleTargetWinRate > 1, balancing,
            "Win rates are percentages, not fractions.");
        for (const LeaguePersonalizationBalancing& league : balancing.personalizationBalancing)
            Expect(league.difficultyPersonalizationRange.x <= 0 && league.difficultyPersonalizationRange.y >= 0,
                balancing, "A difficultyPersonalizationRange must begin at 0 or below, and end at 0 or above.");

        const RarityPowerLevelConfig& power = Need(balancing.powerLevelConfig);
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
        for (const auto& rounds : {tables->BattleRewardList, startup.incursionBattleRewardList})
            for (const auto& row : rounds)
                Expect(row->Reward == "Champion" || row->Reward == "Artifact", startup,
                    "A round can only give a \"Champion\" or an \"Artifact\", not a \"" + row->Reward + "\".");

        for (const LeagueCatalogEntry* league : catalogs.LeaguesCatalog->entries)
        {
            for (const RaritiesCatalogEntry* rarity : catalogs.RaritiesCatalog->entries)
                Expect(std::ranges::any_of(tables->BattleRewardChampionAmountList, [&](const auto& row)
                           { return row->LeagueId == league->backendId && row->RarityId == rarity->backendId; }),
                    *league,
                    "The BattleRewardChampionAmountList has no number of " + rarity->backendId +
                        " cards for this league.");
        }
    }

    void CheckTournamentRewards() const
    {
        const auto isTutorial = [](const auto& reward)
        { return reward->TournamentRewardId == "tutorial" && reward->FormulaConfig; };
        Expect(std::ranges::any_of(tables->TournamentRewardConfigs, isTutorial), startup,
            "Expected a tournament reward \"tutorial\" with a formula.");
        for (const TournamentCatalogEntry* tournament : catalogs.TournamentsCatalog->entries)
            Expect(std::ranges::any_of(tables->TournamentRewardConfigs, [&](const auto& reward)
                       { return reward->TournamentRewardId == tournament->tournamentRewardId; }),
                *tournament, "The TournamentRewardConfigs do not contain " + tournament->tournamentRewardId + ".");
    }

    void CheckRewardAmounts() const
    {
        ForEachValue(*tables,
            [&](const InnerValue& inner)
            {
                if (inner.type.kind != ValueKind::Record)
                    return;
                const Record* record = Details::RecordIn(inner.type, inner.value);
                // GetAmount throws if the range of amounts is wrong.
                if (const auto* reward = dynamic_cast<const RewardAmountConfig*>(record))
                    TryToMake(startup, inner.path, blame, [&] { GetAmount(*reward); });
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
            const auto currencies = std::ranges::count_if(Need(chest.modelConfig).rewards,
                [](const ChestRewardConfig& reward) { return reward.chestRewardQuery.currency != nullptr; });
            Expect(currencies <= 1, chest,
                "A chest can contain only one currency, because the table of amounts has one range for all of them.");
            for (const ChestRewardConfig& slot : chest.modelConfig->rewards)
            {
                const auto& [currency, type] = slot.chestRewardQuery;
                if (currency)
                    continue; // This slot holds no cards.
                for (const RaritiesCatalogEntry* rarity : catalogs.RaritiesCatalog->entries)
                    TryToMake(chest, "Its " + rarity->backendId + " cards", blame,
                        [&] { ChestRewardsAmountConfigHelper::GetConfigForReward(*amounts, type, rarity); });
            }
        }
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
                {
                    const GameTaskCatalogEntry& task = catalogs.GameTasksCatalog->GetByBackendId(quest->Id);
                    const auto& formation = quest->FormationConditionDefinition;
                    Expect(task.type != GameTaskType::DealDamage || (formation && formation->HasCondition()), task,
                        "This quest needs a condition that says whose damage counts.");
                    TryToMake(task, "The quest", blame, [&] { CreateGameTask(*quest, *player, catalogs); });
                }
    }

    void CheckBattlePass() const
    {
        for (const auto& pass : tables->BattlePassConfigs)
        {
            for (const auto& tier : pass->TierRewards)
                for (const auto& reward : {tier->FreeReward, tier->PremiumReward})
                    Expect(!reward || reward->Reward->Type != BackendRewardType::Unlockable, startup,
                        "A tier of the pass \"" + pass->Id + "\" cannot give an Unlockable.");
            const BattlePassTier& last = *At(pass->TierRewards, pass->TierRewards.size() - 1);
            for (const auto& reward : {last.FreeReward, last.PremiumReward})
                Expect(reward && reward->Reward->Type == BackendRewardType::Currency, startup,
                    "The last tier of the pass \"" + pass->Id +
                        "\" can be won several times, so it must give currencies.");
        }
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
            float before = 0;
            for (const auto& milestone : league->IntermediateRewards)
            {
                if (milestone->NormalizedValue <= 0)
                    continue; // This reward is at the beginning of the league, or it is not on the map.
                Expect(milestone->NormalizedValue - before >= MilestoneDistance, startup,
                    Format("On the path of {0}, {1} at {2} points is too close to the reward before it. Its "
                           "\"NormalizedValue\" must be at least {3} higher.",
                        league->Id, milestone->Reward->Id, milestone->ProgressionAmount, MilestoneDistance));
                before = milestone->NormalizedValue;
            }
        }
    }

    void CheckEvents() const
    {
        const EventTemplatesConfig& templates = *tables->EventTemplatesConfig;
        const EventsScheduleConfig& schedule = *tables->EventsScheduleConfig;
        for (const auto& event : templates.TournamentEventTemplates)
        {
            const EventTournamentParametersConfig& rules = *event->EventTournamentParameters;
            // A template that names no class or origin stands for many modifiers: one for each class or origin.
            const bool isForAnyClass = std::ranges::any_of(
                rules.ModifierTemplates, [](const auto& modifier) { return modifier->ClassOriginId.empty(); });
            const bool limitsArmySize = std::ranges::any_of(event->OpponentsGenerationConfigs,
                [](const auto& opponents) { return opponents->PlayerArmySizeLimit >= 1; });
            auto modifiers = std::ssize(rules.ModifierTemplates);
            if (limitsArmySize)
                ++modifiers; // A limit of the army's size counts as a modifier.
            Expect(isForAnyClass || rules.AmountOfModifiers <= modifiers, startup,
                "The event " + event->Id + " needs more modifiers than its ModifierTemplates contain.");
        }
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
            for (const StageReward& reward : stage.rewards)
                Expect(reward.reward->Type != BackendRewardType::Unlockable || reward.reward->Id.starts_with(ArmySize),
                    stage, "A stage can only unlock the size of the army.");
        }
    }

    // Checks that each champion of a stage has a tile of its own, on the right side of the board.
    void CheckTiles(const BattleStageConfig& stage) const
    {
        const auto& board = stage.arena->BoardSpecification();
        const int rowsOfSide = board.Height / 2;
        std::set<std::pair<int, int>> taken;
        const auto checkSide = [&](const auto& champions, int firstRow)
        {
            for (const auto& champion : champions)
            {
                const auto [x, y] = champion.position;
                const bool isOnItsSide = x >= 0 && x < board.Width && y >= firstRow && y < firstRow + rowsOfSide;
                const bool isFree = !taken.contains({x, y});
                Expect(isOnItsSide && isFree, stage,
                    Format("The tile {0}, {1} is already occupied, or on the wrong side of the board.", x, y));
                if (isOnItsSide)
                    taken.emplace(x, y);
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
    const bool isCurse = kind == Curse || dynamic_cast<const PreBattleModifyArtifactsConfig*>(artifact.effectConfig);
    // An artifact without "boostStats", such as GamblersDie, strengthens no champion and marks no rows.
    const bool strengthensChampions = !look.boostStatsConfig.boostStats.empty();
    const auto& [area, rows] = look.boardTooltip;
    const bool marksRows = area == BoardAreaOfEffectView::FrontRows || area == BoardAreaOfEffectView::BackRows;

    expect(look.shouldAffectOpponent == isCurse,
        "\"shouldAffectOpponent\" must be true for curses and false for all other artifacts.");
    const bool needsRows = strengthensChampions && marksRows;
    expect(!needsRows || rows > 0, "Expected a \"count\" of the rows that the tooltip marks.");
    expect(!strengthensChampions || isCurse || look.artifactActivationViewPrefab.RuntimeKeyIsValid(),
        "Expected an \"artifactActivationViewPrefab\", which shows the champions that the artifact helps.");
    expect((kind != Champion && kind != Curse) || look.artifactAppliedViewPrefab.RuntimeKeyIsValid(),
        "Expected an \"artifactAppliedViewPrefab\", which the battle shows when the artifact takes effect.");
}

bool Exists(const BackendRewardConfig& reward, const Catalogs& catalogs)
{
    if (reward.RewardType == "CURRENCY")
        return catalogs.CurrenciesCatalog->TryGetByBackendId(reward.Id) != nullptr;
    const bool isChest = reward.RewardType == "SPECIAL";
    return isChest && catalogs.ChestsCatalog->GetByBackendId(reward.Id);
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

bool IsForOneLeague(const SpecialOfferConfig& offer)
{
    return !offer.MinimumLeagueId.empty() && offer.MinimumLeagueId == offer.MaximumLeagueId;
}

bool AreForDifferentLeagues(const SpecialOfferConfig& a, const SpecialOfferConfig& b)
{
    return IsForOneLeague(a) && IsForOneLeague(b) && a.MinimumLeagueId != b.MinimumLeagueId;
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
    const Ref<Record> copy = CloneRecord(&object);
    for (const std::string& unknown : Tovrask::Bravadon::Networking::LeaveOutUnknown(*copy, catalogs))
        blame(object, "The game cannot use " + unknown + ".");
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
    // The server adds the data of the current week. This check uses dummy data instead.
    const Ref<BackendInitializationConfig> dated = Clone(&answer);
    DungeonCycleConfig& dungeon = *dated->ConfigTk->DungeonCycleConfiguration;
    TokenShopBackendConfig& shop = *dated->ConfigTk->TokenShopBackendConfig;
    dungeon.DungeonCycleUid = shop.Id = "week";
    dungeon.StartDate = shop.StartDate = DateTime::UtcNow();
    dungeon.EndDate = shop.EndDate = DateTime::UtcNow().AddDays(7);

    const auto faults = ConfigurationsValidator::ValidateBackendInitializationConfig(*dated, catalogs);
    if (!faults.ValidationPassed())
        blame(answer, "The server's configuration does not fit the catalogs:\n" + faults.GetMessage());
    for (const auto& pack : answer.BonusPacks)
        TryToMake(answer, "A bonus pack", blame, [&] { GetBonusPack(*pack, catalogs); });
}

void CheckCoupons(const CouponCodes& codes, const Catalogs& catalogs, const Blame& blame)
{
    for (const auto& [code, rewards] : codes.rewards)
    {
        if (code != ToUpperCase(code) || rewards.empty())
            blame(codes, "A code needs capital letters and a gift: " + code + ".");
        for (const auto& reward : rewards)
        {
            if (!Exists(*reward, catalogs) || reward->Amount < 1)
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
    const auto& types = catalogs.TournamentsCatalog->entries;
    for (const auto* pages : {&news.news, &news.promos})
        for (const NewsPage& page : *pages)
        {
            // Most modes have no tag. A page without a tag must not match them.
            const auto modes = std::ranges::count(types, page.tag, &TournamentCatalogEntry::tournamentEntryNewsTag);
            const bool isOfMode = !page.tag.empty() && modes > 0;
            const bool isKnown = page.tag == "all" || page.tag.starts_with("Season") ||
                                 catalogs.LeaguesCatalog->GetEntry(page.tag) || isOfMode;
            const bool isGuide = page.slug == NewsMetadataPayload::GameGuideSlug;
            if (!isKnown && !isGuide) // The guide needs no tag, because it has a button.
                blame(news,
                    "Nobody would see the page " + page.id + ": no player ever gets the tag \"" + page.tag + "\".");
        }
}

void CheckShopPictures(const ShopCurrencyConfig& shop, const Blame& blame)
{
    std::vector ranges(shop.currencyAssetRangeJson.begin(), shop.currencyAssetRangeJson.end());
    std::ranges::stable_sort(ranges, {}, [](const auto& range) { return range->MinimumAmount; });
    std::map<std::string, int64_t> highest; // by currency
    for (const auto& range : ranges)
    {
        const std::string& currency = range->CurrencyBackendId;
        const int64_t next = highest[currency] + 1;
        if (range->MinimumAmount != next)
        {
            // After a gap, this amount has no picture. If two ranges overlap, it has two.
            const int64_t firstWrongAmount = std::min<int64_t>(next, range->MinimumAmount);
            blame(shop, Format("Expected exactly one picture for {0} of {1}.", firstWrongAmount, currency));
        }
        if (std::ranges::count(shop.currencyAssets, range->AssetId, &ShopCurrencyAsset::assetId) != 1)
            blame(shop, "Expected one picture \"" + range->AssetId + "\".");
        highest[currency] = range->MaximumAmount;
    }
    for (const auto& [currency, amount] : highest)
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

    for (const NewsPage* page : GetPagesWith(NewsActionTypes::OpenSpecialOffer, news))
        if (std::ranges::none_of(
                tables.SpecialOffersConfig->Offers, [&](const auto& offer) { return offer->Id == page->value; }))
            blame(news, "Expected a special offer \"" + page->value + "\", for the page " + page->id + ".");
}

}
