namespace Wrenfold.Custom.Airport;

/// <summary>
/// An arch that looks through whoever stands in it, twice down and up. It sounds once, and its red lamps blink as long as
/// it finds something that is not allowed.
/// </summary>
public sealed class WFCAirportPeopleScanner : Behaviour
{
    const int Sweeps = 4;
    const float SweepTime = 1.5f, BlinkTime = 0.5f;

    public List<string> forbiddenNames = [];

    /// <summary>The bright line, and the window in which bones are seen. Both are hidden between scans.</summary>
    public SceneObject? xrayToMove, xrayBGToMove;
    public WFSocket? socket;

    /// <summary>In the world.</summary>
    public Vector3 moveToDown, moveToUp;
    public SceneObject? redLight, redLightDoor;
    public WFCMallSoundManager? scanningSound;
    public SoundClip? goodAudio, badAudio;

    /// <summary>What is seen in the window of adults, teenagers and children. Babies look like small children.</summary>
    public SceneObject[] bones = [];

    readonly OneRun scan;
    OwnedSound? goodAud, badAud;
    bool lightIsOn;

    public WFCAirportPeopleScanner() => scan = new(this);

    protected override void Started()
    {
        (goodAud, badAud) = (new(this, goodAudio), new(this, badAudio));
        Rest();
        Sockets.Hear(this, socket, SocketReceive, SocketRemove);
    }

    void SocketReceive(object sender, WFDraggableObject character) => scan.Start(Scan(character));

    void SocketRemove(object sender, WFDraggableObject character)
    {
        scan.Stop();
        CancelCalls();
        scanningSound.Live()?.Stop(0);
        Rest();
    }

    void Rest()
    {
        ShowBars(false);
        ShowRed(false);
    }

    Steps Scan(WFDraggableObject character)
    {
        scanningSound.Live()?.Play(0);
        ShowBones(character);
        Put(moveToUp);
        ShowBars(true);
        for (var sweep = 0; sweep < Sweeps; sweep++)
        {
            var goal = sweep % 2 == 0 ? moveToDown : moveToUp;
            foreach (var bar in (SceneObject[])[xrayToMove!, xrayBGToMove!]) Tweens.MoveTo(bar, new() { Y = goal.Y, Time = SweepTime, Ease = Ease.Linear, Owner = this });
            yield return SweepTime;
            Put(goal);
            TestTheCharacter(character, isFirst: sweep == 0);
        }
        scanningSound.Live()?.Stop(0);
        CancelCalls();
        ShowBars(false);
    }

    void TestTheCharacter(WFDraggableObject character, bool isFirst)
    {
        var isBad = Luggage.IsAnyForbidden(character.Object.AllBelow<WFDraggableObject>(), forbiddenNames);
        if (isFirst) (isBad ? badAud : goodAud)?.Play();
        CancelCalls();
        if (isBad) CallEvery(nameof(BlinkLight), 0, BlinkTime);
    }

    void BlinkLight() => ShowRed(!lightIsOn);

    void ShowRed(bool on)
    {
        lightIsOn = on;
        if (redLight.Live() is { } lamp) lamp.Active = on;
        if (redLightDoor.Live() is { } door) door.Active = on;
    }

    void ShowBones(WFDraggableObject character)
    {
        var kind = Math.Min((int)(character.Object.First<WFECharacterController>()?.bodyType ?? 0), bones.Length - 1);
        for (var i = 0; i < bones.Length; i++) bones[i].Active = i == kind;
    }

    void ShowBars(bool on)
    {
        xrayToMove!.Active = xrayBGToMove!.Active = on;
        if (on) return;
        foreach (var picture in bones) picture.Active = false;
    }

    void Put(Vector3 place)
    {
        foreach (var bar in (SceneObject[])[xrayToMove!, xrayBGToMove!]) bar.Transform.Position = bar.Transform.Position with { Y = place.Y };
    }
}
