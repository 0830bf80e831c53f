#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Simulation/Components/Triggers.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <random>

namespace Tovrask::Bravadon::Simulation
{

namespace
{

Entity CreateCounter(World& world, int count)
{
    const Entity entity = world.CreateEntity();
    entity.AddOrGetComponent<CounterComponent>().Count = count;
    return entity;
}

std::vector<int> Counts(const Filter<CounterComponent>& filter)
{
    std::vector<int> counts;
    for (const CounterComponent& counter : filter)
        counts.push_back(counter.Count);
    return counts;
}

using Order = std::vector<int>;

// A plain list that follows the same rules as a filter.
struct PlainList
{
    bool (*matches)(const Entity&);
    std::vector<Entity> entities{};

    // Must be called after each change of an entity.
    void Update(const Entity& entity)
    {
        const auto found = std::find(entities.begin(), entities.end(), entity);
        if (matches(entity) == (found != entities.end()))
            return;
        if (matches(entity))
        {
            entities.push_back(entity);
            return;
        }
        *found = entities.back();
        entities.pop_back();
    }
};

// Changes entities at random, and keeps a plain list beside each filter.
struct EcsRandomTest : testing::Test
{
    World world;
    const Filter<CounterComponent, TimerTriggerComponent> withTimer =
        world.GetFilter<CounterComponent, TimerTriggerComponent>();
    const Filter<CounterComponent> withoutTimer = world.GetFilter<CounterComponent>(Without<TimerTriggerComponent>);
    const Filter<CounterComponent> counters = world.GetFilter<CounterComponent>();

    PlainList listWithTimer{[](const Entity& entity)
        { return entity.HasComponent<CounterComponent>() && entity.HasComponent<TimerTriggerComponent>(); }};
    PlainList listWithoutTimer{[](const Entity& entity)
        { return entity.HasComponent<CounterComponent>() && !entity.HasComponent<TimerTriggerComponent>(); }};
    PlainList listOfCounters{[](const Entity& entity) { return entity.HasComponent<CounterComponent>(); }};

    std::mt19937 random{5};
    std::vector<Entity> entities;

    // Each bit of a counter is also a mark of its component.
    void ChangeAnEntity()
    {
        const Entity entity =
            entities.empty() || random() % 3 == 0 ? world.CreateEntity() : entities[random() % entities.size()];
        if (!entity.IsValidAndAlive())
            return;

        entities.push_back(entity);
        switch (random() % 5)
        {
        case 0:
            entity.Destroy();
            break;
        case 1:
            entity.RemoveComponent<TimerTriggerComponent>();
            break;
        case 2:
            entity.AddOrGetComponent<TimerTriggerComponent>();
            break;
        default:
            CounterComponent& counter = entity.AddOrGetComponent<CounterComponent>();
            counter.Count = random() % 8;
            counter.SetMarks(counter.Count);
            break;
        }
        for (PlainList* list : {&listWithTimer, &listWithoutTimer, &listOfCounters})
            list->Update(entity);
    }
    void ChangeEntitiesDuringALoop()
    {
        int changes = 5;
        for (const CounterComponent& counter : counters)
            if (changes-- > 0 && counter.IsValid())
                ChangeAnEntity();
    }

    static std::vector<Entity> EntitiesOf(const Filter<CounterComponent>& filter)
    {
        std::vector<Entity> visited;
        for (const CounterComponent& counter : filter)
            visited.push_back(counter.Entity);
        return visited;
    }
    static std::vector<Entity> EntitiesOf(const Filter<CounterComponent, TimerTriggerComponent>& filter)
    {
        std::vector<Entity> visited;
        for (auto [counter, timer] : filter)
            visited.push_back(counter.Entity);
        return visited;
    }
};

}

TEST(Ecs, TheLastEntityTakesAFreePlaceInTheFilter)
{
    World world;
    const Filter<CounterComponent> filter = world.GetFilter<CounterComponent>();
    std::vector<Entity> entities;
    for (int i = 0; i < 5; ++i)
        entities.push_back(CreateCounter(world, i));

    entities[1].Destroy();
    EXPECT_EQ(Counts(filter), (Order{0, 4, 2, 3})) << "4 was the last entity.";

    CreateCounter(world, 5);
    entities[4].RemoveComponent<CounterComponent>();
    EXPECT_EQ(Counts(filter), (Order{0, 5, 2, 3})) << "5 was the last entity.";
}

TEST(Ecs, ChangesWaitForTheEndOfTheOuterLoop)
{
    World world;
    const Filter<CounterComponent> filter = world.GetFilter<CounterComponent>();
    std::vector<Entity> entities;
    for (int i = 0; i < 4; ++i)
        entities.push_back(CreateCounter(world, i));

    Order visited;
    for (const CounterComponent& counter : filter)
    {
        visited.push_back(counter.Count);
        if (counter.Count != 0)
            continue;

        // During the first step of the loop, two entities are destroyed, and one is created.
        entities[2].Destroy();
        CreateCounter(world, 4);
        entities[0].Destroy();
        EXPECT_EQ(Counts(filter), (Order{1, 3})) << "An inner loop visits neither destroyed nor new entities.";
        EXPECT_EQ(filter.Count(), 4) << "Destroyed entities still count during the loop.";
        EXPECT_EQ(filter.TryGet(/*position=*/2), nullptr)
            << "A destroyed entity leaves its position empty until the loop ends.";
    }
    EXPECT_EQ(visited, (Order{0, 1, 3})) << "The outer loop visits neither destroyed nor new entities.";
    EXPECT_EQ(Counts(filter), (Order{4, 1, 3}))
        << "After the loop, the changes are applied in their order: 3 takes the place of 2, 4 is added at the end, and "
           "then 4 takes the place of 0.";
}

TEST(Ecs, ChangesAreAppliedAfterAnException)
{
    World world;
    const Filter<CounterComponent> filter = world.GetFilter<CounterComponent>();
    CreateCounter(world, 1);
    const auto destroyAndThrow = [&]
    {
        for (const CounterComponent& counter : filter)
        {
            counter.Entity.Destroy();
            throw Base::FormatException();
        }
    };
    EXPECT_THROW(destroyAndThrow(), Base::FormatException);
    EXPECT_EQ(filter.Count(), 0) << "The exception has ended the loop.";
}

TEST(Ecs, EntitiesEndWithTheirLastComponent)
{
    World world;
    const Entity entity = CreateCounter(world, 1);
    entity.AddOrGetComponent<TimerTriggerComponent>();
    entity.RemoveComponent<CounterComponent>();
    EXPECT_TRUE(entity.IsValidAndAlive());
    entity.RemoveComponent<TimerTriggerComponent>();
    EXPECT_FALSE(entity.IsValidAndAlive());
    EXPECT_FALSE(world.HasEntities());
}

TEST(Ecs, DestroyedEntitiesHaveNoComponents)
{
    World world;
    const Entity entity = CreateCounter(world, 1);
    entity.Destroy();
    EXPECT_FALSE(world.HasEntities());
    EXPECT_EQ(entity.TryGetComponent<CounterComponent>(), nullptr);
    EXPECT_THROW(entity.GetComponent<CounterComponent>(), Base::NullReferenceException);
    EXPECT_THROW(entity.AddOrGetComponent<CounterComponent>(), Base::InvalidOperationException);
}

// The frame hashes of stored battles contain the ids of entities.
TEST(Ecs, TheFirstEntityHasAFixedId)
{
    World world;
    EXPECT_EQ(world.CreateEntity().Id(), 2)
        << "If the place is less than the generation, the id is 2 * generation * generation + place. "
           "The first place is 0, and the first generation is 1.";
}

// The frame hashes of stored battles contain the ids of components.
TEST(Ecs, ANewComponentTakesThePlaceThatWasFreedLast)
{
    World world;
    const Entity first = CreateCounter(world, 1);
    const Entity second = CreateCounter(world, 2);
    const int32_t idInSecond = second.GetComponent<CounterComponent>().ComponentId;
    first.Destroy();
    second.Destroy();
    const Entity third = CreateCounter(world, 3);
    EXPECT_EQ(third.GetComponent<CounterComponent>().ComponentId, idInSecond);
}

TEST(Ecs, AnEntityStaysDeadWhenItsPlaceIsUsedAgain)
{
    World world;
    const Entity old = CreateCounter(world, 1);
    EXPECT_EQ(old.ToText(), "Entity-0:1");
    old.Destroy();
    const Entity next = CreateCounter(world, 2);
    EXPECT_EQ(next.ToText(), "Entity-0:2") << "the second entity in place 0";
    EXPECT_NE(next, old);
    EXPECT_FALSE(old.IsValidAndAlive());
}

TEST(Ecs, HandlesIgnoreTheNextOwnerOfTheirComponent)
{
    World world;
    const Entity first = CreateCounter(world, 1);
    CounterComponent& counter = first.GetComponent<CounterComponent>();
    const ComponentHandle<CounterComponent> handle(&counter);
    EXPECT_EQ(handle.TryGet(), &counter);

    first.Destroy();
    EXPECT_EQ(handle.TryGet(), nullptr);
    const Entity next = CreateCounter(world, 2);
    ASSERT_EQ(&next.GetComponent<CounterComponent>(), &counter) << "The next entity uses the same component.";
    EXPECT_EQ(handle.TryGet(), nullptr);
}

TEST(Ecs, EndOfTheFrameRemovesOnlyEvents)
{
    World world;
    const Entity champion = CreateCounter(world, 1);
    champion.AddOrGetComponent<ChampionGrowEventComponent>();
    const Entity event = world.CreateEntity();
    event.AddOrGetComponent<AttackEventComponent>();
    event.AddOrGetComponent<EventComponent>();
    const Entity artifactUnit = world.CreateEntity();
    artifactUnit.AddOrGetComponent<ArtifactEntityComponent>();

    world.EndFrame();
    EXPECT_TRUE(champion.HasComponent<CounterComponent>());
    EXPECT_FALSE(champion.HasComponent<ChampionGrowEventComponent>());
    EXPECT_FALSE(event.IsValidAndAlive());
    EXPECT_TRUE(artifactUnit.IsValidAndAlive()) << "ArtifactEntityComponent is no event.";
}

TEST(Ecs, CastsCheckTheTypeOfAComponent)
{
    World world;
    DataComponent* counter = &CreateCounter(world, 1).GetComponent<CounterComponent>();
    DataComponent* nothing = nullptr;
    EXPECT_EQ(As<CounterComponent>(counter), counter);
    EXPECT_EQ(As<TimerTriggerComponent>(nothing), nullptr);
    EXPECT_EQ(TryAs<TimerTriggerComponent>(counter), nullptr);
    EXPECT_THROW(As<TimerTriggerComponent>(counter), Base::InvalidCastException);
}

// Compares each filter with a plain list that follows the same rules.
TEST_F(EcsRandomTest, FiltersKeepTheirOrder)
{
    for (int round = 0; round < 500; ++round)
    {
        if (round % 2 == 0)
            ChangeAnEntity();
        else
            ChangeEntitiesDuringALoop();
        ASSERT_EQ(EntitiesOf(withTimer), listWithTimer.entities) << "in round " << round;
        ASSERT_EQ(EntitiesOf(withoutTimer), listWithoutTimer.entities) << "in round " << round;
        ASSERT_EQ(EntitiesOf(counters), listOfCounters.entities) << "in round " << round;
    }
}

// In this test, the marks of a counter are the bits of its count.
TEST_F(EcsRandomTest, MarkedComponentsKeepTheOrderOfTheirFilter)
{
    for (int round = 0; round < 500; ++round)
    {
        if (round % 2 == 0)
            ChangeAnEntity();
        else
            ChangeEntitiesDuringALoop();

        constexpr int marks = 0b101; // Each component with at least one of these two marks is visited.
        Order marked;
        for (const CounterComponent& counter : counters.Marked(marks))
            marked.push_back(counter.Count);
        Order expected = Counts(counters);
        std::erase_if(expected, [](int count) { return (count & marks) == 0; });
        ASSERT_EQ(marked, expected) << "in round " << round;
    }
}

}
