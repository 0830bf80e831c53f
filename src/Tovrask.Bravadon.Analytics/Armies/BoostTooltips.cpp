#include "Tovrask.Bravadon.Analytics/Armies/BoostTooltips.h"

#include "Tovrask.Bravadon.Analytics/AnalyticsEvent.h"
#include "Tovrask.Bravadon.Analytics/Schema/ProfileRecords.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

Schema::TooltipData GetTooltipData(const Controllers::Context& context, const BoostTooltip& tooltip)
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    Schema::TooltipData data;
    if (const Ref<Data::TournamentData> tournament = player.CurrentTournament())
        data.RoundId = tournament->NumberOfCurrentBattle;
    data.TournamentNumber = player.NumberOfTournamentsPlayed();
    data.Position = tooltip.PositionInPanel;
    data.Amount = static_cast<int>(tooltip.Amount);
    data.ScreenSource = tooltip.Screen;
    data.PlayerSource = tooltip.IsPlayerSource ? "user" : "opponent";
    data.LeagueId = player.League->ActiveLeagueId;
    return data;
}

const char* GetArtifactType(const Simulation::ArtifactType* type)
{
    constexpr std::pair<Simulation::ArtifactKind, const char*> names[] = {
        {Simulation::ArtifactKind::Universal, "universal"},
        {Simulation::ArtifactKind::ClassOrigin, "class-origin"},
        {Simulation::ArtifactKind::Hero, "hero"},
        {Simulation::ArtifactKind::Champion, "champion"},
        {Simulation::ArtifactKind::Curse, "curse"},
    };
    for (const auto& [kind, name] : names)
    {
        if (Simulation::IsKind(type, kind))
            return name;
    }
    throw NotImplementedException("Analytics has no event for this kind of artifact.");
}

}

void AddArtifactTooltipEvent(const Controllers::Context& context, const BoostTooltip& tooltip)
{
    const auto& entry = Need(context.Application.Catalogs.ArtifactsCatalog->GetEntry(tooltip.Id));
    const int count = Logic::GetArtifactCount(tooltip.Army.Artifacts, tooltip.Id);
    PostIfActive("artifact-info", "tool-tip",
        {.p1 = tooltip.Id,
            .p2 = GetArtifactType(entry.Specification().ArtifactType),
            .p3 = entry.Specification().GetArtifactTier(count),
            .p5 = Need(entry.rarityEntry).analyticsId,
            .data = GetTooltipData(context, tooltip)});
}

void AddSynergyTooltipEvent(const Controllers::Context& context, const BoostTooltip& tooltip)
{
    const Simulation::SynergySpecification& synergy =
        Need(context.Application.Catalogs.SynergiesCatalog->GetEntry(tooltip.Id)).SynergySpecification();
    const auto& active = tooltip.Army.Synergies.List;
    const auto found = std::ranges::find(active, tooltip.Id, &Simulation::SynergyData::Id);
    // A synergy without champions is sent with the first tier.
    const Simulation::SynergyData state = found == active.end() ? Simulation::SynergyData() : *found;
    int highestRequirement = 0;
    for (const Simulation::SynergyTier* tier : synergy.Tiers)
        highestRequirement = std::max(highestRequirement, tier->Requirement);

    Schema::TooltipData data = GetTooltipData(context, tooltip);
    data.Slots = Format("[{0},{1}]", state.Count, highestRequirement);
    PostIfActive("synergies-info", "tool-tip",
        {.p1 = tooltip.Id,
            .p2 = dynamic_cast<const Simulation::ClassSpecification*>(synergy.Type) ? "class" : "origin",
            .p3 = state.Tier + 1, // The event counts the tiers from 1.
            .data = data});
}

}
