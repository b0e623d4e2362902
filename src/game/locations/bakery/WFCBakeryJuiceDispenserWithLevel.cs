namespace Wrenfold.Custom;

/// <summary>
/// A button for each juice, and a tank that shows how much is left. It fills itself up again when a cup is taken, so that
/// there is always enough.
/// </summary>
public sealed class WFCBakeryJuiceDispenserWithLevel : WFBehaviour
{
    const float Portion = 0.02f, NearlyEmpty = 0.21f, NearlyFull = 0.96f, Refill = 0.1f, RefillPause = 0.2f;

    [Record]
    public sealed class WaterButton
    {
        public WFClickableObject? button;
        public Color color;
    }

    public List<WaterButton> buttons = [];

    /// <summary>Where the cup stands.</summary>
    public WFSocket? socket;

    /// <summary>The juice in the tank. Its height shows how much there is.</summary>
    public SpriteDisplay? juiceLevel;
    public SoundClip? onSound, offSound, loopSound;
    public WFEInstantiateParticleSystem? particleInstantiate;

    readonly OneRun topping;
    OwnedSound? start, running;
    CupFiller? tap;

    /// <summary>The number of the button whose juice runs, or -1.</summary>
    int pouring = -1;

    public WFCBakeryJuiceDispenserWithLevel() => topping = new(this);

    public bool isPlaying => tap is { IsPouring: true };

    float Level
    {
        get => juiceLevel.Live()?.Transform.LocalScale.Y ?? 1;
        set
        {
            if (juiceLevel.Live() is { } juice) juice.Transform.LocalScale = new(1, value, 1);
        }
    }

    protected override void Started()
    {
        (start, running) = (new(this, onSound), new(this, loopSound, loop: true));
        tap = new(this, socket, particleInstantiate, Show);
        for (var one = 0; one < buttons.Count; one++)
        {
            var number = one;
            Taps.Hear(this, buttons[one].button, () => Press(number));
        }
        SaveCare.Of(this).Settle(() =>
        {
            if (!topping.IsRunning) return;
            topping.Stop();
            Level = 1;
        });
        Sockets.Hear(this, socket, HandleRecieve, HandleRemove);
    }

    void Press(int number)
    {
        var isSame = number == pouring;
        tap!.Stop();
        if (isSame || tap.Cup is { IsFilled: true }) return;
        if (tap.Cup == null)
        {
            PlayEnd();
            return;
        }
        pouring = number;
        var color = buttons[number].color;
        if (juiceLevel.Live() is { } juice) juice.Color = color;
        tap.Pour(color, () => Level = MathF.Max(0, Level - Portion));
    }

    void Show(bool runs)
    {
        running!.Set(runs);
        if (runs)
        {
            start!.Set(true);
            return;
        }
        pouring = -1;
        PlayEnd();
    }

    void PlayEnd()
    {
        if (!WFSharing.beforeSave) WFSoundManager.Instance?.Play(offSound, is3D: true, target: Transform);
    }

    void HandleRecieve(object sender, WFDraggableObject cup) => topping.Stop();

    void HandleRemove(object sender, WFDraggableObject cup)
    {
        if (Level <= NearlyEmpty) topping.Start(FillDispenser());
    }

    Steps FillDispenser()
    {
        while (Level < NearlyFull)
        {
            Level += Refill;
            yield return RefillPause;
        }
        Level = 1;
    }
}
