namespace Wrenfold.Extensions;

/// <summary>Leaves drops on the floor under its head.</summary>
public sealed class WFEMop : WFInteractive
{
    const string Sound = "mopsound";

    public Color waterColor;

    /// <summary>The drops, at its head.</summary>
    public WFEInstantiateParticleSystem? particle;

    OwnedSound? aud;

    ParticleEffect? Drops => particle.Live()?.particleSys.Live();

    protected override void Started()
    {
        if (WFSoundManager.Instance is { } sounds && Array.Find(sounds.giftSounds, static row => row.name.Equals(Sound, StringComparison.OrdinalIgnoreCase)) is { } row) aud = new(this, row.audio);
        if (Drops is { } drops) drops.StartColor = waterColor;
    }

    protected override void OnPointerDown(object sender, Vector2 position) => ComeForward(true);

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        if (Drops is not { } drops || !Probe.Point(drops.Transform.Position.Flat(), PhysicsLayer.FloorMask).IsHit)
        {
            StopSound();
            return;
        }
        drops.Emit(1);
        PlaySound();
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        ComeForward(false);
        StopSound();
    }

    /// <summary>Held, it hangs before everything, but its drops lie on the floor.</summary>
    void ComeForward(bool held)
    {
        if (GetObject<WFDraggableObject>() is not { } mop) return;
        mop.SortingGroup.Enabled = !held;
        if (mop.Sprites?.MainSprite is { } picture) picture.SortingLayer = held ? SortingLayer.S_DRAGGABLE : SortingLayer.S_INTERACTIVE;
    }

    public void PlaySound() => aud?.Set(true);

    public void StopSound() => aud?.Stop();
}
