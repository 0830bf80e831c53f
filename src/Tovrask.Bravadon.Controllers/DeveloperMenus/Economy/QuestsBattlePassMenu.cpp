#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassCatchUpConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassCatchUpControllers.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Economy/Balances.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/MenuContent.h"
#include "Tovrask.Bravadon.Logic/Quests/GameTaskCreator.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestRules.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"

#include <ranges>

namespace Tovrask::Bravadon::Controllers
{

using BackendConfigs::BattlePassCatchUpConfig;
using BackendConfigs::CdnItemConfigs;
using BackendConfigs::GameTaskConfig;
using Data::BattlePassData;
using Data::BattlePassRewardData;
using Data::GameTaskData;

class QuestsBattlePassMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        Data::QuestData& quests = *Player().Quests;
        const BattlePassData* pass = Player().BattlePass.Get();
        return Join(
            {
                Button("ResetDailyQuests", [this] { Resetter().ResetDailyQuests(); }),
                Button("ResetWeeklyQuests", [this] { Resetter().ResetWeeklyQuests(); }),
                Button("ResetGuildQuests", [this] { Resetter().ResetGuildQuests(); }),
                Button("CompleteAll", [this] { CompleteAll(); }),
                Toggle("SetBattlePassPremium", pass && pass->HasPremium,
                    [this](bool isOn) { BattlePass().HasPremium = isOn; }),
                Text("IsCatchUpActive", CatchUpText()),
                Button("ExpireBattlePass", [this] { SetTimeLeft(TimeSpan::FromSeconds(15)); }),
                Button("ExpireOneDayBattlePass", [this] { SetTimeLeft(TimeSpan::FromDays(1)); }),
                Button("ExpireTwoDayBattlePass", [this] { SetTimeLeft(TimeSpan::FromDays(2)); }),
                Button(
                    "ResetClaimedRewards", [this] { MarkRewards(BattlePass().AmountOfRanks(), /*areClaimed=*/false); }),
                Button("SetRewardsAsClaimed", [this] { GoToLastTier(/*areClaimed=*/true); }),
                Button("SetRewardsAsClaimable", [this] { GoToLastTier(/*areClaimed=*/false); }),
                Button("ResetBattlePassProgress",
                    [this]
                    {
                        SetPoints(0);
                        MarkRewards(BattlePass().AmountOfRanks(), /*areClaimed=*/false);
                    }),
                Button("DisableCatchUpConfig", [this] { SetCatchUp(nullptr); }),
                Button("SetMockedCatchUpConfig", [this] { SetCatchUp(MockCatchUp()); }),
                Slider("BattlePassTier", Logic::GetBattlePassTier(Player(), BattlePoints()), 0,
                    pass ? pass->AmountOfRanks() : 0, [this](int tier) { SetTier(tier); }),
                Button("OpenBattlePassCatchUpBoosterPopup",
                    [this] { OpenCatchUp<BattlePassCatchUpBoosterPopupStateController>(); }),
                Button("OpenBattlePassCatchUpPopup", [this] { OpenCatchUp<BattlePassCatchUpPopupStateController>(); }),
                PointsSlider("UnclaimedDailyQuestRewards", quests.UnclaimedDailyQuestRewards),
                PointsSlider("UnclaimedWeeklyQuestRewards", quests.UnclaimedWeeklyQuestRewards),
            },
            QuestRows());
    }

private:
    using Quests = List<Ref<GameTaskData>>;
    using Groups = List<List<Ref<GameTaskConfig>>>;

    static constexpr const char* NoBattlePass = "The player has no battle pass.";

    struct QuestKind
    {
        const char* Prefix;
        Quests& Active;
        const Groups& Configured;
        int UsualNumber; // the configured number of active quests
        int& NextPlace;  // the place of the quest that is replaced next
    };

    Logic::QuestsResetter& Resetter() const { return Need(Context().Resetter).QuestsResetter; }
    const Config::CurrencyCatalogEntry& BattlePoints() const
    {
        return Need(Catalogs().CurrenciesCatalog->battlePointsCurrency);
    }

    BattlePassData& BattlePass() const { return *Require(Player().BattlePass, NoBattlePass); }

    const Ref<BattlePassCatchUpConfig>& CatchUp() const
    {
        return Application().Configurations.Get(&CdnItemConfigs::BattlePassCatchUpConfig);
    }

    std::string CatchUpText() const
    {
        if (!CatchUp())
            return "";
        return Logic::IsCatchUpActive(Player(), Application()) ? "True" : "False";
    }

    void CompleteAll() const
    {
        for (const Ref<GameTaskData>& quest : Logic::GetAllActiveQuests(Player()))
            quest->SetCount(quest->Amount);
    }

    void SetTimeLeft(TimeSpan left) const { BattlePass().EndTime = DateTime::UtcNow() + left; }

    void MarkRewards(int numberOfTiers, bool areClaimed) const
    {
        const auto mark = [=](const List<Ref<BattlePassRewardData>>& rewards)
        {
            for (const Ref<BattlePassRewardData>& reward : rewards | std::views::take(numberOfTiers))
            {
                if (reward) // A tier may have no reward.
                    reward->Claimed = areClaimed;
            }
        };
        mark(BattlePass().FreeRewards);
        mark(BattlePass().PremiumRewards);
    }

    void SetPoints(int points) const
    {
        Require(Player().BattlePass, NoBattlePass);
        SetBalance(Context().User, BattlePoints(), points);
    }

    // Marks the rewards of all tiers before the last one.
    void GoToLastTier(bool areClaimed) const
    {
        const BattlePassData& pass = BattlePass();
        // The player has only half of the points for the last tier, so its rewards cannot be claimed yet.
        SetPoints(pass.AmountPerRank * pass.AmountOfRanks() - pass.AmountPerRank / 2);
        MarkRewards(pass.AmountOfRanks() - 1, areClaimed);
    }

    void SetTier(int tier) const
    {
        const BattlePassData& pass = BattlePass();
        SetPoints(std::min(tier, static_cast<int>(pass.FreeRewards.size())) * pass.AmountPerRank);
    }

    void SetCatchUp(const Ref<BattlePassCatchUpConfig>& config) const
    {
        const auto tables =
            Require(Application().Configurations.CdnItemConfigs, "The backend's tables have not been loaded.");
        tables->BattlePassCatchUpConfig = config;
        Resetter().ResetDailyQuests(); // One of the daily quests may belong to the catch-up.
    }

    static Ref<BattlePassCatchUpConfig> MockCatchUp()
    {
        constexpr int DurationInHours = 720;
        constexpr int TiersOfStep = 10;

        const auto config = New<BattlePassCatchUpConfig>();
        config->Duration = DurationInHours;
        int tier = 0;
        for (const float multiplier : {3.0f, 2.5f, 2.0f, 1.5f, 1.2f})
        {
            const auto step = New<BackendConfigs::BattlePassQuestPointsMultiplierConfig>();
            step->MinTier = tier;
            tier += TiersOfStep;
            step->MaxTier = tier;
            step->Multiplier = multiplier;
            config->MultiplierConfigs.Add(step);
        }
        config->GameTaskConfig = New<BackendConfigs::BattlePassGameTaskConfig>();
        config->GameTaskConfig->MaxTier = 30;
        config->GameTaskConfig->Id = Logic::MenuContent::CatchUpQuest;
        config->GameTaskConfig->Amount = 1;
        config->GameTaskConfig->Repeatable = true;
        return config;
    }

    template<class Popup>
    void OpenCatchUp() const
    {
        Require(Player().BattlePass, NoBattlePass);
        Require(CatchUp(), "The backend offers no catch-up for the battle pass.");
        PushStateAbove(std::make_shared<Popup>(Context()));
    }

    static DebugRow PointsSlider(const char* name, int& points)
    {
        constexpr int Maximum = 1000;

        return Slider(name, points, 0, Maximum, [&points](int value) { points = value; });
    }

    // Returns no rows while the player has no daily quests.
    DebugRows QuestRows()
    {
        Data::QuestData& active = *Player().Quests;
        const auto& config = Application().Configurations.Get(&CdnItemConfigs::QuestsConfig);
        if (active.DailyQuests.empty() || !config)
            return {};

        std::vector<QuestKind> kinds{
            {
                .Prefix = "D: ",
                .Active = active.DailyQuests,
                .Configured = config->DailyQuestGroups,
                .UsualNumber = config->NumberOfDailyQuests,
                .NextPlace = nextDailyPlace,
            },
            {
                .Prefix = "W: ",
                .Active = active.WeeklyQuests,
                .Configured = config->WeeklyQuestsGroups,
                .UsualNumber = config->NumberOfWeeklyQuests,
                .NextPlace = nextWeeklyPlace,
            },
        };
        if (Application().Social && Application().Social->AreGuildsAvailable())
        {
            kinds.push_back({
                .Prefix = "G: ",
                .Active = active.GuildQuests,
                .Configured = config->GuildQuestsGroups,
                .UsualNumber = config->NumberOfGuildQuests,
                .NextPlace = nextGuildPlace,
            });
        }
        return Join(ActiveQuestSliders(kinds), ConfiguredQuestButtons(kinds));
    }

    // The sliders change the progress of the player's quests.
    static DebugRows ActiveQuestSliders(const std::vector<QuestKind>& kinds)
    {
        DebugRows rows;
        for (const QuestKind& kind : kinds)
            for (const Ref<GameTaskData>& quest : kind.Active)
                rows.push_back(Slider(kind.Prefix + quest->Id, quest->Count, 0, quest->Amount,
                    [quest](int count) { quest->SetCount(count); }));
        return rows;
    }

    DebugRows ConfiguredQuestButtons(const std::vector<QuestKind>& kinds) const
    {
        DebugRows rows;
        for (const QuestKind& kind : kinds)
            for (const auto& group : kind.Configured)
                for (const Ref<GameTaskConfig>& quest : group)
                    rows.push_back(EntryButton(kind.Prefix + quest->ToString(), [this, kind, quest]
                        { ReplaceActiveQuest(kind.Active, kind.UsualNumber, kind.NextPlace, *quest); }));
        return rows;
    }

    // The first chosen quest replaces the first active quest, the second chosen quest replaces the second, and so on.
    // After the last place, the first place is next.
    void ReplaceActiveQuest(Quests& active, int usualNumber, int& nextPlace, const GameTaskConfig& config) const
    {
        const int places = std::min(usualNumber, static_cast<int>(active.size()));
        Require(places > 0, "There is no quest of this kind to replace.");

        const int place = nextPlace % places;
        active[static_cast<size_t>(place)] = Logic::CreateGameTask(config, Player(), Catalogs());
        nextPlace = place + 1;
    }

    int nextDailyPlace = 0;
    int nextWeeklyPlace = 0;
    int nextGuildPlace = 0;
};

DEVELOPER_MENU(QuestsBattlePassMenu)

}
