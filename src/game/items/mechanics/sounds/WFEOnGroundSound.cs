namespace Wrenfold.Extensions;

/// <summary>A ball: it sounds wherever it hits something, and otherwise in a net.</summary>
public sealed class WFEOnGroundSound : WFInteractive
{
    static readonly int Net = Layers.Number("Net");

    public SoundClip? ballHittingGround, ballInNet;

    protected override LayerBits TriggerLayersHeard => new(Layers.Mask("Net"));

    protected override void ContactBegan(Contact contact) => Play(contact.Other);

    /// <summary>It falls through most nets.</summary>
    protected override void TriggerBegan(Collider other) => Play(other);

    void Play(Collider hit) => WFSoundManager.Instance?.Play(hit.Object.Layer == Net ? ballInNet : ballHittingGround, is3D: true, target: Transform);
}
