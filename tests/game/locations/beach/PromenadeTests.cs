namespace Wrenfold.Tests;

/// <summary>Keeping the beach clean, and oneself.</summary>
public sealed class PromenadeTests() : InPlace("beach")
{
    static WFDraggableObject? Litter(string spot) => The<Transform>("litter/" + spot).Object.FirstBelow<WFDraggableObject>();

    WFDraggableObject NextPiece()
    {
        for (var i = 0; i < 60; i++, stage.Wait(1))
            if ((Litter("by-the-torch") ?? Litter("by-the-fan")) is { Scale.X: 1 } piece) return piece;
        throw new("Nothing lies about any more.");
    }

    void Feed(WFDraggableObject thing)
    {
        var middle = MiddleOf(thing);
        finger.Down(middle).Rest(0.2f).Move(At("seal/mouth"), 0.5f).Rest(0.2f).Up().Rest(0.1f);
    }

    [Fact]
    public void ThereIsAlwaysOneMoreCoconutInThePalm()
    {
        Open("Promenade", 0.6f);
        var tree = At("palm/coconuts");
        for (var i = 0; i < 6; i++)
        {
            var wanted = tree - new Vector2(0.8f + i * 0.4f, 4.6f);
            finger.Down(tree).Rest(0.2f).Move(wanted, 0.5f).Rest(0.2f).Up().Rest(0.6f);
            var coconut = The<WFClickSpawner>("palm/coconuts").SpawnedDraggable!;
            Assert.Equal(wanted.X, coconut.Physics.DraggableCollider!.Bounds.Centre.X, 0.4f);
        }
    }

    [Fact]
    public void FourPiecesBringAHeartAndThereIsAlwaysMore()
    {
        OpenInAHurry();
        for (var i = 1; i <= 12; i++)
        {
            Feed(NextPiece());
            stage.Wait(2);
            Assert.Equal(0, Maths.AngleBetween(120 - i % 4 * 60, Needle()), 3f);
            Assert.Equal(i / 4, Scenes.All<WFCHeart>().Count);
            stage.Wait(1.2f);
        }
        // Whoever scatters all of it finds new pieces too, and on the next day.
        for (var day = 0; day < 2; day++)
        {
            for (var i = 0; i < 10; i++) Carry(NextPiece(), At("seal") + new Vector2(-3.5f + i * 0.6f, -1.4f), 0.5f);
            OpenInAHurry();
        }
        Assert.Equal(120, Needle(), 0.1f);
        Feed(NextPiece());
        stage.Wait(1.5f);
        Assert.Equal(60, Needle(), 1f);

        void OpenInAHurry()
        {
            Open("Promenade", 0.85f);
            var litter = The<WFConstantSpawner>("litter");
            litter.TimeBetweenSpawnsStart = litter.TimeBetweenSpawnsEnd = 0.5f;
        }

        // The fourth piece in the evening brings its heart in the morning.
        for (var i = 0; i < 3; i++)
        {
            Feed(NextPiece());
            stage.Wait(i < 2 ? 3.2f : 0.3f);
        }
        OpenInAHurry();
        stage.Wait(2);
        Assert.Single(Scenes.All<WFCHeart>());

        static float Needle() => Maths.AngleBetween(0, The<Transform>("seal/needle").LocalAngles.Z);
    }

    [Fact]
    public void TwoPiecesAtOnceAreNotTooMuchForAHeart()
    {
        Open("Promenade", 0.85f);
        for (var i = 0; i < 3; i++)
        {
            Feed(NextPiece());
            stage.Wait(1.5f);
        }
        var aside = NextPiece();
        Carry(aside, At("seal") + new Vector2(-3.5f, -1.4f));
        WFDraggableObject[] pieces = [aside, NextPiece()];
        Finger[] fingers = [finger, stage.Finger(1)];
        for (var i = 0; i < 2; i++) fingers[i].Down(MiddleOf(pieces[i])).Rest(0.2f).Move(At("seal/mouth") + new Vector2(0.8f * i - 0.4f, 0.3f), 0.5f).Rest(0.2f);
        foreach (var one in fingers) one.Up();
        stage.Wait(3);
        Assert.Single(Scenes.All<WFCHeart>());
    }

    [Fact]
    public void TheSealGivesBackWhatIsNoLitterAndTheClamShutsByItself()
    {
        Open("Promenade", 0.85f);
        Feed(The<WFDraggableObject>("newspaper"));
        stage.Wait(0.5f);
        Open("Promenade", 0.85f);
        stage.Wait(1);
        Assert.Equal(0, The<WFSocket>("seal/mouth").Count);
        Assert.True(The<WFDraggableObject>("newspaper").Object.IsShown);

        finger.Tap(At("clam") + new Vector2(0, 0.4f));
        Assert.True(Shows("clam/lid-open") && !Shows("clam/lid"));
        stage.Wait(1.3f);
        Assert.True(!Shows("clam/lid-open") && Shows("clam/lid"));
    }

    [Fact]
    public void TheShowerRinsesFoamAndPaintWhileItRuns()
    {
        Open("Promenade", 0);
        var boy = Person("boy-with-a-bucket");
        Carry(boy, At("seahorse/stand"));
        Assert.Equal(1, The<WFSocket>("seahorse/stand").Count);
        Carry("shampoo", boy.Head!.Bounds.Centre.Flat() + new Vector2(0, 0.9f));
        if (!boy.hasShampooPS) boy.addShampoo(Resources.Get<Template>("care/foam")!.Root, null, 30);
        stage.Wait(1.5f);
        Assert.True(boy.hasShampooPS);
        finger.Tap(At("seahorse") + new Vector2(0.2f, 1.2f)).Rest(2);
        Assert.False(boy.hasShampooPS);
        stage.Wait(9);
        Assert.False(The<WFEInstantiateParticleSystem>("seahorse/water").particleSys!.IsPlaying);
    }

    [Fact]
    public void NobodyShinesInTheTrayBecauseTheyStoodUnderTheShower()
    {
        Open("Promenade", 0);
        var boy = Person("boy-with-a-bucket");
        Carry(boy, At("seahorse/stand"));
        bool Shines() => boy.Object.First<WFEPolygonCharacter>()!.cleanParticle!.particleSys!.IsPlaying;
        stage.WaitUntil(Shines);
        Go("Pier");
        Assert.True(boy.IsInMenu());
        stage.WaitUntil(() => !Shines());
        for (var i = 0; i < 30; i++, stage.Wait(0.2f)) Assert.False(Shines());
    }

    [Fact]
    public void EachTapRaisesTheNextFlagAndTheFanTurnsOnTheNextDay()
    {
        Open("Promenade", 0);
        foreach (var flag in (string[])["star", "shell", "fish"])
        {
            finger.Tap(At("mast") + new Vector2(0, 1)).Rest(2.2f);
            Assert.Equal(1.7f, The<Transform>("mast/flags/" + flag).LocalPosition.Y, 0.01f);
            Assert.Equal(1, The<Transform>("mast/flags/fish").LocalScale.X + The<Transform>("mast/flags/star").LocalScale.X + The<Transform>("mast/flags/shell").LocalScale.X, 0.01f);
        }
        Go("Promenade");
        finger.Tap(At("starfan") + new Vector2(0, 0.9f)).Rest(0.5f);
        Open("Promenade");
        stage.Wait(0.5f);
        Assert.True(Shows("mood/dizzy"));
        finger.Tap(At("starfan") + new Vector2(0, 0.9f)).Rest(0.5f);
        Assert.True(Shows("mood/calm") && !Shows("mood/dizzy") && Shows("starfan/star"));
        finger.Tap(At("starfan") + new Vector2(0, 0.9f)).Rest(0.5f);
        Assert.True(Shows("mood/dizzy"));
    }
}
