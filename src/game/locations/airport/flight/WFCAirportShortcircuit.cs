namespace Wrenfold.Custom.Airport;

/// <summary>
/// A wire that breaks at the fifth tap, and now and then by itself. It sparks until a tap mends it. Left alone it sets
/// fire to the cockpit, and that wants the extinguisher first.
/// </summary>
public sealed class WFCAirportShortcircuit : WFBehaviour
{
    const int Taps = 5;

    /// <summary>Seconds until a broken wire burns, and between two times that it breaks by itself.</summary>
    const float UntilFire = 10, Patience = 60;

    public SceneObject? wireFull, wireCut;

    /// <summary>The sparks.</summary>
    public WFEInstantiateParticleSystem? inst;

    readonly OneRun breaking, waiting;
    WFEFire? fireScript;
    int timesClicked;
    bool isFireBurning;

    public WFCAirportShortcircuit() => (breaking, waiting) = (new(this), new(this));

    bool IsCut => wireCut.Live() is { Active: true };

    protected override void Started()
    {
        Core.Taps.Hear(this, Object.FirstBelow<WFClickableObject>(inactiveToo: true), Clicked);
        fireScript = Object.FirstBelow<WFEFire>(inactiveToo: true);
        if (fireScript.Live() is { } fire)
        {
            fire.OnFireStart += FireStarted;
            fire.OnFireEnd += FireExtinguished;
            AtEnd(() =>
            {
                fire.OnFireStart -= FireStarted;
                fire.OnFireEnd -= FireExtinguished;
            });
        }
        // Broken yesterday, it still sparks, but nobody wakes up to a fire.
        inst.Live()?.Set(IsCut);
        _ = new InRoom(this, static room => room == "Cockpit", ChangedRoom);
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    void ChangedRoom(bool shows)
    {
        if (shows) waiting.Start(Waits(Patience));
        else
        {
            waiting.Stop();
            breaking.Stop();
        }
    }

    Steps Waits(float seconds)
    {
        yield return seconds;
        BreakAgain();
    }

    void BreakAgain() => CallEvery(nameof(MaybeLightFire), Patience, Patience);

    void MaybeLightFire() => breaking.Start(Shortcircuited());

    Steps Shortcircuited()
    {
        inst.Live()?.Play();
        CancelCalls();
        Show(cut: true);
        yield return UntilFire;
        if (IsCut) fireScript.Live()?.FireUp();
        BreakAgain();
    }

    void Clicked()
    {
        if (isFireBurning) return;
        if (!IsCut)
        {
            Tweens.PunchAngles(wireFull!, new() { Z = 4 + 2 * timesClicked, Time = 0.5f, Owner = this });
            if (++timesClicked >= Taps) breaking.Start(Shortcircuited());
            return;
        }
        timesClicked = 0;
        Show(cut: false);
        inst.Live()?.Set(false);
    }

    void Show(bool cut) => (wireFull!.Active, wireCut!.Active) = (!cut, cut);

    void FireStarted(object sender) => isFireBurning = true;

    void FireExtinguished(object sender)
    {
        isFireBurning = false;
        breaking.Start(Shortcircuited());
    }
}
