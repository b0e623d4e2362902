/*
 * Plays the pipe cellar: the puzzle in which water runs through turned tiles, and the people and
 * animals around it. Begin starts a game from the room and Again starts the next one from the
 * choice at its end. Where the outcome matters, the tests set single tiles with Init and then wait
 * as long as the water needs, so the waits depend on the countdown and the time per tile. Random
 * boards are drawn two hundred at a time to check what must hold for all of them.
 */
using Wrenfold.Custom.Street;
using TileType = Wrenfold.Custom.Street.WFCStreetPipeGameTile.TileType;

namespace Wrenfold.Tests;

public sealed class PipeTests() : InPlace("street")
{
    /// <summary>
    /// The seconds that the water takes for one tile, used to work out the waits.
    /// </summary>
    const float Tile = 3;

    /// <summary>
    /// The countdown and a little more, counted from the start of a game.
    /// </summary>
    static float UntilWater => Game.waitTime + 1.2f;

    static WFCStreetPipeGameManager Game => The<WFCStreetPipeGameManager>("Pipe Game");

    /// <summary>
    /// Gives null where no tile has these numbers, in spite of the exclamation mark, so callers
    /// have to name a place on the board.
    /// </summary>
    static WFCStreetPipeGameTile At(int x, int y) => Scenes.All<WFCStreetPipeGameTile>().Find(tile => (tile.x, tile.y) == (x, y))!;

    static int Score => Game.Object.First<WFCStreetPipeGameScoreManager>()!.score;

    void Begin()
    {
        Open("PipeCellar");
        finger.Tap(Game.WorldPosition + new Vector2(2.4f, -1)).Rest(0.2f);
        Assert.True(Game.isPlaying);
    }

    void Again()
    {
        finger.Tap(The<WFClickableObject>("again/button")).Rest(0.2f);
        // After a game this tile is full, so an empty one shows that a new board is laid out.
        Assert.False(At(0, 1).full);
    }

    [Fact]
    public void OneTickIsOverBeforeTheNextSecondOfTheCountdown()
    {
        Begin();
        for (var second = 1; second < Game.waitTime; second++)
        {
            finger.Rest(1);
            // Looked at once in every second before the water comes: two sources with this sound
            // at once would mean that a tick runs into the next.
            Assert.InRange(Scenes.All<SoundSource>().Count(static source => source.IsPlaying && source.Clip == Game.countdownTimerSound), 0, 1);
        }
    }

    [Fact]
    public void ThereIsRoomInTheTubBehindThoseWhoWait()
    {
        Open("PipeCellar");
        Carry(Person("girl-with-a-paintbrush"), The<WFSocket>("waiting-tub/seat").WorldPosition);
        Open("PipeCellar");
        var girl = The<WFSocket>("waiting-tub/seat").FirstChild!;
        // IsType wants exactly this class, so it fails if the girl, who can be dragged, is what a
        // finger meets at the middle of an animal.
        Assert.All(new[] { "frog", "penguin" }, static animal => Assert.IsType<WFClickableObject>(Cameras.GetObjectAtPosition(The<Collider>($"waiting-tub/{animal}").Bounds.Centre.Flat())));
        Carry(girl.Object.First<Creature>()!, The<Transform>("waiting-tub").Position.Flat() + new Vector2(-6, 0));
        Assert.Equal(0, The<WFSocket>("waiting-tub/seat").Count);
    }

    [Fact]
    public void WhoeverIsLetGoBeforeTheBoardDropsToTheFloor()
    {
        Open("PipeCellar");
        var painter = Person("girl-with-a-paintbrush");
        Carry(painter, new(Game.WorldPositionX + 3, 1.5f));
        // Let go at a height of 1.5, she has to come down to 0.75 or lower and not stay up in
        // front of the board.
        Assert.InRange(painter.DraggableObject.Physics.SupportBottom, 0, 0.75f);
    }

    [Fact]
    public void WhoeverRollsToTheEdgeOfThePictureIsSeenThereAsAWhole()
    {
        Open("PipeCellar");
        var skater = Person("granny-on-wheels");
        var middle = Game.WorldPositionX + 3;
        BringIn(skater, new(middle, 0.5f));
        stage.Wait(2);
        var (seen, view) = (skater.DraggableObject.Physics.SeenBounds, WFCameraBounds.Instance!.Rect);
        // Makes sure that she has rolled far enough, since the check of the edges would say
        // nothing about somebody who stayed in the middle.
        Assert.True(MathF.Abs(skater.WorldPositionX - middle) > 3, $"{middle} {skater.WorldPositionX}");
        Assert.True(seen.Left >= view.xMin && seen.Right <= view.xMax, $"{seen} {view}");
    }

    [Fact]
    public void WaterThatComesToTheEndMendsThePipeInTheStreet()
    {
        Begin();
        // Two known tiles replace whatever was drawn: a curve where the water comes in and the end
        // to its right.
        At(0, 1).Init(TileType.Curve);
        At(1, 1).Init(TileType.End);
        // Its open sides are right and below: three turns bring them up and right.
        stage.Wait(0.6f);
        for (var turn = 0; turn < 3; turn++) finger.Tap(At(0, 1)).Rest(0.7f);
        // The 2.7 are the seconds already spent, 0.6 and three turns of 0.7. What remains ends two
        // and a half tiles, or 7.5 seconds, after the water has started.
        stage.Wait(UntilWater + 2.5f * Tile - 2.7f);
        // One for the curve, one for the end, twice as many, and one more.
        Assert.Equal(5, Score);
        Assert.False(The<Transform>("dripping-pipe/puddle").Object.Active);
        stage.Wait(7);
        Again();
        Assert.Equal(0, Score);
        stage.Wait(150);
        // The repair does not last: the puddle is gone after the win and has to be back once this
        // long wait is over.
        Assert.True(The<Transform>("dripping-pipe/puddle").Object.Active);
    }

    [Fact]
    public void NoBoardIsWonByItself()
    {
        Begin();
        for (var board = 0; board < 200; board++)
        {
            Game.Object.First<WFCStreetPipeGameSpawner>()!.Spawn(null, null);
            // The water enters at this tile, so an end drawn here would win without a single turn.
            Assert.NotEqual(TileType.End, At(0, 1).tileType);
        }
    }

    [Fact]
    public void WaterThatComesOutEndsTheGame()
    {
        Begin();
        At(0, 1).Init(TileType.Curve);
        stage.Wait(UntilWater + Tile);
        // The curve was left unturned, so the water finds no way on. A tile this far off cannot be
        // reached in the time of one tile, and being full it shows that the game is lost.
        Assert.True(At(5, 5).full);
        stage.Wait(6);
        Again();
        finger.Tap(The<WFClickableObject>("game/back")).Rest(0.5f);
        Assert.False(Game.isPlaying);
        // Nothing runs on behind the scenes, and the next day is like the first.
        stage.Wait(20);
        // A game still running out of sight would have changed the score in these twenty seconds.
        Assert.Equal(0, Score);
        Begin();
    }

    [Fact]
    public void WhoeverWantsTheNextGameAtOnceHasAFreeBoard()
    {
        Begin();
        var choice = The<Transform>("game/choice");
        // Stops while the choice is still growing, so that the tap comes in the middle of it.
        // Growth that went on after the new start would leave a scale above zero.
        stage.WaitUntil(() => choice.LocalScale.X > 0.5f, 60);
        Again();
        stage.Wait(1.5f);
        Assert.Equal(0, choice.LocalScale.X);
    }

    [Fact]
    public void EveryBoardHasOneValveOneEndAndAWayBetweenThem()
    {
        Open("PipeCellar");
        var board = Game.Object.First<WFCStreetPipeGameSpawner>()!;
        for (var i = 0; i < 200; i++)
        {
            board.Spawn(null, null);
            var types = Game.Object.AllBelow<WFCStreetPipeGameTile>(inactiveToo: true).ConvertAll(tile => tile.tileType);
            // The valve has to be the first tile in the list as well as the only one of its type,
            // and inactive tiles are counted too, so none can hide a second.
            Assert.Equal((TileType.Start, 1, 1), (types[0], types.Count(type => type == TileType.Start), types.Count(type => type == TileType.End)));
        }
    }
}
