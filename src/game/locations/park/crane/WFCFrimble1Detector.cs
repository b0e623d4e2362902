namespace Wrenfold.Custom;

/// <summary>Feels what runs into it, and what touches it now.</summary>
public sealed class WFCFrimble1Detector : WFBehaviour
{
    public delegate void OnCollisionEnter2DEvent(object sender, Contact collision);

    public event OnCollisionEnter2DEvent? onCollisionEnter2D;

    /// <summary>Seconds until it tells of a collision.</summary>
    public float eventsDelay;

    /// <summary>They pass through it.</summary>
    public Collider[] ignoreColliders2D = [];

    /// <summary>The layers of what counts as touching.</summary>
    public LayerBits touchContactFilter = LayerBits.All;

    /// <summary>Kept for saves.</summary>
    public LayerBits overlapContactFilter = LayerBits.All;

    public Collider? Collider2D { get; private set; }

    protected override void Created() => Collider2D = Object.First<Collider>();

    /// <summary>Later than all colliders are there.</summary>
    protected override void Started()
    {
        foreach (var other in ignoreColliders2D)
            if (other.Live() != null) Collider2D.Live()?.Ignore(other);
    }

    protected override void ContactBegan(Contact contact) => Run(Report(contact));

    Steps Report(Contact contact)
    {
        if (eventsDelay > 0) yield return eventsDelay;
        onCollisionEnter2D?.Invoke(this, contact);
    }

    public bool IsTouching() => Collider2D.Live()?.Touches(touchContactFilter) == true;
}
