namespace Wrenfold.Extensions;

/// <summary>Is always where another object is, and turned as that is.</summary>
public sealed class WFEFollowing : WFBehaviour
{
    public RComponent followObject = new();

    protected override void Frame()
    {
        if (((Component?)followObject)?.Transform is not { } leader) return;
        Transform.Position = leader.Position;
        Transform.Angles = leader.Angles;
    }
}
