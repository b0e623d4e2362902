/*
 * Checks the savers that keep the state of objects outside of the rooms, each under a number of
 * its own. A test builds its objects in the beforeLoad callback, changes them, saves, and builds
 * them afresh in a second opening, so that a value that differs from the fresh one must have been
 * loaded. The two small components at the end serve these tests: one fails while saving, the other
 * has a field to be kept.
 */
namespace Wrenfold.Tests;

public sealed class StaticSaverTests : IDisposable
{
    readonly SharedWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>Something that stands outside of every room, with one saver of each kind.</summary>
    static SceneObject Clock(bool hasTransformSaver = true)
    {
        // The clock is inactive until all savers have their numbers and settings, so none of them
        // becomes active half set up.
        var clock = new SceneObject("clock") { Active = false };
        clock.Add<ContentMachine>().States = [new() { Name = "day" }, new() { Name = "night" }];
        clock.First<ContentMachine>()!.Wholes = [new() { Name = "hour", Value = 1 }];
        clock.First<ContentMachine>()!.Texts = [new() { Name = "word", Value = "tick" }];
        // The child gets an identifier, by which its active state can be told apart from that of
        // other children.
        new SceneObject("hand", clock).Add<WFIdentifier>().ID = 3;
        if (hasTransformSaver) clock.Add<TransformSaver>().ID = 1;
        clock.Add<ChildrensActiveSaver>().ID = 2;
        var machine = clock.Add<StateMachineSaver>();
        (machine.ID, machine.saveState, machine.saveInt) = (3, true, true);
        var part = clock.Add<WFComponentSaver>();
        (part.ID, part.component) = (4, clock.Add<WFCRounds>());
        clock.Active = true;
        return clock;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatStandsOutsideOfTheRoomsKeepsItsState(bool hasTransformSaver)
    {
        SceneObject clock = null!;
        // The clock has to be there before the load, because the load hands the saved state to
        // savers that exist.
        var app = world.Open(beforeLoad: () => clock = Clock());
        clock.Transform.LocalPosition = new(1, 2, 3);
        clock.Transform.LocalAngles = new(0, 0, 45);
        clock.Transform.Children[0].Object.Active = false;
        clock.First<WFCRounds>()!.rounds = 12;
        clock.First<ContentMachine>()!.GoTo("night");
        clock.First<ContentMachine>()!.Wholes[0].Value = 7;
        clock.First<ContentMachine>()!.Texts[0].Value = "tock";
        app.stage.Frames(2);
        SharedWorld.Save();

        // A saver that is gone leaves its block to nobody.
        world.Open(beforeLoad: () => clock = Clock(hasTransformSaver));
        // Without its saver the clock stands at the origin as newly built, while the three other
        // savers still find their own state.
        Assert.Equal(hasTransformSaver ? new Vector3(1, 2, 3) : default, clock.Transform.LocalPosition);
        Assert.Equal(hasTransformSaver ? 45 : 0, clock.Transform.LocalAngles.Z, 0.01f);
        Assert.False(clock.Transform.Children[0].Object.Active);
        Assert.Equal(12, clock.First<WFCRounds>()!.rounds);
        var machine = clock.First<ContentMachine>()!;
        // The text is back at tick although it was changed to tock, because the machine's saver
        // was told to keep only the state and the whole numbers.
        Assert.Equal(("night", 7, "tick"), (machine.Current, machine.Wholes[0].Value, machine.Texts[0].Value));
    }

    [Fact]
    public void ASaverThatFailsCostsOnlyItself()
    {
        SceneObject clock = null!;
        void Put()
        {
            clock = new("clock") { Active = false };
            // The failing saver is added ahead of the good one, so its broken output would come in
            // the way of what follows if it were not kept apart.
            clock.Add<WFCClumsySaver>().ID = 4;
            clock.Add<TransformSaver>().ID = 5;
            clock.Active = true;
        }
        world.Open(beforeLoad: Put).stage.Expect("I fail");
        clock.Transform.LocalPosition = new(1, 0, 0);
        SharedWorld.Save();
        world.Open(beforeLoad: Put);
        Assert.Equal(1, clock.Transform.LocalPosition.X);
    }

    [Fact]
    public void OfTwoSaversWithOneNumberTheFirstCounts()
    {
        SceneObject first = null!, second = null!;
        void Two()
        {
            (first, second) = (new("first"), new("second"));
            foreach (var one in new[] { first, second })
            {
                one.Active = false;
                one.Add<TransformSaver>().ID = 5;
                one.Active = true;
            }
        }
        world.Open(beforeLoad: Two);
        first.Transform.LocalPosition = new(1, 0, 0);
        second.Transform.LocalPosition = new(2, 0, 0);
        SharedWorld.Save();
        world.Open(beforeLoad: Two);
        // Both savers have number 5 and were moved to 1 and 2. The first gets its 1 back, and the
        // second stays at 0 as newly built instead of taking over the first one's place.
        Assert.Equal((1, 0), (first.Transform.LocalPosition.X, second.Transform.LocalPosition.X));
    }
}

/// <summary>Breaks off in the middle of a text.</summary>
public sealed class WFCClumsySaver : StaticSaverBase
{
    protected override void Save(USerializer serializer, SerializerOutput output)
    {
        // ReadString takes this number as the length of a text, so 100 bytes are promised and none
        // follow. A load that trusted it would read on into the next saver's data.
        output.Write7BitEncodedInt(100);
        throw new InvalidOperationException("I fail");
    }

    protected override void Load(USerializer serializer, SerializerInput input) => input.ReadString();
}

/// <summary>A component with something to keep.</summary>
public sealed class WFCRounds : WFBehaviour
{
    public int rounds;
}
