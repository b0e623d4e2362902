using LibraryJoint = nkast.Aether.Physics2D.Dynamics.Joints.Joint;

namespace Wrenfold.Engine;

/// <summary>Ties the body of its object to something. It is removed when it is torn by more than it can bear.</summary>
[Requires(typeof(PhysicsBody))]
public abstract class Joint : Behaviour
{
    /// <summary>From here on a joint never breaks.</summary>
    const float Unbreakable = 2_000_000;

    static readonly List<Joint> all = [];

    LibraryJoint? tie;
    bool isStale = true, isAsNew = true;

    [Stored] public float BreakForce { get; set; } = float.PositiveInfinity;
    [Stored] public float BreakTorque { get; set; } = float.PositiveInfinity;

    /// <summary>
    /// What it has measured between the two counts for good, also when its object was hidden or saved since. Only when it is
    /// tied elsewhere it measures anew.
    /// </summary>
    public bool HasMeasured { get; set; }

    /// <summary>The body that it is tied to; none for a point of the world.</summary>
    private protected virtual PhysicsBody? Partner => null;

    private protected PhysicsBody? Own => Object.First<PhysicsBody>();

    /// <summary>Takes what the two have between them before they are tied for the first time.</summary>
    private protected virtual void Measure() { }

    /// <summary>Makes the tie between two bodies that both are in motion's hands.</summary>
    private protected abstract LibraryJoint Tie(Mover own, Mover? partner);

    /// <summary>Brings the settings that can change while tied up to date.</summary>
    private protected abstract void Adjust(LibraryJoint tie);

    /// <summary>A setting has changed; the tie stays.</summary>
    private protected void Adjusted() => isStale = true;

    /// <summary>It is tied elsewhere now.</summary>
    private protected void Retied()
    {
        isStale = isAsNew = true;
        HasMeasured = false;
    }

    protected internal override void SwitchedOn()
    {
        all.Add(this);
        isStale = isAsNew = true;
    }

    protected internal override void SwitchedOff()
    {
        all.Remove(this);
        Untie();
    }

    internal static void TakeNews()
    {
        foreach (var joint in all)
            if (joint.isStale) joint.Read();
    }

    /// <summary>A body goes, and with it all that was tied to it.</summary>
    internal static void Forget(PhysicsBody body)
    {
        foreach (var joint in all)
            if (joint.Own == body || joint.Partner == body) joint.Untie();
    }

    internal static void BreakThoseTorn()
    {
        for (var i = all.Count - 1; i >= 0; i--)
        {
            var joint = all[i];
            if (joint.tie == null || joint.BreakForce >= Unbreakable && joint.BreakTorque >= Unbreakable) continue;
            var force = joint.tie.GetReactionForce(1 / Physics.StepTime).Length();
            if (force > joint.BreakForce || Math.Abs(joint.tie.GetReactionTorque(1 / Physics.StepTime)) > joint.BreakTorque) joint.RemoveNow();
        }
    }

    void Read()
    {
        if (isAsNew) Untie();
        if (tie == null)
        {
            // Whoever is not in motion's hands yet will be: the joint waits for it.
            if (Own?.Mover is not { IsIn: true } own || Partner is { Mover: not { IsIn: true } }) return;
            if (!HasMeasured) Measure();
            HasMeasured = true;
            tie = Tie(own, Partner?.Mover);
            Mover.World.Add(tie);
        }
        Adjust(tie);
        isStale = isAsNew = false;
        Own!.Mover!.Body.Awake = true;
    }

    void Untie()
    {
        if (tie != null) Mover.World.Remove(tie);
        tie = null;
        isStale = isAsNew = true;
    }
}
