namespace Wrenfold.Custom.Hospital;

/// <summary>Switched on, it blows up each flat balloon that is put into it and lets it go. The machine beside it hears "True" and "False" while it blows.</summary>
public sealed class WFCBlowBalloon : WFBehaviour
{
    const float Speed = 1.1f, Lift = 0.08f;

    public WFClickableObject? button;
    public WFSocket? socket;
    public SoundClip? sound;
    [Unsaved] public bool isOn;

    readonly WorkLock blowing;
    OwnedSound? breath;

    public WFCBlowBalloon() => blowing = new(this);

    protected override void Started()
    {
        breath = new(this, sound, loop: true);
        Taps.Hear(this, button, HandleClick);
        if (socket.Live() is not { } place) return;
        SocketFilter.Refuse(this, place, static thing => !WFCHospitalBalloon.IsFlatOne(thing));
        Sockets.Hear(this, place, (_, _) => BlowBalloon());
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    void HandleClick()
    {
        isOn = !isOn;
        BlowBalloon();
    }

    void BlowBalloon()
    {
        if (!isOn || blowing.Busy || socket.Live()?.FirstChild is not { } thing || thing.Object.First<WFCHospitalBalloon>() is not { IsFlat: true } balloon) return;
        blowing.Take(socket, thing);
        breath?.Set(true);
        Object.First<ContentMachine>()?.Send("True");
        Glide.Value(this, balloon.fullness, 1, share =>
        {
            if (balloon.Live() != null) balloon.Blow(share);
        }, 1 / Speed, Ease.Linear, then: () => Finish(balloon));
    }

    void Finish(WFCHospitalBalloon balloon)
    {
        blowing.Release();
        breath?.Stop();
        Object.First<ContentMachine>()?.Send("False");
        if (balloon.Live() == null) return;
        balloon.SetFree(Lift);
        foreach (var machine in balloon.Object.All<ContentMachine>()) machine.Send("isTrigger");
        socket.Live()?.DiscardAll();
    }
}
