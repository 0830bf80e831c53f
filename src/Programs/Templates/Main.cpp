#include "Host.Qt/Timelines/Director.h"
#include "Tools.Content/Asset.h"
#include "Tovrask.Bravadon.Views/Testing/ContentStage.h"

#include <QtGui/QGuiApplication>
#include <QtQml/QQmlInfo>

#include <cstdio>
#include <regex>
#include <set>

void RegisterQmlTypes();

using namespace Tovrask;
using namespace Tovrask::Bravadon;

namespace
{

// Returns the templates that are named in data or in other templates. Most other templates are parts of these.
std::set<std::string> NamedViews(const std::vector<Content::Asset>& assets)
{
    std::set<std::string> views;
    for (const Content::Asset& asset : assets)
        views.merge(Content::QuotedNames(asset.text, "views/"));
    return views;
}

// Replaces the place in the error's text, and all text before it, with the place in the sources. The place looks like
// "qrc:/.../views/Arenas/Arena.qml:236:5: QML Arena: ".
std::string InSources(const std::exception_ptr& error, const std::string& templates)
{
    static const std::regex place(R"re(^.*qrc:/[^ ]*/views/([^ :]+):(\d+):\d+: (QML \w+: )?)re");
    return std::regex_replace(Base::Describe(error), place, templates + "/$1:$2: error: ");
}

struct Studio : Views::ContentStage
{
    // Creates a copy of the view and reports its faults.
    void Check(const std::string& view)
    {
        Host::ISceneObject& copy = Create(AssetReference(view));
        for (Host::Director* director : copy.FindAll<Host::Director>())
        {
            for (const std::string& fault : director->MustHave().Faults(*director))
                qmlWarning(director) << fault.c_str();
        }
        copy.Destroy();
    }
};

}

// The build runs this program after it has packed the content. The program creates copies of the templates from
// NamedViews as the game does, and checks that their timelines have everything that the code waits for.
int main(int argumentCount, char** arguments)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QML_DISABLE_DISK_CACHE", "1");         // as in the game
    qputenv("QT_LOGGING_RULES", "*.warning=false"); // Warnings about templates still arrive as reports.
    QGuiApplication application(argumentCount, arguments);
    RegisterQmlTypes();
    const std::string content = "content";
    const std::string templates = "src/Tovrask.Bravadon.Views";

    std::set<std::string> problems; // without repetitions, because many views share the same parts
    Base::SetReporter([&](const std::exception_ptr& error) { problems.insert(InSources(error, templates)); });
    std::vector<Content::Asset> assets = Content::ReadFolder(content, "", ".json");
    std::ranges::move(Content::ReadFolder(templates, "views", ".qml"), std::back_inserter(assets));

    Studio studio;
    for (const std::string& view : NamedViews(assets))
        Base::Guard([&] { studio.Check(view); });
    for (const std::string& problem : problems)
        std::fprintf(stderr, "%s\n", problem.c_str());
    return problems.empty() ? 0 : 1;
}
