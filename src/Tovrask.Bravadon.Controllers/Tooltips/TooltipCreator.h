#pragma once

#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipStateController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Rewards/StageRewardViewData.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/TileInfo.h"

namespace Tovrask::Bravadon::Config
{
struct ArtifactViewConfig;
struct BoostTooltipConfig;
struct SynergyViewConfig;
struct TournamentCatalogEntry;
}

namespace Tovrask::Bravadon::Controllers
{

// Shows the tooltips of a screen, but only while this screen is in front. Therefore a tooltip never opens on top of
// another one.
//   Tooltip().PresentLockedHpTooltip({&heart, {.ArrowPosition = Views::TooltipArrowPosition::Top}});
class TooltipCreator
{
public:
    using Place = Views::TooltipPlace;
    using Callback = std::function<void()>;

    TooltipCreator(Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine, IStateBase& targetState)
        : context(context), screenMachine(screenMachine), targetState(&targetState)
    {
    }
    virtual ~TooltipCreator() = default;

    void UpdateTargetState(IStateBase& newTargetState) { targetState = &newTargetState; }
    static bool CanPresentTooltip(const IStateBase* currentState);

    void PresentTooltip(TooltipStateArgs args);
    void PresentTooltipWithViewProvider(std::shared_ptr<ITooltipViewProvider> provider);

    // Only the place must be set in `data`. These functions fill in the rest.
    virtual void PresentArtifactTooltip(const std::string& artifactId, const Config::ArtifactViewConfig& viewConfig,
        const List<Ref<Data::ArtifactData>>& artifacts, Simulation::TileSide tileSide,
        std::shared_ptr<Views::BoostTooltipViewData> data);
    virtual void PresentSynergyTooltip(const std::string& synergyId, const Config::SynergyViewConfig& viewConfig,
        const Simulation::SynergiesData& synergies, const Config::BoostTooltipConfig& tooltipConfig,
        Simulation::TileSide tileSide, std::shared_ptr<Views::BoostTooltipViewData> data);
    void PresentArtifactTooltip(const Place& place, const std::string& artifactId,
        const Config::ArtifactViewConfig& viewConfig, bool isLocked, int level);
    void PresentChampionSynergyTooltip(const Place& place, const std::string& synergyId,
        const Config::SynergyViewConfig& viewConfig, const Simulation::SynergiesData& synergies,
        const Config::BoostTooltipConfig& tooltipConfig, Host::Color titleColor);

    // The texts must already be translated.
    void PresentDescriptionTooltip(
        std::shared_ptr<const Views::SimpleTooltipViewData> data, Callback onCloseCallback = {});
    void PresentDescriptionTooltip(
        const Place& place, std::string description, Callback onCloseCallback = {}, bool isTutorialTooltip = false);
    void PresentTitledTooltip(const Place& place, std::string title, std::string description);

    void PresentPowerMeterTooltip(const Place& place);
    void PresentGameModeTooltip(
        const Place& place, const Config::TournamentCatalogEntry& casual, const Config::TournamentCatalogEntry& ranked);
    void PresentGameGuideIntroTooltip(const Place& place, Callback onCloseCallback);
    void PresentUnlockArtifactTooltip(const Place& place, int level, std::string_view artifactNameKey);
    void PresentLockedHpTooltip(const Place& place);
    void PresentChampionStatTooltip(const Place& place, std::string_view statTextKey, std::string_view statTitleKey);
    void PresentStageRewardTooltip(const Place& place, Data::StageRewardType rewardType);
    void PresentFormationsTooltip(const Place& place);
    void PresentPastSeasonInfoTooltip(const Place& place);
    void PresentLeaderboardInfoTooltip(const Place& place);
    void PresentUnlockAvatarsTooltip(const Place& place);
    void PresentUnlockFramesTooltip(const Place& place);
    void PresentCannotForfeitTournamentTooltip(const Place& place);

    template<class T>
    static std::shared_ptr<T> NewData(const Place& place)
    {
        auto data = std::make_shared<T>();
        static_cast<Place&>(*data) = place; // Place is the base of all tooltip data.
        return data;
    }

protected:
    bool IsScreenInFront() const; // if false, no tooltip opens
    virtual void PushTooltipState(std::shared_ptr<TooltipStateController> tooltip);

    Controllers::Context& context;

private:
    ScreenStack::ScreenMachine& screenMachine;
    IStateBase* targetState;
};

}
