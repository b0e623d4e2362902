namespace Wrenfold.Custom.Airport;

/// <summary>The sounds of stairs that stand still.</summary>
public sealed class WFCAirportEscalatorSound : WFBehaviour
{
    public SoundClip? escalatorLoopSound, escalatorStopSound;
    [Unsaved] public WFSocket? escalatorSockets;
}
