/*
 * Checks animations made of objects shown in turn, and one that changes a sprite, by writing down
 * the visible frame at regular steps as a string of digits. Most tests use a Location of their own
 * with toys built by Frames. The one about evenings uses the shared world instead, because it
 * needs saving and reopening. There the toys are built anew for an opening, and their state must
 * come from the save.
 */
namespace Wrenfold.Tests;

public sealed class FrameTests : IDisposable
{
    /// <summary>
    /// Made anew for each test case, as xUnit creates an instance per case, and disposed with it.
    /// </summary>
    readonly SharedWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>Something with three frames, a step every tenth of a second.</summary>
    static T Frames<T>(string name, Vector2 place, Action<T>? set = null) where T : ObjectFrames, new()
    {
        T frames = null!;
        Location.Clickable<WFClickableObject>(name, place, button =>
        {
            button.actAsBackground = false;
            frames = button.Object.Add<T>();
            frames.objects = [new("a", button.Object), new("b", button.Object), new("c", button.Object)];
            set?.Invoke(frames);
        });
        return frames;
    }

    /// <summary>
    /// The first active frame, or -1 when none is visible.
    /// </summary>
    static int Shown(ObjectFrames frames) => Array.FindIndex(frames.objects, static frame => frame.Active);

    /// <summary>
    /// Without a loop the last frame stays. A loop that is not circular runs to and fro and shows
    /// both ends twice: 0 1 2, 2 1 0, 0 1 2. A circular one starts over at 0. Played once, a
    /// circular animation still shows frame 2 at the end, but its index has already wrapped to 0.
    /// </summary>
    [Theory]
    [InlineData(false, false, "012222222", 2)]
    [InlineData(false, true, "012210012", 2)]
    [InlineData(true, false, "012222222", 0)]
    [InlineData(true, true, "012012012", 0)]
    public void FramesFollowEachOther(bool circular, bool loop, string shown, int index)
    {
        using var location = new Location();
        void Set(ObjectFrames frames) => (frames.circularPlay, frames.loop) = (circular, loop);
        ObjectFrames[] both = [Frames<WFEObjectAnimation>("fan", location.Middle(), Set), Frames<WFEClickObjectAnimation>("lid", location.Middle(), Set)];
        foreach (var frames in both)
        {
            var ends = 0;
            frames.onEndAnimReached += _ => ends++;
            frames.PlayAnimation(true);
            var seen = "";
            for (var step = 0; step < shown.Length; step++)
            {
                // Read before the wait, so the first digit is what PlayAnimation shows at once.
                // Three stage frames make up one step of a tenth of a second.
                seen += Shown(frames);
                location.stage.Frames(3);
            }
            Assert.Equal(shown, seen);
            Assert.Equal(!loop ? 1 : circular ? 3 : 2, ends);
            if (!loop) Assert.Equal((index, false), (frames.index, frames.isPlaying));
        }
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void ATouchStartsAndStops(bool stops, bool loops)
    {
        using var location = new Location();
        var frames = Frames<WFEClickObjectAnimation>("toy", location.Middle(), toy => (toy.stopIfLooping, toy.loop, toy.circularPlay) = (stops, loops, true));
        location.stage.Frames(1);
        location.finger.Tap(frames);
        Assert.Equal((true, false), (frames.isPlaying, frames.isInOriginalState));
        location.finger.Tap(frames);
        Assert.Equal(!stops, frames.isPlaying);
        var at = Shown(frames);
        location.stage.Wait(0.5f);
        // Half a second is five steps. In a circle of three that lands two frames further on, so a
        // running toy cannot look like a stopped one by chance.
        Assert.Equal(stops, at == Shown(frames));
        location.finger.Tap(frames);
        Assert.True(frames.isPlaying);
        // Without a loop it begins anew.
        if (stops && !loops) Assert.Equal(0, Shown(frames));
    }

    /// <summary>In a room, and outside of all rooms with a saver of its own.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatRunsInTheEveningRunsOnAndWhatWasStoppedStaysSo(bool inRoom)
    {
        WFEClickObjectAnimation[] toys = [];
        void Put(SceneObject? room)
        {
            // The toy named stands plays from the start and is stopped by a tap. Built the same
            // way the next day it would run, so only the save can keep it still.
            toys = [.. new[] { "runs", "stands" }.Select((name, i) => Frames<WFEClickObjectAnimation>(name, new(105 + 3 * i, 3), toy =>
            {
                (toy.loop, toy.circularPlay, toy.stopIfLooping, toy.playFromStart) = (true, true, true, name == "stands");
                if (room == null) toy.Object.Add<ClickObjectAnimationSaver>().ID = 10 + i;
                else WFUtilities.SetParent(toy.Object, room);
            }))];
        }

        void Open()
        {
            if (inRoom) world.Open(furnish: Put);
            else world.Open(beforeLoad: () => Put(null));
            // Swaps the toys that Put made for those living in the opened scene, found by name, so
            // that later taps and checks reach the right ones.
            toys = [.. toys.Select(static toy => Scenes.All<WFEClickObjectAnimation>().Find(live => live.Name == toy.Name)!)];
        }

        Open();
        world.App!.finger.Tap(toys[0]).Tap(toys[1]);
        world.App.stage.Wait(0.5f);
        for (var day = 2; day <= 3; day++)
        {
            var still = Shown(toys[1]);
            SharedWorld.Save();
            Open();
            Assert.Equal((true, false), (toys[0].isPlaying, toys[1].isPlaying));
            if (inRoom) Assert.Equal(still, Shown(toys[1]));
            var seen = new HashSet<int>();
            // Twelve stage frames are four steps, enough for a running toy to show all three
            // frames.
            for (var i = 0; i < 12; i++)
            {
                seen.Add(Shown(toys[0]));
                world.App!.stage.Frames(1);
            }
            Assert.Equal(3, seen.Count);
            // A touch stops it, as on the first day.
            world.App!.finger.Tap(toys[0]);
            Assert.False(toys[0].isPlaying);
            // Starts it again, so that the next round also begins with a toy left running.
            world.App.finger.Tap(toys[0]);
        }
    }

    [Fact]
    public void APictureChangesUntilSomebodyAsksForAnEnd()
    {
        using var location = new Location();
        Sprite[] sprites = [new(new Texture(9, 9)), new(new Texture(9, 9)), new(new Texture(9, 9))];
        var display = new SceneObject("flame").Add<SpriteDisplay>();
        var flame = display.Object.Add<WFESpriteAnimation>();
        (flame.spriteRenderer, flame.sprites, flame.loop, flame.circularPlay) = (display, sprites, true, true);
        var ends = 0;
        flame.onEndAnim += _ => ends++;
        flame.PlayAnimation();
        var seen = "";
        for (var step = 0; step < 9; step++)
        {
            location.stage.Frames(3);
            seen += Array.IndexOf(sprites, display.Sprite);
            // The last picture comes next: that round does not count.
            if (step == 1) flame.StopLooping();
        }
        // StopLooping is called at the first 1. The round then running still finishes with 2, and
        // the following one shows 0 and 1 and closes on 0 instead of 2, where it stays. That makes
        // two ends.
        Assert.Equal("012010000", seen);
        Assert.Equal((2, false), (ends, flame.IsPlaying));
    }
}
