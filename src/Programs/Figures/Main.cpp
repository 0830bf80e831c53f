/*
 * Renders figures off screen into one picture and saves it. The main function reads the options,
 * builds a studio that holds the window and the catalogs, and lets Draw choose between a sheet of
 * all figures, a battle in an arena and a sheet of movements. The last two place their characters
 * through a Battlefield, which keeps a reference to the studio and must not outlive it. Objects
 * are added first, then time is stepped, and only then are positions on the screen read and
 * pictures taken.
 */
#include "Host.Qt/World/Camera.h"
#include "Programs/Options.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleViewConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/Battles/ChampionBattleUiView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"
#include "Tovrask.Bravadon.Views/Testing/ChampionEvents.h"
#include "Tovrask.Bravadon.Views/Testing/ContentStage.h"

#include <QtCore/QCommandLineParser>
#include <QtGui/QGuiApplication>
#include <QtGui/QPainter>
#include <QtQuick/QQuickWindow>

#include <cstdio>

void RegisterQmlTypes();

using namespace Tovrask;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Views;

namespace
{

// The stage that all drawings share. Its window is 1080 pixels wide; only the height can be
// chosen.
struct Studio : ContentStage
{
    explicit Studio(int height) { test.stage.Window().resize(1080, height); }

    // Steps once before it takes the picture, so that changes made since the last step are in it.
    // Time therefore moves on with each call.
    QImage Picture()
    {
        test.Step();
        return test.stage.Picture();
    }

    // The base class is constructed before this member, so the loaders are ready here. This refers
    // to the loaded catalogs and is no copy.
    const Config::Catalogs& catalogs =
        *loaders.Load<Config::StartupStateConfig>(AssetReference("startup")).catalogIndex;
};

// Puts the middle of the figure at `center` and its lower edge at `bottom`, both measured before
// scaling. Scaling does not change width() or height(), so outlines and coloured figures get the
// same position.
void AddFigure(Studio& studio, const std::string& character, double center, double bottom, bool asOutline)
{
    constexpr double Scale = 0.9;
    constexpr double ScaleOfOutlines = 0.48;
    auto& figure = studio.Create<Figure>(AssetReference("views/Figures/Rig"));
    figure.setPosition({center - figure.width() / 2, bottom - figure.height()});
    figure.setScale(asOutline ? ScaleOfOutlines : Scale);
    figure.SetCharacter(QString::fromStdString(character));
    if (asOutline)
        figure.SetLook(Qt::black);
}

// Draws all champions, heroes, minions and bosses side by side, in their standing pose. If `asOutlines` is true, the
// figures are black and smaller.
QImage DrawAll(Studio& studio, bool asOutlines)
{
    // The layout is 720 units wide, whatever the window's width in pixels. At 1080 pixels, one
    // unit is 1.5 pixels.
    constexpr double Width = 720;
    constexpr double Margin = 10;
    constexpr double PlaceInColumn = 0.47; // a little left of the middle, because weapons reach to the right
    double bottom = Margin;
    // `bottom` is shared by all calls, so each group continues below the one before it and starts
    // a row of its own.
    const auto draw = [&](const auto& characters, int columns, double height)
    {
        for (int i = 0; i < std::ssize(characters); ++i)
        {
            // The first figure of a row moves `bottom` down to the lower edge of that row. With 5
            // columns and a height of 156, figures 0 to 4 stand at 166 and figure 5 begins the row
            // at 322.
            const int column = i % columns;
            if (column == 0)
                bottom += height;
            // For example, column 2 of 5 gives 2.47 * 720 / 5 = 355.68, while the exact middle of
            // that column is 360.
            AddFigure(studio, characters[i]->id, (column + PlaceInColumn) * Width / columns, bottom, asOutlines);
        }
    };
    draw(studio.catalogs.ChampionsCatalog->entries, /*columns=*/5, /*height=*/156);
    draw(studio.catalogs.HeroesCatalog->entries, /*columns=*/5, /*height=*/156);
    draw(studio.catalogs.MinionsCatalog->entries, /*columns=*/5, /*height=*/156);
    draw(studio.catalogs.OverrideChampionsCatalog->entries, /*columns=*/3, /*height=*/220); // Bosses are large.

    QQuickWindow& window = studio.test.stage.Window();
    window.setColor("#d8e6c8");
    // The height is known only after all rows are placed, and it replaces the one from the command
    // line. If the last row ends at 1100, the window becomes 1110 * 1080 / 720 = 1665 pixels high.
    window.resize(window.width(), static_cast<int>((bottom + Margin) * window.width() / Width));
    return studio.Picture();
}

// Sets values for the bars of a champion. Each index gets another level, health and mana.
void SetExampleValues(Simulation::ChampionComponent& champion, int index)
{
    constexpr int HighestLevel = 12;
    constexpr int MaxHealth = 20;
    constexpr int MaxMana = 10;
    // Levels run from 1 to 12 and then start again: index 11 gets 12, index 12 gets 1.
    champion.SetLevel(Simulation::Fix(1 + index % HighestLevel));
    champion.Status.MaxHealth = Simulation::Fix(MaxHealth);
    // The remainder is 0 to 18, so health is 2 to 20. Index 3 gives 21 % 19 = 2 and thus 18. As 7
    // and 19 share no factor, 19 indices in a row all differ.
    champion.Health = Simulation::Fix(MaxHealth - index * 7 % (MaxHealth - 1)); // never 0
    champion.Status.MaxMana = Simulation::Fix(MaxMana);
    // The remainder is 0 to 10, so both an empty and a full bar occur. Index 4 gives 12 % 11 = 1.
    champion.Mana = Simulation::Fix(index * 3 % (MaxMana + 1));
}

// An arena with its camera, to which characters are added. The constructor sets both up or throws,
// so the pointers are never null afterwards. The studio creates the objects, and nothing here
// deletes them.
class Battlefield
{
public:
    Battlefield(Studio& studio, const std::string& arenaId) : studio(studio)
    {
        // The name comes from the command line, so it may be unknown. The exception then ends the
        // program with a message.
        const Config::ArenaCatalogEntry* entry = studio.catalogs.ArenasCatalog->GetEntry(arenaId);
        if (!entry)
            throw Base::ArgumentException("There is no arena " + arenaId + ".");

        const Simulation::BoardSpecification& board = entry->BoardSpecification();
        columns = board.Width;
        camera = &studio.Create<CameraWorldView>(AssetReference("views/Cameras/WorldCamera"));
        const auto& view = studio.loaders.Load<Config::ArenaViewConfig>(entry->arenaViewConfig);
        arena = &studio.Create<ArenaWorldView>(view.arenaWorldViewPrefabRef);
        arena->SetCameraWorldView(*camera);
        arena->SetOffset(board.Width, board.Height);
        arena->SetArenaState(ArenaState::Tournament);
    }

    ArenaWorldView& Arena() { return *arena; }
    int Columns() const { return columns; }

    // Throws if the catalogs have no such entry. Otherwise it refers to the config that the
    // loaders return.
    const Config::ChampionViewConfig& ConfigOf(const std::string& id)
    {
        const auto* entry = studio.catalogs.GetChampionOrMinionEntry(id);
        if (!entry)
            throw Base::ArgumentException("There is no champion " + id + ".");

        return studio.loaders.Load<Config::ChampionViewConfig>(entry->viewConfig);
    }

    // Position and direction go to a parent made for this champion alone, and the champion keeps
    // its own local placement below it. The config is looked up first, so an unknown name throws
    // before anything is created.
    ChampionWorldViewBase& AddChampion(const std::string& id, float x, float z, float directionDegrees)
    {
        const Config::ChampionViewConfig& config = ConfigOf(id);
        Host::WorldObject& parent = NewParent();
        parent.SetPosition({x, 0, z});
        parent.SetLocalAngles({0, directionDegrees, 0});
        auto& champion = studio.Create<ChampionWorldViewBase>(config.championWorldViewRef);
        champion.SetParent(&parent, Host::Placement::KeepLocal);
        champion.SetCharacter(id);
        return champion;
    }

    // Shows the bars above the head, as in a battle. Call this after a step: before that, the head has no position on
    // the screen.
    void ShowBars(const std::string& id, ChampionWorldViewBase& champion, int index, bool isOfPlayer)
    {
        auto& bars = studio.Create<ChampionBattleUiView>(AssetReference("views/Battles/ChampionBattleUi"));
        bars.OnRecycle(); // as the game does before each battle
        // This must be set before the position is computed below, which reads it again.
        bars.UiOffset.y = ConfigOf(id).uiOffset.y;
        // These values exist only for this call. No battle is simulated.
        Simulation::ChampionComponent state;
        SetExampleValues(state, index);
        bars.SetLevelBadge(AssetReference("sprites/rarities/Common"));
        bars.SetState(ChampionUiViewState::BattleAlive, isOfPlayer);
        bars.OnUpdate(state, isOfPlayer);
        bars.Find<ManaBarUiView>()->SetActive(true);
        const QQuickItem& stage = studio.test.stage.Root();
        // Maps the head into the coordinates of the stage, then moves the bars up by the offset,
        // since y grows downwards there.
        bars.setPosition(stage.mapFromItem(&champion.HeadTransform(), QPointF{}) - QPointF(0, bars.UiOffset.y));
        // The size follows the scale at the champion's own place, as the camera shows it, so bars
        // fit champions near and far.
        bars.FitToTile(camera->WorldCamera().WorldToScreen(Host::WorldObject::PointOf(champion)).pixelsPerTile);
        constexpr double AboveAllFigures = 1000;
        bars.setZ(AboveAllFigures);
    }

    // Copies position, rotation and scale of the stand to a new parent. The hero thus stands there
    // without becoming a child of the arena, and later changes to the stand do not reach it.
    HeroWorldView& AddHero(const std::string& id, Host::WorldObject& standOfArena)
    {
        auto& hero = studio.Create<HeroWorldView>(AssetReference("views/Characters/Hero"));
        Host::WorldObject& parent = NewParent();
        parent.SetPosition(standOfArena.Position());
        parent.SetRotation(standOfArena.Rotation());
        parent.SetWorldScale(standOfArena.Scale());
        hero.SetParent(&parent, Host::Placement::KeepLocal);
        hero.SetCharacter(id);
        return hero;
    }

private:
    // Returns an empty object that becomes the parent of a character.
    Host::WorldObject& NewParent() { return studio.test.Load<Host::WorldObject>("import Host.Qt\nWorldObject {}"); }

    Studio& studio;
    CameraWorldView* camera = nullptr;
    ArenaWorldView* arena = nullptr;
    int columns = 0;
};

// Needs at least 20 champions and 5 heroes in the catalogs, because it takes them by index.
// Champions 0 to 9 belong to the player, 10 to 19 to the enemy.
QImage DrawArena(Studio& studio, const std::string& id)
{
    constexpr int Columns = 5;
    constexpr int Champions = 4 * Columns; // two rows for each army
    constexpr int FramesToSettle = 20;
    const auto isOfPlayer = [](int index) { return index < Champions / 2; };

    Battlefield field(studio, id);
    const auto& all = studio.catalogs.ChampionsCatalog->entries;
    const auto& heroes = studio.catalogs.HeroesCatalog->entries;
    std::vector<ChampionWorldViewBase*> champions;
    // With 8 columns this is 2, so the champions stand at x = 2 to 6, around the middle at 4. The
    // cast comes before the division so that 7 columns give 1.5 and not 1.
    const float left = static_cast<float>(field.Columns() - Columns + 1) / 2; // The columns stand in the middle.
    for (int i = 0; i < Champions; ++i)
    {
        const float x = left + i % Columns;
        // The division drops the remainder on purpose: the player's rows are at 2.5 and 3.5, the
        // enemy's at 4.5 and 5.5.
        const float z = 2.5f + static_cast<float>(i / Columns);
        const float direction = isOfPlayer(i) ? 20 : 200; // in degrees; the armies face each other
        champions.push_back(&field.AddChampion(all[i]->id, x, z, direction));
        champions.back()->SetTeamStatus(isOfPlayer(i));
    }
    // Any two heroes can be shown.
    field.AddHero(heroes[0]->id, field.Arena().PlayerHeroTransform());
    field.AddHero(heroes[4]->id, field.Arena().EnemyHeroTransform());
    studio.test.Step(FramesToSettle); // ShowBars needs the positions of the heads.
    for (int i = 0; i < Champions; ++i)
        field.ShowBars(all[i]->id, *champions[i], i, isOfPlayer(i));
    // The bars were created after the first steps, so they need frames of their own before the
    // picture.
    studio.test.Step(FramesToSettle);
    return studio.Picture();
}

// One row of the motion sheet.
struct Action
{
    // The time between the first and the last picture of the row, apart from the tiny first step.
    double seconds;
    bool isWalking = false;
    size_t (*show)(ChampionWorldViewBase&) = nullptr; // null for actions that no event starts
};

// One champion plays these in order, so each action begins where the one before it ended. Death is
// last for that reason. A new entry adds a row to the sheet.
const Action Actions[] = {
    {.seconds = 1.5}, // standing
    {.seconds = 0.48, .isWalking = true},
    {.seconds = 0.65, .show = Show<ChampionAttackFxData>},
    {.seconds = 0.8, .show = Show<ChampionAbilityFxData>},
    {.seconds = 0.3, .show = Show<ChampionDamageFxData>},
    {.seconds = 1.1, .show = Show<ChampionDeathFxData>},
};

// Draws a row of pictures for each action, from its beginning to its end.
QImage DrawMotion(Studio& studio, const std::string& id)
{
    constexpr int Phases = 10;
    constexpr QSize Cell(230, 270);
    constexpr int SpaceBelowFoot = 45;     // in pixels
    constexpr double ShortestStep = 0.001; // The first picture needs a step, too. Without time, no animation starts.
    Battlefield field(studio, "EmpireArena");
    ChampionWorldViewBase& champion = field.AddChampion(id, /*x=*/2.5f, /*z=*/3.5f, /*directionDegrees=*/60);

    // One column for each phase and one row for each action: 2300 by 1620 pixels with six actions.
    QImage sheet(Cell.width() * Phases, Cell.height() * static_cast<int>(std::size(Actions)), QImage::Format_RGB32);
    QPainter painter(&sheet);
    int row = 0;
    for (const Action& action : Actions)
    {
        champion.SetWalking(action.isWalking);
        if (action.show)
            action.show(champion);
        for (int phase = 0; phase < Phases; ++phase)
        {
            // Ten pictures have nine gaps, so the last one shows the end of the action. An attack
            // of 0.65 seconds moves on by about 0.072 seconds each time.
            studio.test.frames.Step(phase == 0 ? ShortestStep : action.seconds / (Phases - 1));
            // Studio::Picture would step once more and upset the timing, so the stage is asked
            // directly.
            const QImage picture = studio.test.stage.Picture();
            const QPoint foot = champion.mapToScene({}).toPoint();
            // The foot lands 115 pixels from the left and 225 from the top of every cell. It is
            // read anew for each picture, so the figure stays in place within its cell.
            const QPoint corner = foot - QPoint(Cell.width() / 2, Cell.height() - SpaceBelowFoot);
            painter.drawImage(QPoint(phase * Cell.width(), row * Cell.height()), picture, QRect(corner, Cell));
        }
        ++row;
    }
    return sheet;
}

// If several options are given, motion wins over arena, and both win over outlines, which matters
// only for the sheet of all figures.
QImage Draw(Studio& studio, const QCommandLineParser& options)
{
    if (options.isSet("motion"))
        return DrawMotion(studio, options.value("motion").toStdString());
    if (options.isSet("arena"))
        return DrawArena(studio, options.value("arena").toStdString());
    return DrawAll(studio, /*asOutlines=*/options.isSet("outlines"));
}

}

// Makes pictures of figures, their movements and arenas, for the people who draw and animate them.
int main(int argumentCount, char** arguments)
try
{
    // Must come before the application object, which chooses its platform when it is constructed.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argumentCount, arguments);
    // Must come before the studio, which loads QML.
    RegisterQmlTypes();
    QCommandLineParser parser;
    parser.addHelpOption();
    parser.addOption({"motion", "Draws the movements of this champion, step by step.", "champion"});
    parser.addOption({"outlines", "Draws all figures in black: no two may look alike."});
    parser.addOption({"arena", "Draws this arena with two armies.", "arena"});
    parser.addOption({"height", "How high the screen is when it is 1080 pixels wide.", "pixels", "1920"});
    parser.addPositionalArgument("picture", "The PNG file to write.");
    parser.process(application);

    Studio studio(ReadNumber(parser, "height"));
    const QImage picture = Draw(studio, parser);
    // Without a name, the picture goes to figures.png in the current folder. Qt takes the format
    // from the ending of the name, and saving fails if it does not know the ending.
    const QString file = parser.positionalArguments().value(0, "figures.png");
    if (!picture.save(file))
        throw Base::IoException("The picture cannot be written: " + file.toStdString());
    return 0;
}
catch (const std::exception& error)
{
    // Unknown names of arenas and champions end here too, as does a failed save.
    std::fprintf(stderr, "error: %s\n", Base::Describe(error).c_str());
    return 1;
}
