namespace Wrenfold.Tests;

/// <summary>Parents let the world begin anew, in all places at once.</summary>
public sealed class BeginAnewTests() : InPlace("preschool")
{
    static readonly string[] ducks = ["BathRoom", "Balcony"];

    static WFSettings Settings => Scenes.First<WFSettings>()!;

    static string Shown => string.Join(" ", Settings.Object.AllBelow<ICanHide>().Cast<Component>().Select(static panel => panel.Name));

    void Press(Component button, int taps = 1)
    {
        var place = ((LayoutRect)button.Transform).PointAt(new(0.5f)).Flat();
        for (; taps > 0; taps--)
        {
            Input.Feed(new(0, PointerPhase.Began, place));
            stage.Frames(2);
            Input.Feed(new(0, PointerPhase.Ended, place));
            stage.Wait(0.1f);
        }
        stage.Wait(0.6f);
    }

    /// <summary>Past the sum for parents, up to the question.</summary>
    void Ask()
    {
        Settings.Show();
        stage.Wait(0.5f);
        Press(Settings.anewButton!, taps: 3);
        Assert.Equal("question", Shown);
    }

    [Fact]
    public void NobodyForgetsAWorldByMistake()
    {
        Open("MainMenu");
        Ask();
        stage.Press(Key.Back);
        stage.Wait(0.5f);
        Assert.Equal("", Shown);
        Ask();
        Press(Settings.noButton!);
        Assert.Equal("", Shown);
        Ask();
        finger.Tap(WFCameraBounds.Instance!.WorldPosition + new Vector2(6, 3));
        Assert.Equal("", Shown);
        Assert.Equal((false, 0), (Preferences.Has("RESET"), WFSaveManager.Instance!.commonData.lastReset));
    }

    /// <summary>It begins anew in one place; the other was open beside it then, or was not.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EveryPlaceIsAsOnItsFirstDayFromThenOn(bool isOpenBeside)
    {
        var begun = MoveDuck("preschool", 0);
        var begunThere = MoveDuck("apartment", 1);
        if (isOpenBeside)
        {
            ForgetElsewhere();
            World.Focus(true);
            stage.Frames(2);
        }
        else
        {
            Visit("preschool", "MainMenu");
            Preferences.SetForAll("music", 2);
            Ask();
            Press(Settings.yesButton!);
            Assert.Equal(2, Preferences.Int("music"));
        }
        stage.WaitUntil(static () => Heard("new-day") != null);
        Assert.Equal("", WFSaveManager.Instance!.roomInformations.lastRoom);
        for (var day = 0; day < 2; day++)
        {
            Visit("preschool", ducks[0], 0);
            Assert.Equal(begun, Thing("duck").WorldPositionX, 0.1f);
            Visit("apartment", ducks[1], 0.75f);
            Assert.Equal(begunThere, Thing("duck").WorldPositionX, 0.1f);
        }
    }

    /// <summary>Tells where it was before.</summary>
    float MoveDuck(string place, int room)
    {
        Visit(place, ducks[room], room * 0.75f);
        var duck = Thing("duck");
        var begun = duck.WorldPositionX;
        Carry(duck, duck.WorldPosition + new Vector2(-1.5f, 0.5f));
        Assert.NotEqual(begun, duck.WorldPositionX, 0.5f);
        return begun;
    }

    /// <summary>What a reset does to the files, done in another window.</summary>
    static void ForgetElsewhere()
    {
        var files = AppFileInterface.FileInterface;
        foreach (var file in files.GetFiles(files.BasePath, null, SearchOption.AllDirectories))
            if (!file.EndsWith("Save.json") && !file.Contains("assetsData")) files.DeleteFile(file);
        files.WriteAllText(WFSaveManager.GeneralPath(), "commonData\n{\"lastReset\":1}");
    }
}
