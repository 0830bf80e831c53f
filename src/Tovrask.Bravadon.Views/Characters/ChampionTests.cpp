#include "Host.Qt/World/Camera.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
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

using ChampionViewTest = ViewTest;

TEST_F(ChampionViewTest, EveryChampionCanBeSeenFightingAndDying)
{
    const Base::Reporter before =
        Base::SetReporter([](const std::exception_ptr& fault) { ADD_FAILURE() << Base::Describe(fault); });
    std::vector<const Config::ChampionCatalogEntry*> entries =
        loaders.Load<Config::ChampionsCatalog>(AssetReference("catalogs/Champions")).GetAllEntries();
    for (const char* others : {"catalogs/Minions", "catalogs/OverrideChampions"})
    {
        const auto& catalog = loaders.Load<Config::Catalog<Config::ChampionCatalogEntry>>(AssetReference(others));
        entries.insert(entries.end(), catalog.GetAllEntries().begin(), catalog.GetAllEntries().end());
    }
    for (const Config::ChampionCatalogEntry* entry : entries)
    {
        SCOPED_TRACE(entry->id);
        const auto& config = loaders.Load<Config::ChampionViewConfig>(entry->viewConfig);
        auto& champion = Create<ChampionWorldView>(config.championWorldViewRef);
        champion.SetCharacter(entry->id);
        champion.SetWalking(true);
        test.Step(3);
        const auto shows = [&]<class... Events>(std::tuple<Events...>*)
        {
            for (const size_t effects : {(test.Step(3), Show<Events>(champion))...})
                EXPECT_GT(effects, 0);
        };
        shows(static_cast<std::tuple<ChampionAttackFxData, ChampionInstantAttackFxData, ChampionAbilityFxData,
                ChampionDamageFxData, ChampionHealedFxData, ChampionJumpFxData, ChampionBounceFxData,
                ChampionExplodedFxData, UndyingStatusFxData, ChampionDeathFxData, ChampionResurrectFxData>*>(nullptr));
        test.Step(3);
        champion.Destroy();
    }
    Base::SetReporter(before);
}

TEST_F(ChampionViewTest, ASecondBodyLastsUntilTheViewIsGivenBack)
{
    auto& champion = Create<ChampionWorldView>(AssetReference("views/Characters/Shapeshifter"));
    champion.SetCharacter("EmpireKnight");
    Show<ChampionTransfigureFxData>(champion);
    test.Step(60);
    EXPECT_EQ(champion.Find<Figure>()->Character(), "Wolf");

    champion.OnRelease();
    EXPECT_EQ(champion.Find<Figure>()->Character(), "EmpireKnight");
}

TEST(BoardRay, EndsAtTheBorderThatItsCasterFaces)
{
    const std::pair<Host::Vector3, Host::Vector3> cases[] = {
        {{0, 0, 1}, {1, 0, 8}},
        {{1, 0, 0}, {6, 0, 2}},
        {{-1, 0, 0}, {0, 0, 2}},
        {{1, 0, -1}, {3, 0, 0}},
    };
    for (const auto& [forward, end] : cases)
        EXPECT_EQ(
            ChampionAbilityBoardRaycastFxComponent::GetIntersectionWithBoardBorders({1, 0, 2}, forward, {6, 8}), end);
}

TEST_F(ChampionViewTest, WhoDiedIsUprightWhenItsViewIsUsedAgain)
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
    test.Step(90);
    EXPECT_FALSE(figure.isVisible()) << "only dust is left";

    champion.OnRelease();
    champion.SetActive(false);
    champion.SetActive(true);
    champion.OnRecycle();
    EXPECT_TRUE(figure.isVisible());
    EXPECT_EQ(figure.Find<FigurePart>()->Overlay().alpha(), 0);
    EXPECT_EQ(figure.mapRectToScene(figure.childrenRect()), standing);
}

TEST_F(ChampionViewTest, AHookFliesToItsEnemyAndHoldsOnToIt)
{
    auto& camera = test.Load<Host::Camera>(
        "import Host.Qt\nCamera { localPosition: Qt.vector3d(2, 15, -8); localAngles: Qt.vector3d(55, 0, 0) }");
    auto& hunter = Create<ChampionWorldView>(AssetReference("views/Characters/Shooter"));
    auto& enemy = Create<ChampionWorldView>(AssetReference("views/Characters/Striker"));
    enemy.SetPosition({4, 0, 3});
    camera.PlaceAll();

    const auto data = std::make_shared<ChampionHookFxData>();
    data->Instigator = &hunter;
    data->InstigatorEnemy = &enemy;
    data->LaunchDuration = 0.5f;
    auto& hook = dynamic_cast<ChampionHookFxComponent&>(*hunter.FxPlayer().GetFxComponent(*data).front());
    hook.Play(data);
    const auto& rope = *hook.Find<Beam>();
    EXPECT_NEAR(rope.width(), 0, 0.01);
    hook.UpdateFx(0.25f);
    const double half = rope.width();
    hook.UpdateFx(0.25f);
    EXPECT_NEAR(rope.width(), 2 * half, 0.01);

    enemy.SetPosition({1, 0, 1});
    camera.PlaceAll();
    hook.UpdateFx(0.1f);
    EXPECT_LT(rope.width(), half) << "the enemy was pulled closer";
}

TEST_F(ChampionViewTest, AStatusIsShownAsLongAsItLastsAndFreezingStopsTheChampion)
{
    auto& champion = Create<ChampionWorldView>(AssetReference("views/Characters/Striker"));
    Simulation::ChampionStatus status;
    auto* const freeze = champion.Find<ChampionStatusEffectView>();
    ASSERT_TRUE(freeze);

    status.AddEffect(freeze->VfxStatusEffect());
    champion.UpdateStatusEffects(status);
    EXPECT_TRUE(freeze->IsActive());

    status.AddImmunity(freeze->VfxStatusEffect());
    champion.UpdateStatusEffects(status);
    test.Step(60);
    EXPECT_FALSE(freeze->IsActive());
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

TEST_F(ChampionViewTest, BarsFollowTheChampionAndForgetTheLastOne)
{
    auto& bars = Create<ChampionBattleUiView>(AssetReference("views/Battles/ChampionBattleUi"));
    bars.OnRecycle();
    Simulation::ChampionComponent champion;
    champion.SetLevel(Simulation::Fix(3));
    champion.Status.MaxHealth = Simulation::Fix(200);
    champion.Health = Simulation::Fix(50);
    const auto shown = [&](const char* name) { return bars.findChild<Host::ImageComponent*>(name)->FillAmount(); };

    bars.SetState(ChampionUiViewState::BattleAlive, false);
    bars.OnUpdate(champion, false);
    EXPECT_FLOAT_EQ(shown("health"), 0.25f);
    EXPECT_FLOAT_EQ(shown("lostHealth"), 1) << "the lost part stays for a moment";
    EXPECT_FALSE(bars.findChild<Host::ImageComponent*>("lostHealth")->Source().isEmpty())
        << "The lost part is visible.";
    for (int i = 0; i < 120; ++i)
    {
        test.Step();
        bars.OnUpdate(champion, false);
    }
    EXPECT_NEAR(shown("lostHealth"), 0.25, 0.01);

    champion.Status.MaxHealth = {};
    bars.OnUpdate(champion, false);
    EXPECT_LT(shown("health"), 0.1) << "The bar of a champion without health is empty.";

    bars.SetUnknownLevel();
    bars.SetState(ChampionUiViewState::BattleDead, false);
    EXPECT_FALSE(bars.IsActive());
    bars.SetActive(true);
    bars.OnRecycle();
    EXPECT_EQ(shown("health"), 1);
    bars.OnUpdate(champion, true);
    EXPECT_EQ(bars.Find<Host::TextComponent>()->Text(), "3") << "The bar shows the level of the next champion at once.";
}

TEST_F(ChampionViewTest, BarsCanBeReadAlsoWhenAScreenHasCoveredThemAsTheyAppeared)
{
    auto& bars = Create<ChampionBattleUiView>(AssetReference("views/Battles/ChampionBattleUi"));
    bars.OnRecycle();
    bars.SetState(ChampionUiViewState::Hub, true);
    test.Step();
    bars.SetActive(false);
    bars.SetActive(true);
    test.Step();
    EXPECT_EQ(bars.findChild<Host::ImageComponent*>("health")->parentItem()->parentItem()->opacity(), 1);
}

TEST_F(ChampionViewTest, ABoltThatBurstIsWholeForTheNextChampion)
{
    auto& bars = Create<ChampionBattleUiView>(AssetReference("views/Battles/ChampionBattleUi"));
    const auto showNext = [&]
    {
        bars.OnRecycle();
        bars.SetState(ChampionUiViewState::Hub, true);
        bars.SetStamina(2, 2);
        test.Step();
        return bars.Find<ChampionStaminaUiView>()->FindAll<Host::ImageComponent>().back()->scale();
    };
    const double whole = showNext();
    bars.PlayDepleteStaminaAnimation();
    test.Step(60);
    bars.SetActive(false);
    bars.SetActive(true);
    EXPECT_EQ(showNext(), whole);
}

}

}
