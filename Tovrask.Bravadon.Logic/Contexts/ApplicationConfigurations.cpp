#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"

#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentBalancingBackendConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleConfigs.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentBalancingConfiguration.h"
#include "Tovrask.Bravadon.Logic/Battles/BattleRewardList.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

namespace Tovrask::Bravadon::Logic
{
ApplicationConfigurations::ApplicationConfigurations(const Config::StartupStateConfig& authored)
    : BattleConfig(Need(authored.battleConfig)),
      BattleSpecification(Need(authored.battleSpecificationConfig)),
      PrologueConfig(Need(authored.defaultPrologueConfig)),
      authored(authored),
      defaults(authored.GetDefaultConfigs())
{
}

BattleRewardList ApplicationConfigurations::GetBattleRewardList(const Data::PlayerUserData& player) const
{
    return BattleRewardList(IsInIncursionEventTournament(player)
                                ? authored.incursionBattleRewardList
                                : Get(&BackendConfigs::CdnItemConfigs::BattleRewardList));
}

Ref<Config::TournamentBalancingConfiguration> ApplicationConfigurations::TournamentBalancingConfig() const
{
    const Config::TournamentBalancingConfiguration& balancing = Need(authored.tournamentBalancingConfig);
    const auto& backendConfig = Get(&BackendConfigs::CdnItemConfigs::CasualTournamentBalancingConfig);
    return backendConfig ? balancing.Override(*backendConfig) : Clone(&balancing);
}

const Config::SpecialArtifactsConfig& ApplicationConfigurations::SpecialArtifactsConfig() const
{
    return Need(authored.specialArtifactsConfig);
}
}
