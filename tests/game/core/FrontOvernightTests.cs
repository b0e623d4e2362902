/*
 * Drops a room's loose things one after another, checks that the latest lies in front of what it
 * overlaps, then opens the room again and expects the same picture. Things gives the loose things
 * near the camera in a fixed order, and InFront turns the overlaps among them into pairs of names.
 * Those pairs let two mornings be compared as plain lists, with no object carried from one opening
 * to the next.
 */
namespace Wrenfold.Tests;

/// <summary>Who stands in front of whom, after everything was thrown on the floor of a room.</summary>
public sealed class FrontOvernightTests : IDisposable
{
    readonly Days days = new();

    public void Dispose() => days.Dispose();

    /// <summary>
    /// Sorting by ID gives the same sequence after the room is opened again, whatever order the
    /// scene search yields.
    /// </summary>
    static List<WFDraggableObject> Things() =>
    [
        .. Scenes.All<WFDraggableObject>()
            .Where(static one => one.IsLoose && !one.Object.Has<Creature>() && MathF.Abs(one.WorldPositionX - WFCameraBounds.Instance!.WorldPositionX) < 6)
            .OrderBy(static one => one.Object.First<WFIdentifier>()!.ID)
    ];

    static List<string> InFront()
    {
        var things = Things();
        return
        [
            .. from one in things from other in things
               where one.Physics.MeetsInSight(other.Physics) && WFUtilities.IsAInFront(one.SortingGroup, other.SortingGroup)
               select $"{one.Name} before {other.Name}"
        ];
    }

    [Theory]
    [InlineData("Bathroom")]
    [InlineData("Wardrobe")]
    [InlineData("Attic")]
    public void WhatCameLastIsInFrontAndStaysThereOvernight(string room)
    {
        var stage = days.Open(room);
        var finger = stage.Finger();
        var middle = WFCameraBounds.Instance!.WorldPositionX;
        foreach (var (i, thing) in Things().Index())
        {
            if (!thing.IsLoose) continue;
            var before = Things();
            // The remainder of i by 3 makes three piles, at -3, -0.8 and 1.4 from the middle. The
            // sine shifts a thing by at most 0.4, so those in a pile overlap without lying exactly
            // alike.
            finger.Down(thing.Physics.SeenBounds.Centre.Flat()).Rest(0.25f).Move(new(middle - 3 + 2.2f * (i % 3) + 0.4f * MathF.Sin(i * 2), 2.4f)).Rest(0.1f).Up().Rest(0.8f);
            if (!thing.IsLoose) continue;
            // Things count as rivals when their undersides are level to within 0.005 and their
            // pictures meet.
            foreach (var other in before)
                if (other != thing && other.IsLoose && MathF.Abs(other.Physics.SupportBottom - thing.Physics.SupportBottom) < 0.005f && other.Physics.MeetsInSight(thing.Physics))
                    Assert.True(WFUtilities.IsAInFront(thing.SortingGroup, other.SortingGroup), $"{thing.Name} is behind {other.Name}");
        }
        stage.Wait(1);
        var evening = InFront();
        // Two empty lists would be equal and prove nothing.
        Assert.NotEmpty(evening);
        days.Open(room);
        Assert.Equal(evening, InFront());
    }
}
