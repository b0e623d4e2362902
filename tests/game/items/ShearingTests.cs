namespace Wrenfold.Tests;

/// <summary>Sheep are shorn, and bushes are cut.</summary>
public sealed class ShearingTests : AtHome
{
    static string? Coat => Thing("sheep").Object.AllBelow<SpriteDisplay>().Find(static picture => picture.Sprite?.Name.Contains("stage") == true)?.Object.Name;

    static List<WFDraggableObject> Tufts => Scenes.All<WFDraggableObject>().FindAll(static thing => thing.Name.StartsWith("wool") && thing.Object.Has<WFEDraggableAutoDestroy>());

    [Fact]
    public void AClipperTakesTuftAfterTuftUntilTheSheepStandsInItsVest()
    {
        Open("Garden", 0.8f);
        var (sheep, clipper) = (Thing("sheep"), Thing("wool-clipper"));
        Assert.Equal(("thick", 0), (Coat, Tufts.Count));
        HoldAt(clipper, sheep.WorldPosition + new Vector2(-0.2f, 0.7f));
        Assert.Equal(("warm", 1), (Coat, Tufts.Count));
        finger.Rest(2.1f);
        Assert.Equal(("thin", 2), (Coat, Tufts.Count));
        finger.Move(finger.Place + new Vector2(3, -0.5f)).Up().Rest(1);

        Open("Garden", 0.8f);
        Assert.Equal(("thin", 2), (Coat, Tufts.Count));
        (sheep, clipper) = (Thing("sheep"), Thing("wool-clipper"));
        HoldAt(clipper, sheep.WorldPosition + new Vector2(-0.2f, 0.7f)).Rest(5).Up().Rest(1);
        Assert.Equal(("vest", 3), (Coat, Tufts.Count));
        foreach (var tuft in Tufts) tuft.DestroyMe();
        stage.Wait(1);
        Assert.Equal(("thick", 0), (Coat, Tufts.Count));
    }

    [Fact]
    public void WoolThatNobodyTakesGrowsBackInItsTimeHoweverOftenTheAppWasAway()
    {
        Open("Garden", 0.8f);
        var (sheep, clipper) = (Thing("sheep"), Thing("wool-clipper"));
        HoldAt(clipper, sheep.WorldPosition + new Vector2(-0.2f, 0.7f));
        finger.Move(finger.Place + new Vector2(3, -0.5f)).Up().Rest(1);
        Assert.Single(Tufts);
        for (var away = 0; away < 2; away++)
        {
            stage.Wait(40);
            World.Pause(true);
            World.Pause(false);
        }
        stage.Wait(15);
        Assert.Equal(("thick", 0), (Coat, Tufts.Count));
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void ScissorsCutAGrownBushAfterThreeSnips(bool isGrown, bool isCut)
    {
        Open("Garden", 0.1f);
        var scissors = Thing("scissors");
        var bush = Resources.Get<Template>("pot-bush")!.Copy(new Vector3(scissors.WorldPosition + new Vector2(2, 0.3f), 0)).First<WFESprout>()!;
        stage.Frames(2);
        (bush.growThis!.LocalScale, bush.allGrown) = (Vector3.One, isGrown);
        HoldAt(scissors, bush.WorldPosition + new Vector2(0, 1.2f)).Rest(2);
        Assert.False(bush.hasBeenCut);
        finger.Up().Rest(1.5f);
        Assert.Equal((isCut, 0), (bush.hasBeenCut, scissors.Object.First<WFEScissors>()!.scissorSprite!.Transform.LocalAngles.Z));
    }
}
