#include "Tovrask.AssetBundles/AssetLoader.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"
#include "Tovrask.Bravadon.Config/Settings/L10NContexts.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuStateController.h"
#include "Tovrask.DeveloperTools/Settings/Ui/DebugStringPairTable.h"
#include "Tovrask.Localization/LocalizationAsset.h"
#include "Tovrask.Localization/Localizer.h"

#include <regex>

namespace Tovrask::Bravadon::Controllers
{

// Lists the texts of one part of the game in the current language, for translators.
class LocalizationCheckMenu : public StateDeveloperMenu<DeveloperMenuStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    ~LocalizationCheckMenu() override
    {
        if (table)
            table->Destroy();
    }

    DebugRows Rows() override
    {
        const auto& contexts = assets.Load<Config::L10NContexts>(DeveloperConfig().l10NLocalizationFilters).contexts;
        DebugRows rows;
        for (const Config::L10NContext& context : contexts) // `assets` keeps the contexts as long as this menu exists.
            rows.push_back(EntryButton(context.contextName, [this, &context] { ShowTexts(context.filter); }));
        return rows;
    }

private:
    void ShowTexts(const std::string& filter)
    {
        constexpr int AboveMenu = 200;

        DeveloperTools::StringPairs keysAndTexts = FindTexts(filter); // If the filter is invalid, the old table stays.
        if (table)
            table->Destroy();
        const AssetReference view("views/DeveloperMenus/LocalizationCheckMenu");
        table = As<DeveloperTools::DebugStringPairTable>(
            &assets.Load<AssetBundles::ViewTemplate>(view).Create(/*parent=*/nullptr));
        table->SetSortingOrder(StateController().UiView().Canvas().SortingOrder() + AboveMenu);
        table->SetLocalizationKeys(std::move(keysAndTexts));
    }

    DeveloperTools::StringPairs FindTexts(const std::string& filter)
    {
        const std::regex wanted(filter);
        DeveloperTools::StringPairs pairs;
        for (const std::string& key :
            assets.Load<Localization::LocalizationAsset>(DeveloperConfig().localizationKeys).Values())
        {
            if (std::regex_search(key, wanted))
                pairs.emplace_back(key, Localizer::Instance().GetText(key));
        }
        std::ranges::sort(pairs);
        return pairs;
    }

    AssetBundles::AssetLoaderFactory assets;
    Host::ScenePointer<DeveloperTools::DebugStringPairTable> table; // null after the table was closed
};

DEVELOPER_MENU(LocalizationCheckMenu)

}
