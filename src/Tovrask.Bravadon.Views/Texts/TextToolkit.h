#pragma once

#include "Base/Event.h"

#include <memory>

namespace Tovrask::AssetBundles
{
class PackedFile;
}

namespace Tovrask::Bravadon::Views
{

// Gives all texts their styles, and fonts that follow the language.
class TextToolkit
{
public:
    TextToolkit();
    ~TextToolkit();

private:
    void UseFontsOfLanguage();

    std::shared_ptr<const AssetBundles::PackedFile> font; // Its bundle also holds the pictures within texts.
    Subscription languageChanged;
};

}
