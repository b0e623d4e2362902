namespace Wrenfold.Tests;

public sealed class HairStudioTests() : InPlace("fashion")
{
    static readonly Color blue = Color.Parse("#07AEEE"), green = Color.Parse("#51CE54");

    static bool HoodIsUp => The<Transform>("dyer/machine/reach-up").Object.Active;

    static Color HairOf(WFECharacterController person)
    {
        var look = person.visualData;
        Assert.Equal(look.hairRenderer!.Color, look.hairRenderer2!.Color);
        if (Beard.Of(person.Object) is { } beard) Assert.Equal(look.hairRenderer.Color, beard.Color);
        return look.hairRenderer.Color;
    }

    T Bring<T>(string template) where T : Component
    {
        var made = Resources.Get<Template>(template)!.Copy(new Vector3(At("dyer").X + 3, 0.6f, 0)).First<T>()!;
        stage.Frames(10);
        return made;
    }

    void Seat(WFECharacterController person)
    {
        var seat = The<WFSocket>("dyer/seat");
        seat.FirstChild?.Object.Remove();
        stage.Frames(2);
        person.DraggableObject.CurrentSocketParent?.Remove(person.DraggableObject);
        Assert.True(seat.Receive(person.DraggableObject));
        stage.Wait(0.5f);
    }

    void PressTank(float wait) => finger.Tap(At("dyer/machine/button")).Rest(wait);

    [Theory]
    [InlineData("people/adult-woman", -20f)]
    [InlineData("people/adult-man", -20f)]
    [InlineData("people/teenager-girl", -30f)]
    [InlineData("people/teenager-boy", -30f)]
    [InlineData("people/child-girl", -30f)]
    [InlineData("people/child-boy", -30f)]
    [InlineData("people/baby-girl", -40f)]
    [InlineData("people/baby-boy", -40f)]
    [InlineData("fashion/people/model-with-a-white-beard", -20f)]
    public void TheCloudDyesWhoeverSitsBelowItAndHatsAndWigsGoOnAndOffOverThat(string kind, float angle)
    {
        Open("HairStudio", 0.2f);
        var (person, hat, wig) = (Bring<WFECharacterController>(kind), Bring<WFDraggableObject>("clothes/sun-hat"), Bring<WFDraggableObject>("clothes/pink-wig"));
        var (body, look) = (person.socketData, person.visualData);
        Seat(person);
        Assert.True(body.hat!.Receive(hat));
        PressTank(0.8f);
        Assert.Equal((0, false), (body.hat.Count, HoodIsUp));
        Assert.Equal(angle, Maths.AngleBetween(0, The<Transform>("dyer/machine/arm").LocalAngles.Z), 0.1f);
        stage.Wait(2.6f);
        Assert.Equal(blue, HairOf(person));

        // Taken out, they leave the hood to swing up.
        Carry(person, new(At("dyer").X + 2.4f, 0.6f));
        Assert.True(HoodIsUp);
        foreach (var (slot, worn) in new[] { (body.hat, hat), (body.wig!, wig) })
        {
            Assert.True(slot.Receive(worn));
            stage.Wait(0.3f);
            slot.DiscardAll();
            stage.Wait(0.3f);
            Assert.Equal((blue, look.hairSprite, true), (HairOf(person), look.hairRenderer!.Sprite, look.hairRenderer2!.Enabled));
        }
    }

    [Fact]
    public void ABottleColoursTheTankAndThenTheHairAlsoWhenTheGameIsClosedBefore()
    {
        Open("HairStudio", 0.2f);
        var (bottle, tank) = (The<WFDraggableObject>("green-dye"), The<SpriteDisplay>("dyer/machine/liquid/wave"));
        PressTank(4);
        Pour(0.5f);
        Assert.Equal(blue, tank.Color);
        Pour(1.4f);
        Assert.Equal(green, tank.Color);
        Assert.Equal((0, false), (bottle.LocalRotation, bottle.lockPosition));

        Open("HairStudio", 0.2f);
        var model = Person("model-with-a-white-beard");
        Assert.Equal((green, true), (HairOf(model), HoodIsUp));
        Assert.True(model.socketData.hat!.Receive(Bring<WFDraggableObject>("clothes/sun-hat")));
        PressTank(0.8f);
        Assert.False(HoodIsUp);

        void Pour(float seconds) => finger.Down(bottle.Physics.DraggableCollider!.Bounds.Centre.Flat()).Rest(0.2f).Move(At("dyer/machine/funnel"), 0.4f).Rest(seconds).Up().Rest(0.5f);
    }
}

/// <summary>What was done to somebody's hair is still there wherever they go.</summary>
public sealed class DyedTravellerTests : IDisposable
{
    readonly Days days = new() { Place = "fashion" };

    public void Dispose() => days.Dispose();

    [Fact]
    public void DyedHairStaysDyedInAnotherPlaceAndBackHome()
    {
        var red = Color.Parse("#FF3355");
        days.Open("HairStudio");
        Find().ChangeHairColor(red);
        Find().ForceAddToMenu(false, true, false);
        foreach (var (place, room) in new[] { ("mall", "GroundFloor"), ("fashion", "Stage") })
        {
            days.Close();
            days.Place = place;
            days.Open(room);
            Assert.Equal((red, red), (Find().visualData.hairRenderer!.Color, Beard.Of(Find().Object)!.Color));
        }

        static WFECharacterController Find() => WFECharacterController.characters.Find(person => person.Name.StartsWith("model-with-a-white-beard"))!;
    }
}
