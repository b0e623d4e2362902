/*
 * Drops crockery from chosen heights and checks when it breaks, what the pieces look like and how
 * they are cleared. Drop does the lifting and letting go and returns the breaker, whose Status and
 * breakObj the tests then read. Pieces vanish under a broom or a held vacuum cleaner, or when the
 * game is reopened, and the thing is whole again. The heights matter: 3.8 leaves the plate whole,
 * 4.2 breaks it.
 */
namespace Wrenfold.Tests;

/// <summary>Crockery breaks on the floor, and is swept up.</summary>
public sealed class BreakingTests : AtHome
{
    static WFEBreaker Breaker(string name) => Thing(name).Object.First<WFEBreaker>()!;

    /// <summary>Lets a thing go at a height.</summary>
    WFEBreaker Drop(string name, float height)
    {
        var thing = Thing(name);
        // Move's argument is worked out after Down and Rest have run, so the difference between
        // finger and thing is the grip after picking it up. If the finger holds the thing 0.1
        // above its position, a height of 4.2 sends the finger to 4.3. The fixed 490.2 keeps the
        // drops in one column.
        finger.Down(MiddleOf(thing)).Rest(0.2f).Move(new Vector2(490.2f, height) + finger.Place - thing.WorldPosition).Up().Rest(1.2f);
        return Breaker(name);
    }

    [Fact]
    public void APlateBreaksIsSweptUpAndStandsWholeInItsPlace()
    {
        Open("Kitchen", 0.3f);
        var shelf = Thing("plate-honey").WorldPosition;
        Assert.Equal(WFEBreaker.BreakStatus.None, Drop("plate-honey", 3.8f).Status);

        var plate = Drop("plate-honey", 4.2f);
        Assert.Equal((WFEBreaker.BreakStatus.Broken, true, false), (plate.Status, plate.breakObj!.Object.IsShown, Thing("plate-honey").Sprites!.Object.IsShown));
        var pieces = plate.WorldPosition;
        // Pieces can't be carried off, so dragging them must leave them where they are.
        finger.Drag(pieces + new Vector2(0, 0.1f), pieces + new Vector2(-1, 0.5f)).Rest(1.5f);
        Assert.Equal(pieces, plate.WorldPosition);

        var broom = Thing("broom");
        // Lowers the broom with its brush point 0.8 to the left of the pieces, again adding the
        // grip. Being near is not enough, so the plate is still broken here.
        finger.Down(MiddleOf(broom)).Rest(0.2f).Move(pieces + new Vector2(-0.8f, 0.1f) + finger.Place - broom.Object.First<WFEBroom>()!.BrushPoint);
        Assert.Equal(WFEBreaker.BreakStatus.Broken, plate.Status);
        // Sweeps 1.2 to the right, which takes the brush over the pieces and 0.4 beyond them.
        finger.Move(finger.Place + new Vector2(1.2f, 0)).Rest(0.1f);
        Assert.Equal((WFEBreaker.BreakStatus.None, false), (plate.Status, plate.breakObj.Object.IsShown));
        finger.Rest(2);
        Assert.Equal(0, broom.LocalRotation);
        // Clearing away makes the plate whole at once, but it takes time until it is back on its
        // shelf, so that is checked 40 seconds later.
        finger.Up().Rest(40);
        Assert.InRange(Vector2.Distance(shelf, Thing("plate-honey").WorldPosition), 0, 0.3f);
    }

    [Fact]
    public void APlateBreaksAlsoBeforeWhatStandsBelowIt()
    {
        Open("Kitchen", 0.3f);
        // Stands in the column that Drop uses, so the plate comes down in front of it and must
        // still break.
        Thing("vacuum-cleaner").WorldPosition = new(490.2f, 0.8f);
        Assert.Equal(WFEBreaker.BreakStatus.Broken, Drop("plate-honey", 5).Status);
    }

    [Fact]
    public void WhatLiesInPiecesIsWholeTheNextDay()
    {
        Open("Kitchen", 0.3f);
        var shelf = Thing("cup-mint").WorldPosition;
        Assert.Equal(WFEBreaker.BreakStatus.Broken, Drop("cup-mint", 4.5f).Status);
        for (var day = 2; day <= 3; day++)
        {
            Open("Kitchen", 0.3f);
            // There can be several cups of this name, active or not, so the one closest to the old
            // place on the shelf is taken.
            var cup = Scenes.All<WFEBreaker>(inactiveToo: true).FindAll(static one => one.Name == "cup-mint").MinBy(one => Vector2.Distance(one.WorldPosition, shelf))!;
            Assert.Equal((WFEBreaker.BreakStatus.None, true, false, shelf), (cup.Status, cup.GetObject<WFDraggableObject>()!.Sprites!.Active, cup.breakObj!.Object.Active, cup.WorldPosition));
        }
    }

    [Theory]
    [InlineData(0.6f, true)]
    [InlineData(0, false)]
    public void WhatWasInAGlassLiesSpilledBesideThePieces(float level, bool spills)
    {
        Open("Kitchen", 0.3f);
        // The level set on the glass decides about the spill: at 0 the pieces lie dry, at 0.6 the
        // puddle takes over both the colour and the level as its width.
        var drink = Thing("glass").Object.First<WFELiquidItem>()!;
        (drink.scale, drink.color) = (level, Color.Red);
        var glass = Drop("glass", 4.5f);
        Assert.Equal((WFEBreaker.BreakStatus.Broken, spills), (glass.Status, glass.liquidSprite!.Object.IsShown));
        if (spills) Assert.Equal((level, Color.Red), (glass.liquidSprite.Transform.LocalScale.X, glass.liquidSprite.Color));
    }

    [Theory]
    [InlineData(false, false, false)]
    [InlineData(true, false, true)]
    [InlineData(false, true, true)]
    public void WhetherAFullPlateBreaksIsUpToContent(bool discards, bool destroys, bool breaks)
    {
        Open("Kitchen", 0.3f);
        // From 2.5 the plate stays whole. The drop merely brings it down from the shelf, and Break
        // is called directly later on.
        var plate = Drop("plate-honey", 2.5f);
        (plate.discardSocketContent, plate.destroySocketContent) = (discards, destroys);
        var cookie = Resources.Get<Template>("food/cookie")!.Copy(new Vector3(plate.WorldPosition - new Vector2(2, 0), 0)).First<WFDraggableObject>()!;
        stage.Frames(2);
        Assert.True(plate.Object.FirstBelow<WFSocket>()!.Receive(cookie));
        plate.Break();
        stage.Wait(1);
        // With neither flag set, the cookie protects the plate: it stays whole and keeps its
        // content. Either flag lets it break, and then the cookie is no longer in the socket.
        Assert.Equal((breaks, !breaks), (plate.Status == WFEBreaker.BreakStatus.Broken, cookie.CurrentSocketParent != null));
    }

    [Fact]
    public void AVacuumCleanerTakesPiecesOnlyWhileItIsHeld()
    {
        Open("Kitchen", 0.3f);
        var (plate, vacuum) = (Drop("plate-honey", 4.5f), Thing("vacuum-cleaner").Object.First<WFEVacum>()!);
        Assert.False(vacuum.isRunning);
        // Brings the suction point, not the handle, to just above the pieces. Picking the cleaner
        // up is what starts it.
        finger.Down(MiddleOf(Thing("vacuum-cleaner"))).Rest(0.2f).Move(plate.WorldPosition + new Vector2(0, 0.1f) + finger.Place - vacuum.VacumPoint);
        Assert.Equal((true, WFEBreaker.BreakStatus.None), (vacuum.isRunning, plate.Status));
        finger.Up();
        Assert.False(vacuum.isRunning);
    }
}
