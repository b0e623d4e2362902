namespace Wrenfold.Tests;

public sealed class SaveCareTests : IDisposable
{
    readonly SharedWorld world = new();
    readonly List<string> heard = [];

    public void Dispose() => world.Dispose();

    [Fact]
    public void AThingSettlesBeforeASavePlaysOnAfterItAndShowsItsStateAfterALoad()
    {
        world.Open().stage.Expect("I fail");
        var (one, gone) = (SharedWorld.Put("one", 7, SharedWorld.Hierarchy(), 3), SharedWorld.Put("gone", 8, SharedWorld.Hierarchy(), 5));
        SaveCare.Of(gone).Settle(static () => throw new InvalidOperationException("I am gone"));
        for (var times = 0; times < 2; times++) SaveCare.Of(one).Settle(Fail).Settle(Settle).Resume(Resume).Refresh(Show).Refresh(ShowLate, 0.5f);
        gone.RemoveNow();
        Assert.Equal(["new True"], heard);

        WFSharing.Instance.Load(this);
        world.App!.stage.Wait(1);
        Assert.Equal(["new True", "new False", "late True"], heard);

        heard.Clear();
        SharedWorld.Save();
        Assert.Equal(["settles True", "goes on False"], heard);

        one.RemoveNow();
        heard.Clear();
        SharedWorld.Save();
        WFSharing.Instance.Load(this);
        Assert.Empty(heard);
    }

    static void Fail() => throw new InvalidOperationException("I fail");
    void Settle() => heard.Add($"settles {WFSharing.beforeSave}");
    void Resume() => heard.Add($"goes on {WFSharing.beforeSave}");
    void Show(bool isNew) => heard.Add($"new {isNew}");
    void ShowLate(bool isNew) => heard.Add($"late {isNew}");
}
