#include "Host.Qt/World/Camera.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Views/Battles/ChampionBattleUiView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionStatusEffectView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldView.h"
#include "Tovrask.Bravadon.Views/Effects/AbilityFxComponents.h"
#include "Tovrask.Bravadon.Views/Effects/ReachingFxComponents.h"
#include "Tovrask.Bravadon.Views/Figures/FigurePart.h"
#include "Tovrask.Bravadon.Views/Testing/ChampionEvents.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

struct ChampionViewTest : ViewTest
{
    // Returns the champions of the catalog, their other forms and all minions.
    std::vector<const Config::ChampionCatalogEntry*> AllChampions()
    {
        std::vector<const Config::ChampionCatalogEntry*> entries =
            loaders.Load<Config::ChampionsCatalog>(AssetReference("catalogs/Champions")).GetAllEntries();
        for (const char* others : {"catalogs/Minions", "catalogs/OverrideChampions"})
        {
            const auto& catalog = loaders.Load<Config::Catalog<Config::ChampionCatalogEntry>>(AssetReference(others));
            entries.insert(entries.end(), catalog.GetAllEntries().begin(), catalog.GetAllEntries().end());
        }
        return entries;
    }

    // Returns how many effects of the champion show this event.
    template<class Event>
    size_t PlayEffects(ChampionWorldView& champion)
    {
        test.Step(3);
        return Show<Event>(champion);
    }
};

TEST_F(ChampionViewTest, EveryChampionHasAnEffectForEveryEvent)
{
    for (const Config::ChampionCatalogEntry* entry : AllChampions())
    {
        SCOPED_TRACE(entry->id);
        const auto& config = loaders.Load<Config::ChampionViewConfig>(entry->viewConfig);
        auto& champion = Create<ChampionWorldView>(config.championWorldViewRef);
        champion.SetCharacter(entry->id);
        champion.SetWalking(true);
        test.Step(3);

        EXPECT_GT(PlayEffects<ChampionAttackFxData>(champion), 0);
        EXPECT_GT(PlayEffects<ChampionInstantAttackFxData>(champion), 0);
        EXPECT_GT(PlayEffects<ChampionAbilityFxData>(champion), 0);
        EXPECT_GT(PlayEffects<ChampionDamageFxData>(champion), 0);
        EXPECT_GT(PlayEffects<ChampionHealedFxData>(champion), 0);
        EXPECT_GT(PlayEffects<ChampionJumpFxData>(champion), 0);
        EXPECT_GT(PlayEffects<ChampionBounceFxData>(champion), 0);
        EXPECT_GT(PlayEffects<ChampionExplodedFxData>(champion), 0);
        EXPECT_GT(PlayEffects<UndyingStatusFxData>(champion), 0);
        EXPECT_GT(PlayEffects<ChampionDeathFxData>(champion), 0);
        EXPECT_GT(PlayEffects<ChampionResurrectFxData>(champion), 0);
        test.Step(3); // An error in any of the frames also fails this test.
        champion.Destroy();
    }
}

TEST_F(ChampionViewTest, ShapeshifterStaysAWolfUntilItsRelease)
{
    auto& champion = Create<ChampionWorldView>(AssetReference("views/Characters/Shapeshifter"));
    champion.SetCharacter("EmpireKnight");
    Show<ChampionTransfigureFxData>(champion);
    test.PassSeconds(1);
    EXPECT_EQ(champion.Find<Figure>()->Character(), "Wolf");

    champion.OnRelease(); // The pool takes the view back.
    EXPECT_EQ(champion.Find<Figure>()->Character(), "EmpireKnight");
}

TEST(BoardRay, EndsAtTheEdgeOfTheBoard)
{
    constexpr Host::Vector3 Start{1, 0, 2};
    constexpr QSize Board{6, 8};
    const std::tuple<const char*, Host::Vector3, Host::Vector3> cases[] = {
        {"up", {0, 0, 1}, {1, 0, 8}},
        {"right", {1, 0, 0}, {6, 0, 2}},
        {"left", {-1, 0, 0}, {0, 0, 2}},
        {"down and right, so the lower edge comes first", {1, 0, -1}, {3, 0, 0}},
    };
    for (const auto& [name, direction, end] : cases)
        EXPECT_EQ(ChampionAbilityBoardRaycastFxComponent::GetIntersectionWithBoardBorders(Start, direction, Board), end)
            << name;
}

TEST_F(ChampionViewTest, ViewOfADeadChampionCanBeUsedAgain)
{
    auto& champion = Create<ChampionWorldView>(AssetReference("views/Characters/Striker"));
    champion.SetCharacter("EmpireKnight");
    test.Step();
    auto& figure = *champion.Find<Figure>();
    const QRectF standing = figure.mapRectToScene(figure.childrenRect());

    champion.SetMaterialOverride(
        loaders.Load<Config::ChampionMaterialOverrideConfig>(AssetReference("figureLooks/DarkFaction")));
    EXPECT_GT(figure.Find<FigurePart>()->Overlay().alpha(), 0);
    Show<ChampionDeathFxData>(champion);
    test.PassSeconds(1.5);
    EXPECT_FALSE(figure.isVisible()) << "Only dust is left.";

    // The pool takes the view back and gives it to the next champion.
    champion.OnRelease();
    champion.SetActive(false);
    champion.SetActive(true);
    champion.OnRecycle();
    EXPECT_TRUE(figure.isVisible());
    EXPECT_EQ(figure.Find<FigurePart>()->Overlay().alpha(), 0) << "The next champion has its own colors.";
    EXPECT_EQ(figure.mapRectToScene(figure.childrenRect()), standing)
        << "The next champion does not lie on the ground.";
}

TEST_F(ChampionViewTest, HookFliesToTheEnemyAndFollowsIt)
{
    // The rope is drawn on the screen, where only a camera can place the champions. This camera looks down at them.
    test.Load<Host::Camera>(
        "import Host.Qt\nCamera { localPosition: Qt.vector3d(2, 15, -8); localAngles: Qt.vector3d(55, 0, 0) }");
    auto& hunter = Create<ChampionWorldView>(AssetReference("views/Characters/Shooter"));
    auto& enemy = Create<ChampionWorldView>(AssetReference("views/Characters/Striker"));
    enemy.SetCharacter("EmpireKnight");
    enemy.SetPosition({4, 0, 3});
    test.Step();

    const auto data = std::make_shared<ChampionHookFxData>();
    data->Instigator = &hunter;
    data->InstigatorEnemy = &enemy;
    data->LaunchDuration = 0.5f;
    auto& hook = dynamic_cast<ChampionHookFxComponent&>(*hunter.FxPlayer().GetFxComponent(*data).front());
    hook.Play(data);
    const auto& rope = *hook.Find<Beam>();
    EXPECT_NEAR(rope.width(), 0, 0.01) << "The hook starts at the hunter. The width is the length of the rope.";

    hook.UpdateFx(0.25f);
    const double halfWay = rope.width();
    hook.UpdateFx(0.25f);
    EXPECT_NEAR(rope.width(), 2 * halfWay, 0.01) << "The hook flies with the same speed all the way.";
    auto& figure = *enemy.Find<Figure>();
    const QPointF endOfRope = rope.mapToScene({rope.width(), rope.height() / 2});
    EXPECT_TRUE(figure.mapRectToScene(figure.childrenRect()).contains(endOfRope)) << "The hook has reached the enemy.";

    enemy.SetPosition({1, 0, 1}); // The battle pulls the enemy closer.
    test.Step();
    hook.UpdateFx(0.1f);
    EXPECT_LT(rope.width(), halfWay) << "The rope becomes shorter.";
}

TEST_F(ChampionViewTest, FrozenChampionCannotMoveUntilItIsImmune)
{
    auto& champion = Create<ChampionWorldView>(AssetReference("views/Characters/Striker"));
    auto* const ice = champion.Find<ChampionStatusEffectView>();
    ASSERT_TRUE(ice);
    ASSERT_EQ(ice->VfxStatusEffect(), Simulation::StatusEffects::Freeze);

    Simulation::ChampionStatus status;
    status.AddEffect(Simulation::StatusEffects::Freeze);
    champion.UpdateStatusEffects(status);
    EXPECT_TRUE(ice->IsActive());
    EXPECT_TRUE(champion.AnimatorController().IsFrozen());

    status.AddImmunity(Simulation::StatusEffects::Freeze);
    champion.UpdateStatusEffects(status);
    test.PassSeconds(1); // The ice melts.
    EXPECT_FALSE(ice->IsActive());
    EXPECT_FALSE(champion.AnimatorController().IsFrozen());
}

TEST_F(ChampionViewTest, EveryStatusIsShown)
{
    using Simulation::StatusEffects;
    using enum StatusEffects;
    // These effects need no view of their own, because the champion's movements show them.
    StatusEffects shown = Knockup | Knockback | HoldMovements | Stasis;
    auto& champion = Create<ChampionWorldView>(AssetReference("views/Characters/Striker"));
    for (const ChampionStatusEffectView* view : champion.FindAll<ChampionStatusEffectView>())
        shown |= view->VfxStatusEffect();

    const Base::EnumTable& all = GetEnumTable(None);
    for (const Base::EnumValue& status : std::span(all.values, all.valueCount))
        EXPECT_TRUE(HasEffect(shown, static_cast<StatusEffects>(status.value)))
            << "Champion.qml has no sign for " << status.name;
}

// The bars above a champion's head.
struct ChampionBarsTest : ViewTest
{
    ChampionBattleUiView& bars = Create<ChampionBattleUiView>(AssetReference("views/Battles/ChampionBattleUi"));
    Simulation::ChampionComponent champion;

    ChampionBarsTest()
    {
        champion.Status.MaxHealth = Simulation::Fix(200);
        champion.Health = Simulation::Fix(200);
        bars.OnRecycle();
    }

    // During a battle, the bars are updated in each frame.
    void PassBattleSeconds(int seconds)
    {
        for (int frame = 0; frame < 60 * seconds; ++frame)
        {
            test.Step();
            bars.OnUpdate(champion, /*isPlayerTeam=*/false);
        }
    }

    void ShowInHubWithStamina(int stamina)
    {
        bars.OnRecycle();
        bars.SetState(ChampionUiViewState::Hub, /*isPlayerTeam=*/true);
        bars.SetStamina(stamina, /*maximum=*/stamina);
        test.Step();
    }

    Host::ImageComponent& Bar(const char* name) const { return *bars.findChild<Host::ImageComponent*>(name); }
    Host::ImageComponent& LastStaminaIcon() const
    {
        return *bars.Find<ChampionStaminaUiView>()->FindAll<Host::ImageComponent>().back();
    }

    // An item is as faint as all items around it together.
    static double OpacityOnScreen(const QQuickItem* item)
    {
        return item ? item->opacity() * OpacityOnScreen(item->parentItem()) : 1;
    }
};

TEST_F(ChampionBarsTest, LostHealthIsVisibleForAMoment)
{
    champion.Status.MaxHealth = Simulation::Fix(200);
    champion.Health = Simulation::Fix(50);
    bars.SetState(ChampionUiViewState::BattleAlive, /*isPlayerTeam=*/false);
    bars.OnUpdate(champion, /*isPlayerTeam=*/false);
    EXPECT_FLOAT_EQ(Bar("health").FillAmount(), 0.25f);
    EXPECT_FLOAT_EQ(Bar("lostHealth").FillAmount(), 1) << "The champion had full health before.";
    EXPECT_FALSE(Bar("lostHealth").Source().isEmpty()) << "Without a picture, the bar would be invisible.";

    PassBattleSeconds(2);
    EXPECT_NEAR(Bar("lostHealth").FillAmount(), 0.25, 0.01) << "Only the remaining health is visible.";
}

TEST_F(ChampionBarsTest, MaximumHealthMayBeZero)
{
    champion.Status.MaxHealth = {};
    bars.SetState(ChampionUiViewState::BattleAlive, /*isPlayerTeam=*/false);
    bars.OnUpdate(champion, /*isPlayerTeam=*/false);
    EXPECT_LT(Bar("health").FillAmount(), 0.1) << "An empty bar still shows a little health.";
}

TEST_F(ChampionBarsTest, ManaBarShowsTheCollectedMana)
{
    Simulation::ActiveAbilitySpecification ability; // An active ability costs mana.
    Simulation::ChampionSpecification mage;
    mage.SpecialAbilitySpecification = &ability;
    champion.Specification = &mage;
    champion.Status.MaxMana = Simulation::Fix(80);
    champion.Mana = Simulation::Fix(20);
    bars.SetState(ChampionUiViewState::BattleAlive, /*isPlayerTeam=*/false);
    bars.OnUpdate(champion, /*isPlayerTeam=*/false);
    EXPECT_TRUE(Bar("mana").IsActiveInHierarchy());
    EXPECT_FLOAT_EQ(Bar("mana").FillAmount(), 0.25f);
}

TEST_F(ChampionBarsTest, NextChampionGetsFreshBars)
{
    // A champion with little health and a hidden level dies.
    champion.Health = Simulation::Fix(1);
    champion.SetLevel(Simulation::Fix(3));
    bars.SetState(ChampionUiViewState::BattleAlive, /*isPlayerTeam=*/false);
    bars.OnUpdate(champion, /*isPlayerTeam=*/false);
    bars.SetUnknownLevel();
    EXPECT_LT(Bar("health").FillAmount(), 0.1);
    EXPECT_EQ(bars.Find<Host::TextComponent>()->Text(), "?");
    bars.SetState(ChampionUiViewState::BattleDead, /*isPlayerTeam=*/false);
    EXPECT_FALSE(bars.IsActive());

    // The pool gives the bars to the next champion.
    bars.SetActive(true);
    bars.OnRecycle();
    EXPECT_EQ(Bar("health").FillAmount(), 1);
    bars.OnUpdate(champion, /*isPlayerTeam=*/true);
    EXPECT_EQ(bars.Find<Host::TextComponent>()->Text(), "3") << "The level of this champion is not hidden.";
}

TEST_F(ChampionBarsTest, BarsAreVisibleAfterAScreenCoveredThem)
{
    bars.SetState(ChampionUiViewState::Hub, /*isPlayerTeam=*/true);
    test.Step();
    // A screen covers the bars while they appear. Then it closes.
    bars.SetActive(false);
    bars.SetActive(true);
    test.Step();
    EXPECT_EQ(OpacityOnScreen(&Bar("health")), 1);
}

TEST_F(ChampionBarsTest, NextChampionGetsWholeStaminaIcons)
{
    ShowInHubWithStamina(2);
    bars.PlayDepleteStaminaAnimation();
    test.PassSeconds(1);
    EXPECT_EQ(LastStaminaIcon().scale(), 0) << "The last icon has burst.";

    // The pool gives the bars to the next champion.
    bars.SetActive(false);
    bars.SetActive(true);
    ShowInHubWithStamina(2);
    EXPECT_EQ(LastStaminaIcon().scale(), 1);
}

}

}
