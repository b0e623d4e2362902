namespace Wrenfold.Extensions;

/// <summary>A box of cereal. Held over a bowl it tips and pours until that is full.</summary>
public sealed class WFECereal : WFBehaviour
{
    const float Tilt = 60, FirstDelay = 0.5f, NextDelay = 0.1f;

    static readonly Vector2 beside = new(-0.2f, 0.3f);

    /// <summary>The bowl is full.</summary>
    public event Delegate? OnFinnished;

    /// <summary>Which way it tips.</summary>
    public bool leftPour;

    /// <summary>One piece in the bowl.</summary>
    public Sprite? cerealSprite;

    /// <summary>Makes the stream.</summary>
    public WFEInstantiateParticleSystem? instPs;

    /// <summary>How long a piece falls.</summary>
    public float addItemDelay;
    public SoundClip? fillSound;

    OwnedSound? fillSoundController;
    ParticleEffect? cerealParticle;
    ParticleDisplay? rend;
    WFDraggableObject? wfo;
    WFEBowl? bowl;
    bool actionCalled, canRecieve;

    protected override void Started()
    {
        fillSoundController = new(this, fillSound, loop: true, positional: false);
        cerealParticle = instPs.Live()?.particleSys;
        rend = cerealParticle.Live()?.Object.First<ParticleDisplay>();
        if (!Fill(out wfo)) return;
        Touches.Hear(this, wfo, up: HandleReset);
        Things.Hear(this, wfo, enter: HandleEnter, hold: HandlePour, exit: HandleReset);
        SaveCare.Of(this).Settle(BeforeSaveHandler);
    }

    /// <summary>What has not landed yet never will.</summary>
    void BeforeSaveHandler()
    {
        StopAll();
        HandleReset(this, Vector2.Zero);
    }

    void HandleEnter(object sender, WFSocket socket)
    {
        bowl = socket.Object.FirstAbove<WFEBowl>();
        if (cerealParticle.Live() == null || bowl.Live() is not { } target) return;
        if (target.FoodLevel < 1) CallLater(nameof(PlayFillSound), addItemDelay);
        CallLater(nameof(SwitchRecieve), FirstDelay);
    }

    public void PlayFillSound() => fillSoundController?.Set(true);

    public void SwitchRecieve()
    {
        canRecieve = true;
        CallLater(nameof(SwitchRecieve), NextDelay);
    }

    void HandlePour(object sender, WFSocket socket)
    {
        if (bowl.Live() is not { } target) return;
        if (target.FoodLevel >= 1)
        {
            // As soon as somebody has eaten of it, there is more.
            StandUp();
            if (actionCalled) return;
            actionCalled = true;
            OnFinnished?.Invoke(this);
            return;
        }
        actionCalled = false;
        WorldPosition = socket.WorldPosition + beside + (wfo!.CurrentSocketTag?.offset ?? default);
        if (wfo.Sprites is { } look) look.LocalRotation = leftPour ? Tilt : -Tilt;
        if (!canRecieve) return;
        canRecieve = false;
        StartParticle();
        PlayFillSound();
        Run(IEAddItem(target));
    }

    Steps IEAddItem(WFEBowl myBowl)
    {
        yield return addItemDelay;
        if (bowl == myBowl && myBowl.Live() != null && cerealSprite.Live() is { } piece) myBowl.AddItemAndMat(piece);
    }

    void StartParticle()
    {
        if (cerealParticle.Live() is not { IsEmitting: false } stream) return;
        if (rend.Live() is { } shown) shown.SortingOrder = wfo!.SortingOrder;
        stream.Play();
    }

    void StopParticle() => cerealParticle.Live()?.Stop();

    void HandleReset(object sender, Vector2 position)
    {
        CancelCalls();
        canRecieve = false;
        StandUp();
    }

    /// <summary>Upright again, and silent.</summary>
    void StandUp()
    {
        fillSoundController?.Stop();
        StopParticle();
        if (wfo.Live()?.Sprites is { } look) look.LocalRotation = 0;
    }

    void HandleReset(object sender, WFSocket socket)
    {
        HandleReset(sender, Vector2.Zero);
        bowl = null;
    }
}
