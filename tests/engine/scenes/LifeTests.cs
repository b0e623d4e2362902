/*
 * Checks the order in which components are created, switched on, started, run, switched off and
 * removed, also when trees change or callbacks fail on the way. Diaries write each step with their
 * object's name into one static list. Expect compares that whole list with the lines given and
 * then empties it, so each call covers what happened since the last clearing. Because the list
 * outlives a test, the constructor clears it, and diaries used by tests running at the same time
 * would mix their lines.
 */
namespace Wrenfold.Engine.Tests;

/// <summary>Writes down each step that it goes through.</summary>
public class Diary : Behaviour
{
    public static readonly List<string> Lines = [];
    public string hides = "";

    void Note(string step) => Lines.Add($"{Name} {step}");

    protected internal override void Created() => Note("created");
    protected internal override void SwitchedOn() => Note("on");
    protected internal override void Started() => Note("started");
    protected internal override void Frame() => Note("frame");
    protected internal override void SwitchedOff() => Note("off");
    protected internal override void Removed() => Note("removed");
}

/// <summary>
/// The lower rank puts this one ahead of plain diaries in creation, start and frames, but not in
/// being switched on, which follows the tree.
/// </summary>
public sealed class FirstDiary : Diary
{
    protected internal override int Rank => 0;
}

/// <summary>Adds another diary while it is created.</summary>
public sealed class TwinDiary : Diary
{
    protected internal override void Created()
    {
        base.Created();
        Object.Add<Diary>();
    }
}

/// <summary>Flees to the top of the scene as soon as it is hidden, and lays aside what it has when it goes.</summary>
public sealed class FleeingDiary : Diary
{
    /// <summary>
    /// The line is written first, then the object changes its parent in the midst of being switched
    /// off, which the removal under way has to survive.
    /// </summary>
    protected internal override void SwitchedOff()
    {
        base.SwitchedOff();
        Transform.Put(null);
    }

    protected internal override void Removed()
    {
        // Moving the first child out shortens the list, so the loop ends when no child is left.
        base.Removed();
        while (Transform.Children.Count > 0) Transform.Children[0].Put(null);
    }
}

public sealed class Clumsy : Behaviour
{
    public int frames;

    protected internal override void Frame()
    {
        // The count rises before the exception, so the failed frame is counted too.
        if (++frames == 1) throw new InvalidOperationException("tripped");
    }
}

public sealed class LifeTests : IDisposable
{
    readonly Stage stage = new();

    public LifeTests() => Diary.Lines.Clear();

    public void Dispose() => stage.Dispose();

    static void Expect(params string[] lines)
    {
        Assert.Equal(lines, Diary.Lines);
        Diary.Lines.Clear();
    }

    [Fact]
    public void ATreeIsCreatedWholeBeforeAnythingIsSwitchedOnOrStarted()
    {
        var parent = new SceneObject("parent") { Active = false };
        parent.Add<Diary>();
        new SceneObject("child", parent).Add<Diary>();
        new SceneObject("manager", parent).Add<FirstDiary>();
        new SceneObject("hidden", parent) { Active = false }.Add<Diary>();
        stage.Frames(1);
        // Nothing is written while the parent is inactive, not even creation. The object "hidden"
        // is inactive itself and stays silent after the parent is shown.
        Expect();

        parent.Active = true;
        Expect("manager created", "parent created", "child created", "parent on", "child on", "manager on");
        stage.Frames(1);
        Expect("manager started", "parent started", "child started", "manager frame", "parent frame", "child frame");
    }

    [Fact]
    public void WhatIsAddedDuringCreationWakesNothingElse()
    {
        var parent = new SceneObject("parent") { Active = false };
        parent.Add<TwinDiary>();
        new SceneObject("child", parent).Add<Diary>();
        parent.Active = true;
        // The added diary is created and switched on inside Add, which gives the second and third
        // lines. Only then does the walk reach the child, and the twin and the child are switched
        // on last.
        Expect("parent created", "parent created", "parent on", "child created", "parent on", "child on");
    }

    [Fact]
    public void WhatSurvivesAChangeOfSceneStandsAtTheTop()
    {
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent);
        // Has to come before the parent goes, or the child would go with it.
        Scenes.KeepAlive(child);
        parent.RemoveNow();
        Assert.False(child.IsRemoved);
        Assert.Same(Scenes.Surviving, child.Scene);
        Assert.Null(child.Parent);
    }

    [Fact]
    public void WhatGoesWithThisFrameIsLeavingWithAllBelow()
    {
        var parent = new SceneObject("parent");
        var part = new SceneObject("child", parent).Add<Diary>();
        Assert.False(part.IsLeaving);
        // Remove waits for the end of the frame, but the part below already reports that it is
        // leaving.
        parent.Remove();
        Assert.True(part.IsLeaving);
    }

    [Fact]
    public void HidingAndShowingStartsNothingTwice()
    {
        var thing = new SceneObject("thing");
        var diary = thing.Add<Diary>();
        stage.Frames(1);
        Diary.Lines.Clear();

        thing.Active = false;
        stage.Frames(1);
        thing.Active = true;
        thing.Active = false;
        thing.Active = true;
        stage.Frames(1);
        diary.Enabled = false;
        stage.Frames(1);
        thing.Remove();
        // The object still counts as live until the frame has run.
        Assert.NotNull(thing.Live());
        stage.Frames(1);

        Assert.Null(thing.Live());
        Assert.Null(diary.Live());
        // The second "started" is missing although the object was shown again twice. The last
        // "off" comes from Enabled, so removal adds no other.
        Expect("thing off", "thing on", "thing off", "thing on", "thing frame", "thing off", "thing removed");
    }

    [Fact]
    public void AComponentThatFailsIsLoggedAndAllGoOn()
    {
        stage.Expect("thing (Clumsy): InvalidOperationException: tripped");
        var clumsy = new SceneObject("thing").Add<Clumsy>();
        new SceneObject("other").Add<Diary>();
        stage.Frames(3);
        Assert.Equal(3, clumsy.frames);
        Assert.Equal(3, Diary.Lines.Count(line => line == "other frame"));
    }

    [Fact]
    public void WhoeverIsRemovedHasLeftAllEventsThoughOneFails()
    {
        var diary = new SceneObject("one").Add<Diary>();
        stage.Expect("I fail");
        diary.AtEnd(static () => throw new InvalidOperationException("I fail"));
        diary.AtEnd(static () => Diary.Lines.Add("left"));
        diary.RemoveNow();
        // The callbacks given to AtEnd run after removal, in the order they were added, and the
        // failing first one does not keep the second from running.
        Expect("one created", "one on", "one off", "one removed", "left");
    }

    [Fact]
    public void WhateverMovesWhileItIsRemovedGoesAllTheSame()
    {
        var thing = new SceneObject("one", new SceneObject("room"));
        thing.Add<FleeingDiary>();
        new SceneObject("two", thing).Add<Diary>();
        Diary.Lines.Clear();
        thing.RemoveNow();
        // Fleeing to the top switches the object on again in mid-removal, so it has to be switched
        // off a second time. Its child was laid aside but is removed all the same, which leaves
        // "room" alone at the top.
        Expect("one off", "one on", "one off", "one removed", "two off", "two removed");
        Assert.Equal(1, Scenes.Active.Tops.Count);
    }

    /// <summary>At the start one thread makes the window and another the world. Saves and contacts know things by their numbers.</summary>
    [Fact]
    public void ThingsHaveNumbersOfTheirOwnWhateverThreadMadeThem()
    {
        // Two threads that raise a plain counter at once can get the same number; this many
        // parallel creations give such a clash a good chance to show.
        var numbers = ParallelEnumerable.Range(0, 200_000).Select(static _ => new Mesh().InstanceNumber).ToArray();
        Assert.Equal(numbers.Length, numbers.Distinct().Count());
    }
}
