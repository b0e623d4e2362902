namespace Wrenfold.Custom.FarmHouse;

/// <summary>
/// Hatches three eggs below a lid while its display counts down. Green starts it, red gives the eggs back. Left alone over
/// night it begins anew.
/// </summary>
public sealed class WFCFarmHouseIncubator : WFBehaviour
{
    const int Seconds = 20;

    public RComponent rTextMesh = new();

    /// <summary>Opens and closes at a press, and knows whether it "isDown".</summary>
    public ContentMachine? lid;
    public WFClickableObject? greenButton, redButton;
    public bool isOn;
    public WFClickSpawner? spawner1, spawner2, spawner3;
    public RObject rsocket1 = new(), rsocket2 = new(), rsocket3 = new();
    public SoundClip? loopSound, hatchSound;

    readonly WorkLock work;

    /// <summary>On the game manager: it hatches on while nobody looks.</summary>
    readonly OneRun run;
    WFSocket[] sockets = [];
    OwnedSound? humming;

    public WFCFarmHouseIncubator() => (work, run) = (new(this), new(WFGameManager.Instance!));

    bool IsDown => lid.Live()?.Find<SwitchVariable>("isDown")?.Value == true;

    protected override void Started()
    {
        humming = new(this, loopSound, loop: true);
        Taps.Hear(this, greenButton, GreenButton_OnPointerDown);
        Taps.Hear(this, redButton, RedButton_OnPointerDown);
        AtEnd(Rest);
        RefWait.When(this, Join, rTextMesh, rsocket1, rsocket2, rsocket3);
    }

    void Join()
    {
        sockets = [rsocket1.Target!.First<WFSocket>()!, rsocket2.Target!.First<WFSocket>()!, rsocket3.Target!.First<WFSocket>()!];
        if (isOn) Begin();
        else Show(0);
    }

    void GreenButton_OnPointerDown()
    {
        if (isOn || !Array.Exists(sockets, static socket => socket.FirstChild.Live() != null)) return;
        isOn = true;
        Begin();
    }

    void RedButton_OnPointerDown()
    {
        if (isOn) Stop();
    }

    void Begin()
    {
        Rest();
        run.Start(StartIncubator());
    }

    Steps StartIncubator()
    {
        humming?.Play();
        foreach (var socket in sockets) work.Take(socket.Collider, socket.FirstChild.Live()?.Physics.DraggableCollider);
        if (!IsDown) lid.Live()?.Send("OnPointerDown");
        foreach (var cover in lid.Live()?.Object.AllBelow<Collider>(inactiveToo: true) ?? []) work.Take(cover);
        for (var left = Seconds; left >= 0; left--)
        {
            yield return 1;
            Show(left);
        }
        Hatch();
    }

    /// <summary>An egg for which there is no chick stays an egg.</summary>
    void Hatch()
    {
        var spawners = (ReadOnlySpan<WFClickSpawner?>)[spawner3, spawner2, spawner1];
        for (var i = 0; i < sockets.Length; i++)
        {
            if (sockets[i].FirstChild.Live() is not { } egg || spawners[i].Live() is not { } nest || !nest.GenerateNewItemOffsetedAndDrop(0, 0)) continue;
            ComeOutBesideOthers(nest.SpawnedDraggable!);
            WFSoundManager.Instance?.Play(hatchSound, is3D: true, target: Transform);
            egg.DestroyMe();
        }
        Stop();
    }

    /// <summary>Or those of the last brood would hide behind these.</summary>
    static void ComeOutBesideOthers(WFDraggableObject chick)
    {
        const float shoulder = 0.25f;
        while (WFDraggableObject.all.Exists(other => other != chick && other.IsLoose && MathF.Abs(other.WorldPositionX - chick.WorldPositionX) < shoulder))
            chick.WorldPositionX += shoulder;
    }

    void Stop()
    {
        isOn = false;
        Rest();
        Show(0);
        if (IsDown) lid.Live()?.Send("OnPointerDown");
    }

    void Rest()
    {
        humming?.Stop();
        work.Release();
        run.Stop();
    }

    void Show(int seconds)
    {
        if (rTextMesh.GetTarget<WorldText>() is { } display) display.Text = $"00:{seconds:00}";
    }
}
