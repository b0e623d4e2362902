namespace Wrenfold.Engine;

/// <summary>Settings of a moving belt. They are kept, and nothing acts on them.</summary>
public sealed class SurfaceEffector : Behaviour
{
    [Stored] public bool UseColliderMask { get; set; } = true;
    [Stored] public int ColliderMask { get; set; } = -1;
    [Stored] public float Speed { get; set; } = 1;
    [Stored] public float SpeedVariation { get; set; }
    [Stored] public float ForceScale { get; set; } = 0.1f;
    [Stored] public bool UseContactForce { get; set; }
    [Stored] public bool UseFriction { get; set; } = true;
    [Stored] public bool UseBounce { get; set; } = true;
}
