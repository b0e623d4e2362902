/*
 * Carries care things from the left of the view to a woman on the right and checks what they do to
 * her. The constructor opens the home, goes to the Hall and puts her there, and Tool brings a
 * thing when a test needs it. The finger then takes the thing, holds it at a place on her body,
 * and the tests read her state and that of the thing.
 */
namespace Wrenfold.Tests;

/// <summary>What a child does to people in the bathroom, with the things that lie there.</summary>
public sealed class CareTests : IDisposable
{
    readonly Stage stage = new();
    readonly Finger finger;
    readonly WFECharacterController mother;

    public CareTests()
    {
        finger = stage.Finger();
        HomeTests.OpenHome(stage);
        WFCameraManager.Instance!.GoToRoom("Hall", 0.5f, 0);
        stage.Frames(30);
        mother = Make<WFECharacterController>("people/adult-woman", 2);
        stage.Wait(1.5f);
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Places are given from the middle of the camera's bounds, 2.5 below it. She stands at 2 and
    /// the things at -3, so they don't touch before the finger brings them together.
    /// </summary>
    static T Make<T>(string template, float x) where T : Component =>
        Resources.Get<Template>(template)!.Copy((WFCameraBounds.Instance!.WorldPosition + new Vector2(x, -2.5f)).At(0)).First<T>()!;

    WFDraggableObject Tool(string name)
    {
        var tool = Make<WFDraggableObject>("care/" + name, -3);
        stage.Wait(1);
        return tool;
    }

    /// <summary>
    /// Read anew at each use, as she may have moved.
    /// </summary>
    Vector2 Mouth => mother.socketData.mouth!.WorldPosition;

    [Fact]
    public void TeethAreBrushedAfterAMomentAndUntilTheBrushLeaves()
    {
        var brush = Tool("toothbrush");
        finger.Down(brush).Rest(0.3f).Move(Mouth).Rest(1);
        // A second at the mouth is not yet enough; after two, canBrush has dropped, and it comes
        // back as soon as the brush is away.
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
        // Rubs to and fro by 0.1 until the body sparkles. After 12 rounds the loop gives up and
        // the check below fails.
        for (var i = 0; i < 12 && !body.isShowParticle; i++) finger.Move(belly + new Vector2(0.1f, 0)).Move(belly);
        Assert.True(body.isShowParticle);
        // The sponge itself changes with use: its red falls below that of an untouched white
        // picture, but not under 0.6.
        Assert.InRange(sponge.Object.FirstBelow<SpriteDisplay>()!.Color.R, 0.6f, 0.95f);
        finger.Up();
    }

    [Fact]
    public void ShampooFoamsOnABareHeadOnly()
    {
        var bottle = Tool("shampoo");
        var head = mother.socketData.hat!.WorldPosition + new Vector2(0, 0.3f);
        finger.Down(bottle).Rest(0.3f).Move(head).Rest(0.3f);
        Assert.True(mother.hasShampooPS);
        // The bottle tips over the head and stands upright again once it has left.
        Assert.Equal(80, bottle.LocalRotation, 1f);
        finger.Move(head + new Vector2(-4, 0)).Rest(0.3f).Up();
        Assert.Equal(0, bottle.LocalRotation, 1f);
    }

    [Fact]
    public void FoamThatIsGoneSilencesNobodyElse()
    {
        var shampoo = Tool("shampoo").Object.First<WFEShampoo>()!;
        mother.addShampoo(shampoo.bubbles!, shampoo.bubbleSound, 30);
        mother.removeShampooPS();
        stage.Frames(5);
        var music = WFSoundManager.Instance!.Play(shampoo.bubbleSound, 1, loop: true)!;
        // There is no foam any more at this second call. If it still stopped the sound player of
        // the first foam, and the music had been given that same player, the music would fall
        // silent.
        mother.removeShampooPS();
        Assert.True(music.IsPlaying);
    }

    [Fact]
    public void ATissueWipesAFaceOnce()
    {
        var look = mother.visualData;
        // Paint and flag are set by hand, so there is something to wipe off.
        look.makeupRenderer!.Color = Color.Red;
        look.isMakeupChanged = true;
        var tissue = Tool("tissue");
        var remover = tissue.Object.First<WFEMakeupRemover>()!;
        finger.Down(tissue).Rest(0.3f).Move(mother.socketData.mask!.WorldPosition).Rest(0.3f);
        Assert.True(remover.wasUsed && remover.used!.Active);
        Assert.Equal(0, look.makeupRenderer.Color.A);
        finger.Up();
        tissue.DestroyMe();
        // DestroyMe makes the tissue unused again.
        Assert.False(remover.wasUsed);
    }

    [Fact]
    public void DyeColoursHairAndLipstickLips()
    {
        var dye = Tool("dye-blue");
        // Carried past at the height of 1 above her feet and away again; the colour must stay
        // after the dye has gone.
        finger.Down(dye).Rest(0.3f).Move(mother.WorldPosition + new Vector2(0, 1)).Rest(0.3f).Move(mother.WorldPosition + new Vector2(-4, 1)).Up();
        Assert.Equal(dye.Object.First<WFEColor>()!.color, mother.visualData.hairRenderer!.Color);
        var lipstick = Tool("lipstick-red");
        finger.Down(lipstick).Rest(0.3f).Move(Mouth).Rest(0.3f).Up();
        Assert.Equal(lipstick.Object.First<WFEColor>()!.color, mother.Object.FirstBelow<WFEEmotions>()!.exterior!.Color);
    }
}
