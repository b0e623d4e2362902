namespace Wrenfold.Engine;

/// <summary>What a probe met. Without a hit the collider is missing and the point is (0, 0).</summary>
public readonly record struct Hit(Collider? Collider, Vector2 Point, Vector2 Normal, float Distance)
{
    /// <summary>The depth of the thing that was met; of equally distant ones the nearer to the eye comes first.</summary>
    public float Depth { get; } = Collider?.Transform.Position.Z ?? 0;

    public bool IsHit => Collider != null;

    public SceneObject? Object => Collider?.Object;

    public PhysicsBody? Body => Collider?.Body;

    internal static int Compare(Hit a, Hit b)
    {
        var order = a.Distance.CompareTo(b.Distance);
        if (order == 0) order = a.Depth.CompareTo(b.Depth);
        return order != 0 ? order : a.Collider!.InstanceNumber.CompareTo(b.Collider!.InstanceNumber);
    }
}
