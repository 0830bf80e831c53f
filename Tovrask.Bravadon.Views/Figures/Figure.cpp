#include "Tovrask.Bravadon.Views/Figures/Figure.h"

namespace Tovrask::Bravadon::Views
{

void Figure::SetCharacter(const QString& changed)
{
    if (character == changed)
        return;

    character = changed;
    Q_EMIT characterChanged();
}

QString Figure::PictureOf(const QString& slot) const
{
    return character.isEmpty() ? QString() : folder + character + slot + ".svg";
}

}
