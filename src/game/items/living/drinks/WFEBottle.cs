/*
 * Lets a held bottle pour into the vessel below it. OnPointerHold looks for a mouth, and once the
 * bottle has stayed over the same one for half a second it starts YPour, which leans, streams and
 * moves the liquid in portions. YPour ends in YRotateBack when either side is done, while
 * StopDrink breaks it off when the finger lifts or the target changes. Rest sets the bottle
 * upright without movement. The flag pouring covers the lean, the stream and the swing back after
 * a finished pour.
 */
namespace Wrenfold.Extensions;

/// <summary>
/// Held over a glass or a bowl, it hangs there, leans over and pours until the one is empty or the other full; also when
/// another finger carries the glass about.
/// </summary>
public class WFEBottle : Vessel
{
    const float Patience = 0.5f, Haste = 5, StepTime = 0.2f;

    /// <summary>
    /// Shared by the bottles, so what it holds is good only within one call of MouthBelow.
    /// </summary>
    static readonly List<Hit> hits = [];

    public WFEInstantiateParticleSystem? particle;

    /// <summary>The stream.</summary>
    [Unsaved] public ParticleEffect? waterParticle;

    /// <summary>However much is poured, as much is left.</summary>
    public bool infinite;

    /// <summary>The point about which it leans.</summary>
    public Vector2 bottleEnd;
    public SoundClip? pourSound;

    /// <summary>It stays in the hand and pours where its stream lands, which a mark shows.</summary>
    public bool useRaycast;
    public SpriteDisplay? targetPoint;
    public Vector2 wateringPoint;

    /// <summary>The mouths that it pours into.</summary>
    public WFSocketTag containersSocket = new();
    public WFTagsDefinitions.SensitiveType bowlSocket = new(), glassSocket = new();

    [Unsaved] public Action? onConsumed;

    readonly OneRun righting;
    OwnedSound? sound;
    WFELiquidItem? wateritem;
    WFSocket? lastSocket;
    Vector2 hook;
    /// <summary>
    /// Time is how long the bottle has been over lastSocket; grip runs from 0 in the finger to 1 at
    /// the mouth.
    /// </summary>
    float time, grip;
    bool pouring;

    public WFEBottle() => righting = new(this);

    public Vector2 WateringPoint => WorldPosition + wateringPoint;

    protected override void Started()
    {
        waterParticle = particle.Live()?.particleSys;
        sound = new(this, pourSound, loop: true);
        // A mark, where there is one, overrides the point that was set.
        if (targetPoint.Live() is { } mark) wateringPoint = mark.Transform.LocalPosition.Flat();
        base.Started();
        SaveCare.Of(this).Settle(Rest);
    }

    protected override void SwitchedOff() => Rest();

    protected override void OnPointerDown(object sender, Vector2 position) => ShowMark(true);

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        ShowMark(false);
        StopDrink();
        (lastSocket, grip) = (null, 0);
    }

    void ShowMark(bool shown)
    {
        if (targetPoint.Live() is { } mark) mark.Enabled = shown;
    }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        var socket = MouthBelow();
        // Another mouth starts the wait at zero. OnPointerUp forgets the last one, so a new touch
        // waits anew too.
        time = socket == lastSocket ? time + Clock.FrameTime : 0;
        lastSocket = socket;
        // With canPour off there is no item, which also ends a pour under way just below.
        var item = canPour ? socket?.DraggableParent?.Object.First<WFELiquidItem>() : null;
        if (pouring && item != wateritem) StopDrink();
        var flows = item != null && Flows(item);
        if (flows && !pouring && time >= Patience)
        {
            // StopDrink clears pouring while the bottle still swings up, so that swing may be
            // running and would turn the picture against YPour.
            righting.Stop();
            wateritem = item;
            flow.Start(YPour(item!));
        }
        if (useRaycast) return;
        // It hangs there during the wait already, and stays until it is upright again after the
        // last drop.
        HangAt(flows || pouring ? socket : null);
        // A glass carried by another finger is drawn in front of the bottle.
        if (pouring && wateritem.Live()?.wfo is { IsMoving: true } glass) wfo!.SortingOrder = glass.SortingOrder - 1;
    }

    WFSocket? MouthBelow()
    {
        if (wfo!.CurrentSocketParent is { } socket && CheckSocket(socket)) return socket;
        if (!useRaycast) return null;
        // A bottle that stays in the hand need not be in a socket, so the mouth is sought under
        // its watering point.
        Probe.Point(hits, WateringPoint, PhysicsLayer.RegionMask);
        foreach (var hit in hits)
            if (hit.Object!.First<WFSocket>() is { } below && below.HasTag(containersSocket.socketTag)) return below;
        return null;
    }

    bool CheckSocket(WFSocket socket) => socket.HasTag(glassSocket) || socket.HasTag(bowlSocket);

    bool Flows(WFELiquidItem item) => !IsEmpty && item.Live() is { IsFilled: false };

    /// <summary>It glides out of the finger to the mouth of a glass, and back.</summary>
    void HangAt(WFSocket? mouth)
    {
        // At 5 per second the whole way takes 0.2 seconds.
        grip = Maths.StepTo(grip, mouth == null ? 0 : 1, Haste * Clock.FrameTime);
        // Without a mouth the last hook is kept, so the way back starts from there.
        if (mouth != null) hook = mouth.WorldPosition + (wfo!.CurrentSocketTag?.offset ?? default);
        if (grip > 0) WorldPosition = Maths.Blend(WorldPosition, hook, grip);
    }

    Steps YPour(WFELiquidItem item)
    {
        pouring = true;
        if (item.waterCollider.Live() is { } surface) surface.Enabled = false;
        var start = Maths.Blend(endTilt, startTilt, scale);
        // Leans over in 0.2 seconds, and breaks off if either side is done meanwhile.
        for (var share = 0f; share < 1 && Flows(item);)
        {
            share = Math.Min(1, share + Haste * Clock.FrameTime);
            Lean(start * share);
            yield return Wait.Frame;
        }
        // The lean may have ended because nothing can flow any more; then no stream or sound
        // begins.
        if (Flows(item))
        {
            Jet.Begin(waterParticle, color);
            sound?.Play();
        }
        for (var due = 0f; Flows(item); due -= Clock.FrameTime)
        {
            if (due <= 0)
            {
                // Adding the step rather than setting it keeps the overrun: a frame that comes
                // 0.01 late leaves 0.19 to wait, so it stays at five portions a second.
                due += StepTime;
                Pour(item.pourSpeed);
                // The glass gains twice what the bottle gives: at a pourSpeed of 0.05, one loses
                // 0.05 and the other is offered 0.1.
                item.Fill(2 * item.pourSpeed, color);
            }
            Lean(Maths.Blend(endTilt, start, scale));
            Jet.EndAt(waterParticle, item.SurfaceHeight);
            yield return Wait.Frame;
        }
        righting.Start(YRotateBack());
    }

    void Lean(float angle) => wfo!.Sprites?.RotateAround(WorldPosition + bottleEnd, angle);

    Steps YRotateBack()
    {
        StopStream();
        if (wfo!.Sprites is { } look) yield return Wait.Inner(look.StandUp(Haste));
        // Only now can OnPointerHold start another pour after one that ended by itself.
        pouring = false;
    }

    void StopStream()
    {
        waterParticle.Live()?.Stop();
        sound?.Stop();
    }

    void StopDrink()
    {
        if (!pouring) return;
        // Stopped first, or YPour would go on leaning the bottle that is being set up.
        flow.Stop();
        pouring = false;
        wateritem = null;
        righting.Start(YRotateBack());
    }

    /// <summary>Upright at once.</summary>
    void Rest()
    {
        // Both are asked, since after StopDrink the bottle still swings although pouring is false.
        if (!pouring && !righting.IsRunning) return;
        flow.Stop();
        righting.Stop();
        pouring = false;
        StopStream();
        // Leaning about bottleEnd also shifts the picture, so its place is reset with its angle.
        if (wfo!.Sprites is { } look) (look.LocalRotation, look.LocalPosition) = (0, default);
    }

    public override void Untilt()
    {
        // Needed besides Rest, which returns early after a plain Tilt because that does not set
        // pouring.
        base.Untilt();
        Rest();
    }

    /// <summary>
    /// An infinite bottle is not lowered, so pouring does not reach RunDry or onConsumed.
    /// </summary>
    public override bool Pour(float speed) => infinite || base.Pour(speed);

    protected override void RunDry()
    {
        onConsumed?.Invoke();
        base.RunDry();
    }
}
