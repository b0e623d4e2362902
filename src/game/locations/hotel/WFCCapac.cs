namespace Wrenfold.Custom.Hotel;

/// <summary>A lid. What lies in a place of its kind is gone when it covers that, and there again when somebody lifts it.</summary>
public sealed class WFCCapac : WFInteractive
{
    public WFTagsDefinitions.SensitiveType socketTag = new();

    readonly WorkLock covering;
    WFSocket? covered;

    public WFCCapac() => covering = new(this);

    protected override void Started()
    {
        base.Started();
        // No save has anything hidden. In the morning the lid covers it again.
        SaveCare.Of(this).Settle(() => ShowContents(true)).Resume(() => ShowContents(false)).Refresh(_ =>
        {
            if (covered.Live() == null && Object.First<WFDraggableObject>()?.CurrentSocketParent is { } place) Cover(place);
        });
        AtEnd(() => Uncover());
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        WorldPositionX = socket.WorldPositionX;
        base.OnOverSocketRecieve(sender, socket);
        Cover(socket);
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        base.OnRemovedFromSocket(sender, socket);
        Uncover();
    }

    void Cover(WFSocket socket)
    {
        if (!socket.HasTag(socketTag)) return;
        Uncover();
        covered = socket;
        socket.OnReceivedObject += HideNew;
        covering.Take(socket.Collider);
        ShowContents(false);
    }

    /// <summary>What was eaten comes back below it.</summary>
    void HideNew(object sender, WFDraggableObject thing) => ShowContents(false);

    void Uncover()
    {
        if (covered.Live() is { } place) place.OnReceivedObject -= HideNew;
        ShowContents(true);
        covering.Release();
        covered = null;
    }

    void ShowContents(bool shown)
    {
        if (covered.Live() is not { } place) return;
        foreach (var thing in place.DraggablesList)
            if (thing.Live() != null && thing.Name != Name) thing.Object.Active = shown;
    }
}
