namespace Wrenfold.Tests;

/// <summary>Darts, balloons, the singing bird, the clapper and the scale.</summary>
public sealed class SmallToyTests : AtHome
{
    static float Lean(Transform part) => MathF.IEEERemainder(part.LocalAngles.Z, 360);

    [Fact]
    public void ADartSticksInItsBoardOvernightAndFallsBesideIt()
    {
        Open("Attic", 0.8f);
        var board = The<BoxCollider>("Darts").Bounds.Centre.Flat();
        var dart = Thing("dart");
        HoldAt(dart, board + new Vector2(-0.3f, -1.5f)).Up().Rest(2);
        Assert.True(dart.WorldPositionY < 2.2f);
        var bull = board + new Vector2(0.1f, 0.1f);
        HoldAt(dart, bull).Up().Rest(1);
        Assert.Equal(0, Vector2.Distance(bull, dart.WorldPosition), 0.2f);
        var place = dart.WorldPosition;
        Open("Attic", 0.8f);
        stage.Wait(1);
        Assert.Equal(place, Thing("dart").WorldPosition);
        finger.Tap(MiddleOf(Thing("dart"))).Rest(1);
        Assert.Equal(0, Vector2.Distance(place, Thing("dart").WorldPosition), 0.2f);
        HoldAt(Thing("dart"), board + new Vector2(-0.3f, -1.5f)).Up().Rest(2);
        Assert.True(Thing("dart").WorldPositionY < 2.2f);
    }

    [Fact]
    public void AThrownDartGoesIntoNoSocket()
    {
        Open("Attic", 0.8f);
        var (dart, socket) = (Thing("dart"), Place("lab-stand", "vessel"));
        HoldAt(dart, dart.WorldPosition + new Vector2(0, 1));
        Assert.False(dart.socketIgnoreInterogations.Invoke(socket));
        finger.Move(finger.Place + new Vector2(2, 0), 0.1f);
        Assert.True(dart.socketIgnoreInterogations.Invoke(socket));
        finger.Rest(0.1f);
        Assert.False(dart.socketIgnoreInterogations.Invoke(socket));
    }

    [Fact]
    public void ABalloonThatIsLetGoComesBackToItsString()
    {
        Open("ChildrenRoom", 0.9f);
        var string_ = Place("balloon-sun", "string-end");
        var balloon = string_.FirstChild!;
        HoldAt(balloon, balloon.WorldPosition + new Vector2(-3, -1)).Up().Rest(1);
        Assert.Equal((balloon, 0), (string_.FirstChild, Vector2.Distance(string_.WorldPosition, balloon.WorldPosition)));

        var person = Person("little-sister");
        var hand = person.socketData.leftHand!;
        HoldAt(balloon, hand.WorldPosition + new Vector2(0, 0.7f)).Up().Rest(1);
        Assert.Equal((balloon, 0), (hand.FirstChild, string_.Count));
        person.ChangeState(CharState.Sleeping, false);
        stage.Wait(1);
        Assert.Equal(balloon, string_.FirstChild);
        person.ChangeToStanding();
        HoldAt(balloon, hand.WorldPosition + new Vector2(0, 0.7f)).Up().Rest(1);
        Open("ChildrenRoom", 0.9f);
        balloon = Person("little-sister").socketData.leftHand!.FirstChild!;
        HoldAt(balloon, balloon.WorldPosition + new Vector2(-2, 2)).Up().Rest(1);
        Assert.Equal(balloon, Place("balloon-sun", "string-end").FirstChild);
    }

    [Fact]
    public void ABirdSingsUntilThreeSecondsAfterTheLastPress()
    {
        Open("Garden", 0.85f);
        var bird = Scenes.All<WFEBird>()[0];
        var animator = bird.Object.First<AnimatorComponent>()!;
        Vector2 place = MiddleOf(bird);
        finger.Tap(place).Rest(2).Tap(place).Rest(2);
        Assert.True(animator.IsIn("sings"));
        stage.Wait(1.2f);
        Assert.True(animator.IsIn("sits"));
    }

    [Fact]
    public void TheTopOfAClapperIsAsItWasLeft()
    {
        Open("Bedroom", 0.4f);
        float Angle() => Lean(Thing("clapper").Object.First<WFEActionBoard>()!.topSprite!.Transform);
        finger.Tap(MiddleOf(Thing("clapper"))).Rest(0.3f);
        Assert.Equal(-10.5f, Angle(), 0.01f);
        Open("Bedroom", 0.4f);
        Assert.Equal(-10.5f, Angle(), 0.01f);
        finger.Tap(MiddleOf(Thing("clapper"))).Rest(0.3f);
        Assert.Equal(0, Angle(), 0.01f);
    }

    [Fact]
    public void TheScaleLeansWhileSomebodyStandsOnIt()
    {
        Open("Bathroom", 0.1f);
        var plate = Place("scale", "plate");
        float Angle() => Lean(Scenes.All<WFEWeight>()[0].rotateThis.GetTarget<Transform>()!);
        TakeOut(Person("father"), plate.WorldPosition);
        Assert.Equal((1, CharState.Standing), (plate.Count, Person("father").charState));
        var weight = Angle();
        Assert.True(weight is not 0 and >= -30 and <= 50);
        Open("Bathroom", 0.1f);
        Assert.Equal(weight, Angle(), 0.01f);
        Carry(Person("father"), plate.WorldPosition + new Vector2(4, 0));
        Assert.Equal(0, Angle());
    }
}
