namespace Wrenfold.Tests;

/// <summary>Things that sit right in every holder, and look as they should there, on each day.</summary>
public sealed class PlaceLookTests : AtHome
{
    void OnEachDay(string room, float share, Action check)
    {
        check();
        for (var day = 2; day <= 3; day++)
        {
            Open(room, share);
            check();
        }
    }

    static string Picture(string thing) => Thing(thing).Sprites!.Object.AllBelow<SpriteDisplay>()[0].Sprite!.Name;

    [Fact]
    public void TheTowelHangsOnItsHookAndIsFoldedElsewhere()
    {
        Open("Kitchen", 0.4f);
        var hook = Thing("tea-towel").CurrentSocketParent!.WorldPosition;
        OnEachDay("Kitchen", 0.4f, () => Assert.EndsWith("teatowel", Picture("tea-towel")));
        Carry(Thing("tea-towel"), hook + new Vector2(0.6f, -3.6f));
        OnEachDay("Kitchen", 0.4f, () => Assert.EndsWith("folded", Picture("tea-towel")));
        Carry(Thing("tea-towel"), hook);
        OnEachDay("Kitchen", 0.4f, () => Assert.EndsWith("teatowel", Picture("tea-towel")));
    }

    /// <summary>Neither under its hem nor beside it, where the next one hangs.</summary>
    [Fact]
    public void ADressOnTheRackIsTakenWhereItIsSeenOnEachDay()
    {
        using var days = new Days { Place = "hospital" };
        for (var day = 1; day <= 3; day++)
        {
            var stage = days.Open("Maternity", 0);
            var dress = Thing("denim-wide-dress");
            var seen = dress.Sprites!.MainSprite!.Bounds;
            var touched = dress.Physics.DraggableCollider!.Bounds;
            Assert.InRange(Vector3.Distance(seen.Min, touched.Min) + Vector3.Distance(seen.Max, touched.Max), 0, 0.1f);
            stage.Finger().Down(new Vector2(seen.Centre.X, seen.Top - 0.1f)).Move(seen.Centre.Flat() - new Vector2(0, 1));
            Assert.True(dress.IsMoving);
            stage.Finger().Move(seen.Centre.Flat()).Up();
        }
    }

    [Fact]
    public void SpicesMoveUpWhenOneIsTaken()
    {
        static WFEOrderedSocketPositions Rack() => Scenes.All<WFEOrderedSocketPositions>().Find(static one => one.positions.Length == 4)!;
        static string Row() => string.Join(" ", Rack().positions.Select(static place => place.Object.FirstBelow<WFDraggableObject>()?.Name ?? "-"));

        Open("Kitchen", 0.8f);
        OnEachDay("Kitchen", 0.8f, () => Assert.Equal("herbs pepper cinnamon -", Row()));
        var row = Rack().WorldPosition;
        Carry(Thing("pepper"), row + new Vector2(0, -4.2f));
        OnEachDay("Kitchen", 0.8f, () => Assert.Equal("herbs cinnamon - -", Row()));
        Carry(Thing("pepper"), row + new Vector2(-0.4f, 0.1f));
        OnEachDay("Kitchen", 0.8f, () => Assert.Equal("herbs cinnamon pepper -", Row()));
        Assert.Equal(3, Thing("pepper").CurrentSocketParent!.Count);
    }

    [Fact]
    public void ABagHangsFromHooksAndHandsAndIsItselfAgainOnTheGround()
    {
        Open("Wardrobe", 0.4f);
        var bag = Thing("handbag");
        var (ground, look) = (bag.WorldPosition, bag.Sprites!.LocalPosition);
        static WFSocket Hand() => Person("big-sister").socketData.leftHand!;
        finger.Down(MiddleOf(bag)).Rest(0.2f).Move(Hand().WorldPosition + finger.Place - bag.WorldPosition).Rest(0.3f);
        Assert.EndsWith("hanging", Picture("handbag"));
        finger.Up().Rest(1);
        OnEachDay("Wardrobe", 0.4f, () =>
        {
            bag = Thing("handbag");
            Assert.NotNull(bag.CurrentSocketParent?.Object.FirstAbove<WFECharacterController>());
            Assert.Equal((-0.8f, 0.9f), (MathF.Round(bag.Sprites!.LocalPositionY, 2), MathF.Round(bag.Sprites.Scale.X, 2)));
            Assert.EndsWith("hanging", Picture("handbag"));
        });
        Carry(Thing("handbag"), ground);
        OnEachDay("Wardrobe", 0.4f, () =>
        {
            bag = Thing("handbag");
            Assert.Equal((look, 1), (bag.Sprites!.LocalPosition, bag.Sprites.Scale.X));
            Assert.EndsWith("standing", Picture("handbag"));
        });

        var preview = Thing("handbag").Object.Copy(Hand().Object);
        preview.Name = "handbag(Preview)";
        stage.Frames(2);
        Assert.Equal(0.9f, preview.FirstBelow<WFSprites>()!.Scale.X);
    }

    [Fact]
    public void ABagTakenFromAHandStaysAtTheFinger()
    {
        Open("Wardrobe", 0.4f);
        var bag = Thing("handbag");
        var ground = bag.WorldPosition;
        Carry(bag, Person("big-sister").socketData.leftHand!.WorldPosition);
        Assert.NotNull(bag.CurrentSocketParent);
        finger.Down(MiddleOf(bag)).Rest(0.2f).Move(ground + new Vector2(0, 1)).Rest(0.3f);
        Assert.InRange(finger.Place.Y, bag.Physics.SeenBounds.Bottom, bag.Physics.SeenBounds.Top);
        finger.Up();
    }

    [Fact]
    public void AHandbagHangsFromAHandWithWhatIsInIt()
    {
        Open("Wardrobe", 0.4f);
        var (bag, crown) = (Thing("handbag"), Thing("crown"));
        Carry(crown, bag.WorldPosition + new Vector2(0, 0.5f));
        Assert.Equal("inside", crown.CurrentSocketParent?.Name);
        var hand = Person("big-sister").socketData.leftHand!;
        Carry(bag, hand.WorldPosition);
        Assert.Same(hand, bag.CurrentSocketParent);
        OnEachDay("Wardrobe", 0.4f, () =>
        {
            Assert.Equal("inside", Thing("crown").CurrentSocketParent?.Name);
            Assert.Equal(Thing("handbag").Sprites!.WorldPosition.Y, Thing("crown").Physics.SeenBounds.Bottom, 0.3f);
        });
    }

    [Fact]
    public void AnUmbrellaHangsByItsHandle()
    {
        Open("Hall");
        var hook = Scenes.All<WFSocket>().FindAll(static place => place.Name.StartsWith("hook-") && place.Count == 0 && place.Object.FirstAbove<WFRoom>()?.Name == "Hall")
            .MinBy(static place => MathF.Abs(place.WorldPositionX - WFCameraBounds.Instance!.WorldPositionX))!;
        Go("Hall", 0.5f);
        var umbrella = Thing("umbrella");
        Assert.True(hook.Receive(umbrella));
        stage.Wait(1);
        OnEachDay("Hall", 0.5f, () =>
        {
            var hangs = Thing("umbrella");
            Assert.InRange(MiddleOf(hangs).Y, hangs.CurrentSocketParent!.WorldPositionY - 2, hangs.CurrentSocketParent.WorldPositionY - 0.5f);
        });
    }

    [Fact]
    public void WhatFillsAnArmFitsIntoAHand()
    {
        Open("LivingRoom", 0.35f);
        var hand = Person("little-brother").Object.AllBelow<WFSocket>().Find(static place => place.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharLeftHand))!;
        Carry(Thing("footstool"), hand.WorldPosition);
        OnEachDay("LivingRoom", 0.35f, () =>
        {
            Assert.NotNull(Thing("footstool").CurrentSocketParent);
            Assert.Equal(0.6f, Thing("footstool").Sprites!.Scale.X, 0.001f);
        });
        Carry(Thing("footstool"), Person("little-brother").WorldPosition + new Vector2(-2, 0));
        OnEachDay("LivingRoom", 0.35f, () => Assert.Equal(1, Thing("footstool").Sprites!.Scale.X));
    }

    [Fact]
    public void NobodySitsOnAFootstoolInAHand()
    {
        static WFSocket Seat() => Thing("footstool").Object.FirstBelow<WFSocket>()!;
        Open("LivingRoom", 0.35f);
        var hand = Person("little-brother").Object.AllBelow<WFSocket>().Find(static place => place.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharLeftHand))!;
        Assert.True(Seat().Receive(Person("grandma").DraggableObject));
        Assert.True(hand.Receive(Thing("footstool")));
        OnEachDay("LivingRoom", 0.35f, () =>
        {
            Assert.NotNull(Thing("footstool").CurrentSocketParent);
            Carry(Person("grandma").DraggableObject, Seat().WorldPosition);
            Assert.Equal(0, Seat().Count);
        });
        Carry(Thing("footstool"), Person("little-brother").WorldPosition + new Vector2(-2, 0));
        Assert.True(Seat().Receive(Person("grandma").DraggableObject));
    }

    [Fact]
    public void ChildrenSitHigherAtTheTable()
    {
        Open("LivingRoom", 0.4f);
        var child = Person("little-brother");
        var seat = Scenes.All<WFCSetCharacterInSocket>().Find(static one => one.Object.Parent!.Name.StartsWith("kitchen-chair", StringComparison.Ordinal))!.Object.First<WFSocket>()!;
        var chair = seat.Object.Parent!.Transform.Position;
        Assert.True(seat.Receive(child.DraggableObject));
        stage.Wait(1);
        OnEachDay("Kitchen", 0.8f, () =>
        {
            var sitting = Person("little-brother").DraggableObject;
            Assert.Equal("kitchen-chair", sitting.CurrentSocketParent?.Object.Parent?.Name[..13]);
            Assert.Equal(0.25f, sitting.LocalPositionY, 0.01f);
        });
    }
}
