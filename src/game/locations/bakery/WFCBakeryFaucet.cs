namespace Wrenfold.Custom;

/// <summary>A tap whose handle turns with each press. A cup is filled while it is held below, and also when it is left there.</summary>
public sealed class WFCBakeryFaucet : WFInteractive
{
    const float TurnTime = 0.5f, ShowDelay = 0.2f, HideDelay = 2, FadeTime = 0.2f, SlideTime = 2;

    /// <summary>The handle, and its angle when the water runs.</summary>
    public Transform? faucet;
    public float rotation;
    public bool isOn;

    /// <summary>The water below the spout, and its height in both states.</summary>
    public SpriteDisplay? water;
    public float maxY, minY;
    public SoundClip? waterSound, pourSound;
    public WFEInstantiateParticleSystem? psInst;

    /// <summary>Where a cup is filled, and its place in the world while a finger holds it there.</summary>
    public WFSocket? glassSocket;
    public Vector2 glassPosition;

    readonly OneRun fading;
    OwnedSound? running;
    WorkRun? turning;
    CupFiller? filling;

    public WFCBakeryFaucet() => fading = new(this);

    ParticleEffect? Stream => psInst.Live()?.particleSys;

    Color Drink => Stream?.StartColor ?? Color.White;

    protected override void Started()
    {
        running = new(this, waterSound, loop: true);
        var pouring = new OwnedSound(this, pourSound, loop: true);
        turning = new(this, TurnTime, Turn, Turned);
        filling = new(this, glassSocket, null, on =>
        {
            pouring.Set(on);
            if (!on) Jet.EndAt(Stream, BasinHeight);
        });
        SetHandle();
        SetWater();
        Run(isOn);
        SaveCare.Of(this).Settle(() =>
        {
            fading.Stop();
            Glide.Stop(this);
            SetHandle();
            SetWater();
        }).Resume(FillWhatStands).Refresh(_ => FillWhatStands(), ShowDelay);
        Sockets.HearOver(this, glassSocket, hold: GlassSocket_OnDraggableHoldOverMe, exit: GlassSocket_OnDraggableExitOverMe);
        Sockets.Hear(this, glassSocket, (_, _) => FillWhatStands());
    }

    float BasinHeight => water.Live()?.Transform.Parent is { } basin ? basin.Position.Y + maxY : WorldPositionY;

    protected override void OnPointerDown(object sender, Vector2 position) => turning!.Start();

    void Turn(bool moves)
    {
        if (!moves) return;
        if (isOn) Run(false);
        if (faucet.Live() is { } handle) Glide.Angle(this, handle.Object, isOn ? 0 : rotation, TurnTime, Ease.Linear);
    }

    void Turned()
    {
        isOn = !isOn;
        SetHandle();
        if (isOn) Run(true);
        else filling!.Stop();
        fading.Start(WaterFader());
        FillWhatStands();
    }

    void Run(bool on)
    {
        running!.Set(on);
        if (on) Jet.EndAt(Stream, BasinHeight);
        psInst.Live()?.Set(on);
    }

    void SetHandle()
    {
        if (faucet.Live() is { } handle) handle.LocalAngles = new(0, 0, isOn ? rotation : 0);
    }

    void SetWater()
    {
        if (water.Live() is not { } shown) return;
        shown.Color = shown.Color with { A = isOn ? 1 : 0 };
        shown.Transform.LocalPosition = shown.Transform.LocalPosition with { Y = isOn ? maxY : minY };
    }

    /// <summary>It stays for a while after the handle is closed.</summary>
    Steps WaterFader()
    {
        yield return isOn ? ShowDelay : HideDelay;
        if (water.Live() is not { Object: var shown }) yield break;
        Glide.Alpha(this, shown, isOn ? 1 : 0, FadeTime, Ease.Linear);
        yield return FadeTime;
        Glide.LocalPlace(this, shown, new(shown.Transform.LocalPosition.X, isOn ? maxY : minY), SlideTime, Ease.Linear);
    }

    void GlassSocket_OnDraggableHoldOverMe(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (!isOn || draggable.Object.First<WFECup>() is not { } cup) return;
        draggable.WorldPosition = glassPosition;
        Fill(cup);
    }

    /// <summary>A finger that lets go there leaves as well, but not the cup.</summary>
    void GlassSocket_OnDraggableExitOverMe(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (draggable.CurrentSocketParent != glassSocket || draggable.IsMoving) filling!.Stop();
    }

    void FillWhatStands()
    {
        if (isOn && filling!.Cup is WFECup cup) Fill(cup);
    }

    void Fill(WFECup cup)
    {
        if (!filling!.IsPouring && !cup.IsFilled) filling.PourInto(cup, Drink, () => Jet.EndAt(Stream, cup.SurfaceHeight));
    }
}
