/*
 * Plays through the care of a person with a finger: brushing, washing, painting, scenting, dyeing
 * and cutting. The constructor opens the hall and puts a woman to the right of the middle of the
 * view; Tool drops a tool to the left and lets it settle. A test then takes the tool, moves it to
 * a spot on her, rests there and checks both of them. Many effects depend on how long the finger
 * rests, so the waits are part of what is tested. Opening the hall again inside a test checks what
 * the game remembers.
 */
namespace Wrenfold.Tests;

/// <summary>What a child does to people in the bathroom, with the things that lie there.</summary>
public sealed class CareTests : AtHome
{
    readonly WFECharacterController mother;

    public CareTests()
    {
        Open("Hall");
        mother = Make<WFECharacterController>("people/adult-woman", 2);
        stage.Wait(1.5f);
    }

    /// <summary>
    /// Places relative to the camera, so the same x works wherever the view stands.
    /// </summary>
    static T Make<T>(string template, float x) where T : Component =>
        Make<T>(template, WFCameraBounds.Instance!.WorldPosition + new Vector2(x, -2.5f));

    WFDraggableObject Tool(string name)
    {
        var tool = Make<WFDraggableObject>("care/" + name, -3);
        stage.Wait(1);
        return tool;
    }

    /// <summary>
    /// Asked anew at each use, because she may have moved since.
    /// </summary>
    Vector2 Mouth => mother.socketData.mouth!.WorldPosition;

    [Fact]
    public void TeethAreBrushedAfterAMomentAndUntilTheBrushLeaves()
    {
        var brush = Tool("toothbrush");
        finger.Down(brush).Rest(0.3f).Move(Mouth).Rest(1);
        // Still waiting after the first second at the mouth; within the next one the brushing
        // begins and canBrush goes off, until the brush is taken away.
        Assert.True(brush.Object.First<WFEToothbrush>()!.canBrush);
        finger.Rest(1);
        Assert.False(brush.Object.First<WFEToothbrush>()!.canBrush);
        finger.Move(Mouth + new Vector2(-4, 0)).Rest(0.2f);
        Assert.True(brush.Object.First<WFEToothbrush>()!.canBrush);
        finger.Up();
    }

    [Fact]
    public void ASpongeWashesABodyUntilItSparkles()
    {
        var sponge = Tool("sponge");
        var body = mother.Object.First<WFEPolygonCharacter>()!;
        var belly = mother.WorldPosition + new Vector2(0, 0.9f);
        finger.Down(sponge).Rest(0.3f).Move(belly);
        // Rubs to and fro, since resting would be no washing, and gives up after twelve rounds so
        // that a failure ends in the assertion below.
        for (var i = 0; i < 12 && !body.isShowParticle; i++) finger.Move(belly + new Vector2(0.1f, 0)).Move(belly);
        Assert.True(body.isShowParticle);
        // The sponge has taken on some dirt, seen as a drop in its red, but has not turned dark.
        Assert.InRange(sponge.Object.FirstBelow<SpriteDisplay>()!.Color.R, 0.6f, 0.95f);
        finger.Up();

        // While she sparkles, she cannot be washed again.
        Assert.False(body.MoveWashParticle(belly));
        // A moment behind a door does not leave her clean for ever.
        mother.Active = false;
        stage.Wait(0.5f);
        mother.Active = true;
        // Less than four seconds after she comes back she can be washed again, so being hidden
        // must not have cut off the return.
        stage.Wait(3.6f);
        Assert.True(body.MoveWashParticle(belly));
        // A sleeper cannot be washed, although she could a moment ago.
        mother.ChangeState(CharState.Sleeping, false);
        Assert.False(body.MoveWashParticle(belly));

        // Putting the sponge into the bucket rinses it back to its full colour.
        var bucket = Make<WFDraggableObject>("care/bucket", -4).Object.FirstBelow<WFSocket>()!;
        Assert.True(bucket.Receive(sponge));
        stage.Wait(0.5f);
        Assert.Equal(1, sponge.Object.FirstBelow<SpriteDisplay>()!.Color.R);
    }

    /// <summary>
    /// The first row lifts the paints by 3 units, away from where they were set down; the others
    /// leave them in place.
    /// </summary>
    [Theory]
    [InlineData("care/makeup-brush", "care/paints", 3)]
    [InlineData("home/children-room/paint-brush", "home/children-room/paint-box", 0)]
    [InlineData("home/children-room/paint-brush", "bakery/cake-studio/artist-palette", 0)]
    public void ABrushThatRestsOnPaintPutsItOnAFace(string brushName, string paints, float height)
    {
        var (tool, pots) = (Make<WFDraggableObject>(brushName, -3), Make<Transform>(paints, -4).Object);
        stage.Wait(1);
        pots.Transform.Position += new Vector3(0, height, 0);
        var (brush, look) = (tool.Object.First<WFEBrush>()!, mother.visualData);
        var blue = pots.AllBelow<WFEBrushColor>().Find(static pot => pot.Name == "blue")!;
        // The colour is taken at the brush's offset from the tool, so the finger has to aim that
        // much beside the pot.
        var (paint, face) = (blue.WorldPosition - brush.offset, mother.socketData.mask!.WorldPosition - brush.offset / 2);
        finger.Down(tool).Rest(0.3f).Move(face).Rest(0.1f);
        // A brush without paint already marks the make-up as changed, but shows nothing.
        Assert.Equal((true, 0), (look.isMakeupChanged, look.makeupRenderer!.Color.A));
        // Passes across the pot and rests below it: crossing a colour does not pick it up.
        finger.Move(paint + new Vector2(0, 1)).Move(paint - new Vector2(0, 1), 0.15f).Rest(0.3f);
        Assert.Equal(Color.Clear, brush.chosenColor);
        finger.Move(paint).Rest(0.4f);
        Assert.Equal((blue.brushColor, blue.brushColor), (brush.chosenColor, brush.brushHead!.Color));
        // The brush can change colours as often as it rests on another pot, and the last one goes
        // onto the face.
        var other = pots.AllBelow<WFEBrushColor>().Find(pot => pot != blue)!;
        finger.Move(other.WorldPosition - brush.offset, 4).Rest(0.4f);
        Assert.Equal(other.brushColor, brush.chosenColor);
        finger.Move(paint, 4).Rest(0.4f);
        finger.Move(face).Move(face + new Vector2(0.1f, 0)).Up();
        Assert.Equal(blue.brushColor, look.makeupRenderer.Color);
    }

    [Fact]
    public void PerfumePuffsAgainAndAgainOverClothesOnly()
    {
        var bottle = Tool("perfume");
        var scent = bottle.Object.FirstBelow<ParticleEffect>()!;
        int Puffs(Vector2 at)
        {
            finger.Move(at);
            var (puffs, before) = (0, scent.Count);
            // Counts frames in which the number of particles rises, so a puff of many drops counts
            // once. 100 frames are about 3.3 seconds.
            for (var i = 0; i < 100; i++, before = scent.Count)
            {
                stage.Frames(1);
                if (scent.Count > before) puffs++;
            }
            return puffs;
        }
        finger.Down(bottle).Rest(0.3f);
        Assert.Equal(0, Puffs(mother.WorldPosition + new Vector2(-3, 2)));
        Assert.InRange(Puffs(mother.socketData.outfit!.WorldPosition), 2, 3);
        finger.Up();
    }

    [Fact]
    public void AnEffectGoesWhenItHasPlayedOrItsPersonFallsAsleep()
    {
        SceneObject Paste() => Resources.Get<Template>("care/paste")!.Copy(Vector3.Zero, parent: mother.Object);
        var played = Paste();
        // The paste lasts about 20 seconds: it is there after 19.5 and gone after 20.5.
        stage.Wait(19.5f);
        Assert.NotNull(played.Live());
        stage.Wait(1);
        Assert.Null(played.Live());

        var hidden = Paste();
        stage.Wait(1);
        mother.ChangeState(CharState.Sleeping, false);
        stage.Wait(0.4f);
        // On falling asleep the effect first stops emitting and is removed shortly after, so its
        // last particles get a moment to fade.
        Assert.False(hidden.Live()!.First<ParticleEffect>()!.IsEmitting);
        stage.Wait(0.2f);
        Assert.Null(hidden.Live());
    }

    [Fact]
    public void ShampooFoamsOnABareHeadOnly()
    {
        var bottle = Tool("shampoo");
        var head = mother.socketData.hat!.WorldPosition + new Vector2(0, 0.3f);
        finger.Down(bottle).Rest(0.3f).Move(head).Rest(0.3f);
        Assert.True(mother.hasShampooPS);
        // The bottle tips over by 80 degrees at the head and stands upright again once it is away.
        Assert.Equal(80, bottle.LocalRotation, 1f);
        // Its neck is over the head, and the rest beside it.
        Assert.True(bottle.Sprites!.MainSprite!.Bounds.Centre.X > head.X);
        finger.Move(head + new Vector2(-4, 0)).Rest(0.3f).Up();
        Assert.Equal(0, bottle.LocalRotation, 1f);

        // Nor does a bottle lean that was held over a head when the game was left.
        mother.removeShampooPS();
        finger.Down(bottle).Rest(0.3f).Move(head).Rest(0.3f);
        // Reopens the hall while the finger still holds the tilted bottle.
        Open("Hall");
        // The bottle is looked up again, since the variable still refers to the one from before
        // the reopening.
        Assert.Equal(0, Scenes.All<WFEShampoo>()[0].LocalRotation, 1f);
    }

    [Fact]
    public void FoamThatIsGoneSilencesNobodyElse()
    {
        var shampoo = Tool("shampoo").Object.First<WFEShampoo>()!;
        mother.addShampoo(shampoo.bubbles!, shampoo.bubbleSound, 30);
        mother.removeShampooPS();
        stage.Frames(5);
        // Plays the same clip as the foam did, so a second removal that went by the clip or by a
        // remembered source would cut it off.
        var music = WFSoundManager.Instance!.Play(shampoo.bubbleSound, 1, loop: true)!;
        mother.removeShampooPS();
        Assert.True(music.IsPlaying);
    }

    [Fact]
    public void ATissueWipesAFaceOnce()
    {
        var look = mother.visualData;
        // Sets up make-up by hand, so the test does not depend on a brush.
        look.makeupRenderer!.Color = Color.Red;
        look.isMakeupChanged = true;
        var tissue = Tool("tissue");
        var remover = tissue.Object.First<WFEMakeupRemover>()!;
        finger.Down(tissue).Rest(0.3f).Move(mother.socketData.mask!.WorldPosition).Rest(0.3f);
        Assert.True(remover.wasUsed && remover.used!.Active);
        Assert.Equal(0, look.makeupRenderer.Color.A);
        finger.Move(mother.WorldPosition + new Vector2(-4, 0)).Up().Rest(1);

        Open("Hall");
        // Being used up survives the reopening, but not the destroying of the tissue, which sets
        // it back to unused.
        remover = Scenes.All<WFEMakeupRemover>()[0];
        Assert.True(remover.wasUsed && remover.used!.Active);
        remover.Object.First<WFDraggableObject>()!.DestroyMe();
        Assert.False(remover.wasUsed || remover.used!.Active);
    }

    [Fact]
    public void DyeColoursHairAndLipstickLips()
    {
        var dye = Tool("dye-blue");
        finger.Down(dye).Rest(0.3f).Move(mother.socketData.hat!.WorldPosition).Rest(0.3f);
        var (colour, burst) = (dye.Object.First<WFEHairColor>()!.myColor, dye.Object.First<WFEHairColor>()!.createdPs!.First<ParticleEffect>()!);
        // Read while the burst is still in the air; without living drops the list would be empty
        // and the comparison would fail.
        Assert.Equal([colour], burst.Living.ToArray().Select(static drop => drop.Color).Distinct());
        // Lets go away from her, so the dye does not end up in her hands or on her head.
        finger.Move(mother.WorldPosition + new Vector2(-4, 1)).Up();
        Assert.Equal((colour, colour), (mother.visualData.hairRenderer!.Color, mother.visualData.hairRenderer2!.Color));
        var lipstick = Tool("lipstick-red");
        finger.Down(lipstick).Rest(0.3f).Move(Mouth).Rest(0.3f).Up();
        Assert.Equal(lipstick.Object.First<WFEColor>()!.color, mother.Object.FirstBelow<WFEEmotions>()!.exterior!.Color);
    }

    [Fact]
    public void ScissorsSnipBitsOfTheHairAtWhichTheyAreHeld()
    {
        var scissors = Tool("hair-scissors");
        var snippets = scissors.Object.FirstBelow<ParticleEffect>()!;
        finger.Down(scissors).Rest(0.3f).Move(mother.socketData.hat!.WorldPosition).Rest(0.5f);
        Assert.True(snippets.IsEmitting);
        // The snippets take the colour her hair has at this moment.
        Assert.Equal(mother.visualData.hairRenderer!.Color, snippets.StartColor);
        finger.Move(mother.WorldPosition + new Vector2(-4, 1)).Rest(0.2f);
        Assert.False(snippets.IsEmitting);
        finger.Up();
    }

    [Fact]
    public void ASingleSoundAtAHeadPlaysOnUntilTheToolIsLetGo()
    {
        var fan = Make<WFDraggableObject>("home/things/hand-fan", -3);
        // Long enough to be interrupted.
        var gust = fan.Object.First<WFEOnOverHeadFlippingObjects>()!.sound = new SoundClip("gust", 3 * SoundClip.UsualRate, 1);
        // Searches by clip, so other sounds in the hall do not count.
        bool IsHeard() => Scenes.All<SoundSource>().Exists(source => source.IsPlaying && source.Clip == gust);
        stage.Wait(1);
        finger.Down(fan).Rest(0.3f).Move(mother.socketData.hat!.WorldPosition).Rest(0.2f);
        Assert.True(IsHeard());
        finger.Move(mother.WorldPosition + new Vector2(-4, 1)).Rest(0.2f);
        // Leaving the head does not stop the sound; letting go does. The steps here are short
        // enough to stay within the clip's three seconds.
        Assert.True(IsHeard());
        finger.Up().Rest(0.1f);
        Assert.False(IsHeard());
    }

    [Fact]
    public void ADryerPointsOutwardsInAHandThatHoldsSomethingElseToo()
    {
        var (hand, sponge) = (mother.socketData.leftHand!, Tool("sponge"));
        // The sponge takes the hand first, so the dryer is the second thing in it and must still
        // be the one that is mirrored.
        finger.Down(sponge).Rest(0.3f).Move(hand.WorldPosition).Rest(0.3f).Up().Rest(0.6f);
        var dryer = Tool("hair-dryer");
        finger.Down(dryer).Rest(0.3f).Move(hand.WorldPosition).Rest(0.3f).Up().Rest(0.6f);
        Assert.Equal([sponge, dryer], hand.DraggablesList);
        Assert.Equal((1, -1), (MathF.Sign(sponge.Scale.X), MathF.Sign(dryer.Scale.X)));
    }

    [Fact]
    public void ToolsThatWereLetGoAtAFaceLieSideBySide()
    {
        // Before a wall, and not before the end of a bench.
        mother.WorldPosition += new Vector2(1.3f, 0);
        List<WFDraggableObject> tools = [];
        foreach (var name in new[] { "toothbrush", "lipstick-red", "dye-pink", "makeup-brush", "lipstick-pink" })
        {
            tools.Add(Tool(name));
            // Each tool gets 1.5 seconds to fall and lie still before the next one is made.
            finger.Down(tools[^1]).Rest(0.3f).Move(Mouth).Rest(0.5f).Up().Rest(1.5f);
        }
        // Sorted by the left edge, so that neighbours on the floor follow one another, whatever
        // the order in which they fell.
        var lying = tools.Select(static tool => tool.Physics.SeenBounds).OrderBy(static seen => seen.Left).ToList();
        // Neighbours may overlap by at most 0.1 and leave at most 0.6 between them, so they
        // neither pile up nor scatter.
        for (var i = 1; i < lying.Count; i++) Assert.InRange(lying[i].Left - lying[i - 1].Right, -0.1f, 0.6f);
    }
}
