#include "Tools.Wanderer/Impression.h"

#include "Base/Format.h"
#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tools.Wanderer/Items.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Wandering
{

using Base::Format;

namespace
{

// Returns how a text, a picture or a rectangle looks, or "" for an item that draws nothing itself.
std::string LookOf(QQuickItem& item)
{
    if (auto* const text = qobject_cast<Host::TextComponent*>(&item))
        return Format("{0} {1}", text->Text(), text->Color().name().toStdString());
    if (auto* const image = qobject_cast<Host::ImageComponent*>(&item))
        return Format(
            "{0} {1} {2}", image->Source().toStdString(), image->Tint().name().toStdString(), image->FillAmount());
    return item.inherits("QQuickRectangle") ? "rectangle" : "";
}

}

Impression::Impression(const Tovrask::Bravadon::Game::PlayedGame& game)
{
    const auto& device = static_cast<const Host::Testing::FakeDevice&>(*game.test.platform.device);
    looks[&device] = Format("{0} {1}", device.openedLinks.size(), device.copiedText);
    looks[&game.Machine()] = game.Machine().Stack().GetDescription();
    ForEachShown(game.test.stage.Root(),
        [this](QQuickItem& item)
        {
            std::string look = LookOf(item);
            if (!look.empty())
                looks[&item] = std::move(look);
        });
}

std::set<const void*> Impression::DifferencesTo(const Impression& other) const
{
    std::set<const void*> different;
    for (const auto& [thing, look] : looks)
    {
        const auto found = other.looks.find(thing);
        if (found == other.looks.end() || found->second != look)
            different.insert(thing);
    }
    for (const auto& [thing, look] : other.looks)
    {
        if (!looks.contains(thing))
            different.insert(thing);
    }
    return different;
}

}
