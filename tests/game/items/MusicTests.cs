namespace Wrenfold.Tests;

/// <summary>Whoever holds an instrument plays it, and all play one song.</summary>
public sealed class MusicTests : AtHome
{
    static WFDraggableObject Give(string thing, WFSocket? place)
    {
        var given = Thing(thing);
        Assert.True(place!.Receive(given), $"{thing} does not go there");
        return given;
    }

    /// <summary>How far apart two are in the bar that they play, in seconds.</summary>
    static float Apart(string one, string other)
    {
        var (first, second) = (Heard(one)!, Heard(other)!);
        var round = MathF.Min(first.Clip!.Seconds, second.Clip!.Seconds);
        var apart = MathF.Abs(first.Place - second.Place) % round;
        return MathF.Min(apart, round - apart);
    }

    [Fact]
    public void ABandOfFourPlaysInOneBeatWithTheMusicOfTheRoom()
    {
        Open("LivingRoom");
        var (grandma, father, brother) = (Person("grandma"), Person("father"), Person("little-brother"));
        stage.Wait(3.3f);
        Give("guitar", father.socketData.accesory);
        stage.Wait(1.7f);
        Give("flute", grandma.socketData.rightHand);
        stage.Wait(2.1f);
        Give("tambourine", brother.socketData.leftHand);
        Give("drumstick", brother.socketData.rightHand);
        Assert.Null(Heard("band-drum"));
        Give("drum", brother.socketData.accesory);
        stage.Wait(0.5f);
        foreach (var part in new[] { "band-guitar", "band-flute", "band-tambourine", "band-drum" }) Assert.InRange(Apart(part, "music-home-day"), 0, 0.04f);

        // The room falls silent for a while and is in step again afterwards.
        stage.Wait(170);
        Assert.InRange(Apart("band-guitar", "music-home-day"), 0, 0.04f);

        // A tap on a drum takes it from nobody; without sticks it is silent.
        finger.Tap(MiddleOf(Thing("drum"))).Rest(0.5f);
        Assert.NotNull(Heard("band-drum"));
        brother.socketData.rightHand!.DiscardAll();
        father.socketData.accesory!.DiscardAll();
        stage.Wait(0.5f);
        Assert.Equal((null, null), (Heard("band-drum"), Heard("band-guitar")));
        Assert.NotNull(Heard("band-flute"));
    }

    [Theory]
    [InlineData("airport/shop-hall/maracas", "band-tambourine")]
    [InlineData("home/things/violin", "band-violin")]
    [InlineData("school/music-room/saxophone", "band-trumpet")]
    public void WhoeverIsGivenAnInstrumentPlaysIt(string template, string part)
    {
        Open("LivingRoom");
        var hand = Person("father").socketData.rightHand!;
        var instrument = Resources.Get<Template>(template)!.Copy(hand.WorldPosition.At(0)).First<WFDraggableObject>()!;
        stage.Frames(2);
        hand.Receive(instrument);
        stage.Wait(1);
        Assert.NotNull(Heard(part));
    }

    [Theory]
    [InlineData("grandma", 1)]
    [InlineData("father", 1)]
    [InlineData("father", -1)]
    public void AFlutePointsToTheMouthWhicheverWayItsPlayerRides(string name, int way)
    {
        Open("LivingRoom");
        var player = Person(name);
        var flute = Give("flute", player.socketData.rightHand);
        player.Transform.LocalScale = new(way, 1, 1);
        stage.Frames(3);
        // As it is drawn, it leans half way to the right.
        var tube = flute.Transform.ToWorld(new(1, 1, 0)) - flute.Transform.Position;
        var mouth = player.socketData.mouth!.WorldPosition - player.socketData.rightHand!.WorldPosition;
        Assert.Equal(1, Vector2.Dot(Vector2.Normalize(tube.Flat()), Vector2.Normalize(mouth)), 0.01f);
    }

    [Fact]
    public void WhoeverPlaysAViolinHoldsNothingElse()
    {
        Open("LivingRoom");
        var hand = Person("father").socketData.rightHand!;
        var ball = Give("soccer-ball", hand);
        var violin = Resources.Get<Template>("home/things/violin")!.Copy(hand.WorldPosition.At(0)).First<WFDraggableObject>()!;
        stage.Frames(2);
        hand.Receive(violin);
        stage.Wait(1);
        Assert.Equal([violin], hand.DraggablesList);
        Carry(ball, hand.WorldPosition);
        Assert.Equal([violin], hand.DraggablesList);
        finger.Tap(violin).Rest(0.5f);
        Carry(violin, hand.WorldPosition);
        Assert.Equal([violin], hand.DraggablesList);
        Assert.NotNull(Heard("band-violin"));
        Carry(violin, hand.WorldPosition + new Vector2(-3, 0));
        Carry(ball, hand.WorldPosition);
        Assert.Equal([ball], hand.DraggablesList);
    }

    [Fact]
    public void AGuitarTakesBothHandsAndItsPlayerMayWaitInTheTray()
    {
        Open("LivingRoom");
        var father = Person("father");
        var (left, right) = (father.socketData.leftHand!, father.socketData.rightHand!);
        var ball = Give("soccer-ball", left);
        Give("guitar", father.socketData.accesory);
        stage.Frames(2);
        Assert.Null(ball.CurrentSocketParent);
        Assert.All(new[] { left, right }, static hand => Assert.False(hand.Works));
        stage.Wait(5);
        Go("Hall");
        Assert.Null(Heard("band-guitar"));
        Go("LivingRoom");
        Assert.NotNull(Heard("band-guitar"));

        // Tomorrow the guitar is where it was, and so are the hands.
        for (var day = 2; day <= 3; day++)
        {
            Open("LivingRoom");
            father = Person("father");
            Assert.Same(Thing("guitar"), father.socketData.accesory!.FirstChild);
            Assert.False(father.socketData.leftHand!.Works);
        }
        father.socketData.accesory!.DiscardAll();
        Assert.True(father.socketData.leftHand!.Works);
        Give("guitar", father.socketData.accesory);
        stage.Wait(0.5f);
        Assert.Equal(1, Heard("band-guitar")!.Volume);
    }

    [Fact]
    public void WhoeverKeptAnInstrumentOvernightPlaysOnlyWhenTheyComeBackIntoTheRoom()
    {
        Open("LivingRoom");
        var brother = Person("little-brother");
        Give("guitar", Person("father").socketData.accesory);
        Give("drumstick", brother.socketData.rightHand);
        Give("drum", brother.socketData.accesory);
        Open("LivingRoom");
        stage.Wait(0.5f);
        Assert.Equal((null, null), (Heard("band-guitar"), Heard("band-drum")));
        Go("Hall");
        Go("LivingRoom");
        Assert.NotNull(Heard("band-guitar"));
        Assert.NotNull(Heard("band-drum"));
    }

    [Fact]
    public void ACassettePlaysInItsPlayerAndNothingElseStaysThere()
    {
        Open("Terrace", 0.5f);
        var slot = Place("cassette-player", "slot");
        var cassette = Thing("cassette-sky");
        var look = cassette.Sprites!.MainSprite!.Sprite;
        finger.Down(MiddleOf(cassette)).Rest(0.3f).Move(slot.WorldPosition).Rest(0.3f);
        var door = slot.Object.Parent!.FirstBelow<WFEGrandparentsCassettePlayerSprites>()!.door!;
        Assert.True(door.IsIn("Open"));
        finger.Up().Rest(0.5f);
        Assert.Equal((cassette, true), (slot.FirstChild, door.IsIn("Close")));
        Assert.NotNull(Heard("music-beach"));
        Assert.Equal(cassette.Object.First<WFECassette>()!.inCassettePlayer, cassette.Sprites!.MainSprite!.Sprite);

        for (var day = 2; day <= 3; day++)
        {
            Open("Terrace", 0.5f);
            slot = Place("cassette-player", "slot");
            Assert.Equal("cassette-sky", slot.FirstChild?.Name);
            Assert.NotNull(Heard("music-beach"));
        }
        finger.Down(slot.WorldPosition).Rest(0.3f).Move(slot.WorldPosition + new Vector2(-2.5f, -0.5f)).Rest(0.2f).Up().Rest(0.5f);
        Assert.Null(slot.FirstChild);
        Assert.Null(Heard("music-beach"));
        Assert.Equal(look, Thing("cassette-sky").Sprites!.MainSprite!.Sprite);
    }

    [Fact]
    public void ACassetteOfAnotherPlayerLeavesTheOneInsideAlone()
    {
        Open("Terrace", 0.5f);
        var slot = Place("cassette-player", "slot");
        var (inside, other) = (Give("cassette-sky", slot), Thing("cassette-sun"));
        slot.Object.First<WFECassettePlayerSocket>()!.cassette = [inside.Object];
        finger.Down(MiddleOf(other)).Rest(0.3f).Move(slot.WorldPosition).Rest(0.3f).Up().Rest(1);
        Assert.Equal([inside], slot.DraggablesList);
        Assert.NotNull(Heard("music-beach"));
        Assert.Null(Heard("music-amusement-park"));
        Assert.True(slot.Object.Parent!.FirstBelow<WFEGrandparentsCassettePlayerSprites>()!.speaker!.IsIn("Play"));
    }
}
