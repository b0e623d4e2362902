namespace Wrenfold.Custom.Apartment;

/// <summary>Washes what lies in its drum, as long as the door is shut. Laundry that is put before a shut door opens it.</summary>
public sealed class WFCApartmentWashingMachine : WFBehaviour
{
    const float WashTime = 5;

    public SoundClip? washingSound, dingSound;

    /// <summary>The drum.</summary>
    public WFSocket? clothesSocket;

    /// <summary>Shows while it washes.</summary>
    public WFEObjectAnimation? washingAnim;

    /// <summary>Shut on its first frame.</summary>
    public WFEClickObjectAnimation? doorAnim;

    /// <summary>Starts it.</summary>
    public WFClickableObject? clickable;
    public SceneObject? lightOn, lightOff;

    readonly Hold shutIn = new();
    OwnedSound? aud;
    WorkRun? washing;

    bool IsShut => doorAnim.Live() is { index: 0 };

    protected override void Started()
    {
        if (clothesSocket.Live() is not { } drum) return;
        var doorClickable = doorAnim.Live()?.Object.First<WFClickableObject>();
        aud = new(this, washingSound, loop: true);
        washing = new WorkRun(this, WashTime, Show, () => WFSoundManager.Instance?.Play(dingSound, is3D: true, target: Transform)).Locks(clickable, doorClickable, drum);
        Show(false);
        Taps.Hear(this, clickable, () =>
        {
            if (IsShut && drum.Count > 0) washing.Start();
        });
        Taps.Hear(this, doorClickable, ShutIn);
        WFBehaviour.DelegateDraggable open = (_, _) =>
        {
            if (IsShut) doorAnim.Live()?.PlayAnimation(true);
            ShutIn();
        };
        Sockets.Hear(this, drum, open);
        AtEnd(shutIn.Release);
        ShutIn();
    }

    /// <summary>No finger takes the laundry through the glass.</summary>
    void ShutIn()
    {
        shutIn.Release();
        if (!IsShut) return;
        foreach (var cloth in clothesSocket!.DraggablesList)
            if (cloth.Live()?.Physics.DraggableCollider is { } touched) shutIn.Take(touched);
    }

    void Show(bool washes)
    {
        aud!.Set(washes);
        OneShown.Either(washes, lightOn, lightOff);
        if (washingAnim.Live() is not { } water) return;
        if (washes)
        {
            water.Object.Active = true;
            water.PlayTheAnimation();
            return;
        }
        water.StandStill();
        water.Object.Active = false;
    }
}
