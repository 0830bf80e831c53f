#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/SpecialOffers/SpecialOfferScreens.h"
#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOffersStateData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersProvider.h"

namespace Tovrask::Bravadon::Controllers
{

class SpecialOffersMenu : public DeveloperMenu
{
public:
    explicit SpecialOffersMenu(const DeveloperMenuArgs& args)
        : DeveloperMenu(args),
          availableOffers(Logic::SpecialOffersProvider(Application(), Player()).GetAvailableOffers())
    {
    }

    DebugRows Rows() override
    {
        using BackendConfigs::SpecialOffersConfig;
        constexpr int SecondsOf24Hours = 86'400;

        const Ref<SpecialOffersConfig> config = Config();
        DebugRows rows{
            Toggle("ShowAll", config->ShowAll.value_or(false), [config](bool isOn) { config->ShowAll = isOn; }),
            Button("SetDuration5S", [this] { SetDuration(5); }),
            Button("SetDuration30S", [this] { SetDuration(30); }),
            Button("SetDuration24H", [this] { SetDuration(SecondsOf24Hours); }),
            Button("ClearStarterPackState", [this] { ClearStates<Data::StarterPackSpecialOfferStateData>(); }),
            Button("ClearRotationalOffersState", [this] { ClearStates<Data::RotationalSpecialOfferStateData>(); }),
            Button("PutActiveRotationalOffersToCooldown", [this] { PutActiveRotationalOffersToCooldown(); }),
            Slider("RotationalOffersAmount", config->RotationalOffersAmount, 0, 10,
                [config](int amount) { config->RotationalOffersAmount = amount; }),
            Slider("RotationalOffersCooldown", config->RotationalOffersCooldown, 0, 10,
                [config](int cooldown) { config->RotationalOffersCooldown = cooldown; }),
        };

        for (const auto& offer : availableOffers)
        {
            rows.push_back(EntryButton(offer->Id + " POPUP",
                [this, offer] { PushStateAbove(NewSpecialOfferPopupState(Context(), {.SpecialOfferData = offer})); }));
        }
        return rows;
    }

private:
    // If the backend has no config, returns a new one, and changes to it are lost.
    Ref<BackendConfigs::SpecialOffersConfig> Config() const
    {
        const auto& config = Application().Configurations.Get(&BackendConfigs::CdnItemConfigs::SpecialOffersConfig);
        return config ? config : New<BackendConfigs::SpecialOffersConfig>();
    }

    void SetDuration(int seconds) const
    {
        for (const auto& offer : Config()->Offers)
            if (offer->Duration) // An offer without a duration never ends.
                offer->Duration = seconds;
    }

    template<class State>
    void ClearStates() const
    {
        Player().SpecialOffers->Offers.RemoveIf(
            [](const std::string&, const auto& state) { return dynamic_cast<const State*>(state.Get()) != nullptr; });
    }

    void PutActiveRotationalOffersToCooldown() const
    {
        for (const auto& [id, state] : Player().SpecialOffers->Offers)
        {
            auto* const offer = dynamic_cast<Data::RotationalSpecialOfferStateData*>(state.Get());
            if (offer && offer->ActivatedDate && !offer->NumberOfRotationsOnCooldown.has_value())
                offer->NumberOfRotationsOnCooldown = 0; // The pause has just begun.
        }
    }

    const Logic::SpecialOffersProvider::Offers availableOffers; // the offers when the developer's screen was opened
};

DEVELOPER_MENU(SpecialOffersMenu)

}
