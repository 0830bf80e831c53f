#include "Tovrask.Bravadon.Views/Avatars/AvatarSelectionStateUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void AvatarSelectionClickableAvatarUiView::SetUp(const Data::ClickableAvatarViewData& data)
{
    ShowSprite(*avatarImage, data.AvatarImage);
    if (data.IsLocked)
        avatarImage->SetTint(QColor::fromRgbF(0.5f, 0.5f, 0.5f));
    avatarButton->SetEnabled(!data.IsLocked);
    lockedLock->SetActive(data.IsLocked);
    SetNewLabel(data.IsNew);
    SetActiveMark(data.IsSelected);
}

void AvatarSelectionStateUiView::FillUp(QQuickItem& holder, const Cells& cells, Event<std::string>& onClicked)
{
    using Cell = AvatarSelectionClickableAvatarUiView;
    const auto equipped = std::make_shared<Cell*>();
    for (const Data::ClickableAvatarViewData& data : cells)
    {
        Cell& cell = Host::LoadView<Cell>(*avatarUiView, holder);
        cell.SetUp(data);
        if (data.IsSelected)
            *equipped = &cell;
        cell.OnAvatarButtonClicked().Add(
            [this, &cell, &onClicked, equipped, id = data.AvatarCatalogEntryId]
            {
                onClicked.Raise(id);
                if (Cell* before = std::exchange(*equipped, &cell))
                    before->SetActiveMark(false);
                cell.SetActiveMark(true);
                cell.SetNewLabel(false);
                playerAvatarClickableUiView->PlayWobbleAnimation();
            });
    }
}

}
