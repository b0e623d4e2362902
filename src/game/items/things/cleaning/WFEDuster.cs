using Wrenfold.Custom.Hotel;

namespace Wrenfold.Extensions;

/// <summary>Wiggles over dust and, held there for a while, wipes it away.</summary>
public sealed class WFEDuster : WFInteractive
{
    const float WipeTime = 1.5f, WigglesPerSecond = 2.2f, Swing = 16;

    /// <summary>The picture while it is carried. Its first child marks the tip of the feathers.</summary>
    public SpriteDisplay? holdSprite;
    public SpriteDisplay? restSprite;
    public SoundClip? dustSound;

    /// <summary>Where its foot is when it lies.</summary>
    public Vector2 offset;

    readonly OneRun wiggling;
    WFDraggableObject dho;
    WFEInstantiateParticleSystem? ipart;
    ParticleEffect? part;
    OwnedSound? aud;
    bool canDust;

    public WFEDuster() => wiggling = new(this);

    protected override void Started()
    {
        dho = GetObject<WFDraggableObject>()!;
        ipart = Object.FirstBelow<WFEInstantiateParticleSystem>();
        aud = new(this, dustSound, loop: true);
        dho.OnEndResetRotation += HandleRotate;
        AtEnd(() => dho.OnEndResetRotation -= HandleRotate);
        ShowHeld(dho.IsMoving);
    }

    void HandleRotate(object sender)
    {
        if (dho.Physics.SupportCollider is { } foot) foot.Offset = offset;
    }

    void ShowHeld(bool held) => OneShown.Either(!held, restSprite, holdSprite);

    protected override void OnPointerDown(object sender, Vector2 position) => ShowHeld(true);

    protected override void OnRemovedFromSocket(object sender, WFSocket socket) => dho.StandUpInHand(socket);

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        ShowHeld(false);
        StopDusting();
        HandleRotate(this);
    }

    protected override void OnOverHoverEnter(object sender, WFHovering hover)
    {
        if (hover.Object.First<WFEDust>() is not { } dust) return;
        canDust = true;
        part = ipart.Live()?.particleSys.Live() ?? dust.dustParticle.Live();
        part.Live()?.Stop();
        part.Live()?.Play();
        wiggling.Start(YDust());
        aud?.Set(true);
    }

    Steps YDust()
    {
        for (var phase = 0f; canDust; phase = (phase + Clock.FrameTime * WigglesPerSecond * MathF.Tau) % MathF.Tau)
        {
            Turn(Maths.BlendAngle(-Swing, Swing, MathF.Abs(MathF.Cos(phase))));
            yield return Wait.Frame;
        }
    }

    protected override void OnOverHoverDrag(object sender, WFHovering hover)
    {
        if (hover.Object.First<WFEDust>()?.dustParticle.Live() is not { } cloud || holdSprite.Live()?.Transform.Children is not [var tip, ..]) return;
        cloud.Transform.Position = tip.Position;
    }

    protected override void OnOverHoverHold(object sender, WFHovering hover)
    {
        if (dho.TimeHoverSocket > WipeTime) hover.Object.First<WFEDust>()?.Dust();
    }

    protected override void OnOverHoverExit(object sender, WFHovering hover) => StopDusting();

    protected override void OnOverSocketExit(object sender, WFSocket socket) => StopDusting();

    void StopDusting()
    {
        canDust = false;
        wiggling.Stop();
        Turn(0);
        part.Live()?.Stop();
        aud?.Stop();
    }

    void Turn(float angle)
    {
        if (holdSprite.Live() is { } carried) carried.Transform.LocalAngles = new(0, 0, angle);
    }
}
