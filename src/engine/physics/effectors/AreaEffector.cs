namespace Wrenfold.Engine;

public enum ForceTarget { Body, Collider }

/// <summary>Settings of a field of force. They are kept, and nothing acts on them.</summary>
public sealed class AreaEffector : Behaviour
{
    [Stored] public bool UseColliderMask { get; set; } = true;
    [Stored] public bool UseGlobalAngle { get; set; }
    [Stored] public float ForceAngle { get; set; }
    [Stored] public float ForceMagnitude { get; set; }
    [Stored] public float ForceVariation { get; set; }
    [Stored] public ForceTarget ForceTarget { get; set; }
    [Stored] public float Drag { get; set; }
    [Stored] public float TurningDrag { get; set; }
}
