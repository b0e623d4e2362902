namespace Wrenfold.Custom;

/// <summary>A place for large cakes only.</summary>
public sealed class WFCBigCakeSockets : WFBehaviour
{
    /// <summary>What their names contain.</summary>
    public string ignore_Name = "BigCake";

    protected override void Created()
    {
        if (Fill<WFSocket>(out var sock)) SocketFilter.Refuse(this, sock, thing => !thing.Name.Contains(ignore_Name));
    }
}
