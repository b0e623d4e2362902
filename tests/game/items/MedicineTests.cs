namespace Wrenfold.Tests;

/// <summary>What helps whoever is ill or cold.</summary>
public sealed class MedicineTests : AtHome
{
    static bool HeartsRise => Scenes.All<ParticleEffect>().Exists(static effect => effect.Object.Path.Contains("feeling-better"));

    [Fact]
    public void ASpoonfulFromTheBottleIsSwallowedAndThereIsAlwaysMore()
    {
        Open("Bedroom");
        var bottle = The<WFClickSpawner>("medicine");
        var brother = Person("big-brother");
        BringIn(brother, new(bottle.WorldPositionX + 1.5f, 0.6f));
        for (var spoonful = 0; spoonful < 5; spoonful++)
        {
            finger.Down(bottle.WorldPosition + new Vector2(0, 0.4f)).Rest(0.2f).Move(brother.socketData.mouth!.WorldPosition).Rest(1.2f);
            Assert.True(HeartsRise, $"spoonful {spoonful}");
            finger.Up().Rest(2.5f);
            Assert.False(HeartsRise);
        }
    }

    /// <summary>Against sorrow it is no help.</summary>
    [Theory]
    [InlineData("sick", "happy")]
    [InlineData("sad", "sad")]
    public void WhoeverIsIllLooksWellAfterASpoonful(string before, string after)
    {
        Open("Bedroom");
        var bottle = The<WFClickSpawner>("medicine");
        var brother = Person("big-brother");
        BringIn(brother, new(bottle.WorldPositionX + 1.5f, 0.6f));
        var face = brother.Face!;
        face.UpdateFace(face.datas.FindIndex(data => data.interior!.Name.Contains(before)));
        finger.Down(bottle.WorldPosition + new Vector2(0, 0.4f)).Rest(0.2f).Move(brother.socketData.mouth!.WorldPosition).Rest(1.2f).Up().Rest(2);
        Assert.Contains(after, face.interior!.Sprite!.Name);
        Assert.Contains(after, face.cheeksRenderer!.Sprite!.Name);
    }

    [Fact]
    public void AHotWaterBottleWarmsWhoeverHoldsItAlsoTheNextDay()
    {
        Open("Bedroom", 1);
        var brother = Person("big-brother");
        BringIn(brother, new(Thing("hot-water-bottle").WorldPositionX - 2, 0.6f));
        static bool Warms() => Thing("hot-water-bottle").Object.FirstBelow<ParticleEffect>()!.IsEmitting;
        Assert.False(Warms());
        finger.Drag(Thing("hot-water-bottle"), brother.socketData.rightHand!.WorldPosition).Rest(0.5f);
        Assert.True(Warms());
        Open("Bedroom", 1);
        Assert.True(Warms());
    }
}
