/*
 * Lets two processes take the same person from each other through one shared folder. The test
 * process plays WfHere, and OtherApp starts a second one that runs TakeTurns as WfHereToo. They
 * talk over standard input and output: each line sent is an outfit, each line returned tells whom
 * TakeAndLeave found and in what clothes. Closing the input ends the other's loop and thereby the
 * process. The remaining tests need only one process and look at asset identities and at a sleeper
 * in the tray.
 */
using System.Diagnostics;

namespace Wrenfold.Tests;

/// <summary>Two apps that are open at once on one folder, each in a process of its own.</summary>
public sealed class TwoAppsTests : IDisposable
{
    /// <summary>One name lies in the other.</summary>
    const string Here = "WfHere", There = "WfHereToo";

    /// <summary>On a busy machine the other may take its time.</summary>
    const int Enough = 60000;

    static readonly int turns = Stage.Tries(20, 100);

    readonly SharedWorld world = new();
    readonly Patience patience = new(Enough);

    public void Dispose()
    {
        world.Dispose();
        patience.Dispose();
    }

    [Fact]
    public void SomebodyGoesToAndFroWithHerClothesOn()
    {
        var outfits = MeetAnna();
        using var other = OtherApp.Start(world.Folder, nameof(TakeTurns));
        var worn = outfits[0];
        // A pass uses two outfits, one put on by the other app and one by this app. With outfits
        // a, b, c, the other finds a and puts on a, this app finds a and puts on b, and then the
        // other finds b and puts on c.
        for (var turn = 0; turn < turns; turn += 2)
        {
            var next = outfits[turn % outfits.Count];
            other.StandardInput.WriteLine(next);
            // Reading the answer waits until the other has saved and left, which keeps the turns
            // strictly one after the other.
            Assert.Equal($"Anna of {Here} in {worn}", other.StandardOutput.ReadLine());
            worn = outfits[(turn + 1) % outfits.Count];
            Assert.Equal($"Anna of {There} in {next}", TakeAndLeave(world, worn));
        }
        other.StandardInput.Close();
        other.WaitForExit();
        // An assertion that fails in the other process would end it with another code.
        Assert.Equal(0, other.ExitCode);
    }

    /// <summary>Neither waits for the other: each finds her once, whoever had her last.</summary>
    [Fact]
    public void WhenBothTakeSomebodyAtOnceOneHasHer()
    {
        var outfits = MeetAnna();
        using var other = OtherApp.Start(world.Folder, nameof(TakeTurns));
        // All outfits are sent at once, so the other runs without waiting. They are taken from the
        // end of the list: turn 1 gives the last but one, and a turn that divides evenly by the
        // count gives the last.
        for (var turn = 1; turn <= turns; turn++) other.StandardInput.WriteLine(outfits[^(turn % outfits.Count + 1)]);
        other.StandardInput.Close();
        var found = new List<string>();
        while (!other.HasExited) found.Add(TakeAndLeave(world, outfits[found.Count % outfits.Count]));
        while (other.StandardOutput.ReadLine() is { } line) found.Add(line);
        Assert.Equal(0, other.ExitCode);
        // The pattern allows one person and one garment. A second Anna, a second garment or one on
        // the floor would add a comma or spaces and fail.
        Assert.All(found, static one => Assert.Matches("^Anna of WfHere(Too)? in [a-z-]+$", one));
        // The third word is the app that had her last. Two different ones show that she really
        // changed hands.
        Assert.Equal(2, found.Select(static one => one.Split(' ')[2]).Distinct().Count());
    }

    [Fact]
    public void AssetsThatTheOtherAddedSinceTheLastLoadKeepTheirIdentities()
    {
        MeetAnna();
        var folder = AppFileInterface.FileInterface.BasePath;
        // A second database on the same files plays the other app. It locks and reads the changes
        // before it adds a picture, so that it takes an identity that is free.
        var others = new RuntimeAssetDatabase(folder + "/assetsData.assets", folder + "/assetsData.lock");
        Assert.True(others.TryLockDatabaseFile());
        others.LoadChanges();
        var theirs = Resources.Get<Sprite>("ui/check")!;
        Assert.True(others.GetUniqueIdForAsset(theirs, out var identity));
        others.UnlockDatabaseFile();

        // This app loaded before the other picture was added. Its save has to take in that
        // addition before it gives out an identity, or both pictures could get the same one.
        new SceneObject("sign", SharedWorld.Hierarchy()).Add<SpriteDisplay>().Sprite = Resources.Get<Sprite>("ui/home");
        SharedWorld.Save();
        Assert.True(others.TryLockDatabaseFile());
        others.LoadChanges();
        Assert.Same(theirs, others.GetCachedLocalAsset(identity));
        others.UnlockDatabaseFile();
    }

    [Fact]
    public void WhoeverSleepsInTheOtherLooksAroundInTheTray()
    {
        MeetAnna();
        Scenes.All<WFECharacterController>()[0].ChangeState(CharState.Sleeping, false);
        SharedWorld.Save();
        Open(world, There);
        var face = Scenes.All<WFEEmotions>(inactiveToo: true)[0];
        // She was saved asleep by the first app, but in the tray of the second her eyes are open.
        Assert.True(face.character!.AreEyesOpen);
        Assert.False(face.ownEyes!.Object.Active);
    }

    /// <summary>Puts her into this app, dressed in the first of the outfits that it returns.</summary>
    List<string> MeetAnna()
    {
        Open(world, Here);
        Resources.Get<Template>("people/adult-woman")!.Copy(new Vector3(110, 1.5f, 0), default, SharedWorld.Hierarchy()).Name = "Anna";
        world.App!.stage.Frames(30);
        // The names have to begin with a small letter, and baby sizes are left out, since the
        // outfits are meant for an adult.
        var outfits = Resources.All<Template>("clothes/").Where(static one => char.IsLower(one.Name[0]) && one.Root.First<WFEClothing>() is { babySize: false })
            .Select(static one => one.Name).ToList();
        Wear(outfits[0]);
        SharedWorld.Save();
        return outfits;
    }

    static void Open(SharedWorld world, string game) => world.Open(game, static _ => { }, beforeLoad: static () =>
    {
        // The pictures have to be open before the load, which looks up the saved clothes and faces
        // among them.
        Resources.Open();
        // A number that nobody has opens the pictures of all places.
        Resources.ByNumber(0);
    });

    /// <summary>The other process: it takes her whenever it is given an outfit for her.</summary>
    internal static void TakeTurns(SharedWorld world)
    {
        // Patience is set here because this process does not run the constructor of the test
        // class.
        WFSharing.Patience = Enough;
        Open(world, There);
        while (Console.ReadLine() is { } outfit) Console.WriteLine(TakeAndLeave(world, outfit));
        world.Close();
    }

    /// <summary>Comes to the front, takes her out of the tray, dresses her anew and leaves. Tells who was there, and all clothes.</summary>
    static string TakeAndLeave(SharedWorld world, string outfit)
    {
        WFSharing.Instance.Load(world);
        world.App!.stage.Frames(2);
        // Select is lazy, so people and clothes are read only when they are joined below. That has
        // to happen before TakeIn, which would change the current game to this one.
        var people = Scenes.All<WFECharacterController>(inactiveToo: true).Select(static person => $"{person.Name} of {person.Object.First<WFShareItem>()!.shareInformations.currentGame}");
        var clothes = Scenes.All<WFEClothing>(inactiveToo: true).Select(static one => one.Object.FirstAbove<WFECharacterController>() == null ? one.Name + " on the floor" : one.Name);
        // A garment must still show the same pictures as its template, found by the garment's
        // name.
        foreach (var garment in Scenes.All<WFEClothing>(inactiveToo: true)) Assert.Equal(Look(Resources.Get<Template>(garment.Name)!.Root), Look(garment.Object));
        var found = $"{string.Join(", ", people)} in {string.Join(", ", clothes)}";
        SharingTests.TakeIn("Anna");
        Wear(outfit);
        SharedWorld.Save();
        return found;
    }

    /// <summary>
    /// A display without a sprite gives an empty piece, so a lost picture makes the texts differ.
    /// </summary>
    static string Look(SceneObject garment) => string.Join(" ", garment.AllBelow<SpriteDisplay>(inactiveToo: true).Select(static display => display.Sprite?.Name));

    static void Wear(string outfit)
    {
        var place = Scenes.All<WFECharacterController>()[0].socketData.outfit!;
        if (place.FirstChild is { } old)
        {
            // The old garment is taken out of its place before it is removed, so that the place is
            // free to receive the next one.
            place.Discard(old);
            old.Object.RemoveNow();
        }
        var garment = Resources.Get<Template>(outfit)!.Copy().First<WFDraggableObject>()!;
        // TakeAndLeave finds the template by this name and reports it, so it has to be exactly the
        // template's.
        garment.Name = outfit;
        // Nobody misses what is thrown away here.
        garment.Object.First<WFShareItem>()?.RemoveNow();
        Assert.True(place.Receive(garment));
    }
}
