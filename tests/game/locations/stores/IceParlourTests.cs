namespace Wrenfold.Tests;

public sealed class IceParlourTests() : InPlace("stores")
{
    static readonly string[] colors = ["red", "yellow", "blue"];

    static WFSocket ConePlace => The<WFSocket>("icebear/place");

    static WFSocket Cups => The<WFSocket>("juggler/place");

    WFDraggableObject TakeCone()
    {
        finger.Down(At("cones") + new Vector2(0.7f, 0.5f)).Rest(0.2f).Move(ConePlace.WorldPosition + new Vector2(0, 0.3f)).Rest(0.2f).Up().Rest(0.8f);
        return ConePlace.FirstChild!;
    }

    void PressBear() => finger.Tap(At("icebear") + new Vector2(0, 2.6f));

    static int Eaten(WFDraggableObject cone) => cone.Object.First<WFEFoodItem>()!.currentState;

    [Theory]
    [InlineData("", null)]
    [InlineData("red", "red")]
    [InlineData("yellow", "yellow")]
    [InlineData("red yellow", "orange")]
    [InlineData("blue", "blue")]
    [InlineData("red blue", "purple")]
    [InlineData("yellow blue", "green")]
    [InlineData("red yellow blue", "rainbow")]
    public void ThreeButtonsMakeEightColours(string pressed, string? flavour)
    {
        Open("IceParlour", 0);
        foreach (var color in colors)
            if (pressed.Contains(color) != The<Transform>($"icebear/{color}/on").Object.Active) finger.Tap(The<WFClickableObject>($"icebear/{color}"));
        var cone = TakeCone();
        Assert.Equal(2, Eaten(cone));
        PressBear();
        stage.Wait(1);
        Assert.Equal(flavour == null, cone.Physics.DraggableCollider!.Works);
        stage.Wait(2);
        Assert.True(cone.Physics.DraggableCollider!.Works);
        Assert.Equal(flavour == null ? 2 : 5, Eaten(cone));
        if (flavour != null) Assert.EndsWith($"{flavour}-3", cone.Object.AllBelow<SpriteDisplay>(inactiveToo: true).Find(part => part.Name == "scoop-3")!.Sprite!.Name);
    }

    [Fact]
    public void AConeThatIsBeingFilledInTheEveningIsFullInTheMorning()
    {
        Open("IceParlour", 0);
        TakeCone();
        PressBear();
        stage.Wait(1);
        Open("IceParlour", 0);
        Assert.Equal(5, Eaten(ConePlace.FirstChild!));
        Carry(ConePlace.FirstChild!, new(At("icebear").X + 2.4f, 0.5f));
        Assert.Equal(0, ConePlace.Count);
        for (var more = 0; more < 8; more++)
        {
            var cone = TakeCone();
            Assert.Equal(2, Eaten(cone));
            PressBear();
            stage.Wait(3);
            Assert.Equal(5, Eaten(cone));
            Carry(cone, new(At("icebear").X + 2.4f, 0.5f));
        }
    }

    [Fact]
    public void AConeForTheSpoonIsFilledToo()
    {
        Open("IceParlour", 0);
        var cone = Resources.Get<Template>("home/terrace/ice-cone")!.Copy(new Vector3(At("icebear").X + 2.4f, 0.6f, 0)).First<WFDraggableObject>()!;
        stage.Wait(0.5f);
        Carry(cone, ConePlace.WorldPosition);
        PressBear();
        stage.Wait(3);
        for (var day = 0; day < 2; day++)
        {
            var ice = ConePlace.FirstChild!.Object.First<WFEIcecreamHandler>()!.spritesIcecreamFoodItem!;
            Assert.Equal((true, 2), (ice.Enabled, ice.currentState));
            Assert.True(ice.Object.First<SpriteDisplay>()!.Color is { R: > 0.9f, G: < 0.6f });
            Open("IceParlour", 0);
        }
    }

    [Theory]
    [InlineData("red-apple", 0.9f, 0.2f)]
    [InlineData("tangerine", 1, 0.6f)]
    public void AFruitMakesFiveCupsOfItsColourAlsoOverNight(string fruit, float red, float green)
    {
        Open("IceParlour", 1);
        var machine = At("juggler") + new Vector2(0, 2);
        Carry(Thing(fruit), At("juggler/top"));
        Assert.Equal(1, The<WFSocket>("juggler/top").Count);
        finger.Tap(machine);
        stage.Wait(0.5f);
        Open("IceParlour", 1);
        for (var cup = 0; cup < 6; cup++)
        {
            var glass = Thing("glass").Object.First<WFECup>()!;
            if (cup == 0) Carry(glass.wfo!, Cups.WorldPosition);
            Assert.Equal(1, Cups.Count);
            finger.Tap(machine);
            stage.Wait(2);
            Assert.Equal(cup < 5, glass.IsFilled);
            if (cup == 5) break;
            Assert.InRange(glass.color.R, red - 0.15f, red + 0.15f);
            Assert.InRange(glass.color.G, green - 0.15f, green + 0.15f);
            glass.Empty();
        }
        Carry(Thing("strawberry"), At("juggler/top"));
        Assert.Equal(1, The<WFSocket>("juggler/top").Count);
    }

    [Fact]
    public void AGlassThatIsTappedWhileJuiceRunsIntoItIsFilledAllTheSame()
    {
        Open("IceParlour", 1);
        var (machine, glass) = (At("juggler") + new Vector2(0, 2), Thing("glass"));
        Carry(Thing("tangerine"), At("juggler/top"));
        finger.Tap(machine).Rest(3.5f);
        Carry(glass, Cups.WorldPosition);
        finger.Tap(machine).Rest(0.5f);
        finger.Tap(glass).Rest(2);
        Assert.True(glass.Object.First<WFECup>()!.IsFilled);
    }

    [Fact]
    public void MachinesLeaveAloneWhatIsNotForThem()
    {
        Open("IceParlour", 0);
        Carry(Thing("strawberry"), ConePlace.WorldPosition);
        Assert.Equal(0, ConePlace.Count);
        Open("IceParlour", 1);
        Carry(Thing("doughnut"), At("juggler/top"));
        Carry(Thing("glass"), At("juggler/top"));
        Assert.Equal(0, The<WFSocket>("juggler/top").Count);
    }
}
