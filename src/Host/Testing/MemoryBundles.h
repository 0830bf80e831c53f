#pragma once

#include "Host/Bundles/IBundle.h"
#include "Host/Files.h"
#include "Host/Scene/ISceneObject.h"

#include <algorithm>
#include <functional>
#include <map>
#include <vector>

namespace Host::Testing
{

// Bundles that a test fills with texts, and with functions that take the place of templates.
class MemoryBundles : public IBundles
{
public:
    struct Content
    {
        std::map<std::string, std::string, std::less<>> files;
        std::map<std::string, std::function<ISceneObject&()>, std::less<>> templates;
    };

    std::map<std::string, Content, std::less<>> bundles; // by file
    std::vector<std::string> open;                       // files of the open bundles, in the order of opening

    std::unique_ptr<IBundle> Open(const std::string& file) override
    {
        const auto found = bundles.find(file);
        if (found == bundles.end())
            throw Base::IoException("There is no bundle " + file + ".");

        open.push_back(file);
        return std::make_unique<Bundle>(*this, file, found->second);
    }

private:
    struct Bundle final : IBundle
    {
        Bundle(MemoryBundles& owner, std::string file, const Content& content)
            : owner(owner), file(std::move(file)), content(content)
        {
        }
        ~Bundle() override { owner.open.erase(std::ranges::find(owner.open, file)); }

        bool Contains(std::string_view path) const override
        {
            return content.files.contains(path) || content.templates.contains(path);
        }

        std::string Read(std::string_view path) const override
        {
            const auto found = content.files.find(path);
            if (found == content.files.end())
                throw FileNotFoundException(std::string(path) + " is not in the bundle " + file + ".");
            return found->second;
        }

        ISceneObject& Create(std::string_view path, ISceneObject* parent) override
        {
            const auto found = content.templates.find(path);
            if (found == content.templates.end())
                throw Base::FormatException("The bundle " + file + " has no template " + std::string(path) + ".");

            ISceneObject& made = found->second();
            made.SetParent(parent, Placement::KeepLocal);
            return made;
        }

        MemoryBundles& owner;
        const std::string file;
        const Content& content;
    };
};

}
