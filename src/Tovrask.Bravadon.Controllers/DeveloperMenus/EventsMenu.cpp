#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventTemplatesConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventsScheduleConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/EventTournamentParametersConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifiersCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Battles/BoardModifiers.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/MenuContent.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonEventGenerator.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Events/EventsUpdater.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentModifierGenerator.h"

#include <set>

namespace Tovrask::Bravadon::Controllers
{

namespace MenuContent = Logic::MenuContent;

using BackendConfigs::CdnItemConfigs;
using BackendConfigs::EventTournamentParametersConfig;
using Modifiers = List<Ref<Data::TournamentModifierData>>;

// Changes the player's events. Below the buttons are the limited-time modes and the possible rules of the active event.
class EventsMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        const Ref<Data::EventData> active = ActiveEvent();
        const bool hasArmySize = active && HasModifier(*active, MenuContent::ArmySizeOverride);
        const DebugRows rows{
            Button("SetEventsToEnd", [this] { SetEventsToEnd(); }),
            Button("UpdateDailyEvents", [this] { Updater().ResetDaily(); }),
            Button("ForceUpdateDailyEvent",
                [this]
                {
                    Events().DailyEvents = nullptr;
                    Updater().ResetDaily();
                }),
            Button("RegenerateDungeonEvent", [this] { RegenerateDungeonEvent(); }),
            Button("TenSecondsLeftForDungeon", [this] { TenSecondsLeftForDungeon(); }),
            Button("SetDungeonHeroLowHp", [this] { Dungeon().HeroHealthRatio = 0.01f; }),
            Button("GetToDungeonLastBattle", [this] { GetToDungeonLastBattle(); }),
            Button("SetDungeonEnergyResetInThirtySeconds",
                [this] { Dungeon().NextEnergyResetTime = DateTime::UtcNow() + TimeSpan::FromSeconds(30); }),
            Button("SetDungeonEnergyToZero",
                [this]
                {
                    Dungeon().CurrentEnergyValue = 0;
                    Dungeon().NextEnergyResetTime = DateTime::UtcNow() + Dungeon().GetEnergyResetTimeSpan();
                }),
            Button("ActiveEventToCompleted",
                [this] { Logic::SetEventCompleted(RequireEvent(), Player(), /*hasWon=*/false); }),
            Button("ActiveEventToAvailable", [this] { MakeAvailable(RequireEvent()); }),
            Toggle("AddArmyLimitOverrideModifier", hasArmySize,
                [this](bool) { ToggleModifier(MenuContent::ArmySizeOverride); }),
            Toggle("SetSingular", singular, [this](bool isOn) { SetSingular(isOn); }),
            Toggle("SkipDungeonBattle", Events().SkipDungeonBattles),
        };
        return Join(rows, LimitedTimeModes(), active ? RulesOf(*active) : DebugRows());
    }

private:
    Data::EventsData& Events() const { return Need(Player().Events.Get()); }
    Logic::EventsUpdater Updater() const { return {Application(), Context().User}; }

    Data::DungeonEventData& Dungeon() const { return *Require(Events().DungeonEvent, "The player has no dungeon."); }
    Data::EventData& RequireEvent() const { return *Require(ActiveEvent(), "No event is active."); }

    BackendConfigs::DungeonCycleConfig& DungeonCycle() const
    {
        return *Require(Logic::GetDungeonCycleConfig(Application().Configurations.InitializationConfig.Get()),
            "The backend offers no dungeon.");
    }

    // Returns the first event that is not upcoming. Daily events come first.
    Ref<Data::EventData> ActiveEvent() const
    {
        const Ref<Data::EventData> daily = FindStarted(Events().DailyEvents);
        return daily ? daily : FindStarted(Events().LimitedTimeModeEvents);
    }

    static Ref<Data::EventData> FindStarted(const List<Ref<Data::EventData>>& events)
    {
        for (const Ref<Data::EventData>& event : events)
        {
            if (event->State != Data::EventState::Upcoming)
                return event;
        }
        return nullptr;
    }

    // ---- Time and dungeons ----

    void SetEventsToEnd() const
    {
        for (const auto& event : Logic::GetAllEvents(Player().Events))
        {
            if (event == Events().DungeonEvent)
                TenSecondsLeftForDungeon();
            else
                event->EndDate = InTenSeconds();
        }
    }

    static DateTime InTenSeconds() { return DateTime::UtcNow() + TimeSpan::FromSeconds(10); }

    // Ends the dungeon and its cycle in ten seconds. If the token shop's cycle has no end date of its own, it ends at
    // the same time.
    void TenSecondsLeftForDungeon() const
    {
        DungeonCycle().EndDate = InTenSeconds();
        const auto& shops = Application().Configurations.InitializationConfig->ConfigTk;
        if (shops && shops->TokenShopBackendConfig && !shops->TokenShopBackendConfig->EndDate)
            shops->TokenShopBackendConfig->EndDate = InTenSeconds();
        if (Events().DungeonEvent)
            Events().DungeonEvent->EndDate = InTenSeconds();
    }

    // Replaces the player's dungeon with a new one. If the player is in the old dungeon, its screens are closed.
    void RegenerateDungeonEvent() const
    {
        constexpr size_t LargestArmy = 10;
        Require(
            Player().UnlockedChampionLevels.size() >= LargestArmy, "The player has too few champions for a dungeon.");

        const auto dungeon =
            Logic::GenerateDungeonEvent(*Application().Configurations.Get(&CdnItemConfigs::DungeonEventConfig),
                DungeonCycle(), Player(), Catalogs());
        const bool isInOldDungeon = Logic::IsDungeonEventInProgress(Player().Events);
        Events().DungeonEvent = dungeon;
        if (!isInOldDungeon)
            return;

        Logic::ExitEventInProgress(Player(), Application().Tournament.Handler);
        PresentState(NewHomeOrTournamentState(Context()));
    }

    void GetToDungeonLastBattle() const
    {
        Dungeon().IsNewDungeon = false;
        const auto& blocks = Dungeon().Map->Blocks;
        for (const Ref<Data::DungeonBlockData>& block : blocks)
        {
            block->IsLocked = false;
            block->IsCleared = true;
            for (const Ref<Data::DungeonNodeData>& node : block->Nodes)
            {
                node->NodeState = Data::DungeonNodeState::Won;
                for (const auto& transition : node->TransitionOuts)
                    transition->TransitionState = Data::DungeonTransitionState::Passed;
            }
        }
        blocks.back()->IsCleared = false;
        Logic::FindLastNode(*blocks.back())->NodeState = Data::DungeonNodeState::Potential;
    }

    // The event then lasts from the previous daily reset to the next.
    void MakeAvailable(Data::EventData& event) const
    {
        event.EndDate = Player().NextDailyRewardResetTime;
        event.StartDate = event.EndDate ? std::optional(event.EndDate->AddDays(-1)) : std::nullopt;
        event.State = Data::EventState::Active;
    }

    DebugRows LimitedTimeModes()
    {
        std::set<std::string> ids;
        for (const auto& day :
            Application().Configurations.Get(&CdnItemConfigs::EventsScheduleConfig)->LimitedTimeModeWeeklyRotation)
        {
            for (const auto& event : day->EventTemplates)
                ids.insert(event->Id);
        }
        const auto& events = Events().LimitedTimeModeEvents;
        return EntryToggles(
            ids, [&](const std::string& id) { return !events.empty() && events.front()->EventId == id; },
            [this](const std::string& id) { Updater().ForceLimitedTimeEvent(id); });
    }

    // ---- The rules of the active event ----

    static Modifiers& ModifiersOf(Data::EventData& event)
    {
        return Require(event.TournamentParameters, "The active event has no tournament of its own.")->Modifiers;
    }

    static bool HasModifier(const Data::EventData& event, std::string_view id)
    {
        return event.TournamentParameters && std::ranges::any_of(event.TournamentParameters->Modifiers,
                                                 [&](const auto& modifier) { return modifier->Id == id; });
    }

    // Keeps only the two newest modifiers.
    static void AddModifier(Modifiers& modifiers, Ref<Data::TournamentModifierData> modifier)
    {
        modifiers.Add(std::move(modifier));
        if (modifiers.size() > 2)
            modifiers.RemoveAt(0);
    }

    int AllowedChampions() const { return singular ? 1 : 3; }

    // While `singular` is on, limits for a class or an origin allow one champion instead of three.
    void SetSingular(bool isOn)
    {
        singular = isOn;
        const Ref<Data::EventData> event = ActiveEvent();
        if (!event || !event->TournamentParameters)
            return;
        for (const auto& modifier : event->TournamentParameters->Modifiers)
        {
            if (auto* const limit = dynamic_cast<Data::ClassOriginLimitData*>(modifier.Get()))
                limit->AllowedChampions = AllowedChampions();
        }
    }

    DebugRows RulesOf(const Data::EventData& event)
    {
        const Ref<EventTournamentParametersConfig> possible = FindPossibleRules(event);
        if (!event.TournamentParameters || !possible)
            return {};
        return Join(TournamentTypeToggles(event, *possible), ModifierToggles(event, *possible), TargetToggles(event));
    }

    // Returns the rules from which the event's own rules were drawn, or null if the backend does not define any.
    Ref<EventTournamentParametersConfig> FindPossibleRules(const Data::EventData& event) const
    {
        for (const auto& candidate :
            Application().Configurations.Get(&CdnItemConfigs::EventTemplatesConfig)->TournamentEventTemplates)
        {
            if (candidate->EventCreativeId == event.EventCreativeId)
                return candidate->EventTournamentParameters;
        }
        return nullptr;
    }

    DebugRows TournamentTypeToggles(const Data::EventData& event, const EventTournamentParametersConfig& possible)
    {
        std::vector<std::string> ids;
        for (const auto& type : possible.WeightedTournamentTypeConfigs)
            ids.push_back(type->Value->TournamentTypeId);
        return EntryToggles(
            ids, [&](const std::string& id) { return event.TournamentParameters->TournamentTypeId == id; },
            [this](const std::string& id) { RequireEvent().TournamentParameters->TournamentTypeId = id; });
    }

    DebugRows ModifierToggles(const Data::EventData& event, const EventTournamentParametersConfig& possible)
    {
        std::set<std::string> ids;
        for (const auto& modifier : possible.ModifierTemplates)
            ids.insert(modifier->Id);
        return EntryToggles(
            ids, [&](const std::string& id) { return HasModifier(event, id); },
            [this](const std::string& id) { ToggleModifier(id); });
    }

    // The target of a modifier is the class or origin that the modifier concerns.
    DebugRows TargetToggles(const Data::EventData& event)
    {
        const auto isTarget = [&event](const auto& classOrigin)
        {
            return std::ranges::any_of(event.TournamentParameters->Modifiers,
                [&](const auto& modifier) { return TargetOf(*modifier) == classOrigin.id; });
        };
        const auto setTarget = [this](const auto& classOrigin) { SetTarget(classOrigin.id); };
        return Join(EntryToggles(Catalogs().ClassesCatalog->entries, isTarget, setTarget),
            EntryToggles(Catalogs().OriginsCatalog->entries, isTarget, setTarget));
    }

    static std::string TargetOf(const Data::TournamentModifierData& modifier)
    {
        if (const auto* added = dynamic_cast<const Data::AddBattleModifierData*>(&modifier))
            return added->TargetClassOrigin;
        if (const auto* ban = dynamic_cast<const Data::ClassOriginNotAllowedData*>(&modifier))
            return ban->ClassOriginId;
        const auto* limit = dynamic_cast<const Data::ClassOriginLimitData*>(&modifier);
        return limit ? limit->ClassOriginId : "";
    }

    void ToggleModifier(const std::string& id) const
    {
        Data::EventData& event = RequireEvent();
        if (HasModifier(event, id))
            ModifiersOf(event).RemoveIf([&](const auto& modifier) { return modifier->Id == id; });
        else
            AddModifier(ModifiersOf(event), NewModifier(id));
    }

    Ref<Data::TournamentModifierData> NewModifier(const std::string& id) const
    {
        BackendConfigs::TournamentModifierConfig config;
        config.Id = id;
        config.ClassOriginId = currentOriginClassId.empty() ? MenuContent::Assassin : currentOriginClassId;
        config.AllowedChampions = AllowedChampions();
        config.Amount = id == MenuContent::ArmySizeOverride ? 5 : 50; // the army size, or the bonus in percent
        return Logic::GenerateTournamentModifier(config, *Catalogs().TournamentModifiersCatalog);
    }

    // Changes all modifiers that concern a class or an origin, so that they concern the given one.
    void SetTarget(const std::string& id)
    {
        const bool isClass = Catalogs().ClassesCatalog->GetEntry(id);
        currentOriginClassId = id;
        for (const auto& modifier : ModifiersOf(RequireEvent()))
        {
            if (auto* const added = dynamic_cast<Data::AddBattleModifierData*>(modifier.Get()))
                added->TargetClassOrigin = id;
            if (auto* const ban = dynamic_cast<Data::ClassOriginNotAllowedData*>(modifier.Get()))
            {
                ban->ClassOriginId = id;
                ban->Id = isClass ? MenuContent::ClassNotAllowed : MenuContent::OriginNotAllowed;
            }
            if (auto* const limit = dynamic_cast<Data::ClassOriginLimitData*>(modifier.Get()))
            {
                limit->ClassOriginId = id;
                limit->Id = isClass ? MenuContent::ClassLimit : MenuContent::OriginLimit;
            }
        }
    }

    bool singular = true;
    std::string currentOriginClassId;
};

DEVELOPER_MENU(EventsMenu)

}
