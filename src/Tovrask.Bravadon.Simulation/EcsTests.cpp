#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Simulation/Components/Triggers.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <random>

namespace Tovrask::Bravadon::Simulation
{

namespace
{

Entity Counted(World& world, int count)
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

}

TEST(Ecs, LastOneTakesThePlaceOfOneThatLeaves)
{
    World world;
    const Filter<CounterComponent> filter = world.GetFilter<CounterComponent>();
    std::vector<Entity> entities;
    for (int i = 0; i < 5; ++i)
        entities.push_back(Counted(world, i));

    entities[1].Destroy();
    EXPECT_EQ(Counts(filter), (Order{0, 4, 2, 3}));

    Counted(world, 5);
    entities[4].RemoveComponent<CounterComponent>();
    EXPECT_EQ(Counts(filter), (Order{0, 5, 2, 3}));
}

TEST(Ecs, JoinsAndLeavesWaitForTheOutermostWalk)
{
    World world;
    const Filter<CounterComponent> filter = world.GetFilter<CounterComponent>();
    std::vector<Entity> entities;
    for (int i = 0; i < 4; ++i)
        entities.push_back(Counted(world, i));

    Order visited;
    for (const CounterComponent& counter : filter)
    {
        visited.push_back(counter.Count);
        if (counter.Count != 0)
            continue;

        entities[2].Destroy(); // The loop has not reached this entity yet and will skip it.
        Counted(world, 4);     // Takes the place of entity 2 in the world, but not in this loop.
        entities[0].Destroy();
        EXPECT_EQ(Counts(filter), (Order{1, 3})) << "a loop inside of the loop";
        EXPECT_EQ(filter.Count(), 4) << "Destroyed entities still count during the loop.";
        EXPECT_EQ(filter.TryGet(2), nullptr);
    }
    EXPECT_EQ(visited, (Order{0, 1, 3}));
    EXPECT_EQ(Counts(filter), (Order{4, 1, 3})) << "After the loop, the changes are applied in their order.";
}

TEST(Ecs, AnErrorEndsAWalk)
{
    World world;
    const Filter<CounterComponent> filter = world.GetFilter<CounterComponent>();
    Counted(world, 1);
    try
    {
        for (const CounterComponent& counter : filter)
        {
            counter.Entity.Destroy();
            throw Base::FormatException();
        }
    }
    catch (const Base::FormatException&)
    {
    }
    EXPECT_EQ(filter.Count(), 0);
}

TEST(Ecs, EntityIsGoneWithItsLastComponentAndItsPlaceIsTakenFirst)
{
    World world;
    const Entity first = Counted(world, 1);
    const Entity second = Counted(world, 2);
    const int32_t component = second.GetComponent<CounterComponent>().ComponentId;
    EXPECT_EQ(first.Id(), 2);

    first.RemoveComponent<CounterComponent>();
    second.Destroy();
    EXPECT_FALSE(first.IsValidAndAlive());
    EXPECT_FALSE(world.HasEntities());
    EXPECT_EQ(second.TryGetComponent<CounterComponent>(), nullptr);
    EXPECT_THROW(second.GetComponent<CounterComponent>(), Base::NullReferenceException);
    EXPECT_THROW(second.AddOrGetComponent<CounterComponent>(), Base::InvalidOperationException);

    const Entity third = Counted(world, 3);
    EXPECT_FALSE(second.IsValidAndAlive()) << "The entity is dead, although its place is used again.";
    EXPECT_NE(third, second);
    EXPECT_EQ(third.GetComponent<CounterComponent>().ComponentId, component)
        << "The id depends only on the place in the pool.";
}

TEST(Ecs, HandleKnowsThatItsComponentHasANewOwner)
{
    World world;
    const Entity first = Counted(world, 1);
    const ComponentHandle<CounterComponent> handle(&first.GetComponent<CounterComponent>());
    EXPECT_NE(handle.TryGet(), nullptr);

    first.Destroy();
    EXPECT_EQ(handle.TryGet(), nullptr);
    Counted(world, 2);
    EXPECT_EQ(handle.TryGet(), nullptr);
}

TEST(Ecs, FrameEndTakesOnlyItsOwnComponents)
{
    World world;
    const Entity champion = Counted(world, 1);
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
    EXPECT_TRUE(artifactUnit.IsValidAndAlive());
}

TEST(Ecs, ComponentIsOnlyWhatItIs)
{
    World world;
    DataComponent* counter = &Counted(world, 1).GetComponent<CounterComponent>();
    DataComponent* nothing = nullptr;
    EXPECT_EQ(As<CounterComponent>(counter), counter);
    EXPECT_EQ(As<TimerTriggerComponent>(nothing), nullptr);
    EXPECT_EQ(TryAs<TimerTriggerComponent>(counter), nullptr);
    EXPECT_THROW(As<TimerTriggerComponent>(counter), Base::InvalidCastException);
}

// Compares the filters with plain lists that follow the same rules. Makes up to 1,500 changes, mostly inside loops.
TEST(Ecs, FiltersKeepTheirOrderThroughAnything)
{
    World world;
    const auto pairs = world.GetFilter<CounterComponent, TimerTriggerComponent>();
    const auto lonely = world.GetFilter<CounterComponent>(Without<TimerTriggerComponent>);
    const auto counters = world.GetFilter<CounterComponent>();

    struct Plain
    {
        bool (*matches)(const Entity&);
        std::vector<Entity> entities;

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
    Plain plain[] = {
        {[](const Entity& entity)
            { return entity.HasComponent<CounterComponent>() && entity.HasComponent<TimerTriggerComponent>(); },
            {}},
        {[](const Entity& entity)
            { return entity.HasComponent<CounterComponent>() && !entity.HasComponent<TimerTriggerComponent>(); },
            {}},
        {[](const Entity& entity) { return entity.HasComponent<CounterComponent>(); }, {}},
    };

    std::mt19937 random(5);
    std::vector<Entity> entities;
    const auto change = [&]
    {
        Entity entity =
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
        for (Plain& filter : plain)
            filter.Update(entity);
    };

    for (int round = 0; round < 500; ++round)
    {
        if (round % 2 == 0)
        {
            change();
        }
        else
        {
            // Here, the changes happen while a loop runs over the filter.
            int changes = 5;
            for (CounterComponent& counter : counters)
                if (changes-- > 0 && counter.IsValid())
                    change();
        }

        std::vector<Entity> walked[3];
        for (auto [counter, delay] : pairs)
            walked[0].push_back(counter.Entity);
        for (CounterComponent& counter : lonely)
            walked[1].push_back(counter.Entity);
        for (CounterComponent& counter : counters)
            walked[2].push_back(counter.Entity);
        for (int i = 0; i < 3; ++i)
            ASSERT_EQ(walked[i], plain[i].entities) << "filter " << i << " in round " << round;

        Order marked;
        for (const CounterComponent& counter : counters.Marked(5))
            marked.push_back(counter.Count);
        Order expected = Counts(counters);
        std::erase_if(expected, [](int marks) { return (marks & 5) == 0; });
        ASSERT_EQ(marked, expected) << "in round " << round;
    }
}

}
