namespace Wrenfold.Custom;

/// <summary>Makes a drink of the fruit in its cup. Without a lid on the cup it splashes, and each fruit in its own way.</summary>
public sealed class WFCSpaSmoothieMaker : WFBehaviour
{
    const float FillSpeed = 0.3f, SplashTime = 6, FadeTime = 1.2f;

    /// <summary>Each button as it looks at rest and at work; of the second one in reverse.</summary>
    public RObject[] onButtons = [], offButtons = [];
    public WFSocket? socket;

    /// <summary>The splashes, by the number of the fruit.</summary>
    public RObject[] anims = [];

    /// <summary>Lasts as long as a mix.</summary>
    public SoundClip? onSound;

    /// <summary>What stays on the machine for a while.</summary>
    public RObject splash = new();

    readonly OneRun fading;
    WorkRun? blending;
    WFEBottle? cup;

    public WFCSpaSmoothieMaker() => fading = new(this);

    public event Action? OnBlenderDone;

    protected override void Started()
    {
        var sound = new OwnedSound(this, onSound);
        blending = new(this, onSound.Live()?.Seconds ?? 0, on =>
        {
            sound.Set(on);
            ShowButtons(on);
            if (!on) HideSplashes();
        }, Finish);
        ShowButtons(false);
        HideSplashes();
        SetSplash(Color.Clear);
        Taps.Hear(this, Object.First<WFClickableObject>(), Blend);
        SaveCare.Of(this).Settle(() =>
        {
            fading.Stop();
            SetSplash(Color.Clear);
        });
    }

    void Blend()
    {
        if (blending!.IsRunning || socket.Live()?.Object is not { } stand || stand.FirstBelow<WFEBottle>() is not { wfo: { } draggable } bottle) return;
        if (bottle.Object.FirstBelow<WFEDataHolder>() is not { } data || data.Object.First<WFDraggableObject>() is not { } fruit) return;
        cup = bottle;
        var hasCap = bottle.Object.FirstBelow<WFSimpleSensitiveTarget>()?.Object.FirstBelow<WFDraggableObject>() != null;
        // Fruit of other places has no colour for this machine, but it has juice.
        var colour = data.colors == Color.Clear ? data.Object.First<WFEFoodItem>()?.eatParticleColor ?? Color.White : data.colors;
        var kind = data.ints;
        blending.Locks(Object.First<BoxCollider>(), draggable.Physics.DraggableCollider).Start();
        // Only one is mixed at a time. The others fall out, beside the buttons.
        var aside = 0.3f;
        foreach (var other in bottle.Object.AllBelow<WFEDataHolder>())
        {
            if (other.Object.First<WFDraggableObject>() is not { CurrentSocketParent: { } place } held) continue;
            if (held != fruit) held.WorldPositionX -= aside += 0.6f;
            place.DiscardAll();
        }
        fruit.DestroyMe();
        bottle.color = bottle.lastColor = colour;
        if (bottle.controller.Live() is { } water) water.color = colour;
        bottle.FillAll(FillSpeed);
        if (hasCap) return;
        if (anims.Length > 0 && anims[Math.Clamp(kind, 0, anims.Length - 1)].Target is { } drops)
        {
            drops.Active = true;
            drops.First<WFEObjectAnimation>()?.PlayTheAnimation();
        }
        fading.Start(Fade(colour));
    }

    void Finish()
    {
        // The fruit is gone already, so its drink is there, however soon a save ended this.
        if (cup.Live() is { } filled)
        {
            filled.StopFilling();
            filled.Fill(filled.maxScale);
        }
        cup = null;
        if (!WFSharing.beforeSave) OnBlenderDone?.Invoke();
    }

    Steps Fade(Color colour)
    {
        for (var left = SplashTime; left > 0; left -= Clock.FrameTime)
        {
            SetSplash(colour with { A = colour.A * MathF.Min(1, left / FadeTime) });
            yield return Wait.Frame;
        }
        SetSplash(Color.Clear);
    }

    void SetSplash(Color colour)
    {
        if (splash.Target?.First<SpriteDisplay>() is { } stain) stain.Color = colour;
    }

    void HideSplashes()
    {
        foreach (var one in anims)
        {
            if (one.Target is not { } drops) continue;
            if (drops.First<WFEObjectAnimation>() is { } frames) frames.StandStill();
            drops.Active = false;
        }
    }

    void ShowButtons(bool works)
    {
        Show(onButtons, works);
        Show(offButtons, !works);

        static void Show(RObject[] looks, bool second)
        {
            for (var i = 0; i < looks.Length; i++)
                if (looks[i].Target is { } look) look.Active = i == 1 == second;
        }
    }
}
