#include "Tovrask.Bravadon.Views/Avatars/AvatarSelectionStateUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void AvatarSelectionClickableAvatarUiView::SetUp(const Data::ClickableAvatarViewData& data)
{
    ShowSprite(*avatarImage, data.AvatarImage);
    constexpr float LockedBrightness = 0.5f;
    if (data.IsLocked)
        avatarImage->SetTint(QColor::fromRgbF(LockedBrightness, LockedBrightness, LockedBrightness));
    avatarButton->SetEnabled(!data.IsLocked);
    lockedLock->SetActive(data.IsLocked);
    SetNewLabel(data.IsNew);
    SetActiveMark(data.IsSelected);
}

// `equipped` and `onClicked` must be members of the screen, because each cell keeps references to them.
void AvatarSelectionStateUiView::FillUp(QQuickItem& holder, const Cells& cells,
    AvatarSelectionClickableAvatarUiView*& equipped, Event<std::string>& onClicked)
{
    for (const Data::ClickableAvatarViewData& data : cells)
    {
        auto& cell = Host::LoadView<AvatarSelectionClickableAvatarUiView>(*avatarUiView, holder);
        cell.SetUp(data);
        if (data.IsSelected)
            equipped = &cell;
        cell.OnAvatarButtonClicked().Add(
            [this, &cell, &equipped, &onClicked, id = data.AvatarCatalogEntryId]
            {
                onClicked.Raise(id);
                Equip(cell, equipped);
            });
    }
}

void AvatarSelectionStateUiView::Equip(
    AvatarSelectionClickableAvatarUiView& cell, AvatarSelectionClickableAvatarUiView*& equipped)
{
    if (equipped)
        equipped->SetActiveMark(false);
    equipped = &cell;
    cell.SetActiveMark(true);
    cell.SetNewLabel(false);
    playerAvatarClickableUiView->PlayWobbleAnimation();
}

}
