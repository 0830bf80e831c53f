#include "Tovrask.Bravadon.Views/Battles/BattleIconListUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Host.Qt/Input/PointerArea.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

int BattleIconListUiView::GetPositionInPanel(const std::string& id) const
{
    const auto found = icons.find(id);
    return found == icons.end() ? 0 : static_cast<int>(iconHolder->childItems().indexOf(found->second)) + 1;
}

void BattleIconListUiView::Add(const std::string& id, const AssetReference& icon)
{
    ++addedCount;
    if (addedCount > mostIcons) // There is no place for another icon.
    {
        counter->SetActive(true);
        counter->SetText(Format("+{0}", addedCount - mostIcons));
        return;
    }

    auto& image = Host::LoadView<BattleIcon>(*iconPrefab, *iconHolder);
    ShowSprite(image, icon);
    icons.emplace(id, &image);
    auto* const area = new Host::PointerArea(&image); // The image deletes the area.
    area->setSize(image.size());
    area->OnClicked.Add([this, id] { OnIconClicked.Raise(id); });
}

void BattleIconListUiView::BringToTop(const std::string& id)
{
    const auto found = icons.find(id);
    if (found == icons.end())
        return;

    BattleIcon* const icon = found->second;
    QQuickItem* const top = iconHolder->childItems().front();
    if (icon != top)
        icon->stackBefore(top);
}

void BattleIconListUiView::ShowActivation(const std::string& id) const
{
    if (const auto found = icons.find(id); found != icons.end())
        found->second->ShowActivation();
}

void BattleIconListUiView::ShowDeactivation(const std::string& id) const
{
    if (const auto found = icons.find(id); found != icons.end())
        found->second->ShowDeactivation();
}

void BattleIconListUiView::Remove(const std::string& id)
{
    if (const auto removed = icons.extract(id))
        removed.mapped()->Destroy();
}

void BattleIconListUiView::RemoveAll()
{
    for (const auto& [id, image] : std::exchange(icons, {}))
        image->Destroy();
}

}
