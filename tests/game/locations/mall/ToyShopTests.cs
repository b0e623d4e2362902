using Wrenfold.Custom;
using Wrenfold.EngineAnalytics;

namespace Wrenfold.Tests;

/// <summary>Bears are dressed and boxes are filled, today and tomorrow.</summary>
public sealed class ToyShopTests() : InPlace("mall")
{
    /// <summary>What it wears over its fur.</summary>
    static string Dress(string bear) => Shown(The<WFDraggableObject>(bear).Sprites!.Transform).Replace("picture", "").Trim();

    static string Screen(string machine) => Shown(The<Transform>(machine + "/screen"));

    static string Shown(Transform parent)
    {
        var names = new List<string>();
        foreach (var child in parent.Children)
            if (child.Object.Active) names.Add(child.Name);
        return string.Join(' ', names);
    }

    /// <summary>It opens, or shuts.</summary>
    Finger TapBox(WFDraggableObject box) => finger.Tap(box.WorldPosition + new Vector2(0, 0.5f));

    [Theory]
    [InlineData("brown-bear-machine")]
    [InlineData("lilac-bear-machine")]
    public void ABearKeepsWhatItWasDressedIn(string machine)
    {
        Open("ToyShop", 0);
        Carry("hero-bear", The<Transform>("brown-bear-machine").Position.Flat() + new Vector2(1.6f, -1.3f));
        TapOn(machine + "/right-paw", 0.3f);
        Assert.Equal("", Dress("small-bear"));
        Carry("small-bear", The<WFSocket>(machine + "/tummy").WorldPosition);
        foreach (var costume in (string[])["queen", "hero", "wizard", "diver", "", "queen"])
        {
            TapOn(machine + "/right-paw", 0.3f);
            Assert.Equal((costume, costume == "" ? "none" : costume), (Dress("small-bear"), Screen(machine)));
        }
        // The next morning it goes on from there, at both ends.
        Open("ToyShop", 0);
        Assert.Equal(("queen", "queen"), (Dress("small-bear"), Screen(machine)));
        foreach (var costume in (string[])["", "diver"])
        {
            TapOn(machine + "/left-paw", 0.3f);
            Assert.Equal(costume, Dress("small-bear"));
        }
        Carry("small-bear", The<Transform>(machine).Position.Flat() + new Vector2(2, -1.2f));
        Assert.Equal("none", machine[0] == 'l' ? Screen(machine) : "none");

        // Through the door, and back home a day later.
        Open("ToyShop", 1);
        var bear = The<WFDraggableObject>("small-bear");
        bear.WorldPosition = The<Transform>("toy-shelf").Position.Flat() + new Vector2(-2.5f, -1.3f);
        stage.Wait(1);
        finger.Down(MiddleOf(bear)).Rest(0.3f).Move(The<Transform>("ToyShop/things/way-right").Position.Flat() + new Vector2(0, 1.3f)).Rest(2).Up().Rest(1);
        for (var day = 1; day <= 2; day++)
        {
            Open("Arcade", 0);
            Assert.Equal(("Arcade", "diver"), (The<WFDraggableObject>("small-bear").Object.FirstAbove<WFRoom>()!.Name, Dress("small-bear")));
        }
    }

    [Fact]
    public void EachZibbetIsCountedAsItself()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("ToyShop", 0.8f);
            var counted = Scenes.All<EngineAnalytics_Zibbet_Click_Event>().Select(static one => (one.zibbetType, one.zibbetReference.Target?.Name));
            Assert.Equal(
                [(Zibbets.ZibbetStanding, "zibbet-standing"), (Zibbets.ZibbetSitting, "zibbet-sitting"), (Zibbets.ZibbetForward, "zibbet-forward"), (Zibbets.ZibbetBackward, "zibbet-backward")],
                counted.Order());
        }
    }

    [Fact]
    public void AZibbetIsCountedOnceWheneverItIsLetGoAlsoWhereEventsAreSwitchedOff()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("ToyShop", 0.8f);
            Device.Analytics.IsEnabled = false;
            Carry("zibbet-standing", The<WFDraggableObject>("zibbet-standing").WorldPosition - new Vector2(0.5f, 0));
            Assert.Equal(day, File.ReadLines(Path.Combine(Folders.Own, "events.txt")).Count(static line => line.Contains("lb_num_zibbit_interactions")));
        }
    }

    [Fact]
    public void WithAnOkButtonABearKeepsOnlyWhatWasAgreedOn()
    {
        Open("ToyShop", 0);
        The<WFCMallBearMachine>("brown-bear-machine").rOk = The<WFClickableObject>("lilac-bear-machine/left-paw");
        Open("ToyShop", 0);
        var (place, floor) = (The<WFSocket>("brown-bear-machine/tummy").WorldPosition, The<WFDraggableObject>("small-bear").WorldPosition);
        foreach (var (agrees, kept) in ((bool, string)[])[(false, ""), (true, "hero"), (false, "hero")])
        {
            Carry("small-bear", place);
            TapOn("brown-bear-machine/right-paw", 0.3f);
            TapOn("brown-bear-machine/right-paw", 0.3f);
            if (agrees) TapOn("lilac-bear-machine/left-paw", 0.3f);
            Carry("small-bear", floor);
            Assert.Equal(kept, Dress("small-bear"));
        }
    }

    [Fact]
    public void TheDummyShowsWhatABearInTheHandCouldWear()
    {
        Open("ToyShop", 0);
        for (var day = 1; day <= 2; day++)
        {
            var (figure, other) = (The<Transform>("toy-dummy/figure").Object, stage.Finger(1));
            Assert.False(figure.Active);
            finger.Down(The<WFDraggableObject>("small-bear")).Rest(0.6f);
            other.Down(MiddleOf(The<WFDraggableObject>("hero-bear"))).Rest(0.6f);
            Assert.True(figure.Active);
            Assert.EndsWith("dummy-queen", figure.FirstBelow<SpriteDisplay>()!.Sprite!.Name);
            finger.Up();
            Assert.True(figure.Active);
            if (day == 2) other.Up();
            if (day == 2) Assert.False(figure.Active);
            // A day that ends with a bear in the hand.
            else Open("ToyShop", 0);
        }
    }

    [Fact]
    public void ABoxWrapsAThingAndGivesItBackOnAnotherDay()
    {
        Open("ToyShop", 1);
        var box = The<WFDraggableObject>("gift-box");
        Carry(box, The<Transform>("toy-shelf").Position.Flat() + new Vector2(-2.6f, -1.5f));
        TapBox(box).Rest(1.5f);
        Carry("yo-yo", box.WorldPosition + new Vector2(0, 1.2f));
        var inside = The<WFSocket>("gift-box/inside");
        for (var day = 1; day <= 3; day++)
        {
            var toy = The<WFDraggableObject>("yo-yo");
            Assert.Same(toy, inside.FirstChild);
            Assert.Equal((0.1f, false), (toy.Sprites!.Scale.X, toy.Physics.DraggableCollider!.Works));
            Assert.True(The<Transform>("gift-box/lid/closed").Object.Active);
            Open("ToyShop", 1);
            inside = The<WFSocket>("gift-box/inside");
        }
        TapBox(The<WFDraggableObject>("gift-box")).Rest(2.5f);
        AssertIsFree("yo-yo");
        // The lid beside it closes it as well.
        finger.Tap(The<WFDraggableObject>("gift-box").WorldPosition + new Vector2(-1, 0.5f)).Rest(1.5f);
        Assert.True(The<Transform>("gift-box/lid/closed").Object.Active);
    }

    [Fact]
    public void NothingLooksOutOfAClosedBox()
    {
        Open("GroundFloor", 0.7f);
        var jar = The<WFDraggableObject>("jar");
        finger.Down(At("flower-stall/tulips") + new Vector2(0, 0.6f)).Rest(0.3f).Move(jar.WorldPosition + new Vector2(0, 0.9f)).Rest(0.3f).Up().Rest(1);
        Go("ToyShop", 1);
        var box = The<WFDraggableObject>("honey-gift-box");
        jar.WorldPosition = box.WorldPosition + new Vector2(-2, 0);
        TapBox(box).Rest(1.5f);
        Carry(jar, box.WorldPosition + new Vector2(0, 1.2f), 2);
        for (var day = 1; day <= 2; day++)
        {
            jar = The<WFDraggableObject>("honey-gift-box/inside/jar");
            Assert.Single(Place("jar", "water").DraggablesList);
            Assert.All(jar.Object.AllBelow<SpriteDisplay>(), static picture => Assert.InRange(picture.Bounds.Size.Y, 0, 0.2f));
            Open("ToyShop", 1);
        }
        TapBox(The<WFDraggableObject>("honey-gift-box")).Rest(2.5f);
        AssertIsFree("jar");
    }

    [Fact]
    public void ABoxCanBeThrownAwayOnceNothingThatMustStayLiesOnIt()
    {
        Open("ToyShop", 1);
        var (box, toy) = (The<WFDraggableObject>("honey-gift-box"), The<WFDraggableObject>("yo-yo"));
        toy.canBeDestroyed = false;
        Assert.True(The<WFSocket>("honey-gift-box/inside").Receive(toy));
        stage.Wait(1);
        Assert.False(box.canBeDestroyed);
        Carry(toy, box.WorldPosition - new Vector2(2, 0));
        Assert.True(box.canBeDestroyed);
    }

    /// <summary>A small child presses long, and the tip of the finger rolls.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.2f, 0.1f)]
    [InlineData(0.4f, 0)]
    [InlineData(0.4f, 0.1f)]
    public void ALongTapOpensABoxToo(float seconds, float roll)
    {
        Open("ToyShop", 1);
        var middle = The<WFDraggableObject>("honey-gift-box").WorldPosition + new Vector2(0, 0.5f);
        finger.Down(middle).Move(middle + new Vector2(roll, 0), 0.03f).Rest(seconds).Up().Rest(1);
        Assert.True(The<Transform>("honey-gift-box/lid/open").Object.Active);
    }

    /// <summary>In the middle of the floor, at its front edge, and on the table.</summary>
    [Theory]
    [InlineData("honey-gift-box", 0, "shop-bear")]
    [InlineData("honey-gift-box", -2, "shop-bear")]
    [InlineData("rose-gift-box", 0, "small-bear")]
    public void WhatJumpsOutOfABoxIsNotHiddenByIt(string name, float down, string present)
    {
        Open("ToyShop", 1);
        var (box, toy) = (The<WFDraggableObject>(name), The<WFDraggableObject>(present));
        if (down < 0) Carry(box, box.WorldPosition + new Vector2(-2, down));
        TapBox(box).Rest(1.5f);
        Carry(toy, box.WorldPosition + new Vector2(0, 1.2f));
        TapBox(box).Rest(3);
        AssertIsFree(present);
        Assert.Equal(box.Physics.SupportBottom, toy.Physics.SupportBottom, 0.2f);
        Assert.True(WFUtilities.IsAInFront(toy.SortingGroup, box.SortingGroup));
    }

    [Fact]
    public void APresentForSomebodyWhoSitsJumpsOutBeforeThem()
    {
        Open("ToyShop", 0.6f);
        var (box, boy) = (The<WFDraggableObject>("honey-gift-box"), The<WFECharacterController>("pouf-teal/seat/boy"));
        TapBox(box).Rest(1.5f);
        Carry("nesting-dolls", box.WorldPosition + new Vector2(0, 1.2f));
        stage.Wait(1);
        Carry(box, boy.socketData.rightHand!.WorldPosition);
        Assert.Same(boy, box.Object.FirstAbove<WFECharacterController>());
        // It is seen beside his face.
        var held = box.Physics.DraggableCollider!.Bounds;
        Assert.True(held.Bottom < boy.visualData.headRenderer!.Bounds.Bottom - 0.3f, "It hangs behind his head instead of lying on his lap.");
        finger.Tap(held.Centre.Flat() + new Vector2(MathF.Sign(held.Centre.X - boy.WorldPositionX) * held.Size.X * 0.35f, 0)).Rest(3);
        AssertIsFree("nesting-dolls");
        Assert.True(WFUtilities.IsAInFront(The<WFDraggableObject>("nesting-dolls").SortingGroup, boy.DraggableObject.SortingGroup));
    }

    [Fact]
    public void ABabyHoldsALongToyBeforeItselfAndNotAboveItsHead()
    {
        Open("ToyShop", 0.6f);
        var (seat, toy) = (The<WFSocket>("pouf-teal/seat"), The<WFDraggableObject>("zibbet-backward"));
        seat.RemoveAll();
        var baby = Resources.Get<Template>("people/baby-boy")!.Copy(seat.WorldPosition3).First<WFECharacterController>()!;
        stage.Frames(2);
        Assert.True(baby.socketData.leftHand!.Receive(toy));
        Assert.True(seat.Receive(baby.DraggableObject));
        stage.Wait(1);
        Assert.True(toy.Physics.SeenBounds.Bottom < baby.visualData.headRenderer!.Bounds.Bottom);
    }

    static void AssertIsFree(string name)
    {
        var toy = The<WFDraggableObject>(name);
        Assert.False(toy.HaveASocketParent());
        Assert.Equal(1, toy.Sprites!.Transform.WorldScale.X, 0.01f);
        Assert.True(toy.Physics.DraggableCollider!.Works);
        Assert.Equal("ToyShop", toy.Object.FirstAbove<WFRoom>()?.Name);
        Assert.True(Places.IsInReach(toy));
    }

    /// <summary>A day can end at every moment of the way in and out.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(7)]
    [InlineData(11)]
    [InlineData(14)]
    [InlineData(18)]
    public void WhatIsOnItsWayIsThereInTheMorning(int frames)
    {
        Open("ToyShop", 1);
        var box = The<WFDraggableObject>("honey-gift-box");
        TapBox(box).Rest(1.5f);
        Carry(The<WFDraggableObject>("yo-yo"), box.WorldPosition + new Vector2(0, 1.2f), 0);
        stage.Frames(frames);
        Open("ToyShop", 1);
        Assert.Same(The<WFDraggableObject>("yo-yo"), The<WFSocket>("honey-gift-box/inside").FirstChild);

        TapBox(The<WFDraggableObject>("honey-gift-box"));
        stage.Frames(frames);
        var wasOut = The<WFSocket>("honey-gift-box/inside").Count == 0;
        Open("ToyShop", 1);
        stage.Wait(1);
        if (!wasOut) TapBox(The<WFDraggableObject>("honey-gift-box")).Rest(2.5f);
        AssertIsFree("yo-yo");
    }

    [Fact]
    public void ABoxThatIsThrownAwayTakesItsContentsAlong()
    {
        Open("ToyShop", 1);
        var box = The<WFDraggableObject>("honey-gift-box");
        TapBox(box).Rest(1.5f);
        Carry("yo-yo", box.WorldPosition + new Vector2(0, 1.2f));
        var home = The<Transform>("toy-shelf").Position.X;
        box.DestroyMe();
        stage.Wait(35);
        // After a while both are back where they belong, each for itself.
        for (var day = 1; day <= 2; day++)
        {
            AssertIsFree("yo-yo");
            Assert.Equal(home, The<WFDraggableObject>("yo-yo").WorldPositionX, 1.5f);
            Assert.Equal(0, The<WFSocket>("honey-gift-box/inside").Count);
            Open("ToyShop", 1);
        }
    }

    [Theory]
    [InlineData("girl")]
    [InlineData("rose-gift-box")]
    public void WhatDoesNotFitStaysOutside(string name)
    {
        Open("ToyShop", 1);
        var box = The<WFDraggableObject>("honey-gift-box");
        TapBox(box).Rest(1.5f);
        var guest = The<WFDraggableObject>(name);
        Assert.True(The<WFSocket>("honey-gift-box/inside").draggableIgnoreInterogations.Invoke(guest, guest.WorldPosition));
    }

    [Fact]
    public void AWonCostumeShowsUpAtItsMachineAndIsGone()
    {
        Open("ToyShop", 1);
        var costume = The<WFGiftItem>("wizard-costume");
        Assert.False(costume.Active);
        costume.Active = true;
        stage.Frames(2);
        costume.AllocateGift(0, null);
        stage.Frames(10);
        var machine = The<Transform>("lilac-bear-machine").Position;
        Assert.True(WFCameraBounds.Instance!.WorldPositionX < machine.X + 3);
        var picture = The<SpriteDisplay>("wizard-costume");
        Assert.Equal(machine.X, picture.Transform.Position.X, 0.5f);
        var blinks = 0;
        for (var half = 0; half < 6; half++, stage.Wait(0.5f)) blinks += picture.Enabled ? 0 : 1;
        Assert.Equal(3, blinks);
        stage.Wait(2);
        Assert.Null(The<SpriteDisplay>("wizard-costume"));
    }
}
