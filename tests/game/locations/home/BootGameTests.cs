/*
 * Plays a round of the sweets game and walks between its room and the living room. The first test
 * holds back the game's own sweets, drops copies of coal and candy into the boot, and reads the
 * count, the lit bricks and the playing flag; then it leaves and returns to see them reset. The
 * second follows the room changes that taps cause.
 */
namespace Wrenfold.Tests;

/// <summary>Sweets fall into a boot that follows the finger, and each visit begins a new round.</summary>
public sealed class BootGameTests : AtHome
{
    static FruitGame Game => FruitGame.Instance!;

    static int Lit => Game.counted.Count(static brick => brick.Active);

    static FruitGameFruit Drop(SceneObject what) => what.Copy(Game.boot!.Position + new Vector3(0, 4, 0), default, Game.Object).First<FruitGameFruit>()!;

    [Fact]
    public void TheBootCountsSweetsUntilAllBricksAreLitAndTheNextVisitBeginsAnew()
    {
        Open("BootGame");
        (Game.chanceToSpawnCoal, Game.candySpawnRate) = (0, 1000);
        // The wait lets what is already falling land before the count is set to zero.
        stage.Wait(3);
        (Game.candiesCollected, var steered) = (0, Game.boot!);
        var stands = steered.Position;
        finger.Down(new Vector2(2, 1)).Rest(0.2f).Move(new Vector2(-3, 1)).Rest(0.2f).Up();
        Assert.Equal(-3, steered.Position.X, 0.01f);
        finger.Rest(0.2f);

        Drop(Game.coal!);
        stage.Wait(3);
        Assert.Equal((-1, 0), (Game.candiesCollected, Lit));
        // The coal left the count at -1, so one sweet more than the goal is needed: for a goal of
        // 3, four sweets lead from -1 to 3. The round must still be running before each of them.
        for (var i = 0; i <= Game.candiesToCollect; i++)
        {
            Assert.True(Game.isPlaying);
            Drop(Game.candy!);
            stage.Wait(0.1f);
        }
        stage.Wait(3);
        Assert.Equal((Game.candiesToCollect, 15, false), (Game.candiesCollected, Lit, Game.isPlaying));

        Go("LivingRoom", 0);
        Game.candySpawnRate = 0.5f;
        stage.Wait(1);
        // Half a second between sweets would show one by now if the game ran on while nobody is in
        // its room.
        Assert.Null(Game.Object.FirstBelow<FruitGameFruit>());
        Go("BootGame");
        Assert.Equal((0, true, stands), (Lit, Game.isPlaying, steered.Position));
        Assert.NotNull(Game.Object.FirstBelow<FruitGameFruit>());
    }

    [Fact]
    public void TheBootBesideTheFireLeadsThereAndTheArrowBack()
    {
        Open("LivingRoom", 0);
        finger.Tap(Scenes.All<WFRoomNavigator>().Find(static one => one.Name == "boot")!.WorldPosition + new Vector2(0, 0.5f)).Rest(1);
        Assert.Equal("BootGame", Cameras.currentRoom!.RoomName);
        // Twice, as small children do: in the living room the door to the hall lies there.
        var back = new Vector2(-5.95f, 5.45f);
        // The camera's position is read after the first tap, so the second tap meets the same spot
        // of the screen in the room that is shown by then.
        finger.Tap(back).Rest(0.1f).Tap(back + new Vector2(WFCameraBounds.Instance!.WorldPositionX, 0)).Rest(1);
        Assert.Equal("LivingRoom", Cameras.currentRoom!.RoomName);
        finger.Tap(back + new Vector2(WFCameraBounds.Instance!.WorldPositionX, 0)).Rest(1);
        Assert.Equal("Hall", Cameras.currentRoom!.RoomName);
    }
}
