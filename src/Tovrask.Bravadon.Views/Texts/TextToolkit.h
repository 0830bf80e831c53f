#pragma once

#include "Base/Event.h"

#include <memory>

namespace Tovrask::AssetBundles
{
class PackedFile;
}

namespace Tovrask::Bravadon::Views
{

// Sets the styles of all texts, and the fonts for the current language.
class TextToolkit
{
public:
    TextToolkit();
    ~TextToolkit();

private:
    void UseFontsOfLanguage();
    void EnsureDrawableLanguage(); // changes the language if the device has no fonts for it

    // Keeps the bundle with the fonts open. The pictures within texts are in the same bundle.
    std::shared_ptr<const AssetBundles::PackedFile> font;
    Subscription languageSubscription;
};

}
