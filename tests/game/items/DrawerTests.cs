namespace Wrenfold.Tests;

public sealed class DrawerTests
{
    /// <summary>The open drawer above hangs right over what wakes in the one below.</summary>
    [Theory]
    [MemberData(nameof(Places.Turn), MemberType = typeof(Places))]
    public void WhatLiesInADrawerStaysThereWhenTheOneAboveIsOpen(string place)
    {
        using var stage = new Stage();
        Places.Open(stage, place);
        foreach (var room in WFGeneralGameManager.Instance!.rooms)
        {
            foreach (var lower in room.room.Live()?.Object.AllBelow<WFEDoor>(inactiveToo: true) ?? [])
            {
                if (lower.Name != "lower" || lower.Transform.Parent!.Child("upper")?.Object.First<WFEDoor>() is not { } upper) continue;
                var things = lower.Object.AllBelow<WFDraggableObject>(inactiveToo: true);
                if (things.Count == 0) continue;
                WFCameraManager.Instance!.GoToRoom(room.RoomName, room.ShareOf(lower.WorldPositionX), 0);
                stage.Wait(1);
                upper.NextState();
                stage.Wait(1);
                lower.NextState();
                stage.Wait(1);
                foreach (var thing in things) Assert.Same(lower.Transform.Child("board"), thing.Transform.Parent);
            }
        }
    }
}
